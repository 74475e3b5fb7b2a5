import { memo, type ReactNode } from 'react';
import { counted } from '../../kit/locale';
import { Bar } from '../../kit/pieces';
import { Icon } from './Icon';
import type { FieldSummary } from './summary';
import type { FieldProps } from './view';
import { percentOf } from './words';

interface SummaryProps {
  readonly summary: FieldSummary;
}

export const FieldStatusBar = memo(function FieldStatusBar(props: FieldProps & SummaryProps) {
  const { view, summary, onBfAction } = props;
  const { activeBuilds, queued } = summary;
  const advisory = advisoryOf(summary);
  return (
    <div className="war-status">
      <div className="war-blocks">
        <Holdings summary={summary} winnable={view.def.winnable} />
        <PowerBalance summary={summary} />
        <Block label="Threat">
          <Threat summary={summary} />
        </Block>
        <Force summary={summary} />
        {(activeBuilds > 0 || queued > 0) && (
          <Block icon="tools" label="Works">
            {activeBuilds > 0 && <span>{activeBuilds} building</span>}
            {queued > 0 && <span>{queued} queued</span>}
          </Block>
        )}
        {view.stockpile.length > 0 && (
          <div className="war-stockpile">
            <Block icon="crate" label="Stockpile">
              {view.stockpile.map(({ qty, name }) => `${qty}× ${name}`).join(', ')}
            </Block>
            <button
              type="button"
              className="btn btn--sm"
              onClick={() => onBfAction('bfCollect', view.def.id)}
            >
              Collect
            </button>
          </div>
        )}
      </div>
      {advisory && (
        <p className="war-advisory" data-tone="warn">
          <Icon name="warning" /> {advisory}
        </p>
      )}
    </div>
  );
});

interface BlockProps {
  readonly icon?: string;
  readonly label: string;
  readonly children: ReactNode;
}

function Block({ icon, label, children }: BlockProps) {
  return (
    <div className="war-block">
      <h3>
        {icon && <Icon name={icon} />} {label}
      </h3>
      <div>{children}</div>
    </div>
  );
}

function Holdings({ summary, winnable }: SummaryProps & { readonly winnable: boolean }) {
  const { playerTiles, enemyTiles, neutralTiles } = summary;
  return (
    <Block label={winnable ? 'Conquest' : 'Holdings'}>
      <span data-tone="good">
        <Icon name="banner" /> {playerTiles}
      </span>
      <span data-tone="bad">
        <Icon name="skull" /> {enemyTiles}
      </span>
      {neutralTiles > 0 && <span data-tone="neutral">◇ {neutralTiles}</span>}
      {winnable && (
        <span
          className="war-share"
          title={`${counted(enemyTiles, 'enemy tile')} left — clear them all to win`}
        >
          <Bar percent={percentOf(playerTiles, playerTiles + enemyTiles, 0)} />
        </span>
      )}
    </Block>
  );
}

function PowerBalance({ summary: { playerPower, enemyPower } }: SummaryProps) {
  return (
    <Block label="Power balance">
      <span className="war-share war-share--duel" title={`Your force ${playerPower} vs. enemy ${enemyPower}`}>
        <Bar percent={percentOf(playerPower, playerPower + enemyPower, 50)} />
      </span>
      <span data-tone="good">You {playerPower}</span>
      <span className="war-foe" data-tone="bad">
        Foe {enemyPower}
      </span>
    </Block>
  );
}

function Threat({ summary: { cleared, waveEtaDays, exposedKeys, threatKeys } }: SummaryProps) {
  if (cleared) return <span data-tone="good">Cleared — safe</span>;
  if (waveEtaDays === null) {
    return (
      <span title="No waves fire until you capture or claim a tile beyond the muster point">Dormant</span>
    );
  }
  return (
    <>
      <span>
        <Icon name="swords" /> ~{waveEtaDays.toFixed(1)}d
      </span>
      {exposedKeys.length > 0 && <span data-tone="bad">⚠ {exposedKeys.length}</span>}
      {exposedKeys.length === 0 && threatKeys.length > 0 && (
        <span data-tone="warn">{threatKeys.length} at risk</span>
      )}
    </>
  );
}

function Force({ summary: { space, units, hurt, downed } }: SummaryProps) {
  return (
    <Block label="Force">
      <span>
        {units} {space ? 'ready' : 'up'}
      </span>
      {hurt > 0 && (
        <span data-tone="warn">
          {hurt} {space ? 'damaged' : 'hurt'}
        </span>
      )}
      {downed > 0 && (
        <span data-tone="bad">
          {downed} {space ? 'disabled' : 'down'}
        </span>
      )}
    </Block>
  );
}

function advisoryOf({
  space,
  cleared,
  dormant,
  units,
  idleWorks,
  exposedKeys: { length: exposed },
}: FieldSummary): string | null {
  if (cleared) return null;
  if (exposed > 0) {
    const them = exposed === 1 ? 'it' : 'them';
    const cover = space ? `send a ship to ${them}` : `garrison ${them}`;
    return `${counted(exposed, 'exposed tile')} — ${cover} before the next wave.`;
  }
  if (idleWorks > 0) {
    const ends = idleWorks === 1 ? 'makes nothing — tap its hex' : 'make nothing — tap their hexes';
    return `${counted(idleWorks, 'staffed work')} ${ends} to see why.`;
  }
  return dormant && units === 0
    ? 'Deploy units and expand off the muster point to begin the campaign.'
    : null;
}

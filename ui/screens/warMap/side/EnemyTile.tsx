import { GameIcon } from '../../../kit/icons';
import { Icon } from '../Icon';
import { assaultOdds } from '../odds';
import { forceOn, isSpace, type VisibleTile, visibleNeighbors } from '../view';
import { percent } from '../words';
import type { TileProps } from './TileInspector';

/** The most enemies that the engine lets the player fight by hand. */
export const MANUAL_CAP = 40;

export function EnemyTile(props: TileProps) {
  const { tile, view } = props;
  const { key, fortBonus, building, enemies } = tile;
  const space = isSpace(view);
  return (
    <>
      <h3 className="tile-title" data-holder="enemy">
        <Icon name="skull" /> {space ? 'Hostile vessels' : 'Enemy ground'} — {key}
      </h3>
      {fortBonus > 0 && (
        <p className="tile-fact">
          <Icon name="shield" /> Fortified +{percent(fortBonus)}%
          {building && ` (${building.name} — captured intact if taken)`}
        </p>
      )}
      {space && tile.asteroidNodeId && (
        <p className="tile-fact">
          <Icon name="ore" /> Asteroid here — taking the tile breaks it for materials.
        </p>
      )}
      <ul className="tile-enemies">
        {enemies.map(({ mobId, name, count, level, isBoss }) => (
          <li key={mobId} data-boss={isBoss || undefined}>
            <span>
              {isBoss && <Icon name="skull" />} {count}× {name}
            </span>
            <span className="row-note">Lv {level}</span>
          </li>
        ))}
      </ul>
      <p className="tile-fact">Defense power ≈ {tile.enemyPower}</p>
      <Assault {...props} />
    </>
  );
}

function Assault(props: TileProps) {
  const { tile, view, atField } = props;
  const space = isSpace(view);
  const origins = visibleNeighbors(view, tile.key).filter(
    (from) => from.control === 'player' && forceOn(from, space).count > 0,
  );
  const [strongest] = origins.toSorted((a, b) => forceOn(b, space).power - forceOn(a, space).power);
  return (
    <section className="section">
      <h4 className="section-head">Assault</h4>
      {!atField && (
        <p className="war-hint">The party must be at the {space ? 'station' : 'front'} to lead an assault.</p>
      )}
      {origins.length === 0 && (
        <p className="war-hint">No adjacent {space ? 'ship' : 'garrisoned tile'} to strike from.</p>
      )}
      {origins.map((from) => (
        <AssaultRow key={from.key} {...props} from={from} lit={from === strongest} />
      ))}
      {!space && !view.def.manualCombat && (
        <p className="war-hint">Charnelhoard battles always resolve by total power.</p>
      )}
    </section>
  );
}

interface AssaultRowProps extends TileProps {
  readonly from: VisibleTile;
  /** Only one button on the screen is lit. */
  readonly lit: boolean;
}

function AssaultRow({ tile, from, lit, view, atField, onBfAction }: AssaultRowProps) {
  const space = isSpace(view);
  const { power } = forceOn(from, space);
  const { winChance, winLabel, tone, casualtyLabel } = assaultOdds(power, tile.enemyPower);
  const route = [view.def.id, from.key, tile.key] as const;
  const byHand = () =>
    space
      ? onBfAction('bfAttackSpaceTile', ...route, 'manual')
      : onBfAction('bfAttackTile', ...route, 'combat');
  const byPower = () =>
    space ? onBfAction('bfAttackSpaceTile', ...route) : onBfAction('bfAttackTile', ...route, 'power');
  return (
    <div className="row force-row assault-row">
      <div className="row-main">
        <div className="row-name">
          From {from.key} <span className="row-note">pwr {power}</span>
        </div>
        <span
          className={`badge badge--${tone}`}
          title={`Power-resolve odds — a manual fight can beat these. ${casualtyLabel} if you win.`}
        >
          Resolve: {winLabel} · {percent(winChance)}%
        </span>
      </div>
      <div className="row-end" data-press="final">
        {view.def.manualCombat && tile.enemyCount > 0 && tile.enemyCount <= MANUAL_CAP && (
          <button
            type="button"
            className={lit ? 'btn btn--sm btn--primary' : 'btn btn--sm'}
            disabled={!atField}
            onClick={byHand}
          >
            <GameIcon name="swords" size={14} />
            {space ? 'Fly it' : 'Fight'}
          </button>
        )}
        <button type="button" className="btn btn--sm" disabled={!atField} onClick={byPower}>
          <GameIcon name="bolt" size={14} />
          Resolve
        </button>
      </div>
    </div>
  );
}

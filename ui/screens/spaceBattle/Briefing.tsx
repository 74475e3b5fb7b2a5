import type { SpaceBattleBrief } from '../../../Engine/host/api';
import { Glyph } from '../../kit/icons';

interface BriefingProps {
  readonly battle: SpaceBattleBrief;
  readonly onLaunch: () => void;
  readonly onCancel: () => void;
}

const MOUNTS = [
  ['Primary', 'primary'],
  ['Secondary', 'secondary'],
  ['Torpedo', 'tertiary'],
] as const;

/** At level 0 the seat may be empty, or its holder has never learned the skill or is down. */
const seat = (level: number) => (level > 0 ? `lv ${level}` : '— none skilled');

/** The ship and the hostiles side by side, before the launch. */
export function Briefing({ battle, onLaunch, onCancel }: BriefingProps) {
  return (
    <>
      <div className="modal-body space-briefing">
        <ShipFacts ship={battle.ship} />
        <HostileFacts battle={battle} />
      </div>
      <div className="modal-foot">
        <button type="button" className="btn btn--primary" onClick={onLaunch}>
          <span>
            <Glyph>🚀</Glyph> Launch
          </span>
        </button>
        <button type="button" className="btn" onClick={onCancel}>
          Stand down
        </button>
      </div>
    </>
  );
}

function ShipFacts({ ship }: Pick<SpaceBattleBrief, 'ship'>) {
  const { name, stats, currentHullHp, currentShieldHp, weapons, pilotLevel, navigatorLevel } = ship;
  // The pilot's bonus gives figures like 62.099999999999994.
  const speed = Number(stats.speed.toFixed(2));
  return (
    <section>
      <h3 className="section-head">Your ship — {name}</h3>
      <ul>
        <li>
          Hull {currentHullHp}/{stats.hullHp} · Shields {currentShieldHp}/{stats.shieldHp} · Speed {speed}
        </li>
        {MOUNTS.map(([label, slot]) => {
          const mount = weapons[slot];
          return (
            <li key={slot}>
              {label}: {mount ? `${mount.firepower} fp @ ${mount.fireRate}/s` : '— empty mount —'}
            </li>
          );
        })}
        <li>
          <span className="space-seat">
            <Glyph>🎮</Glyph> Pilot {seat(pilotLevel)} ·
          </span>{' '}
          <span className="space-seat">
            <Glyph>🧭</Glyph> Navigator {seat(navigatorLevel)}
          </span>
        </li>
      </ul>
      <p className="row-note">Without a skilled crew, mid-run events fail far more often.</p>
    </section>
  );
}

function HostileFacts({ battle: { enemies, fortBonus, asteroid } }: Pick<BriefingProps, 'battle'>) {
  return (
    <section>
      <h3 className="section-head">Hostiles ({enemies.reduce((sum, { count }) => sum + count, 0)})</h3>
      <ul>
        {enemies.map(({ mobId, isBoss, count, name, level }) => (
          <li key={mobId}>
            {isBoss && (
              <>
                <Glyph>💀</Glyph>{' '}
              </>
            )}
            {count}× {name} <span className="row-note">lv {level}</span>
          </li>
        ))}
        {fortBonus > 0 && (
          <li>
            <Glyph>🛡</Glyph> Fortified +{Math.round(fortBonus * 100)}% — tougher hulls
          </li>
        )}
        {asteroid && (
          <li>
            <Glyph>☄</Glyph> Voidstone in the field — blast chunks for real ore
          </li>
        )}
      </ul>
      <p className="row-note">
        If you break off, your kills and salvage stand. Destruction cripples the ship.
      </p>
    </section>
  );
}

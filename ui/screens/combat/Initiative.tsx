import type { ManualCombatView } from '../../../Engine/host/api';
import { GameIcon } from '../../kit/icons';

/** Who acts when. */
export function Initiative({ fight }: { readonly fight: ManualCombatView | null }) {
  if (!fight || fight.initiative.length === 0) return null;
  return (
    <div className="initiative">
      <span className="initiative-label" title="Action order this turn (speed, descending)">
        <GameIcon name="initiative" />
        <span>Initiative</span>
      </span>
      {/* biome-ignore lint/a11y/noNoninteractiveTabindex: it scrolls, also by keyboard */}
      <ol tabIndex={0} aria-label="Initiative">
        {fight.initiative.map(({ id, isEnemy, name, spd, alive, isPet }) => (
          <li
            key={id}
            className={['turn-chip', isEnemy && 'turn-chip--foe', !alive && 'turn-chip--down']
              .filter(Boolean)
              .join(' ')}
            title={`${name} — SPD ${spd}${alive ? '' : ' (down)'}`}
          >
            {isPet && <GameIcon name="pet" />}
            {name} {spd}
          </li>
        ))}
      </ol>
    </div>
  );
}

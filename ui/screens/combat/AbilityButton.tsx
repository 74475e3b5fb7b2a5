import type { Ability } from '../../../Engine/types';
import type { shortageOf } from './abilities';
import type { Hints } from './useHints';

export interface AbilityButtonProps {
  readonly ability: Ability;
  /** The skill level that unlocked it. */
  readonly level: number;
  readonly hotkey: string;
  readonly queued: boolean;
  /** Turns until it can be used again. */
  readonly cooldownLeft: number;
  readonly short: ReturnType<typeof shortageOf>;
  /** The member is in the middle of a cast, which this order would break off. */
  readonly casting: boolean;
  readonly disabled: boolean;
  readonly hints: Hints;
  readonly onOrder: () => void;
}

export function AbilityButton(props: AbilityButtonProps) {
  const { ability, level, hotkey, queued, short, casting, disabled, hints, onOrder } = props;
  const looks = ['btn', 'ability', short && 'ability--short', casting && 'ability--casting'];
  return (
    <button
      type="button"
      className={looks.filter(Boolean).join(' ')}
      aria-pressed={queued}
      disabled={disabled}
      {...hints.over('Ability', ability.name, abilityHint(props))}
      onClick={onOrder}
    >
      <span className="ability-name">{ability.name}</span>
      <small>
        Lv{level}
        <Price {...props} />
      </small>
      <span className="kbd">{hotkey}</span>
    </button>
  );
}

/** The ability's cost: " · 30 mana · 4t". */
function Price({
  ability: { resourceCost = {}, cooldown = 0 },
  cooldownLeft,
  short,
}: Pick<AbilityButtonProps, 'ability' | 'cooldownLeft' | 'short'>) {
  const costs = Object.entries(resourceCost).filter(([, cost]) => cost > 0);
  return (
    <>
      {costs.map(([resource, cost]) => (
        <span key={resource}>
          {' · '}
          {short?.resource === resource ? (
            <s>
              {cost} {resource}
            </s>
          ) : (
            `${cost} ${resource}`
          )}
        </span>
      ))}
      {cooldown > 0 && (
        <>
          {' · '}
          {cooldownLeft > 0 ? <b>CD {cooldownLeft}t</b> : `${cooldown}t`}
        </>
      )}
    </>
  );
}

function abilityHint({
  ability,
  cooldownLeft,
  short,
  casting,
}: Pick<AbilityButtonProps, 'ability' | 'cooldownLeft' | 'short' | 'casting'>): string | undefined {
  if (cooldownLeft > 0) return `On cooldown — ready in ${cooldownLeft} turn${cooldownLeft === 1 ? '' : 's'}`;
  if (short) return `Not enough ${short.resource} — costs ${short.cost}, ${short.left} left`;
  if (casting) return `Cancel cast → ${ability.name}`;
  return ability.description;
}

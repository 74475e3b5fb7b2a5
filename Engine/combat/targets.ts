/*
 * Finds the units that an ability affects at the moment it lands, from its targeting, the chosen
 * id and the current state of both sides. Sides are taken relative to the caster, so the same
 * rules serve party and enemies. An empty list means that nobody can be hit.
 */
import type { Ability, CombatUnit } from '../types';
import { isBanished } from './ticks';

/** An ability's current targets. If the chosen one is dead or hidden, the first valid target replaces it. */
export function resolveTargets(
  { targeting }: Ability,
  targetId: string | undefined,
  caster: CombatUnit,
  party: readonly CombatUnit[],
  enemies: readonly CombatUnit[],
): CombatUnit[] {
  const [own, other] = caster.isEnemy ? [enemies, party] : [party, enemies];
  const opponents = () => other.filter(withinReach);
  const chosen = (units: readonly CombatUnit[]) => {
    // The fallback takes the first unit of a list already filtered, and an empty list gives no
    // target.
    const unit = units.find(({ id }) => id === targetId) ?? units[0];
    return unit ? [unit] : [];
  };

  switch (targeting) {
    case 'all_enemies':
      return opponents();
    case 'all_allies':
      return own.filter(isAlive);
    case 'self':
      return [caster];
    case 'aoe_both':
      return [...party, ...enemies].filter(isAlive);
    case 'front_2_enemies':
    case 'cleave':
      // Filtering comes before the cut, so when the first enemy falls the third moves up.
      return opponents().slice(0, 2);
    case 'single_ally':
      return chosen(own.filter(isAlive));
    case 'single_ally_dead':
      // The id must match here: no other fallen ally takes the place of the chosen one.
      return own.filter(({ id, alive }) => id === targetId && !alive);
    case 'single_any':
      return chosen([...party, ...enemies].filter(withinReach));
    default:
      return chosen(opponents());
  }
}

export function isAlive({ alive }: CombatUnit): boolean {
  return alive;
}

function withinReach(unit: CombatUnit): boolean {
  return unit.alive && !isBanished(unit);
}

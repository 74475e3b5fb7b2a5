import type { ManualCombatView, PartyMemberView } from '../../../Engine/host/api';
import type { Ability, ItemTemplate } from '../../../Engine/types';
import { abilityById } from '../../kit/abilities';
import { own } from '../../kit/own';
import { unlockedAbilityEntries, usableWeaponSkillsOf, weaponSkillOfAbility } from '../../kit/skills';

export const ABILITIES_PER_PAGE = 12;
/** The hotkey of each position on a page. */
export const ABILITY_HOTKEYS: readonly string[] = [
  '1',
  '2',
  '3',
  '4',
  '5',
  '6',
  '7',
  '8',
  '9',
  '0',
  '-',
  '=',
];

/** The engine carries it out for every member, and every shapeshift form keeps it. */
const BASIC_ATTACK = 'basic_attack';

export type PartyUnit = ManualCombatView['partyUnits'][number];

export interface AbilityEntry {
  readonly ability: Ability;
  /** The skill level that unlocks it. */
  readonly level: number;
}

type ActingUnit = Pick<PartyUnit, 'rangedReady' | 'activeForm' | 'gear' | 'cooldowns' | 'resources'>;

/**
 * What a member could order now. Between fights there is no unit, and what needs a loaded weapon shows too. In a
 * fight whoever can use nothing else is offered the basic attack, or the turn could not go on.
 */
export function abilitiesOf(
  member: Partial<Pick<PartyMemberView, 'skills' | 'gear'>>,
  unit: ActingUnit | undefined,
  itemCatalog: Readonly<Record<string, ItemTemplate>>,
): readonly AbilityEntry[] {
  const known = knownAbilities(member, unit, itemCatalog);
  const basic = abilityById(BASIC_ATTACK);
  if (!unit || !basic || known.some(({ ability }) => canUse(ability, unit))) return known;
  return [{ ability: basic, level: 1 }, ...known];
}

function knownAbilities(
  member: Partial<Pick<PartyMemberView, 'skills' | 'gear'>>,
  unit: ActingUnit | undefined,
  itemCatalog: Readonly<Record<string, ItemTemplate>>,
): AbilityEntry[] {
  const inHand = usableWeaponSkillsOf({ gear: unit?.gear ?? member.gear ?? {} }, itemCatalog);
  return unlockedAbilityEntries({ skills: member.skills ?? {} }).flatMap(({ id, level }) => {
    const ability = abilityById(id);
    if (!ability || ability.passive || ability.outOfCombatOnly) return [];
    const weapon = weaponSkillOfAbility(id);
    if (weapon && !inHand.has(weapon)) return [];
    if (unit && !unit.rangedReady && ability.tags?.includes('ranged')) return [];
    return fitsForm(ability, unit?.activeForm ?? null) ? [{ ability, level }] : [];
  });
}

export function fitsForm({ id, requiresForm, isShapeshiftControl }: Ability, form: string | null): boolean {
  if (requiresForm) return requiresForm === form;
  return form === null || isShapeshiftControl === true || id === BASIC_ATTACK;
}

export function canUse(ability: Ability, unit: Pick<PartyUnit, 'cooldowns' | 'resources'>): boolean {
  return !own(unit.cooldowns, ability.id) && !shortageOf(ability, unit);
}

/** The first resource that the unit lacks for the ability. */
export function shortageOf({ resourceCost = {} }: Ability, unit: Pick<PartyUnit, 'resources'> | undefined) {
  for (const [resource, cost] of Object.entries(resourceCost)) {
    const pool = unit && own(unit.resources, resource);
    if (pool && cost > 0 && pool.current < cost) return { resource, cost, left: pool.current };
  }
  return undefined;
}

/**
 * What a character's skills unlock, for the screens that list abilities. The engine exposes this only through
 * its views, so the interface reads the skill table itself.
 */
import skillsTable from '../../Data/skills.json';
import type { CompanionInstance, ItemTemplate, Skill } from '../../Engine/types';
import { own } from './own';

const SKILLS: Readonly<Record<string, Skill>> = skillsTable.skills;

export const WEAPON_SKILLS: ReadonlySet<string> = new Set(
  Object.values(SKILLS)
    .filter(({ type }) => type === 'weapon')
    .map(({ id }) => id),
);

export const WEAPON_TYPE_SKILL: Readonly<Record<string, string>> = Object.fromEntries(
  Object.values(SKILLS).flatMap(({ id, weaponTypes = [] }) => weaponTypes.map((type) => [type, id])),
);

/** The basic attack belongs to no skill: it trains whatever is in hand. */
export const ABILITY_SKILL: Readonly<Record<string, string>> = Object.fromEntries(
  Object.values(SKILLS)
    .flatMap(({ id, abilities }) => abilities.map((ability) => [ability.id, id] as const))
    .filter(([ability]) => ability !== 'basic_attack')
    // Where two skills list an ability, the first one wins.
    .reverse(),
);

/** A skill entry is a record, or in older saves the bare level. */
export function skillEntryLevel(entry: unknown): number {
  if (typeof entry === 'number') return entry;
  const level = typeof entry === 'object' && entry !== null && 'level' in entry ? entry.level : undefined;
  return typeof level === 'number' ? level : 1;
}

/** The weapon skill that must be in hand for the ability; null when it needs none. */
export function weaponSkillOfAbility(abilityId: string): string | null {
  const skill = own(ABILITY_SKILL, abilityId);
  return skill !== undefined && WEAPON_SKILLS.has(skill) ? skill : null;
}

/** Whether a hero without companions can practise the skill. In an ironman run nobody trades. */
export const isTrainedAlone = (skillId: string, ironman: boolean): boolean =>
  own(SKILLS, skillId)?.trainedAlone !== false && !(ironman && skillId === 'trading');

export function skillName(skillId: string): string {
  return own(SKILLS, skillId)?.name || skillId;
}

/** The item in a gear slot, which holds an id or an item with sockets. */
export function gearItemId(worn: unknown): string | null {
  const id = typeof worn === 'object' && worn !== null && 'itemId' in worn ? worn.itemId : worn;
  return typeof id === 'string' && id !== '' ? id : null;
}

type Armed = Partial<Pick<CompanionInstance, 'gear'>>;
type Trained = Partial<Pick<CompanionInstance, 'skills'>>;

/** The weapon skills of everything in hand, a carried shield among them. */
export function equippedWeaponSkillsOf(
  { gear = {} }: Armed,
  items: Readonly<Record<string, ItemTemplate>>,
): Set<string> {
  const inSlot = (slot: 'mainhand' | 'offhand' | 'ranged') => own(items, gearItemId(gear[slot]) ?? '');
  const skills = (['mainhand', 'offhand', 'ranged'] as const).flatMap(
    (slot) => own(WEAPON_TYPE_SKILL, inSlot(slot)?.weaponType ?? '') ?? [],
  );
  return new Set(inSlot('offhand')?.tags?.includes('shield') ? [...skills, 'shields'] : skills);
}

/** The weapon skills whose abilities can be used with what is in hand. An empty main hand is a fist. */
export function usableWeaponSkillsOf(
  member: Armed,
  items: Readonly<Record<string, ItemTemplate>>,
): Set<string> {
  const skills = equippedWeaponSkillsOf(member, items);
  return gearItemId(member.gear?.mainhand) ? skills : skills.add('unarmed');
}

export interface UnlockedAbility {
  readonly id: string;
  /** The skill level that unlocks it. */
  readonly level: number;
}

/** Every ability that the character's skill levels unlock, in the order of its skills. */
export function unlockedAbilityEntries({ skills = {} }: Trained): readonly UnlockedAbility[] {
  const found = new Map<string, UnlockedAbility>();
  for (const [skillId, entry] of Object.entries(skills)) {
    const reached = skillEntryLevel(entry);
    for (const { id, skillLevel: level = 1 } of own(SKILLS, skillId)?.abilities ?? []) {
      if (reached >= level && !found.has(id)) found.set(id, { id, level });
    }
  }
  return [...found.values()];
}

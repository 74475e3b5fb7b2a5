import classesTable from '../Data/classes.json';
import companionsTable from '../Data/companions.json';
import {
  CLASS_BASE_HP,
  CLASS_BASE_MP,
  freePointsPerLevel,
  fullStats,
  getStatsAtLevel,
  poolMaxima,
  RACE_BASE_STATS,
} from './leveltables';
import { own } from './own';
import { startingSkills } from './skills';
import {
  type CharacterClass,
  type CompanionInstance,
  type CompanionTemplate,
  GEAR_SLOTS,
  type Gear,
  type GearItem,
  type StatBlock,
} from './types';

/** A template that a character can be built from. */
export type BuildableCompanion = CompanionTemplate & { readonly baseStats: Partial<StatBlock> };

/** The highest level at which a joining character's skills start. */
export const JOIN_SKILL_CAP = 90;

/** Every companion with the stats of its class at its join level; the race adds nothing here. */
export const COMPANIONS: Readonly<Record<string, BuildableCompanion>> = Object.fromEntries(
  Object.entries(companionsTable.companions).map(([id, template]) => {
    const { raceId, classId, joinLevel = 1 } = template;
    return [id, { ...template, baseStats: getStatsAtLevel(raceId, classId, joinLevel) }];
  }),
);

/** What each class learns by level outside its skills. */
export const CLASS_ABILITIES: Readonly<Record<string, NonNullable<CharacterClass['abilities']>>> =
  Object.fromEntries(Object.entries(classesTable.classes).map(([id, { abilities = [] }]) => [id, abilities]));

export function getAbilitiesForClass(classId: string, level: number): string[] {
  const abilities = own(CLASS_ABILITIES, classId) ?? [];
  return abilities.filter((ability) => ability.level <= level).map(({ id }) => id);
}

/** The race's mount, overridden by the template's gear, empty slots included. */
export function startingGear({ raceId, gear }: CompanionTemplate): Gear {
  const empty = Object.fromEntries(GEAR_SLOTS.map((slot) => [slot, null]));
  return { ...empty, mount: own(RACE_BASE_STATS, raceId)?.startingMountId || null, ...gear };
}

/** What somebody wears beyond the gear that they brought. */
export const giftsIn = (gear: Gear, brought: Gear): GearItem[] =>
  GEAR_SLOTS.flatMap((slot) => (gear[slot] === brought[slot] ? [] : (gear[slot] ?? [])));

/** A living character at the template's join level. Nothing is stored. */
export function buildCompanionInstance(template: BuildableCompanion, instanceId: string): CompanionInstance {
  const { id: templateId, name, raceId, raceForm, accent, classId, joinLevel: level = 1 } = template;
  const raw = fullStats(template.baseStats);
  const pools = poolMaxima(raw, level);
  const maxHp = pools.maxHp + (own(CLASS_BASE_HP, classId) ?? 0);
  const maxMp = pools.maxMp + (own(CLASS_BASE_MP, classId) ?? 0);
  return {
    instanceId,
    templateId,
    _version: 1,
    name,
    raceId,
    ...(raceForm && { raceForm }),
    ...(accent && { accent }),
    classId,
    level,
    xp: 0,
    unspentStatPoints: freePointsPerLevel(classId) * (level - 1),
    currentHp: maxHp,
    currentMp: maxMp,
    maxHp,
    maxMp,
    deathState: 'alive',
    permadead: false,
    downedAt: null,
    rezCost: 0,
    learnedAbilities: getAbilitiesForClass(classId, level),
    acquiredTraits: [],
    activeBuffs: [],
    relationship: 0,
    skills: startingSkills(classId, Math.min(level, JOIN_SKILL_CAP)),
    gear: startingGear(template),
    stats: { raw },
  };
}

/** Stores every template where the rules look for it. */
export function seedCompanions(store: { write(key: string, record: CompanionTemplate): void }): void {
  for (const [id, template] of Object.entries(COMPANIONS))
    store.write(`templates/companions/${id}`, template);
}

/** Somebody in the party must have the companion's join level. */
export function canEncounterCompanion(
  { joinLevel = 1 }: Pick<CompanionTemplate, 'joinLevel'>,
  party: readonly Partial<Pick<CompanionInstance, 'level'>>[],
): boolean {
  return party.some(({ level = 1 }) => level >= joinLevel);
}

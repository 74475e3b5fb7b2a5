/*
 * Builds the nameless soldiers and workers of a battlefield from class, race and level, and names
 * their races and classes. recruitGeneric works out finished stats, wraps them in a one-off
 * template and stores the resulting instance. Separately, seedGenericTemplates writes one plain
 * template per class under the same generic id, gathered from the building and battlefield tables.
 */
import classesTable from '../../Data/classes.json';
import { type BuildableCompanion, buildCompanionInstance } from '../companions';
import { DataStore, type RecordStore } from '../datalayer';
import { freePointsPerLevel, fullStats, getStatsAtLevel, RACE_BASE_STATS, raceStatMod } from '../leveltables';
import { own } from '../own';
import { type CompanionInstance, type Gear, STAT_KEYS, type StatKey } from '../types';
import { BATTLEFIELD_DEFS, BUILDING_DEFS } from './tables';

/** Starting gear of recruits; classes not listed have none. */
export const GENERIC_GEAR: Readonly<Record<string, Gear>> = {
  miner: { mainhand: 'zinc_battleaxe' },
  woodcutter: { mainhand: 'zinc_hand_axe' },
  builder: { mainhand: 'zinc_mace' },
  swordsman: { mainhand: 'zinc_sword' },
  pikeman: { mainhand: 'zinc_halberd' },
  axeman: { mainhand: 'zinc_battleaxe' },
  archer: { mainhand: 'zinc_sword', ranged: 'softwood_bow', ammo: 'zinc_arrow' },
  marksman: { ranged: 'softwood_bow', ammo: 'zinc_arrow' },
  crossbowman: { mainhand: 'zinc_dagger', ranged: 'softwood_crossbow', ammo: 'zinc_bolt' },
  farmer: { mainhand: 'zinc_halberd' },
};

const FALLBACK_CORE: readonly StatKey[] = ['str', 'con'];

/**
 * Starts again at 0 whenever the module loads; the time stamp then separates new ids from earlier
 * ones.
 */
let made = 0;

/** Makes ids unique within one millisecond, for recruits and assault enemies. */
export const freshSuffix = (): string => `${Date.now()}_${made++}`;

const genericId = (classId: string): string => `generic_${classId}`;

/** Creates and stores a generic soldier or worker; null for an unknown class. */
export function recruitGeneric(classId: string, raceId: string, level: number): CompanionInstance | null {
  const recruitClass = own(classesTable.classes, classId);
  if (!recruitClass) return null;

  const stats = fullStats(getStatsAtLevel(raceId, classId, level));
  const race = fullStats(raceStatMod(raceId));
  // Race modifiers go in before the free points are spread, and become part of the template's base
  // stats.
  for (const stat of STAT_KEYS) stats[stat] += race[stat];
  // Without the fallback, an empty core list would make the index below NaN and the free points
  // would be lost.
  const core = recruitClass.coreStats.length > 0 ? recruitClass.coreStats : FALLBACK_CORE;
  // Level 1 earns none, and a level below 1 is treated as 1 so that the count cannot go negative.
  const freePoints = freePointsPerLevel(classId) * (Math.max(1, level) - 1);
  // Points go round the core stats in turn: at 2 per level, a level 4 recruit has 6, which two
  // core stats share as 3 each; a remainder goes to the first ones listed.
  for (let point = 0; point < freePoints; point++) {
    const stat = core[point % core.length];
    if (stat) stats[stat]++;
  }

  const template: BuildableCompanion = {
    id: genericId(classId),
    name: `${raceDisplayName(raceId)} ${recruitClass.name}`,
    raceId,
    classId,
    joinLevel: level,
    baseStats: stats,
    gear: { ...own(GENERIC_GEAR, classId) },
  };
  const built = buildCompanionInstance(template, `${genericId(classId)}_${freshSuffix()}`);
  // The free points are already in the base stats, so none may be left to spend. The generic flag
  // is what makes a rout erase the unit instead of returning it.
  const recruit: CompanionInstance = { ...built, unspentStatPoints: 0, generic: true };
  DataStore.write(`instances/companions/${recruit.instanceId}`, recruit);
  return recruit;
}

export function raceDisplayName(raceId?: string | null): string {
  if (!raceId) return 'Colonist';
  // An id missing from the race table is shown with a capital first letter, so 'elf' becomes
  // 'Elf'.
  return own(RACE_BASE_STATS, raceId)?.name ?? raceId.charAt(0).toUpperCase() + raceId.slice(1);
}

/** Every class that can be recruited or is in a starting garrison. */
export function genericClassIds(): string[] {
  const recruited = Object.values(BUILDING_DEFS).flatMap(({ recruits = [] }) => recruits);
  const mustered = Object.values(BATTLEFIELD_DEFS).flatMap(({ startingGenerics = [] }) => startingGenerics);
  return [...new Set([...recruited, ...mustered].map(({ classId }) => classId))];
}

/** Templates for rules that look one up by unit. Recruits are not built from them. */
export function seedGenericTemplates(store: RecordStore): void {
  for (const classId of genericClassIds()) {
    const recruitClass = own(classesTable.classes, classId);
    // Classes absent from the class table get no template, just as recruitGeneric returns null for
    // them.
    if (!recruitClass) continue;
    const id = genericId(classId);
    store.write(`templates/companions/${id}`, {
      id,
      _version: 1,
      name: recruitClass.name,
      raceId: null,
      classId,
      joinLevel: 1,
      tags: ['generic', classId],
      gear: {},
      description: `A generic ${recruitClass.name} recruited on a battlefield.`,
    });
  }
}

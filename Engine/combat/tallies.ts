/*
 * Keeps the running counts of the current fight in module variables: ability uses, ammunition,
 * skill XP and level-ups. `beginTallies` must run before the first action, or counts from the
 * previous fight carry over. The tally functions then add to the counts, and the two getters hand
 * out the current records.
 */
import type { CombatUnit, FightTallies } from '../types';

/** What determines the skill XP earned in the current fight. */
interface XpContext {
  readonly level: number;
  readonly elite: boolean;
  readonly petOwners: ReadonlySet<string>;
}

const EMPTY_TALLIES: FightTallies = { abilityUse: {}, skillXp: {}, skillLevelUps: [], ammoUsed: {} };

// Only one fight runs at a time. These records are replaced, never mutated, so turn results can share them.
let tallies = EMPTY_TALLIES;
let xpContext: XpContext = { level: 1, elite: false, petOwners: new Set() };

export function beginTallies(party: readonly CombatUnit[], enemies: readonly CombatUnit[]): void {
  // The 1 keeps the level valid when there are no enemies.
  const level = Math.max(1, ...enemies.map((enemy) => enemy.level));
  tallies = EMPTY_TALLIES;
  // Only an elite at the highest level counts: a normal enemy of level 10 beside an elite of level
  // 8 gives false.
  xpContext = {
    level,
    elite: enemies.some((enemy) => enemy.level === level && enemy.isElite),
    petOwners: new Set(party.flatMap(({ ownerId }) => ownerId ?? [])),
  };
}

export function fightTallies(): FightTallies {
  return tallies;
}

export function fightXpContext(): XpContext {
  return xpContext;
}

export function tallyUse(unitId: string, abilityId: string): void {
  const uses = tallies.abilityUse[unitId] ?? {};
  tallies = { ...tallies, abilityUse: { ...tallies.abilityUse, [unitId]: raised(uses, abilityId, 1) } };
}

export function tallyShot(ammoId: string): void {
  tallies = { ...tallies, ammoUsed: raised(tallies.ammoUsed, ammoId, 1) };
}

export function tallySkillXp(skillId: string, xp: number, levelUps: readonly string[]): void {
  tallies = {
    ...tallies,
    skillXp: raised(tallies.skillXp, skillId, xp),
    skillLevelUps: [...tallies.skillLevelUps, ...levelUps],
  };
}

/**
 * A key not seen before starts at 0. The copy leaves records already handed out unchanged.
 */
function raised(counts: Readonly<Record<string, number>>, key: string, by: number): Record<string, number> {
  return { ...counts, [key]: (counts[key] ?? 0) + by };
}

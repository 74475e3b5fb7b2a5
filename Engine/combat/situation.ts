import type { CombatUnit } from '../types';
import { wieldedSkills } from './gear';
import { isBanished } from './ticks';

export interface TurnContext {
  readonly turn: number;
  /** Whether the fight follows right after a won one. */
  readonly priorEncounterVictory?: boolean;
}

/** What a fighter sees when it chooses an action. */
export interface Situation extends TurnContext {
  readonly unit: CombatUnit;
  /** Its living allies, itself included. */
  readonly allies: readonly CombatUnit[];
  /** The opponents that it can see and target. */
  readonly enemies: readonly CombatUnit[];
  /** Its main target. */
  readonly primary: CombatUnit | undefined;
  readonly mostHurt: CombatUnit | undefined;
  readonly form: string | null;
  /** The weapon skills of its equipped weapons. */
  readonly wielded: ReadonlySet<string>;
}

export function situationOf(
  unit: CombatUnit,
  allies: readonly CombatUnit[],
  enemies: readonly CombatUnit[],
  { turn, priorEncounterVictory }: TurnContext,
): Situation {
  const seen = enemies.filter(isSeen);
  const living = allies.filter(({ alive }) => alive);
  return {
    turn,
    priorEncounterVictory,
    unit,
    allies: living,
    enemies: seen,
    primary: first(seen, (a, b) => threatBetween(unit, b) - threatBetween(unit, a) || a.hp - b.hp),
    mostHurt: first(living, (a, b) => healthShare(a) - healthShare(b)),
    form: unit.buffs.find(({ isShapeshift }) => isShapeshift)?.formId ?? null,
    wielded: wieldedSkills(unit),
  };
}

function isSeen(unit: CombatUnit): boolean {
  const hidden = unit.buffs.some(({ isFaded, isStealth }) => isFaded || isStealth);
  return unit.alive && !hidden && !isBanished(unit);
}

/** Only party members record threat, so both sides read it from their tables. */
function threatBetween(unit: CombatUnit, enemy: CombatUnit): number {
  return (unit.threatTable[enemy.id] ?? 0) + (enemy.threatTable[unit.id] ?? 0);
}

export function healthShare({ hp, maxHp }: CombatUnit): number {
  return hp / maxHp;
}

/** The first element in sort order; ties go to the earlier one. */
export function first<T>(list: readonly T[], compare: (a: T, b: T) => number): T | undefined {
  let best = list[0];
  for (const candidate of list) {
    if (best === undefined || compare(candidate, best) < 0) best = candidate;
  }
  return best;
}

/** The highest score wins; ties go to the earlier one. */
export function highest<T>(list: readonly T[], scoreOf: (element: T) => number): T | undefined {
  let best: T | undefined;
  let bestScore = Number.NEGATIVE_INFINITY;
  for (const element of list) {
    const score = scoreOf(element);
    if (score > bestScore) [best, bestScore] = [element, score];
  }
  return best;
}

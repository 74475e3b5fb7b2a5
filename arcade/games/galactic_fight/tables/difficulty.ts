import { FIGHT_RIVALS, type FighterSpec, type FightQuirk } from './fighters';
import type { FightAttackKind } from './tuning';

export interface FightAiProfile {
  readonly id: string;
  /** The chance to advance at each decision while out of range. */
  readonly aggression: number;
  /** Multiplies the chance to block. */
  readonly blockBias: number;
  /** The chance to hop while advancing. */
  readonly jumpChance: number;
  /** Relative weights of the attacks. */
  readonly mix: Readonly<Record<FightAttackKind, number>>;
  /** The rival backs off when it is well inside this distance. */
  readonly preferredGap: number;
}

function profile(
  id: string,
  aggression: number,
  blockBias: number,
  jumpChance: number,
  [light, medium, heavy]: readonly [number, number, number],
  preferredGap: number,
): FightAiProfile {
  return { id, aggression, blockBias, jumpChance, mix: { light, medium, heavy }, preferredGap };
}

const BALANCED = profile('balanced', 0.7, 1, 0.08, [3, 3, 2], 0.09);

export const FIGHT_AI_PROFILES: readonly FightAiProfile[] = [
  profile('rushdown', 0.95, 0.6, 0.18, [5, 3, 1], 0.07),
  BALANCED,
  profile('bruiser', 0.8, 0.9, 0.03, [1, 3, 4], 0.08),
  profile('counter', 0.45, 1.5, 0.1, [3, 4, 2], 0.1),
  profile('zoner', 0.35, 1.2, 0.04, [2, 5, 2], 0.115),
  profile('hopper', 0.9, 0.45, 0.24, [6, 2, 1], 0.065),
  profile('turtle', 0.25, 1.7, 0, [2, 4, 4], 0.1),
];

export function aiProfileOf({ aiProfile }: FighterSpec): FightAiProfile {
  return FIGHT_AI_PROFILES.find(({ id }) => id === aiProfile) ?? BALANCED;
}

/** From 0 to 1 by the matches won: full skill is reached at the start of the third lap. */
export function aiSkill(wins: number): number {
  return Math.min(1, wins / (2 * FIGHT_RIVALS.length));
}

export function aiBlockChance(wins: number, blockBias: number): number {
  return Math.min(0.8, (0.12 + 0.58 * aiSkill(wins)) * blockBias);
}

/** Seconds between two decisions of the rival. */
export function aiDecideBase(wins: number): number {
  return 0.5 - 0.34 * aiSkill(wins);
}

export function rivalHpScale(lap: number): number {
  return 1 + 0.12 * lap;
}

/** The first pass up the ladder is lap 0, and no rival uses its quirk there. */
export const QUIRK_FROM_LAP = 1;

export function hasQuirk(spec: FighterSpec, lap: number, quirk: FightQuirk): boolean {
  return lap >= QUIRK_FROM_LAP && spec.quirk === quirk;
}

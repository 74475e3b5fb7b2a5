import { TimeSystem } from '../services/clock';
import { livingMembers } from '../services/members';
import { getSkillLevel } from '../skills';
import type { Save } from '../types';

export const CAMP_RULES = {
  /** The ticks that one tend takes and adds to the camp time. */
  TEND_TICKS: 25,
  CAP_TICKS: 1000,
  /** Camp time and best firemaking that each tier of warmth needs. */
  TIER_AT: [25, 250, 500, 750, 1000],
  SKILL_AT: [1, 20, 40, 60, 80],
  PERFORM_TICKS: 10,
  PERFORM_DURATION: 200,
  PERFORM_TIER_AT: [1, 33, 66],
} as const;

/** The most tends in one plan or one stoking. */
export const MAX_TENDS = 200;

/** What it takes to bring the fire to a tier. */
export interface CampPlan {
  readonly tier: number;
  readonly fuel: number;
  readonly tends: number;
  readonly ticks: number;
}

/** How many of the ascending thresholds the value has reached. */
export const tierOf = (thresholds: readonly number[], value: number): number =>
  thresholds.findLastIndex((threshold) => value >= threshold) + 1;

/** After the last tend, a fire lasts as long as it has been tended. */
export function campTime({ camp, worldTick = 0 }: Save): number {
  const { cumTicks = 0, lastTendTick = 0 } = camp ?? {};
  return worldTick - lastTendTick > cumTicks ? 0 : cumTicks;
}

export const bestFiremaking = (save: Save): number =>
  Math.max(0, ...livingMembers(save).map(({ inst }) => getSkillLevel(inst, 'firemaking')));

/** The highest tier that this firemaking level allows. */
export const skillCap = (firemaking: number): number => tierOf(CAMP_RULES.SKILL_AT, firemaking);

export const warmthAt = (time: number, firemaking: number): number =>
  Math.min(tierOf(CAMP_RULES.TIER_AT, time), skillCap(firemaking));

/** A hotter fire eats more wood. */
export const fuelAt = (tier: number): number => 2 + tier;

export const timeForTier = (tier: number): number => CAMP_RULES.TIER_AT[tier - 1] ?? 0;

export const laterCampTime = (time: number): number =>
  Math.min(CAMP_RULES.CAP_TICKS, time + CAMP_RULES.TEND_TICKS);

export function planTo(tier: number, from: number, firemaking: number): CampPlan {
  let [time, fuel, tends] = [from, 0, 0];
  for (; time < timeForTier(tier) && tends < MAX_TENDS; tends++) {
    fuel += fuelAt(warmthAt(time, firemaking));
    time = laterCampTime(time);
  }
  return { tier, fuel, tends, ticks: tends * CAMP_RULES.TEND_TICKS };
}

export const daysText = (ticks: number): string => (ticks / TimeSystem.TICKS_PER_DAY).toFixed(2);

export const roman = (tier: number): string => ['', 'I', 'II', 'III', 'IV', 'V'][tier] ?? '';

/** Rewards fade for learners who have outgrown their source, on three tracks. */
export type RewardTrack = 'skill' | 'character' | 'reputation';

/** How far a learner may be above the content: `grace` levels in full, then a fade over `fade` levels. */
export const OUTGROWN_BANDS: Readonly<
  Record<RewardTrack, { readonly grace: number; readonly fade: number }>
> = {
  skill: { grace: 3, fade: 7 },
  character: { grace: 3, fade: 7 },
  reputation: { grace: 3, fade: 7 },
};

/** The most levels that paragon adds to a capped learner. */
export const PARAGON_MAX_REACH = OUTGROWN_BANDS.skill.grace + OUTGROWN_BANDS.skill.fade - 1;
/** The paragon level with the full reach. */
export const PARAGON_ONLY_TOP = 100;
/** From this paragon level on, only elites at the cap still give XP. */
export const PARAGON_ONLY_ELITE = 1000;
/** What content at the cap pays at least. */
export const MIN_TOP_CREDIT = 0.1;

const levelOr1 = (level: unknown): number =>
  typeof level === 'number' && Number.isFinite(level) ? level : 1;

/** The share of a reward that is left, from 1 down to 0. */
export function outgrownMult(learnerLevel: number, contentLevel: number, track: RewardTrack): number {
  const { grace, fade } = OUTGROWN_BANDS[track];
  const beyond = levelOr1(learnerLevel) - levelOr1(contentLevel) - grace;
  if (beyond <= 0) return 1;
  return beyond >= fade ? 0 : 1 - beyond / fade;
}

/** The first learner level that earns nothing. */
export function outgrownDeadLevel(contentLevel: number, track: RewardTrack): number {
  const { grace, fade } = OUTGROWN_BANDS[track];
  return contentLevel + grace + fade;
}

/** The reward after the fade. A reward that still pays never rounds to 0, and a loss stays a loss. */
export function applyOutgrown(
  reward: number,
  learnerLevel: number,
  contentLevel: number,
  track: RewardTrack,
): number {
  const factor = outgrownMult(learnerLevel, contentLevel, track);
  if (!reward || factor === 0) return 0;
  if (factor === 1) return Math.trunc(reward);
  return Math.sign(reward) * Math.max(1, Math.trunc(Math.abs(reward) * factor));
}

/** The levels that a capped learner counts on top of its own. */
export function paragonReach(paragon: number): number {
  const counted = Number.isFinite(paragon) && paragon > 0 ? Math.min(paragon, PARAGON_ONLY_TOP) : 0;
  return (PARAGON_MAX_REACH * counted) / PARAGON_ONLY_TOP;
}

export interface Learner {
  readonly level: number;
  readonly paragon: number;
}

export interface Lesson {
  readonly level: number;
  readonly elite?: boolean;
  readonly levelCap: number;
}

/** The same share for a learner who may be capped: paragon outgrows lower content sooner. */
export function paragonAwareMult(learner: Learner, content: Lesson): number {
  const reach = learner.level >= content.levelCap ? paragonReach(learner.paragon) : 0;
  const factor = outgrownMult(levelOr1(learner.level) + reach, content.level, 'skill');
  if (!(content.level >= content.levelCap)) return factor;
  if (learner.paragon >= PARAGON_ONLY_ELITE && !content.elite) return 0;
  return Math.max(factor, MIN_TOP_CREDIT);
}

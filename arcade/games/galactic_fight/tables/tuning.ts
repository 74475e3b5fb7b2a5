/**
 * Units: x is a fraction of the arena's width, y a fraction of its height measured from the floor and
 * negative upward, times are seconds, and speeds are those fractions per second.
 */

export const FIGHT_ATTACK_KINDS = ['light', 'medium', 'heavy'] as const;
export type FightAttackKind = (typeof FIGHT_ATTACK_KINDS)[number];

export interface FightAttack {
  readonly windup: number;
  /** The only time in which the attack can hit. */
  readonly active: number;
  readonly recover: number;
  readonly dmg: number;
  readonly reach: number;
  /** Knock-back. */
  readonly kb: number;
}

export const FIGHT_ATTACKS: Readonly<Record<FightAttackKind, FightAttack>> = {
  light: { windup: 0.08, active: 0.07, recover: 0.1, dmg: 5, reach: 0.085, kb: 0.006 },
  medium: { windup: 0.2, active: 0.1, recover: 0.3, dmg: 9, reach: 0.105, kb: 0.035 },
  heavy: { windup: 0.38, active: 0.12, recover: 0.44, dmg: 15, reach: 0.12, kb: 0.06 },
};

export function attackDuration(kind: FightAttackKind): number {
  const { windup, active, recover } = FIGHT_ATTACKS[kind];
  return windup + active + recover;
}

export const FIGHT_TUNING = {
  roundTime: 60,
  roundsToWin: 2,
  /** Drawn rounds count for nobody, so a match needs a limit. */
  maxRounds: 5,
  introTime: 1.4,
  roundEndTime: 1.6,
  /** The clock ticks audibly from this many seconds left. */
  tickFrom: 5,
  /** Below this share of health the heartbeat and the red edge start. */
  lowHpFrac: 0.22,

  wallL: 0.06,
  wallR: 0.94,
  walk: 0.24,
  airControl: 0.45,
  jumpSpeed: 1.5,
  gravity: 3.2,
  bodyH: 0.22,
  /** The closest that two fighters at about the same height can get. */
  pushboxW: 0.055,
  /** Walking distance per footstep. */
  strideLen: 0.03,
  dashSpeed: 1.05,
  dashTime: 0.15,
  /** From the start of one dash to the start of the next. */
  dashCd: 0.4,
  dashTapWindow: 0.26,
  /** How long an attack or a jump pressed while busy is remembered. */
  bufferWindow: 0.15,

  hitstun: 0.32,
  blockstun: 0.18,
  guardBreakStun: 0.7,
  blockPush: 0.015,
  /** A hitstop freezes the whole game, the clock included. */
  hitstop: { light: 0.045, medium: 0.065, heavy: 0.1 },
  blockHitstop: 0.05,
  guardBreakHitstop: 0.14,
  /** A guard raised at most this long ago parries. */
  parryWindow: 0.13,
  parryStagger: 0.44,
  parryHitstop: 0.13,
  /** Multiplies the stagger and the points when a heavy is parried. */
  parryHeavyScale: 1.5,
  /** How far past a wall a knock-back must reach to be a slam. */
  wallSlamMin: 0.008,
  wallSlamDmg: 2,
  wallSlamStun: 0.14,
  wallSlamHitstop: 0.07,
  koSlowTime: 0.85,
  koSlowScale: 0.3,
  /** Each hit already in a combo weakens the next one, down to a floor. */
  comboDmgDecay: 0.88,
  comboDmgFloor: 0.45,
  comboStunDecay: 0.95,
  comboStunFloor: 0.72,

  roundWin: 100,
  /** Multiplies `roundWin` when the round is won on time. */
  timeoutScale: 0.5,
  perfectBonus: 150,
  matchWin: 200,
  /** Points per point of damage. */
  hitScore: 2,
  /** Points per combo hit beyond the first. */
  comboBonus: 25,
  parryScore: 40,

  bonusTime: 18,
  bonusHit: 60,
  bonusArmoredHit: 120,
  bonusClear: 400,
  /** Extra reach against crates. */
  bonusReach: 0.055,
} as const;

/** Below `hpFrac` of its health a raging rival hits harder and decides sooner. */
export const RAGE_TUNING = { hpFrac: 0.4, dmg: 1.18, decide: 0.7 } as const;

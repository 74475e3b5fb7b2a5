/*
 * Holds the stats and attack patterns of the six bosses, and the rule that toughens them on later
 * laps. Each definition is plain data with a looping list of phases, and a phase sets movement,
 * fire and whether shots count. The fronts table assigns one boss to each front, and the figure
 * code reads the size and colours from the same objects.
 */
import { ARCADE_PALETTE } from '../../../frame/palette';
import type { BombId } from './kinds';

export type BossMove = 'hover' | 'sweep' | 'lunge' | 'dive';
export type BossFire = 'spread' | 'rain' | 'aimed' | 'none';

/**
 * Every field is required, so a phase without fire still has to fill in the bomb fields.
 */
export interface InvaderBossPhase {
  readonly dur: number;
  readonly move: BossMove;
  readonly fire: BossFire;
  /** Seconds between volleys. */
  readonly rate: number;
  /** Bombs per volley. */
  readonly n: number;
  readonly bomb: BombId;
  /** Shots hurt the boss only while its eye is open. */
  readonly open: boolean;
}

/**
 * The tuple type of `phases` rules out an empty list, so there is always a first phase to start
 * with.
 */
export interface InvaderBossDef {
  readonly name: string;
  /** On the first lap. */
  readonly hp: number;
  readonly points: number;
  /**
   * Width and height in cells; the figure scales most of its shapes by them.
   */
  readonly wCells: number;
  readonly hCells: number;
  /** Field widths per second. */
  readonly speed: number;
  /**
   * The tint of the body. `eye` colours the iris and the lights on the body while the eye is open.
   */
  readonly color: number;
  readonly eye: number;
  /** Seconds between escorts; 0 for none. */
  readonly escortEvery: number;
  /** They run in order and repeat. */
  readonly phases: readonly [InvaderBossPhase, ...InvaderBossPhase[]];
}

/**
 * Spread into phases that do not shoot. `as const` keeps 'none' and 'bolt' as literal types; as
 * plain strings they would not fit the phase.
 */
const NO_FIRE = { fire: 'none', rate: 0, n: 0, bomb: 'bolt' } as const;

/**
 * The figure code looks up a boss's features by this very object, so a copy of a definition would
 * be drawn without them. This boss is open for 3.5 of every 7.5 seconds of its loop.
 */
export const GATE_MAW: InvaderBossDef = {
  name: 'THE GATE-MAW',
  hp: 24,
  points: 500,
  wCells: 4,
  hCells: 2,
  speed: 0.16,
  color: ARCADE_PALETTE.purple,
  eye: 0xffe08a,
  escortEvery: 0,
  phases: [
    { dur: 4, move: 'hover', fire: 'spread', n: 3, bomb: 'bolt', rate: 1.4, open: false },
    { dur: 3.5, move: 'sweep', ...NO_FIRE, open: true },
  ],
};

export const CHOIR: InvaderBossDef = {
  name: 'THE CHOIR',
  hp: 34,
  points: 750,
  wCells: 5,
  hCells: 2,
  speed: 0.2,
  color: 0xd645b8,
  eye: 0xfff0c0,
  escortEvery: 6,
  phases: [
    { dur: 4, move: 'sweep', fire: 'rain', n: 2, bomb: 'bolt', rate: 0.9, open: false },
    { dur: 3, move: 'hover', fire: 'aimed', n: 1, bomb: 'wobbler', rate: 1.1, open: true },
  ],
};

export const HARROWER: InvaderBossDef = {
  name: 'THE HARROWER',
  hp: 46,
  points: 1000,
  wCells: 4,
  hCells: 3,
  speed: 0.26,
  color: 0xff7a44,
  eye: 0xffd0a0,
  escortEvery: 0,
  phases: [
    { dur: 3.5, move: 'sweep', fire: 'aimed', n: 1, bomb: 'bolt', rate: 0.8, open: false },
    { dur: 2.2, move: 'dive', fire: 'rain', n: 3, bomb: 'bolt', rate: 0.5, open: false },
    { dur: 3, move: 'hover', ...NO_FIRE, open: true },
  ],
};

/**
 * Unlike the first boss, it keeps firing while it is open, so hurting it means standing under
 * shells.
 */
export const NINE_EYED: InvaderBossDef = {
  name: 'THE NINE-EYED',
  hp: 58,
  points: 1400,
  wCells: 5,
  hCells: 3,
  speed: 0.2,
  color: 0x4adcff,
  eye: 0xffffff,
  escortEvery: 5,
  phases: [
    { dur: 4, move: 'hover', fire: 'spread', n: 5, bomb: 'bolt', rate: 1, open: false },
    { dur: 3, move: 'sweep', fire: 'rain', n: 2, bomb: 'shell', rate: 0.7, open: true },
  ],
};

export const LOOMWRIGHT: InvaderBossDef = {
  name: 'THE LOOMWRIGHT',
  hp: 72,
  points: 1800,
  wCells: 6,
  hCells: 2,
  speed: 0.3,
  color: 0x7bd44a,
  eye: 0xe8ffd0,
  escortEvery: 7,
  phases: [
    { dur: 3, move: 'sweep', fire: 'aimed', n: 1, bomb: 'bolt', rate: 0.55, open: false },
    { dur: 2.5, move: 'lunge', fire: 'spread', n: 4, bomb: 'wobbler', rate: 0.9, open: true },
    { dur: 3, move: 'hover', fire: 'rain', n: 3, bomb: 'shell', rate: 0.8, open: false },
  ],
};

/**
 * The last two phases are both open, which joins them into one window of 4.5 out of 10.
 */
export const UNMAKER: InvaderBossDef = {
  name: 'THE UNMAKER',
  hp: 92,
  points: 2500,
  wCells: 6,
  hCells: 3,
  speed: 0.34,
  color: 0xff3366,
  eye: 0xffe8f0,
  escortEvery: 4,
  phases: [
    { dur: 3, move: 'sweep', fire: 'spread', n: 5, bomb: 'bolt', rate: 0.8, open: false },
    { dur: 2.5, move: 'dive', fire: 'rain', n: 3, bomb: 'bolt', rate: 0.45, open: false },
    { dur: 2.5, move: 'hover', fire: 'aimed', n: 2, bomb: 'wobbler', rate: 0.7, open: true },
    { dur: 2, move: 'lunge', ...NO_FIRE, open: true },
  ],
};

/**
 * Added per lap to the base value, not compounded: lap 2 means 1.9 times, not 1.45 squared.
 */
const HP_GAIN_PER_LAP = 0.45;

/**
 * Laps count from 0, and a negative one is treated as the first. 24 hit points become 34.8 on lap
 * 1, rounded to 35.
 */
export function scaledBossHp(boss: InvaderBossDef, cycle: number): number {
  return Math.round(boss.hp * (1 + Math.max(0, cycle) * HP_GAIN_PER_LAP));
}

import type { Point } from '../../../frame/maths';
import type { PickupKind } from '../tables/shop';
import type { GridCell } from './floors/grid';

/** The records of everything on a floor. Fields that end in T or Cd are seconds left. */

export type EnemyKindId = 'rat' | 'crawler' | 'hulk' | 'sentry' | 'tick' | 'snatcher' | 'borer';
export type BossId = 'hulk_prime' | 'overseer' | 'drillhead';

/** A position that moves. */
export interface Body {
  x: number;
  y: number;
}

export interface ExoPickup extends GridCell {
  readonly kind: PickupKind;
  readonly modId?: string;
}

export interface ExoSpawner extends GridCell {
  readonly kind: EnemyKindId;
  hp: number;
  timer: number;
  hitT: number;
  /** Until a hit can provoke an early spawn again. */
  provokeCd: number;
}

/** Only borers ever leave `surfaced`. */
export const BURROW = { submerged: 0, emerging: 1, surfaced: 2 } as const;

export interface ExoEnemy extends Body {
  readonly kind: EnemyKindId;
  readonly veteran: boolean;
  readonly maxHp: number;
  hp: number;
  /** The flash and the swell of a hit. */
  hitT: number;
  popT: number;
  slowT: number;
  slowAmt: number;
  fireT: number;
  /** Below 0 while a tick is not armed. */
  fuse: number;
  carrying: PickupKind | null;
  /** Seconds that a snatcher has been running. */
  fleeT: number;
  state: (typeof BURROW)[keyof typeof BURROW];
  stateT: number;
  /** Its own movement per `TRAIL_SECONDS`. */
  vx: number;
  vy: number;
  /** The clock of its animation. */
  born: number;
}

export type BossState = 'roam' | 'tele' | 'charge' | 'hover' | 'volley' | 'shield' | 'under' | 'rise' | 'up';

export interface ExoBoss extends Body {
  readonly id: BossId;
  readonly maxHp: number;
  hp: number;
  hitT: number;
  state: BossState;
  stateT: number;
  /** The direction of a charge; both 0 outside one. */
  dirX: number;
  dirY: number;
  addT: number;
  fireT: number;
  angle: number;
}

export interface ExoDaemon extends Body {
  /** Hull taken so far. */
  drained: number;
  stunT: number;
}

export interface ExoEnemyBolt extends Body {
  vx: number;
  vy: number;
  readonly dmg: number;
}

export interface ExoBolt extends ExoEnemyBolt {
  /** Its position before this step. */
  lx: number;
  ly: number;
  /** Bodies it may still pass. */
  pierce: number;
  traveled: number;
  readonly maxDist: number;
  readonly radius: number;
  readonly color: number;
  readonly knock: number;
  readonly hit: Set<ExoEnemy | ExoBoss>;
  bounces: number;
  chain: number;
  readonly slow: number;
}

export interface ExoMine extends Point {
  /** Seconds until it is armed, and until it fizzles. */
  arm: number;
  life: number;
  readonly radius: number;
}

export interface ExoDecal extends Point {
  readonly r: number;
  readonly color: number;
}

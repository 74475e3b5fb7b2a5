import type { Point } from '../../../frame/maths';
import type { Material } from '../tables/chunks';
import type { MudginKind, WaddleStyle } from '../tables/mudgins';
import type { EnemyKind, StyleId } from '../tables/world';

/** `x` and `y` are its upper left corner. */
export interface Block {
  readonly x: number;
  y: number;
  readonly w: number;
  readonly h: number;
  readonly mat: Material;
  hp: number;
  readonly maxHp: number;
  falling: boolean;
  vy: number;
  dead: boolean;
  /** The enemies that it has hit in its current fall. */
  readonly crushed: Set<Enemy>;
  hang: boolean;
  /** Shapes its cracks. */
  readonly seed: number;
}

/** `x` is its centre, `y` its feet. */
export interface Enemy {
  readonly kind: EnemyKind;
  x: number;
  y: number;
  readonly w: number;
  readonly h: number;
  hp: number;
  readonly maxHp: number;
  dead: boolean;
  /** Seconds for which its body is still shown. */
  squash: number;
  /** A dead orc's tilt in radians, and its speed. */
  topple: number;
  toppleV: number;
  falling: boolean;
  vy: number;
  fallFrom: number;
  /** It scurries from `sx` to `tx` while `scurryT` goes from 0 to 1. */
  sx: number;
  tx: number;
  scurryT: number;
  shiver: number;
  taunt: number;
  /** Launches until its torch burns; -1 without a torch. */
  torch: number;
}

export interface Mudgin {
  readonly kind: MudginKind;
  x: number;
  y: number;
  vx: number;
  vy: number;
  readonly r: number;
  phase: 'fly' | 'hop' | 'waddle';
  hopsLeft: number;
  dir: 1 | -1;
  rot: number;
  singed: boolean;
  /** Seconds since its launch. */
  t: number;
  readonly struck: Set<Enemy>;
  readonly trail: Point[];
  whistled: boolean;
  readonly style: WaddleStyle;
}

export interface Slick {
  readonly x0: number;
  readonly x1: number;
  launchesLeft: number;
}

export interface Coin {
  x: number;
  y: number;
  readonly vx: number;
  vy: number;
  t: number;
  readonly ttl: number;
}

export interface BombaKeys {
  /** 1 raises the aim, -1 lowers it. */
  readonly turn: number;
  readonly charge: boolean;
}

export type BombaEvent =
  | { readonly kind: 'launch'; readonly mudgin: MudginKind }
  | { readonly kind: 'whistle'; readonly x: number; readonly fallSeconds: number }
  | ({ readonly kind: 'landing'; readonly last: boolean } & Point)
  | { readonly kind: 'blockHit'; readonly x: number; readonly mat: Material }
  | ({ readonly kind: 'blockBreak' } & Pick<Block, 'x' | 'y' | 'w' | 'h' | 'mat'>)
  | ({ readonly kind: 'blockImpact'; readonly speed: number } & Point)
  | ({ readonly kind: 'explosion'; readonly radius: number } & Point)
  | ({
      readonly kind: 'kill';
      readonly enemy: EnemyKind;
      readonly combo: number;
      readonly multiplier: number;
      readonly points: number;
    } & Point)
  | ({ readonly kind: 'style'; readonly id: StyleId } & Point)
  | ({ readonly kind: 'torch' | 'coin' } & Point)
  | { readonly kind: 'waddle' | 'creak' | 'slick' | 'hurt' | 'thud' | 'taunt'; readonly x: number }
  | { readonly kind: 'smash' | 'lastKill' | 'cleared' | 'gameOver' };

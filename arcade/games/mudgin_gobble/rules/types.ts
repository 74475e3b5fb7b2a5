import type { Cell } from '../../../frame/grid';
import type { GlutSpec } from '../tables/roster';
import type { Mover } from './mover';

export type Phase = 'ready' | 'play' | 'dying' | 'clear' | 'over';

export interface Glut extends Mover {
  readonly spec: GlutSpec;
  /** Waiting, leaving the den, out in the maze, or gobbled and running home. */
  state: 'den' | 'exit' | 'active' | 'reel';
  fright: boolean;
  /** Seconds until it leaves the den. */
  denT: number;
  /** Its roaming target, and the seconds until it picks another. */
  wander: Cell;
  wanderT: number;
  alertT: number;
  wasAlert: boolean;
}

export type GobbleEvent =
  | { readonly kind: 'ready' }
  | { readonly kind: 'footstep'; readonly at: Cell }
  | { readonly kind: 'grub'; readonly eaten: number }
  | { readonly kind: 'sporecap'; readonly at: Cell }
  | { readonly kind: 'pieDropped' }
  | { readonly kind: 'pieEaten'; readonly at: Cell; readonly points: number }
  | { readonly kind: 'released' }
  | { readonly kind: 'alert'; readonly at: Cell; readonly sash: number }
  | { readonly kind: 'gobble'; readonly at: Cell; readonly points: number; readonly doublings: number }
  | { readonly kind: 'sweep'; readonly at: Cell; readonly points: number }
  | { readonly kind: 'squashed'; readonly at: Cell }
  | { readonly kind: 'extraLife'; readonly at: Cell }
  | { readonly kind: 'newBest'; readonly at: Cell }
  | { readonly kind: 'clear' }
  | { readonly kind: 'over' };

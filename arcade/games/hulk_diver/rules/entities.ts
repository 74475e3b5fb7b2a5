import type { Point } from '../../../frame/maths';
import type { ItemType } from '../tables/decks';
import type { EnemyKind } from '../tables/enemies';
import { DIVER } from '../tables/tuning';

// Positions are in tiles; y grows downwards.

export type Direction = -1 | 1;

export interface Enemy {
  readonly kind: EnemyKind;
  x: number;
  y: number;
  readonly w: number;
  readonly h: number;
  /** Patrol speed, along `dir`. */
  readonly vx: number;
  /** The line that a hovering kind bobs around. */
  readonly baseY: number;
  phase: number;
  hp: number;
  readonly maxHp: number;
  /** Seconds until the next wind-up may start. */
  cd: number;
  /** Seconds of wind-up left; 0 when not winding up. */
  warn: number;
  /** The guardian's next attack. */
  mode: 'fan' | 'drop';
  dir: Direction;
  alive: boolean;
  /** Seconds of flash left. */
  hit: number;
}

export function centerOf({ x, y, w, h }: Enemy): Point {
  return { x: x + w / 2, y: y + h / 2 };
}

export interface Shot {
  x: number;
  y: number;
  /** The position before the last move, for the trail. */
  px: number;
  py: number;
  readonly vx: number;
  vy: number;
  /** Gravity; 0 for a straight shot. */
  readonly g: number;
  life: number;
  readonly enemy: boolean;
  readonly heavy: boolean;
  readonly col: number;
}

export interface Item {
  readonly type: ItemType;
  readonly c: number;
  readonly r: number;
  taken: boolean;
}

export interface Bomb extends Point {
  /** Seconds of fuse left. */
  t: number;
}

/** The diver's body on one deck. What he carries from deck to deck belongs to the run. */
export class Diver {
  /** The top-left corner of his box. */
  px = 0;
  py = 0;
  readonly pw = DIVER.width;
  ph: number = DIVER.height;
  vx = 0;
  vy = 0;
  onGround = false;
  /** Follows the aim, not the movement. */
  facing: Direction = 1;
  rolled = false;

  /** Seconds in which he may still jump after leaving the ground. */
  coyote = 0;
  /** Seconds for which a jump press stays valid. */
  jumpBuf = 0;
  jumpHeld = false;
  jumping = false;

  /** Seconds of invulnerability left. */
  iframe = 0;
  beamCd = 0;
  bombCd = 0;

  landSquash = 0;
  runPhase = 0;
  ballSpin = 0;
  /** Seconds of muzzle flash left. */
  muzzle = 0;
  /** Tiles run since the last footstep. */
  stepDist = 0;

  get center(): Point {
    return { x: this.px + this.pw / 2, y: this.py + this.ph / 2 };
  }

  /** Where the aim starts. */
  get shoulder(): Point {
    return { x: this.px + this.pw / 2, y: this.py + DIVER.shoulder * this.ph };
  }

  /** Centred in the column, with his feet on the bottom of the row. */
  standAt(c: number, r: number): void {
    this.px = c + (1 - this.pw) / 2;
    this.py = r + 1 - this.ph;
  }

  /** Touching edges do not count. */
  overlap(x: number, y: number, w: number, h: number): boolean {
    return this.px < x + w && this.px + this.pw > x && this.py < y + h && this.py + this.ph > y;
  }
}

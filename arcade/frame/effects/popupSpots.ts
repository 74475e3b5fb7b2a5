import { expire } from '../lists';

/** The room that a rising text takes, around its centre, and the seconds that it has left. */
export interface PopupSpot {
  readonly x: number;
  y: number;
  readonly w: number;
  readonly h: number;
  life: number;
}

/** Where the popups are now, so that a game can move a new one until it covers no other. */
export class PopupSpots {
  readonly taken: PopupSpot[] = [];

  /** Whether the spot is clear of all that are taken, once it is moved down by `shift`. */
  isFree({ x, y, w, h }: PopupSpot, shift = 0): boolean {
    return !this.taken.some(
      (other) =>
        Math.abs(x - other.x) < (w + other.w) / 2 && Math.abs(y + shift - other.y) < (h + other.h) / 2,
    );
  }

  /** Moves the spot down in steps of `step` (up, when negative) until it is free, and takes it. */
  take(spot: PopupSpot, step: number): void {
    while (!this.isFree(spot)) spot.y += step;
    this.taken.push(spot);
  }

  /** `rise` is the speed of the popups, in the units of the spots per second. */
  update(dt: number, rise: number): void {
    for (const spot of this.taken) spot.y -= rise * dt;
    expire(this.taken, dt);
  }

  clear(): void {
    this.taken.length = 0;
  }
}

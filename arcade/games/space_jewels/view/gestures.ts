/*
 * Follows one finger from press to release: `down` claims a cell, `move` shows the drag on the gem
 * sprites, and `up` asks the simulation for a tap or a swap. The claim in `press` ties these steps
 * together, and calls with another finger's id are ignored. Drags arrive in screen pixels and are
 * converted to board units before they are compared or shown.
 */
import { DOWN, LEFT, RIGHT, type UnitStep, UP } from '../../../frame/grid';
import type { Finger, FingerListeners } from '../../../frame/touch/fingers';
import { neighbour } from '../rules/cells';
import type { JewelsSim } from '../rules/sim';
import type { Pos } from '../rules/types';
import { JEWEL_CELL_SIZE } from '../tables/looks';
import type { GemSprites } from './gemSprites';
import { type BoardLayout, cellAt } from './layout';

/** In board units: a shorter drag is a tap, and a gem follows the finger no further. */
const SHORTEST_DRAG = 0.34 * JEWEL_CELL_SIZE;
const LONGEST_REACH = 0.82 * JEWEL_CELL_SIZE;

export interface GestureView {
  readonly geometry: BoardLayout;
  readonly gems: GemSprites;
}

/** Turns the first finger on the board into a tap or a swap. Further fingers do nothing. */
export class Gestures implements FingerListeners {
  private press: { readonly id: number; readonly cell: Pos } | null = null;

  constructor(
    private readonly sim: JewelsSim,
    private readonly view: GestureView,
  ) {}

  down({ id, x, y }: Finger): void {
    const cell = cellAt(this.view.geometry, x, y);
    if (!cell || this.press || this.sim.state !== 'idle') return;
    this.press = { id, cell };
    this.sim.wake();
  }

  move(finger: Finger): void {
    if (finger.id !== this.press?.id || this.sim.state !== 'idle') return;
    const { step, length } = this.dragOf(finger);
    this.view.gems.drag(this.press.cell, step, Math.min(length, LONGEST_REACH));
  }

  up(finger: Finger): void {
    if (finger.id !== this.press?.id) return;
    const { cell } = this.press;
    // `drop` clears `press`, so the cell is taken out first. The drag can still be measured
    // afterwards, because it is computed from the finger alone.
    this.drop();
    const { step, length } = this.dragOf(finger);
    const target = neighbour(cell, step);
    if (length < SHORTEST_DRAG) this.sim.onCellTap(cell);
    else if (target) this.sim.trySwap(cell, target);
  }

  cancel({ id }: Finger): void {
    if (id === this.press?.id) this.drop();
  }

  /** Ends the gesture without acting on it. */
  drop(): void {
    this.press = null;
    this.view.gems.release();
  }

  /**
   * The longer axis wins, and a tie counts as vertical. At scale 0.5, 30 pixels right and 10 down
   * become 60 and 20 units, so the result is RIGHT with length 60. A finger that has not moved
   * gives UP with length 0, which `up` takes as a tap.
   */
  private dragOf({ x, y, startX, startY }: Finger): { step: UnitStep; length: number } {
    const { scale } = this.view.geometry;
    const [dx, dy] = [(x - startX) / scale, (y - startY) / scale];
    if (Math.abs(dx) > Math.abs(dy)) return { step: dx > 0 ? RIGHT : LEFT, length: Math.abs(dx) };
    return { step: dy > 0 ? DOWN : UP, length: Math.abs(dy) };
  }
}

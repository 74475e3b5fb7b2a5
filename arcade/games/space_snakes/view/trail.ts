/*
 * Remembers the cells that the head has entered lately and draws them as shrinking, fading discs.
 * `update` adds and ages the marks; `draw` just reads them and can be repeated without moving the
 * trail on.
 */
import type { Cell } from '../../../frame/grid';
import { retain } from '../../../frame/lists';
import { sameCell } from '../rules/cells';
import type { BoardScene } from './scene';
import type { SnakesPen } from './sprites';

const MAX_MARKS = 7;
const FADE_SECONDS = 0.34;

/** The afterglow in the cells that the head has just left. */
export class Trail {
  /** The newest first. */
  private readonly marks: { readonly cell: Cell; age: number }[] = [];
  private lastHead: Cell | null = null;

  update(dt: number, head: Cell): void {
    // While the head stays in its cell no mark is added, but the old ones go on fading.
    if (!this.lastHead || !sameCell(head, this.lastHead)) {
      this.marks.unshift({ cell: head, age: 0 });
      this.marks.splice(MAX_MARKS);
      this.lastHead = head;
    }
    for (const mark of this.marks) mark.age += dt;
    // Dropping older marks also keeps the strength in `draw` from turning negative.
    retain(this.marks, ({ age }) => age <= FADE_SECONDS);
  }

  draw(pen: SnakesPen, scene: BoardScene, heat: number): void {
    for (const [index, { cell, age }] of this.marks.entries()) {
      // Falls with age and with place in the list: at index 1 and 0.17 s it is 0.5 * 6 / 7, about
      // 0.43. Index 0 is skipped, being the cell that the head entered last.
      const strength = (1 - age / FADE_SECONDS) * (1 - index / MAX_MARKS);
      if (index === 0 || strength <= 0.01) continue;
      const radius = 0.42 * scene.geometry.cell * strength;
      const alpha = 0.3 * strength * (0.55 + 0.6 * heat);
      pen.disc(scene.cx(cell.x), scene.cy(cell.y), radius, scene.palette.scaleA, alpha);
    }
  }
}

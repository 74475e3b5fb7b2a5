import {
  type BilletShape,
  type CellOffset,
  type MetalId,
  type Rotation,
  rotatedCells,
  SHAFT,
} from '../tables';
import { isFull } from './pours';

function emptyRow(): (MetalId | null)[] {
  return Array.from({ length: SHAFT.cols }, () => null);
}

/** The metal that has settled. Row 0 is the top. */
export class Shaft {
  readonly grid = Array.from({ length: SHAFT.rows }, emptyRow);
  /** The model time at which each cell was last written; fresh metal glows. */
  readonly lockedAt = Array.from({ length: SHAFT.rows }, () => new Array<number>(SHAFT.cols).fill(0));

  /** Cells above the shaft collide with nothing but its sides. */
  collides(shape: BilletShape, rot: Rotation, x: number, y: number): boolean {
    return rotatedCells(shape, rot).some(
      ([col, row]) => x + col < 0 || x + col >= SHAFT.cols || this.isSolid(x + col, y + row),
    );
  }

  /** Whether a billet on these cells leaves no gap under itself. */
  isSnug(cells: readonly CellOffset[]): boolean {
    const isOwn = (x: number, y: number) => cells.some(([col, row]) => col === x && row === y);
    return cells.every(([x, y]) => isOwn(x, y + 1) || this.isSolid(x, y + 1));
  }

  /** From the top. */
  fullRows(): number[] {
    return this.grid.flatMap((row, index) => (isFull(row) ? index : []));
  }

  /** A cell above the shaft is ignored. */
  write(x: number, y: number, metal: MetalId | null, time: number): void {
    const [row, times] = [this.grid[y], this.lockedAt[y]];
    if (!row || !times) return;
    row[x] = metal;
    times[x] = time;
  }

  leaveDross(row: number, time: number): void {
    this.grid[row]?.forEach((cell, x) => {
      this.write(x, row, cell === 'slag' ? 'dross' : null, time);
    });
  }

  /** Everything above the row comes down. */
  removeRow(row: number): void {
    this.grid.splice(row, 1);
    this.grid.unshift(emptyRow());
    const [times] = this.lockedAt.splice(row, 1);
    if (times) this.lockedAt.unshift(times.fill(0));
  }

  private isSolid(x: number, y: number): boolean {
    return y >= SHAFT.rows || Boolean(this.grid[y]?.[x]);
  }
}

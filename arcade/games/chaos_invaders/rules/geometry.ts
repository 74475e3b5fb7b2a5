import { BUNKER_GRID, FIELD_CELLS } from '../tables/tuning';

/** The distance between two rows of the fleet, and the width of a demon, in cells. */
export const ROW_PITCH = 0.85;
const DEMON_WIDTH = 0.72;

/** The measures of the field in pixels, all derived from its size. y grows downward. */
export class FieldGeometry {
  w = 480;
  h = 320;

  get cell(): number {
    return Math.min(this.w / FIELD_CELLS.across, this.h / FIELD_CELLS.down);
  }

  get demonW(): number {
    return DEMON_WIDTH * this.cell;
  }

  get demonH(): number {
    return 0.8 * this.demonW;
  }

  /** The cannon's centre line. */
  get playerY(): number {
    return this.h - 0.9 * this.cell;
  }

  get bunkerW(): number {
    return 1.6 * this.cell;
  }

  get chunkW(): number {
    return this.bunkerW / BUNKER_GRID.cols;
  }

  get chunkH(): number {
    return this.cell / BUNKER_GRID.rows;
  }

  /** The top edge of the bunkers. */
  get bunkerY(): number {
    return this.playerY - 2.4 * this.cell;
  }

  /** The left edge of a bunker. */
  bunkerX(index: number): number {
    return (this.w * (index + 1)) / (BUNKER_GRID.count + 1) - this.bunkerW / 2;
  }
}

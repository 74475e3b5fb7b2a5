import type { FloorKind } from '../../tables/depth';
import type { ShopGood } from '../../tables/shop';
import type { GridCell, WallGrid } from './grid';

export interface ExoPedestal extends GridCell {
  readonly item: ShopGood;
  readonly price: number;
  bought: boolean;
}

/** A floor as it is generated. */
export interface FloorLayout {
  readonly kind: FloorKind;
  readonly walls: WallGrid;
  /** Keys of the open cells that block everything until a keycard is spent. */
  readonly doors: ReadonlySet<number>;
  readonly start: GridCell;
  readonly exit: GridCell;
  /** The drop shaft is inside the vault. */
  readonly exitLocked: boolean;
  /** Where drops, snatchers and boss adds may appear; never the start. */
  readonly open: readonly GridCell[];
  readonly spawners: readonly GridCell[];
  readonly food: readonly GridCell[];
  readonly treasure: readonly GridCell[];
  readonly keys: readonly GridCell[];
  /** Overcharge cells. */
  readonly cells: readonly GridCell[];
  readonly boss: GridCell | null;
  readonly pedestals: readonly ExoPedestal[];
}

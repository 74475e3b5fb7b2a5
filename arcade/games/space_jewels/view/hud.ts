/*
 * Shows three labels and refreshes their texts from the simulation. `layout` picks the positions
 * and the wrap width for the current screen and remembers the place; `draw` then uses both to set
 * the texts, so a new screen size needs `layout` before the next `draw`. Coordinates are screen
 * pixels, not board units.
 */
import { Container } from 'pixi.js';
import { ARCADE_PALETTE } from '../../../frame/palette';
import { Label } from '../../../frame/text/label';
import type { JewelsSim } from '../rules/sim';
import { plateCount, vaultName } from '../rules/vaults';
import { LOW_MOVES } from '../tables/tuning';
import { type BoardLayout, type HudPlace, STACKED_HUD_HEIGHT } from './layout';

const MARGIN = 10;
const TOP = 6;
const ROW = 24;
/** Beside the board the texts stay high, clear of the thumbs. */
const COLUMN = { top: 20, margin: 16, row: 30 } as const;
const FONT_SIZES = {
  oneRow: { figures: 14, vault: 13 },
  stacked: { figures: 16, vault: 16 },
  beside: { figures: 16, vault: 16 },
} as const satisfies Record<HudPlace, object>;

/** Score, vault and moves, above the board or beside it. */
export class Hud {
  readonly view = new Container();
  private readonly scoreText = new Label();
  private readonly movesText = new Label();
  private readonly vaultText = new Label({ color: ARCADE_PALETTE.gold, anchorX: 0.5 });
  private place: HudPlace = 'oneRow';
  /**
   * Infinite in the row layouts, so that nothing wraps there; a column sets a real limit.
   */
  private wrapWidth = Number.POSITIVE_INFINITY;

  constructor() {
    this.view.addChild(this.scoreText, this.movesText, this.vaultText);
  }

  layout(geometry: BoardLayout): void {
    this.place = geometry.hudPlace;
    if (this.place === 'beside') this.layOutColumns(geometry);
    else this.layOutRows(geometry);
  }

  draw({ score, moves, vault, board }: JewelsSim, time: number): void {
    const { movesText, wrapWidth, place } = this;
    const sizes = FONT_SIZES[place];
    const plates = plateCount(vault);
    // Counts the broken plates: with 12 in the vault and 5 left it reads 7/12.
    const progress = `${plates - board.platesLeft()}/${plates}`;
    const low = moves <= LOW_MOVES;
    this.scoreText.set(`Score: ${score}`, wrapWidth, sizes.figures);
    this.vaultText.set(`${vaultName(vault)}  ${progress}`, wrapWidth, sizes.vault);
    movesText.set(`Moves: ${moves}`, wrapWidth, sizes.figures);
    // In a row it ends at the right margin.
    movesText.pivot.x = place === 'beside' ? 0 : movesText.textW;
    movesText.tint = low ? ARCADE_PALETTE.red : ARCADE_PALETTE.text;
    // Pulses between 0.6 and 1. Taking the absolute value doubles the rate of the sine.
    movesText.alpha = low ? 0.6 + 0.4 * Math.abs(Math.sin(5 * time)) : 1;
  }

  private layOutRows({ screen, rootY, hudPlace }: BoardLayout): void {
    const stacked = hudPlace === 'stacked';
    // Measured up from the board, so that the rows stay next to it when there is space above. On
    // 390 by 650 the board starts at 156, the vault at 104 and the figures at 128.
    const top = stacked ? rootY - STACKED_HUD_HEIGHT : TOP;
    const figuresY = stacked ? top + ROW : top;
    this.wrapWidth = Number.POSITIVE_INFINITY;
    this.vaultText.position.set(screen.w / 2, top + 1);
    this.scoreText.position.set(MARGIN, figuresY);
    this.movesText.position.set(screen.w - MARGIN, figuresY);
  }

  /** The score comes last in its column, because a long one wraps. */
  private layOutColumns({ screen, rootX }: BoardLayout): void {
    // The board is centred, so its right edge is about `screen.w - rootX`. On 844 by 345 `rootX`
    // is 249: the figures start at 844 - 249 + 16 = 611 and may be 249 - 32 = 217 wide.
    const figuresX = screen.w - rootX + COLUMN.margin;
    this.wrapWidth = rootX - 2 * COLUMN.margin;
    this.vaultText.position.set(rootX / 2, COLUMN.top);
    this.movesText.position.set(figuresX, COLUMN.top);
    this.scoreText.position.set(figuresX, COLUMN.top + COLUMN.row);
  }
}

import { Container } from 'pixi.js';
import { ARCADE_PALETTE } from '../../../frame/palette';
import { Label } from '../../../frame/text/label';
import type { JewelsSim } from '../rules/sim';
import { plateCount, vaultName } from '../rules/vaults';
import { LOW_MOVES } from '../tables/tuning';
import { type BoardLayout, STACKED_HUD_HEIGHT } from './layout';

const MARGIN = 10;
const TOP = 6;
const ROW = 24;
/** Font sizes; two rows have the room for larger ones. */
const SIZES = { oneRow: { figures: 14, vault: 13 }, stacked: { figures: 16, vault: 16 } } as const;

/** Score, vault and moves above the board. */
export class Hud {
  readonly view = new Container();
  private readonly scoreText = new Label();
  private readonly movesText = new Label({ anchorX: 1 });
  private readonly vaultText = new Label({ color: ARCADE_PALETTE.gold, anchorX: 0.5 });
  private sizes: { readonly figures: number; readonly vault: number } = SIZES.oneRow;

  constructor() {
    this.view.addChild(this.scoreText, this.movesText, this.vaultText);
  }

  layout({ screen, rootY, hudStacked }: BoardLayout): void {
    const top = hudStacked ? rootY - STACKED_HUD_HEIGHT : TOP;
    this.sizes = hudStacked ? SIZES.stacked : SIZES.oneRow;
    const figuresY = hudStacked ? top + ROW : top;
    this.vaultText.position.set(screen.w / 2, top + 1);
    this.scoreText.position.set(MARGIN, figuresY);
    this.movesText.position.set(screen.w - MARGIN, figuresY);
  }

  draw({ score, moves, vault, board }: JewelsSim, time: number): void {
    const { sizes } = this;
    const plates = plateCount(vault);
    const low = moves <= LOW_MOVES;
    this.scoreText.set(`Score: ${score}`, undefined, sizes.figures);
    this.vaultText.set(
      `${vaultName(vault)}  ${plates - board.platesLeft()}/${plates}`,
      undefined,
      sizes.vault,
    );
    this.movesText.set(`Moves: ${moves}`, undefined, sizes.figures);
    this.movesText.tint = low ? ARCADE_PALETTE.red : ARCADE_PALETTE.text;
    this.movesText.alpha = low ? 0.6 + 0.4 * Math.abs(Math.sin(5 * time)) : 1;
  }
}

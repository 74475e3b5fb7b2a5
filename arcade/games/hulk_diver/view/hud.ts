/*
 * Shows the energy cells, the status and time texts, the banner, the summary panel and the fire
 * hint. `layout` places them for a screen size, and `draw` brings them up to date with the run.
 * The cells and the summary are repainted only when their value changes. A new summary also runs
 * `layout` again, because its place depends on the measured width of the text.
 */
import { Container, Graphics } from 'pixi.js';
import { ARCADE_PALETTE } from '../../../frame/palette';
import { Banner } from '../../../frame/text/banner';
import { Label, textWidth } from '../../../frame/text/label';
import { formatRunTime, timeMultiplier } from '../rules/outcome';
import type { HulkRun } from '../rules/state';
import { HULK_DECKS, HULK_TOTAL_SALVAGE } from '../tables/decks';
import { ENERGY } from '../tables/tuning';
import type { HulkLayout } from './layout';

const { bg, border2, gold, green, textBright, textDim } = ARCADE_PALETTE;

const FONT_SIZE = 13;
const MARGIN = 10;
const FIRST_ROW = 6;
const SECOND_ROW = 23;
/**
 * Takes in the cells, which end at 26 + 10 = 36, and the second row of text. The overlay uses it
 * for the strip behind them.
 */
export const HUD_HEIGHT = 44;
const CELL = { y: 26, w: 14, h: 10, pitch: 18, empty: 0x203020, rim: 0x0a1a0a } as const;
const PANEL_PADDING = 16;
/** Keeps the summary clear of the banner on a low screen. */
const BANNER_TO_SUMMARY = 40;

/** Both texts at their longest, in one row. */
const ONE_ROW_WIDTH = textWidth(
  'SALVAGE 8/8   KILLS 14   [ROLL] [BOMB]   DECK 2/2   10:00   ×1.00',
  FONT_SIZE,
);

function statusText({ salvage, kills, hasRoll, hasBomb }: HulkRun): string {
  const modules = `${hasRoll ? '   [ROLL]' : ''}${hasBomb ? ' [BOMB]' : ''}`;
  return `SALVAGE ${salvage}/${HULK_TOTAL_SALVAGE}   KILLS ${kills}${modules}`;
}

function multiplierColor(multiplier: number): number {
  // Both limits are exclusive: a multiplier of exactly 1.25 is gold, and one of exactly 1.05 is
  // dim.
  if (multiplier > 1.25) return green;
  return multiplier > 1.05 ? gold : textDim;
}

/** The energy cells, the texts and the summary. */
export class Hud extends Container {
  private readonly panel = new Graphics();
  private readonly cells = new Graphics();
  private readonly status = new Label({ size: FONT_SIZE });
  private readonly time = new Label({ size: FONT_SIZE, anchorX: 1 });
  private readonly banner = new Banner({
    size: 15,
    style: { stroke: { color: bg, width: 4, join: 'round' } },
  });
  private readonly summary = new Label({ size: FONT_SIZE, color: textBright });
  private readonly fireHint = new Label({ size: 12, color: gold, anchorX: 0.5, anchorY: 1 }).set(
    'tap to aim & fire',
  );
  /**
   * Null matches no energy value, so the first `draw` paints the cells even at 0.
   */
  private shownEnergy: number | null = null;

  constructor() {
    super();
    this.addChild(this.panel, this.cells, this.status, this.time, this.banner, this.summary, this.fireHint);
    this.status.position.set(MARGIN, FIRST_ROW);
    this.banner.anchor.set(0.5, 0);
  }

  layout({ w, fieldTop, fieldHeight }: HulkLayout): void {
    // The label is anchored at its right end. A width of 390 leaves 370 pixels between the
    // margins; if the longest row needs more, the time moves down to the row of the cells.
    this.time.position.set(w - MARGIN, w - 2 * MARGIN < ONE_ROW_WIDTH ? SECOND_ROW : FIRST_ROW);
    this.banner.y = Math.round(Math.max(HUD_HEIGHT + 2, fieldTop + 0.14 * fieldHeight));
    // With the field at 0 and 300 high, the banner sits at 46 and the summary at 86, since 0.26 *
    // 300 = 78 would be too close.
    const summaryTop = Math.max(this.banner.y + BANNER_TO_SUMMARY, fieldTop + 0.26 * fieldHeight);
    this.panel.position.set(w / 2, Math.round(summaryTop));
    this.summary.position.set(Math.round((w - this.summary.textW) / 2), this.panel.y);
    this.fireHint.position.set(0.66 * w, fieldTop + fieldHeight - 8);
  }

  draw(run: HulkRun, layout: HulkLayout, showFireHint: boolean): void {
    const multiplier = timeMultiplier(run.elapsed);
    const deck = `DECK ${run.deckIndex + 1}/${HULK_DECKS.length}`;
    this.status.set(statusText(run));
    this.time.set(`${deck}   ${formatRunTime(run.elapsed)}   ×${multiplier.toFixed(2)}`);
    this.time.tint = multiplierColor(multiplier);
    const { w, bannerLeft } = layout;
    const { width } = this.banner.show(run.banner, w - bannerLeft - 2 * MARGIN);
    // The banner is centred on its x, so half its width keeps its left edge clear of the line.
    // With w = 844, `bannerLeft` = 300 and a width of 300, the centre moves from 422 to 460.
    this.banner.x = Math.max(w / 2, bannerLeft + MARGIN + width / 2);
    this.fireHint.visible = showFireHint;
    if (run.energy !== this.shownEnergy) this.paintCells(run.energy);
    // The label's own text serves as the record of what is shown, so no extra field is needed.
    if (run.summary !== this.summary.text) this.showSummary(run.summary, layout);
  }

  private paintCells(energy: number): void {
    this.shownEnergy = energy;
    this.cells.clear();
    for (let k = 0; k < ENERGY.max; k++) {
      this.cells
        .roundRect(MARGIN + CELL.pitch * k, CELL.y, CELL.w, CELL.h, 2)
        .fill(k < energy ? green : CELL.empty)
        .stroke({ color: CELL.rim, width: 1 });
    }
  }

  private showSummary(text: string, layout: HulkLayout): void {
    const { textW, textH } = this.summary.set(text);
    // The panel is drawn around the top centre of the text, which lets `layout` move it without a
    // redraw.
    this.panel
      .clear()
      .roundRect(
        -textW / 2 - PANEL_PADDING,
        -PANEL_PADDING,
        textW + 2 * PANEL_PADDING,
        textH + 2 * PANEL_PADDING,
        8,
      )
      .fill({ color: bg, alpha: 0.9 })
      .stroke({ color: border2, width: 1.5 });
    // Must come after the text is set, or the summary would be centred by its old width.
    this.layout(layout);
  }
}

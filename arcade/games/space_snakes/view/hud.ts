/*
 * Lays out the score, sector and state lines, the heat bar and the touch hint, all worked out anew
 * from the simulation and the geometry on each `draw`. The order inside `draw` counts, since a
 * line's extent is read only after its text is set, and in the stacked layout the state line hangs
 * below the sector line. The bar has a pen of its own, which is begun and ended here.
 */
import { Container } from 'pixi.js';
import { clamp } from '../../../frame/maths';
import { ARCADE_PALETTE } from '../../../frame/palette';
import { CHAR_WIDTH } from '../../../frame/text/glyphs';
import { HudLine } from '../../../frame/text/hudLine';
import { Label } from '../../../frame/text/label';
import type { SnakesSim } from '../rules/sim';
import { COLORS, heatColor } from './colors';
import { TEXT_MARGIN } from './layout';
import type { BoardScene } from './scene';
import type { SnakesPen } from './sprites';
import { scoreItems, sectorItems, stateItems, TOUCH_HINT } from './texts';

const SCORE_SIZE = 14;
const SMALLEST_TEXT = 10;
/** Characters in the longest score line, which shrinks on a narrow screen so as not to wrap. */
const LONGEST_SCORE_LINE = 43;
const SECTOR_SIZE = 12;
/** The room for the longest sector line. */
const SECTOR_WIDTH = 34 * CHAR_WIDTH * SECTOR_SIZE;
const HEAT_BAR = { maxLength: 110, boardShare: 0.32, height: 5, top: 24 } as const;
const SECOND_ROW = 19;
const ROW_GAP = 3;
const HINT_SIZE = 12;

/** The lines above the board, the heat bar, and the hint for a first run on a touch screen. */
export class Hud {
  readonly view = new Container();
  private readonly score = new HudLine({ size: SCORE_SIZE });
  private readonly sector = new HudLine({ size: SECTOR_SIZE, color: COLORS.dimText });
  private readonly state = new HudLine({ size: 11, color: COLORS.dimText });
  private readonly hint = new Label({
    size: HINT_SIZE,
    color: ARCADE_PALETTE.gold,
    outline: true,
    anchorX: 0.5,
    anchorY: 1,
  });

  constructor(
    private readonly scene: BoardScene,
    private readonly pen: SnakesPen,
    private readonly touch: boolean,
  ) {
    // The pen's view goes in first, so the texts lie over the bar.
    this.view.addChild(pen.view, this.score, this.sector, this.state, this.hint);
  }

  draw(sim: SnakesSim): void {
    const { screen, hudTop, hudWidth, hudStacked } = this.scene.geometry;
    const left = Math.floor((screen.w - hudWidth) / 2);
    // Picks the largest whole size at which 43 characters fit the width, between 10 and 14. Where
    // even 10 is too wide, the text stays readable and may wrap.
    const size = clamp(Math.floor(hudWidth / (CHAR_WIDTH * LONGEST_SCORE_LINE)), SMALLEST_TEXT, SCORE_SIZE);
    this.score.position.set(left, hudTop);
    this.score.set(scoreItems(sim), hudWidth, size);
    this.sector.position.set(left, hudTop + (hudStacked ? SECOND_ROW : 1));
    this.sector.set(sectorItems(sim), hudWidth);
    // Moves the line so that it ends at the right edge, which needs `set` to have run. With a left
    // of 100, a width of 400 and an end at 340, it shifts by 160.
    if (!hudStacked) this.sector.x += left + hudWidth - this.sector.end;
    // When stacked, it follows the real bottom of the sector line, so a wrapped sector line pushes
    // it down.
    this.state.position.set(left, hudStacked ? this.sector.bottom + ROW_GAP : hudTop + SECOND_ROW);
    this.state.set(stateItems(sim), hudWidth);
    this.drawHeatBar(left + hudWidth, sim.heat);
    this.drawHint(sim);
  }

  private drawHeatBar(right: number, heat: number): void {
    const { pen } = this;
    const { geometry, palette } = this.scene;
    const { maxLength, boardShare, height, top } = HEAT_BAR;
    // The last limit keeps the bar clear of the longest sector line. A board 384 pixels wide
    // allows 122 by its share, so there the cap of 110 takes over if the HUD has the room.
    const length = Math.min(maxLength, boardShare * geometry.width, geometry.hudWidth - SECTOR_WIDTH);
    const [x, y] = [right - length, geometry.hudTop + top];
    pen.begin();
    // One pixel larger on each side than the track drawn over it, which leaves a thin frame.
    pen.rect(x - 1, y - 1, length + 2, height + 2, palette.edge, 0.9);
    pen.rect(x, y, length, height, palette.grid, 0.8);
    pen.rect(x, y, heat * length, height, heatColor(heat));
    pen.end();
  }

  /** Below the board, or over its last row where the screen ends there. */
  private drawHint({ steered, ending }: SnakesSim): void {
    const { screen, cell, oy, height, hudWidth } = this.scene.geometry;
    // The hint goes away once the player has steered, and it never shows without touch.
    this.hint.visible = this.touch && !steered && !ending;
    if (!this.hint.visible) return;
    this.hint.set(TOUCH_HINT, hudWidth);
    // The hint is anchored at its bottom edge, so its full height has to be added to stay clear of
    // the board.
    const below = oy + height + Math.max(0.9 * cell, this.hint.textH + TEXT_MARGIN);
    this.hint.position.set(screen.w / 2, Math.min(below, screen.h - ROW_GAP));
  }
}

/*
 * Draws the bars and the warning glow as shapes through the pen, and the words as Pixi text that
 * the HUD object owns. Here the pen works in screen pixels, not tiles. Each call of drawHud reads
 * the run afresh, picks the compact or the wide layout by the width, fills the text lines and then
 * the messages. The text objects are created once and reused, so changing layout only switches
 * which of them are visible. The vignette stands apart from the HUD object and covers the whole
 * view.
 */
import { Container } from 'pixi.js';
import { drawOutline } from '../../../frame/draw/outline';
import { ARCADE_PALETTE, WHITE } from '../../../frame/palette';
import { type HudItem, HudLine } from '../../../frame/text/hudLine';
import { Label } from '../../../frame/text/label';
import type { ExoRun } from '../rules/state';
import { EXO_COLORS as C } from '../tables/colors';
import { EXO_TUNING as T } from '../tables/tuning';
import { HUD_BAND } from './camera';
import type { ScreenLayout } from './screenLayout';
import type { TilePen } from './tilePen';

const BAR = { x: 10, y: 9 } as const;
/** The longest HUD line fits in the large size from this width on. */
const LARGE_TEXT_WIDTH = 840;
/**
 * In the unit of a message's remaining time: below this it starts to fade.
 */
const MESSAGE_FADE = 0.5;
/** Below this much hull the edge of the screen pulses. */
const VIGNETTE_HULL = 30;

function hullColor(fraction: number): number {
  // The limits belong to the lower band: exactly half is already the middle colour, and exactly a
  // quarter is red.
  if (fraction > 0.5) return C.heal;
  return fraction > 0.25 ? C.boltHeavy : ARCADE_PALETTE.red;
}

function drawHullBar(pen: TilePen, run: ExoRun, w: number, h: number): void {
  // Hull below 0 counts as empty; otherwise the fill would get a negative width.
  const fraction = Math.max(0, run.hull / run.maxHull);
  pen.rect(BAR.x, BAR.y, w, h, ARCADE_PALETTE.panel);
  pen.rect(BAR.x, BAR.y, w * fraction, h, hullColor(fraction));
  pen.rect(BAR.x, BAR.y, w * fraction, h / 3, WHITE, 0.22);
  drawOutline(pen, BAR.x - 1, BAR.y - 1, w + 2, h + 2, 1, ARCADE_PALETTE.border2);
  // The shield strip grows leftwards from the right end of the bar and takes up half of it at
  // most. On a bar 130 wide, half of the largest shield gives 32.5 pixels.
  const shield = (w / 2) * Math.min(1, run.shield / T.shieldMax);
  pen.rect(BAR.x + w - shield, BAR.y - 5, shield, 3, C.shield);
}

/** The upper and the lower row of a compact HUD; a wide one shows both in one. */
function hudItems(run: ExoRun, compact: boolean): readonly [HudItem[], HudItem[]] {
  const { text, textBright } = ARCADE_PALETTE;
  // Counts every copy, so two of one mod and one of another show as 3.
  const stacks = [...run.mods.values()].reduce((sum, count) => sum + count, 0);
  const streak = run.streakShown > 1 ? `  ×${run.streakShown}` : '';
  // The hull is rounded up, so a crawler with 0.2 left reads 1 and not 0. The streak text also
  // decides the colour of the score, as it is empty up to a streak of 1.
  return [
    [
      `HULL ${Math.max(0, Math.ceil(run.hull))}/${run.maxHull}`,
      `${compact ? 'SL' : 'SUBLEVEL'} ${run.floor}`,
      { text: `${compact ? '' : 'SCORE '}${run.score}${streak}`, color: streak ? C.veteran : textBright },
    ],
    [
      { text: `KEYS ${run.keysHeld}`, color: run.keysHeld > 0 ? C.keycard : text },
      {
        text: `CELLS ${run.cellsHeld}${stacks > 0 ? `  MOD ${stacks}` : ''}`,
        color: run.cellsHeld > 0 ? C.cell : text,
      },
      { text: run.cls.glove, color: run.cls.gloveColor },
    ],
  ];
}

export function drawVignette(pen: TilePen, run: ExoRun, { w, viewBottom: h }: ScreenLayout, t: number): void {
  const { red } = ARCADE_PALETTE;
  // Above 30 hull the last factor is negative, so the pulse loses to the hurt flash in the line
  // below. At 15 hull it swings between 0.025 and 0.225. The limit is in hull points, not a share
  // of the maximum.
  const pulse = (0.25 + 0.2 * Math.sin(t / 180)) * (1 - run.hull / VIGNETTE_HULL);
  const strength = Math.min(0.55, Math.max(0.5 * run.vignette, pulse));
  if (strength <= 0.01) return;
  drawOutline(pen, 0, 0, w, h, 9, red, strength);
  drawOutline(pen, 3, 3, w - 6, h - 6, 18, red, 0.4 * strength);
  // Two zeros mean that the hit had no direction, so there is no side to light up.
  if (run.vignette <= 0.05 || (run.hurtDirX === 0 && run.hurtDirY === 0)) return;
  // Maps a direction from -1 to 1 onto the width: -1 is the left edge, 0 the middle, 1 the right
  // edge. A hit from straight above thus glows at the middle of the top edge.
  const x = (w / 2) * (1 + run.hurtDirX);
  const y = (h / 2) * (1 + run.hurtDirY);
  pen.glow(x, y, 0.34 * Math.min(w, h), red, 0.4 * run.vignette);
}

/** The band above the level, and the messages under it. */
export class Hud {
  readonly view = new Container();
  private readonly wide = new HudLine({ size: 13 });
  private readonly rows = [
    new HudLine({ size: 10, separator: '  ' }),
    new HudLine({ size: 10, separator: '  ' }),
  ] as const;
  private readonly message = new Label({ anchorX: 0.5, color: ARCADE_PALETTE.gold });

  constructor() {
    // The message is added last so that it lies over the lines.
    this.view.addChild(this.wide, ...this.rows, this.message);
  }

  drawHud(pen: TilePen, run: ExoRun, w: number): void {
    const compact = w < T.compactWidth;
    // On a compact screen 320 wide the bar is 83.2 pixels, so the text starts at 101.2 and has
    // 218.8 left.
    const barW = compact ? Math.min(96, 0.26 * w) : 130;
    const left = BAR.x + barW + 8;
    const items = hudItems(run, compact);
    drawHullBar(pen, run, barW, compact ? 10 : 12);
    this.wide.visible = !compact;
    for (const row of this.rows) row.visible = compact;
    if (compact) {
      this.rows[0].set(items[0], w - left).position.set(left, 2);
      this.rows[1].set(items[1], w - left).position.set(left, 15);
    } else {
      const large = w >= LARGE_TEXT_WIDTH;
      // The wide line joins both rows into one. Below the large-text width it uses the small size
      // and sits higher in the band.
      this.wide.set(items.flat(), w - left, large ? 13 : 10).position.set(left, large ? 6 : 2);
    }
    this.drawMessages(pen, run, w, compact);
  }

  /** Messages of the same step are shown together, or the last one would hide the others. */
  private drawMessages(pen: TilePen, { msgs }: ExoRun, w: number, compact: boolean): void {
    const { message } = this;
    // Takes the first entry as the newest, so new messages must be put at the front of the list.
    const [newest] = msgs;
    message.visible = newest !== undefined;
    if (!newest) return;
    const lines = msgs.filter(({ t }) => t === newest.t).map(({ text }) => text);
    message.set(lines.join('\n'), w - 24, compact ? 12 : 14).position.set(w / 2, HUD_BAND + 3);
    // Full strength until 0.5 is left, then a straight fade: 0.25 left gives alpha 0.5.
    message.alpha = Math.min(1, newest.t / MESSAGE_FADE);
    // The backing box is measured from the text, so it has to come after `set`. The label is
    // anchored at its middle, hence half the width to the left, with a margin of 6 on each side.
    pen.rect(
      message.x - message.textW / 2 - 6,
      message.y - 1,
      message.textW + 12,
      message.textH + 2,
      C.dark,
      0.6 * message.alpha,
    );
  }
}

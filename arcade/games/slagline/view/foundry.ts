import type { ArcadeSize } from '../../../frame/contract';
import { BakedLayer } from '../../../frame/draw/bakedLayer';
import { Brush } from '../../../frame/draw/brush';
import { hashNoise } from '../../../frame/maths';
import { ARCADE_PALETTE, BLACK, darken, mixColor } from '../../../frame/palette';
import { SHAFT } from '../tables';
import { EMBER, WHITE_HOT } from './heat';
import type { SlaglineLayout } from './layout';

const { bg, border, panel } = ARCADE_PALETTE;
const IRON = 0x34344a;
const FIRE = 0xff7a20;
const BRICK = { w: 1.5, h: 0.6, dark: 0x15121d, light: 0x261a22 } as const;
/** The room that the furnace needs beside the shaft, in cells. */
const FURNACE_ROOM = 6;
/** The wall fades out over this many pixels, because the touch pad lies on the plain background. */
const FADE = 28;

/** The casting hall behind the shaft. It is painted in cells, from the top left corner of the shaft. */
export class Foundry extends BakedLayer {
  layout(size: ArcadeSize, { ox, oy, cell, panelX, panelW, slotTops, slotH }: SlaglineLayout): void {
    this.bake(size, (context) => {
      const brush = new Brush(context);
      context.save();
      context.translate(ox, oy);
      context.scale(cell, cell);
      const top = -oy / cell;
      paintWall(brush, -ox / cell, top, size.w / cell, size.h / cell);
      if (ox / cell >= FURNACE_ROOM) {
        paintFurnace(brush, -3.2, top);
        paintLadle(brush, (panelX + panelW - ox) / cell + 3.2, top);
      }
      context.restore();
      paintFade(brush, size);
      brush.box(ox, oy, SHAFT.cols * cell, SHAFT.rows * cell).fill(0x11101e, 0.72);
      brush.box(panelX - 4, oy - 5, panelW + 8, SHAFT.rows * cell + 10, 5);
      brush.fill(bg, 0.88).stroke(border, 1, 0.7);
      for (const y of slotTops) brush.box(panelX, y, panelW, slotH, 4).fill(panel);
    });
  }
}

function paintWall(brush: Brush, left: number, top: number, w: number, h: number): void {
  for (let row = Math.floor(top / BRICK.h); row * BRICK.h < top + h; row++) {
    for (let col = Math.floor(left / BRICK.w) - 1; (col - 1) * BRICK.w < left + w; col++) {
      brush.box((col + (row % 2) / 2) * BRICK.w, row * BRICK.h, BRICK.w - 0.08, BRICK.h - 0.08, 0.06);
      brush.fill(mixColor(BRICK.dark, BRICK.light, hashNoise(col, row)));
    }
  }
  brush.box(left, top, w, h).gradient([0, bg, 0.75], [0.7, bg, 0]);
  brush.haze(SHAFT.cols / 2, SHAFT.rows, 14, FIRE, 0.22);
}

/** A riveted furnace with an open mouth, and its flue. */
function paintFurnace(brush: Brush, x: number, top: number): void {
  const floor = SHAFT.rows + 0.15;
  const shoulder = floor - 6.5;
  paintPlate(brush, x - 0.65, top, 1.3, shoulder - top);
  for (let y = shoulder - 2.5; y > top; y -= 3.5) paintBand(brush, x, y, 1.7);
  brush.polygon(x - 0.8, shoulder - 1.2, x + 0.8, shoulder - 1.2, x + 2, shoulder, x - 2, shoulder);
  brush.shade(darken(IRON, 0.2), 0.12);
  paintPlate(brush, x - 2, shoulder, 4, floor - shoulder);
  for (const y of [shoulder, shoulder + 1.9, floor - 0.4]) paintBand(brush, x, y, 4.3);

  const sill = floor - 1;
  const mouth = () => brush.box(x - 1.2, sill - 2.6, 2.4, 2.6, 0.7);
  mouth().stroke(0x14101a, 0.45).radial(x, sill, 3, [0, WHITE_HOT], [0.4, EMBER], [1, 0x6a1c10]);
  mouth().inside(() => {
    for (const dx of [-0.72, -0.24, 0.24, 0.72]) {
      brush.line(x + dx, sill - 2.6, x + dx, sill).stroke(0x20141a, 0.11);
    }
  });
  brush.haze(x, sill - 1, 4, FIRE, 0.25);
}

/** A ladle of molten metal on two chains. */
function paintLadle(brush: Brush, x: number, top: number): void {
  const rim = 9;
  for (const dx of [-1.6, 1.6]) {
    for (let y = rim + 0.5; y > top - 0.5; y -= 0.42) brush.oval(x + dx, y, 0.12, 0.26).stroke(IRON, 0.08);
  }
  brush.polygon(x - 1.5, rim, x + 1.5, rim, x + 1.1, rim + 2.8, x - 1.1, rim + 2.8).shade(IRON, 0.3);
  paintBand(brush, x, rim + 0.7, 3.4);
  brush.oval(x, rim, 1.5, 0.35).stroke(IRON, 0.25).radial(x, rim, 1.5, [0, WHITE_HOT], [1, FIRE]);
  brush.haze(x, rim - 0.2, 3.2, FIRE, 0.25);
}

/** Sheet iron that looks round. */
function paintPlate(brush: Brush, x: number, y: number, w: number, h: number): void {
  brush.box(x, y, w, h).fill(darken(IRON, 0.3));
  brush.box(x, y, 0.18 * w, h).fill(BLACK, 0.3);
  brush.box(x + 0.62 * w, y, 0.22 * w, h).fill(EMBER, 0.07);
}

/** A riveted band around `x`. */
function paintBand(brush: Brush, x: number, y: number, w: number): void {
  brush.box(x - w / 2, y, w, 0.4, 0.08).shade(IRON, 0.15);
  const rivets = Math.round(w / 0.55);
  for (let i = 0; i < rivets; i++)
    brush.oval(x + w * ((i + 0.5) / rivets - 0.5), y + 0.2, 0.07).fill(0x62627c);
}

function paintFade(brush: Brush, { w, h }: ArcadeSize): void {
  for (let inset = 0; inset < FADE; inset++) {
    brush.line(
      inset + 0.5,
      0,
      inset + 0.5,
      h - inset - 0.5,
      w - inset - 0.5,
      h - inset - 0.5,
      w - inset - 0.5,
      0,
    );
    brush.stroke(bg, 1, 1 - inset / FADE);
  }
}

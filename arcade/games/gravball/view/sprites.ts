import { type Brush, figure } from '../../../frame/draw/brush';
import type { Pen } from '../../../frame/draw/pen';
import { SPECKS, type Speck } from '../../../frame/draw/specks';
import { type Painting, SpriteSheet } from '../../../frame/draw/spriteSheet';
import { BLACK, lighten, WHITE } from '../../../frame/palette';
import type { Court } from '../rules/court';
import { COLORS } from './colors';

type Figure =
  | 'stroke'
  | 'halo'
  | 'swirl'
  | 'core'
  | 'coreRim'
  | 'paddle'
  | 'paddleRim'
  | 'paddleGlow'
  | 'gem'
  | 'gemLines';

export type CourtPen = Pen<Figure>;

/** The side of the square of a round sprite over the radius of its circle. */
export const ROUND_SIDE = 2.4;
/** The same for the shard. */
export const GEM_SIDE = 2.4;

const grey = (brightness: number) => lighten(BLACK, brightness);

/** Three steps of a funnel, each deepest at its rim. */
function paintHalo(brush: Brush): void {
  for (const step of [3, 2, 1]) brush.oval(0, 0, step / 3).fill(WHITE, 0.3 / step);
  brush.haze(0, 0, 0.6, WHITE, 0.9);
}

/** An arc that thins out behind its head, which leads clockwise. */
function paintSwirl(brush: Brush): void {
  const pieces = 48;
  const step = (1.2 * Math.PI) / pieces;
  brush.context.lineCap = 'butt';
  for (let i = 0; i < pieces; i++) {
    const weight = (i + 1) / pieces;
    brush
      .arc(0, 0, 1, i * step, (i + 1.05) * step)
      .stroke(WHITE, 0.02 + 0.075 * weight, 0.15 + 0.85 * weight);
  }
  brush.oval(Math.cos(pieces * step), Math.sin(pieces * step), 0.07).fill(WHITE);
}

function paintGem(brush: Brush): void {
  brush.polygon(0, -1, 0.72, 0, 0, 1, -0.72, 0).stroke(BLACK, 0.36, 0.7).fill(grey(0.85));
  brush.polygon(0, -1, 0, 0, -0.72, 0).fill(WHITE);
  brush.polygon(0, 1, 0, 0, 0.72, 0).fill(grey(0.6));
}

function paintGemLines(brush: Brush, r: number): void {
  brush.polygon(0, -1, 0.72, 0, 0, 1, -0.72, 0).stroke(COLORS.lilac, 1.5 / r);
  brush.polygon(0, -0.45, 0.324, 0, 0, 0.45, -0.324, 0).fill(WHITE, 0.9);
  brush.line(0, -1, 0, 1).stroke(COLORS.shardGlow, 1 / r, 0.5);
}

function paddleFigures({ padW, padH }: Court): [Figure, Painting][] {
  const capsule = (brush: Brush, grow = 0) =>
    brush.box(-padW / 2 - grow, -padH / 2 - grow, padW + 2 * grow, padH + 2 * grow, padW / 2 + grow);
  const paintBody = (brush: Brush) =>
    capsule(brush)
      .gradient([0, grey(0.7)], [0.5, WHITE], [1, grey(0.7)])
      .inside(() => {
        brush.box(0.15 * padW, -padH / 2, padW, padH).fill(BLACK, 0.18);
        for (const at of [-0.34, -0.28, 0.28, 0.34]) {
          brush.line(-padW, at * padH, padW, at * padH).stroke(BLACK, 0.016 * padH, 0.45);
        }
      });
  const paintRim = (brush: Brush) => {
    capsule(brush).stroke(WHITE, 1.5);
    brush.line(0, -0.16 * padH, 0, 0.16 * padH).stroke(WHITE, 0.24 * padW);
  };
  const paintGlow = (brush: Brush) => {
    for (let i = 1; i <= 16; i++) capsule(brush, (1.9 * padW * i) / 16).fill(WHITE, 0.2 * (1 - i / 17));
  };
  return [
    ['paddle', figure(padW + 4, padH + 4, 1, paintBody)],
    ['paddleRim', figure(padW + 4, padH + 4, 1, paintRim)],
    ['paddleGlow', figure(5 * padW, padH + 4 * padW, 1, paintGlow)],
  ];
}

/** Painted for the court's size, in white and grey where the colour comes with the drawing. */
export function paintSprites(court: Court): SpriteSheet<Figure | Speck> {
  const { r } = court;
  const round = (radius: number, paint: (brush: Brush) => void) =>
    figure(ROUND_SIDE, ROUND_SIDE, radius, paint);
  return new SpriteSheet<Figure | Speck>(
    new Map<Figure | Speck, Painting>([
      ...SPECKS,
      ['stroke', { w: 16, h: 2, paint: paintStroke }],
      ['halo', figure(2, 2, Math.min(250, 2.25 * court.dRef), paintHalo)],
      ['swirl', round(3.5 * r, paintSwirl)],
      ['core', round(1.5 * r, (brush) => brush.oval(0, 0, 1).fill(WHITE).haze(0, 0, 1, BLACK, 1))],
      ['coreRim', round(1.5 * r, (brush) => brush.oval(0, 0, 1).stroke(WHITE, 1.4 / r))],
      ['gem', figure(GEM_SIDE, GEM_SIDE, 1.5 * r, paintGem)],
      ['gemLines', figure(GEM_SIDE, GEM_SIDE, 1.5 * r, (brush) => paintGemLines(brush, r))],
      ...paddleFigures(court),
    ]),
  );
}

/** A line with as much clear space around it as it is wide, which smooths its edges. */
function paintStroke(on: CanvasRenderingContext2D): void {
  on.fillStyle = '#fff';
  on.fillRect(0, 0.5, 16, 1);
}

/** A thin line that stays smooth on phones, which draw without antialiasing. */
export function drawStroke(
  pen: CourtPen,
  x0: number,
  y0: number,
  x1: number,
  y1: number,
  width: number,
  color: number,
  alpha: number,
): void {
  const dx = x1 - x0;
  const dy = y1 - y0;
  const length = Math.sqrt(dx * dx + dy * dy);
  pen.stamp('stroke', x0 + dx / 2, y0 + dy / 2, length, 2 * width, color, alpha, Math.atan2(dy, dx));
}

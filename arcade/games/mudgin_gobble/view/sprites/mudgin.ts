import type { Brush } from '../../../../frame/draw/brush';
import { type Cell, DOWN, RIGHT, UP } from '../../../../frame/grid';
import { mixColor, WHITE } from '../../../../frame/palette';
import { MUDGIN_COLORS } from '../colors';

/** The Mudgin is painted in tiles around its centre. Facing left is the side view mirrored. */
export type MudginView = 'side' | 'up' | 'down';

const { mudBody, mudDark, mudEye, mudEyeWhite, tooth } = MUDGIN_COLORS;
/** Wet mud catches the light, which sets the Mudgin off from the dark floor. */
const SHEEN = mixColor(mudBody, 0xffe2c4, 0.62);
const TONGUE = 0xc4586a;
const WARTS = [
  [-0.27, -0.1, 0.045],
  [-0.31, 0.08, 0.035],
  [-0.19, -0.23, 0.03],
] as const;

interface Features {
  readonly facing: Cell;
  readonly hump: Cell;
  readonly eye: Cell;
  readonly mouth: Cell;
}

const FEATURES: Readonly<Record<MudginView, Features>> = {
  side: {
    facing: RIGHT,
    hump: { x: -0.24, y: -0.12 },
    eye: { x: 0.14, y: -0.25 },
    mouth: { x: 0.26, y: 0.12 },
  },
  up: { facing: UP, hump: { x: 0, y: 0.22 }, eye: { x: 0, y: -0.31 }, mouth: { x: 0, y: 0.02 } },
  down: { facing: DOWN, hump: { x: 0, y: -0.25 }, eye: { x: 0, y: -0.15 }, mouth: { x: 0, y: 0.2 } },
};

/** `gape` is how far the mouth is open, from 0 to 1. */
export function paintMudgin(brush: Brush, view: MudginView, gape: number): void {
  const { facing, eye } = FEATURES[view];
  paintBody(brush, FEATURES[view], gape);
  brush.oval(eye.x, eye.y, 0.18).stroke(mudDark, 0.06).fill(mudEyeWhite);
  const [irisX, irisY] = [eye.x + 0.05 * facing.x, eye.y + 0.05 * facing.y];
  brush.oval(irisX, irisY, 0.12).fill(mudEye);
  brush.oval(irisX + 0.025 * facing.x, irisY + 0.025 * facing.y, 0.07).fill(mudDark);
  brush.oval(irisX - 0.02, irisY - 0.04, 0.025).fill(WHITE);
}

export function paintSquashedMudgin(brush: Brush): void {
  const { eye } = FEATURES.side;
  paintBody(brush, FEATURES.side, 0.12);
  brush.oval(eye.x, eye.y, 0.19).fill(mudEyeWhite);
  paintCross(brush, eye, 0.11, mudDark);
}

/** The eye of somebody who is out cold. */
export function paintCross(brush: Brush, { x, y }: Cell, r: number, color: number): void {
  brush.line(x - r, y - r, x + r, y + r).stroke(color, 0.7 * r);
  brush.line(x - r, y + r, x + r, y - r).stroke(color, 0.7 * r);
}

function paintBody(brush: Brush, { hump, mouth }: Features, gape: number): void {
  const parts = [
    () => brush.oval(-0.29, 0.34, 0.17, 0.09),
    () => brush.oval(0.27, 0.35, 0.17, 0.08),
    () => brush.oval(hump.x, hump.y, 0.27),
    () => brush.oval(0, 0, 0.4),
  ];
  for (const part of parts) part().stroke(SHEEN, 0.09);
  for (const part of parts) part().gradient([0, mixColor(mudBody, SHEEN, 0.65)], [0.75, mudBody]);
  for (const [x, y, r] of WARTS) brush.oval(x, y, r).fill(mudDark, 0.4);

  const open = 0.22 * gape;
  brush.oval(0, 0, 0.44).inside(() => {
    brush
      .oval(mouth.x, mouth.y, 0.28, open)
      .fill(mudDark)
      .inside(() => brush.oval(mouth.x, mouth.y + 0.17, 0.18, 0.12).fill(TONGUE));
    const gum = mouth.y - open;
    brush.polygon(mouth.x - 0.04, gum, mouth.x + 0.12, gum, mouth.x + 0.04, gum + 0.16).fill(tooth);
  });
}

import type { Brush } from '../../../../frame/draw/brush';
import { ARCADE_PALETTE, BLACK, lighten } from '../../../../frame/palette';
import { MUDGIN_COLORS } from '../colors';
import { paintCross } from './mudgin';

/** Gluts are painted in tiles around their centre. */
export const GLUT_FACE = { eyeX: 0.13, eyeY: -0.22, mouthY: -0.05 } as const;

const { flesh, eyeDark, eyeWhite, reelFlesh, reelEye } = MUDGIN_COLORS;
const { eyeX, eyeY, mouthY } = GLUT_FACE;
const HAT = 0x33293a;

/** Without feet and face, which move. The hat's band repeats the sash, to be seen at a phone's size. */
export function paintGlut(brush: Brush, sash: number): void {
  paintBulk(brush, flesh, 0.14, () => {
    brush.line(-0.34, -0.02, 0.36, 0.42).stroke(BLACK, 0.3, 0.45).stroke(sash, 0.23, 0.92);
  });
  brush.oval(0.07, 0.24, 0.075).stroke(BLACK, 0.05, 0.6).shade(ARCADE_PALETTE.gold, 0.4);
  brush.box(-0.17, -0.66, 0.34, 0.26, 0.04).stroke(lighten(HAT, 0.35), 0.05).fill(HAT);
  brush.box(-0.19, -0.55, 0.38, 0.13).fill(sash);
  brush.line(-0.27, -0.41, 0.27, -0.41).stroke(lighten(HAT, 0.2), 0.06);
}

/** Hatless, with its arms thrown up. */
export function paintQueasyGlut(brush: Brush, color: number): void {
  paintBulk(brush, color, -0.16);
  brush.mirrored('x', () => {
    brush
      .oval(eyeX, eyeY - 0.02, 0.085)
      .stroke(eyeDark, 0.03)
      .fill(eyeWhite);
    brush.oval(eyeX, eyeY - 0.02, 0.04).fill(eyeDark);
  });
  const [high, low] = [mouthY - 0.02, mouthY + 0.06];
  brush.line(-0.2, low, -0.1, high, 0, low, 0.1, high, 0.2, low).stroke(eyeDark, 0.06);
}

export function paintReelingGlut(brush: Brush): void {
  paintBulk(brush, reelFlesh, 0.22);
  brush.mirrored('x', () => paintCross(brush, { x: eyeX, y: eyeY }, 0.075, reelEye));
}

function paintBulk(brush: Brush, color: number, armY: number, paintOnBelly?: () => void): void {
  const arms = (paint: (arm: Brush) => void) =>
    brush.mirrored('x', () => paint(brush.oval(0.42, armY, 0.09, 0.17, armY < 0 ? 0.5 : -0.4)));
  const belly = () => brush.oval(0, 0.14, 0.41, 0.32);
  const head = () => brush.oval(0, -0.19, 0.3, 0.24);
  const rim = lighten(color, 0.4);
  arms((arm) => arm.stroke(rim, 0.05).shade(color, 0.2));
  head().stroke(rim, 0.05);
  belly().stroke(rim, 0.05).shade(color, 0.25);
  if (paintOnBelly) belly().inside(paintOnBelly);
  brush.oval(0, -0.13, 0.27, 0.22).fill(BLACK, 0.25);
  head().gradient([0, lighten(color, 0.3)], [1, lighten(color, 0.08)]);
}

import type { ArcadeSize } from '../../../../arcade/frame/contract';
import type { Brush } from '../../../../arcade/frame/draw/brush';
import { hashNoise } from '../../../../arcade/frame/maths';
import { ARCADE_PALETTE } from '../../../../arcade/frame/palette';

/** The planet's highest point, as a fraction of the height. */
const HORIZON = 0.84;
const GROUND = 0x3a2a2a;
const CLOUDS = 40;

/** Two nebulae and the limb of the planet below, kept dark so that bullets stand out. */
export function paintBackdrop(brush: Brush, { w, h }: ArcadeSize): void {
  const { bg, purple, blue, text } = ARCADE_PALETTE;
  const span = Math.max(w, h);
  const top = HORIZON * h;
  brush.box(0, 0, w, h).fill(bg);
  brush.haze(0.15 * w, 0.2 * h, 0.55 * span, purple, 0.16).haze(0.95 * w, 0.5 * h, 0.5 * span, blue, 0.12);

  const planet = () => brush.oval(0.7 * w, top + 1.2 * span, 1.2 * span);
  for (let width = 4; width <= 40; width += 4) planet().stroke(blue, width, 0.03);
  planet().gradient([0, GROUND], [0.08, bg]);
  planet().inside(() => {
    for (let i = 0; i < CLOUDS; i++) {
      const [x, y] = [w * hashNoise(i, 1), top + (h - top) * hashNoise(i, 2)];
      const tilt = (x - 0.7 * w) / (1.2 * span);
      brush
        .oval(x, y, 20 + 50 * hashNoise(i, 3), 1 + 3 * hashNoise(i, 4), tilt)
        .fill(i % 2 ? bg : text, 0.04);
    }
  });
  planet().stroke(blue, 1.5, 0.45);
}

/*
 * Paints the picture behind the board into a baked layer: a flat fill, a glow centred on the
 * board, then clouds and dust. Their places and sizes come from `hashNoise` of an index and a
 * channel, and each property has its own channel so that they don't move in step.
 */
import type { BakedLayer } from '../../../frame/draw/bakedLayer';
import { Brush } from '../../../frame/draw/brush';
import { hashNoise } from '../../../frame/maths';
import type { BoardScene } from './scene';

const CLOUDS = 7;
const DUST_PER_PIXEL = 1 / 2200;

/** Deep space in the sector's colours: clouds, dust, and the light that the board gives off. */
export function bakeBackdrop(layer: BakedLayer, { geometry, palette }: BoardScene): void {
  const { screen, ox, oy, width, height } = geometry;
  // The glow colour shifts the index by 0 to 96, so sectors of different colours can get different
  // skies.
  const noise = (i: number, channel: number) => hashNoise(i + (palette.glow % 97), channel);
  const paint = (context: CanvasRenderingContext2D) => {
    const brush = new Brush(context);
    brush.box(0, 0, screen.w, screen.h).fill(palette.deep);
    brush.haze(ox + width / 2, oy + height / 2, 0.8 * width, palette.glow, 0.14);
    for (let i = 0; i < CLOUDS; i++) {
      const radius = (0.18 + 0.2 * noise(i, 1)) * Math.max(screen.w, screen.h);
      const color = i % 2 === 0 ? palette.edge : palette.scaleC;
      brush.haze(noise(i, 2) * screen.w, noise(i, 3) * screen.h, radius, color, 0.13);
    }
    // One speck for every 2200 square pixels, so about 300 on a screen of 1100 by 600.
    for (let i = 0; i < screen.w * screen.h * DUST_PER_PIXEL; i++) {
      brush
        .oval(noise(i, 4) * screen.w, noise(i, 5) * screen.h, 0.5 + 0.5 * noise(i, 6))
        .fill(palette.glow, 0.1 + 0.35 * noise(i, 7));
    }
  };
  layer.bake(screen, paint, 1);
}

import { Container } from 'pixi.js';
import type { Quads } from '../../../frame/draw/quads';
import { Starfield } from '../../../frame/effects/starfield';
import { mixColor } from '../../../frame/palette';
import { RIDGE_WIDTH } from './figures';
import type { Scene } from './sprites';

/** `speed` is in field heights per second; `darkening` is how much of their light THE DARK takes. */
const STAR_LAYERS = [
  {
    tint: 'starFar',
    count: 64,
    color: 0x8890b8,
    radius: [0.4, 1.1],
    alpha: [0.08, 0.3],
    speed: 0.008,
    darkening: 0.75,
  },
  {
    tint: 'starNear',
    count: 46,
    color: 0xe8e8f8,
    radius: [0.4, 1.6],
    alpha: [0.08, 0.46],
    speed: 0.02,
    darkening: 0.7,
  },
] as const;

const HAZE_RINGS = [1, 0.7, 0.4];
const HAZE_IN_THE_DARK = 0.4;
/** Below the cannon's centre line, in cells. */
const GROUND = 0.34;

/** Two layers of stars that drift upward. */
export class Stars extends Container {
  private readonly layers = STAR_LAYERS.map((look) => {
    const stars = new Starfield({ ...look, layers: 5, parallax: [1, 1], axis: 'y' });
    this.addChild(stars.view);
    return { look, stars };
  });

  draw({ sim, sprites: { palette }, t }: Scene): void {
    for (const { look, stars } of this.layers) {
      stars.view.tint = mixColor(palette[look.tint], palette.deep, sim.mutator.dark ? look.darkening : 0);
      stars.draw(sim.w, sim.h, t * look.speed * sim.h);
    }
  }
}

/** The haze from which the enemy comes, the horizon and the ground. */
export function drawBackdrop({ sim, sprites, t }: Scene, layer: Quads): void {
  const { cell, w, h } = sim;
  const { haze, hazeAlpha, line, deep } = sprites.palette;
  const glow = hazeAlpha * (1 + 0.2 * Math.sin(1.6 * t)) * (sim.mutator.dark ? HAZE_IN_THE_DARK : 1);
  for (const size of HAZE_RINGS) {
    layer.spin(sprites.sheet.of('disc'), w / 2, 0.4 * cell, 1.1 * w * size, 5.2 * cell * size, haze, glow);
  }
  const ground = sim.playerY + GROUND * cell;
  if (!sim.mutator.dark) {
    // Each piece overlaps the one before by a pixel, which hides the seam.
    for (let x = 0; x < w; x += RIDGE_WIDTH * cell - 1) sprites.draw(layer, 'ridge', x, ground);
  }
  layer.rect(0, ground, w, h - ground, mixColor(line, deep, 0.65));
  layer.rect(0, ground, w, 2, line, 0.9);
}

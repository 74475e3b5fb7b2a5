import { Container } from 'pixi.js';
import { Starfield } from '../../../frame/effects/starfield';
import { mixColor } from '../../../frame/palette';
import type { Scene } from './scene';
import type { InvadersPen } from './sprites';
import { RIDGE } from './sprites/props';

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
const RIDGE_OVERLAP_PX = 2;

/** Two layers of stars that drift upward. */
export class Stars extends Container {
  private readonly layers = STAR_LAYERS.map((look) => {
    const stars = new Starfield({ ...look, layers: 5, parallax: [1, 1], axis: 'y' });
    this.addChild(stars.view);
    return { look, stars };
  });

  draw({ sim, palette, t }: Scene): void {
    for (const { look, stars } of this.layers) {
      stars.view.tint = mixColor(palette[look.tint], palette.deep, sim.mutator.dark ? look.darkening : 0);
      stars.draw(sim.w, sim.h, t * look.speed * sim.h);
    }
  }
}

/** The haze from which the enemy comes, the horizon and the ground. */
export function drawBackdrop({ sim, palette, t }: Scene, layer: InvadersPen): void {
  const { cell, w, h } = sim;
  const { haze, hazeAlpha, line, deep } = palette;
  const glow = hazeAlpha * (1 + 0.2 * Math.sin(1.6 * t)) * (sim.mutator.dark ? HAZE_IN_THE_DARK : 1);
  for (const size of HAZE_RINGS) {
    layer.stamp('disc', w / 2, 0.4 * cell, 1.1 * w * size, 5.2 * cell * size, haze, glow);
  }
  const ground = sim.playerY + GROUND * cell;
  if (!sim.mutator.dark) {
    // Each piece overlaps the one before, which hides the seam.
    const [width, height] = [RIDGE.w * cell, RIDGE.h * cell];
    for (let x = 0; x < w; x += width - RIDGE_OVERLAP_PX)
      layer.sprite('ridge', x + width / 2, ground - height / 2);
  }
  layer.rect(0, ground, w, h - ground, mixColor(line, deep, 0.65));
  layer.rect(0, ground, w, 2, line, 0.9);
}

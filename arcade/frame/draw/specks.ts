import type { Texture } from 'pixi.js';
import { canvasFill, glow } from '../effects/gradients';
import type { Quads } from './quads';
import { type Painting, SpriteSheet } from './spriteSheet';

export type Speck = 'disc' | 'shard' | 'glow';

const SIDE = 32;
const LIGHT_SIDE = 96;

function filled(outline: (on: CanvasRenderingContext2D) => void): Painting {
  return {
    w: SIDE,
    h: SIDE,
    paint(on) {
      on.fillStyle = '#fff';
      on.beginPath();
      outline(on);
      on.fill();
    },
  };
}

/** White shapes for effects; the colour comes with the drawing. */
export const SPECKS: readonly (readonly [Speck, Painting])[] = [
  ['disc', filled((on) => on.arc(SIDE / 2, SIDE / 2, SIDE / 2, 0, 7))],
  [
    // A sliver that points to the right.
    'shard',
    filled((on) => {
      on.moveTo(SIDE, SIDE / 2);
      on.lineTo(0, SIDE);
      on.lineTo(0, 0);
    }),
  ],
  [
    'glow',
    {
      w: LIGHT_SIDE,
      h: LIGHT_SIDE,
      paint(on) {
        on.fillStyle = canvasFill(on, LIGHT_SIDE, glow(0xffffff));
        on.fillRect(0, 0, LIGHT_SIDE, LIGHT_SIDE);
      },
    },
  ],
];

export function paintSpecks(): SpriteSheet<Speck> {
  return new SpriteSheet(new Map(SPECKS));
}

/** Any sprite sheet that holds the specks too. */
interface WithSpecks {
  of(name: Speck): Texture;
}

export function drawDisc(
  on: Quads,
  sprites: WithSpecks,
  x: number,
  y: number,
  r: number,
  color: number,
  alpha = 1,
): void {
  on.spin(sprites.of('disc'), x, y, 2 * r, 2 * r, color, alpha);
}

/** A soft light; it belongs on a layer that glows. */
export function drawGlow(
  on: Quads,
  sprites: WithSpecks,
  x: number,
  y: number,
  r: number,
  color: number,
  alpha: number,
): void {
  if (r > 0 && alpha > 0) on.spin(sprites.of('glow'), x, y, 2 * r, 2 * r, color, alpha);
}

import { type Painting, Pictures } from './pictures';

export type Speck = 'disc' | 'shard' | 'glow';

const SIDE = 32;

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
    // Light that fades to its rim.
    'glow',
    {
      w: 2 * SIDE,
      h: 2 * SIDE,
      paint(on) {
        const light = on.createRadialGradient(SIDE, SIDE, 0, SIDE, SIDE, SIDE);
        light.addColorStop(0, '#fff');
        light.addColorStop(0.25, 'rgb(255 255 255 / .55)');
        light.addColorStop(0.55, 'rgb(255 255 255 / .16)');
        light.addColorStop(1, 'rgb(255 255 255 / 0)');
        on.fillStyle = light;
        on.fillRect(0, 0, 2 * SIDE, 2 * SIDE);
      },
    },
  ],
];

export function paintSpecks(): Pictures<Speck> {
  return new Pictures(new Map(SPECKS));
}

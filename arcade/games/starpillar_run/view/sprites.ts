import { type Brush, figure } from '../../../frame/draw/brush';
import type { Pen } from '../../../frame/draw/pen';
import { SPECKS, type Speck } from '../../../frame/draw/specks';
import { type Painting, SpriteSheet } from '../../../frame/draw/spriteSheet';
import { darken, mixColor, WHITE } from '../../../frame/palette';
import { COLORS } from './colors';

type Name = 'spike' | 'body' | 'square' | 'aura' | 'fade' | 'beam' | 'tooth';
export type StarpillarPen = Pen<Name>;

/** The sides of the sprites "body" and "aura", in shard radii. */
export const BODY_SIDE = 2.4;
export const AURA_SIDE = 4;

/** A crystal with a lit and a shaded face, its base on the sprite's lower edge. */
function paintSpike(brush: Brush): void {
  const { spike, spikeEdge } = COLORS;
  const lit = mixColor(spike, spikeEdge, 0.45);
  brush.polygon(-5, 8, 0, -8, 5, 8).gradient([0, lit], [0.45, spike], [1, darken(spike, 0.2)]);
  brush.polygon(0, -8, 5, 8, 1.3, 8).fill(0x6a0f2a, 0.5);
  brush.polygon(-5, 8, 0.9, 3.2, 1.3, 8).fill(0x6a0f2a, 0.18);
  brush.line(0, -7.6, 1.3, 8).stroke(spikeEdge, 0.12, 0.5);
  brush.line(-4.85, 7.9, 0, -7.7).stroke(spikeEdge, 0.3);
}

function paintBody(brush: Brush): void {
  brush.box(-1, -1, 2, 2).fill(COLORS.shard);
  brush.polygon(1, -1, 1, 1, -1, 1).fill(COLORS.shardGlow, 0.35);
  brush.box(-0.55, -0.55, 1.1, 1.1).fill(WHITE, 0.85);
  brush.line(-1, -1, 1, 1).stroke(COLORS.shardGlow, 0.06, 0.6);
  brush.box(-1, -1, 2, 2).stroke(COLORS.paleGold, 0.13);
}

/** A square of light with soft edges, half as bright at a side of 2.8 radii. */
function paintAura(brush: Brush): void {
  for (let half = 1.9; half > 1; half -= 0.06) {
    brush.box(-half, -half, 2 * half, 2 * half, half - 0.9).fill(WHITE, 0.5 * (1.95 - half) ** 1.5);
  }
}

const PAINTINGS: readonly (readonly [Name | Speck, Painting])[] = [
  ...SPECKS,
  ['spike', figure(10, 16, 6, paintSpike)],
  ['body', figure(BODY_SIDE, BODY_SIDE, 20, paintBody)],
  ['aura', figure(AURA_SIDE, AURA_SIDE, 12, paintAura)],
  // With a clear margin, so that its edges are smooth at any angle.
  ['square', figure(BODY_SIDE, BODY_SIDE, 20, (brush) => brush.box(-1, -1, 2, 2).fill(WHITE))],
  ['tooth', figure(10, 6, 4, (brush) => brush.polygon(-5, -3, 5, -3, -1, 3).fill(WHITE))],
  // Opaque at the top and clear at the bottom.
  ['fade', figure(2, 2, 64, (brush) => brush.box(-1, -1, 2, 2).gradient([0, WHITE], [1, WHITE, 0]))],
  // A horizontal band of light.
  [
    'beam',
    figure(2, 2, 32, (brush) =>
      brush
        .box(-1, -1, 2, 2)
        .gradient([0, WHITE, 0], [0.3, WHITE, 0.25], [0.5, WHITE], [0.7, WHITE, 0.25], [1, WHITE, 0]),
    ),
  ],
];

/** Painted once, large enough for any field. */
export function paintSprites(): SpriteSheet<Name | Speck> {
  return new SpriteSheet(new Map(PAINTINGS), 2);
}

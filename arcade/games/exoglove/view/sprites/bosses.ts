/*
 * Paints the bosses as vector art, from back to front, in coordinates where the body's edge is
 * about 1 from the centre. Main colours and radii come from the table of boss kinds, so the art
 * follows a change there. BOSS_ART pairs each painter with its radius and with a reach that lies
 * beyond its largest coordinate, such as 1.45 against 1.32 for the drill teeth.
 */
import type { Brush } from '../../../../frame/draw/brush';
import { lighten, WHITE } from '../../../../frame/palette';
import { BOSS_KINDS } from '../../rules/foes/bossKinds';
import { EXO_COLORS } from '../../tables/colors';
import { type Art, darker, INK } from './sprite';

const STEEL = 0x8f9bb0;
const BONE = 0xe9e4c8;
const FINE_OUTLINE = 0.1;
const { hulk_prime: hulk, overseer, drillhead } = BOSS_KINDS;

function paintHulkPrime(b: Brush): void {
  const hide = lighten(hulk.color, 0.12);
  // Arms and spikes come first, so that the body drawn next hides their inner ends. One side is
  // written out and the mirroring supplies the other.
  b.mirrored('y', () => {
    b.svg('M0.9 0.62 L1.4 0.62 L1 0.8 L1.36 0.92 L0.9 1 Z').solid(BONE, 0.06);
    b.oval(0.5, 0.85, 0.56, 0.36, -0.2).solid(hide, FINE_OUTLINE);
    b.svg('M-0.55 0.75 L-1 1.1 L-0.8 0.5 L-1.3 0.45 L-0.85 0.15 Z').solid(BONE, 0.06);
  });
  b.oval(-0.05, 0, 0.95, 1).solid(hide, FINE_OUTLINE);
  b.svg('M-0.05 -0.9 Q-0.4 0 -0.05 0.9 M-0.45 -0.8 Q-0.75 0 -0.45 0.8').stroke(INK, 0.05, 0.4);
  for (const [x, y, r] of [
    [-0.42, -0.38, 0.17],
    [-0.55, 0.25, 0.13],
    [-0.15, 0.6, 0.14],
    [0, -0.66, 0.1],
    [-0.1, 0.08, 0.09],
  ] as const) {
    b.oval(x, y, r).fill(0xcfe88a, 0.7).stroke(INK, 0.03, 0.5);
  }
  b.oval(0.55, 0, 0.46, 0.5).solid(hulk.color, 0.07);
  b.oval(0.78, 0, 0.17, 0.3).fill(0x1c0608);
  // These must follow the dark oval of the mouth, over which the teeth lie.
  b.mirrored('y', () => {
    b.svg('M0.66 0.08 L0.86 0.13 L0.68 0.22 Z').fill(BONE);
    b.oval(0.42, 0.24, 0.07, 0.12, -0.5).fill(EXO_COLORS.veteran);
  });
}

function paintOverseer(b: Brush): void {
  b.oval(0, 0, 0.88).fill(INK, 0.8).stroke(darker(overseer.color, 0.45), 0.12);
  b.svg('M1.2 0 L0 1.2 L-1.2 0 L0 -1.2 Z')
    .solid(darker(overseer.color, 0.5), FINE_OUTLINE)
    .stroke(overseer.color, 0.06);
  b.around(4, () => {
    b.svg('M1.2 0 L0.5 0.16 L0.5 -0.16 Z').fill(lighten(overseer.color, 0.35));
    b.svg('M0.36 0.36 L0.56 0.56').stroke(overseer.color, 0.05);
  });
  // Drawn last, so that its rim lies over the inner ends of the diagonal lines, which start about
  // 0.51 from the centre.
  b.oval(0, 0, 0.5).fill(INK).stroke(lighten(overseer.color, 0.5), 0.06);
}

function paintDrillhead(b: Brush): void {
  // The teeth start at 0.9, and the disc of radius 0.96 then covers their bases.
  b.around(12, () => b.svg('M0.9 -0.16 L1.14 0 L0.9 0.16 Z').solid(darker(drillhead.color, 0.3), 0.05));
  b.oval(0, 0, 0.96).solid(drillhead.color, FINE_OUTLINE);
  b.around(12, () => b.oval(0.83, 0, 0.04).fill(INK, 0.6));
  b.oval(0, 0, 0.7).fill(0x24160c).stroke(lighten(drillhead.color, 0.3), 0.04);
}

function paintDrillTeeth(b: Brush): void {
  // A separate piece with the drillhead's own radius, so that both have one scale.
  b.around(3, () => {
    b.svg('M0.1 -0.32 Q0.9 -0.6 1.32 0.2 Q0.75 -0.05 0.25 0.25 Z').solid(STEEL, 0.07);
    b.svg('M0.5 -0.33 L0.48 0.06 M0.75 -0.28 L0.72 0.02 M0.98 -0.14 L0.95 0.04').stroke(INK, 0.04, 0.6);
    b.svg('M0.2 -0.32 Q0.9 -0.56 1.3 0.17').stroke(WHITE, 0.03, 0.8);
  });
}

/** HULK PRIME faces right. */
export const BOSS_ART = {
  hulkPrime: { radius: hulk.radius, reach: 1.5, paint: paintHulkPrime },
  overseer: { radius: overseer.radius, reach: 1.3, paint: paintOverseer },
  drillhead: { radius: drillhead.radius, reach: 1.25, paint: paintDrillhead },
  drillTeeth: { radius: drillhead.radius, reach: 1.45, paint: paintDrillTeeth },
} as const satisfies Record<string, Art>;

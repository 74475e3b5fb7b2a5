/** The magnate, who lounges on a cushion with his feet towards the camp. */

import { type Brush, figure } from '../../../../frame/draw/brush';
import type { Painting } from '../../../../frame/draw/spriteSheet';
import { ARCADE_PALETTE } from '../../../../frame/palette';
import { INK } from '../colors';
import type { GlutSprite } from '../scene';

const { gold, goldDim } = ARCADE_PALETTE;
const SKIN = 0xc77fa8;
const LIMB = 0xa05f88;
const SHADE = 0x744266;
const CUSHION = 0x7a2434;

/** The belly's radii at rest. */
export const BELLY = { rx: 56, ry: 40 } as const;

function paintBody(brush: Brush): void {
  brush.box(-98, 12, 186, 13, 6).solid(CUSHION, 2);
  brush.line(-92, 19, 82, 19).stroke(goldDim, 1.5);
  brush.oval(-78, -8, 17, 30, -0.35).solid(CUSHION, 2);
  brush.oval(-89, -38, 3.5).solid(gold, 1.5);
  brush.svg('M-78 6 Q-80 -34 0 -34 Q74 -32 76 6 Q74 20 0 20 Q-76 20 -78 6 Z').solid(LIMB, 2);
  brush.box(40, -8, 34, 14, 6).solid(LIMB, 2);
  brush.box(68, -16, 13, 22, 6).solid(SHADE, 2);
  brush.oval(80, -17, 2.5).solid(gold, 1);
}

function paintBelly(brush: Brush): void {
  brush
    .oval(0, 0, BELLY.rx, BELLY.ry)
    .stroke(INK, 2.5)
    .shade(SKIN, 0.2)
    .inside(() => {
      brush.oval(-8, -21, 26, 11, -0.15).fill(0xe8a8c8, 0.5);
      brush.svg('M-58 8 Q0 40 58 8 L58 42 L-58 42 Z').stroke(gold, 4).shade(0x4a2a62, 0.15);
    });
  brush.svg('M15 -3 Q20 3 25 -3').stroke(SHADE, 2);
}

function paintHead(brush: Brush): void {
  brush.svg('M-10 22 Q-14 44 10 42').stroke(INK, 13).stroke(LIMB, 10.5);
  brush.oval(13, 41, 6.5).solid(SKIN, 2);
  brush.oval(16, 39, 2).fill(gold);
  brush.oval(0, 14, 18, 10).solid(LIMB, 2);
  brush.oval(0, -3, 17, 18).solid(SKIN, 2);
  brush.mirrored('x', () => {
    brush.oval(12, 8, 9.5, 9).stroke(SHADE, 1.5).shade(SKIN, 0.15);
    brush.oval(7, -6, 4, 2.8).fill(0xf2ecd8);
    brush.line(2.5, -8.5, 11.5, -8).stroke(SHADE, 2);
    brush.line(3, -11.5, 12, -14).stroke(0x3a2034, 2.2);
  });
  for (const x of [-5.5, 8.5]) brush.oval(x, -5.5, 1.8).fill(INK);
  brush.oval(1, 0, 4, 3).shade(LIMB, 0.2);
  brush.svg('M-6 8 Q1 12 8 6').stroke(0x3a2034, 1.8);
  for (let i = -2; i <= 2; i++) brush.oval(7 * i, 25 - 1.5 * i * i, 3).solid(gold, 1.2);
  brush.oval(0, 32, 5.5).solid(gold, 1.5);
  brush.oval(0, 32, 3).stroke(goldDim, 1);
}

export function glutPaintings(unit: number): [GlutSprite, Painting][] {
  return [
    ['glutBody', figure(202, 90, unit, paintBody)],
    ['glutBelly', figure(2 * BELLY.rx + 6, 2 * BELLY.ry + 6, unit, paintBelly)],
    ['glutHead', figure(50, 102, unit, paintHead)],
  ];
}

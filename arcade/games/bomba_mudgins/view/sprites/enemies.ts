/** Orcs and Grekins, each painted with its feet at the origin, about which it topples. */

import { type Brush, figure } from '../../../../frame/draw/brush';
import type { Painting } from '../../../../frame/draw/spriteSheet';
import { INK } from '../colors';
import type { EnemySprite } from '../scene';

const ORC = { skin: 0x4a7c3e, dark: 0x274722, tusk: 0xd8d8c8, leather: 0x5a3a22 } as const;
const GREKIN_SKIN = 0x5fae4a;

function paintOrc(brush: Brush, look: 'well' | 'hurt' | 'dead'): void {
  brush.mirrored('x', () => {
    brush.box(2, -10, 9, 9.5, 2.5).solid(ORC.dark, 1.5);
    brush.svg('M11 -25 Q18 -21 16.5 -12').stroke(INK, 7).stroke(ORC.skin, 5);
    brush.oval(16.5, -11, 3.4).solid(ORC.skin, 1.5);
  });
  brush
    .svg('M-13 -28 L13 -28 Q14 -14 11 -7 L-11 -7 Q-14 -14 -13 -28 Z')
    .solid(ORC.skin, 2)
    .inside(() => {
      brush.line(-11, -28, 11, -12).stroke(ORC.leather, 3.5);
      brush.box(-14, -13, 28, 7).fill(ORC.leather);
      brush.box(-2.5, -13, 5, 4, 1).fill(ORC.tusk);
    });
  brush.mirrored('x', () => {
    brush.dome(13, -24, 6, 6).solid(0x7a8494, 1.5);
    brush.polygon(10, -40, 16, -42, 10, -34).solid(ORC.skin, 1.5);
  });
  brush.svg('M-12 -41 Q0 -47 12 -41 L10.5 -27 Q0 -22 -10.5 -27 Z').solid(ORC.skin, 2);
  brush.box(-8.5, -32, 17, 5, 2).fill(INK);
  brush.mirrored('x', () => {
    for (const x of [1.4, 4.2]) brush.polygon(x - 1.3, -27, x, -30.5, x + 1.3, -27).fill(ORC.tusk);
    brush.polygon(5.6, -27, 8.8, -35, 9, -27).fill(ORC.tusk);
    if (look === 'dead') {
      brush.line(3, -37, 7.5, -37).stroke(ORC.dark, 1.8);
      return;
    }
    brush.oval(5, -36.8, 2.3).fill(0xff4444);
    brush.line(1.5, -38, 8.5, -40.5).stroke(INK, 1.8);
  });
  if (look === 'hurt') brush.line(-8, -43, -2, -33).stroke(ORC.dark, 3.4).stroke(0xd06a5a, 1.4);
}

function paintGrekin(brush: Brush, look: 'well' | 'taunt' | 'dead'): void {
  brush.mirrored('x', () => {
    brush.oval(4.5, -1.8, 3.6, 1.8).solid(0x3a7030, 1.2);
    brush
      .line(5, -10, 10, look === 'taunt' ? -16 : -5)
      .stroke(INK, 3.6)
      .stroke(GREKIN_SKIN, 2.2);
    brush.svg('M4 -23 Q9 -27 14.4 -29 Q13 -20 6 -16 Z').solid(GREKIN_SKIN, 1.4);
    brush.line(8, -21, 12, -26).stroke(0xd06a7a, 1.2, 0.7);
  });
  brush
    .oval(0, -8, 6.5, 6.2)
    .solid(GREKIN_SKIN, 1.5)
    .inside(() => brush.box(-7, -6, 14, 5).fill(0x6a4a2a));
  brush.oval(0, -18.5, 7.6, 7).solid(GREKIN_SKIN, 1.5);
  brush.mirrored('x', () => {
    brush.oval(3.4, -20, 2.3, 1.8, -0.4).fill(look === 'dead' ? 0x3a7030 : 0xffe080);
    if (look !== 'dead') brush.oval(3, -19.9, 0.7, 1.3).fill(INK);
  });
  if (look === 'taunt') brush.box(-2, -14.5, 4, 6.5, 2).fill(0xd06a7a);
  brush.svg('M-4 -15.2 Q0 -13 4 -15.2').stroke(INK, 1);
  brush.svg('M0 -19.5 Q-3.4 -17.5 -1 -15.8').stroke(0x3a7030, 1.3);
}

export function enemyPaintings(unit: number): [EnemySprite, Painting][] {
  return [
    ['orc', figure(46, 96, unit, (brush) => paintOrc(brush, 'well'))],
    ['orcHurt', figure(46, 96, unit, (brush) => paintOrc(brush, 'hurt'))],
    ['orcDead', figure(46, 96, unit, (brush) => paintOrc(brush, 'dead'))],
    ['grekin', figure(34, 62, unit, (brush) => paintGrekin(brush, 'well'))],
    ['grekinTaunt', figure(34, 62, unit, (brush) => paintGrekin(brush, 'taunt'))],
    ['grekinDead', figure(34, 62, unit, (brush) => paintGrekin(brush, 'dead'))],
  ];
}

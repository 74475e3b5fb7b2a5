import { type Brush, figure } from '../../../../frame/draw/brush';
import { SPECKS, type Speck } from '../../../../frame/draw/specks';
import { type Painting, paintResolution, SpriteSheet } from '../../../../frame/draw/spriteSheet';
import { WHITE } from '../../../../frame/palette';
import { COPPER, GRASS, MUD } from '../colors';
import type { PropSprite, SiegeSprite } from '../scene';
import { blockPaintings } from './blocks';
import { enemyPaintings } from './enemies';
import { glutPaintings } from './glut';
import { mudginPaintings, supplyIcon } from './mudgins';

const MOON = 0xbcb8d4;
const SUPPLY_ICON_RADIUS = 9;
/** Sprites are painted larger than they are shown, so that they stay sharp between pixels and when turned. */
const OVERSIZE = 1.5;
const MAX_TEXELS_PER_UNIT = 3;

function paintLogs(brush: Brush): void {
  brush.box(-17, -7, 34, 7, 3).shade(0x3a2a1c);
  brush.box(-11, -11, 24, 6, 3).shade(0x4a3624);
  for (const x of [-19, -9, 9, 19]) brush.oval(x, -1, 4, 3).solid(0x5a5058, 1);
}

function paintSlick(brush: Brush): void {
  brush.oval(0, 0, 45, 6).stroke(0x7a9a52, 1.5, 0.7).fill(MUD, 0.85);
  brush.oval(-18, -3, 12, 4).shade(MUD);
  brush.oval(28, -1.5, 9, 1.6).fill(GRASS).fill(WHITE, 0.25);
}

function paintMoon(brush: Brush): void {
  brush.haze(0, 0, 70, 0x8fa8ff, 0.2);
  brush
    .oval(0, 0, 26)
    .fill(MOON)
    .inside(() => {
      brush.oval(-9, -8, 6).fill(0x6a6a8a, 0.25);
      brush.oval(8, 9, 8).fill(0x6a6a8a, 0.2);
      brush.oval(-10, 12, 3).fill(0x6a6a8a, 0.25);
      brush.oval(9, -13, 3.5).fill(0x6a6a8a, 0.2);
      brush.oval(-9, -5, 38).stroke(0x1e1430, 14, 0.35);
    });
}

function propPaintings(unit: number): [PropSprite, Painting][] {
  return [
    ['moon', figure(140, 140, unit, paintMoon)],
    ['logs', figure(50, 24, unit, paintLogs)],
    ['slick', figure(94, 16, unit, paintSlick)],
    ['coin', figure(2, 2, 8, (brush) => brush.oval(0, 0, 0.75).fill(0xe8a870).stroke(COPPER, 0.45))],
    ['flame', figure(2, 4, 12, (brush) => brush.svg('M0 -2 Q1.9 1.9 0 2 Q-1.9 1.9 0 -2 Z').fill(WHITE))],
    ['wedge', figure(2, 2, 8, (brush) => brush.polygon(-1, -1, 1, -1, 1, 1).fill(WHITE))],
    ['light', figure(2, 2, 64, (brush) => brush.haze(0, 0, 1, WHITE, 1))],
    ['shockwave', figure(2, 2, 64, (brush) => brush.oval(0, 0, 0.96).fill(WHITE, 0.2).stroke(WHITE, 0.05))],
  ];
}

/** The size of a world unit on the sheet, for a world that is shown at `scale`. */
export function sheetUnit(scale: number): number {
  return Math.min(OVERSIZE * scale, MAX_TEXELS_PER_UNIT / paintResolution());
}

export function paintSprites(unit: number, textScale: number): SpriteSheet<SiegeSprite | Speck> {
  return new SpriteSheet(
    new Map<SiegeSprite | Speck, Painting>([
      ...SPECKS,
      ...propPaintings(unit),
      ...glutPaintings(unit),
      ...enemyPaintings(unit),
      ...blockPaintings(unit),
      ...mudginPaintings(unit),
      ['supplyIcon', supplyIcon(SUPPLY_ICON_RADIUS * textScale)],
    ]),
  );
}

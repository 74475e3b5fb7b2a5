/*
 * Paints all sprites of the game for one tile size and returns them as a sheet. `paintSprites`
 * keeps no state, so a new tile size calls for a new sheet. Most sizes follow the tile, but the
 * aura, the maw and the icons have fixed ones or ignore it. Shapes that get their colour from a
 * tint are painted in white and greys.
 */
import { type Brush, type ColorStop, figure } from '../../../../frame/draw/brush';
import type { Pen } from '../../../../frame/draw/pen';
import { SPECKS, type Speck } from '../../../../frame/draw/specks';
import { type Painting, SpriteSheet } from '../../../../frame/draw/spriteSheet';
import { BLACK, WHITE } from '../../../../frame/palette';
import { CASTE_IDS, type CasteId } from '../../tables/castes';
import { FOE_TYPES, type FoeType } from '../../tables/foes';
import { GOD_DEFENSE_TUNING } from '../../tables/tuning';
import { CASTE_COLORS, COLORS, FOE_LOOKS } from '../colors';
import { drawFoeBody } from '../foeBodies';
import { paintObelisk, paintObeliskRim, paintTower } from './stones';

type SpriteName =
  | FoeType
  | `icon ${FoeType}`
  | `${CasteId | 'locked'} ${number}`
  | 'obelisk'
  | 'obeliskRim'
  | 'gem'
  | 'chevron'
  | 'aura'
  | 'maw'
  | 'mawRing'
  | 'ring'
  | 'plate';

export type GodSprites = SpriteSheet<SpriteName | Speck>;
export type GodPen = Pen<SpriteName>;

/** In white, so that the tint gives the rim its colour and leaves the middle black. */
const MAW_STOPS: readonly ColorStop[] = [
  [0, BLACK, 0.95],
  [0.3, 0x181818, 0.9],
  [0.45, 0x808080, 0.45],
  [0.72, WHITE, 0.55],
  [1, WHITE, 0],
];

/** `count` arcs of `angle` radians, evenly spread around a circle of `r` pixels. The first faces right. */
function arcs(r: number, width: number, count: number, angle: number): Painting {
  // Centred on angle 0 before it is repeated, and drawn half a line inside `r` so that the stroke
  // does not cross the edge. Two arcs of `Math.PI` close into the full circle of `ring`.
  return figure(2 * r, 2 * r, 1, (brush) =>
    brush.around(count, () => brush.arc(0, 0, r - width / 2, -angle / 2, angle / 2).stroke(WHITE, width)),
  );
}

/**
 * Drawn in units from -1 to 1. The scale given with it below sets the pixels per unit, 10 for a
 * tile of 40. The light and dark quarters go over the mid-grey diamond, so they must come after
 * it.
 */
function gem(brush: Brush): void {
  brush.polygon(0, -1, 1, 0, 0, 1, -1, 0).fill(0xd8d8d8);
  brush.polygon(0, -1, 0, 0, -1, 0).fill(WHITE);
  brush.polygon(0, 1, 0, 0, 1, 0).fill(0xa8a8a8);
}

function chevron(r: number): Painting {
  // The margin of 2 pixels on each side holds the 1.7 by which the ink line overhangs its path.
  return figure(2 * r + 4, 2 * r + 4, 1, (brush) =>
    brush
      .line(-r / 2, -r, r / 2, 0, -r / 2, r)
      .stroke(COLORS.ink, 3.4, 0.7)
      .stroke(WHITE, 1.6),
  );
}

/** Painted for one tile size, so that they stay sharp. */
export function paintSprites(tile: number): GodSprites {
  // The specks come first, so an entry below with the same name would replace one.
  const paintings = new Map<SpriteName | Speck, Painting>([
    ...SPECKS,
    ['obelisk', paintObelisk(tile)],
    ['obeliskRim', paintObeliskRim(tile)],
    // The disc among the specks is too small to stay smooth at this size.
    ['aura', figure(2, 2, 64, (brush) => brush.oval(0, 0, 1).fill(WHITE))],
    ['maw', figure(2, 2, 32, (brush) => brush.oval(0, 0, 1).radial(0, 0, 1, ...MAW_STOPS))],
    ['mawRing', arcs(0.5 * tile, 1.5, 2, 1.9)],
    ['ring', arcs(0.3 * tile + 3, 1.5, 2, Math.PI)],
    ['plate', arcs(0.3 * tile + 6, 1.8, 1, 2.3)],
    ['gem', figure(2, 2, Math.ceil(0.25 * tile), gem)],
    ['chevron', chevron(0.1 * tile)],
  ]);
  for (let level = 1; level <= GOD_DEFENSE_TUNING.maxLevel; level++) {
    // Painted without a caste colour, one for each level up to the highest.
    paintings.set(`locked ${level}`, paintTower(tile, level, null));
    for (const caste of CASTE_IDS) {
      paintings.set(`${caste} ${level}`, paintTower(tile, level, CASTE_COLORS[caste]));
    }
  }
  for (const type of FOE_TYPES) {
    const look = FOE_LOOKS[type];
    paintings.set(type, drawFoeBody(look, look.r * tile));
    // The floor of 7 keeps small foes legible: r = 0.2 would give only 5.2.
    paintings.set(`icon ${type}`, drawFoeBody(look, Math.max(7, 26 * look.r)));
  }
  return new SpriteSheet(paintings);
}

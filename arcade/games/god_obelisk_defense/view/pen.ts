/*
 * Paints the sprites for one tile size into a sheet and draws them from it as tinted quads.
 * `Sprites` owns the current sheet and swaps it when `fit` gets another tile size; a `Pen` shares
 * that object and looks the sheet up again at `begin`. So `fit` belongs before `begin`, not
 * between it and the drawing calls, or the names would be looked up in a sheet that the layer was
 * not set to draw from.
 */
import { Quads } from '../../../frame/draw/quads';
import { SPECKS, type Speck } from '../../../frame/draw/specks';
import { type Painting, paintResolution, SpriteSheet } from '../../../frame/draw/spriteSheet';
import type { Radial } from '../../../frame/effects/gradients';
import { CASTE_IDS, type CasteId } from '../tables/castes';
import { FOE_TYPES, type FoeType } from '../tables/foes';
import { GOD_DEFENSE_TUNING } from '../tables/tuning';
import { drawFoeBody } from './foeBodies';
import { CASTE_COLORS, COLORS, FOE_LOOKS } from './looks';
import { centeredPainting, circle, diamond, fill, polygon, polyline, radialPainting, stroke } from './paint';
import { paintObelisk, paintObeliskRim, paintTower } from './stones';

type SpriteName =
  | Speck
  | FoeType
  | `icon ${FoeType}`
  | `${CasteId | 'locked'} ${number}`
  | 'obelisk'
  | 'obeliskRim'
  | 'gem'
  | 'chevron'
  | 'wash'
  | 'maw'
  | 'mawRing'
  | 'ring'
  | 'plate';

/** In white, so that the tint gives the rim its colour and leaves the middle black. */
const MAW: Radial = {
  key: 'maw',
  stops: [
    [0, 0, 0.95],
    [0.3, 0x181818, 0.9],
    [0.45, 0x808080, 0.45],
    [0.72, COLORS.white, 0.55],
    [1, COLORS.white, 0],
  ],
};

/** Arcs of a circle that fills the sprite but for the width of its line. */
function arcs(r: number, width: number, spans: readonly (readonly [from: number, to: number])[]): Painting {
  // A stroke straddles its path, so the radius shrinks by half the line: with r = 20 and a width
  // of 1.5 the path runs at 19.25 and the outer edge just reaches 20.
  return centeredPainting(2 * r, 2 * r, (on) => {
    for (const [from, to] of spans) {
      on.beginPath();
      on.arc(0, 0, r - width / 2, from, to);
      stroke(on, width, COLORS.white);
    }
  });
}

/**
 * Painted in greys so that a tint keeps the facets apart: the upper left quarter is lightest, the
 * lower right darkest, and the other two keep the first fill.
 */
function gem(r: number): Painting {
  return centeredPainting(2 * r, 2 * r, (on) => {
    diamond(on, 0, 0, r);
    fill(on, 0xd8d8d8);
    polygon(on, [
      [0, -r],
      [0, 0],
      [-r, 0],
    ]);
    fill(on, COLORS.white);
    polygon(on, [
      [0, r],
      [0, 0],
      [r, 0],
    ]);
    fill(on, 0xa8a8a8);
  });
}

function chevron(r: number): Painting {
  // The 4 extra pixels leave 2 on each side for the dark line, which reaches 1.7 beyond its path.
  return centeredPainting(2 * r + 4, 2 * r + 4, (on) => {
    polyline(on, [
      [-r / 2, -r],
      [r / 2, 0],
      [-r / 2, r],
    ]);
    stroke(on, 3.4, COLORS.ink, 0.7);
    // Strokes the same path again, so that 0.9 pixels of ink stay visible on both sides of the
    // white.
    stroke(on, 1.6, COLORS.white);
  });
}

/** A disc that is large enough to stay smooth when it fills an aura. */
function wash(r: number): Painting {
  return centeredPainting(2 * r, 2 * r, (on) => {
    circle(on, 0, 0, r);
    fill(on, COLORS.white);
  });
}

function paintSheet(tile: number): SpriteSheet<SpriteName> {
  const paintings = new Map<SpriteName, Painting>(SPECKS);
  paintings.set('obelisk', paintObelisk(tile));
  paintings.set('obeliskRim', paintObeliskRim(tile));
  paintings.set('wash', wash(64));
  paintings.set('maw', radialPainting(64, MAW));
  // Two opposite arcs of 1.9 radians with gaps of about 1.24 between them, which make a rotation
  // visible.
  paintings.set(
    'mawRing',
    arcs(0.5 * tile, 1.5, [
      [0, 1.9],
      [Math.PI, Math.PI + 1.9],
    ]),
  );
  paintings.set('ring', arcs(0.3 * tile + 3, 1.5, [[0, 2 * Math.PI]]));
  // One arc centred on angle 0, so it faces right until the caller rotates it.
  paintings.set('plate', arcs(0.3 * tile + 6, 1.8, [[-1.15, 1.15]]));
  paintings.set('gem', gem(Math.ceil(0.25 * tile)));
  paintings.set('chevron', chevron(0.1 * tile));
  for (let level = 1; level <= GOD_DEFENSE_TUNING.maxLevel; level++) {
    // Names exist for levels 1 to `maxLevel` only, although the type `SpriteName` accepts any
    // number there.
    paintings.set(`locked ${level}`, paintTower(tile, level, null));
    for (const caste of CASTE_IDS)
      paintings.set(`${caste} ${level}`, paintTower(tile, level, CASTE_COLORS[caste]));
  }
  for (const type of FOE_TYPES) {
    const look = FOE_LOOKS[type];
    paintings.set(type, drawFoeBody(look, look.r * tile));
    // Icons ignore the tile size. A look with r = 0.2 would give 5.2 and is raised to 7, while r =
    // 0.5 gives 13.
    paintings.set(`icon ${type}`, drawFoeBody(look, Math.max(7, 26 * look.r)));
  }
  return new SpriteSheet(paintings);
}

/** The game's sprites, painted for one tile size so that they stay sharp. */
export class Sprites {
  sheet = new SpriteSheet<SpriteName>(new Map());
  resolution = 1;
  /**
   * No real tile is 0, so the first `fit` always paints.
   */
  private tile = 0;

  fit(tile: number): void {
    if (tile === this.tile) return;
    this.tile = tile;
    // Stored together with the sheet painted at it, because `sprite` divides by it to get from
    // texture pixels back to drawing pixels.
    this.resolution = paintResolution();
    this.sheet.destroy();
    this.sheet = paintSheet(tile);
  }
}

/** A layer of quads that draws the game's sprites by name, each around its middle. */
export class Pen extends Quads {
  constructor(private readonly sprites: Sprites) {
    super(sprites.sheet);
  }

  override begin(): void {
    this.drawFrom(this.sprites.sheet);
    super.begin();
  }

  /** At the size at which it was painted. */
  sprite(
    name: SpriteName,
    x: number,
    y: number,
    rotation = 0,
    color: number = COLORS.white,
    alpha = 1,
  ): void {
    const { sheet, resolution } = this.sprites;
    const texture = sheet.of(name);
    // A texture 80 pixels wide at a resolution of 2 is drawn 40 wide.
    this.spin(texture, x, y, texture.width / resolution, texture.height / resolution, color, alpha, rotation);
  }

  /** Scaled to a radius. */
  round(name: SpriteName, x: number, y: number, r: number, color: number, alpha: number, rotation = 0): void {
    this.spin(this.sprites.sheet.of(name), x, y, 2 * r, 2 * r, color, alpha, rotation);
  }

  gem(x: number, y: number, halfW: number, halfH: number, color: number, alpha: number): void {
    this.spin(this.sprites.sheet.of('gem'), x, y, 2 * halfW, 2 * halfH, color, alpha);
  }

  /** The outline of a square around a point. */
  square(x: number, y: number, side: number, width: number, color: number, alpha = 1): void {
    const [left, top] = [x - side / 2, y - side / 2];
    // The first pass draws the top and left edges, the second the bottom and right. The upright
    // ones are shorter by a line width at both ends, so that no corner is covered twice and shows
    // up when `alpha` is below 1. For a side of 20 and a width of 2 they are 16 long.
    for (const edge of [0, side - width]) {
      this.rect(left, top + edge, side, width, color, alpha);
      this.rect(left + edge, top + width, width, side - 2 * width, color, alpha);
    }
  }
}

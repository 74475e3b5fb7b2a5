/*
 * Paints what lies behind the fight: a swaying night sky and the board with its lanes and plots.
 * The costly drawing is baked into layers, by Sky.paint for the clouds and by bakeGround for the
 * board; Sky.draw then merely moves the baked clouds and advances the stars. Randomness comes from
 * a fixed seed or from noise on tile coordinates, so a repaint gives the same picture. Paint the
 * sky before drawing it, and paint again when the screen size or the palette changes.
 */
import { Container } from 'pixi.js';
import type { ArcadeSize } from '../../../frame/contract';
import { BakedLayer } from '../../../frame/draw/bakedLayer';
import { haze, type Radial } from '../../../frame/effects/gradients';
import { Starfield } from '../../../frame/effects/starfield';
import { hashNoise } from '../../../frame/maths';
import { ARCADE_PALETTE, cssColor, mixColor } from '../../../frame/palette';
import { seededRandom } from '../../../frame/random';
import type { GodMap, Tile } from '../tables/maps';
import { GOD_DEFENSE_TUNING } from '../tables/tuning';
import type { Layout } from './layout';
import { COLORS, GOD_DEFENSE_SKIES, type SkyPalette, GOD_DEFENSE_VISUALS as V } from './looks';
import { type Canvas, diamond, fill, fillRadial, polygon, polyline, stroke } from './paint';

const { cols, rows } = GOD_DEFENSE_TUNING;
/**
 * Fixed, so that a repaint after a change of size keeps the clouds in the same relative places.
 */
const NEBULA_SEED = 20942;
/** The sky is larger than the screen by what it sways. */
const SWAY = 4 * V.nebulaDriftPxPerSec;
/**
 * Clear up to half the radius, then ever darker towards the rim.
 */
const VIGNETTE: Radial = {
  key: 'vignette',
  stops: [
    [0, 0, 0],
    [0.5, 0, 0],
    [0.8, 0, 0.32],
    [1, 0, 0.95],
  ],
};
/** Pixels around the board for its rim. */
const RIM = 4;

/** Nebulas under a vignette, baked as one swaying image, and drifting stars. */
export class Sky {
  readonly view = new Container();
  private readonly clouds = new BakedLayer();
  private readonly stars: Starfield;

  constructor(private readonly mobile: boolean) {
    this.stars = new Starfield({
      count: mobile ? V.starCountMobile : V.starCount,
      axis: 'y',
      parallax: [0.1, 0.35],
      alpha: [0.12, 0.4],
    });
    // The order of the children puts the stars in front of the clouds.
    this.view.addChild(this.clouds, this.stars.view);
  }

  /**
   * Bakes the clouds for one screen size and palette. The stars only change their tint, so they
   * are not built anew.
   */
  paint(screen: ArcadeSize, sky: SkyPalette): void {
    const [w, h] = [screen.w + 2 * SWAY, screen.h + 2 * SWAY];
    const random = seededRandom(NEBULA_SEED);
    const paintClouds = (on: Canvas) => {
      on.fillStyle = cssColor(sky.deep);
      on.fillRect(0, 0, w, h);
      for (let n = 0; n < (this.mobile ? V.nebulaBlobsMobile : V.nebulaBlobs); n++) {
        // Three draws per cloud in a fixed order: x, y, radius. The radius runs from 0.3 * 0.6 =
        // 0.18 to 0.75 * 0.6 = 0.45 of the longer side.
        const [x, y, r] = [random() * w, random() * h, (0.3 + 0.45 * random()) * 0.6 * Math.max(w, h)];
        fillRadial(on, x, y, r, haze(n % 2 === 1 ? sky.nebulaA : sky.nebulaB));
      }
      on.globalAlpha = V.vignetteAlpha;
      // Squeezes the circle of radius w / 2 into an ellipse that touches all four edges; its
      // centre at y = w / 2 lands on h / 2. The scale and the alpha are not reset, so the vignette
      // has to be painted last.
      on.scale(1, h / w);
      fillRadial(on, w / 2, w / 2, w / 2, VIGNETTE);
    };
    this.clouds.bake({ w, h }, paintClouds, 0.5);
    this.stars.view.tint = sky.star;
  }

  draw({ w, h }: ArcadeSize, t: number): void {
    // x runs from -2 * SWAY to 0 and y from -5/3 to -1/3 of SWAY. The image is 2 * SWAY larger
    // than the screen each way, so its edges never come into view. The unequal speeds keep the
    // path from being a plain loop.
    this.clouds.position.set(SWAY * (Math.sin(0.05 * t) - 1), (2 / 3) * SWAY * Math.cos(0.04 * t) - SWAY);
    this.stars.draw(w, h, t * V.starDriftPxPerSec);
  }
}

/** Bakes the board with its lanes and plots. */
export function bakeGround(ground: BakedLayer, { board, tile }: Layout, map: GodMap): void {
  const sky = GOD_DEFENSE_SKIES[map.sky];
  const laneTiles = map.lanes.flat();
  const among = (tiles: readonly Tile[], x: number, y: number) =>
    tiles.some(([tx, ty]) => tx === x && ty === y);
  // Moved out by the rim, which the translate inside the bake takes back, so tile (0, 0) still
  // starts exactly at board.x and board.y.
  ground.position.set(board.x - RIM, board.y - RIM);
  ground.bake({ w: Math.ceil(board.w) + 2 * RIM, h: Math.ceil(board.h) + 2 * RIM }, (on) => {
    on.translate(RIM, RIM);
    on.beginPath();
    // Reaches 2 pixels past the board, and the edge line half a pixel more, which fits into the
    // rim of 4.
    on.roundRect(-2, -2, board.w + 4, board.h + 4, 4);
    fill(on, sky.ground, 0.92);
    stroke(on, 1, sky.groundEdge);
    for (let y = 0; y < rows; y++) {
      for (let x = 0; x < cols; x++) {
        // The salt gives one tile several independent-looking numbers. Adding the count of lane
        // tiles to y makes the pattern differ between maps, for example 39 against 65.
        const noise = (salt: number) => hashNoise(x + 0.37 * salt, y + laneTiles.length);
        // The painters move and scale the canvas freely, so each tile needs its own save and
        // restore; otherwise the shifts would add up across the board.
        on.save();
        on.translate(x * tile, y * tile);
        if (among(laneTiles, x, y)) paintPaving(on, tile, sky, noise);
        else if (among(map.plots, x, y)) paintPlot(on, tile, among(map.ley, x, y));
        else paintWaste(on, tile, sky, noise);
        on.restore();
      }
    }
  });
}

/** The same numbers for a tile whenever the board is painted. */
type TileNoise = (salt: number) => number;

/** Four worn flagstones. */
function paintPaving(on: Canvas, tile: number, sky: SkyPalette, noise: TileNoise): void {
  on.fillStyle = cssColor(sky.path);
  // Half a pixel too large, so that neighbouring paving overlaps and a fractional tile size leaves
  // no gap.
  on.fillRect(0, 0, tile + 0.5, tile + 0.5);
  const half = tile / 2;
  for (let stone = 0; stone < 4; stone++) {
    // `stone >> 1` is the row, 0 or 1. Both stones of a row ask for the same salt and so agree on
    // the seam, which lies between 0.35 and 0.65 of the tile.
    const seam = half * (0.7 + 0.6 * noise(stone >> 1));
    const [x, w] = stone % 2 === 0 ? [0, seam] : [seam, tile - seam];
    on.beginPath();
    on.roundRect(x + 0.8, (stone >> 1) * half + 0.8, w - 1.6, half - 1.6, 0.06 * tile);
    // Salts 2 to 5, apart from the 0 and 1 of the seams, so the shade of a stone does not follow
    // its width.
    fill(on, mixColor(sky.path, COLORS.stone, 0.08 + 0.3 * noise(stone + 2)));
    stroke(on, 0.6, COLORS.stone, 0.5);
  }
}

/**
 * Draws a glowing diamond for a ley plot and a small cross for a plain one. The ley case returns
 * early, so the two marks never mix.
 */
function paintPlot(on: Canvas, tile: number, ley: boolean): void {
  const middle = tile / 2;
  on.beginPath();
  on.roundRect(3, 3, tile - 6, tile - 6, 3);
  if (ley) {
    fill(on, COLORS.ley, 0.14);
    stroke(on, 1, COLORS.ley, 0.8);
    fillRadial(on, middle, middle, middle, haze(COLORS.ley, 0.3));
    diamond(on, middle, middle, 0.14 * tile);
    stroke(on, 1.2, COLORS.ley, 0.75);
    return;
  }
  fill(on, COLORS.stone, 0.22);
  stroke(on, 1, ARCADE_PALETTE.goldDim);
  const arm = 0.1 * tile;
  polyline(on, [
    [middle - arm, middle],
    [middle + arm, middle],
  ]);
  // Continues the path that holds the horizontal arm, so one stroke draws the whole cross.
  // Starting a new path here would lose that arm.
  on.moveTo(middle, middle - arm);
  on.lineTo(middle, middle + arm);
  stroke(on, 1.2, ARCADE_PALETTE.goldDim, 0.7);
}

/** Empty ground: grit, and here and there a boulder or a warp crystal. */
function paintWaste(on: Canvas, tile: number, sky: SkyPalette, noise: TileNoise): void {
  // From here on a unit is a whole tile: a grain of 0.04 is 4 percent of its width.
  on.scale(tile, tile);
  on.fillStyle = cssColor(sky.groundEdge, 0.8);
  for (let grain = 0; grain < 4; grain++)
    on.fillRect(0.9 * noise(10 + grain), 0.9 * noise(20 + grain), 0.04, 0.04);
  // One number decides the find: below 0.1 a crystal, up to 0.36 a boulder, above that nothing.
  const find = noise(0);
  if (find > 0.36) return;
  on.translate(0.3 + 0.4 * noise(1), 0.5 + 0.3 * noise(2));
  const size = 0.14 + 0.1 * noise(3);
  // The shapes below stand on y = 0 and rise towards negative y, in units of 0.14 to 0.24 tiles.
  // The tallest tip, 1.6 * 0.24 = 0.38 above a foot at 0.5 or lower, stays inside the tile.
  on.scale(size, size);
  if (find < 0.1) {
    fillRadial(on, 0, -0.5, 2, haze(sky.pathGlow, 0.2));
    polygon(on, [
      [-0.5, 0],
      [-0.9, -0.9],
      [-0.3, -0.5],
      [0, -1.6],
      [0.35, -0.45],
      [0.8, -0.8],
      [0.5, 0],
    ]);
    fill(on, mixColor(sky.ground, sky.pathGlow, 0.4));
    return;
  }
  polygon(on, [
    [-1, 0],
    [-0.7, -0.7],
    [0.1, -1],
    [0.8, -0.6],
    [1, 0],
  ]);
  fill(on, sky.groundEdge);
  // Darkens the right side of the boulder. It reuses the corners of the outline above, so a change
  // to one has to be made in both.
  polygon(on, [
    [0, 0],
    [0.1, -1],
    [0.8, -0.6],
    [1, 0],
  ]);
  fill(on, COLORS.ink, 0.3);
}

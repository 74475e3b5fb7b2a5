/*
 * Paints the whole board once into a baked layer, so lanes, plots and waste cost no drawing of
 * their own afterwards. `bakeGround` lays the clouds and the slab, then goes through the tiles and
 * hands each to the painter for paving, plot or waste. The painters work from the corner of their
 * tile and may move or scale the context, which is restored after each tile. Variation comes from
 * a hash of the position and not from a random source, so another bake of the same map gives the
 * same picture.
 */
import type { BakedLayer } from '../../../frame/draw/bakedLayer';
import { Brush } from '../../../frame/draw/brush';
import { hashNoise } from '../../../frame/maths';
import { ARCADE_PALETTE, mixColor } from '../../../frame/palette';
import { type GodMap, hasTile } from '../tables/maps';
import { GOD_DEFENSE_TUNING } from '../tables/tuning';
import { COLORS, GOD_DEFENSE_SKIES, type SkyPalette } from './colors';
import type { Layout } from './layout';
import type { Sky } from './sky';

const { cols, rows } = GOD_DEFENSE_TUNING;
const { goldDim } = ARCADE_PALETTE;
/** Pixels around the board for its rim. */
const RIM = 4;

/** The same numbers for a tile whenever the board is painted. */
type TileNoise = (salt: number) => number;

/** Bakes the board with its lanes and plots. The clouds that shine through are baked in, which makes it opaque. */
export function bakeGround(ground: BakedLayer, layout: Layout, map: GodMap, behind: Sky): void {
  const { board, tile } = layout;
  const sky = GOD_DEFENSE_SKIES[map.sky];
  const laneTiles = map.lanes.flat();
  // The layer starts `RIM` pixels up and left of the board, and the context is shifted back by as
  // much, so that (0, 0) is the corner of the board while painting.
  ground.position.set(board.x - RIM, board.y - RIM);
  ground.bake({ w: Math.ceil(board.w) + 2 * RIM, h: Math.ceil(board.h) + 2 * RIM }, (context) => {
    const brush = new Brush(context);
    context.translate(RIM, RIM);
    // A function, because the outline is needed twice: first to confine the clouds, then to be
    // filled and stroked.
    const slab = () => brush.box(-2, -2, board.w + 4, board.h + 4, 4);
    slab().inside(() => {
      // Back to the coordinates of the screen, so that the clouds in the slab line up with those
      // around it.
      context.translate(-board.x, -board.y);
      behind.paintClouds(context, layout, sky);
    });
    slab().fill(sky.ground, 0.92).stroke(sky.groundEdge, 1);
    for (let y = 0; y < rows; y++) {
      for (let x = 0; x < cols; x++) {
        // The salt shifts the position, which gives one tile several independent numbers. The
        // count of lane tiles makes maps of different lane length differ.
        const noise = (salt: number) => hashNoise(x + 0.37 * salt, y + laneTiles.length);
        context.save();
        context.translate(x * tile, y * tile);
        // Lanes are tested first, so a tile that is listed as both lane and plot is painted as
        // paving.
        if (hasTile(laneTiles, x, y)) paintPaving(brush, tile, sky, noise);
        else if (hasTile(map.plots, x, y)) paintPlot(brush, tile, hasTile(map.ley, x, y));
        else paintWaste(brush, tile, sky, noise);
        context.restore();
      }
    }
  });
}

/** Four worn flagstones. */
function paintPaving(brush: Brush, tile: number, sky: SkyPalette, noise: TileNoise): void {
  // Half a pixel too large, so that no hairline shows between tiles of fractional size.
  brush.box(0, 0, tile + 0.5, tile + 0.5).fill(sky.path);
  const half = tile / 2;
  for (let stone = 0; stone < 4; stone++) {
    const row = Math.floor(stone / 2);
    // Depends only on the row, so the two stones of a row agree on where they meet. On a tile of
    // 40 with a noise of 0.25, the seam is at 20 × 0.85 = 17 and the stones get 17 and 23 before
    // their joints. The shades use salts from 2 up, clear of these.
    const seam = half * (0.7 + 0.6 * noise(row));
    const [x, w] = stone % 2 === 0 ? [0, seam] : [seam, tile - seam];
    brush
      .box(x + 0.8, row * half + 0.8, w - 1.6, half - 1.6, 0.06 * tile)
      .fill(mixColor(sky.path, COLORS.stone, 0.08 + 0.3 * noise(stone + 2)))
      .stroke(COLORS.stone, 0.6, 0.5);
  }
}

function paintPlot(brush: Brush, tile: number, ley: boolean): void {
  const half = tile / 2;
  brush.context.translate(half, half);
  const slab = brush.box(3 - half, 3 - half, tile - 6, tile - 6, 3);
  if (ley) {
    const r = 0.14 * tile;
    slab.fill(COLORS.ley, 0.14).stroke(COLORS.ley, 1, 0.8).haze(0, 0, half, COLORS.ley, 0.3);
    brush.polygon(0, -r, r, 0, 0, r, -r, 0).stroke(COLORS.ley, 1.2, 0.75);
  } else {
    const arm = 0.1 * tile;
    slab.fill(COLORS.stone, 0.22).stroke(goldDim, 1);
    // One path that passes the middle again to draw the second arm. As a single stroke, the
    // crossing does not come out darker.
    brush.line(-arm, 0, arm, 0, 0, 0, 0, -arm, 0, arm).stroke(goldDim, 1.2, 0.7);
  }
}

/** Empty ground: grit, and here and there a boulder or a warp crystal. */
function paintWaste(brush: Brush, tile: number, sky: SkyPalette, noise: TileNoise): void {
  const { context } = brush;
  context.scale(tile, tile);
  for (let grain = 0; grain < 4; grain++) {
    // The salts from 10 and 20 up are kept apart from 0 to 3 below, so the grit does not follow
    // the position of a boulder.
    brush.box(0.9 * noise(10 + grain), 0.9 * noise(20 + grain), 0.04, 0.04).fill(sky.groundEdge, 0.8);
  }
  // One number decides both whether there is something and what. If the noise is spread evenly
  // from 0 to 1, a tenth of the tiles get a crystal, about a quarter a boulder, and the rest only
  // grit.
  const find = noise(0);
  if (find > 0.36) return;
  const size = 0.14 + 0.1 * noise(3);
  // Moves to the foot of the object before scaling, so that both shapes stand on y = 0 and rise
  // towards negative y.
  context.translate(0.3 + 0.4 * noise(1), 0.5 + 0.3 * noise(2));
  context.scale(size, size);
  if (find < 0.1) {
    brush
      .haze(0, -0.5, 2, sky.pathGlow, 0.2)
      .polygon(-0.5, 0, -0.9, -0.9, -0.3, -0.5, 0, -1.6, 0.35, -0.45, 0.8, -0.8, 0.5, 0)
      .fill(mixColor(sky.ground, sky.pathGlow, 0.4));
  } else {
    brush.polygon(-1, 0, -0.7, -0.7, 0.1, -1, 0.8, -0.6, 1, 0).fill(sky.groundEdge);
    brush.polygon(0, 0, 0.1, -1, 0.8, -0.6, 1, 0).fill(COLORS.ink, 0.3);
  }
}

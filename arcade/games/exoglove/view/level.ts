/*
 * Paints the whole level into a baked layer in one pass over the wall grid. drawLevel scales the
 * context to tiles, moves it to the centre of a cell and hands it to the wall or the floor
 * painter, which both work in units of one cell. Neighbours decide how the edges look: floor gets
 * a shadow beside walls, and walls get a bright rim beside floor. Shade and wear come from the
 * cell's coordinates, so no state is kept for them.
 */
import type { BakedLayer } from '../../../frame/draw/bakedLayer';
import { Brush } from '../../../frame/draw/brush';
import { hashNoise } from '../../../frame/maths';
import { cssColor, lighten, mixColor } from '../../../frame/palette';
import { EXO_COLS, EXO_ROWS, isWall, NEIGHBOURS, type WallGrid } from '../rules/floors/grid';
import { type FloorPalette, floorPalette } from '../tables/colors';
import { darker, INK } from './sprites/sprite';

/** Every cell is painted around its centre, one unit wide. */
interface CellPainter {
  readonly b: Brush;
  readonly palette: FloorPalette;
  readonly cx: number;
  readonly cy: number;
  wallAt(dx: number, dy: number): boolean;
}

/** Turns the brush so that +x points at each neighbour that is a wall, or at each that is none, and paints there. */
function towardsNeighbours({ b, wallAt }: CellPainter, wall: boolean, paint: () => void): void {
  for (const { x, y } of NEIGHBOURS) {
    if (wallAt(x, y) !== wall) continue;
    b.context.save();
    // The neighbour below, (0, 1), gives a quarter turn, after which +x points down. Without the
    // save and restore around it the turns would add up.
    b.context.rotate(Math.atan2(y, x));
    paint();
    b.context.restore();
  }
}

function paintFloorCell(cell: CellPainter): void {
  const { b, palette, cx, cy } = cell;
  const wear = hashNoise(cx, cy);
  b.box(-0.47, -0.47, 0.94, 0.94, 0.05)
    .fill(mixColor(palette.floor, palette.grid, 0.25 + 0.55 * wear))
    .stroke(palette.grid, 0.04, 0.6);
  if (wear > 0.94) {
    for (const y of [-0.2, 0, 0.2]) b.box(-0.28, y - 0.04, 0.56, 0.08).fill(INK, 0.55);
  } else if (wear < 0.22) {
    b.around(4, () => b.oval(0.33, 0.33, 0.03).fill(palette.wallEdge, 0.6));
  }
  towardsNeighbours(cell, true, () => {
    // Darkest at the cell's edge, 0.5 from the centre, and faded out at 0.15. Where two walls
    // meet, two strips overlap and the corner is darker.
    const shadow = b.context.createLinearGradient(0.5, 0, 0.15, 0);
    shadow.addColorStop(0, cssColor(INK, 0.75));
    shadow.addColorStop(1, cssColor(INK, 0));
    b.context.fillStyle = shadow;
    b.context.fillRect(0.15, -0.5, 0.35, 1);
  });
}

/** Walls along a room or corridor are lit, so that the way stands out from the solid mass behind them. */
function paintWallCell(cell: CellPainter): void {
  const { b, palette, cx, cy, wallAt } = cell;
  // Diagonal neighbours count as well, so a wall that touches a room just at its corner is lit
  // too.
  const exposed = [-1, 0, 1].some((dx) => [-1, 0, 1].some((dy) => !wallAt(dx, dy)));
  const plate = exposed
    ? mixColor(palette.wall, palette.wallEdge, 0.3 + 0.25 * hashNoise(cx, cy))
    : darker(palette.wall, 0.25);
  // Slightly larger than the cell, so that neighbouring walls overlap and leave no hairline
  // between them.
  b.box(-0.51, -0.51, 1.02, 1.02).fill(darker(plate, 0.25));
  b.box(-0.44, -0.44, 0.88, 0.88, 0.06)
    .fill(plate)
    .stroke(palette.wallEdge, 0.04, exposed ? 1 : 0.3);
  // One cell in nine along a row or a column gets the line, for example (2, 1), where 14 + 13 =
  // 27.
  if ((7 * cx + 13 * cy) % 9 === 0)
    b.svg('M-0.26 0.26 L0.26 -0.26').stroke(palette.seam, 0.05, exposed ? 0.3 : 0.12);
  towardsNeighbours(cell, false, () => {
    b.box(0.38, -0.5, 0.12, 1).fill(lighten(palette.wallEdge, 0.1));
    b.box(0.46, -0.5, 0.04, 1).fill(palette.seam, 0.45);
  });
}

export function drawLevel(layer: BakedLayer, walls: WallGrid, floor: number, tile: number): void {
  const palette = floorPalette(floor);
  layer.bake({ w: EXO_COLS * tile, h: EXO_ROWS * tile }, (on) => {
    const b = new Brush(on);
    on.scale(tile, tile);
    b.box(0, 0, EXO_COLS, EXO_ROWS).fill(palette.floor);
    walls.forEach((row, cy) => {
      row.forEach((wall, cx) => {
        on.save();
        on.translate(cx + 0.5, cy + 0.5);
        const paint = wall ? paintWallCell : paintFloorCell;
        // On the rim of the grid the painters ask about cells outside it, such as column -1, so
        // isWall has to answer for those too.
        paint({ b, palette, cx, cy, wallAt: (dx, dy) => isWall(walls, cx + dx, cy + dy) });
        on.restore();
      });
    });
  });
}

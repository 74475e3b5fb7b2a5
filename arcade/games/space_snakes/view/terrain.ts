/*
 * Draws the walls as bevelled blocks and the debris as irregular rocks into a single `Graphics`.
 * `draw` can be called in every frame: it compares its inputs with those recorded in `built` and
 * returns early when they are the same.
 */
import { Graphics } from 'pixi.js';
import type { Cell } from '../../../frame/grid';
import { hashNoise, TAU } from '../../../frame/maths';
import type { SnakesSim } from '../rules/sim';
import { COLORS } from './colors';
import type { BoardLayout } from './layout';
import type { BoardScene } from './scene';

const ROCK_CORNERS = 6;

/** Walls and rocks. They are rebuilt only for a new sector, a new rock or a new size. */
export class Terrain {
  readonly view = new Graphics();
  private built: { geometry: BoardLayout; walls: readonly Cell[]; debris: readonly Cell[] } | null = null;

  constructor(private readonly scene: BoardScene) {}

  draw({ walls, debris }: SnakesSim): void {
    const { built } = this;
    const { geometry } = this.scene;
    // Compared by identity, so a wall or rock shows up when its list is replaced, not when the
    // list is altered in place. The palette is not compared; new colours appear with the next
    // rebuild.
    if (built?.geometry === geometry && built.walls === walls && built.debris === debris) return;
    this.built = { geometry, walls, debris };
    this.view.clear();
    for (const wall of walls) this.addWall(wall);
    for (const rock of debris) this.addRock(rock);
  }

  private addWall({ x, y }: Cell): void {
    const { view } = this;
    const { geometry, palette } = this.scene;
    const { cell } = geometry;
    const [left, top] = [geometry.ox + x * cell, geometry.oy + y * cell];
    // At a cell of 4 the rounding gives 0, and the lower bound keeps the bevel one pixel wide.
    const bevel = Math.max(1, Math.round(0.1 * cell));
    view.rect(left, top, cell, cell).fill(palette.wall);
    view
      .rect(left, top, cell, bevel)
      .rect(left, top + bevel, bevel, cell - bevel)
      .fill({ color: palette.wallEdge, alpha: 0.85 });
    // The shaded lower and right edges. As in the light pair above, one strip stops a bevel short,
    // so that the two do not overlap in their shared corner.
    view
      .rect(left, top + cell - bevel, cell, bevel)
      .rect(left + cell - bevel, top, bevel, cell - bevel)
      .fill({ color: palette.deep, alpha: 0.6 });
    view
      .rect(left + 0.32 * cell, top + 0.32 * cell, 0.36 * cell, 0.36 * cell)
      .fill({ color: palette.wallEdge, alpha: 0.35 });
  }

  /** A rock's shape follows from its cell. */
  private addRock({ x, y }: Cell): void {
    const { scene, view } = this;
    // Unequal factors keep mirrored cells apart: (1, 2) gives 156.55 and (2, 1) gives 187.97.
    const seed = 73.13 * x + 41.71 * y;
    const centre = { x: scene.cx(x), y: scene.cy(y) };
    const outline = Array.from({ length: ROCK_CORNERS }, (_, k) => {
      // The noise is the same for all corners and turns the whole rock. The even steps of `k` keep
      // the corners in order around the centre, so the outline does not cross itself.
      const angle = (hashNoise(seed, 1) + k / ROCK_CORNERS) * TAU;
      // Starts at noise 2, as 1 is taken by the angle. A noise of 0.5 puts the corner at 0.34
      // cells.
      const radius = (0.26 + 0.16 * hashNoise(seed, k + 2)) * scene.geometry.cell;
      return { x: centre.x + radius * Math.cos(angle), y: centre.y + radius * Math.sin(angle) };
    });
    view.poly(outline).fill(COLORS.debris).stroke({ color: COLORS.debrisEdge, width: 1, alpha: 0.7 });
    // The centre and three corners in a row cover two of the six facets, which look lit.
    view.poly([centre, ...outline.slice(0, 3)]).fill({ color: COLORS.debrisEdge, alpha: 0.5 });
  }
}

import type { UnitStep } from '../../../frame/grid';
import { getCell, mapCells, neighbour, setCell, swapCells } from '../rules/cells';
import type { Fall, Gem, Grid, JewelPlan, Move, Pos } from '../rules/types';
import { JEWEL_CELL_SIZE, JEWEL_TIMINGS } from '../tables/looks';
import { cellCentre } from './layout';
import { easeInQuad, easeOutQuad, TweenRunner } from './tweens';

/** Where a gem is shown, in board units. */
export interface GemSprite {
  readonly gem: Gem;
  x: number;
  y: number;
  scaleX: number;
  scaleY: number;
}

const GONE = { scaleX: 0, scaleY: 0 } as const;
const FULL_SIZE = { scaleX: 1, scaleY: 1 } as const;
const POPPED = { scaleX: 1.5, scaleY: 1.5 } as const;
const SQUASHED = { scaleX: 1.22, scaleY: 0.74 } as const;

function makeSprite(gem: Gem, pos: Pos): GemSprite {
  return { gem, ...cellCentre(pos), ...FULL_SIZE };
}

/** The gems as they move on the screen. A turn goes on when they have come to rest. */
export class GemSprites {
  readonly tweens = new TweenRunner();
  sprites: (GemSprite | null)[][] = [];
  /** Cleared gems that are still shrinking. */
  readonly flashes = new Set<GemSprite>();
  /** The dragged gem and the neighbour that makes way for it. */
  private held: readonly Pos[] = [];

  /** `onLand` gets the column, and how many gems of the same fall have landed before. */
  constructor(private readonly onLand: (column: number, n: number) => void) {}

  buildSprites(grid: Grid): void {
    this.sprites = mapCells((pos) => {
      const gem = getCell(grid, pos);
      return gem && makeSprite(gem, pos);
    });
  }

  /** Moves a gem `reach` units towards a neighbour, and that neighbour as far the other way. */
  drag(pos: Pos, step: UnitStep, reach: number): void {
    const partner = neighbour(pos, step);
    // The two that stay held lose their slides again below.
    this.release();
    this.held = partner ? [pos, partner] : [pos];
    for (const [i, cell] of this.held.entries()) {
      const sprite = getCell(this.sprites, cell);
      if (!sprite) continue;
      const { x, y } = cellCentre(cell);
      const offset = i === 0 ? reach : -reach;
      this.tweens.cancel(sprite);
      sprite.x = x + step.x * offset;
      sprite.y = y + step.y * offset;
    }
  }

  release(): void {
    for (const pos of this.held) this.restoreGem(pos, JEWEL_TIMINGS.slideHome);
    this.held = [];
  }

  animateSwap({ a, b }: Move): void {
    this.release();
    swapCells(this.sprites, a, b);
    for (const pos of [a, b]) this.restoreGem(pos, JEWEL_TIMINGS.swap);
  }

  animateClear({ cleared, created }: JewelPlan): void {
    for (const { pos, cell } of cleared) {
      const flash = makeSprite(cell, pos);
      setCell(this.sprites, pos, null);
      this.flashes.add(flash);
      const ms = JEWEL_TIMINGS.clear + JEWEL_TIMINGS.flash;
      this.tweens.run(flash, GONE, ms, easeInQuad, () => this.flashes.delete(flash));
    }
    for (const { pos, type, kind } of created) {
      const sprite = { ...makeSprite({ type, kind }, pos), ...POPPED };
      setCell(this.sprites, pos, sprite);
      this.tweens.run(sprite, FULL_SIZE, JEWEL_TIMINGS.specialPop);
    }
  }

  animateFall({ moves, spawns }: Fall): void {
    let landed = 0;
    const drop = (pos: Pos, ms: number) => {
      const sprite = getCell(this.sprites, pos);
      if (!sprite) return;
      this.tweens.run(sprite, { y: cellCentre(pos).y }, ms, easeOutQuad, () => {
        this.onLand(pos.c, landed++);
        Object.assign(sprite, SQUASHED);
        this.tweens.run(sprite, FULL_SIZE, JEWEL_TIMINGS.squash);
      });
    };
    for (const { from, to } of moves) {
      swapCells(this.sprites, from, to);
      drop(to, JEWEL_TIMINGS.fall);
    }
    for (const { pos, type, height } of spawns) {
      const y = (0.5 - height) * JEWEL_CELL_SIZE;
      setCell(this.sprites, pos, { ...makeSprite({ type, kind: 'plain' }, pos), y });
      drop(pos, JEWEL_TIMINGS.spawn);
    }
  }

  /** The gems shrink away and grow again as `grid` has them. */
  animateShuffle(grid: Grid): void {
    const ms = JEWEL_TIMINGS.shuffle / 2;
    const all = () => this.sprites.flat().filter((sprite) => sprite !== null);
    for (const sprite of all()) this.tweens.run(sprite, GONE, ms, easeInQuad);
    this.tweens.wait(ms, () => {
      this.buildSprites(grid);
      for (const sprite of all()) this.tweens.run(Object.assign(sprite, GONE), FULL_SIZE, ms);
    });
  }

  /** It ends any earlier slide, which would otherwise hold the gem back and then let it jump. */
  private restoreGem(pos: Pos, ms: number): void {
    const sprite = getCell(this.sprites, pos);
    if (!sprite) return;
    this.tweens.cancel(sprite);
    const { x, y } = cellCentre(pos);
    this.tweens.run(sprite, { x, y }, ms);
  }
}

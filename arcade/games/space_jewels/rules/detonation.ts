import { BOMB_RADIUS } from '../tables/tuning';
import { ALL_CELLS, cellIndex, columnCells, gemType, getCell, rowCells, squareAround } from './cells';
import type { Grid, JewelPlan, PlacedSpecial, Pos, SpecialKind } from './types';

/** Targets of a nova besides a gem type: every cell, and none at all. */
export const NOVA_ALL = -1;
export const NOVA_SPENT = -2;

/** Cells are given by `cellIndex`. */
export interface DetonationOptions {
  /** The sites of new specials, which the pass leaves alone. */
  readonly claimed?: ReadonlySet<number>;
  /** A nova without an entry targets its own type. */
  readonly novaTargets?: ReadonlyMap<number, number>;
  /** Specials that clear without going off. */
  readonly spent?: ReadonlySet<number>;
}

export interface Detonation extends Pick<JewelPlan, 'cleared' | 'detonated'> {
  /** The cells that the blast of a special reached. */
  readonly blasted: ReadonlySet<number>;
}

/** Clears the seeds, last first, and everything that their specials set off in turn. */
export function detonate(grid: Grid, seeds: readonly Pos[], options: DetonationOptions = {}): Detonation {
  const { claimed, novaTargets, spent } = options;
  const stack = [...seeds];
  const cleared = new Map<number, JewelPlan['cleared'][number]>();
  const detonated: PlacedSpecial[] = [];
  const blasted = new Set<number>();

  for (let pos = stack.pop(); pos; pos = stack.pop()) {
    const index = cellIndex(pos);
    const cell = getCell(grid, pos);
    if (!cell || cleared.has(index) || claimed?.has(index)) continue;
    cleared.set(index, { pos, cell });
    const target = novaTargets?.get(index) ?? cell.type;
    if (cell.kind === 'plain' || spent?.has(index) || target === NOVA_SPENT) continue;
    detonated.push({ pos, kind: cell.kind, type: cell.type });
    for (const reached of blastOf(grid, pos, cell.kind, target)) {
      blasted.add(cellIndex(reached));
      stack.push(reached);
    }
  }
  return { cleared: [...cleared.values()], detonated, blasted };
}

function blastOf(grid: Grid, pos: Pos, kind: SpecialKind, target: number): readonly Pos[] {
  switch (kind) {
    case 'line_h':
      return rowCells(pos.r);
    case 'line_v':
      return columnCells(pos.c);
    case 'bomb':
      return squareAround(pos, BOMB_RADIUS);
    case 'nova':
      return target === NOVA_ALL ? ALL_CELLS : ALL_CELLS.filter(({ r, c }) => gemType(grid, r, c) === target);
  }
}

/*
 * Turns a detonation pass into a `JewelPlan` with plate hits and a score, for the three ways a
 * step starts: runs, a combo swap or the finale. Each planner gets its pass from `detonate` or
 * `fireCombo`, and `finish` works out the rest. The board changes when the plan is applied, except
 * for gems that a nova combo converts during planning.
 */
import { JEWEL_SCORES } from '../tables/tuning';
import { ALL_CELLS, cellIndex, getCell } from './cells';
import { fireCombo } from './combos';
import { type Detonation, detonate } from './detonation';
import { planCreations } from './runs';
import type {
  BoardCells,
  ComboId,
  JewelPlan,
  JewelRun,
  PlacedSpecial,
  PlateHit,
  Pos,
  SpecialKind,
  Terrain,
} from './types';

const CREATION_POINTS: Readonly<Record<SpecialKind, number>> = {
  line_h: JEWEL_SCORES.createLine,
  line_v: JEWEL_SCORES.createLine,
  bomb: JEWEL_SCORES.createBomb,
  nova: JEWEL_SCORES.createNova,
};

export function planClear(
  { grid, terrain }: BoardCells,
  runs: readonly JewelRun[],
  mult: number,
  swapCell: Pos | null,
): JewelPlan {
  const created = planCreations(runs, swapCell);
  // A claimed cell is not cleared: its old gem earns no cell points, cracks no plate and, if
  // special, does not go off.
  const claimed = new Set(created.map(({ pos }) => cellIndex(pos)));
  const seeds = runs.flatMap(({ cells }) => cells);
  return finish(terrain, detonate(grid, seeds, { claimed }), created, mult, null);
}

export function planComboSwap({ grid, terrain }: BoardCells, a: Pos, b: Pos, mult: number): JewelPlan {
  const { combo, pass } = fireCombo(grid, a, b);
  return finish(terrain, pass, [], mult, combo);
}

export function planFinale({ grid, terrain }: BoardCells, mult: number): JewelPlan | null {
  const specials = ALL_CELLS.filter((pos) => (getCell(grid, pos)?.kind ?? 'plain') !== 'plain');
  return specials.length === 0 ? null : finish(terrain, detonate(grid, specials), [], mult, null);
}

/** Crust cracks under any clearing, slag only under a blast. */
function planPlates(terrain: Terrain, { cleared, blasted }: Detonation): PlateHit[] {
  // `cleared` holds a cell once, so a plate loses at most 1 hp per step, however many blasts cross
  // it.
  return cleared.flatMap(({ pos }) => {
    const plate = getCell(terrain, pos);
    if (!plate || plate.hp <= 0 || (plate.kind === 'slag' && !blasted.has(cellIndex(pos)))) return [];
    return [{ pos, kind: plate.kind, from: plate.hp, to: plate.hp - 1 }];
  });
}

function finish(
  terrain: Terrain,
  pass: Detonation,
  created: readonly PlacedSpecial[],
  mult: number,
  combo: ComboId | null,
): JewelPlan {
  const { cleared, detonated } = pass;
  const plates = planPlates(terrain, pass);
  // The multiplier covers the whole sum: at 10 points a cell, three plain gems at `mult` 2 score
  // 60.
  const points =
    JEWEL_SCORES.perCell * cleared.length +
    created.reduce((sum, { kind }) => sum + CREATION_POINTS[kind], 0) +
    JEWEL_SCORES.terrain * plates.length +
    (combo ? JEWEL_SCORES.combo : 0);
  return { cleared, created, detonated, plates, combo, score: points * mult };
}

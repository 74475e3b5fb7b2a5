/*
 * Decides whether two swapped gems set each other off, and clears what the pair reaches. The
 * caller swaps first, then asks `isComboSwap` and only after that `fireCombo`, which picks the
 * combo from the two kinds and hands seeds and options to `detonate`. The pass comes back
 * unapplied, except that a nova beside a line gem or bomb has already changed the grid.
 */
import { BAND_REACH, MEGABOMB_RADIUS } from '../tables/tuning';
import { ALL_CELLS, cellIndex, columnCells, getCell, rowCells, setCell, squareAround } from './cells';
import { type Detonation, detonate, NOVA_ALL, NOVA_SPENT } from './detonation';
import type { ComboId, Gem, Grid, Pos } from './types';

export interface FiredCombo {
  readonly combo: ComboId;
  readonly pass: Detonation;
}

/** Such a swap is a valid move without a run. */
export function isComboSwap(grid: Grid, a: Pos, b: Pos): boolean {
  const [first, second] = [getCell(grid, a), getCell(grid, b)];
  if (!first || !second) return false;
  return (
    first.kind === 'nova' || second.kind === 'nova' || (first.kind !== 'plain' && second.kind !== 'plain')
  );
}

/** Asked after the swap: `b` holds the gem that the player moved, and is the centre of the combo. */
export function fireCombo(grid: Grid, a: Pos, b: Pos): FiredCombo {
  const [first, second] = [getCell(grid, a), getCell(grid, b)];
  if (!first || !second) throw new RangeError('A combo needs two gems.');
  if (first.kind === 'nova') return fireNova(grid, [a, b], a, second);
  if (second.kind === 'nova') return fireNova(grid, [a, b], b, first);

  // Two plain gems would count no bomb and fire a cross, so the swap must have passed
  // `isComboSwap`.
  const bombs = [first, second].filter(({ kind }) => kind === 'bomb').length;
  const combo = bombs === 2 ? 'megabomb' : bombs === 1 ? 'band' : 'cross';
  // The area is cleared as seeds, not as a blast, so it leaves slag whole.
  const seeds = [a, b, ...comboBlast(combo, b)];
  // `spent` keeps the pair from adding blasts of its own; other specials in the area still go off.
  return { combo, pass: detonate(grid, seeds, { spent: new Set([a, b].map(cellIndex)) }) };
}

function fireNova(grid: Grid, pair: readonly Pos[], nova: Pos, partner: Gem): FiredCombo {
  const fire = (seeds: readonly Pos[], novas: readonly Pos[], target: number) =>
    detonate(grid, seeds, { novaTargets: new Map(novas.map((pos) => [cellIndex(pos), target])) });

  if (partner.kind === 'nova') return { combo: 'nova_nova', pass: fire(pair, pair, NOVA_ALL) };
  if (partner.kind === 'plain') return { combo: 'nova_plain', pass: fire(pair, [nova], partner.type) };

  // Plain gems alone take the partner's kind. As seeds they go off themselves, so `NOVA_SPENT`
  // lets the nova clear without a blast.
  const converted = ALL_CELLS.filter((pos) => {
    const gem = getCell(grid, pos);
    return gem?.kind === 'plain' && gem.type === partner.type;
  });
  for (const pos of converted) setCell(grid, pos, { ...partner });
  return { combo: 'nova_special', pass: fire([...pair, ...converted], [nova], NOVA_SPENT) };
}

function comboBlast(combo: 'cross' | 'band' | 'megabomb', centre: Pos): Pos[] {
  if (combo === 'megabomb') return squareAround(centre, MEGABOMB_RADIUS);
  const reach = combo === 'band' ? BAND_REACH : 0;
  const area: Pos[] = [];
  // Lines off the board come back empty, and `detonate` clears a repeated cell once. A reach of 1
  // around row 0 gives rows 0 and 1.
  for (let d = -reach; d <= reach; d++) area.push(...rowCells(centre.r + d), ...columnCells(centre.c + d));
  return area;
}

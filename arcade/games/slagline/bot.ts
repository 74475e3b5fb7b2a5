/*
 * Plays Slagline by trying each rotation and column for the current billet and scoring where it
 * would land. Each call makes at most one tap: first turn, then move, then drop once both match.
 * The search runs afresh every time, so no plan has to be stored.
 */
import type { ArcadeInput } from '../../frame/input';
import type { FallingBillet, SlaglineSim } from './rules/sim';
import { type Rotation, rotatedCells, SHAFT } from './tables';

const ROTATIONS: readonly Rotation[] = [0, 1, 2, 3];
/** A hole under a billet is as bad as landing this many rows higher. */
const HOLE_COST = 2;

/** One frame of a player who puts each billet as low as it goes without leaving holes. */
export function playSlagline(sim: SlaglineSim, input: ArcadeInput): void {
  const { cur } = sim;
  if (!cur || sim.state !== 'falling') return;
  const { rot, x } = bestPlace(sim, cur);
  if (rot !== cur.rot) input.tap('arrowup');
  else if (x !== cur.x) input.tap(x < cur.x ? 'arrowleft' : 'arrowright');
  else input.tap('space');
}

function bestPlace({ grid }: SlaglineSim, billet: FallingBillet) {
  const topOf = (col: number) => {
    const row = grid.findIndex((cells) => cells[col] !== null);
    return row < 0 ? SHAFT.rows : row;
  };
  let best = { rot: billet.rot, x: billet.x, worth: Number.NEGATIVE_INFINITY };
  for (const rot of ROTATIONS) {
    const cells = rotatedCells(billet.def, rot);
    // Keeps the lowest cell of each column, as only these can touch the stack.
    const undersides = cells.filter(([col, row]) => !cells.some(([c, r]) => c === col && r > row));
    // Starts left of the wall because a billet's box may have empty columns on that side.
    for (let x = -billet.def.box; x < SHAFT.cols; x++) {
      if (cells.some(([col]) => x + col < 0 || x + col >= SHAFT.cols)) continue;
      const drops = undersides.map(([col, row]) => topOf(x + col) - 1 - row);
      const y = Math.min(...drops);
      // Drops of 3 and 5 rows land the billet at 3 and leave 2 holes, which costs 4 rows of depth.
      const holes = drops.reduce((sum, drop) => sum + drop - y, 0);
      const depth = cells.reduce((sum, [, row]) => sum + y + row, 0) / cells.length;
      const worth = depth - HOLE_COST * holes;
      if (worth > best.worth) best = { rot, x, worth };
    }
  }
  return best;
}

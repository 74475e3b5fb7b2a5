import { ALL_SWAPS, JewelBoard } from './rules/board';
import type { JewelsSim } from './rules/sim';
import type { JewelPlan, Move } from './rules/types';

function isBetter(plan: JewelPlan, than: JewelPlan): boolean {
  return (plan.plates.length - than.plates.length || plan.created.length - than.created.length) > 0;
}

/** The swap with the most plate hits, then the most new specials. */
export function bestMove(board: JewelBoard): Move | null {
  // Planning a combo may convert gems, so each move is tried on a copy.
  const copy = new JewelBoard();
  copy.terrain = board.terrain;
  let best: { move: Move; plan: JewelPlan } | null = null;
  for (const move of ALL_SWAPS) {
    copy.grid = board.grid.map((row) => [...row]);
    copy.swap(move.a, move.b);
    const plan = copy.planSwap(move);
    if (plan && (!best || isBetter(plan, best.plan))) best = { move, plan };
  }
  return best?.move ?? null;
}

/** The scripted player: taps the two gems of the best move whenever the board is at rest. */
export function playJewels(sim: JewelsSim): void {
  const move = sim.state === 'idle' ? bestMove(sim.board) : null;
  if (!move) return;
  sim.onCellTap(move.a);
  sim.onCellTap(move.b);
}

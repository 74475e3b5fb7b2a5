import type { UnitStep } from '../../../frame/grid';
import { MUDGIN_TUNING, mudginSpeed } from '../tables/tuning';
import { canGo, enterNextTile, isReverse, reverse, tileOf, walk } from './mover';
import { arriveAt } from './pickups';
import type { GobbleState } from './state';

export function movePlayer(state: GobbleState, dt: number): void {
  const { board, pl, nextDir } = state;
  if (nextDir && pl.moving && isReverse(nextDir, pl.dir)) {
    reverse(board, pl);
    state.nextDir = null;
  } else if (nextDir && !pl.moving && canGo(board, pl, nextDir)) {
    takeRequest(state, nextDir);
  }
  state.hopPhase += walk(board, pl, mudginSpeed(state.level) * dt, () => atPlayerCenter(state));
  tryCorner(state);
}

function takeRequest(state: GobbleState, dir: UnitStep): void {
  state.pl.dir = dir;
  state.pl.moving = true;
  state.nextDir = null;
}

function atPlayerCenter(state: GobbleState): void {
  const { board, pl, nextDir } = state;
  arriveAt(state, tileOf(pl));
  if (nextDir && canGo(board, pl, nextDir)) takeRequest(state, nextDir);
  else if (!canGo(board, pl, pl.dir)) pl.moving = false;
}

/** A turn requested in time skips the last bit of the way to the corner: the Mudgin's edge over the Gluts. */
function tryCorner(state: GobbleState): void {
  const { board, pl, nextDir } = state;
  if (!nextDir || !pl.moving || pl.prog < 1 - MUDGIN_TUNING.turnLead) return;
  const isTurn = (nextDir.x === 0) !== (pl.dir.x === 0);
  if (!isTurn || !board.walkable(pl.tx + pl.dir.x + nextDir.x, pl.ty + pl.dir.y + nextDir.y)) return;
  state.hopPhase += 1 - pl.prog;
  enterNextTile(board, pl);
  takeRequest(state, nextDir);
  arriveAt(state, tileOf(pl));
}

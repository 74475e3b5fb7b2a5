import type { Cell } from '../../../frame/grid';
import { pickFarTile } from '../tables/board';
import { frightTime, MUDGIN_TUNING, pieValue } from '../tables/tuning';
import { positionOf, reverse, tileOf } from './mover';
import type { GobbleState } from './state';

/** The Mudgin lands on a tile and eats what is there. */
export function arriveAt(state: GobbleState, at: Cell): void {
  const index = state.board.idx(at.x, at.y);
  state.events.push({ kind: 'footstep', at });
  if (state.grubs.delete(index)) eatGrub(state);
  if (state.caps.delete(index)) eatSporecap(state, at);
}

function eatGrub(state: GobbleState): void {
  state.addScore(MUDGIN_TUNING.grubScore);
  state.eaten++;
  state.events.push({ kind: 'grub', eaten: state.eaten });
  if (state.eaten !== state.pieDrops[0]) return;
  state.pieDrops.shift();
  if (!state.pieAt) dropPie(state);
}

export function eatSporecap(state: GobbleState, at: Cell): void {
  state.addScore(MUDGIN_TUNING.capScore);
  state.frightMax = frightTime(state.level);
  state.frightT = state.frightMax;
  state.chain = 0;
  state.capTargets = 0;
  for (const glut of state.gluts) {
    if (glut.state === 'reel') continue;
    glut.fright = true;
    glut.alertT = 0;
    state.capTargets++;
    if (glut.state === 'active') reverse(state.board, glut);
  }
  state.events.push({ kind: 'sporecap', at });
}

export function dropPie(state: GobbleState): void {
  state.pieAt = pickFarTile(state.board, tileOf(state.pl), (index) => state.hasPellet(index), state.random);
  state.pieT = MUDGIN_TUNING.pieTtl;
  state.events.push({ kind: 'pieDropped' });
}

export function tickPie(state: GobbleState, dt: number): void {
  const { pieAt } = state;
  if (!pieAt) return;
  state.pieT -= dt;
  const { x, y } = positionOf(state.pl);
  if (state.board.dist2(x, y, pieAt.x, pieAt.y) < MUDGIN_TUNING.pieR2) {
    const points = pieValue(state.level);
    state.addScore(points);
    state.events.push({ kind: 'pieEaten', at: pieAt, points });
    state.pieT = 0;
  }
  if (state.pieT <= 0) state.pieAt = null;
}

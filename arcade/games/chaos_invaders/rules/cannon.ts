/*
 * Moves the cannon, runs down its timers and settles what a hit does to it. A ward takes the hit
 * if there is one; otherwise a life is lost, and the cannon starts again in the middle or the run
 * ends. hitPlayer does not look at respawnGrace, so callers have to check it first.
 */
import { clamp, countDown } from '../../../frame/maths';
import { ARCADE_PALETTE } from '../../../frame/palette';
import { INVADER_POWERUPS } from '../tables/kinds';
import { INVADER_TUNING as T } from '../tables/tuning';
import type { InvadersState } from './state';

const WARD_GRACE_SECS = 0.6;
const WARD_SHAKE = 3;
const WRECK_SHAKE = 6;

/** Puts the cannon at `x`, or as near to it as the edges allow. */
export function placeCannon(state: InvadersState, x: number): void {
  state.playerX = clamp(x, state.cell, state.w - state.cell);
}

export function moveCannon(state: InvadersState, dt: number): void {
  placeCannon(state, state.playerX + state.moveDir * T.playerSpeed * state.w * dt);
}

export function stepTimers(state: InvadersState, dt: number): void {
  // The check for a running timer makes the expiry cue sound once, not in every step at 0.
  if (state.twinT > 0) {
    state.twinT = countDown(state.twinT, dt);
    if (state.twinT === 0) state.cue('expire');
  }
  if (state.pierceT > 0) {
    state.pierceT = countDown(state.pierceT, dt);
    if (state.pierceT === 0) {
      // Shots already in flight lose their piercing too.
      for (const shot of state.shots) shot.pierce = false;
      state.cue('expire');
    }
  }
  state.recoilT = countDown(state.recoilT, dt);
  state.respawnGrace = countDown(state.respawnGrace, dt);
}

export function hitPlayer(state: InvadersState): void {
  if (state.ward) breakWard(state);
  else loseCannon(state);
}

function breakWard(state: InvadersState): void {
  state.ward = false;
  state.respawnGrace = WARD_GRACE_SECS;
  state.fx.push({ t: 'ring', x: state.playerX, y: state.playerY, color: INVADER_POWERUPS.shield.color });
  state.fx.push({ t: 'shake', amount: WARD_SHAKE });
  state.cue('wardBreak');
}

function loseCannon(state: InvadersState): void {
  const at = { x: state.playerX, y: state.playerY };
  state.lives--;
  state.waveLostLife = true;
  state.shards(at, 18, ARCADE_PALETTE.blue);
  state.fx.push({ t: 'wreck', ...at });
  state.fx.push({ t: 'shake', amount: WRECK_SHAKE });
  state.cue('playerDeath');
  if (state.lives <= 0) {
    state.gameOver();
    return;
  }
  // The lists are replaced, not emptied. stepBombs may still be walking the old one, and stops its
  // work there when it sees that lives has dropped.
  state.bombs = [];
  state.shots = [];
  state.respawnGrace = T.respawnGrace;
  state.playerX = state.w / 2;
  state.twinT = 0;
  state.pierceT = 0;
}

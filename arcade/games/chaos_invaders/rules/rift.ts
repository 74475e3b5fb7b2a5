import { at } from '../../../frame/lists';
import { clamp, type Point } from '../../../frame/maths';
import { ARCADE_PALETTE } from '../../../frame/palette';
import { pick } from '../../../frame/random';
import { POWERUP_IDS } from '../tables/kinds';
import { RIFT_LINE, INVADER_TUNING as T } from '../tables/tuning';
import type { InvadersState } from './state';

/** The prize goes by the shots fired in the run, so a player who counts them can time the 300. */
const RIFT_POINTS = [50, 100, 150, 100, 300];
/** A shot hits within `reach` of its centre, anywhere above `floor`; both in cells. */
const HITBOX = { reach: 0.6, floor: 1.4 } as const;
const WARBLE_SECS = 0.22;
const SURE_DROP_EVERY = 3;
const DROP_CHANCE = 0.4;
/** In cells. */
const DROP_LINE = 1.2;

export function stepRift(state: InvadersState, dt: number): void {
  state.riftTimer -= dt;
  if (state.rift === null) {
    if (state.riftTimer > 0) return;
    state.rift = -state.cell;
    state.riftSfxT = 0;
  }
  state.rift += T.riftSpeed * state.w * dt;
  state.riftSfxT -= dt;
  if (state.riftSfxT <= 0) {
    state.riftSfxT = WARBLE_SECS;
    state.cue('riftWarble', clamp(state.rift / state.w, 0, 1));
  }
  if (state.rift > state.w + state.cell) closeRift(state);
}

/** Returns true when a shot at the point kills the rift. */
export function hitRift(state: InvadersState, shot: Point): boolean {
  const { rift, cell } = state;
  if (rift === null || Math.abs(shot.x - rift) >= HITBOX.reach * cell || shot.y >= HITBOX.floor * cell)
    return false;
  state.waveHits++;
  state.addScore(at(RIFT_POINTS, state.shotsFired % RIFT_POINTS.length));
  state.shards({ x: rift, y: RIFT_LINE * cell }, 12, ARCADE_PALETTE.purple);
  state.cue('riftKill', state.pan(shot.x));
  state.riftsKilled++;
  if (state.riftsKilled % SURE_DROP_EVERY === 0 || state.rng() < DROP_CHANCE) dropPowerup(state, rift);
  closeRift(state);
  return true;
}

function dropPowerup(state: InvadersState, x: number): void {
  const kind = pick(POWERUP_IDS, state.rng);
  state.drops.push({ x, y: DROP_LINE * state.cell, kind });
  state.cue('drop', state.pan(x));
}

function closeRift(state: InvadersState): void {
  state.rift = null;
  state.riftTimer = T.riftEvery * (state.mutator.rift ?? 1);
}

import { retain } from '../../../frame/lists';
import { clamp, TAU } from '../../../frame/maths';
import { type BombId, INVADER_BOMBS } from '../tables/kinds';
import { INVADER_TUNING as T } from '../tables/tuning';
import { hitBunker } from './bunkers';
import { hitPlayer } from './cannon';
import type { InvaderBomb } from './pieces';
import type { InvadersState } from './state';
import { sweep } from './sweep';

/** Half the size of the box in which a bomb hits the cannon, in cells. */
export const CANNON_HITBOX = { x: 0.55, y: 0.4 } as const;
/** The fall, in cells, to which a bomb's `wobbleHz` refers. */
const WOBBLE_SPAN = 0.9;
const WHISTLE_SECS = 0.2;
/** Keeps the bombs of a volley from whistling in unison. */
const WHISTLE_JITTER_SECS = 0.1;
const GONE_BELOW_PX = 50;

export function launchBomb(state: InvadersState, x: number, y: number, kind: BombId): void {
  const { speed, blast } = INVADER_BOMBS[kind];
  const pace = (T.bombSpeed + T.bombWaveSpeed * state.wave) * speed * (state.mutator.bombSpeed ?? 1);
  const phase = state.rng() * TAU;
  const whistleT = WHISTLE_SECS + WHISTLE_JITTER_SECS * state.rng();
  state.bombs.push({ x, x0: x, y, vy: state.h * pace, kind, phase, whistleT });
  state.cue('bombDrop', state.pan(x), blast > 0);
}

/** Where a bomb's path crosses the height `y`. */
export function bombX({ x0, kind, phase }: InvaderBomb, y: number, cell: number): number {
  const { wobble, wobbleHz } = INVADER_BOMBS[kind];
  return x0 + Math.sin(phase + (y / (WOBBLE_SPAN * cell)) * wobbleHz) * wobble * cell;
}

export function stepBombs(state: InvadersState, dt: number): void {
  const { bombs, cell, lives } = state;
  retain(bombs, (bomb) => {
    // A lost cannon ends the frame for the other bombs: they are cleared, or the run is over.
    if (state.lives < lives) return true;
    if (sweep(bomb, dt, cell, () => bombHit(state, bomb))) return false;
    whistle(state, bomb, dt);
    return bomb.y < state.h + GONE_BELOW_PX;
  });
}

function bombHit(state: InvadersState, bomb: InvaderBomb): boolean {
  const { cell, playerX, playerY } = state;
  bomb.x = bombX(bomb, bomb.y, cell);
  if (hitBunker(state, bomb, INVADER_BOMBS[bomb.kind].blast)) return true;
  if (state.respawnGrace > 0) return false;
  const onCannon =
    Math.abs(bomb.x - playerX) < CANNON_HITBOX.x * cell &&
    Math.abs(bomb.y - playerY) < CANNON_HITBOX.y * cell;
  if (onCannon) hitPlayer(state);
  return onCannon;
}

function whistle(state: InvadersState, bomb: InvaderBomb, dt: number): void {
  bomb.whistleT -= dt;
  if (bomb.whistleT > 0) return;
  bomb.whistleT = WHISTLE_SECS;
  state.cue('bombFall', clamp(bomb.y / state.h, 0, 1), state.pan(bomb.x), INVADER_BOMBS[bomb.kind].blast > 0);
}

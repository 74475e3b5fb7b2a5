/*
 * Fires the cannon's shots, flies them and settles what each one strikes. fireShot adds a shot to
 * the shared list; stepShots moves it through sweep, which asks shotHit after every short step,
 * and drops it once it is stopped or has left the top. The counters kept here feed other rules:
 * waveShots and waveHits make the accuracy bonus, and shotsFired selects the rift's prize.
 */
import { retain } from '../../../frame/lists';
import type { Point } from '../../../frame/maths';
import { ESCORT_COLOR, INVADER_BOMBS } from '../tables/kinds';
import { RECOIL_SECS, INVADER_TUNING as T } from '../tables/tuning';
import { hitBoss } from './boss';
import { hitBunker } from './bunkers';
import { hitDemon } from './fleet';
import { type InvaderDemon, type InvaderShot, isAlive } from './pieces';
import { hitRift } from './rift';
import type { InvadersState } from './state';
import { sweep } from './sweep';

/** Above the cannon's centre line, in cells. */
const MUZZLE = 0.5;
/** Half the size of each target's box, in cells. */
const BOMB_HITBOX = { x: 0.3, y: 0.32 } as const;
const ESCORT_HITBOX = { x: 0.4, y: 0.4 } as const;
const BOMB_POINTS = 15;
const ESCORT_POINTS = 25;
const GONE_ABOVE_PX = 20;

export function fireShot(state: InvadersState): void {
  // The limit counts shots in flight, so with shotsMax at 1 the cannon must wait until its last
  // shot is gone.
  if (state.finished || state.shots.length >= state.shotsMax) return;
  const at = { x: state.playerX, y: state.playerY - MUZZLE * state.cell };
  // The cue comes before the push, while the length still counts only the earlier shots.
  state.cue(state.shots.length > 0 ? 'fireTwin' : 'fire', state.pan(at.x));
  state.shots.push({ ...at, vy: -T.shotSpeed * state.h, pierce: state.pierceT > 0 });
  state.shotsFired++;
  state.waveShots++;
  state.recoilT = RECOIL_SECS;
  state.fx.push({ t: 'muzzle', ...at });
}

export function stepShots(state: InvadersState, dt: number): void {
  retain(
    state.shots,
    (shot) => !sweep(shot, dt, state.cell, () => shotHit(state, shot)) && shot.y > -GONE_ABOVE_PX,
  );
}

/** Returns true when the shot stops. A piercing shot flies on through the small things that it kills. */
function shotHit(state: InvadersState, shot: InvaderShot): boolean {
  // The first target that reports a hit takes the shot, so this order decides overlaps. The rift
  // and a boss stop even a piercing shot.
  if (hitRift(state, shot)) return true;
  if (hitBomb(state, shot)) return !shot.pierce;
  if (hitBoss(state, shot)) return true;
  if (hitEscort(state, shot)) return !shot.pierce;
  const demon = demonAt(state, shot);
  // A piercing shot goes on only if hitDemon returns true; otherwise the demon stops it.
  if (demon) return !(hitDemon(state, demon, shot) && shot.pierce);
  return hitBunker(state, shot);
}

function isWithin(a: Point, b: Point, hitbox: Point, cell: number): boolean {
  return Math.abs(a.x - b.x) <= hitbox.x * cell && Math.abs(a.y - b.y) <= hitbox.y * cell;
}

function hitBomb(state: InvadersState, at: Point): boolean {
  const hit = state.bombs.find(
    (bomb) => INVADER_BOMBS[bomb.kind].fragile && isWithin(at, bomb, BOMB_HITBOX, state.cell),
  );
  if (!hit) return false;
  // Only the one bomb found is removed, even when several overlap the shot.
  retain(state.bombs, (bomb) => bomb !== hit);
  state.waveHits++;
  state.addScore(BOMB_POINTS);
  state.shards(hit, 5, INVADER_BOMBS[hit.kind].color);
  state.cue('bombShot', state.pan(at.x));
  return true;
}

function hitEscort(state: InvadersState, at: Point): boolean {
  const hit = state.escorts.find((escort) => isWithin(at, escort, ESCORT_HITBOX, state.cell));
  if (!hit) return false;
  retain(state.escorts, (escort) => escort !== hit);
  state.waveHits++;
  state.addScore(ESCORT_POINTS);
  state.shards(hit, 6, ESCORT_COLOR);
  state.cue('kill', ESCORT_POINTS, state.pan(at.x));
  return true;
}

function demonAt(state: InvadersState, at: Point): InvaderDemon | undefined {
  const { demonW, demonH } = state;
  return state.demons.find((demon) => {
    // Corpses stay in the list, so without this test they would block shots.
    if (!isAlive(demon)) return false;
    const { x, y } = state.demonPos(demon);
    return at.x >= x && at.x <= x + demonW && at.y >= y && at.y <= y + demonH;
  });
}

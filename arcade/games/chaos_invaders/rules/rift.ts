import { at } from '../../../frame/lists';
import { clamp } from '../../../frame/maths';
import { ARCADE_PALETTE } from '../../../frame/palette';
import { pick } from '../../../frame/random';
import { POWERUP_IDS } from '../tables/kinds';
import { RIFT_LINE, INVADER_TUNING as T } from '../tables/tuning';
import type { InvadersField } from './field';
import type { Point } from './pieces';

/** The prize goes by the shots fired in the run, so a player who counts them can time the 300. */
const RIFT_POINTS = [50, 100, 150, 100, 300];
/** A shot hits within `reach` of its centre, anywhere above `floor`; both in cells. */
const HITBOX = { reach: 0.6, floor: 1.4 } as const;
const WARBLE_SECS = 0.22;
const SURE_DROP_EVERY = 3;
const DROP_CHANCE = 0.4;
/** In cells. */
const DROP_LINE = 1.2;

export function stepRift(field: InvadersField, dt: number): void {
  field.riftTimer -= dt;
  if (field.rift === null) {
    if (field.riftTimer > 0) return;
    field.rift = -field.cell;
    field.riftSfxT = 0;
  }
  field.rift += T.riftSpeed * field.w * dt;
  field.riftSfxT -= dt;
  if (field.riftSfxT <= 0) {
    field.riftSfxT = WARBLE_SECS;
    field.cue('riftWarble', clamp(field.rift / field.w, 0, 1));
  }
  if (field.rift > field.w + field.cell) closeRift(field);
}

/** Returns true when a shot at the point kills the rift. */
export function hitRift(field: InvadersField, shot: Point): boolean {
  const { rift, cell } = field;
  if (rift === null || Math.abs(shot.x - rift) >= HITBOX.reach * cell || shot.y >= HITBOX.floor * cell)
    return false;
  field.waveHits++;
  field.addScore(at(RIFT_POINTS, field.shotsFired % RIFT_POINTS.length));
  field.shards({ x: rift, y: RIFT_LINE * cell }, 12, ARCADE_PALETTE.purple);
  field.cue('riftKill', field.pan(shot.x));
  field.riftsKilled++;
  if (field.riftsKilled % SURE_DROP_EVERY === 0 || field.rng() < DROP_CHANCE) dropPowerup(field, rift);
  closeRift(field);
  return true;
}

function dropPowerup(field: InvadersField, x: number): void {
  const kind = pick(POWERUP_IDS, field.rng);
  field.drops.push({ x, y: DROP_LINE * field.cell, kind });
  field.cue('drop', field.pan(x));
}

function closeRift(field: InvadersField): void {
  field.rift = null;
  field.riftTimer = T.riftEvery * (field.mutator.rift ?? 1);
}

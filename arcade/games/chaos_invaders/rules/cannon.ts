import { clamp } from '../../../frame/maths';
import { ARCADE_PALETTE } from '../../../frame/palette';
import { INVADER_POWERUPS } from '../tables/kinds';
import { INVADER_TUNING as T } from '../tables/tuning';
import type { InvadersField } from './field';

const WARD_GRACE_SECS = 0.6;
const WARD_SHAKE = 3;
const WRECK_SHAKE = 6;

/** Puts the cannon at `x`, or as near to it as the edges allow. */
export function placeCannon(field: InvadersField, x: number): void {
  field.playerX = clamp(x, field.cell, field.w - field.cell);
}

export function moveCannon(field: InvadersField, dt: number): void {
  placeCannon(field, field.playerX + field.moveDir * T.playerSpeed * field.w * dt);
}

export function stepTimers(field: InvadersField, dt: number): void {
  const countDown = (secs: number) => Math.max(0, secs - dt);
  if (field.twinT > 0) {
    field.twinT = countDown(field.twinT);
    if (field.twinT === 0) field.cue('expire');
  }
  if (field.pierceT > 0) {
    field.pierceT = countDown(field.pierceT);
    if (field.pierceT === 0) {
      for (const shot of field.shots) shot.pierce = false;
      field.cue('expire');
    }
  }
  field.recoilT = countDown(field.recoilT);
  field.respawnGrace = countDown(field.respawnGrace);
}

export function hitPlayer(field: InvadersField): void {
  if (field.ward) breakWard(field);
  else loseCannon(field);
}

function breakWard(field: InvadersField): void {
  field.ward = false;
  field.respawnGrace = WARD_GRACE_SECS;
  field.fx.push({ t: 'ring', x: field.playerX, y: field.playerY, color: INVADER_POWERUPS.shield.color });
  field.fx.push({ t: 'shake', amount: WARD_SHAKE });
  field.cue('wardBreak');
}

function loseCannon(field: InvadersField): void {
  const at = { x: field.playerX, y: field.playerY };
  field.lives--;
  field.waveLostLife = true;
  field.shards(at, 18, ARCADE_PALETTE.blue);
  field.fx.push({ t: 'wreck', ...at });
  field.fx.push({ t: 'shake', amount: WRECK_SHAKE });
  field.cue('playerDeath');
  if (field.lives <= 0) {
    field.gameOver();
    return;
  }
  field.bombs = [];
  field.shots = [];
  field.respawnGrace = T.respawnGrace;
  field.playerX = field.w / 2;
  field.twinT = 0;
  field.pierceT = 0;
}

import { retain } from '../../../frame/lists';
import { ESCORT_COLOR, INVADER_BOMBS } from '../tables/kinds';
import { RECOIL_SECS, INVADER_TUNING as T } from '../tables/tuning';
import { hitBoss } from './boss';
import { hitBunker } from './bunkers';
import type { InvadersField } from './field';
import { hitDemon } from './fleet';
import { type InvaderDemon, type InvaderShot, isAlive, type Point } from './pieces';
import { hitRift } from './rift';
import { sweep } from './sweep';

/** Above the cannon's centre line, in cells. */
const MUZZLE = 0.5;
/** Half the size of each target's box, in cells. */
const BOMB_HITBOX = { x: 0.3, y: 0.32 } as const;
const ESCORT_HITBOX = { x: 0.4, y: 0.4 } as const;
const BOMB_POINTS = 15;
const ESCORT_POINTS = 25;
const GONE_ABOVE_PX = 20;

export function fireShot(field: InvadersField): void {
  if (field.finished || field.shots.length >= field.shotsMax) return;
  const at = { x: field.playerX, y: field.playerY - MUZZLE * field.cell };
  field.cue(field.shots.length > 0 ? 'fireTwin' : 'fire', field.pan(at.x));
  field.shots.push({ ...at, vy: -T.shotSpeed * field.h, pierce: field.pierceT > 0 });
  field.shotsFired++;
  field.waveShots++;
  field.recoilT = RECOIL_SECS;
  field.fx.push({ t: 'muzzle', ...at });
}

export function stepShots(field: InvadersField, dt: number): void {
  retain(
    field.shots,
    (shot) => !sweep(shot, dt, field.cell, () => shotHit(field, shot)) && shot.y > -GONE_ABOVE_PX,
  );
}

/** Returns true when the shot stops. A piercing shot flies on through the small things that it kills. */
function shotHit(field: InvadersField, shot: InvaderShot): boolean {
  if (hitRift(field, shot)) return true;
  if (hitBomb(field, shot)) return !shot.pierce;
  if (hitBoss(field, shot)) return true;
  if (hitEscort(field, shot)) return !shot.pierce;
  const demon = demonAt(field, shot);
  if (demon) return !(hitDemon(field, demon, shot) && shot.pierce);
  return hitBunker(field, shot);
}

function isWithin(a: Point, b: Point, hitbox: Point, cell: number): boolean {
  return Math.abs(a.x - b.x) <= hitbox.x * cell && Math.abs(a.y - b.y) <= hitbox.y * cell;
}

function hitBomb(field: InvadersField, at: Point): boolean {
  const hit = field.bombs.find(
    (bomb) => INVADER_BOMBS[bomb.kind].fragile && isWithin(at, bomb, BOMB_HITBOX, field.cell),
  );
  if (!hit) return false;
  retain(field.bombs, (bomb) => bomb !== hit);
  field.waveHits++;
  field.addScore(BOMB_POINTS);
  field.shards(hit, 5, INVADER_BOMBS[hit.kind].color);
  field.cue('bombShot', field.pan(at.x));
  return true;
}

function hitEscort(field: InvadersField, at: Point): boolean {
  const hit = field.escorts.find((escort) => isWithin(at, escort, ESCORT_HITBOX, field.cell));
  if (!hit) return false;
  retain(field.escorts, (escort) => escort !== hit);
  field.waveHits++;
  field.addScore(ESCORT_POINTS);
  field.shards(hit, 6, ESCORT_COLOR);
  field.cue('kill', ESCORT_POINTS, field.pan(at.x));
  return true;
}

function demonAt(field: InvadersField, at: Point): InvaderDemon | undefined {
  const { demonW, demonH } = field;
  return field.demons.find((demon) => {
    if (!isAlive(demon)) return false;
    const { x, y } = field.demonPos(demon);
    return at.x >= x && at.x <= x + demonW && at.y >= y && at.y <= y + demonH;
  });
}

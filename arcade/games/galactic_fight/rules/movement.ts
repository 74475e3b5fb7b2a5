import { clamp } from '../../../frame/maths';
import { FIGHT_TUNING as T } from '../tables/tuning';
import { bodyHeight, CONTACT_HEIGHT, canAct, type Direction, type Fighter } from './fighter';
import type { FightState } from './state';

const SAME_PLACE = 1e-6;
const ROUNDING_ERROR = 1e-9;

export function withinWalls(x: number): number {
  return clamp(x, T.wallL, T.wallR);
}

export function jump(sim: FightState, fighter: Fighter): void {
  fighter.vy = -T.jumpSpeed;
  fighter.dashT = 0;
  sim.events.push({ kind: 'jump' });
}

export function tryDash(sim: FightState, fighter: Fighter, dir: Direction): boolean {
  if (!canAct(fighter) || fighter.y !== 0 || fighter.dashCd > 0 || fighter.dashT > 0) return false;
  fighter.dashT = T.dashTime;
  fighter.dashDir = dir;
  fighter.dashCd = T.dashCd;
  sim.events.push({ kind: 'dash', dir, player: fighter.isPlayer, x: fighter.x });
  return true;
}

/** Carries a running dash on; without one, a fighter that is free walks in `dir`. */
export function move(sim: FightState, fighter: Fighter, dir: Direction | 0, dt: number): void {
  if (!stepDash(fighter, dt) && canAct(fighter) && dir !== 0) walk(sim, fighter, dir, dt);
}

function stepDash(fighter: Fighter, dt: number): boolean {
  if (!canAct(fighter)) fighter.dashT = 0;
  if (fighter.dashT <= 0) return false;
  // The last step covers only what is left, so that a dash is as long at every frame rate.
  const distance = T.dashSpeed * Math.min(dt, fighter.dashT);
  fighter.dashT -= dt;
  fighter.x = withinWalls(fighter.x + fighter.dashDir * distance);
  fighter.gait += distance;
  fighter.moving = true;
  return true;
}

function walk(sim: FightState, fighter: Fighter, dir: Direction, dt: number): void {
  const airborne = fighter.y < 0;
  const distance = T.walk * fighter.spec.walk * (airborne ? T.airControl : 1) * dt;
  fighter.x += dir * distance;
  if (airborne) return;
  fighter.gait += distance;
  fighter.strideAcc += distance;
  fighter.moving = true;
  if (fighter.strideAcc >= T.strideLen) {
    fighter.strideAcc = 0;
    sim.events.push({ kind: 'step', player: fighter.isPlayer, x: fighter.x });
  }
}

export function physics(sim: FightState, fighter: Fighter, dt: number): void {
  if (fighter.y < 0 || fighter.vy < 0) {
    fighter.vy += T.gravity * dt;
    fighter.y += fighter.vy * dt;
    if (fighter.y >= 0) {
      fighter.y = 0;
      fighter.vy = 0;
      sim.events.push({ kind: 'land' });
    }
  }
  fighter.x = withinWalls(fighter.x);
}

/** Pushes the fighters out of each other, unless one is jumping over the other. */
export function separate({ player, enemy }: FightState): void {
  if (player.state === 'ko' || enemy.state === 'ko') return;
  const clearance = CONTACT_HEIGHT * Math.min(bodyHeight(player), bodyHeight(enemy));
  if (Math.abs(player.y - enemy.y) > clearance) return;
  const closest = (T.pushboxW * (player.spec.scale + enemy.spec.scale)) / 2;
  const offset = enemy.x - player.x;
  const overlap = closest - Math.abs(offset);
  if (overlap <= 0) return;

  const dir = Math.abs(offset) < SAME_PLACE ? 1 : Math.sign(offset);
  player.x = withinWalls(player.x - (dir * overlap) / 2);
  enemy.x = withinWalls(enemy.x + (dir * overlap) / 2);

  // A fighter at a wall cannot give way, so the other one takes the rest.
  const rest = closest - Math.abs(enemy.x - player.x);
  if (rest <= ROUNDING_ERROR) return;
  if (player.x === T.wallL || player.x === T.wallR) enemy.x = withinWalls(enemy.x + dir * rest);
  else player.x = withinWalls(player.x - dir * rest);
}

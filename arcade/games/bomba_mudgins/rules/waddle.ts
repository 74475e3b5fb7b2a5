/** A Mudgin that has done its work is paid a coin and walks off the field. */

import { retain } from '../../../frame/lists';
import { easeToward, type Point } from '../../../frame/maths';
import { GRAVITY, GROUND_Y, WORLD } from '../tables/world';
import type { Siege } from './state';
import type { Mudgin } from './types';

const WALK_SPEED = 95;
const STUMBLE_SPEED = 68.4;
/** How far beyond the world's edge a waddler is removed. */
export const WADDLE_MARGIN = 40;
const PURSE = { x: 140, y: 454 } as const;
const COIN_SECONDS = 0.85;
const COIN_GRAVITY = 0.55 * GRAVITY;

export function startWaddle(sim: Siege, mudgin: Mudgin): void {
  mudgin.phase = 'waddle';
  // Heads for the nearer edge; from the exact middle it goes left.
  mudgin.dir = mudgin.x > WORLD.w / 2 ? 1 : -1;
  sim.waddlers.push(mudgin);
  sim.events.push({ kind: 'waddle', x: mudgin.x });
  payCopper(sim, { x: mudgin.x, y: mudgin.y - 8 });
}

/**
 * Throws a coin from the purse so that it comes down at `to` after `COIN_SECONDS`. For a target at
 * x 480, `vx` is (480 - 140) / 0.85 = 400.
 */
function payCopper(sim: Siege, to: Point): void {
  const vx = (to.x - PURSE.x) / COIN_SECONDS;
  // Gravity adds half of its value times the time squared to the path; taking off half of gravity
  // times the time cancels that.
  const vy = (to.y - PURSE.y) / COIN_SECONDS - (COIN_GRAVITY * COIN_SECONDS) / 2;
  sim.coins.push({ ...PURSE, vx, vy, t: 0, ttl: COIN_SECONDS });
}

export function stepWaddlers(sim: Siege, dt: number): void {
  retain(sim.waddlers, (mudgin) => {
    mudgin.t += dt;
    mudgin.x += mudgin.dir * (mudgin.style === 'stumble' ? STUMBLE_SPEED : WALK_SPEED) * dt;
    // The centre comes to rest one radius above the ground.
    mudgin.y = easeToward(mudgin.y, GROUND_Y - mudgin.r, 6, dt);
    mudgin.rot = easeToward(mudgin.rot, 0, 8, dt);
    // False removes the walker, once it is past the margin on either side.
    return mudgin.x >= -WADDLE_MARGIN && mudgin.x <= WORLD.w + WADDLE_MARGIN;
  });
}

export function stepCoins(sim: Siege, dt: number): void {
  retain(sim.coins, (coin) => {
    coin.t += dt;
    coin.vy += COIN_GRAVITY * dt;
    coin.x += coin.vx * dt;
    coin.y += coin.vy * dt;
    if (coin.t < coin.ttl) return true;
    // The event goes out when the coin arrives, in the same step that removes it, so it comes once
    // for each coin.
    sim.events.push({ kind: 'coin', x: coin.x, y: coin.y });
    return false;
  });
}

/** What drifts through the field: voidstones, debris and salvage canisters. */

import { at, retain } from '../../../../arcade/frame/lists';
import { between, type RandomSource } from '../../../../arcade/frame/random';
import { CANISTER, DEBRIS, SPACE_SHIP_RADIUS, VOIDSTONE } from '../tables';
import { breakRock, hitPlayer } from './damage';
import { isAlive, isWithin, type SpaceBattleSim } from './state';
import type { Rock } from './types';

const ROCK_CORNERS = 8;

export function makeRock(x: number, y: number, r: number, debris: boolean, random: RandomSource): Rock {
  return {
    x,
    y,
    r,
    debris,
    hp: debris ? DEBRIS.hp : VOIDSTONE.hp,
    rot: 6 * random(),
    vrot: between(-0.8, 0.8, random),
    driftX: between(-11, 11, random),
    shape: Array.from({ length: ROCK_CORNERS }, () => between(0.72, 1.12, random)),
  };
}

export function spawnVoidstones({ rocksPending, rocks, scroll, w, random }: SpaceBattleSim): void {
  while (rocksPending.length > 0 && at(rocksPending, 0) <= scroll) {
    rocksPending.shift();
    rocks.push(makeRock(between(30, w - 30, random), -30, between(20, 32, random), false, random));
  }
}

export function spawnDebris({ rocks, w, h, random }: SpaceBattleSim): void {
  for (let i = 0; i < DEBRIS.count; i++) {
    rocks.push(makeRock(random() * w, -20 - 0.8 * h * random(), between(9, 16, random), true, random));
  }
}

export function spawnCanister({ canisters, w, random }: SpaceBattleSim): void {
  canisters.push({ x: between(40, w - 40, random), y: -20, vy: CANISTER.speed });
}

export function fallSpeed({ debris }: Rock, inWave: boolean): number {
  if (debris) return DEBRIS.speed;
  return inWave ? VOIDSTONE.speedInWave : VOIDSTONE.speed;
}

export function stepRocks(sim: SpaceBattleSim, inWave: boolean, dt: number): void {
  retain(sim.rocks, (rock) => {
    if (!isAlive(rock)) return false;
    rock.y += fallSpeed(rock, inWave) * dt;
    rock.x += rock.driftX * dt;
    rock.rot += rock.vrot * dt;
    if (!isWithin(rock, sim.px, sim.py, rock.r + SPACE_SHIP_RADIUS)) return rock.y < sim.h + 60;
    hitPlayer(sim, rock.debris ? DEBRIS.ramDamage : VOIDSTONE.ramDamage);
    breakRock(sim, rock, false);
    return false;
  });
}

export function stepCanisters(sim: SpaceBattleSim, dt: number): void {
  retain(sim.canisters, (canister) => {
    canister.y += canister.vy * dt;
    if (!isWithin(canister, sim.px, sim.py, SPACE_SHIP_RADIUS + CANISTER.r)) return canister.y < sim.h + 40;
    const copper = CANISTER.minCopper + Math.floor(CANISTER.copperRange * sim.random());
    sim.bonusCurrency += copper;
    sim.events.push({ type: 'salvage', copper });
    return false;
  });
}

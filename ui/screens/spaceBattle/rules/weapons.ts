/*
 * Turns the held fire controls into shots and torpedoes, moves them, and spends them on enemies
 * and rocks. All state sits in the one SpaceBattleSim, and what happened is reported by pushing
 * events onto it. Firing and moving take the seconds of the frame, while the two resolving
 * functions test the positions as they stand. A shot harms a single target, a torpedo everything
 * living within its blast.
 */
import { retain } from '../../../../arcade/frame/lists';
import { COOLANT_FACTOR, PRIMARY, SECONDARY, TORPEDO } from '../tables';
import { damageRock, damageUnit } from './damage';
import { isAlive, isWithin, type SpaceBattleSim } from './state';
import type { Controls, Torpedo } from './types';
import { kindOf } from './units';

/** How far outside the field a shot is dropped. */
const OFFSCREEN = 20;

export function fireWeapons(sim: SpaceBattleSim, controls: Controls, dt: number): void {
  const { primary, secondary, tertiary } = sim.battle.ship.weapons;
  const { px, py } = sim;
  const cooling = sim.coolantT > 0 ? COOLANT_FACTOR : 1;
  // Cooldowns run down whether or not a trigger is held, so a weapon left alone is ready at once.
  sim.primaryCd -= dt;
  sim.secondaryCd -= dt;
  sim.tertiaryCd -= dt;

  if (primary && controls.primary && sim.primaryCd <= 0) {
    const rate =
      (primary.fireRate + sim.bonusFireRate) * (sim.rapidT > 0 ? PRIMARY.rapidFactor : 1) * cooling;
    // The rate is in shots per second, so its inverse is the wait. With a floor of 0.2 the wait is
    // at most 5 seconds, even at a rate of 0.
    sim.primaryCd = 1 / Math.max(PRIMARY.minRate, rate);
    const tilt = sim.scatterT > 0 ? (sim.random() - 0.5) * PRIMARY.scatterAngle : 0;
    const [vx, vy] = [PRIMARY.speed * Math.sin(tilt), -PRIMARY.speed * Math.cos(tilt)];
    sim.shots.push({ x: px, y: py - 16, vx, vy, dmg: primary.firepower, r: PRIMARY.r });
    sim.events.push({ type: 'primary' });
  }

  if (secondary && controls.secondary && sim.secondaryCd <= 0) {
    sim.secondaryCd = 1 / Math.max(SECONDARY.minRate, secondary.fireRate * cooling);
    const { offset, drift, speed, r } = SECONDARY;
    // Each shot of the pair carries half the firepower, so the full damage needs both to hit.
    const dmg = secondary.firepower / 2;
    for (const side of [-1, 1]) {
      sim.shots.push({ x: px + side * offset, y: py - 12, vx: side * drift, vy: -speed, dmg, r });
    }
    sim.events.push({ type: 'secondary' });
  }

  if (tertiary && controls.torpedo && sim.tertiaryCd <= 0) {
    sim.tertiaryCd = 1 / Math.max(TORPEDO.minRate, tertiary.fireRate * cooling);
    sim.torps.push({ x: px, y: py - 14, vy: -TORPEDO.speed, dmg: tertiary.firepower });
    sim.events.push({ type: 'torpedo' });
  }
}

export function moveShots(sim: SpaceBattleSim, dt: number): void {
  retain(sim.shots, (shot) => {
    shot.x += shot.vx * dt;
    shot.y += shot.vy * dt;
    // The lower edge needs no test because these shots fly upwards.
    return shot.y > -OFFSCREEN && shot.x > -OFFSCREEN && shot.x < sim.w + OFFSCREEN;
  });
  // Torpedoes are not dropped here: their fuse trips near the top edge, and resolveTorpedoes
  // removes them.
  for (const torpedo of sim.torps) torpedo.y += torpedo.vy * dt;
}

/** A shot is spent on the first unit that it touches, or else on the first rock. */
export function resolveShots(sim: SpaceBattleSim): void {
  retain(sim.shots, ({ x, y, r, dmg }) => {
    const unit = sim.enemies.find((one) => isAlive(one) && isWithin(one, x, y, kindOf(one).hitRadius + r));
    const rock = sim.rocks.find((one) => isAlive(one) && isWithin(one, x, y, one.r + r));
    if (unit) damageUnit(sim, unit, dmg);
    else if (rock) damageRock(sim, rock, dmg);
    else return true;
    sim.events.push({ type: 'impact', x, y });
    return false;
  });
}

export function resolveTorpedoes(sim: SpaceBattleSim): void {
  retain(sim.torps, (torpedo) => {
    if (!isFuseTripped(sim, torpedo)) return true;
    const { x, y, dmg } = torpedo;
    sim.events.push({ type: 'detonation', x, y });
    for (const unit of sim.enemies) {
      if (isAlive(unit) && isWithin(unit, x, y, TORPEDO.blast)) damageUnit(sim, unit, dmg);
    }
    for (const rock of sim.rocks) {
      if (isAlive(rock) && isWithin(rock, x, y, TORPEDO.blast)) damageRock(sim, rock, dmg);
    }
    return false;
  });
}

/**
 * The first test sets a torpedo off without any target: at a field height of 500 that is above y
 * 30.
 */
function isFuseTripped({ enemies, rocks, h }: SpaceBattleSim, { x, y }: Torpedo): boolean {
  return (
    y < TORPEDO.topY * h ||
    enemies.some((unit) => isAlive(unit) && isWithin(unit, x, y, kindOf(unit).fuseRadius)) ||
    rocks.some((rock) => isAlive(rock) && isWithin(rock, x, y, rock.r + TORPEDO.rockFuse))
  );
}

import { at, retain } from '../../../../arcade/frame/lists';
import { easeToward, TAU } from '../../../../arcade/frame/maths';
import { BOSS_FAN, FORMATION, RAM, SPACE_SHIP_RADIUS, UNIT_KINDS } from '../tables';
import { damageUnit, hitPlayer } from './damage';
import { isAlive, isWithin, type SpaceBattleSim } from './state';
import type { Unit } from './types';

/** How far outside the field units enter and bullets are dropped. */
const OFFSCREEN = 40;

export const kindOf = ({ spec }: Unit) => (spec.isBoss ? UNIT_KINDS.boss : UNIT_KINDS.fighter);

export function startWave(sim: SpaceBattleSim): void {
  sim.waveIdx++;
  sim.enemies = at(sim.waves, sim.waveIdx);
  const columns = Math.min(sim.enemies.length, FORMATION.columns);
  for (const [i, unit] of sim.enemies.entries()) {
    const drop = FORMATION.rowGap * Math.floor(i / columns) + (unit.spec.isBoss ? FORMATION.bossDrop : 0);
    unit.hx = (sim.w * ((i % columns) + 1)) / (columns + 1);
    unit.hy = sim.h * (FORMATION.firstRowY + drop);
    unit.x = unit.enterSide < 0 ? -OFFSCREEN : sim.w + OFFSCREEN;
    unit.y = -30 - 26 * i;
  }
  const { spec } = at(sim.enemies, 0);
  sim.events.push({ type: 'wave', bossName: spec.isBoss ? spec.name : null });
}

export function stepUnits(sim: SpaceBattleSim, dt: number): void {
  for (const unit of sim.enemies) {
    if (!isAlive(unit)) continue;
    unit.t += dt;
    unit.wobble += dt;
    MOVES[unit.state](sim, unit, dt);
    fire(sim, unit, dt);
    ram(sim, unit, dt);
  }
}

const MOVES: Readonly<Record<Unit['state'], (sim: SpaceBattleSim, unit: Unit, dt: number) => void>> = {
  enter(sim, unit, dt) {
    const progress = Math.min(1, unit.t / FORMATION.enterSeconds);
    const swing = Math.sin(TAU * progress) * 0.12 * sim.w * unit.enterSide;
    unit.x = easeToward(unit.x, unit.hx + swing, 4, dt);
    unit.y += (unit.hy - unit.y) * (1 - (1 - progress) ** 3) * Math.min(1, 5 * dt);
    if (progress < 1) return;
    unit.state = 'form';
    unit.t = 0;
  },

  form(sim, unit, dt) {
    unit.x = unit.hx + 0.04 * sim.w * Math.sin(0.9 * unit.wobble);
    unit.y = unit.hy + 6 * Math.sin(1.4 * unit.wobble);
    if (unit.t <= FORMATION.secondsBeforeDive || sim.random() >= kindOf(unit).divesPerSecond * dt) return;
    const angle = angleToShip(sim, unit);
    const speed = 90 + 2.4 * unit.spec.spd;
    unit.state = 'dive';
    unit.t = 0;
    unit.diveVx = speed * Math.cos(angle);
    unit.diveVy = speed * Math.abs(Math.sin(angle));
  },

  dive(sim, unit, dt) {
    unit.x += unit.diveVx * dt;
    unit.y += unit.diveVy * dt;
    unit.diveVx += 60 * Math.sin(2 * unit.wobble) * dt;
    // A flat dive leaves by the side, and would go on for minutes out of the guns' reach.
    const hasLeft = unit.y > sim.h + OFFSCREEN || unit.x < -2 * OFFSCREEN || unit.x > sim.w + 2 * OFFSCREEN;
    if (!hasLeft) return;
    unit.x = unit.hx;
    unit.y = -OFFSCREEN;
    unit.state = 'enter';
    unit.t = 0.4;
  },
};

const angleToShip = ({ px, py }: SpaceBattleSim, { x, y }: Unit) => Math.atan2(py - y, px - x);

function fire(sim: SpaceBattleSim, unit: Unit, dt: number): void {
  unit.fireCd -= dt;
  if (unit.fireCd > 0 || unit.y <= 0) return;
  const { level, dmg, isBoss } = unit.spec;
  unit.fireCd = Math.max(1.1, 3.4 - 0.06 * level) * (0.7 + 0.6 * sim.random());
  const aim = angleToShip(sim, unit);
  const speed = 150 + 4 * level;
  const shoot = (angle: number, damage: number, r: number) => {
    const [vx, vy] = [speed * Math.cos(angle), speed * Math.sin(angle)];
    sim.hostile.push({ x: unit.x, y: unit.y + 10, vx, vy, dmg: damage, r });
  };
  shoot(aim, dmg, kindOf(unit).bulletRadius);
  if (!isBoss) return;
  for (const side of [-1, 1]) {
    shoot(aim + side * BOSS_FAN.angle, Math.round(BOSS_FAN.damageFactor * dmg), BOSS_FAN.r);
  }
}

function ram(sim: SpaceBattleSim, unit: Unit, dt: number): void {
  unit.ramCd -= dt;
  if (unit.ramCd > 0 || !isWithin(unit, sim.px, sim.py, kindOf(unit).ramRadius + SPACE_SHIP_RADIUS)) return;
  unit.ramCd = RAM.interval;
  hitPlayer(sim, Math.round(RAM.damageFactor * unit.spec.dmg));
  const firepower = sim.battle.ship.weapons.primary?.firepower || RAM.unarmedFirepower;
  damageUnit(sim, unit, RAM.recoilFactor * firepower);
}

export function stepBullets(sim: SpaceBattleSim, dt: number): void {
  retain(sim.hostile, (bullet) => {
    bullet.x += bullet.vx * dt;
    bullet.y += bullet.vy * dt;
    if (isWithin(bullet, sim.px, sim.py, SPACE_SHIP_RADIUS + bullet.r)) {
      hitPlayer(sim, bullet.dmg);
      return false;
    }
    const { x, y } = bullet;
    return x >= -OFFSCREEN && x <= sim.w + OFFSCREEN && y >= -OFFSCREEN && y <= sim.h + OFFSCREEN;
  });
}

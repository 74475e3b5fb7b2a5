/** What the drone meets once it has moved. `feet` is where its feet are after that move. */

import { at } from '../../../frame/lists';
import { clamp } from '../../../frame/maths';
import {
  BOUNCE_SPEED,
  DRONE_RADIUS,
  DRONE_REACH,
  GNAT,
  GRILLE,
  PERFECT_POINTS,
  PLATE,
  SCRAP,
  SCRAP_POINTS,
  SEAM,
  STOMP_POINTS,
  STRONG_LANDING_SPEED,
  W,
} from '../tables';
import { topOf, wrapX, xGap } from './geometry';
import { grilleState, VENTWAY_PLATFORM_KINDS } from './platforms';
import type { VentwaySim } from './sim';
import type { Gnat, Platform } from './types';

/**
 * Moves the sliding plates on every step, but lets the drone land only while it falls, so it can
 * rise through plates from below.
 */
export function stepPlats(sim: VentwaySim, dt: number, feet: number): void {
  for (const plat of sim.plats) if (plat.vx !== 0) slide(plat, dt);
  if (sim.vy <= 0) return;
  for (const plat of sim.plats) {
    const top = topOf(plat);
    // Heights grow downwards, and a plate counts when its top lies between the old feet and the
    // new. With feet going from 100 to 112, a top at 105 is hit although no step ended on it.
    if (top < sim.prevFeet || top > feet || xGap(sim.dx, plat.x) >= PLATE.w / 2 + DRONE_REACH) continue;
    land(sim, plat);
    // One landing a step. The return also ends the loop before it can go on over a list from which
    // a loose plate has just been removed.
    return;
  }
}

function slide(plat: Platform, dt: number): void {
  const x = plat.x + plat.vx * dt;
  plat.x = clamp(x, PLATE.margin, W - PLATE.margin);
  // A clamped position means the plate ran into its margin, so it turns round.
  if (plat.x !== x) plat.vx = -plat.vx;
}

function land(sim: VentwaySim, plat: Platform): void {
  sim.chain = 0;
  VENTWAY_PLATFORM_KINDS[plat.kind].land(sim, plat);
  // A hot grille kills in its own rule, and then there are neither points nor a landing event.
  if (sim.dead) return;
  // The speed is the one after the kind's rule. A loose plate leaves the drone falling and so is
  // never perfect, while a magnet, which sets the speed to 0, can be.
  const perfect = xGap(sim.dx, plat.x) < PLATE.perfectGap && sim.vy <= 0;
  if (perfect) sim.bonus += PERFECT_POINTS;
  const strong = sim.vy < -STRONG_LANDING_SPEED;
  sim.events.push({ type: 'land', x: sim.dx, y: topOf(plat), kind: plat.kind, perfect, strong });
}

export function stepGnats(sim: VentwaySim, dt: number, feet: number): void {
  for (const gnat of sim.gnats) gnat.x = wrapX(gnat.x + gnat.vx * dt);
  for (let i = sim.gnats.length - 1; i >= 0; i--) {
    const gnat = at(sim.gnats, i);
    if (xGap(sim.dx, gnat.x) > GNAT.radius + DRONE_REACH) continue;
    // Tested before the body hit, because feet that have sunk into the gnat also bring the body
    // within reach, and a stomp would then kill the drone.
    if (sim.vy > 0 && sim.prevFeet <= gnat.y && feet >= gnat.y - GNAT.radius) {
      stomp(sim, gnat);
      return;
    }
    if (Math.abs(sim.dy - gnat.y) < GNAT.radius + DRONE_RADIUS) {
      sim.die('gnat');
      return;
    }
  }
}

function stomp(sim: VentwaySim, gnat: Gnat): void {
  const { x, y } = gnat;
  // An armored gnat throws the drone back but stays, and it neither scores nor changes the chain.
  if (gnat.armored) {
    sim.bounce(GNAT.rebound);
    sim.events.push({ type: 'clang', x, y });
    return;
  }
  sim.gnats.splice(sim.gnats.indexOf(gnat), 1);
  // The cap keeps the index within the table: the first stomp takes entry 0, and a chain longer
  // than the table repeats the last entry.
  sim.chain = Math.min(sim.chain + 1, STOMP_POINTS.length);
  sim.bonus += at(STOMP_POINTS, sim.chain - 1);
  sim.bounce(BOUNCE_SPEED);
  sim.events.push({ type: 'stomp', x, y, chain: sim.chain });
}

export function stepScraps(sim: VentwaySim): void {
  const reach = DRONE_RADIUS + SCRAP.radius;
  for (const scrap of sim.scraps) {
    if (xGap(sim.dx, scrap.x) >= reach || Math.abs(sim.dy - scrap.y) >= reach) continue;
    // Only marked here. `cull` has to drop it before the next call, since this loop does not look
    // at `taken` and would pay for it again.
    scrap.taken = true;
    sim.bonus += SCRAP_POINTS;
    sim.events.push({ type: 'scrap', x: scrap.x, y: scrap.y });
  }
}

export function stepSeams(sim: VentwaySim): void {
  // The distance to the nearer wall, so a seam is deadly at both walls.
  if (Math.min(sim.dx, W - sim.dx) >= SEAM.w + DRONE_REACH) return;
  if (sim.seams.some(({ y0, y1 }) => y0 <= sim.dy && sim.dy <= y1)) sim.die('seam');
}

/** Announces the nearby grilles that have begun to warm up. */
export function stepLive(sim: VentwaySim, oldClock: number): void {
  for (const plat of sim.plats) {
    if (plat.kind !== 'live' || Math.abs(plat.y - sim.dy) > GRILLE.earshot) continue;
    // True only in the step that crosses into the warning, which gives one event a cycle as long
    // as `oldClock` is the clock of the step before.
    if (grilleState(plat, oldClock) !== 'warn' && grilleState(plat, sim.clock) === 'warn') {
      sim.events.push({ type: 'charge', x: plat.x, y: plat.y });
    }
  }
}

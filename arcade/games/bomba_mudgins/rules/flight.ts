/*
 * Moves the Mudgin in play by one step and records where it has been. Speed changes first; the
 * move is then cut into short pieces, with the contacts tested after each one. A contact can
 * change the speed, start a hop or end the launch, so every piece reads the velocity afresh.
 */
import { easeToward } from '../../../frame/maths';
import { GRAVITY, GROUND_Y, WORLD } from '../tables/world';
import { leavePlay, projContacts } from './contacts';
import type { Siege } from './state';
import type { Mudgin } from './types';

const SPIN_RATE = 6;
/** The longest move between two tests of the contacts. */
const SUB_STEP = 6;
const FLIGHT_MARGIN = 60;
const WHISTLE = { minFallSpeed: 40, aboveY: 360 } as const;
/** It gains or loses one point in every second step, which is 60 times a second. */
const TRAIL = { minSpeed: 340, points: 14, everySteps: 2 } as const;
const ARC = { everySeconds: 0.045, points: 60 } as const;

export function stepProj(sim: Siege, mudgin: Mudgin, dt: number): void {
  const flying = mudgin.phase === 'fly';
  mudgin.t += dt;
  if (flying) mudgin.vx += sim.windAx * dt;
  mudgin.vy += GRAVITY * dt;
  mudgin.dir = mudgin.vx >= 0 ? 1 : -1;
  mudgin.rot = flying ? mudgin.rot + SPIN_RATE * dt * mudgin.dir : easeToward(mudgin.rot, 0, SPIN_RATE, dt);
  const speed = Math.hypot(mudgin.vx, mudgin.vy);
  if (flying) whistle(sim, mudgin);
  recordPath(sim, mudgin, speed);

  // At speed 810 and a step of 1/120 s the move is 6.75 long, so it is made in two pieces.
  const moves = Math.max(1, Math.ceil((speed * dt) / SUB_STEP));
  for (let i = 0; i < moves && sim.proj; i++) {
    mudgin.x += (mudgin.vx * dt) / moves;
    mudgin.y += (mudgin.vy * dt) / moves;
    projContacts(sim, mudgin);
  }
  // Leaving at the side ends play without a waddle. There is no limit at the top.
  if (mudgin.x < -FLIGHT_MARGIN || mudgin.x > WORLD.w + FLIGHT_MARGIN) leavePlay(sim);
}

function whistle(sim: Siege, mudgin: Mudgin): void {
  const { x, y, vy } = mudgin;
  if (mudgin.whistled || vy <= WHISTLE.minFallSpeed || y >= WHISTLE.aboveY) return;
  mudgin.whistled = true;
  // Solves the fall for its time. With vy 300, a drop of 100 and a gravity of 800, the root is 500
  // and the result 0.25 s.
  const fallSeconds = (Math.sqrt(vy ** 2 + 2 * GRAVITY * (GROUND_Y - y)) - vy) / GRAVITY;
  sim.events.push({ kind: 'whistle', x, fallSeconds });
}

function recordPath({ arc, steps }: Siege, { x, y, t, phase, trail }: Mudgin, speed: number): void {
  if (steps % TRAIL.everySteps === 0) {
    const grows = phase === 'fly' && speed > TRAIL.minSpeed;
    if (grows) trail.push({ x, y });
    // A slow or hopping Mudgin loses its oldest point, so the trail shrinks away instead of
    // vanishing.
    if (!grows || trail.length > TRAIL.points) trail.shift();
  }
  // Point n is due at n * 0.045 s, so 60 points cover the first 2.7 s.
  if (arc.length < ARC.points && t >= (arc.length + 1) * ARC.everySeconds) arc.push({ x, y });
}

/*
 * Turns held keys and pointer drags into one angle and one power on the Siege, and launches a
 * Mudgin with them. Both inputs write the same two fields, so the latest one wins. A drag goes
 * through start, move and release under one pointer id, while keys are read anew in each step. The
 * launch and the preview share the same take-off values, so the dots start where the Mudgin will.
 */
import { clamp, type Point } from '../../../frame/maths';
import { pick } from '../../../frame/random';
import { launchSpeed, MUDGIN_KINDS, WADDLE_STYLES } from '../tables/mudgins';
import { AIM, GRAVITY, GROUND_Y, LAUNCH } from '../tables/world';
import type { Siege } from './state';
import type { BombaKeys } from './types';

/**
 * In normal light 18 steps of 0.028 s cover about half a second, with a dot every 0.084 s. Ten
 * steps in the dark reach dots at steps 3, 6 and 9.
 */
export const PREVIEW = { stepSeconds: 0.028, stepsPerDot: 3, steps: 18, stepsInTheDark: 10 } as const;

export function aimWithKeys(sim: Siege, { turn, charge }: BombaKeys, dt: number): void {
  sim.turning = turn !== 0;
  if (sim.state !== 'aim') {
    // A drag can launch while Space is held. If the charge stayed set, the return to aiming could
    // launch another Mudgin without a new press.
    sim.charging = false;
    return;
  }
  turnTo(sim, sim.aimAngle + turn * AIM.turnRate * dt);
  if (charge) {
    sim.chargeT = sim.charging ? sim.chargeT + dt : 0;
    sim.charging = true;
    // The level runs from 0 to 2 and is folded at 1, so 0.7 gives power 0.7, and 1.3 gives 0.7
    // again on the way down.
    const level = (AIM.chargeRate * sim.chargeT) % 2;
    sim.aimPower = level > 1 ? 2 - level : level;
  } else if (sim.charging) {
    sim.charging = false;
    sim.aimPower = Math.max(sim.aimPower, AIM.minChargePower);
    fire(sim);
  }
}

function turnTo(sim: Siege, angle: number): void {
  sim.aimAngle = clamp(angle, AIM.minAngle, AIM.maxAngle);
}

/** The first pointer keeps the drag; others are ignored until it ends. */
export function startDrag(sim: Siege, pointerId: number, { x, y }: Point): void {
  if (sim.state === 'aim' && !sim.dragging) sim.dragAnchor = { pointerId, x, y };
}

/** Pulling down and to the left aims up and to the right. */
export function moveDrag(sim: Siege, pointerId: number, { x, y }: Point): void {
  const anchor = sim.dragAnchor;
  if (anchor?.pointerId !== pointerId) return;
  const [dx, dy] = [anchor.x - x, anchor.y - y];
  const distance = Math.hypot(dx, dy);
  // Inside the dead zone the old angle and power stay, which lets a tap repeat the last aim.
  if (distance < AIM.dragDeadZone) return;
  turnTo(sim, Math.atan2(-dy, dx));
  sim.aimPower = Math.min(1, distance / AIM.fullDrag);
}

export function releaseDrag(sim: Siege, pointerId: number): void {
  if (sim.dragAnchor?.pointerId !== pointerId) return;
  sim.dragAnchor = null;
  // Space may have launched during the drag, so the state is tested again here.
  if (sim.state === 'aim' && sim.aimPower >= AIM.minDragPower) fire(sim);
}

export function cancelDrag(sim: Siege, pointerId: number): void {
  if (sim.dragAnchor?.pointerId === pointerId) cancelAim(sim);
}

/** Drops the charge and the drag without a launch. */
export function cancelAim(sim: Siege): void {
  sim.dragAnchor = null;
  sim.charging = false;
}

/** Where the next Mudgin starts, and with what velocity. */
function takeOff({ nextKind, aimAngle, aimPower }: Siege) {
  const speed = launchSpeed(nextKind, aimPower);
  return {
    x: LAUNCH.x,
    y: LAUNCH.y - MUDGIN_KINDS[nextKind].r,
    vx: Math.cos(aimAngle) * speed,
    vy: -Math.sin(aimAngle) * speed,
  };
}

export function fire(sim: Siege): void {
  const kind = sim.nextKind;
  const { r, hops } = MUDGIN_KINDS[kind];
  sim.proj = {
    ...takeOff(sim),
    kind,
    r,
    phase: 'fly',
    hopsLeft: hops,
    dir: 1,
    rot: 0,
    singed: false,
    t: 0,
    struck: new Set(),
    trail: [],
    whistled: false,
    style: pick(WADDLE_STYLES, sim.random),
  };
  sim.supply--;
  sim.queueIdx++;
  sim.campLaunches++;
  sim.combo = 0;
  sim.launchBlocks = 0;
  sim.launchKills = 0;
  sim.launchTouchedGround = false;
  sim.launchHitBlock = false;
  sim.styleWon.clear();
  // A new array is needed because lastArc may still hold the previous one; emptying it in place
  // would erase that path.
  sim.arc = [];
  sim.settleT = 0;
  sim.bellyV = 190 + 120 * sim.aimPower;
  sim.enter('fly');
  sim.events.push({ kind: 'launch', mudgin: kind });
}

/** The dots that show the start of the next flight. */
export function previewDots(sim: Siege): Point[] {
  const { stepSeconds, stepsPerDot } = PREVIEW;
  const steps = sim.mod === 'dark' ? PREVIEW.stepsInTheDark : PREVIEW.steps;
  const dots: Point[] = [];
  let { x, y, vx, vy } = takeOff(sim);
  // Velocity changes before position, in the same order as in the real flight. Blocks are ignored,
  // and the dots end early at the ground.
  for (let step = 1; step <= steps; step++) {
    vx += sim.windAx * stepSeconds;
    vy += GRAVITY * stepSeconds;
    x += vx * stepSeconds;
    y += vy * stepSeconds;
    if (y > GROUND_Y) break;
    if (step % stepsPerDot === 0) dots.push({ x, y });
  }
  return dots;
}

import { clamp, easeToward, lerp } from '../../../frame/maths';
import { COURT_MIDDLE, PRESS_REACH } from '../tables';
import type { Court } from './court';
import { foresee } from './flight';
import type { GravballInput } from './types';
import { servePoint } from './wells';

/** In heights per second. */
const KEY_SPEED = 1.25;
const POINTER_SPEED = 2.4;
const HOUSE_TOP_SPEED = 1.15;
/** In a long rally the house tires: from this touch on, each costs it a part of its speed. */
const HOUSE_TIRES = { from: 20, perTouch: 0.02 } as const;
/** Full presses per second. */
const PRESS_RATE = 1.6;
const PREDICTION_STEPS = 260;

export function movePaddles(court: Court, dt: number, input: GravballInput): void {
  const from = court.ppY;
  steer(court, dt, input);
  if (input.press !== 0) movePress(court, input.press * PRESS_RATE * dt);
  court.ppY = court.betweenRails(court.ppY, court.padHYou);
  court.ppVel = dt > 0 ? easeToward(court.ppVel, (court.ppY - from) / dt, 18, dt) : 0;
  moveHouse(court, dt);
}

function steer(court: Court, dt: number, { up, down }: GravballInput): void {
  if (up || down) {
    court.ppY += (Number(down) - Number(up)) * KEY_SPEED * court.h * dt;
    court.pointerTarget = null;
    court.started = true;
  } else if (court.pointerTarget !== null) {
    const most = POINTER_SPEED * court.h * dt;
    court.ppY += clamp(court.pointerTarget - court.ppY, -most, most);
  }
}

/** The paddle never moves past a shard that is coming in. */
function movePress(court: Court, by: number): void {
  const { shard, press } = court;
  const incoming = court.state === 'play' && shard.vx < 0;
  const room = (shard.x - court.r - court.padW - court.padX) / (PRESS_REACH * court.w);
  court.press = clamp(press + by, 0, incoming ? clamp(room, press, 1) : 1);
  court.started = true;
}

function moveHouse(court: Court, dt: number): void {
  const rested = court.h * Math.min((0.35 + 0.09 * court.level) * court.profile.speedMul, HOUSE_TOP_SPEED);
  const tiringTouches = Math.max(0, court.returns - HOUSE_TIRES.from + 1);
  const most = rested * Math.max(0, 1 - HOUSE_TIRES.perTouch * tiringTouches) * dt;
  court.houseAim = court.betweenRails(houseAimY(court), court.padH);
  const moved = clamp(court.houseAim - court.aiY, -most, most);
  court.aiY += moved;
  court.aiVel = dt > 0 ? moved / dt : 0;
}

/** A straight-line guess at first; with the sets it gains a prediction and loses its wobble. */
export function houseAimY(court: Court): number {
  const { shard, profile, level, h } = court;
  if (shard.vx <= 0) return lerp(court.aiY, servePoint(court).y, 0.5);

  const arrival = Math.min(0.5, (court.aiX - shard.x) / Math.max(shard.vx, 1));
  const lead = (0.25 + 0.1 * Math.min(level, 6)) * profile.leadMul;
  const guess = shard.y + shard.vy * arrival * lead;
  const foresight = clamp(court.foresight + profile.foresightAdd, 0, 1);
  const aim = foresight > 0.01 ? lerp(guess, predictIntercept(court), foresight) : guess;
  const wobble = Math.sin(1.7 * court.t) * 0.16 * h * profile.wobbleMul * Math.max(0, 1 - level / 4);
  return lerp(aim, COURT_MIDDLE * h, profile.centrePull) + wobble;
}

/** The height at which the shard will reach the house. */
export function predictIntercept(court: Court): number {
  const { houseContactX } = court;
  return foresee(court, PREDICTION_STEPS, ({ x }) => x >= houseContactX).y;
}

import { clamp } from '../../../frame/maths';
import { POINTS, SECONDS } from '../tables';
import type { Court } from './court';
import type { Side } from './types';
import { attractors } from './wells';

/** The paddle speed that gives full spin, in heights per second. */
const FULL_SWING = 1.1;
const STEEPEST_SHOT = 1.15;
/** A shot whips when the wells drive it past this multiple of the target speed. */
const WHIP_RATIO = 1.335;
/** The speed that a full swing, a full press and a catch add to a shot. */
const BOOST = { swing: 0.14, press: 0.1, release: 0.06 } as const;

function swingOf(court: Court, side: Side): number {
  return clamp((side === 'you' ? court.ppVel : court.aiVel) / (FULL_SWING * court.h), -1, 1);
}

/** Sends the shard off a paddle, `offset` from its centre, at `ratio` times the target speed. Returns the angle. */
function shoot(court: Court, side: Side, offset: number, ratio: number): number {
  const mine = side === 'you';
  const reach = (mine ? court.padHYou : court.padH) / 2 + court.r;
  const swing = swingOf(court, side);
  const angle = clamp(0.95 * clamp(offset / reach, -1, 1) + 0.3 * swing, -STEEPEST_SHOT, STEEPEST_SHOT);
  const speed = court.targetSpeed * ratio;
  court.shard.vx = Math.cos(angle) * speed * (mine ? 1 : -1);
  court.shard.vy = Math.sin(angle) * speed;
  court.shard.spin = swing;
  court.lastHitMine = mine;
  court.slingDepth = 0;
  court.shotPress = mine ? court.press : 0;
  court.whipCool = 0;
  court.prevRatio = ratio;
  return angle;
}

/** Returns a shard that is touching a paddle. */
export function deflect(court: Court, side: Side): void {
  const mine = side === 'you';
  const { x, y } = court.shard;
  const swing = Math.abs(swingOf(court, side));
  court.returns++;
  court.sinceHit = 0;
  if (mine) court.points += POINTS.return;
  const ratio = 1 + BOOST.swing * swing + (mine ? BOOST.press * court.press : 0);
  shoot(court, side, y - (mine ? court.ppY : court.aiY), ratio);
  const paddleX = mine ? court.pFaceX : court.aiX;
  court.events.push({ kind: 'return', side, x, y, paddleX, heat: court.heat, swing });
}

/** Catches a shard that is touching the player's paddle. */
export function grab(court: Court): void {
  const { x, y } = court.shard;
  court.state = 'held';
  court.caught = true;
  court.gripped = true;
  court.returns++;
  court.sinceHit = 0;
  court.holdLeft = SECONDS.hold;
  court.holdOff = clamp(y - court.ppY, -court.padHYou / 2, court.padHYou / 2);
  court.stopShardAt(x, y);
  court.events.push({ kind: 'catch', x, y, paddleX: court.pFaceX });
}

/** From 1 at the catch down to 0, when the shard leaves by itself. */
export function holdRemaining(court: Court): number {
  return clamp(court.holdLeft / SECONDS.hold, 0, 1);
}

export function stepHeld(court: Court, dt: number, catching: boolean): void {
  court.holdLeft -= dt;
  court.stopShardAt(court.myContactX, court.betweenRails(court.ppY + court.holdOff, 2 * court.r));
  court.gripped ||= catching;
  if (court.holdLeft <= 0 || (court.gripped && !catching)) releaseShard(court);
}

function releaseShard(court: Court): void {
  const { x, y } = court.shard;
  const angle = shoot(court, 'you', court.holdOff, (1 + BOOST.release) * (1 + BOOST.press * court.press));
  court.state = 'play';
  court.events.push({
    kind: 'release',
    x,
    y,
    paddleX: court.pFaceX,
    angle,
    charge: 1 - holdRemaining(court),
  });
}

/** Follows the player's shot: how deep it dips into a well, and whether it whips out of one. */
export function trackSlingshot(court: Court): void {
  const { x, y, vx, vy } = court.shard;
  for (const well of attractors(court)) {
    const depth = 1 - Math.hypot(well.x - x, well.y - y) / (1.15 * court.dRef);
    court.slingDepth = Math.max(court.slingDepth, depth);
  }
  const ratio = court.speedOverTarget;
  if (court.whipCool === 0 && ratio >= WHIP_RATIO && court.prevRatio < WHIP_RATIO) {
    court.points += POINTS.whip;
    court.whipCool = SECONDS.whipCooldown;
    court.events.push({ kind: 'whip', x, y, angle: Math.atan2(vy, vx) });
  }
  court.prevRatio = ratio;
}

import { clamp } from '../../../frame/maths';
import { between } from '../../../frame/random';
import { SECONDS, SPEED_BAND } from '../tables';
import type { Court } from './court';
import { servePoint } from './wells';

const TICKS = 3;
/** The part of the serve between two ticks. */
const TICK_GAP = 0.32;

/** `dir` is -1 toward the player, 1 toward the house. */
export function startServe(court: Court, dir: -1 | 1): void {
  court.state = 'serve';
  court.serveDir = dir;
  court.serveTimer = SECONDS.serve;
  court.serveAng = between(-0.5, 0.5, court.random);
  court.chargeStep = 0;
  court.returns = 0;
  court.sinceHit = 0;
  court.caught = false;
  court.lastHitMine = false;
  court.slingDepth = 0;
  court.shotPress = 0;
  court.whipCool = 0;
  court.prevRatio = 1;
  restAtServePoint(court);
}

/** From 0 to 1 while the serve charges. */
export function serveProgress(court: Court): number {
  return 1 - clamp(court.serveTimer / SECONDS.serve, 0, 1);
}

export function stepServe(court: Court, dt: number): void {
  restAtServePoint(court);
  court.serveTimer -= dt;
  if (court.chargeStep < TICKS && serveProgress(court) > TICK_GAP * court.chargeStep) {
    court.events.push({ kind: 'serve_tick', step: court.chargeStep++, x: court.shard.x });
  }
  if (court.serveTimer <= 0) launch(court);
}

function restAtServePoint(court: Court): void {
  const { x, y } = servePoint(court);
  court.stopShardAt(x, y);
}

function launch(court: Court): void {
  const speed = SPEED_BAND.min * court.targetSpeed;
  court.state = 'play';
  court.shard.vx = Math.cos(court.serveAng) * speed * court.serveDir;
  court.shard.vy = Math.sin(court.serveAng) * speed;
  court.prevRatio = SPEED_BAND.min;
  court.events.push({ kind: 'launch', x: court.shard.x });
}

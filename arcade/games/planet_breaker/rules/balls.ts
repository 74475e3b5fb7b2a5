import { ANGLE_UP, clamp } from '../../../frame/maths';
import { BREAKER_TUNING as T } from '../tables/tuning';
import type { BreakerBall, BreakerField } from './field';
import { ballRingContact, reflect } from './rings';

/** Sends a ball off at full speed. */
function aim(ball: BreakerBall, angle: number, speed: number): void {
  ball.walls = 0;
  ball.vx = Math.cos(angle) * speed;
  ball.vy = Math.sin(angle) * speed;
}

/** Keeps the direction. */
function setSpeed(ball: BreakerBall, speed: number): void {
  ball.walls = 0;
  const current = Math.hypot(ball.vx, ball.vy);
  if (current > 0) {
    ball.vx *= speed / current;
    ball.vy *= speed / current;
  }
}

/**
 * A ball that only runs from wall to wall would keep the player waiting for a minute: the second wall in a
 * row turns it at least this steep, as a part of its speed.
 */
const LEAST_FALL = 0.3;

function bounceOffWall(ball: BreakerBall, x: number, side: 1 | -1): void {
  ball.x = x;
  ball.vx = side * Math.abs(ball.vx);
  ball.walls++;
  const speed = Math.hypot(ball.vx, ball.vy);
  if (ball.walls < 2 || Math.abs(ball.vy) >= LEAST_FALL * speed) return;
  ball.vy = (ball.vy < 0 ? -1 : 1) * LEAST_FALL * speed;
  ball.vx = side * Math.sqrt(1 - LEAST_FALL ** 2) * speed;
}

/** Every ball on the paddle flies off, nearly straight up. */
export function launchBalls(field: BreakerField): void {
  for (const ball of field.balls) {
    if (!ball.stuck) continue;
    ball.stuck = false;
    aim(ball, ANGLE_UP + field.rand() * T.launchSpreadRad - T.launchSpreadRad / 2, field.ballSpeed);
  }
}

/** Extra balls fan out from a free ball, or straight up from the paddle while none flies. */
export function spawnBalls(field: BreakerField, count: number, life: number): void {
  const source = field.balls.find(({ stuck }) => !stuck) ?? field.balls[0];
  if (!source) return;
  const { x, y, vx, vy } = source;
  const heading = source.stuck ? ANGLE_UP : Math.atan2(vy, vx);
  for (let i = 0; i < count && field.balls.length < T.maxBalls; i++) {
    const turn = T.multiballSpreadRad + T.multiballSpreadStepRad * Math.floor(i / 2);
    const ball = { x, y, vx, vy, stuck: false, temp: true, life, walls: 0 };
    aim(ball, heading + (i % 2 === 0 ? turn : -turn), field.ballSpeed);
    field.balls.push(ball);
  }
}

export function updateBalls(field: BreakerField, dt: number): void {
  for (const ball of [...field.balls]) {
    if (ball.temp) {
      ball.life -= dt;
      if (ball.life <= 0) {
        remove(field, ball);
        continue;
      }
    }
    if (ball.stuck) {
      ball.x = field.paddleX;
      ball.y = field.rideY;
      continue;
    }
    // So short that no ball jumps over a ring.
    const steps = Math.max(1, Math.ceil((field.ballSpeed * dt) / (1.2 * field.ballR)));
    for (let i = 0; i < steps; i++) {
      if (stepBall(field, ball, dt / steps)) continue;
      loseBall(field, ball);
      break;
    }
    if (field.dead) return;
  }
}

/** One sub-step, which the first contact ends. False when it has fallen. */
function stepBall(field: BreakerField, ball: BreakerBall, seconds: number): boolean {
  const { size, ballR, layout } = field;
  ball.x += ball.vx * seconds;
  ball.y += ball.vy * seconds;

  if (ball.x < ballR) bounceOffWall(ball, ballR, 1);
  if (ball.x > size.w - ballR) bounceOffWall(ball, size.w - ballR, -1);
  if (ball.y < T.hudH + ballR) {
    ball.y = T.hudH + ballR;
    ball.vy = Math.abs(ball.vy);
  }

  if (meetsPaddle(field, ball)) {
    bounceOffPaddle(field, ball);
    return true;
  }
  if (ball.y > size.h + ballR) return false;

  const { cx, cy, coreR } = layout;
  const contact = ballRingContact(ball, ballR, field.rings, cx, cy);
  if (contact) {
    setSpeed(ball, field.ballSpeed);
    field.damageBrick(contact.ring, contact.slot, 'ball', 1);
    return true;
  }

  const d = Math.hypot(ball.x - cx, ball.y - cy);
  if (d < coreR + ballR) {
    // From the very middle a ball leaves upward.
    const [nx, ny] = d > 0 ? [(ball.x - cx) / d, (ball.y - cy) / d] : [0, -1];
    reflect(ball, nx, ny);
    ball.x = cx + nx * (coreR + ballR + 0.5);
    ball.y = cy + ny * (coreR + ballR + 0.5);
    setSpeed(ball, field.ballSpeed);
    field.damageCore(1);
  }
  return true;
}

function meetsPaddle({ paddleX, paddleW, paddleY, ballR }: BreakerField, { x, y, vy }: BreakerBall): boolean {
  const bottom = y + ballR;
  return (
    vy > 0 &&
    bottom >= paddleY - T.paddleH / 2 &&
    bottom <= paddleY + T.paddleH &&
    Math.abs(x - paddleX) <= paddleW / 2 + ballR
  );
}

/** Where the ball meets the paddle decides its direction: the player aims. */
function bounceOffPaddle(field: BreakerField, ball: BreakerBall): void {
  let offset = clamp((ball.x - field.paddleX) / (field.paddleW / 2), -1, 1);
  if (Math.abs(offset) < T.paddleMinReflectOffset) {
    offset = T.paddleMinReflectOffset * (Math.sign(ball.vx) || Math.sign(offset) || 1);
  }
  aim(ball, ANGLE_UP + offset * T.paddleReflectMaxRad, field.ballSpeed);
  ball.y = field.rideY;
  field.events.push({ kind: 'paddle_bounce' });
}

function remove(field: BreakerField, ball: BreakerBall): void {
  field.balls = field.balls.filter((other) => other !== ball);
}

/** Only the last ball costs a life: while extra balls fly, one of them becomes the main ball. */
function loseBall(field: BreakerField, ball: BreakerBall): void {
  remove(field, ball);
  if (ball.temp) return;
  const heir = field.balls.find(({ temp }) => temp);
  if (heir) {
    heir.temp = false;
    heir.life = Number.POSITIVE_INFINITY;
    return;
  }
  field.lives -= 1;
  field.active = [];
  field.projectiles = [];
  field.events.push({ kind: 'life_lost', livesLeft: field.lives });
  if (field.lives > 0) {
    field.rideNewBall();
    return;
  }
  field.dead = true;
  field.events.push({ kind: 'game_over', score: field.score });
}

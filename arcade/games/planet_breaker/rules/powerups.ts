import { retain } from '../../../frame/lists';
import type { BreakerPowerup } from '../tables/powerups';
import { BREAKER_TUNING as T } from '../tables/tuning';
import { spawnBalls } from './balls';
import type { BreakerField } from './field';

/** How far from the paddle's line a capsule is caught, above and below. */
const CATCH_ABOVE = 12;
const CATCH_BELOW = 24;
/** How far under the screen a capsule is forgotten. */
const GONE_BELOW = 20;

/** Capsules fall through rings and core; the paddle catches them with room to spare. */
export function updateCapsules(field: BreakerField, dt: number): void {
  const { capsules, paddleX, paddleY, paddleW } = field;
  const reach = paddleW / 2 + (field.mobile ? T.capsuleCatchPadMobile : T.capsuleCatchPad);
  retain(capsules, (capsule) => {
    capsule.y += T.capsuleFallSpeed * dt;
    const { x, y, def } = capsule;
    if (Math.abs(x - paddleX) < reach && y > paddleY - CATCH_ABOVE && y < paddleY + CATCH_BELOW) {
      activate(field, def);
      field.events.push({ kind: 'capsule_catch', powerup: def.id });
      return false;
    }
    return y <= field.size.h + GONE_BELOW;
  });
}

/** A power-up caught again starts its time again. */
export function activate(field: BreakerField, def: BreakerPowerup): void {
  const { effect, durationSec } = def;
  switch (effect.kind) {
    case 'weapon':
      // One weapon at a time; the same one caught again keeps its fire timer.
      field.active = field.active.filter((other) => other.def === def || other.def.effect.kind !== 'weapon');
      break;
    case 'multiball':
      spawnBalls(field, effect.count, durationSec);
      for (const ball of field.balls) if (ball.temp) ball.life = durationSec;
      break;
    case 'paddle_size':
      // `paddleMult` reads it while it is active.
      break;
    default:
      // A new kind of power-up does not compile without its rule.
      effect satisfies never;
  }
  const running = field.active.find((other) => other.def === def);
  if (running) running.remaining = durationSec;
  else field.active.push({ def, remaining: durationSec, fireCd: 0 });
}

/** The widest paddle that is active, as a multiple of the plain one. */
export function paddleMult({ active }: BreakerField): number {
  let widest = 1;
  for (const { def } of active) {
    if (def.effect.kind === 'paddle_size') widest = Math.max(widest, def.effect.mult);
  }
  return widest;
}

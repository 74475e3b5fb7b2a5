import type { Pen } from '../../../frame/draw/pen';
import { ARCADE_PALETTE } from '../../../frame/palette';
import type { BreakerBall } from '../rules/field';
import type { Piece } from './sprites';
import { BREAKER_VIEW_TUNING as V } from './tuning';

interface TrailPoint {
  x: number;
  y: number;
}

/** A puff fades to its edge, so it is drawn larger than the ball was there. */
const SOFT = 1.35;

/** The recent path of each ball, forgotten with the ball. */
export class BallTrails {
  private readonly trails = new WeakMap<BreakerBall, TrailPoint[]>();

  constructor(private readonly maxPoints: number) {}

  update(balls: readonly BreakerBall[]): void {
    for (const ball of balls) {
      let trail = this.trails.get(ball);
      if (!trail) {
        trail = [];
        this.trails.set(ball, trail);
      }
      if (ball.stuck) {
        trail.length = 0;
        continue;
      }
      const last = trail.at(-1);
      if (last && Math.hypot(ball.x - last.x, ball.y - last.y) < V.trailMinStepPx) continue;
      // A full trail gives its oldest point for the newest.
      const point = (trail.length >= this.maxPoints && trail.shift()) || { x: 0, y: 0 };
      point.x = ball.x;
      point.y = ball.y;
      trail.push(point);
    }
  }

  draw(balls: readonly BreakerBall[], ballR: number, pen: Pen<Piece>): void {
    for (const ball of balls) {
      const trail = this.trails.get(ball);
      if (!trail || trail.length < 2) continue;
      for (let j = 0; j < trail.length; j++) {
        const point = trail[j];
        const near = (j + 1) / trail.length;
        if (!point) continue;
        const r = ballR * (0.25 + 0.75 * near);
        pen.stamp(
          'puff',
          point.x,
          point.y,
          2 * SOFT * r,
          2 * SOFT * r,
          ARCADE_PALETTE.gold,
          0.06 + 0.3 * near,
        );
      }
    }
  }
}

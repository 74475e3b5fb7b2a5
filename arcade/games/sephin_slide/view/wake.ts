/*
 * Draws the trail behind the Sephin by joining neighbouring wake points with short lines, in the
 * style the level's sea names. The loop puts the current piece's ends into shared variables, then
 * calls the style, whose strokes read them. Nothing is kept after the call.
 */
import { at } from '../../../frame/lists';
import { WHITE } from '../../../frame/palette';
import type { Sea } from '../tables/seas';
import type { Projection } from './projection';
import type { SlidePen } from './sprites';

/** Points further apart, in world units, belong to different slides. */
const MAX_JOIN = 0.12;
const MARGIN_PX = 30;
const POINTS_PER_RIPPLE = 6;

export function drawWake(pen: SlidePen, view: Projection): void {
  const { wake, lvl, S } = view.run;
  const { wakeCol, sheen } = lvl.sea;
  // Screen ends of the current piece. They must be set before a style runs, since stroke takes no
  // coordinates.
  let [x0, y0, x1, y1] = [0, 0, 0, 0];
  const stroke = (width: number, color: number, alpha: number, drop = 0) =>
    pen.line(x0, y0 + drop * S, x1, y1 + drop * S, width, color, alpha);

  const styles: Record<Sea['wake'], (fade: number, weight: number, serial: number) => void> = {
    score(fade) {
      stroke(1.6, wakeCol, 0.5 * fade, -0.008);
      stroke(1.6, wakeCol, 0.5 * fade, 0.006);
    },
    glow(fade, weight) {
      stroke(5 * weight, wakeCol, 0.1 * fade);
      stroke(3.5 * weight, wakeCol, 0.22 * fade);
      stroke(2 * weight, WHITE, 0.34 * fade);
    },
    ripple(fade, weight, serial) {
      // The ring opens as the point ages, from nothing at full life to 0.05 world units at the
      // end.
      const radius = (1 - fade) * 0.05 * S;
      // Counting by serial ties a ring to its point, even if the point's index changes.
      if (serial % POINTS_PER_RIPPLE === 0) pen.ring(x1, y1 - radius / 5, radius, 1.4, wakeCol, 0.28 * fade);
      stroke(2 * weight, wakeCol, 0.22 * fade);
    },
    mirror(fade, weight) {
      stroke(7 * weight, wakeCol, 0.1 * fade);
      stroke(2, WHITE, 0.4 * fade);
    },
    gouge(fade, weight) {
      stroke(6 * weight, wakeCol, 0.5 * fade, 0.004);
      stroke(2, sheen, 0.25 * fade, -0.006);
    },
  };

  for (let i = 1; i < wake.length; i++) {
    const [from, to] = [at(wake, i - 1), at(wake, i)];
    if (Math.abs(to.x - from.x) > MAX_JOIN || !view.shows(to.x, to.x, MARGIN_PX)) continue;
    [x0, y0, x1, y1] = [view.sxOf(from.x), view.syOf(from.y), view.sxOf(to.x), view.syOf(to.y)];
    // A point with v = 0.5 gets weight 0.8.
    styles[lvl.sea.wake](to.life / to.max, 0.4 + 0.8 * to.v, to.serial);
  }
}

import { distance, type Point } from '../../../frame/maths';
import { AIM_ASSIST } from '../tables/tuning';
import { centerOf } from './entities';
import type { HulkControls, HulkRun } from './state';

function directionTo(from: Point, to: Point): Point {
  const length = distance(from, to) || 1;
  return { x: (to.x - from.x) / length, y: (to.y - from.y) / length };
}

/** The unit aim vector. The camera only shifts and scales, so it is the same on screen and in the world. */
export function aimScreenDir(
  run: HulkRun,
  { pointer, aimAssist }: Pick<HulkControls, 'pointer' | 'aimAssist'>,
): Point {
  const origin = run.diver.shoulder;
  const pointed = directionTo(origin, pointer);
  if (!aimAssist) return pointed;

  let aim = pointed;
  let bestCosine = Math.cos(AIM_ASSIST.cone);
  for (const enemy of run.enemies) {
    if (!enemy.alive) continue;
    const center = centerOf(enemy);
    const range = distance(origin, center);
    if (range < AIM_ASSIST.minRange || range > AIM_ASSIST.maxRange) continue;
    const toEnemy = directionTo(origin, center);
    const cosine = toEnemy.x * pointed.x + toEnemy.y * pointed.y;
    if (cosine <= bestCosine) continue;
    bestCosine = cosine;
    aim = toEnemy;
  }
  return aim;
}

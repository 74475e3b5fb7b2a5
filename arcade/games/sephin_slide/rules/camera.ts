import { clamp, easeToward } from '../../../frame/maths';
import type { SlideRun } from './state';

/** Where in the field the Sephin is kept: a part of its width, and world units from its top. */
const ANCHOR = { x: 0.35, y: 0.6 } as const;
/** The field's top stays between these heights above the highest and the lowest ground. */
const HEADROOM = { highest: 0.72, lowest: 0.32 } as const;
const RATE = { x: 7, y: 5, zoom: 2.5, dying: 4 } as const;
/** The view widens by `most` as the work level rises through `span` from `from`. */
const ZOOM = { from: 0.55, span: 0.6, most: 0.14 } as const;

function targetX({ x, viewW, lvl }: SlideRun): number {
  return clamp(x - ANCHOR.x * viewW, 0, Math.max(0, lvl.worldW - viewW));
}

export function followSephin(run: SlideRun, dt: number): void {
  const { minGY, maxGY } = run.lvl;
  const widening = clamp((run.workLevel - ZOOM.from) / ZOOM.span, 0, 1) * ZOOM.most * run.motionScale;
  const targetY = clamp(run.y - ANCHOR.y, minGY - HEADROOM.highest, maxGY - HEADROOM.lowest);
  run.zoom = easeToward(run.zoom, 1 + widening, RATE.zoom, dt);
  run.camX = easeToward(run.camX, targetX(run), RATE.x, dt);
  run.camY = easeToward(run.camY, targetY, RATE.y, dt);
}

export function followDying(run: SlideRun, dt: number): void {
  run.camX = easeToward(run.camX, targetX(run), RATE.dying, dt);
}

export function snapCamera(run: SlideRun): void {
  run.camX = Math.max(0, run.x - ANCHOR.x * run.viewW);
  run.camY = run.y - ANCHOR.y;
}

/** After a change of size, which may come in a pause. */
export function reframe(run: SlideRun): void {
  run.camX = targetX(run);
}

import type { Container } from 'pixi.js';
import { DOWN, LEFT, RIGHT, type UnitStep, UP } from '../grid';
import { Fingers } from './fingers';

export interface SwipeOptions {
  readonly minPx?: number;
  readonly touchOnly?: boolean;
}

/**
 * Turns drags into steps: one for every `minPx`, so a long drag can turn corners. Only the finger that came
 * down last counts.
 */
export function attachSwipe(
  container: Container,
  onSwipe: (step: UnitStep) => void,
  { minPx = 26, touchOnly = true }: SwipeOptions = {},
): Container {
  let anchor: { id: number; x: number; y: number } | null = null;
  const fingers = new Fingers(container, {
    down({ id, isMouse, x, y }) {
      if (!(touchOnly && isMouse)) anchor = { id, x, y };
    },
    move({ id, x, y }) {
      if (id !== anchor?.id) return;
      const [dx, dy] = [x - anchor.x, y - anchor.y];
      if (dx * dx + dy * dy < minPx * minPx) return;
      anchor = { id, x, y };
      if (Math.abs(dx) > Math.abs(dy)) onSwipe(dx < 0 ? LEFT : RIGHT);
      else onSwipe(dy < 0 ? UP : DOWN);
    },
  });
  return fingers.area;
}

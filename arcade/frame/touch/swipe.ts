import type { Container } from 'pixi.js';
import { DOWN, LEFT, RIGHT, type UnitStep, UP } from '../grid';
import { type Finger, Fingers } from './fingers';

export interface SwipeOptions {
  readonly minPx?: number;
  readonly touchOnly?: boolean;
}

/**
 * Turns drags into steps: one for every `minPx`, so a long drag can turn corners. Each finger is measured by
 * itself, so a stray touch neither makes a step nor stops the thumb that is steering.
 */
export function attachSwipe(
  container: Container,
  onSwipe: (step: UnitStep) => void,
  { minPx = 26, touchOnly = true }: SwipeOptions = {},
): Container {
  const anchors = new WeakMap<Finger, { x: number; y: number }>();
  const fingers = new Fingers(container, {
    move(finger) {
      const { isMouse, startX, startY, x, y } = finger;
      if (touchOnly && isMouse) return;
      const anchor = anchors.get(finger) ?? { x: startX, y: startY };
      const [dx, dy] = [x - anchor.x, y - anchor.y];
      if (dx * dx + dy * dy < minPx * minPx) return;
      anchors.set(finger, { x, y });
      if (Math.abs(dx) > Math.abs(dy)) onSwipe(dx < 0 ? LEFT : RIGHT);
      else onSwipe(dy < 0 ? UP : DOWN);
    },
  });
  return fingers.area;
}

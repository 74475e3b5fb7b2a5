import type { Container, FederatedPointerEvent, Graphics } from 'pixi.js';
import { addHitArea } from '../stagePieces';

/** One step to the side (`y` is 0) or up and down (`x` is 0). */
export interface UnitStep {
  readonly x: -1 | 0 | 1;
  readonly y: -1 | 0 | 1;
}

export interface SwipeOptions {
  readonly minPx?: number;
  readonly touchOnly?: boolean;
}

const LEFT: UnitStep = { x: -1, y: 0 };
const RIGHT: UnitStep = { x: 1, y: 0 };
const UP: UnitStep = { x: 0, y: -1 };
const DOWN: UnitStep = { x: 0, y: 1 };

/** Turns drags over the picture into steps: one for every `minPx`, so a long drag can turn corners. */
export function attachSwipe(
  container: Container,
  onSwipe: (step: UnitStep) => void,
  { minPx = 26, touchOnly = true }: SwipeOptions = {},
): Graphics {
  const area = addHitArea(container, { below: true });
  let anchor: { x: number; y: number } | null = null;
  const counts = (event: FederatedPointerEvent) => !(touchOnly && event.pointerType === 'mouse');
  const release = () => {
    anchor = null;
  };
  area.on('pointerdown', (event) => {
    if (counts(event)) anchor = { x: event.global.x, y: event.global.y };
  });
  area.on('globalpointermove', (event) => {
    if (!anchor || !counts(event)) return;
    const { x, y } = event.global;
    const [dx, dy] = [x - anchor.x, y - anchor.y];
    if (dx * dx + dy * dy < minPx * minPx) return;
    anchor = { x, y };
    if (Math.abs(dx) > Math.abs(dy)) onSwipe(dx < 0 ? LEFT : RIGHT);
    else onSwipe(dy < 0 ? UP : DOWN);
  });
  area.on('pointerup', release);
  area.on('pointerupoutside', release);
  return area;
}

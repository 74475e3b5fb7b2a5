import type { TouchEvent } from 'react';
import type { PointerPoint } from './place';

/** How long a press must last to show a tooltip. */
export const LONG_PRESS_MS = 420;
/** How far the finger may move during a long press, in pixels. */
export const LONG_PRESS_SLOP = 12;

interface LongPress {
  readonly timer: ReturnType<typeof setTimeout>;
  readonly x: number;
  readonly y: number;
  fired: boolean;
  readonly hide: () => void;
}

/** Only one long press is tracked at a time, across the whole interface. */
let pending: LongPress | undefined;

export function cancelLongPress(): void {
  if (pending) clearTimeout(pending.timer);
  pending = undefined;
}

/** The next touch anywhere closes the tooltip, whatever else it does. */
export function hideOnNextTouch(hide: () => void): void {
  document.addEventListener('touchstart', () => hide(), { capture: true, once: true, passive: true });
}

/** Lifting the finger after a long press fires an unintended click. */
export function swallowNextClick(): void {
  const swallow = (event: MouseEvent) => {
    clearTimeout(unused);
    event.stopPropagation();
    event.preventDefault();
  };
  document.addEventListener('click', swallow, { capture: true, once: true });
  const unused = setTimeout(() => document.removeEventListener('click', swallow, { capture: true }), 500);
}

/** The props of an element that shows a tooltip on long press. */
export function longPressTip(show: (point: PointerPoint) => void, hide: () => void) {
  return {
    'data-lptip': '',
    onTouchStart: ({ touches }: TouchEvent) => {
      const touch = touches[0];
      if (!touch) return;
      cancelLongPress();
      const { clientX, clientY } = touch;
      const press: LongPress = {
        x: clientX,
        y: clientY,
        fired: false,
        hide,
        timer: setTimeout(() => {
          if (pending !== press) return;
          press.fired = true;
          show({ clientX, clientY });
          hideOnNextTouch(hide);
        }, LONG_PRESS_MS),
      };
      pending = press;
    },
    onTouchMove: ({ touches }: TouchEvent) => {
      const touch = touches[0];
      if (!pending || !touch) return;
      const strayed = Math.max(Math.abs(touch.clientX - pending.x), Math.abs(touch.clientY - pending.y));
      if (strayed > LONG_PRESS_SLOP) cancelLongPress();
    },
    // An open tooltip stays open after release; a short tap acts as a normal tap.
    onTouchEnd: () => {
      if (pending?.fired) swallowNextClick();
      cancelLongPress();
    },
    onTouchCancel: () => {
      if (pending?.fired) pending.hide();
      cancelLongPress();
    },
  };
}

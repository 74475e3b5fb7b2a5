import { useLayoutEffect, useRef } from 'react';

/**
 * The cards make everything under them inert, which takes its focus away. When the last one is closed by key, the focus
 * returns, or a running arcade game would stay paused and hear no keys.
 */
export function useReturningFocus(covered: boolean): void {
  const holder = useRef<Element | null>(null);
  /** The last key that was pressed on the cards; null after a tap or a click. */
  const key = useRef<string | null>(null);
  useLayoutEffect(() => {
    if (covered) {
      const note = (press: Event) => {
        key.current = press instanceof KeyboardEvent ? press.key : null;
      };
      window.addEventListener('keydown', note, true);
      window.addEventListener('pointerdown', note, true);
      return () => {
        window.removeEventListener('keydown', note, true);
        window.removeEventListener('pointerdown', note, true);
      };
    }
    // Whoever goes on pressing Space after a reflex test would begin the next search.
    const isStopped = key.current === ' ' && holder.current?.matches('[data-hotkey]');
    if (key.current !== null && !isStopped && holder.current instanceof HTMLElement) {
      holder.current.focus({ preventScroll: true });
    }
    return () => {
      const { activeElement } = document;
      // A button that was pressed with the pointer has the focus for a moment longer.
      holder.current = activeElement?.matches('button:not(:focus-visible)') ? null : activeElement;
    };
  }, [covered]);
}

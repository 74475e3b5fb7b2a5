import { useLayoutEffect, useRef } from 'react';

/**
 * The cards make everything under them inert, which takes its focus away. When the last one is closed by key, the focus
 * returns, or a running arcade game would stay paused and hear no keys.
 */
export function useReturningFocus(covered: boolean): void {
  const holder = useRef<Element | null>(null);
  const closedByKey = useRef(false);
  useLayoutEffect(() => {
    if (covered) {
      const note = ({ type }: Event) => {
        closedByKey.current = type === 'keydown';
      };
      window.addEventListener('keydown', note, true);
      window.addEventListener('pointerdown', note, true);
      return () => {
        window.removeEventListener('keydown', note, true);
        window.removeEventListener('pointerdown', note, true);
      };
    }
    if (closedByKey.current && holder.current instanceof HTMLElement) {
      holder.current.focus({ preventScroll: true });
    }
    return () => {
      const { activeElement } = document;
      // A button that was pressed with the pointer has the focus for a moment longer. So has a search that has found a
      // reflex test, and the next Space would search on.
      const isDone = activeElement?.matches('button:not(:focus-visible), [data-hotkey]');
      holder.current = isDone ? null : activeElement;
    };
  }, [covered]);
}

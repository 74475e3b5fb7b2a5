import { type RefObject, useEffect } from 'react';

/**
 * Gives the focus to `element` when the control inside it that had the focus is tapped, disabled or removed.
 * It would otherwise go to the page, and the game would pause or stop hearing keys.
 */
export function useFocusFallback(element: RefObject<HTMLElement | null>): void {
  useEffect(() => {
    const root = element.current;
    if (!root) return;
    let focused: Element | null = null;
    const isLost = (control: Element) => !control.isConnected || control.matches(':disabled');
    const remember = () => {
      focused = document.activeElement;
    };
    const observer = new MutationObserver(() => {
      const movedOn = document.activeElement !== focused && document.activeElement !== document.body;
      if (focused && isLost(focused) && !movedOn) root.focus({ preventScroll: true });
    });
    // The game screen blurs every button after a tap or a mouse click. One pressed by a key keeps the focus.
    const takeBack = ({ detail }: MouseEvent) => {
      if (detail > 0 && root.contains(document.activeElement)) root.focus({ preventScroll: true });
    };
    root.addEventListener('focusin', remember);
    root.addEventListener('click', takeBack);
    observer.observe(root, { subtree: true, childList: true, attributeFilter: ['disabled'] });
    return () => {
      root.removeEventListener('focusin', remember);
      root.removeEventListener('click', takeBack);
      observer.disconnect();
    };
  }, [element]);
}

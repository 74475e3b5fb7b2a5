import { useEffect, useEffectEvent } from 'react';

/** What takes the keys for itself. Boxes and sliders keep the focus after a press, but nobody types into them. */
export const TYPED_FIELD = 'input:not([type="checkbox"], [type="range"]), textarea, select';

/** Whether a press is left for the page: no field or arcade game takes it, and no card has used it and is gone by now. */
export function isForPage({ target, defaultPrevented }: KeyboardEvent): boolean {
  if (defaultPrevented) return false;
  if (!(target instanceof HTMLElement)) return true;
  return !target.isContentEditable && target.closest(`${TYPED_FIELD}, .arcade-surface`) === null;
}

/** Hands on the presses that are left for the page. `onKey` returns whether it had a use for one. */
export function usePageKeys(onKey: (key: string) => boolean): void {
  const handleEvent = useEffectEvent((press: KeyboardEvent) => {
    if (isForPage(press) && onKey(press.key)) press.preventDefault();
  });
  useEffect(() => {
    const listener = (press: KeyboardEvent) => handleEvent(press);
    document.addEventListener('keydown', listener);
    return () => document.removeEventListener('keydown', listener);
  }, []);
}

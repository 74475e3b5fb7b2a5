import { useEffect, useEffectEvent } from 'react';

/** Elements that consume typing. Checkboxes and sliders keep the focus after a press, but nobody types into them. */
export const TYPED_FIELD = 'input:not([type="checkbox"], [type="range"]), textarea, select';

/**
 * Whether a key press is for the page: not aimed at a field or an arcade game, and not already handled by a
 * card.
 */
export function isForPage({ target, defaultPrevented }: KeyboardEvent): boolean {
  if (defaultPrevented) return false;
  if (!(target instanceof HTMLElement)) return true;
  return !target.isContentEditable && target.closest(`${TYPED_FIELD}, .arcade-surface`) === null;
}

/**
 * Whether a press belongs to the browser or the system, as Ctrl+3 does. Only the player's own bindings may take it. With
 * AltGr, some keyboards type ordinary characters.
 */
export const isShortcut = (press: KeyboardEvent): boolean =>
  (press.ctrlKey || press.altKey || press.metaKey) && !press.getModifierState('AltGraph');

/**
 * Whether a key is held down where that is one press. Typing and playing go on meanwhile, and so does whatever an arrow
 * key scrolls.
 */
export function isHeldDown({ repeat, key, target }: KeyboardEvent): boolean {
  if (!repeat || !(target instanceof Element)) return false;
  if (key === 'Escape') return true;
  if (key === 'Enter') return target.closest('textarea, .arcade-surface') === null;
  return key.length === 1 && target.closest(`${TYPED_FIELD}, .arcade-surface`) === null;
}

/** Listens for key presses that are for the page. `onKey` returns whether it handled the key. */
export function usePageKeys(onKey: (key: string) => boolean): void {
  const handleEvent = useEffectEvent((press: KeyboardEvent) => {
    if (isForPage(press) && !isShortcut(press) && onKey(press.key)) press.preventDefault();
  });
  useEffect(() => {
    const listener = (press: KeyboardEvent) => handleEvent(press);
    document.addEventListener('keydown', listener);
    return () => document.removeEventListener('keydown', listener);
  }, []);
}

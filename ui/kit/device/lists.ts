import { isShortcut } from './pageKeys';

/**
 * A list keeps the focus after it was opened with the pointer, and the next hotkey would change its choice. The key goes
 * to the page instead, unless the list was reached by key. Returns a cleanup function.
 */
export function releaseLists(): () => void {
  let pressed: EventTarget | null = null;
  const note = ({ target }: Event) => {
    // A press on a label gives its list the focus.
    pressed = (target instanceof Element && target.closest('label')?.control) || target;
  };
  const release = (press: KeyboardEvent) => {
    const { target, key } = press;
    // Lists are reached by key from now on.
    if (key === 'Tab') pressed = null;
    // Arrows go on choosing. While the list is open, the page hears no keys.
    if (!(target instanceof HTMLSelectElement) || target !== pressed || key.length > 1) return;
    press.stopImmediatePropagation();
    target.blur();
    const isHandled = !document.body.dispatchEvent(new KeyboardEvent('keydown', press));
    if (isHandled || !isShortcut(press)) press.preventDefault();
  };
  window.addEventListener('pointerdown', note, true);
  window.addEventListener('keydown', release, true);
  return () => {
    window.removeEventListener('pointerdown', note, true);
    window.removeEventListener('keydown', release, true);
  };
}

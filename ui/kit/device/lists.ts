/**
 * A list keeps the focus after it was opened with the pointer, and the next hotkey would change its choice. The key goes
 * to the page instead, unless the list was reached by key. Returns a cleanup function.
 */
export function releaseLists(): () => void {
  let opened: EventTarget | null = null;
  const note = ({ target }: Event) => {
    opened = target;
  };
  const release = (press: KeyboardEvent) => {
    const { target, key } = press;
    // Arrows go on choosing. While the list is open, the page hears no keys.
    if (!(target instanceof HTMLSelectElement) || target !== opened || key.length > 1) return;
    press.preventDefault();
    press.stopImmediatePropagation();
    target.blur();
    document.body.dispatchEvent(new KeyboardEvent('keydown', press));
  };
  window.addEventListener('pointerdown', note, true);
  window.addEventListener('keydown', release, true);
  return () => {
    window.removeEventListener('pointerdown', note, true);
    window.removeEventListener('keydown', release, true);
  };
}

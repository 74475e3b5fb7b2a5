import { useEffect, useEffectEvent } from 'react';

/**
 * Hands on every key that nobody types into a field, except under a card, which may be gone before the key it has
 * used arrives here. `onKey` returns whether it had a use for it.
 */
export function useKeys(covered: boolean, onKey: (key: string) => boolean): void {
  const press = useEffectEvent((event: KeyboardEvent) => {
    if (covered || event.defaultPrevented || isTyping(event.target)) return;
    if (onKey(event.key)) event.preventDefault();
  });
  useEffect(() => {
    const listen = (event: KeyboardEvent) => press(event);
    document.addEventListener('keydown', listen);
    return () => document.removeEventListener('keydown', listen);
  }, []);
}

function isTyping(target: EventTarget | null): boolean {
  return (
    target instanceof HTMLElement &&
    (target.isContentEditable || ['INPUT', 'TEXTAREA', 'SELECT'].includes(target.tagName))
  );
}

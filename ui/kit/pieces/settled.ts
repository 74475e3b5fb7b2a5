import { startTransition, useEffect, useState } from 'react';

/**
 * False during a screen's first render. A long list shows its first rows at once and the rest in a deferred
 * render.
 */
export function useSettled(): boolean {
  const [settled, setSettled] = useState(false);
  useEffect(() => startTransition(() => setSettled(true)), []);
  return settled;
}

/** More rows than any screen shows at a time. */
export const FIRST_ROWS = 24;

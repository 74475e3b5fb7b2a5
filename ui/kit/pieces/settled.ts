import { startTransition, useEffect, useState } from 'react';

/**
 * False for the first picture of a screen. A long list shows its beginning at once, and the rest as soon as
 * nobody waits for anything else.
 */
export function useSettled(): boolean {
  const [settled, setSettled] = useState(false);
  useEffect(() => startTransition(() => setSettled(true)), []);
  return settled;
}

/** More rows than any screen shows at a time. */
export const FIRST_ROWS = 24;

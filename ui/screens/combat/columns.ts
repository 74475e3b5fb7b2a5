import { useSyncExternalStore } from 'react';
import { matchesMedia } from '../../kit/device';

const NARROW = '(max-width: 720px)';

function onNarrowChange(changed: () => void): () => void {
  const query = globalThis.matchMedia?.(NARROW);
  query?.addEventListener('change', changed);
  return () => query?.removeEventListener('change', changed);
}

/** The maximum number of cards per row on this screen. */
export function useCardColumnCap(): number {
  return useSyncExternalStore(
    onNarrowChange,
    () => (matchesMedia(NARROW) ? 2 : 5),
    () => 5,
  );
}

/** The column count that balances the rows: seven cards are split four and three, never five and two. */
export function balancedColumns(count: number, cap: number): number {
  if (count <= 1) return 1;
  return Math.ceil(count / Math.ceil(count / cap));
}

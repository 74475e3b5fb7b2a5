import { useSyncExternalStore } from 'react';
import { matchesMedia } from '../../kit/device';

const NARROW = '(max-width: 720px)';

function onNarrowChange(changed: () => void): () => void {
  const query = globalThis.matchMedia?.(NARROW);
  query?.addEventListener('change', changed);
  return () => query?.removeEventListener('change', changed);
}

/** The most cards that stand side by side on this screen. */
export function useCardColumnCap(): number {
  return useSyncExternalStore(
    onNarrowChange,
    () => (matchesMedia(NARROW) ? 2 : 5),
    () => 5,
  );
}

/** As many columns as make the rows equally full: seven cards stand four and three, never five and two. */
export function balancedColumns(count: number, cap: number): number {
  if (count <= 1) return 1;
  return Math.ceil(count / Math.ceil(count / cap));
}

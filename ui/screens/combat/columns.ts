import { MEDIA, useMedia } from '../../kit/device';

/** The maximum number of cards per row on this screen. */
export function useCardColumnCap(): number {
  return useMedia(MEDIA.narrow) ? 2 : 5;
}

/** The column count that balances the rows: seven cards are split four and three, never five and two. */
export function balancedColumns(count: number, cap: number): number {
  if (count <= 1) return 1;
  return Math.ceil(count / Math.ceil(count / cap));
}

import type { ManualCombatView } from '../../../Engine/host/api';
import { MEDIA, useMedia } from '../../kit/device';

/** How many full-size cards fit above the orders on a tall phone. */
const MAX_FULL_CARDS = 5;
/** Nearly every fight of a larger party needs compact cards, so it keeps them between fights. */
const MAX_FULL_PARTY = 3;

/** The maximum number of cards per row on this screen. */
export function useCardColumnCap(): number {
  const narrow = useMedia(MEDIA.narrow);
  const landscape = useMedia(MEDIA.landscape);
  return narrow && !landscape ? 2 : 5;
}

/** Whether the cards must be compact to fit on this screen. In a fight the log then shrinks too. */
export function useCompactCards(partySize: number, fight: ManualCombatView | null): boolean {
  const narrow = useMedia(MEDIA.narrow);
  const short = useMedia(MEDIA.short);
  const fighters = fight ? fight.enemyUnits.length + fight.partyUnits.length : 0;
  return narrow && (short || partySize > MAX_FULL_PARTY || fighters > MAX_FULL_CARDS);
}

/** The column count that balances the rows: seven cards are split four and three, never five and two. */
export function balancedColumns(count: number, cap: number): number {
  if (count <= 1) return 1;
  return Math.ceil(count / Math.ceil(count / cap));
}

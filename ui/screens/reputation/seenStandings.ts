import { localStore } from '../../../platform/storage';

export type Standings = Readonly<Record<string, number>>;

const keyOf = (saveId: string): string => `kestrune.rep.seen.${saveId}`;

/** The standings as the player last saw them in this save. Unreadable data counts as empty. */
export function readSeenStandings(saveId: string): Readonly<Record<string, unknown>> {
  try {
    const stored: unknown = JSON.parse(localStore.read(keyOf(saveId)) ?? 'null');
    return typeof stored === 'object' && stored !== null ? { ...stored } : {};
  } catch {
    return {};
  }
}

/** The slot now holds another run: the one in `fromSlot`, or a new one. */
export function replaceSeenStandings(saveId: string, fromSlot?: string): void {
  const seen = fromSlot === undefined ? null : localStore.read(keyOf(fromSlot));
  if (seen === null) localStore.remove(keyOf(saveId));
  else localStore.write(keyOf(saveId), seen);
}

export function writeSeenStandings(saveId: string, standings: Standings): void {
  localStore.write(keyOf(saveId), JSON.stringify(standings));
}

import type { GameServices } from '../../frame/contract';

export type RosterStorage = GameServices['storage'];

export const FIGHT_ROSTER_KEY = 'kestrune.fight.roster';

/** The names of the rivals beaten on this device. A damaged entry unlocks nobody. */
export function loadFightRoster(storage: RosterStorage): string[] {
  try {
    const saved: unknown = JSON.parse(storage.read(FIGHT_ROSTER_KEY) ?? '[]');
    return Array.isArray(saved) ? saved.filter((name) => typeof name === 'string') : [];
  } catch {
    return [];
  }
}

export function saveFightRoster(storage: RosterStorage, names: readonly string[]): void {
  storage.write(FIGHT_ROSTER_KEY, JSON.stringify(names));
}

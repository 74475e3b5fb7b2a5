import type { RosterEntry } from '../../Engine/host/api';

/** Somebody who waits in the guildhall and may play on the cabinet. */
export type CabinetGamer = Pick<RosterEntry, 'instanceId' | 'name' | 'raceId' | 'raceForm' | 'accent'> & {
  readonly gamingLevel: number;
};

/** A skill is a record with a level or, in older saves, the bare level. */
export function gamingLevelOf(entry: { readonly skills?: Readonly<Record<string, unknown>> }): number {
  const gaming = entry.skills?.gaming;
  if (typeof gaming === 'number') return gaming;
  const level = typeof gaming === 'object' && gaming !== null && 'level' in gaming ? gaming.level : null;
  return typeof level === 'number' ? level : 1;
}

/** The living members who are not in the party, in the guildhall's order. */
export function benchedGamers(roster: readonly RosterEntry[]): CabinetGamer[] {
  return roster
    .filter(({ inParty, deathState }) => !inParty && deathState === 'alive')
    .map((entry) => ({
      instanceId: entry.instanceId,
      name: entry.name,
      gamingLevel: gamingLevelOf(entry),
      raceId: entry.raceId,
      raceForm: entry.raceForm,
      accent: entry.accent,
    }));
}

import type { CrafterView } from '../../../Engine/host/api';
import { idWords } from '../../kit/words';

export const GATHERING_PROFESSIONS: ReadonlySet<string> = new Set([
  'mining',
  'herbalism',
  'woodcutting',
  'fishing',
  'archaeology',
  'butchery',
  'computing',
]);

export interface FoundCrafters {
  readonly party: readonly CrafterView[];
  readonly bench: readonly CrafterView[];
  /** Members of the party who know no profession. */
  readonly idle: readonly string[];
}

/**
 * Who fits the query, and with which professions: all of them when the name, race or class does, else those
 * that are named by it.
 */
export function findCrafters(crafters: readonly CrafterView[], text: string): FoundCrafters {
  const query = text.trim().toLowerCase();
  const found = crafters.flatMap((crafter) => {
    const { name, raceId, classId, professions } = crafter;
    const fits = `${name} ${raceId} ${classId}`.toLowerCase().includes(query);
    const shown = fits ? professions : professions.filter(({ id }) => idWords(id).includes(query));
    return shown.length > 0 ? [{ ...crafter, professions: shown }] : [];
  });
  const byName = new Intl.Collator();
  return {
    party: found.filter(({ inParty }) => inParty),
    bench: found.filter(({ inParty }) => !inParty).toSorted((a, b) => byName.compare(a.name, b.name)),
    idle: crafters
      .filter(({ inParty, professions }) => inParty && professions.length === 0)
      .map(({ name }) => name),
  };
}

export interface Jeweler extends Pick<CrafterView, 'instanceId' | 'name' | 'inParty'> {
  readonly level: number;
}

/** Who could work on gems now, the best first. */
export function jewelersAmong(crafters: readonly CrafterView[]): Jeweler[] {
  const byName = new Intl.Collator();
  return crafters
    .filter(({ deathState }) => (deathState ?? 'alive') === 'alive')
    .flatMap(({ instanceId, name, inParty, professions }) => {
      const craft = professions.find(({ id }) => id === 'jewelcrafting');
      return craft ? [{ instanceId, name, inParty, level: craft.level }] : [];
    })
    .toSorted((a, b) => b.level - a.level || byName.compare(a.name, b.name));
}

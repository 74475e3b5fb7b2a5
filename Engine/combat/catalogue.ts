import content from '../../Data/abilities.json';
import type { Ability, AbilityCatalogue, Buff } from '../types';

let tables = lookUps(content);

function lookUps({ abilities, buffs }: AbilityCatalogue) {
  // Skip the banner lines between the groups of abilities.
  const records = Object.values(abilities).filter((entry) => typeof entry !== 'string');
  return {
    abilities: new Map(records.map((ability) => [ability.id, ability])),
    buffs: new Map(Object.entries(buffs)),
    buffTable: buffs,
    known: new WeakMap<readonly string[], readonly Ability[]>(),
  };
}

/** Replaces the abilities and buffs that combat looks up, until the game's own are set again. */
export function setCatalogue(catalogue: AbilityCatalogue = content): void {
  tables = lookUps(catalogue);
}

export function abilityById(id: string): Ability | undefined {
  return tables.abilities.get(id);
}

/**
 * The records for a fighter's ability ids, skipping unknown ones. Cached per list: it is needed for every
 * choice and every hit.
 */
export function abilitiesIn(ids: readonly string[]): readonly Ability[] {
  const known = tables.known.get(ids);
  if (known) return known;
  const abilities = ids.flatMap((id) => abilityById(id) ?? []);
  tables.known.set(ids, abilities);
  return abilities;
}

export function buffById(id = ''): Buff | undefined {
  return tables.buffs.get(id);
}

export function allBuffs(): AbilityCatalogue['buffs'] {
  return tables.buffTable;
}

/** An ability's name in the combat log, which is shorter than its title. */
export function spokenName(abilityId: string): string {
  return abilityId.replaceAll('_', ' ');
}

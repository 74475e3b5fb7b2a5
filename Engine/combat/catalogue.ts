import content from '../../Data/abilities.json';
import type { Ability, AbilityCatalogue, Buff } from '../types';

let tables = lookUps(content);

function lookUps({ abilities, buffs }: AbilityCatalogue) {
  // Banner lines stand between the groups of abilities.
  const records = Object.values(abilities).filter((entry) => typeof entry !== 'string');
  return {
    abilities: new Map(records.map((ability) => [ability.id, ability])),
    buffs: new Map(Object.entries(buffs)),
    buffTable: buffs,
    known: new WeakMap<readonly string[], readonly Ability[]>(),
  };
}

/** Fights look abilities and buffs up here alone. Another catalogue stands until the game's own is put back. */
export function setCatalogue(catalogue: AbilityCatalogue = content): void {
  tables = lookUps(catalogue);
}

export function abilityById(id: string): Ability | undefined {
  return tables.abilities.get(id);
}

/**
 * The records behind a fighter's list of abilities, without those the game does not know. The same list
 * is asked for at every choice and every hit, so it is looked up once.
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

/** How the fight's lines name an ability: they are shorter than its title. */
export function spokenName(abilityId: string): string {
  return abilityId.replaceAll('_', ' ');
}

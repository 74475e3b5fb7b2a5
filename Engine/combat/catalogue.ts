import content from '../../Data/abilities.json';
import type { Ability, AbilityCatalogue, Buff } from '../types';

let abilities: ReadonlyMap<string, Ability>;
let buffs: AbilityCatalogue['buffs'];
let buffMap: ReadonlyMap<string, Buff>;
setCatalogue();

/** Fights look abilities and buffs up here alone. Another catalogue stands until the game's own is put back. */
export function setCatalogue(catalogue: AbilityCatalogue = content): void {
  // Banner lines stand between the groups of abilities.
  abilities = new Map(
    Object.entries(catalogue.abilities).flatMap(([id, entry]) =>
      typeof entry === 'string' ? [] : [[id, entry]],
    ),
  );
  buffs = catalogue.buffs;
  buffMap = new Map(Object.entries(buffs));
}

export function abilityById(id: string): Ability | undefined {
  return abilities.get(id);
}

export function buffById(id = ''): Buff | undefined {
  return buffMap.get(id);
}

export function allBuffs(): AbilityCatalogue['buffs'] {
  return buffs;
}

/** How the fight's lines name an ability: they are shorter than its title. */
export function spokenName(abilityId: string): string {
  return abilityId.replaceAll('_', ' ');
}

import content from '../../Data/abilities.json';
import { own } from '../own';
import type { Ability, AbilityCatalogue, Buff } from '../types';

let catalogue: AbilityCatalogue = content;

/** Fights look abilities and buffs up here alone. Another catalogue stands until the game's own is put back. */
export function setCatalogue(next: AbilityCatalogue = content): void {
  catalogue = next;
}

/** Undefined for an id the game does not know, and for the banner lines between groups. */
export function abilityById(id: string): Ability | undefined {
  const entry = own(catalogue.abilities, id);
  return typeof entry === 'object' ? entry : undefined;
}

export function buffById(id: string | undefined): Buff | undefined {
  return own(catalogue.buffs, id);
}

export function allBuffs(): AbilityCatalogue['buffs'] {
  return catalogue.buffs;
}

/** How the fight's lines name an ability: they are shorter than its title. */
export function spokenName(abilityId: string): string {
  return abilityId.replaceAll('_', ' ');
}

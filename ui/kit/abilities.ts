import table from '../../Data/abilities.json';
import type { Ability } from '../../Engine/types';
import { own } from './own';

export function abilityById(id: string): Ability | undefined {
  const found = own(table.abilities, id);
  // The table has string entries between its groups.
  return typeof found === 'object' ? found : undefined;
}

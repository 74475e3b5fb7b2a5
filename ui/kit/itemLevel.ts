import type { ItemTemplate } from '../../Engine/types';

/** The level that an item asks for and this character has not reached yet; null when nothing is in the way. */
export function levelWanting(item: Pick<ItemTemplate, 'reqLevel'> | undefined, level = 1): number | null {
  const needed = item?.reqLevel ?? 0;
  return needed > level ? needed : null;
}

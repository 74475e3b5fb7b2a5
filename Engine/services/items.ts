import { DataStore, Loader } from '../datalayer';
import type { ItemTemplate } from '../types';

const loaded = new WeakMap<object, ItemTemplate | null>();

/** The item as currently stored. Cached until it is written: shop lists look up hundreds. */
export function loadItem(itemId: string): ItemTemplate | null {
  const key = `templates/items/${itemId}`;
  const stored = DataStore.stored(key);
  const known = stored && loaded.get(stored);
  if (known !== undefined) return known;
  const item = Loader.load(key, 'item').data;
  if (stored) loaded.set(stored, item);
  return item;
}

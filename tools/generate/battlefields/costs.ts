import type { ItemQty } from '../../../Engine/types';

/** Materials by item id. */
export type Costs = Readonly<Record<string, number>>;

export const itemList = (costs: Costs): ItemQty[] =>
  Object.entries(costs).map(([itemId, qty]) => ({ itemId, qty }));

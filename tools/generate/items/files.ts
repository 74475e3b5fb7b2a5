import ammo from '../../../Data/items/ammo.json';
import armor from '../../../Data/items/armor.json';
import artifacts from '../../../Data/items/artifacts.json';
import consumables from '../../../Data/items/consumables.json';
import materials from '../../../Data/items/materials.json';
import mounts from '../../../Data/items/mounts.json';
import pets from '../../../Data/items/pets.json';
import quest from '../../../Data/items/quest.json';
import sharkCards from '../../../Data/items/shark_card.json';
import shipParts from '../../../Data/items/ship_part.json';
import socketables from '../../../Data/items/socketables.json';
import trinkets from '../../../Data/items/trinkets.json';
import weapons from '../../../Data/items/weapons.json';
import type { ItemTemplate, ItemType } from '../../../Engine/types';

export interface ItemFile {
  /** The file's name under `Data/items`. */
  readonly file: string;
  readonly type: ItemType;
  readonly items: Readonly<Record<string, ItemTemplate>>;
}

export const ITEM_FILES: readonly ItemFile[] = [
  { file: 'ammo', type: 'ammo', items: ammo.items },
  { file: 'armor', type: 'armor', items: armor.items },
  { file: 'artifacts', type: 'artifact', items: artifacts.items },
  { file: 'consumables', type: 'consumable', items: consumables.items },
  { file: 'materials', type: 'material', items: materials.items },
  { file: 'mounts', type: 'mount', items: mounts.items },
  { file: 'pets', type: 'pet', items: pets.items },
  { file: 'quest', type: 'quest', items: quest.items },
  { file: 'shark_card', type: 'shark_card', items: sharkCards.items },
  { file: 'ship_part', type: 'ship_part', items: shipParts.items },
  { file: 'socketables', type: 'socketable', items: socketables.items },
  { file: 'trinkets', type: 'trinket', items: trinkets.items },
  { file: 'weapons', type: 'weapon', items: weapons.items },
];

/** All items of all files, as authored. */
export const ITEMS: Readonly<Record<string, ItemTemplate>> = Object.assign(
  {},
  ...ITEM_FILES.map(({ items }) => items),
);

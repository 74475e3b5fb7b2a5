/*
 * Turns an item id and a catalog into the flat view that the item tooltip renders, and puts an
 * item's use and kind into words. buildItemView starts from the catalog's template, fills the
 * sockets with gems from the same catalog and lets the screen's overrides win. An id that the
 * catalog lacks still gives a view, with little more than a name. describeOnUse and itemTypeLabel
 * return undefined when there is nothing to say, and the tooltip then omits that text.
 */
import type { ItemTemplate, ItemUseEffect } from '../../../Engine/types';
import { own } from '../own';
import { titleCaseId } from '../words';
import { ARMOR_TYPE_LABELS, labelOf, WEAPON_TYPE_LABELS } from './labels';

export type ItemCatalog = Readonly<Record<string, ItemTemplate>>;

/** A gem in its socket. */
export interface SocketedGem extends Pick<ItemTemplate, 'quality' | 'statBonuses'> {
  readonly name: string;
}

/** What the tooltip of an item shows. */
export interface ItemView
  extends Partial<
    Pick<
      ItemTemplate,
      | 'quality'
      | 'slot'
      | 'weaponType'
      | 'armorType'
      | 'itemLevel'
      | 'reqLevel'
      | 'minDamage'
      | 'maxDamage'
      | 'weaponSpeed'
      | 'statBonuses'
      | 'tags'
      | 'description'
      | 'onUse'
    >
  > {
  readonly name: string;
  /**
   * The template's type under another name; itemTypeLabel goes by it when there is no weapon type.
   */
  readonly itemType?: ItemTemplate['type'] | undefined;
  /** Whole copper. */
  readonly value?: number | undefined;
  /** What a shop pays; shown instead of the value. */
  readonly sellValue?: number | undefined;
  /** One element for each socket; null while it is empty. */
  readonly socketInfo?: readonly (SocketedGem | null)[] | undefined;
  readonly note?: string | undefined;
}

/** A screen's overrides of the catalog data. A field given as undefined is cleared. */
export interface ItemViewOverrides extends Partial<ItemView> {
  /**
   * Sets the length of socketInfo, so gems beyond this count are not shown.
   */
  readonly sockets?: number | undefined;
  /**
   * Item ids by socket index; null or a missing element leaves that socket empty.
   */
  readonly gems?: readonly (string | null)[] | undefined;
}

export function buildItemView(
  itemId: string,
  catalog: ItemCatalog,
  overrides: ItemViewOverrides = {},
): ItemView {
  // With an empty template the fields below are undefined and the name is made from the id:
  // iron_ore becomes "Iron Ore".
  const template: Partial<ItemTemplate> = own(catalog, itemId) ?? {};
  // Sockets and gems are taken out here so that they do not end up in the view themselves; they
  // reach it as socketInfo.
  const { sockets = 0, gems = [], ...rest } = overrides;
  // The overrides are spread last, so even an undefined one replaces the template's field: value:
  // undefined removes the price.
  return {
    name: template.name || titleCaseId(itemId),
    quality: template.quality,
    itemType: template.type,
    slot: template.slot,
    weaponType: template.weaponType,
    armorType: template.armorType,
    itemLevel: template.itemLevel,
    reqLevel: template.reqLevel,
    minDamage: template.minDamage,
    maxDamage: template.maxDamage,
    weaponSpeed: template.weaponSpeed,
    statBonuses: Object.keys(template.statBonuses ?? {}).length > 0 ? template.statBonuses : undefined,
    tags: template.tags,
    description: template.description,
    onUse: template.onUse,
    value: template.value,
    socketInfo:
      sockets > 0
        ? Array.from({ length: sockets }, (_, socket) => socketedGem(gems[socket], catalog))
        : undefined,
    ...rest,
  };
}

function socketedGem(gemId: string | null | undefined, catalog: ItemCatalog): SocketedGem | null {
  if (!gemId) return null;
  const gem = own(catalog, gemId);
  // A gem that the catalog lacks still fills its socket, under its id and without bonuses.
  return { name: gem?.name || gemId, quality: gem?.quality, statBonuses: gem?.statBonuses };
}

/** What using the item does, in a few words. */
export function describeOnUse(onUse: ItemUseEffect | null | undefined): string | undefined {
  if (!onUse) return undefined;
  const words = [
    effectWords(onUse),
    onUse.target === 'party' && '(Party)',
    onUse.outOfCombatOnly && '(Out of Combat)',
  ];
  // Parts that do not apply are false or undefined and drop out; if none is left, the empty string
  // becomes undefined.
  return words.filter(Boolean).join(' ') || undefined;
}

function effectWords(onUse: ItemUseEffect): string | undefined {
  switch (onUse.type) {
    case 'heal':
      return `Restores ${amountOf(onUse)} health`;
    case 'mana':
      return `Restores ${amountOf(onUse)} mana`;
    case 'buff':
      return `Applies ${onUse.buffId || 'a buff'}`;
    case 'weapon_buff':
      return 'Enchants weapon temporarily';
    default:
      return undefined;
  }
}

function amountOf({ percent, minFlat, maxFlat, flat }: ItemUseEffect): string {
  // The percentage is a fraction, so 0.5 gives "50% of" and the sentence reads "Restores 50% of
  // mana". Zero counts as no percentage and falls through to the flat amounts.
  if (percent) return `${Math.round(percent * 100)}% of`;
  // The range wins over a single amount: 20 and 30 give "20–30". With neither, a question mark
  // stands in.
  return minFlat === undefined ? String(flat ?? '?') : `${minFlat}–${maxFlat}`;
}

/** What kind of thing the item is; none for kinds that explain themselves. */
export function itemTypeLabel({
  itemType,
  weaponType,
  armorType,
  tags = [],
}: Pick<ItemView, 'itemType' | 'weaponType' | 'armorType' | 'tags'>): string | undefined {
  // The weapon type decides before the item type; a weapon without one ends in the default case
  // and gets no label.
  if (weaponType) return labelOf(WEAPON_TYPE_LABELS, weaponType);
  switch (itemType) {
    case 'armor':
      // Checked before the armor type, so a heavy buckler reads "Shield" and not "Heavy Armor".
      if (tags.includes('shield')) return 'Shield';
      if (armorType) return labelOf(ARMOR_TYPE_LABELS, armorType);
      return tags.includes('mail') ? 'Mail' : 'Armor';
    case 'ammo':
      // Tags are lower case and labels are not: the tag "bolt" gives "Bolt". With several matching
      // tags, the order of this list decides.
      return ['Arrow', 'Bolt', 'Bullet'].find((kind) => tags.includes(kind.toLowerCase())) ?? 'Ammo';
    case 'consumable':
      return 'Consumable';
    case 'material':
      return 'Crafting Material';
    case 'quest':
      return 'Quest Item';
    case 'socketable':
      return 'Gem';
    default:
      return undefined;
  }
}

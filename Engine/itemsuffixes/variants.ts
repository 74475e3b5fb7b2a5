import rules from '../../Data/item_suffixes.json';
import { Loader } from '../datalayer';
import { own } from '../own';
import { Rng } from '../rng';
import { ITEM_QUALITIES, type ItemTemplate, type StatKey, type SuffixRules } from '../types';

export const SUFFIX_GROUPS: SuffixRules['suffixGroups'] = rules.suffixGroups;
export const SUFFIX_KEYS: readonly string[] = Object.keys(SUFFIX_GROUPS);
/** The chance that a looted item becomes a variant. */
export const ROLL_CHANCE = rules.rollChance;
/** The same for a crafted one. */
export const CRAFT_ROLL_CHANCE = rules.craftRollChance ?? 0;

/** The factor of a slot that the table does not name. */
const OTHER_SLOT = 0.55;
const RANGED: readonly unknown[] = ['bow', 'crossbow', 'gun', 'wand', 'thrown'];
const TWO_HANDED: readonly unknown[] = ['sword_2h', 'axe_2h', 'mace_2h', 'staff', 'polearm'];

/** The stat points that a suffix may spend on an item of this level. */
export function greenBudget(itemLevel?: number | null): number {
  return Math.max(1, Math.round(0.5 * (itemLevel ?? 1) - 2));
}

export function slotMultiplier({
  type,
  slot,
  weaponType,
}: Pick<ItemTemplate, 'type' | 'slot' | 'weaponType'>): number {
  const hands = TWO_HANDED.includes(weaponType) ? 'weapon_2h' : 'weapon_1h';
  const weapon = RANGED.includes(weaponType) ? 'weapon_ranged' : hands;
  return own(rules.slotMultipliers, type === 'weapon' ? weapon : slot) ?? OTHER_SLOT;
}

/** The stats of the suffix share the item's budget, and each gets at least a point. */
export function computeStatBonuses(item: ItemTemplate, suffixKey: string): Partial<Record<StatKey, number>> {
  const stats = own(SUFFIX_GROUPS, suffixKey)?.stats ?? [];
  const share = (greenBudget(item.itemLevel) * slotMultiplier(item)) / stats.length;
  return Object.fromEntries(
    stats.map((stat) => [stat, Math.max(1, Math.round(share / (rules.statCost[stat] ?? 1)))]),
  );
}

export function isEligibleBaseItem(item: Pick<ItemTemplate, 'tags'>): boolean {
  return item.tags?.includes('randomEnchant') === true;
}

export function isEligible(itemId: string): boolean {
  const { data } = Loader.load(`templates/items/${itemId}`, 'item');
  return data !== null && isEligibleBaseItem(data);
}

export function buildVariant(base: ItemTemplate, suffixKey: string): ItemTemplate {
  const rank = (quality: ItemTemplate['quality']) => (quality ? ITEM_QUALITIES.indexOf(quality) : -1);
  const { quality } = base;
  return {
    ...base,
    id: `${base.id}__${suffixKey}`,
    name: `${base.name} ${own(SUFFIX_GROUPS, suffixKey)?.suffix ?? ''}`,
    statBonuses: { ...base.statBonuses, ...computeStatBonuses(base, suffixKey) },
    value: Math.max(1, Math.round((base.value ?? 0) * rules.valueMultiplier)),
    quality: rank(quality) < rank(rules.upgradedQuality) ? rules.upgradedQuality : quality,
    tags: [...(base.tags ?? []), 'suffixed', `suffix_${suffixKey}`],
  };
}

/** Splits a variant's id into its base and its suffix; null for any other id. */
export function parseVariantId(id: unknown): { baseId: string; suffixKey: string } | null {
  if (typeof id !== 'string') return null;
  const split = id.lastIndexOf('__');
  const suffixKey = id.slice(split + 2);
  return split > 0 && Object.hasOwn(SUFFIX_GROUPS, suffixKey)
    ? { baseId: id.slice(0, split), suffixKey }
    : null;
}

export function buildVariantForId(
  id: unknown,
  lookup: (baseId: string) => ItemTemplate | null | undefined,
): ItemTemplate | null {
  const parsed = parseVariantId(id);
  const base = parsed && lookup(parsed.baseId);
  return parsed && base && isEligibleBaseItem(base) ? buildVariant(base, parsed.suffixKey) : null;
}

/** The id itself, or a variant of it. An item that cannot have one costs no draw. */
export function maybeApplySuffix(itemId: string, chance = ROLL_CHANCE): string {
  if (!isEligible(itemId) || Rng.random() >= chance) return itemId;
  return `${itemId}__${SUFFIX_KEYS[Math.floor(Rng.random() * SUFFIX_KEYS.length)]}`;
}

export function generateAllVariants(items: Readonly<Record<string, ItemTemplate>>): ItemTemplate[] {
  return Object.values(items)
    .filter(isEligibleBaseItem)
    .flatMap((item) => SUFFIX_KEYS.map((suffixKey) => buildVariant(item, suffixKey)));
}

import { own } from '../own';
import { buyMultiplier, refusesTrade, sellMultiplier } from '../reputation';
import { getSkillLevel } from '../skills';
import { Sockets } from '../sockets';
import type {
  InventoryEntry,
  ItemQty,
  ItemTemplate,
  ItemType,
  Save,
  ShopStockEntry,
  ZoneTemplate,
} from '../types';
import { findEntry, firstEntryQty, reduceEntry, takeItems } from './bag';
import { loadItem } from './items';
import { loadMember } from './members';
import { Currency } from './money';

const UNLIMITED = -1;
/** The share of an item's value that it sells for where the zone sets no other. */
export const SELL_SHARE = 0.5;
/** What a trader's skill takes off a price, per level. */
const DISCOUNT_PER_LEVEL = 0.0015;
/** Items that may roll sockets each take a bag entry, so one purchase is capped to avoid flooding the bag. */
const MOST_PIECES = 1000;

export type Quantity = number | 'all';

export type TradeResult =
  | { readonly ok: true; readonly save: Save; readonly message: string; readonly coin: number }
  | { readonly ok: false; readonly error: string };

export interface BuyRow extends ShopStockEntry {
  /** The final price of one unit. */
  readonly buyPrice: number;
  /** The price before standing and trading skill. */
  readonly _basePrice: number;
  readonly barterCost: readonly (ItemQty & { readonly name: string; readonly have: number })[];
  readonly repLocked: boolean;
}

/** Prices, stock and trade for a shop zone's keepers. Stock never replenishes within a game. */
export const ShopSystem = {
  /** What the keeper has left to sell; goods locked by standing are listed too. */
  getBuyList(zone: ZoneTemplate, save: Save, keeperName = '', traderId?: string | null): BuyRow[] {
    const traderFactor = ShopSystem.traderMult(save, traderId);
    return linesOf(zone, keeperName).flatMap((line) => {
      const stock = stockLeft(save, zone, keeperName, line);
      if (stock === 0) return [];
      const item = loadItem(line.itemId);
      const _basePrice = basePrice(line, item);
      const barterCost = (line.barterCost ?? []).map(({ itemId, qty }) => ({
        itemId,
        qty,
        name: itemName(itemId),
        have: firstEntryQty(save.inventory, itemId),
      }));
      return {
        ...line,
        stock,
        buyPrice: unitPrice(_basePrice, standingAt(zone, save), traderFactor),
        _basePrice,
        barterCost,
        repLocked: isLocked(item, save),
      };
    });
  },

  buy(
    save: Save,
    zone: ZoneTemplate,
    itemId: string,
    qty: Quantity,
    keeperName: string,
    traderId?: string | null,
  ): TradeResult {
    const line = linesOf(zone, keeperName).find((entry) => entry.itemId === itemId);
    if (!line) return refuse('Item not in shop.');
    const stock = stockLeft(save, zone, keeperName, line);
    if (stock !== UNLIMITED && !(stock >= 1)) return refuse('Out of stock.');
    const standing = standingAt(zone, save);
    if (standing !== null && refusesTrade(standing)) {
      return refuse('They refuse to trade with a known enemy.');
    }
    const item = loadItem(itemId);
    if (isLocked(item, save)) return refuse(`Requires higher standing with ${item?.unlockRepFaction}.`);
    const price = unitPrice(basePrice(line, item), standing, ShopSystem.traderMult(save, traderId));
    const money = save.currency ?? 0;
    if (!Currency.canAfford(save, price)) {
      return refuse(`Need ${Currency.toString(price)}, have ${Currency.toString(money)}.`);
    }
    const barter = line.barterCost ?? [];
    const lacking = barter.find((cost) => firstEntryQty(save.inventory, cost.itemId) < cost.qty);
    if (lacking) return refuse(`Need ${lacking.qty}x ${itemName(lacking.itemId)} to trade.`);

    const most = Math.min(
      stock === UNLIMITED ? Number.POSITIVE_INFINITY : stock,
      ShopSystem.dealLimit(item) ?? Number.POSITIVE_INFINITY,
      price > 0 ? Math.floor(money / price) : Number.POSITIVE_INFINITY,
      ...barter.map((cost) => Math.floor(firstEntryQty(save.inventory, cost.itemId) / cost.qty)),
    );
    const units = qty === 'all' ? (Number.isFinite(most) ? most : 1) : Math.min(most, atLeastOne(qty));
    const coin = price * units;
    const count = (line.quantity ?? 1) * units;
    const given = barter.map((cost) => ({ itemId: cost.itemId, qty: cost.qty * units }));

    let now = Currency.deduct(save, coin);
    for (const cost of given) {
      now = { ...now, inventory: takeItems(now.inventory, cost.itemId, cost.qty) };
    }
    now =
      item?.type === 'shark_card'
        ? { ...now, arcadeCardOutbox: [...(now.arcadeCardOutbox ?? []), { itemId, qty: count }] }
        : Sockets.grantItem(now, itemId, count);
    if (stock !== UNLIMITED) {
      const shopStocks = { ...now.shopStocks, [stockKey(zone.id, keeperName, itemId)]: stock - units };
      now = { ...now, shopStocks };
    }
    const payment = [
      ...(coin > 0 ? [Currency.toString(coin)] : []),
      ...given.map((cost) => `${cost.qty}x ${itemName(cost.itemId)}`),
    ].join(' + ');
    return {
      ok: true,
      save: now,
      message: `Bought ${count}x ${item?.name ?? itemId} for ${payment || 'free'}.`,
      coin,
    };
  },

  /** Sells from one entry of the bag: the piece with that unique id, else a stack of the item. */
  sell(save: Save, zone: ZoneTemplate, itemId: string, qty: Quantity = 1, uid?: string | null): TradeResult {
    const entry = findEntry(save.inventory, itemId, uid);
    if (!entry || !(entry.qty >= 1)) return refuse("You don't have that many.");
    const units =
      entry.uid !== undefined ? 1 : qty === 'all' ? entry.qty : Math.min(entry.qty, atLeastOne(qty));
    const item = loadItem(entry.itemId);
    if (!item) return refuse('Unknown item.');
    const accepted = ShopSystem.acceptedBuyTypes(zone);
    if (accepted && !accepted.includes(item.type)) return refuse(`This shop doesn't buy ${item.type} items.`);
    const standing = standingAt(zone, save);
    if (standing !== null && refusesTrade(standing)) return refuse("They won't trade with a known enemy.");

    const share = (zone.sellMultiplier ?? SELL_SHARE) * (standing === null ? 1 : sellMultiplier(standing));
    const coin = Math.floor(ShopSystem.entrySellValue(entry) * share) * units;
    const inventory = save.inventory.flatMap((held) => (held === entry ? reduceEntry(held, units) : [held]));
    const gems = gemsOf(entry).length;
    const withGems = gems > 0 ? ` (with ${gems} ${gems === 1 ? 'gem' : 'gems'})` : '';
    return {
      ok: true,
      save: Currency.add({ ...save, inventory }, coin),
      message: `Sold ${units}x ${item.name}${withGems} for ${Currency.toString(coin)}.`,
      coin,
    };
  },

  getStock(save: Save, zoneId: string, keeperName: string, itemId: string): number | null {
    return save.shopStocks?.[stockKey(zoneId, keeperName, itemId)] ?? null;
  },

  /** The most units of an item per purchase; null when only coin, stock and barter goods limit it. */
  dealLimit(item: ItemTemplate | null): number | null {
    return item && Sockets.isSocketableEquipment(item) ? MOST_PIECES : null;
  },

  /** The value of one unit including its gems, before any multiplier. */
  entrySellValue(entry: InventoryEntry): number {
    return [entry.itemId, ...gemsOf(entry)].reduce((sum, itemId) => sum + (loadItem(itemId)?.value ?? 0), 0);
  },

  /** The living party member who does the deal brings prices down by trading skill. */
  traderMult(save: Save, traderId?: string | null): number {
    if (!traderId || !save.party.some((slot) => slot.instanceId === traderId)) return 1;
    const trader = loadMember(traderId);
    if (trader?.deathState !== 'alive') return 1;
    return 1 - DISCOUNT_PER_LEVEL * getSkillLevel(trader, 'trading');
  },

  /** What the zone's keepers buy between them; null when they take anything. */
  acceptedBuyTypes(zone: ZoneTemplate): ItemType[] | null {
    const types = new Set(Object.values(zone.shopkeepers ?? {}).flatMap((keeper) => keeper.buyTypes ?? []));
    return types.size > 0 ? [...types] : null;
  },
};

const refuse = (error: string): TradeResult => ({ ok: false, error });

const atLeastOne = (asked: number): number => (Number.isFinite(asked) ? Math.max(1, Math.floor(asked)) : 1);

const stockKey = (zoneId: string, keeperName: string, itemId: string): string =>
  `${zoneId}_${keeperName}_${itemId}`;

const itemName = (itemId: string): string => loadItem(itemId)?.name ?? itemId;

const gemsOf = (entry: InventoryEntry): string[] =>
  entry.uid === undefined ? [] : entry.gems.filter((gem) => gem !== null);

function linesOf(zone: ZoneTemplate, keeperName: string): readonly ShopStockEntry[] {
  return own(zone.shopkeepers ?? {}, keeperName)?.inventory ?? [];
}

/** An item that was never bought has the stock listed in the table. */
function stockLeft(save: Save, zone: ZoneTemplate, keeperName: string, line: ShopStockEntry): number {
  return ShopSystem.getStock(save, zone.id, keeperName, line.itemId) ?? line.stock;
}

/** The party's standing with the shop's faction; null when it has none. */
function standingAt(zone: ZoneTemplate, save: Save): number | null {
  return zone.factionId ? (save.reputation?.[zone.factionId] ?? 0) : null;
}

function isLocked(item: ItemTemplate | null, save: Save): boolean {
  if (!item?.unlockRepFaction) return false;
  return (save.reputation?.[item.unlockRepFaction] ?? 0) < (item.unlockRepRequired ?? 0);
}

/** Bartered goods cost no coin unless the entry also has a price. */
function basePrice(line: ShopStockEntry, item: ItemTemplate | null): number {
  return line.buyPrice ?? (line.barterCost?.length ? 0 : (item?.value ?? 0));
}

function unitPrice(base: number, standing: number | null, traderFactor: number): number {
  if (base <= 0) return 0;
  if (standing === null && traderFactor === 1) return base;
  const standingFactor = standing === null ? 1 : buyMultiplier(standing);
  return Math.max(1, Math.round(base * standingFactor * traderFactor));
}

import { own } from '../own';
import { loadItem } from '../services/items';
import { livingMembers } from '../services/members';
import { type BuyRow, SELL_SHARE, ShopSystem } from '../services/shop';
import { buildShipInstance, getShipView, SHIP_DEFS, type ShipView } from '../ships';
import { getSkillLevel } from '../skills';
import type {
  InventoryEntry,
  ItemQuality,
  ItemTemplate,
  ItemType,
  Save,
  Shopkeeper,
  ZoneTemplate,
} from '../types';

export interface ShopItemRow
  extends Pick<BuyRow, 'itemId' | 'buyPrice' | 'barterCost' | 'repLocked' | 'stock'> {
  readonly name: string;
  readonly basePrice: number;
  /** Units in one purchase. */
  readonly quantity: number;
  /** The most purchases in one deal, regardless of money. */
  readonly dealLimit: number | null;
  readonly quality: ItemQuality;
  readonly itemType: ItemType | null;
  readonly slot: ItemTemplate['slot'] | null;
  readonly weaponType: ItemTemplate['weaponType'] | null;
  readonly itemLevel: number | null;
  readonly reqLevel: number | null;
  readonly description: string;
  readonly statBonuses: NonNullable<ItemTemplate['statBonuses']>;
  readonly tags: readonly string[];
}

export interface ShopShipRow extends Pick<ShipView, 'line' | 'shipClass' | 'className' | 'power' | 'stats'> {
  readonly shipId: string;
  readonly name: string;
  readonly buyCost: number;
  readonly description: string;
}

export interface ShopkeeperView {
  readonly inventory: readonly ShopItemRow[];
  readonly shipStock: readonly ShopShipRow[];
  readonly title: string | null;
  readonly raceId: string | null;
  readonly accent: string | null;
  readonly greeting: string | null;
  readonly buyTypes: readonly ItemType[];
}

export interface SellRow {
  readonly itemId: string;
  readonly name: string;
  readonly qty: number;
  readonly quality: ItemQuality;
  readonly itemType: ItemType | null;
  readonly uid?: string;
  readonly sockets?: number;
  readonly gems?: readonly (string | null)[];
  /** The sell price of one unit before standing. */
  readonly sellValue: number;
}

export interface Trader {
  readonly instanceId: string;
  readonly name: string;
  readonly tradingLevel: number;
}

interface OpenShop {
  readonly minLevel: number | undefined;
  readonly maxLevel: number | undefined;
  readonly buyTypes: readonly ItemType[] | null;
  readonly traders: readonly Trader[];
  readonly traderInstanceId: string | null;
}

/** The vendor screen's data. Where there is no trade, it has no goods and no trader fields. */
export type ShopView = {
  readonly zoneName: string;
  readonly sellMultiplier: number;
  readonly shopkeepers: Readonly<Record<string, ShopkeeperView>>;
  readonly sellList: readonly SellRow[];
  readonly ironman?: true;
} & Partial<OpenShop>;

const NO_TRADE: ShopView = { zoneName: '', sellMultiplier: SELL_SHARE, shopkeepers: {}, sellList: [] };

export function shopView(save: Save, zone: ZoneTemplate | null, traderId?: string | null): ShopView {
  if (save.ironman) return { ...NO_TRADE, ironman: true };
  if (!zone) return NO_TRADE;
  const { sellMultiplier = SELL_SHARE, shopkeepers = {} } = zone;
  const traders = livingMembers(save).map(({ inst }) => ({
    instanceId: inst.instanceId,
    name: inst.name,
    tradingLevel: Math.max(1, getSkillLevel(inst, 'trading')),
  }));
  return {
    zoneName: zone.name,
    minLevel: zone.minPartyLevel,
    maxLevel: zone.maxPartyLevel,
    sellMultiplier,
    buyTypes: ShopSystem.acceptedBuyTypes(zone),
    traders,
    traderInstanceId: traders.find(({ instanceId }) => instanceId === traderId)?.instanceId ?? null,
    shopkeepers: Object.fromEntries(
      Object.entries(shopkeepers).map(([name, keeper]) => [
        name,
        keeperView(keeper, ShopSystem.getBuyList(zone, save, name, traderId)),
      ]),
    ),
    sellList: save.inventory.map((entry) => sellRow(entry, sellMultiplier)),
  };
}

function keeperView(keeper: Shopkeeper, goods: readonly BuyRow[]): ShopkeeperView {
  const { title = null, raceId = null, accent = null, greeting = null, buyTypes = [] } = keeper;
  return {
    inventory: goods.map(itemRow),
    shipStock: (keeper.shipStock ?? []).flatMap(({ shipId }) => shipRow(shipId)),
    title,
    raceId,
    accent,
    greeting,
    buyTypes,
  };
}

function itemRow(goods: BuyRow): ShopItemRow {
  const { itemId, buyPrice, _basePrice, barterCost, repLocked, stock, quantity = 1 } = goods;
  const item = loadItem(itemId);
  return {
    itemId,
    name: item?.name ?? itemId,
    buyPrice,
    basePrice: _basePrice,
    barterCost,
    repLocked,
    stock,
    quantity,
    dealLimit: ShopSystem.dealLimit(item),
    quality: item?.quality ?? 'common',
    itemType: item?.type ?? null,
    slot: item?.slot ?? null,
    weaponType: item?.weaponType ?? null,
    itemLevel: item?.itemLevel ?? null,
    reqLevel: item?.reqLevel ?? null,
    description: item?.description ?? '',
    statBonuses: item?.statBonuses ?? {},
    tags: item?.tags ?? [],
  };
}

/** Ships without a price are not for sale, whoever lists them. */
function shipRow(shipId: string): ShopShipRow[] {
  const ship = own(SHIP_DEFS, shipId);
  if (!ship?.buyCost) return [];
  const { line, shipClass, className, power, stats } = getShipView(buildShipInstance(ship));
  const { name, buyCost, lore: description = '' } = ship;
  return [{ shipId, name, line, shipClass, className, power, stats, buyCost, description }];
}

function sellRow(entry: InventoryEntry, share: number): SellRow {
  const item = loadItem(entry.itemId);
  return {
    ...entry,
    name: item?.name ?? entry.itemId,
    quality: item?.quality ?? 'common',
    itemType: item?.type ?? null,
    sellValue: Math.floor(ShopSystem.entrySellValue(entry) * share),
  };
}

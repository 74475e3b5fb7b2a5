import { Loader, Modifiers } from '../datalayer';
import { detail, header } from '../lines';
import { own } from '../own';
import { TimeSystem } from '../services/clock';
import { livingMembers } from '../services/members';
import { Currency } from '../services/money';
import { type Quantity, SELL_SHARE, ShopSystem, type TradeResult } from '../services/shop';
import { trainMember } from '../services/skillGains';
import { grantShip, SHIP_DEFS } from '../ships';
import type { ZoneTemplate } from '../types';
import { type Session, STATES } from './context';
import { printRefusal, type Refusal } from './refusal';
import { type ShopView, shopView } from './shopView';

const CLOSED = 'Ironman: shops are closed to you.';
const UNKNOWN_KEEPER = 'unknown';
const ID_WIDTH = 26;
const PRICE_WIDTH = 8;
/** Trading XP scales with the value of a deal, up to a cap. */
const COIN_PER_TRADING_XP = 20;
const MOST_TRADING_XP = 600;

/** Trade with the keepers of the current zone. */
export function shopOperations(session: Session) {
  return {
    renderShop: (mode = 'buy'): void => printRefusal(session, renderShop(session, mode)),

    buyItem(itemId: string, qty: Quantity = 1, keeper = UNKNOWN_KEEPER, traderId?: string | null): void {
      const coin = trade(session, traderId, (zone) =>
        ShopSystem.buy(session.save, zone, itemId, qty, keeper, traderId),
      );
      session.internals.bumpStoryCounter('coin_spent_at_vendors', coin);
    },

    sellItem(itemId: string, qty: Quantity = 1, uid?: string | null, traderId?: string | null): void {
      trade(session, traderId, (zone) => ShopSystem.sell(session.save, zone, itemId, qty, uid));
    },

    buyShip: (shipId: string, keeper = UNKNOWN_KEEPER, traderId?: string | null): void =>
      printRefusal(session, buyShip(session, shipId, keeper, traderId)),

    getShopData: (traderId?: string | null): ShopView =>
      shopView(session.save, currentShop(session), traderId),
  };
}

function currentShop(session: Session): ZoneTemplate | null {
  return Loader.load(`templates/zones/${session.save.currentZone}`, 'zone').data;
}

/** Makes the deal, prints the result and returns the amount of coin exchanged. */
function trade(
  session: Session,
  traderId: string | null | undefined,
  deal: (zone: ZoneTemplate) => TradeResult,
): number {
  const zone = currentShop(session);
  if (session.save.ironman || !zone) {
    printRefusal(session, session.save.ironman ? CLOSED : 'No shop.');
    return 0;
  }
  const result = deal(zone);
  if (!result.ok) {
    session.printLine(detail(`✗ ${result.error}`));
    return 0;
  }
  session.save = result.save;
  session.printLine(detail(result.message));
  trainTrader(session, traderId, result.coin);
  return result.coin;
}

function trainTrader(session: Session, traderId: string | null | undefined, coin: number): void {
  const trader = livingMembers(session.save).find(({ inst }) => inst.instanceId === traderId);
  if (!trader || !(coin > 0)) return;
  const xp = Math.min(MOST_TRADING_XP, Math.max(1, Math.floor(coin / COIN_PER_TRADING_XP)));
  session.printLine(...trainMember(trader.inst.instanceId, 'trading', xp));
}

function buyShip(session: Session, shipId: string, keeper: string, traderId?: string | null): Refusal {
  const { save, internals } = session;
  if (save.ironman) return CLOSED;
  const zone = currentShop(session);
  if (!zone) return 'No shop here.';
  const onOffer = own(zone.shopkeepers ?? {}, keeper)?.shipStock ?? [];
  if (!onOffer.some((offer) => offer.shipId === shipId)) return "✗ That ship isn't for sale here.";
  const ship = own(SHIP_DEFS, shipId);
  if (!ship?.buyCost) return "✗ That ship isn't for sale.";
  const price = Currency.toString(ship.buyCost);
  if (!Currency.canAfford(save, ship.buyCost)) return `✗ Not enough coin — the ${ship.name} runs ${price}.`;
  const grant = grantShip(Currency.deduct(save, ship.buyCost), shipId);
  if (!grant.ok) return `✗ ${grant.error}`;

  session.save = Modifiers.codexFire(grant.save, 'first_ship');
  trainTrader(session, traderId, ship.buyCost);
  session.printLine(detail(`✓ Bought the ${ship.name} for ${price} — it's berthed in your fleet.`));
  session.save = TimeSystem.advanceTime(session.save, TimeSystem.COSTS.encounter, 'shop');
  internals.autoSave();
  return null;
}

function renderShop(session: Session, mode: string): Refusal {
  const { save } = session;
  if (save.ironman) return CLOSED;
  session.state = STATES.SHOP;
  const zone = currentShop(session);
  if (!zone) return 'No shop in this zone.';
  session.printLine(
    header(`Shop (${zone.name}) — ${mode.toUpperCase()}`),
    detail(`Your gold: ${Currency.toString(save.currency ?? 0)}`),
    ...(mode === 'buy' ? goodsOf(zone, session) : bagOnOffer(zone, session)).map(detail),
  );
  return null;
}

/** The goods of all keepers, in their order, under one numbering. */
function goodsOf(zone: ZoneTemplate, { save }: Session): string[] {
  const goods = Object.keys(zone.shopkeepers ?? {}).flatMap((keeper) =>
    ShopSystem.getBuyList(zone, save, keeper),
  );
  if (goods.length === 0) return ['Nothing for sale.'];
  return goods.map(({ itemId, buyPrice, stock }, index) => {
    const price = Currency.toString(buyPrice).padStart(PRICE_WIDTH);
    return `${index + 1}. ${itemId.padEnd(ID_WIDTH)} ${price}  [${stock === -1 ? '∞' : stock}]`;
  });
}

function bagOnOffer(zone: ZoneTemplate, { save }: Session): string[] {
  const share = zone.sellMultiplier || SELL_SHARE;
  const entries = save.inventory.map(({ itemId, qty }, index) => {
    const item = Loader.load(`templates/items/${itemId}`, 'item').data;
    const each = item ? Currency.toString(Math.floor((item.value ?? 0) * share)) : '?';
    return `${index + 1}. ${itemId.padEnd(ID_WIDTH)} ×${qty}  (${each} each)`;
  });
  return [
    `Sell at ${Math.round(share * 100)}% value:`,
    ...(entries.length > 0 ? entries : ['(nothing to sell)']),
  ];
}

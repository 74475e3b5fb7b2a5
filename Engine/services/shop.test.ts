/*
 * Checks prices, purchases, barter, refusals and sales in ShopSystem. Item templates are put in
 * the record store once, and each test then builds its own zone and save. Trades return a new save
 * instead of changing the one passed in, so a test that follows up on a purchase has to pass on
 * the returned save.
 */
import { expect, test } from 'vitest';
import type { ItemInstance, ShopStockEntry, ZoneTemplate } from '../types';
import { ShopSystem } from './shop';
import { putItem, putMember, testSave } from './testParty';

// Items are worth 100 copper unless a value is given, and that is also the shop price when the
// stock line sets neither a price nor a barter cost.
putItem('ingot');
putItem('hide', { name: 'Wet Hide' });
putItem('ruby', { type: 'socketable', value: 30 });
putItem('helm', { type: 'armor', slot: 'head' });
putItem('card', { type: 'shark_card' });
putItem('gruntox', { unlockRepFaction: 'drovers', unlockRepRequired: 30_000 });

/**
 * One keeper with one stock line, where a stock of -1 means unlimited. Fields in line override
 * that entry and fields in more override the zone. Without a factionId, standing affects neither
 * prices nor the willingness to trade.
 */
const shop = (line: Partial<ShopStockEntry> = {}, more: Partial<ZoneTemplate> = {}): ZoneTemplate => ({
  id: 'store',
  name: 'Store',
  shopkeepers: {
    Glaag: { buyTypes: ['material', 'armor'], inventory: [{ itemId: 'ingot', stock: -1, ...line }] },
  },
  ...more,
});
const drovers = { factionId: 'drovers' };

// Both factors multiply before a single rounding: in the third row standing gives 95, skill 50
// gives 1 - 0.0015 * 50 = 0.925, and 87.875 rounds to 88.
test.each([
  { standing: 0, trading: 0, price: 100 },
  { standing: 30_000, trading: 0, price: 95 },
  { standing: 30_000, trading: 50, price: 88 },
  { standing: -30_000, trading: 0, price: 120 },
])('standing $standing and trading $trading make $price of 100', ({ standing, trading, price }) => {
  // The trader must be in the save's party as well as in the store, or the skill is ignored.
  const party = [putMember('ana', { skills: { trading } })];
  const save = testSave({ party, reputation: { drovers: standing } });
  expect(ShopSystem.getBuyList(shop({}, drovers), save, 'Glaag', 'ana')[0]?.buyPrice).toBe(price);
});

test('"all" buys what purse and stock allow, and what is gone stays gone', () => {
  const save = testSave({ currency: 1000 });
  // 1000 / 300 rounds down to 3 units, which leaves 100 copper.
  const all = ShopSystem.buy(save, shop({ buyPrice: 300 }), 'ingot', 'all', 'Glaag');
  expect(all).toMatchObject({
    ok: true,
    coin: 900,
    message: 'Bought 3x ingot for 9s.',
    save: { currency: 100 },
  });

  // Stock counts units of sale, not items: 5 are asked for, 2 are left, and each hands over 10, so
  // the bag gets 20.
  const last = ShopSystem.buy(save, shop({ stock: 2, quantity: 10 }), 'ingot', 5, 'Glaag');
  // Narrows the result so that the save can be read below.
  if (!last.ok) throw new Error(last.error);
  expect(last.save.inventory).toEqual([{ itemId: 'ingot', qty: 20 }]);
  // The zone is built anew with a stock of 2, but the 0 recorded in the save's shopStocks takes
  // precedence.
  expect(ShopSystem.getBuyList(shop({ stock: 2 }), last.save, 'Glaag')).toEqual([]);
  expect(ShopSystem.buy(last.save, shop({ stock: 2 }), 'ingot', 1, 'Glaag')).toEqual({
    ok: false,
    error: 'Out of stock.',
  });
});

// The purse would pay for 10,000 of either item, so the helm's count comes from the cap on pieces
// that can have sockets.
test.each([
  { itemId: 'helm', count: 1000 }, // Each may have sockets, and is then a separate bag entry.
  { itemId: 'ingot', count: 10_000 },
])('a million copper buys $count of $itemId at once', ({ itemId, count }) => {
  const all = ShopSystem.buy(testSave({ currency: 1e6 }), shop({ itemId }), itemId, 'all', 'Glaag');
  expect(all).toMatchObject({ coin: count * 100 });
});

test('goods can be bartered', () => {
  const save = testSave({ inventory: [{ itemId: 'hide', qty: 5 }] });
  // A barter cost without a buyPrice makes the coin price 0, so only the hides limit "all": 5 / 2
  // rounds down to 2 units, which take 4 hides.
  const zone = shop({ barterCost: [{ itemId: 'hide', qty: 2 }] });
  expect(ShopSystem.buy(save, zone, 'ingot', 'all', 'Glaag')).toMatchObject({
    message: 'Bought 2x ingot for 4x Wet Hide.',
    save: {
      inventory: [
        { itemId: 'hide', qty: 1 },
        { itemId: 'ingot', qty: 2 },
      ],
    },
  });
  expect(ShopSystem.buy(testSave(), zone, 'ingot', 1, 'Glaag')).toEqual({
    ok: false,
    error: 'Need 2x Wet Hide to trade.',
  });
});

test('arcade cards go to the outbox, not the bag', () => {
  // The purse holds exactly the price, which is enough.
  const bought = ShopSystem.buy(testSave({ currency: 100 }), shop({ itemId: 'card' }), 'card', 1, 'Glaag');
  expect(bought).toMatchObject({ save: { inventory: [], arcadeCardOutbox: [{ itemId: 'card', qty: 1 }] } });
});

// Each case passes the checks that come before its own. The large default purse keeps a lack of
// coin from being the reason, and without a reputation the standing counts as 0, which is below
// the 30,000 that gruntox needs.
test.each([
  { why: 'unknown goods', item: 'moon', error: 'Item not in shop.' },
  {
    why: 'a known enemy',
    reputation: { drovers: -30_001 },
    error: 'They refuse to trade with a known enemy.',
  },
  { why: 'locked goods', item: 'gruntox', error: 'Requires higher standing with drovers.' },
  { why: 'an empty purse', currency: 7, error: 'Need 1s, have 7c.' },
])('a keeper refuses $why', ({ item = 'ingot', reputation, currency = 1e6, error }) => {
  const zone = shop(item === 'gruntox' ? { itemId: 'gruntox' } : {}, drovers);
  const save = testSave({ currency, reputation });
  expect(ShopSystem.buy(save, zone, item, 1, 'Glaag')).toEqual({ ok: false, error });
});

test('selling takes the units from the entry that was sold, and from no other', () => {
  const inventory = [
    { itemId: 'ingot', qty: 7 },
    { itemId: 'ingot', qty: 4 },
  ];
  // Each unit brings half its value, rounded down before multiplying: 50 * 3 = 150.
  const some = ShopSystem.sell(testSave({ inventory }), shop(), 'ingot', 3);
  expect(some).toMatchObject({ coin: 150, message: 'Sold 3x ingot for 1s 50c.' });
  expect(some.ok && some.save.inventory).toEqual([
    { itemId: 'ingot', qty: 4 },
    { itemId: 'ingot', qty: 4 },
  ]);
  // Asking for too many sells the whole first stack of 7 and does not go on to the second.
  const more = ShopSystem.sell(testSave({ inventory }), shop(), 'ingot', 99);
  expect(more.ok && more.save.inventory).toEqual([{ itemId: 'ingot', qty: 4 }]);
});

test('a piece with gems sells with them, alone, and for more', () => {
  // The empty socket counts neither as a gem nor as value. The piece is worth 100 + 30 + 30 = 160,
  // half of that is 80, and the standing raises it to 88.
  const piece: ItemInstance = { itemId: 'helm', qty: 1, uid: 'a', sockets: 3, gems: ['ruby', null, 'ruby'] };
  const inventory = [{ itemId: 'helm', qty: 2 }, { ...piece, uid: 'b' }, piece];
  const save = testSave({ inventory, reputation: { drovers: 90_000 } });
  // The two pieces differ only in their uid, so the uid decides which one goes. An entry with a
  // uid sells as one unit even for "all".
  const sold = ShopSystem.sell(save, shop({}, drovers), 'helm', 'all', 'a');
  expect(sold).toMatchObject({ coin: 88, message: 'Sold 1x helm (with 2 gems) for 88c.' });
  expect(sold.ok && sold.save.inventory).toEqual(inventory.slice(0, 2));
});

test.each([
  { itemId: 'hide', why: 'nothing of it', error: "You don't have that many." },
  { itemId: 'ruby', why: 'goods of the wrong type', error: "This shop doesn't buy socketable items." },
  { itemId: 'ghost', why: 'what nobody knows', error: 'Unknown item.' },
])('$why cannot be sold', ({ itemId, error }) => {
  // The ghost has to be in the bag although it has no template, otherwise the check for missing
  // goods would answer first. The hide is left out for that very reason.
  const inventory = [
    { itemId: 'ruby', qty: 1 },
    { itemId: 'ghost', qty: 1 },
  ];
  expect(ShopSystem.sell(testSave({ inventory }), shop(), itemId)).toEqual({ ok: false, error });
});

import { expect, test } from 'vitest';
import { memberNow, putItem, putMember } from '../services/testParty';
import { skillProgress } from '../skills';
import type { Save, Shopkeeper } from '../types';
import { shopOperations } from './shops';
import { putZone, testSession } from './testSession';

const KETTLEJACK = 330330000000;

const keepers: Record<string, Shopkeeper> = {
  Glaag: { inventory: [{ itemId: 'rope', stock: -1 }], buyTypes: ['material'] },
  Durm: { inventory: [{ itemId: 'pick', stock: 3, buyPrice: 20000 }], shipStock: [{ shipId: 'kettlejack' }] },
};

function market(more: Partial<Save> = {}) {
  putItem('rope', { name: 'Rope', value: 19 });
  putItem('pick', { name: 'Pick', value: 5000 });
  putZone('market', { name: 'Market', sellMultiplier: 0.25, shopkeepers: keepers });
  const party = [putMember('ann'), putMember('bob', { deathState: 'downed' })];
  const session = testSession({ currentZone: 'market', currency: 100_000, party, ...more });
  return { session, ...shopOperations(session) };
}

const tradingXp = (instanceId: string) => skillProgress(memberNow(instanceId), 'trading').xp;

test('trading XP scales with the value of a deal, up to a cap', () => {
  const { session, buyItem, sellItem } = market();
  buyItem('rope', 1, 'Glaag', 'ann');
  expect(tradingXp('ann')).toBe(1);
  buyItem('pick', 1, 'Durm', 'ann');
  buyItem('rope', 2, 'Glaag', 'bob');
  sellItem('pick', 1, null, 'ann');
  expect(session.flush()).toEqual([
    '   Bought 1x Rope for 19c.',
    // 600 for the pick is the XP cap of one deal, and gives level-ups.
    '   Bought 1x Pick for 1g 99s 70c.',
    "    ✧ ann's trading skill reached 2",
    "    ✧ ann's trading skill reached 3",
    '   Bought 2x Rope for 38c.',
    '   Sold 1x Pick for 12s 50c.',
  ]);
  expect(session.save.storyCounters).toEqual({ coin_spent_at_vendors: 19 + 19970 + 38 });
  expect(tradingXp('bob')).toBe(0);
});

test("the vendor screen gets every keeper, with the trader's discount applied", () => {
  const gems = ['rope', 'rope'];
  const { getShopData } = market({
    inventory: [{ itemId: 'pick', qty: 1, uid: 'u1', sockets: 2, gems }],
  });
  putMember('ann', { skills: { trading: 40 } });
  const view = getShopData('ann');
  expect(view).toMatchObject({
    zoneName: 'Market',
    traderInstanceId: 'ann',
    traders: [{ instanceId: 'ann', tradingLevel: 40 }],
    buyTypes: ['material'],
    shopkeepers: {
      Glaag: { inventory: [{ name: 'Rope', buyPrice: 18, basePrice: 19, stock: -1, quality: 'common' }] },
      Durm: { shipStock: [{ shipId: 'kettlejack', buyCost: KETTLEJACK, className: 'Frigate' }] },
    },
    // The gems in it are worth something too.
    sellList: [{ uid: 'u1', sellValue: Math.floor((5000 + 38) * 0.25) }],
  });
  expect(getShopData('bob').traderInstanceId).toBeNull();
});

test('a ship can take the last copper, and is delivered at once', () => {
  const { session, buyShip } = market({ currency: KETTLEJACK });
  buyShip('kettlejack', 'Glaag');
  buyShip('kettlejack', 'Durm');
  buyShip('kettlejack', 'Durm');
  expect(session.save).toMatchObject({
    currency: 0,
    worldTick: 3,
    ships: [{ defId: 'kettlejack' }],
    flags: { first_ship: true },
  });
  expect(session.flush()).toEqual([
    "   ✗ That ship isn't for sale here.",
    "   ✓ Bought the Kettlejack for 330330p — it's berthed in your fleet.",
    '   ✓ Auto-saved.',
    '   ✗ Not enough coin — the Kettlejack runs 330330p.',
  ]);
});

test('the text shop lists the goods of all keepers, and what the bag would fetch', () => {
  const { session, renderShop } = market({ inventory: [{ itemId: 'pick', qty: 2 }] });
  renderShop();
  renderShop('sell');
  expect(session.flush()).toEqual([
    '\n── Shop (Market) — BUY ──',
    '   Your gold: 10g',
    '   1. rope                            19c  [∞]',
    '   2. pick                             2g  [3]',
    '\n── Shop (Market) — SELL ──',
    '   Your gold: 10g',
    '   Sell at 25% value:',
    '   1. pick                       ×2  (12s 50c each)',
  ]);
});

test('an Ironman run has no shops', () => {
  const { session, renderShop, buyItem, sellItem, buyShip, getShopData } = market({ ironman: true });
  renderShop();
  buyItem('rope', 1, 'Glaag');
  sellItem('rope');
  buyShip('kettlejack', 'Durm');
  expect(session.flush()).toEqual(Array(4).fill('   Ironman: shops are closed to you.'));
  expect(getShopData()).toMatchObject({ ironman: true, shopkeepers: {}, sellList: [] });
});

import { renderToStaticMarkup } from 'react-dom/server';
import { expect, test } from 'vitest';
import type { ShopView, ZoneView } from '../../../Engine/host/api';
import { type BuyEntry, discountOf, gearTags, type SellEntry } from './trade';
import { VendorBuyRow } from './VendorBuyRow';
import { VendorPanel } from './VendorPanel';
import { VendorSellRow } from './VendorSellRow';
import { VendorsTab, type VendorsTabProps } from './VendorsTab';

const GOODS: BuyEntry = {
  itemId: 'bolt',
  name: 'Bolt',
  buyPrice: 10,
  basePrice: 10,
  barterCost: [],
  repLocked: false,
  stock: -1,
  quantity: 1,
  dealLimit: null,
  quality: 'common',
  itemType: 'ammo',
  slot: 'ammo',
  weaponType: null,
  itemLevel: null,
  reqLevel: null,
  description: '',
  statBonuses: {},
  tags: [],
};
const nothing = () => {};

const HERE: ZoneView = {
  id: 'forge',
  name: 'Durm’s Forge',
  type: 'shop',
  region: 'rath',
  minLevel: 1,
  maxLevel: 60,
  shopInventory: [],
  rollsEncounters: false,
  lore: '',
  turnIns: [],
};
const CLOSED = 'Ironman run — vendors are closed to you.';

/** The buttons of a row with their hints; disabled ones in parentheses. */
function buttons(markup: string): string[] {
  return [...markup.matchAll(/<button([^>]*)>(.*?)<\/button>/g)].map(([, about = '', label = '']) => {
    const hint = / title="([^"]*)"/.exec(about)?.[1];
    const words = hint ? `${label}: ${hint}` : label;
    return about.includes('disabled') ? `(${label})` : words;
  });
}

const hides = { itemId: 'hide', name: 'Hide', qty: 4 };

test.each<{ when: string; entry?: Partial<BuyEntry>; purse: number; loading?: boolean; expected: string[] }>([
  { when: 'coin for one', purse: 19, expected: ['Buy', '(5×)', '(10×)', '(100×)', '(All)'] },
  {
    when: 'coin for three',
    purse: 30,
    expected: [
      'Buy',
      '5×: Buy 3× — all you can afford or they have',
      '10×: Buy 3× — all you can afford or they have',
      '100×: Buy 3× — all you can afford or they have',
      'All (3): Buy as many as coin, stock, and goods allow (3)',
    ],
  },
  {
    when: 'goods for five, twenty at a time',
    entry: { buyPrice: 0, barterCost: [{ ...hides, have: 21 }], quantity: 20 },
    purse: 0,
    expected: [
      'Buy ×20',
      '5×: Buy 5× (20 per buy)',
      '10×: Buy 5× (20 per buy) — all you can afford or they have',
      '100×: Buy 5× (20 per buy) — all you can afford or they have',
      'All (5): Buy as many as coin, stock, and goods allow (5) (20 per buy)',
    ],
  },
  {
    when: 'nothing to pay and no end',
    entry: { buyPrice: 0, basePrice: 0 },
    purse: 0,
    expected: ['Buy', '5×: Buy 5×', '10×: Buy 10×', '100×: Buy 100×', '(All)'],
  },
  {
    when: 'coin for more gear than one deal brings',
    entry: { dealLimit: 7 },
    purse: 5000,
    expected: [
      'Buy',
      '5×: Buy 5×',
      '10×: Buy 7× — all you can afford or they have',
      '100×: Buy 7× — all you can afford or they have',
      'All (7): Buy as many as coin, stock, and goods allow (7)',
    ],
  },
  {
    when: 'a keeper who does not know the party',
    entry: { repLocked: true },
    purse: 100,
    expected: ['(Buy)', '(5×)', '(10×)', '(100×)', '(All)'],
  },
  {
    when: 'two in stock, while another trade runs',
    entry: { stock: 2 },
    purse: 100,
    loading: true,
    expected: ['(Buy)', '(5×)', '(10×)', '(100×)', '(All (2))'],
  },
])('buying with $when', ({ entry, purse, loading = false, expected }) => {
  const row = (
    <VendorBuyRow
      entry={{ ...GOODS, ...entry }}
      currency={purse}
      itemCatalog={{}}
      onBuy={nothing}
      loading={loading}
    />
  );
  expect(buttons(renderToStaticMarkup(row))).toEqual(expected);
});

test('a stack is sold in any number, a unique piece alone', () => {
  const sale = (entry: Partial<SellEntry>) => {
    const sold: SellEntry = {
      itemId: 'axe',
      name: 'Axe',
      qty: 7,
      quality: 'rare',
      itemType: 'weapon',
      sellValue: 90,
      ...entry,
    };
    return buttons(
      renderToStaticMarkup(<VendorSellRow entry={sold} itemCatalog={{}} onSell={nothing} loading={false} />),
    );
  };
  expect(sale({})).toEqual([
    'Sell',
    '5×: Sell 5× Axe',
    '10×: Sell 7× Axe (all you have)',
    '100×: Sell 7× Axe (all you have)',
    'All (7): Sell the whole stack (7)',
  ]);
  expect(sale({ uid: 'u', qty: 1, sockets: 1, gems: [null] })).toEqual([
    'Sell',
    '(5×)',
    '(10×)',
    '(100×)',
    '(All)',
  ]);
});

test.each<[Partial<BuyEntry>, string[]]>([
  [{ itemType: 'weapon', slot: 'mainhand', weaponType: 'dagger' }, ['Main Hand', 'Dagger']],
  [{ itemType: 'armor', slot: 'offhand', tags: ['mail', 'shield'] }, ['Off Hand', 'Shield']],
  [{ itemType: 'armor', slot: 'chest', tags: ['mail'] }, ['Chest', 'Mail']],
  [{ itemType: 'armor', slot: 'back' }, ['Back', 'Armor']],
  [{ itemType: 'armor', slot: 'none' }, []],
])('%o is tagged %o', (entry, tags) => {
  expect(gearTags({ ...GOODS, ...entry })).toEqual(tags);
});

test('a trader takes 0.15 percent off for each level', () => {
  expect([1, 3, 10, 99].map(discountOf)).toEqual(['0.2', '0.5', '1.5', '14.9']);
});

test.each<[string, Partial<ShopView>, string]>([
  ['an ironman run', { ironman: true }, CLOSED],
  ['a shop that cannot be read', { sellMultiplier: 0.25 }, 'Sell: 25%'],
  ['a shop without keepers', {}, 'Nothing for sale.'],
])('%s says so', (_, change, words) => {
  const shop: ShopView = { zoneName: '', sellMultiplier: 0.5, shopkeepers: {}, sellList: [], ...change };
  const counter = (
    <VendorPanel
      vendorData={shop}
      currency={5}
      itemCatalog={{}}
      loading={false}
      traderId=""
      onBuy={nothing}
      onBuyShip={nothing}
      onSell={nothing}
      onSelectTrader={nothing}
    />
  );
  expect(renderToStaticMarkup(counter)).toContain(words);
});

function renderShops(change: Partial<VendorsTabProps>): string {
  return renderToStaticMarkup(
    <VendorsTab
      atCounter={false}
      ironman={false}
      zoneData={HERE}
      travelZones={[]}
      vendorData={null}
      currency={5}
      itemCatalog={{}}
      loading={false}
      traderId=""
      onSelectZone={nothing}
      onBrowse={nothing}
      onCounter={nothing}
      onBuy={nothing}
      onBuyShip={nothing}
      onSell={nothing}
      onSelectTrader={nothing}
      {...change}
    />,
  );
}

test.each([
  { where: 'a shop', type: 'shop', ironman: false, back: true },
  { where: 'the wilds', type: 'combat', ironman: false, back: false },
  { where: 'a shop in an ironman run', type: 'shop', ironman: true, back: false },
])('in $where the list of shops begins with a way back to the counter: $back', ({ type, ironman, back }) => {
  const markup = renderShops({ zoneData: { ...HERE, type }, ironman });
  expect([markup.includes(HERE.name), markup.includes(CLOSED)]).toEqual([back, ironman]);
});

test('no shop moves when a fight begins or ends', () => {
  const fighting = renderShops({ inCombat: true });
  expect(fighting).toContain('aria-hidden="false"');
  expect(renderShops({ inCombat: false })).toBe(
    fighting.replace('aria-hidden="false"', 'aria-hidden="true"'),
  );
});

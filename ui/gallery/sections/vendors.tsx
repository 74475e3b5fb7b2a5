/*
 * Shows the vendors tab at real shops, at a composed market, and in states without goods or data.
 * `Vendors` builds each pane through `counter`, and the panes share one selected trader. Orders
 * change no game: they end up as text in the title of the market pane.
 */
import { useState } from 'react';
import type { ShopView } from '../../../Engine/host/api';
import { VendorsTab } from '../../screens/vendors';
import { useGalleryGame } from '../game';
import { Pane } from '../Pane';
import type { GallerySection } from '../section';

const SHIP = {
  shipId: 'drifter',
  name: 'Slagside Drifter',
  line: 'drifter',
  shipClass: 'scout',
  className: 'Scout',
  power: 42,
  stats: { hullHp: 420, shieldHp: 120.4, firepower: 18, fireRate: 2, speed: 31, cargo: 12, sensorRange: 4 },
  buyCost: 2_400_000,
  description: 'It flies level when nobody is watching.',
} as const;

/** All shops behind one counter, with what none of them offers alone. */
function market(shops: readonly ShopView[]): ShopView | null {
  const [first] = shops;
  if (!first) return null;
  // The defaults let an empty list of shopkeepers fall through to the null return below.
  const [[name, keeper] = [], ...others] = shops.flatMap(({ shopkeepers }) => Object.entries(shopkeepers));
  if (!name || !keeper) return null;
  const [blade, axe, mace, ...rest] = keeper.inventory;
  const hides = { itemId: 'light_hide', name: 'Light Hide', qty: 4 };
  // The first item costs 4 hides and no coins: the 21 held would pay for five, but only 3 are in
  // stock. The second asks for 4 hides when 2 are held, and the third is locked by reputation. A
  // shorter inventory just skips the missing cases.
  const inventory: typeof keeper.inventory = [
    ...(blade ? [{ ...blade, buyPrice: 0, barterCost: [{ ...hides, have: 21 }], stock: 3 }] : []),
    ...(axe ? [{ ...axe, barterCost: [{ ...hides, have: 2 }], quantity: 20 }] : []),
    ...(mace ? [{ ...mace, repLocked: true }] : []),
    ...rest,
  ];
  // Builds new objects, because the same shops are shown unaltered in panes of their own.
  return {
    ...first,
    shopkeepers: { [name]: { ...keeper, inventory, shipStock: [SHIP] }, ...Object.fromEntries(others) },
  };
}

function Vendors() {
  const { itemCatalog, longGame, moments } = useGalleryGame();
  const [told, setTold] = useState('');
  const [traderId, setTraderId] = useState('gralor');
  // Joins the action and its arguments with spaces: 'buy' called with 'axe' and 2 gives "buy axe
  // 2".
  const tell =
    (what: string) =>
    (...about: unknown[]) =>
      setTold([what, ...about].join(' '));
  // The title does more than name the pane. It is the React key, and 'Loading' is the one title
  // that counts as being at a counter without vendor data.
  const counter = (title: string, vendorData: ShopView | null, currency: number) => (
    <Pane key={title} title={title}>
      <VendorsTab
        {...moments.shop}
        atCounter={vendorData !== null || title === 'Loading'}
        vendorData={vendorData}
        itemCatalog={itemCatalog}
        currency={currency}
        loading={false}
        traderId={traderId}
        onSelectTrader={setTraderId}
        onSelectZone={tell('go to')}
        ironman={false}
        onBrowse={tell('browse')}
        onCounter={tell('counter')}
        onBuy={tell('buy')}
        onBuyShip={tell('buy ship')}
        onSell={tell('sell')}
      />
    </Pane>
  );
  const ironman: ShopView = {
    zoneName: '',
    sellMultiplier: 0.5,
    shopkeepers: {},
    sellList: [],
    ironman: true,
  };
  return (
    <div className="gallery-panes">
      {counter(`A market ${told}`, market(longGame.shops), 11_246)}
      {longGame.shops.map((shop) => counter(shop.zoneName, shop, 1_204_711))}
      {counter('The shops of the planet', null, 0)}
      {counter('Loading', null, 0)}
      {counter('Ironman', ironman, 46)}
      {counter('An empty shop', { ...ironman, ironman: undefined }, 46)}
    </div>
  );
}

export const section: GallerySection = { title: 'Vendors', View: Vendors };

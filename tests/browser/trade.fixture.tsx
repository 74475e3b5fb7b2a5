// The trade and gear screens on their own page: their callbacks are recorded in the page title.
import { useState } from 'react';
import { createRoot } from 'react-dom/client';
import '../../assets/style.css';
import type { AddSocketInfo, InventoryRowView, ShopView } from '../../Engine/host/api';
import type { ItemTemplate } from '../../Engine/types';
import { ignoreStrayTaps } from '../../ui/kit/device';
import { BagPanel } from '../../ui/screens/bag';
import { AddSocketService } from '../../ui/screens/crafting';
import { SocketOverlay } from '../../ui/screens/sockets';
import { VendorsTab } from '../../ui/screens/vendors';

const tell = (...words: unknown[]) => {
  document.title = words.join(' ');
};
const item = (id: string, change: Partial<ItemTemplate>): ItemTemplate => ({
  id,
  name: id,
  type: 'weapon',
  slot: 'mainhand',
  ...change,
});
const CATALOG = {
  axe: item('axe', {}),
  bow: item('bow', {}),
  opal: item('opal', { type: 'socketable', slot: 'none', statBonuses: { wis: 2 } }),
};

function mount(screen: React.ReactNode) {
  const main = document.body.appendChild(document.createElement('main'));
  main.className = 'frame-main';
  main.style.height = '100%';
  createRoot(main).render(screen);
}

const wearable = (itemId: string, qty: number): InventoryRowView => ({
  itemId,
  qty,
  itemType: 'weapon',
  equippableBy: [
    { instanceId: 'w', name: 'Wedge', ok: true },
    { instanceId: 'b', name: 'Biggs', ok: false, reason: 'lacks weapon skill' },
  ],
});

function Bag() {
  const [inventory, setInventory] = useState([wearable('axe', 2), wearable('bow', 2)]);
  return (
    <>
      <button
        type="button"
        onClick={() => setInventory([wearable('axe', 1), wearable('bow', 3), wearable('club', 1)])}
      >
        Loot
      </button>
      <BagPanel
        inventory={inventory}
        currency={5}
        isVendorZone={false}
        itemCatalog={CATALOG}
        onEquip={(...about) => tell('equip', ...about)}
        onUse={tell}
        onSell={tell}
        onOpenSockets={tell}
      />
    </>
  );
}
export const openBag = () => mount(<Bag />);

/** An axe with two sockets, one of them filled; a gem that is set or taken out moves at once. */
function Sockets() {
  const [gems, setGems] = useState<readonly (string | null)[] | null>(['opal', null]);
  const set = (socket: number, gem: string | null) =>
    setGems((now) => now?.map((held, place) => (place === socket ? gem : held)) ?? null);
  const bag: readonly InventoryRowView[] = [
    { itemId: 'opal', qty: 3 },
    ...(gems ? [{ itemId: 'axe', qty: 1 as const, uid: 'u', sockets: gems.length, gems }] : []),
  ];
  return (
    <>
      <button type="button" style={{ position: 'fixed', zIndex: 999 }} onClick={() => setGems(null)}>
        Lose the axe
      </button>
      <SocketOverlay
        target={{ uid: 'u' }}
        inventory={bag}
        partyInstances={[]}
        itemCatalog={CATALOG}
        onSocket={(gem, socket) => set(socket, gem)}
        onRemove={(socket) => set(socket, null)}
        onClose={() => tell('closed')}
      />
    </>
  );
}
export const openSockets = () => mount(<Sockets />);

/** Each cost request stays pending until the test resolves it by index. */
export function openService() {
  const resolvers: ((info: AddSocketInfo) => void)[] = [];
  const cost = (itemName: string): AddSocketInfo => ({
    canAdd: true,
    reason: null,
    itemName,
    curSockets: 0,
    maxSockets: 6,
    itemLevel: 1,
    crushedTier: 'flawed',
    crushedNeeded: 2,
    haveCrushed: 9,
    wire: 'copper_wire',
    wireNeeded: 1,
    haveWire: 9,
    jcLevel: 1,
    crafterLevel: 3,
    crafterId: 'w',
    crafterName: 'Wedge',
  });
  Object.assign(globalThis, { respond: (request: number, name: string) => resolvers[request]?.(cost(name)) });
  mount(
    <AddSocketService
      partyInstances={[]}
      inventory={[wearable('axe', 1), wearable('bow', 1)]}
      itemCatalog={CATALOG}
      jewelers={[]}
      crafter={{ instanceId: 'w', name: 'Wedge' }}
      loading={false}
      onAddSocket={(target) => tell(JSON.stringify(target))}
      getAddSocketInfo={() => new Promise((resolve) => resolvers.push(resolve))}
    />,
  );
}

/** Two keepers; every sale brings a new view of the shop, without what was sold. */
function Counter() {
  const keeper = { inventory: [], shipStock: [], title: null, raceId: null, accent: null, greeting: null };
  const look = (): ShopView => ({
    zoneName: 'Market',
    sellMultiplier: 0.5,
    shopkeepers: { Durm: { ...keeper, buyTypes: ['weapon'] }, Obbo: { ...keeper, buyTypes: ['material'] } },
    sellList: [
      { itemId: 'ore', name: 'Ore', qty: 3, quality: 'common', itemType: 'material', sellValue: 4 },
      { itemId: 'tin', name: 'Tin', qty: 5, quality: 'common', itemType: 'material', sellValue: 4 },
      ...['fig', 'nut'].map((itemId) => ({
        ...({
          itemId,
          name: itemId,
          qty: 1,
          quality: 'common',
          itemType: 'consumable',
          sellValue: 1,
        } as const),
      })),
    ],
  });
  const [shop, setShop] = useState(look);
  return (
    <VendorsTab
      atCounter
      zoneData={null}
      travelZones={[]}
      onSelectZone={tell}
      ironman={false}
      onBrowse={tell}
      onCounter={tell}
      vendorData={shop}
      currency={5}
      itemCatalog={{}}
      loading={false}
      traderId="wedge"
      onBuy={tell}
      onBuyShip={tell}
      onSelectTrader={tell}
      onSell={(itemId, ...about) => {
        tell('sell', itemId, ...about);
        setShop(({ sellList }) => ({
          ...look(),
          sellList: sellList.filter((entry) => entry.itemId !== itemId),
        }));
      }}
    />
  );
}
export const openCounter = () => {
  ignoreStrayTaps();
  mount(<Counter />);
};

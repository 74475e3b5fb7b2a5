import { useState } from 'react';
import type { ShopView } from '../../../Engine/host/api';
import { GameIcon } from '../../kit/icons';
import { Coins } from '../../kit/money';
import { type Count, FIRST_ROWS, Segmented, useSettled } from '../../kit/pieces';
import { Bust, racePortrait } from '../../kit/portraits';
import type { ItemCatalog } from '../../kit/tips';
import { ShipForSaleRow } from './ShipForSaleRow';
import { buyTypeName, discountOf, type ShopkeeperView, sellable } from './trade';
import { VendorBuyRow } from './VendorBuyRow';
import { VendorSellRow } from './VendorSellRow';
import './vendors.css';

const SIDES = [
  { id: 'buy', label: 'Buy' },
  { id: 'sell', label: 'Sell' },
] as const;
type Side = (typeof SIDES)[number]['id'];

export interface VendorPanelProps {
  readonly vendorData: ShopView;
  /** The party's money, in copper. */
  readonly currency: number;
  readonly itemCatalog: ItemCatalog;
  readonly onBuy: (itemId: string, qty: Count, keeper: string) => void;
  readonly onBuyShip: (shipId: string, keeper: string) => void;
  readonly onSell: (itemId: string, qty: Count, uid?: string) => void;
  /** An action is in progress. */
  readonly loading: boolean;
  /** The party member who haggles; empty when nobody does. */
  readonly traderId: string;
  readonly onSelectTrader: (instanceId: string) => void;
}

/** The counter of one shop. */
export function VendorPanel(props: VendorPanelProps) {
  const { vendorData, currency, loading, traderId, onSelectTrader } = props;
  const { zoneName, minLevel, maxLevel, sellMultiplier, traders = [], shopkeepers } = vendorData;
  // Both survive the refetch after a trade: otherwise a second tap would land on another list's button.
  const [chosenKeeper, setKeeper] = useState<string>();
  const [side, setSide] = useState<Side>('buy');
  const keepers = Object.keys(shopkeepers);
  const keeper = keepers.find((name) => name === chosenKeeper) ?? keepers[0];
  const at = keeper === undefined ? undefined : shopkeepers[keeper];

  if (vendorData.ironman) return <IronmanNotice />;
  return (
    <div ref={showFirstOffer} className="shop calm">
      <div className="shop-about">
        <p className="shop-facts">
          <span>{zoneName}</span>
          {minLevel !== undefined && maxLevel !== undefined && (
            <span>
              Lv {minLevel}–{maxLevel}
            </span>
          )}
          <span className="shop-purse">
            Sell: {Math.round(sellMultiplier * 100)}% <Coins copper={currency} empty="—" />
          </span>
        </p>
        {traders.length > 0 && (
          <label className="trader">
            <span className="backlit">
              <GameIcon name="handshake" />
            </span>
            Trader:
            <select
              className="field"
              value={traderId}
              disabled={loading}
              onChange={({ target }) => onSelectTrader(target.value)}
            >
              <option value="">No one — full price (no Trading XP)</option>
              {traders.map(({ instanceId, name, tradingLevel }) => (
                <option key={instanceId} value={instanceId}>
                  {name} — Trading {tradingLevel} (−{discountOf(tradingLevel)}%)
                </option>
              ))}
            </select>
          </label>
        )}
        {keepers.length > 1 && (
          <Segmented
            label="Keeper"
            options={keepers.map((name) => ({ id: name, label: name }))}
            value={keeper ?? null}
            onPick={setKeeper}
          />
        )}
        {at && keeper !== undefined && <KeeperBanner name={keeper} keeper={at} />}
      </div>
      <div>
        <div className="shop-sides">
          <Segmented label="Trade" options={SIDES} value={side} onPick={setSide} />
        </div>
        {/* A keeper's welcome closes over the goods. Whoever sells, though, taps down the list. */}
        <div
          key={`${side} ${keeper}`}
          ref={showStart}
          className="shop-list"
          data-press={side === 'buy' ? 'final' : undefined}
        >
          {side === 'buy' ? (
            <BuySide {...props} name={keeper} keeper={at} />
          ) : (
            <SellSide {...props} name={keeper} keeper={at} />
          )}
        </div>
      </div>
    </div>
  );
}

export function IronmanNotice() {
  return (
    <p className="empty">
      <GameIcon name="lock" /> Ironman run — vendors are closed to you.
    </p>
  );
}

/** On a small screen or with large text, a long greeting would leave no Buy button in sight. */
function showFirstOffer(shop: HTMLElement | null): void {
  // In the next frame, because the panel around the shop scrolls to its top when it opens.
  requestAnimationFrame(() => shop?.querySelector('.shop-list button')?.scrollIntoView({ block: 'nearest' }));
}

/** A list that replaces a scrolled one is shown from its start. */
function showStart(list: HTMLElement | null): void {
  const bar = list?.previousElementSibling;
  if (bar && list.getBoundingClientRect().top < bar.getBoundingClientRect().bottom - 1) list.scrollIntoView();
}

interface KeeperProps {
  readonly name: string;
  readonly keeper: ShopkeeperView;
}

function KeeperBanner({ name, keeper: { raceId, accent, title, greeting } }: KeeperProps) {
  const portrait = racePortrait(raceId ?? undefined, undefined, accent ?? undefined);
  if (!greeting && !title && !portrait) return null;
  return (
    <div className="keeper">
      {portrait && <Bust {...portrait} size={56} head />}
      <div>
        <span className="row-name">{name}</span> {title && <span className="row-note">{title}</span>}
        {greeting && <p>“{greeting}”</p>}
      </div>
    </div>
  );
}

interface SideProps extends VendorPanelProps {
  readonly name: string | undefined;
  readonly keeper: ShopkeeperView | undefined;
}

function BuySide({ name, keeper, currency, itemCatalog, onBuy, onBuyShip, loading }: SideProps) {
  if (name === undefined || !keeper || keeper.inventory.length + keeper.shipStock.length === 0) {
    return <p className="empty">Nothing for sale.</p>;
  }
  return (
    <>
      {keeper.shipStock.length > 0 && <h3 className="section-head">Ships for sale</h3>}
      {keeper.shipStock.map((entry) => (
        <ShipForSaleRow
          key={entry.shipId}
          entry={entry}
          currency={currency}
          onBuyShip={(shipId) => onBuyShip(shipId, name)}
          loading={loading}
        />
      ))}
      {keeper.shipStock.length > 0 && keeper.inventory.length > 0 && <h3 className="section-head">Goods</h3>}
      {keeper.inventory.map((entry) => (
        <VendorBuyRow
          key={entry.itemId}
          entry={entry}
          currency={currency}
          itemCatalog={itemCatalog}
          onBuy={(itemId, qty) => onBuy(itemId, qty, name)}
          loading={loading}
        />
      ))}
    </>
  );
}

function SellSide({ name, keeper, vendorData: { sellList }, itemCatalog, onSell, loading }: SideProps) {
  const buyTypes = keeper?.buyTypes ?? [];
  const rows = sellable(sellList, buyTypes);
  const hidden = sellList.length - rows.length;
  const settled = useSettled();
  return (
    <>
      {buyTypes.length > 0 && (
        <p className="sell-note">
          {name} only buys {buyTypes.map(buyTypeName).join(', ')}.
        </p>
      )}
      {rows.length === 0 && (
        <p className="empty">
          {sellList.length > 0 ? 'Nothing here this vendor will buy.' : 'Nothing to sell.'}
        </p>
      )}
      {rows.slice(0, settled ? rows.length : FIRST_ROWS).map((entry) => (
        <VendorSellRow
          key={entry.uid ?? entry.itemId}
          entry={entry}
          itemCatalog={itemCatalog}
          onSell={onSell}
          loading={loading}
        />
      ))}
      {rows.length > 0 && hidden > 0 && (
        <p className="sell-note">
          {hidden} item{hidden > 1 ? 's' : ''} hidden — this vendor won't buy other types.
        </p>
      )}
    </>
  );
}

import { GameIcon } from '../../kit/icons';
import { bagIconFor } from '../../kit/itemIcons';
import { Coins } from '../../kit/money';
import { own } from '../../kit/own';
import { type Count, CountButtons, Offer } from '../../kit/pieces';
import { qualityClass } from '../../kit/quality';
import { buildItemView, type ItemCatalog, useTooltip } from '../../kit/tips';
import { type BuyEntry, gearTags, purchaseOf } from './trade';

export interface VendorBuyRowProps {
  readonly entry: BuyEntry;
  /** The party's money, in copper. */
  readonly currency: number;
  readonly itemCatalog: ItemCatalog;
  readonly onBuy: (itemId: string, qty: Count) => void;
  /** An action is in progress. */
  readonly loading: boolean;
}

export function VendorBuyRow({ entry, currency, itemCatalog, onBuy, loading }: VendorBuyRowProps) {
  const { itemId, name, quantity = 1, quality, itemLevel, reqLevel, description } = entry;
  const { affordable, possible, most } = purchaseOf(entry, currency);
  const { over, tooltip } = useTooltip();
  const perBuy = quantity > 1 ? ` (${quantity} per buy)` : '';
  const hint = (count: Count) => {
    if (count === 1) return undefined;
    if (count === 'all' && most === Number.POSITIVE_INFINITY) return undefined;
    if (count === 'all') return `Buy as many as coin, stock, and goods allow (${most})${perBuy}`;
    return most >= count
      ? `Buy ${count}×${perBuy}`
      : `Buy ${most}×${perBuy} — all you can afford or they have`;
  };
  const facts = [
    ...(itemLevel ? [`ilvl ${itemLevel}`] : []),
    ...(reqLevel ? [`Req ${reqLevel}`] : []),
    ...gearTags(entry),
  ];
  return (
    <Offer
      icon={<GameIcon name={bagIconFor({}, own(itemCatalog, itemId))} quality={quality} />}
      name={<span className={qualityClass(quality)}>{name}</span>}
      end={<Price entry={entry} affordable={affordable} />}
      faded={!possible}
      buttons={
        <CountButtons
          most={possible ? most : 0}
          disabled={loading || !possible}
          hint={hint}
          onPick={(count) => onBuy(itemId, count)}
        >
          {quantity > 1 ? `Buy ×${quantity}` : 'Buy'}
        </CountButtons>
      }
      {...over(() => ({ item: buildItemView(itemId, itemCatalog, { name }) }))}
    >
      {facts.length > 0 && <p className="row-note">{facts.join(' · ')}</p>}
      {description && <p className="row-note">{description}</p>}
      <Chips entry={entry} />
      {tooltip}
    </Offer>
  );
}

function Price({ entry, affordable }: { readonly entry: BuyEntry; readonly affordable: boolean }) {
  const { buyPrice, basePrice, barterCost, stock, repLocked } = entry;
  const price = buyPrice ?? 0;
  return (
    <span className="price" data-short={!affordable || undefined}>
      {price > 0 && (
        <>
          {basePrice > 0 && basePrice !== price && (
            <s>
              <Coins copper={basePrice} />
            </s>
          )}
          <Coins copper={price} />
        </>
      )}
      {!(price > 0) && Boolean(barterCost?.length) && 'Barter'}
      {stock !== -1 && <span className="row-note">[{stock}]</span>}
      {repLocked && (
        <span className="badge badge--warn">
          <GameIcon name="lock" /> Locked
        </span>
      )}
    </span>
  );
}

/** The item's stat bonuses, and its price in goods besides money. */
function Chips({ entry: { statBonuses, barterCost } }: { readonly entry: BuyEntry }) {
  const bonuses = Object.entries(statBonuses ?? {}).filter(([, value]) => value);
  const goods = barterCost ?? [];
  if (bonuses.length + goods.length === 0) return null;
  return (
    <div className="chips">
      {bonuses.map(([stat, value]) => (
        <span key={stat} className="chip">
          +{value} {stat}
        </span>
      ))}
      {goods.length > 0 && <span className="row-note">Trade:</span>}
      {goods.map(({ itemId, name, qty, have }) => (
        <span key={itemId} className={have >= qty ? 'chip chip--buff' : 'chip chip--debuff'}>
          {qty}× {name} ({have})
        </span>
      ))}
    </div>
  );
}

import { GameIcon } from '../../kit/icons';
import { bagIconFor } from '../../kit/itemIcons';
import { Coins } from '../../kit/money';
import { own } from '../../kit/own';
import { type Count, CountButtons, Offer, SocketMarks } from '../../kit/pieces';
import { qualityClass } from '../../kit/quality';
import { buildItemView, type ItemCatalog, useTooltip } from '../../kit/tips';
import type { SellEntry } from './trade';

export interface VendorSellRowProps {
  readonly entry: SellEntry;
  readonly itemCatalog: ItemCatalog;
  readonly onSell: (itemId: string, qty: Count, uid?: string) => void;
  /** An action is in progress. */
  readonly loading: boolean;
}

export function VendorSellRow({ entry, itemCatalog, onSell, loading }: VendorSellRowProps) {
  const { itemId, uid, name, qty, quality, itemType, sockets = 0, gems, sellValue } = entry;
  const stack = uid ? 1 : (qty ?? 1);
  const { over, tooltip } = useTooltip();
  const hint = (count: Count) => {
    if (count === 1) return undefined;
    if (count === 'all') return `Sell the whole stack (${stack})`;
    return stack >= count ? `Sell ${count}× ${name}` : `Sell ${stack}× ${name} (all you have)`;
  };
  const explain = () => ({
    item: buildItemView(itemId, itemCatalog, {
      sellValue,
      value: undefined,
      ...(sockets > 0 && { sockets, gems }),
    }),
  });
  return (
    <Offer
      icon={
        <GameIcon
          name={bagIconFor({ itemType: itemType ?? undefined }, own(itemCatalog, itemId))}
          quality={quality}
        />
      }
      name={
        <>
          <span className={qualityClass(quality)}>{name}</span> <SocketMarks item={entry} />{' '}
          <span className="row-note">×{qty}</span>
        </>
      }
      end={
        <span className="price">
          <Coins copper={sellValue} empty="—" />
        </span>
      }
      buttons={
        <CountButtons
          most={stack}
          disabled={loading}
          hint={hint}
          onPick={(count) => onSell(itemId, count, uid)}
        >
          Sell
        </CountButtons>
      }
      {...over(explain)}
    >
      {tooltip}
    </Offer>
  );
}

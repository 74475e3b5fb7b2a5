/*
 * Draws an item's tooltip from a finished ItemView, without looking anything up in a catalog.
 * ItemTooltip puts the box under the document's body and ItemBox keeps it inside the window, while
 * ItemFacts turns the view into rows and leaves out those that have nothing to show. ItemFacts
 * needs neither a position nor a page, so it can also be rendered to plain markup.
 */
import { createPortal } from 'react-dom';
import { Coins } from '../money';
import { qualityClass } from '../quality';
import { idWords } from '../words';
import { describeOnUse, type ItemView, itemTypeLabel } from './itemView';
import { labelOf, SLOT_LABELS, statBonusText, statLabel } from './labels';
import { useClampedPosition } from './place';

export interface ItemTooltipProps {
  /** Without an item nothing is rendered. */
  readonly item: ItemView | null | undefined;
  /** In window coordinates. */
  readonly x: number;
  readonly y: number;
  readonly rankNote?: string | null | undefined;
}

/** An item's tooltip, above everything else on the page. */
export function ItemTooltip({ item, ...rest }: ItemTooltipProps) {
  // Under the body, the box is outside the DOM containers of the screen that shows it, though
  // React still passes context and events along the component tree. Without an item neither the
  // portal nor the hook in ItemBox is reached.
  return item ? createPortal(<ItemBox item={item} {...rest} />, document.body) : null;
}

function ItemBox({ item, x, y, rankNote }: ItemTooltipProps & { readonly item: ItemView }) {
  // Left and top begin as x and y and change after layout if the measured box would cross the
  // window's edge.
  const { ref, left, top } = useClampedPosition(x, y);
  return (
    <div ref={ref} className="item-tooltip" data-quality={item.quality} style={{ left, top }} role="tooltip">
      <ItemFacts item={item} rankNote={rankNote} />
    </div>
  );
}

/** The rows of an item's tooltip; empty ones are omitted. */
export function ItemFacts({
  item,
  rankNote,
}: Pick<ItemTooltipProps, 'rankNote'> & { readonly item: ItemView }) {
  const { itemLevel, reqLevel, slot, minDamage, maxDamage, weaponSpeed } = item;
  // Gems and other things that cannot be worn may have the slot "none", which gets no label.
  const slotLabel = slot && slot !== 'none' ? labelOf(SLOT_LABELS, slot) : undefined;
  const typeLabel = itemTypeLabel(item);
  // A bonus of 0 gets no row: spellPower 4 with wis 0 shows only "+4 Spell Power".
  const bonuses = Object.entries(item.statBonuses ?? {}).filter(([, amount]) => amount !== 0);
  const use = describeOnUse(item.onUse);
  // A sellValue of 0 still wins over the value, because only a missing one is skipped. The price
  // row shows 0 as well, but not a negative or missing price.
  const price = item.sellValue ?? item.value;
  // Conditions on numbers become booleans or ternaries before React sees them, since it prints a
  // bare 0 as text. With itemLevel and reqLevel both 0, a plain && would leave a stray "0" in the
  // tooltip.
  return (
    <>
      <div className={`tip-name ${qualityClass(item.quality) ?? 'q-common'}`}>{item.name}</div>
      {Boolean(itemLevel || reqLevel) && (
        <div className="tip-pair">
          <span>{itemLevel ? `Item Level ${itemLevel}` : null}</span>
          {reqLevel ? <span className="tip-req">Req. Level {reqLevel}</span> : null}
        </div>
      )}
      {(slotLabel || typeLabel) && (
        <div className="tip-pair">
          <span>{slotLabel}</span>
          <span>{typeLabel}</span>
        </div>
      )}
      {typeof minDamage === 'number' && typeof maxDamage === 'number' && (
        <div>
          {minDamage}–{maxDamage} Damage
          {typeof weaponSpeed === 'number' && ` · ${weaponSpeed.toFixed(1)} spd`}
        </div>
      )}
      {bonuses.map(([key, amount]) => (
        <div key={key} className="tip-bonus">
          +{amount} {statLabel(key)}
        </div>
      ))}
      {item.socketInfo?.map((gem, socket) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a socket has no id but its index
        <div key={socket} className="tip-socket">
          {gem ? (
            <>
              <span className="sockets">◆</span>{' '}
              <span className={qualityClass(gem.quality) ?? 'q-common'}>{gem.name}</span>{' '}
              {statBonusText(gem.statBonuses)}
            </>
          ) : (
            <>
              <span className="sockets">◇</span> Empty Socket
            </>
          )}
        </div>
      ))}
      {item.description && <p className="tip-quote">"{item.description}"</p>}
      {use && <div className="tip-use">Use: {idWords(use)}</div>}
      {item.note && <div>{item.note}</div>}
      {typeof price === 'number' && price >= 0 && (
        <div className="tip-price">
          {item.sellValue === undefined ? 'Value' : 'Sell'}: <Coins copper={price} />
        </div>
      )}
      {rankNote && <div className="tip-rank">{rankNote}</div>}
    </>
  );
}

import type { InventoryRowView } from '../../../Engine/host/api';
import type { ItemTemplate } from '../../../Engine/types';
import { own } from '../../kit/own';
import type { Hints } from './useHints';

interface ItemRowProps {
  readonly label: string;
  readonly entries: readonly InventoryRowView[];
  readonly itemCatalog: Readonly<Record<string, ItemTemplate>>;
  /** The item that the member is going to use. */
  readonly ordered?: string | null;
  /** An order that waits for "Confirm Turn" can still be changed. */
  readonly canTakeBack?: boolean;
  readonly disabled: boolean;
  readonly hints: Hints;
  readonly onUse: (itemId: string) => void;
}

/** The usable items in the bag. */
export function ItemRow({
  label,
  entries,
  itemCatalog,
  ordered = null,
  canTakeBack = false,
  disabled,
  hints,
  onUse,
}: ItemRowProps) {
  if (entries.length === 0) return null;
  return (
    <section className="section">
      <h3 className="section-head">{label}</h3>
      {/* The row moves with the number of abilities above it, and comes up where an ability was. */}
      <div className="buttons" data-press={canTakeBack ? undefined : 'final-here'}>
        {entries.map(({ itemId, qty, uid }) => {
          const item = own(itemCatalog, itemId);
          return (
            <button
              key={uid ?? itemId}
              type="button"
              className="btn btn--sm"
              aria-pressed={ordered === itemId}
              {...hints.over('Item', item?.name ?? itemId, item?.description || item?.name || itemId)}
              disabled={disabled}
              onClick={() => onUse(itemId)}
            >
              {item?.name ?? itemId} ×{qty}
            </button>
          );
        })}
      </div>
    </section>
  );
}

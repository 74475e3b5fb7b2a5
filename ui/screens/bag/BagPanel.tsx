import { useMemo, useState } from 'react';
import type { InventoryRowView } from '../../../Engine/host/api';
import { Coins } from '../../kit/money';
import { FIRST_ROWS, Fold, Panel, useSettled } from '../../kit/pieces';
import type { ItemCatalog } from '../../kit/tips';
import { BagRow, type BagRowProps } from './BagRow';
import { BAG_CATEGORY_ICONS, type BagCategory, groupBag, rowKey } from './categories';
import { useArrivals } from './useArrivals';
import type { OpenMenu } from './WhoMenu';
import './bag.css';

export interface BagPanelProps
  extends Pick<BagRowProps, 'isVendorZone' | 'onUse' | 'onSell' | 'onEquip' | 'onOpenSockets'> {
  readonly inventory: readonly InventoryRowView[];
  /** The party's money, in copper. */
  readonly currency: number;
  readonly itemCatalog: ItemCatalog;
}

/** Everything the party carries, and what can be done with it from here. */
export function BagPanel({ inventory, currency, itemCatalog, ...actions }: BagPanelProps) {
  const [folded, setFolded] = useState<ReadonlySet<BagCategory>>(new Set());
  const [menu, setMenu] = useState<OpenMenu | null>(null);
  const { flashes, flash } = useArrivals(inventory);
  const groups = useMemo(() => groupBag(inventory, itemCatalog), [inventory, itemCatalog]);
  const settled = useSettled();
  const first = new Set(groups.flatMap(({ rows }) => rows).slice(0, FIRST_ROWS));

  const toggle = (category: BagCategory) => {
    const next = new Set(folded);
    if (!next.delete(category)) next.add(category);
    setFolded(next);
  };
  return (
    <Panel title="Bag" domain="trade" end={<Coins copper={currency} />}>
      {groups.length === 0 && <p className="empty">Bag is empty.</p>}
      <div className="calm">
        {groups.map(({ category, rows }) => (
          <Fold
            key={category}
            title={category}
            icon={BAG_CATEGORY_ICONS[category]}
            count={`${rows.length} item${rows.length === 1 ? '' : 's'}`}
            open={!folded.has(category)}
            onToggle={() => toggle(category)}
          >
            {rows.map((row) => {
              const key = rowKey(row);
              if (!settled && !first.has(row)) return null;
              return (
                <BagRow
                  key={key}
                  row={row}
                  itemCatalog={itemCatalog}
                  flashes={flashes.get(key)}
                  menu={menu?.key === key && (menu.pinned ? 'pinned' : 'hovered')}
                  onMenu={setMenu}
                  onFlash={flash}
                  {...actions}
                />
              );
            })}
          </Fold>
        ))}
      </div>
    </Panel>
  );
}

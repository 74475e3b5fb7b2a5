import { type Dispatch, memo, type SetStateAction } from 'react';
import type { InventoryRowView } from '../../../Engine/host/api';
import type { ItemType } from '../../../Engine/types';
import { GameIcon } from '../../kit/icons';
import { bagIconFor } from '../../kit/itemIcons';
import { own } from '../../kit/own';
import { ListRow, SocketMarks } from '../../kit/pieces';
import { buildItemView, type ItemCatalog, useTooltip } from '../../kit/tips';
import { itemDisplayName, rowKey } from './categories';
import { type OpenMenu, WhoMenu, type WhoMenuProps } from './WhoMenu';

const WORN: ReadonlySet<ItemType | undefined> = new Set<ItemType>([
  'weapon',
  'armor',
  'mount',
  'pet',
  'trinket',
]);
const NOBODY: readonly never[] = [];

const socketsOf = (row: InventoryRowView) =>
  row.uid === undefined ? {} : { sockets: row.sockets, gems: row.gems };

export interface BagRowProps {
  readonly row: InventoryRowView;
  readonly itemCatalog: ItemCatalog;
  readonly isVendorZone: boolean;
  /** Every change flashes the icon. */
  readonly flashes: number | undefined;
  readonly menu: WhoMenuProps['open'];
  readonly onMenu: Dispatch<SetStateAction<OpenMenu | null>>;
  readonly onFlash: (key: string) => void;
  readonly onUse: (itemId: string) => void;
  readonly onSell: (itemId: string, uid?: string) => void;
  readonly onEquip: (itemId: string, instanceId?: string, uid?: string) => void;
  readonly onOpenSockets: (uid: string) => void;
}

/** One bag entry, memoised: a full bag has hundreds. */
export const BagRow = memo(function BagRow(props: BagRowProps) {
  const { row, itemCatalog, isVendorZone, flashes, menu, onMenu, onFlash } = props;
  const { onUse, onSell, onEquip, onOpenSockets } = props;
  const { itemId, uid, qty, sockets = 0, quality, itemType, equippableBy = NOBODY } = row;
  const { over, hide, tooltip } = useTooltip();
  const template = own(itemCatalog, itemId);
  const key = rowKey(row);

  return (
    <>
      <ListRow
        {...over(() => ({ item: buildItemView(itemId, itemCatalog, socketsOf(row)) }))}
        className="bag-row inv-row"
        icon={<GameIcon name={bagIconFor(row, template)} quality={quality} flashSignal={flashes} />}
        quality={quality}
        name={
          <>
            {itemDisplayName(row)} <SocketMarks item={row} /> <span className="row-note">×{qty}</span>
          </>
        }
        end={
          <>
            {uid !== undefined && sockets > 0 && (
              <button type="button" className="btn btn--sm" onClick={() => onOpenSockets(uid)}>
                Sockets
              </button>
            )}
            {WORN.has(itemType) && (
              <WhoMenu
                itemKey={key}
                open={menu}
                checks={equippableBy}
                onMenu={onMenu}
                onEnter={hide}
                onPick={(instanceId) => {
                  onFlash(key);
                  onEquip(itemId, instanceId, uid);
                }}
              />
            )}
            {template?.onUse && (
              // With the last of a stack its row goes, and the next one comes under the finger.
              <button
                type="button"
                className="btn btn--sm"
                data-press="final-here"
                onClick={() => onUse(itemId)}
              >
                Use
              </button>
            )}
            {isVendorZone && (
              <button type="button" className="btn btn--sm" onClick={() => onSell(itemId, uid)}>
                Sell
              </button>
            )}
          </>
        }
      />
      {tooltip}
    </>
  );
});

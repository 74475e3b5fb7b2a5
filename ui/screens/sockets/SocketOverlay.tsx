import { useEffect, useEffectEvent, useState } from 'react';
import type { InventoryRowView, PartyMemberView, SocketTarget } from '../../../Engine/host/api';
import { own } from '../../kit/own';
import { ItemPick, ListRow, ModalCard, ModalHead } from '../../kit/pieces';
import { qualityClass } from '../../kit/quality';
import { type ItemCatalog, statBonusText } from '../../kit/tips';
import { pieceOf } from './pieceOf';

export interface SocketOverlayProps {
  readonly target: SocketTarget;
  readonly inventory: readonly InventoryRowView[];
  readonly partyInstances: readonly PartyMemberView[];
  readonly itemCatalog: ItemCatalog;
  readonly onSocket: (gemItemId: string, socketIndex: number) => void;
  readonly onRemove: (socketIndex: number) => void;
  readonly onClose: () => void;
}

/** The gem sockets of one item. */
export function SocketOverlay(props: SocketOverlayProps) {
  const { target, inventory, partyInstances, itemCatalog, onSocket, onRemove, onClose } = props;
  /** The socket that a gem is being chosen for. */
  const [picking, setPicking] = useState<number | null>(null);
  const piece = pieceOf(target, inventory, partyInstances);
  const gone = !piece;
  const close = useEffectEvent(onClose);
  useEffect(() => {
    if (gone) close();
  }, [gone]);
  if (!piece) return null;

  const item = own(itemCatalog, piece.itemId);
  const name = item?.name || piece.itemId;
  return (
    <ModalCard label={`Sockets: ${name}`} accent="var(--craft)" className="modal--bench" onClose={onClose}>
      <ModalHead
        icon="gem"
        title={<span className={qualityClass(item?.quality) ?? 'q-common'}>{name}</span>}
        onClose={onClose}
      />
      <div className="modal-body">
        {piece.sockets < 1 && (
          <p>This item has no sockets. A jewelcrafter can add them from the Professions tab.</p>
        )}
        {Array.from({ length: piece.sockets }, (_, socket) => (
          <Socket
            // biome-ignore lint/suspicious/noArrayIndexKey: a socket has no id but its index
            key={socket}
            gemId={piece.gems[socket]}
            itemCatalog={itemCatalog}
            picking={picking === socket}
            onPicking={(open) => setPicking(open ? socket : null)}
            onRemove={() => {
              setPicking(null);
              onRemove(socket);
            }}
          />
        ))}
        {picking !== null && (
          <GemPicker
            inventory={inventory}
            itemCatalog={itemCatalog}
            onPick={(gemItemId) => {
              setPicking(null);
              onSocket(gemItemId, picking);
            }}
          />
        )}
      </div>
    </ModalCard>
  );
}

interface SocketProps {
  readonly gemId: string | null | undefined;
  readonly itemCatalog: ItemCatalog;
  readonly picking: boolean;
  readonly onPicking: (open: boolean) => void;
  readonly onRemove: () => void;
}

function Socket({ gemId, itemCatalog, picking, onPicking, onRemove }: SocketProps) {
  const gem = own(itemCatalog, gemId);
  const mark = <span className="sockets">{gemId ? '◆' : '◇'}</span>;
  const button = (label: string, press: () => void) => (
    <button type="button" className="btn btn--sm" onClick={press}>
      {label}
    </button>
  );
  return gem ? (
    <ListRow
      icon={mark}
      name={gem.name || gemId}
      quality={gem.quality ?? 'common'}
      note={statBonusText(gem.statBonuses)}
      end={button('Remove', onRemove)}
    />
  ) : (
    <ListRow
      icon={mark}
      name="Empty Socket"
      end={button(picking ? 'Cancel' : 'Insert…', () => onPicking(!picking))}
    />
  );
}

interface GemPickerProps extends Pick<SocketOverlayProps, 'inventory' | 'itemCatalog'> {
  readonly onPick: (gemItemId: string) => void;
}

function GemPicker({ inventory, itemCatalog, onPick }: GemPickerProps) {
  const gems = inventory.flatMap((row) => {
    const template = own(itemCatalog, row.itemId);
    return row.uid === undefined && template?.type === 'socketable' ? [{ row, template }] : [];
  });
  return (
    <section className="section">
      <h3 className="section-head">Choose a gem</h3>
      {gems.length === 0 && <p>No cut gems in your bag.</p>}
      {gems.map(({ row, template }) => (
        <ItemPick key={row.itemId} row={row} template={template} onPick={onPick} />
      ))}
    </section>
  );
}

import type { InventoryRowView, PartyMemberView, SocketTarget } from '../../../Engine/host/api';
import type { ItemTemplate } from '../../../Engine/types';
import { own } from '../../kit/own';
import { ItemPick, ListRow, ModalCard, ModalHead } from '../../kit/pieces';
import { GEAR_SLOT_LABELS, type ItemCatalog, labelOf, statBonusText } from '../../kit/tips';

export interface EnchantOverlayProps {
  /** A gear slot in which a member wears something. */
  readonly target: SocketTarget;
  readonly inventory: readonly InventoryRowView[];
  readonly partyInstances: readonly Pick<PartyMemberView, 'instanceId' | 'enchants'>[];
  readonly itemCatalog: ItemCatalog;
  readonly onApply: (itemId: string) => void;
  readonly onClose: () => void;
}

const isImplant = ({ tags = [] }: ItemTemplate): boolean => tags.includes('cybernetic');
const isEnchant = (item: ItemTemplate): boolean => isImplant(item) || (item.tags ?? []).includes('enchant');

/** The enchantment on one gear slot of a member, and what could replace it. */
export function EnchantOverlay(props: EnchantOverlayProps) {
  const { target, inventory, partyInstances, itemCatalog, onApply, onClose } = props;
  const member = partyInstances.find(({ instanceId }) => instanceId === target.instanceId);
  const enchants: Readonly<Record<string, string | null>> = member?.enchants ?? {};
  const currentId = own(enchants, target.slot);
  const current = own(itemCatalog, currentId);
  const label = labelOf(GEAR_SLOT_LABELS, target.slot ?? '');
  const candidates = inventory.flatMap((row) => {
    const template = own(itemCatalog, row.itemId);
    return row.uid === undefined && template && isEnchant(template) ? [{ row, template }] : [];
  });
  return (
    <ModalCard label={`Enchant: ${label}`} accent="var(--craft)" className="modal--bench" onClose={onClose}>
      <ModalHead icon="scroll" title={`Enchant — ${label}`} onClose={onClose} />
      <div className="modal-body">
        <ListRow
          icon={<span className="sockets">✦</span>}
          name={currentId ? current?.name || currentId : 'No enchant or implant on this slot'}
          quality={currentId ? (current?.quality ?? 'common') : undefined}
          note={statBonusText(current?.statBonuses)}
          end={current && isImplant(current) && <span className="badge">⚙ implant</span>}
        />
        <section className="section" data-press="final">
          <h3 className="section-head">
            {currentId ? 'Replace (the old one is destroyed — no refund)' : 'Choose an enchant or implant'}
          </h3>
          {candidates.length === 0 && (
            <p>No enchants or implants in your bag. Craft them with Enchanting or Cybernetics.</p>
          )}
          {candidates.map(({ row, template }) => (
            <ItemPick
              key={row.itemId}
              row={row}
              template={template}
              sign={isImplant(template) ? '⚙ ' : '✦ '}
              onPick={onApply}
            />
          ))}
        </section>
      </div>
    </ModalCard>
  );
}

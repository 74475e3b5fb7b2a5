import { useMemo, useRef, useState } from 'react';
import type { InventoryRowView, PartyMemberView, SocketTarget } from '../../../Engine/host/api';
import type { GearItem, GearSlot } from '../../../Engine/types';
import { Glyph } from '../../kit/icons';
import { own } from '../../kit/own';
import { PickRow, Popover, type Socketed, SocketMarks, useOutsidePress } from '../../kit/pieces';
import { qualityClass } from '../../kit/quality';
import { buildItemView, GEAR_SLOT_LABELS, type ItemCatalog, type Tooltips, useTooltip } from '../../kit/tips';
import { titleCaseId } from '../../kit/words';
import { candidatesFor, equipmentSlots, LOADOUT_SLOTS, type SlotId } from './gearSlots';

export interface GearSlotListProps {
  readonly member: PartyMemberView;
  readonly itemCatalog: ItemCatalog;
  readonly inventory: readonly InventoryRowView[];
  readonly onEquip: (itemId: string, instanceId: string, uid?: string) => void;
  readonly onUnequip?: ((instanceId: string, slot: GearSlot) => void) | undefined;
  readonly onOpenSockets: (target: SocketTarget) => void;
  readonly onOpenEnchant: (target: SocketTarget) => void;
}

/** What the member wears. Each slot opens what the bag has for it. */
export function GearSlotList(props: GearSlotListProps) {
  const { itemCatalog } = props;
  const [open, setOpen] = useState<SlotId | null>(null);
  const tips = useTooltip();
  const equipment = useMemo(() => equipmentSlots(itemCatalog), [itemCatalog]);
  const close = () => {
    setOpen(null);
    tips.hide();
  };
  const section = (title: string, slots: readonly SlotId[]) => (
    <section className="section">
      <h3 className="section-head">{title}</h3>
      <div className="gear">
        {slots.map((slot) => (
          <GearRow
            key={slot}
            {...props}
            slot={slot}
            open={slot === open}
            tips={tips}
            onToggle={() => {
              close();
              if (slot !== open) setOpen(slot);
            }}
            onClose={close}
          />
        ))}
      </div>
    </section>
  );
  return (
    <>
      {section('Equipment', equipment)}
      {section('Loadout', LOADOUT_SLOTS)}
      {tips.tooltip}
    </>
  );
}

interface GearRowProps extends GearSlotListProps {
  readonly slot: SlotId;
  readonly open: boolean;
  readonly tips: Tooltips;
  readonly onToggle: () => void;
  readonly onClose: () => void;
}

function GearRow(props: GearRowProps) {
  const { member, slot, itemCatalog, open, tips, onToggle, onClose, onOpenSockets, onOpenEnchant } = props;
  const { instanceId, gear = {}, enchants = {} } = member;
  const area = useRef<HTMLDivElement>(null);
  useOutsidePress(area, open, onClose);

  const worn = wornItem(own<GearItem | null>(gear, slot));
  const sockets = worn && { sockets: worn.sockets, gems: worn.gems };
  const enchantId = own<string>(enchants, slot);
  const instead = (act: (target: SocketTarget) => void) => () => {
    onClose();
    act({ instanceId, slot });
  };
  return (
    <div ref={area} className="slot">
      <button
        type="button"
        className="slot-button"
        aria-expanded={open}
        onClick={onToggle}
        {...(worn && !open && tips.over(() => ({ item: buildItemView(worn.itemId, itemCatalog, sockets) })))}
      >
        <small>{GEAR_SLOT_LABELS[slot]}</small>
        {worn ? <ItemName {...worn} itemCatalog={itemCatalog} /> : <span>—</span>}
      </button>
      <span className="slot-marks">
        {worn && worn.sockets > 0 && (
          <button
            type="button"
            className="btn btn--quiet btn--sm btn--icon"
            title="Add / remove gems (a jewelcrafter adds sockets from the Professions tab)"
            onClick={instead(onOpenSockets)}
          >
            ◆
          </button>
        )}
        <button
          type="button"
          className="btn btn--quiet btn--sm btn--icon"
          data-enchanted={enchantId !== undefined || undefined}
          title={enchantId ? (own(itemCatalog, enchantId)?.name ?? 'Enchanted') : 'Enhance this slot'}
          onClick={instead(onOpenEnchant)}
        >
          <Glyph>✨</Glyph>
        </button>
      </span>
      {open && <EquipMenu {...props} worn={worn !== undefined} />}
    </div>
  );
}

interface Worn extends Required<Socketed> {
  readonly itemId: string;
}

function wornItem(item: GearItem | null | undefined): Worn | undefined {
  if (!item) return undefined;
  if (typeof item === 'string') return { itemId: item, sockets: 0, gems: [] };
  const { itemId, sockets = 0, gems = [] } = item;
  return { itemId, sockets, gems };
}

interface ItemNameProps extends Socketed {
  readonly itemId: string;
  readonly itemCatalog: ItemCatalog;
}

function ItemName({ itemId, itemCatalog, ...item }: ItemNameProps) {
  const { name, quality = 'common' } = own(itemCatalog, itemId) ?? {};
  return (
    <span className={qualityClass(quality)}>
      {name || titleCaseId(itemId)} <SocketMarks item={item} />
    </span>
  );
}

/** Takes the slot's item off, or puts another one on. */
function EquipMenu(props: GearRowProps & { readonly worn: boolean }) {
  const { member, slot, itemCatalog, inventory, worn, tips, onClose, onEquip, onUnequip } = props;
  const { instanceId } = member;
  const candidates = candidatesFor(slot, instanceId, inventory);
  const removable = worn && onUnequip && slot !== 'shirt';
  const pick = (act: () => void) => () => {
    onClose();
    act();
  };
  return (
    <Popover label={GEAR_SLOT_LABELS[slot]} onClose={onClose}>
      {removable && (
        <PickRow name="Unequip" note="to bag" onClick={pick(() => onUnequip(instanceId, slot))} />
      )}
      {candidates.map((row) => {
        const { itemId, uid, qty, quality = own(itemCatalog, itemId)?.quality ?? 'common' } = row;
        const item = uid === undefined ? {} : { sockets: row.sockets, gems: row.gems };
        return (
          <PickRow
            key={uid ?? itemId}
            name={
              <>
                {own(itemCatalog, itemId)?.name || titleCaseId(itemId)} <SocketMarks item={item} />
                {qty > 1 && ` ×${qty}`}
              </>
            }
            quality={quality}
            onClick={pick(() => onEquip(itemId, instanceId, uid))}
            {...tips.over(() => ({ item: buildItemView(itemId, itemCatalog, item) }))}
          />
        );
      })}
      {!removable && candidates.length === 0 && <p>Nothing to equip</p>}
    </Popover>
  );
}

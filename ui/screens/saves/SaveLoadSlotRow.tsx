import { useState } from 'react';
import { Confirmation } from '../../kit/pieces';
import { SlotNameField, type SlotNameFieldProps, SlotRow } from '../../kit/SlotRow';
import { saveSlotLabel } from '../../kit/saveSlots';

export interface SaveLoadSlotRowProps extends Omit<SlotNameFieldProps, 'onClose'> {
  /** The game being played is saved here. */
  readonly active: boolean;
  /** An omitted callback means that the action is unavailable for this slot. */
  readonly onLoad?: (() => void) | undefined;
  readonly onSave?: (() => void) | undefined;
  readonly onDelete?: (() => void) | undefined;
}

/** A saved game, seen from inside a running one. */
export function SaveLoadSlotRow({ active, onLoad, onSave, onDelete, ...naming }: SaveLoadSlotRowProps) {
  const { slot, loading } = naming;
  const [renaming, setRenaming] = useState(false);
  const [asking, setAsking] = useState<'save' | 'delete' | null>(null);

  const button = (label: string, onClick: () => void) => (
    <button type="button" className="btn btn--sm" disabled={loading} onClick={onClick}>
      {label}
    </button>
  );
  const confirm = () => {
    setAsking(null);
    if (asking === 'save') onSave?.();
    else onDelete?.();
  };
  return (
    <SlotRow
      slot={slot}
      tag={active && <span className="badge">Active</span>}
      editor={renaming && <SlotNameField {...naming} onClose={() => setRenaming(false)} />}
    >
      {asking ? (
        <Confirmation disabled={loading} onConfirm={confirm} onCancel={() => setAsking(null)}>
          {asking === 'save' && `Overwrite “${saveSlotLabel(slot)}”?`}
        </Confirmation>
      ) : (
        <>
          {onLoad && button('Load', onLoad)}
          {onSave && button('Save', active ? onSave : () => setAsking('save'))}
          {!renaming && !slot.isDamaged && button('Rename', () => setRenaming(true))}
          {onDelete && button('Delete', () => setAsking('delete'))}
        </>
      )}
    </SlotRow>
  );
}

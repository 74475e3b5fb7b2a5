import { useState } from 'react';
import { TwoStepButton } from '../../kit/pieces';
import { SlotNameField, type SlotNameFieldProps, SlotRow } from '../../kit/SlotRow';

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

  const button = (label: string, onClick: () => void) => (
    <button type="button" className="btn btn--sm" disabled={loading} onClick={onClick}>
      {label}
    </button>
  );
  return (
    <SlotRow
      slot={slot}
      tag={active && <span className="badge">Active</span>}
      editor={renaming && <SlotNameField {...naming} onClose={() => setRenaming(false)} />}
    >
      {onLoad && button('Load', onLoad)}
      {onSave && button('Save', onSave)}
      {!renaming && !slot.isDamaged && button('Rename', () => setRenaming(true))}
      {onDelete && (
        <TwoStepButton disabled={loading} onConfirm={onDelete}>
          Delete
        </TwoStepButton>
      )}
    </SlotRow>
  );
}

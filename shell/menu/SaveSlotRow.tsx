import { useState } from 'react';
import type { PressKind } from '../../ui/kit/device';
import { Confirmation } from '../../ui/kit/pieces';
import { SlotNameField, type SlotNameFieldProps, SlotRow } from '../../ui/kit/SlotRow';

export interface SaveSlotRowProps extends Omit<SlotNameFieldProps, 'onClose'> {
  readonly onLoad: () => void;
  readonly onDelete: () => void;
}

/** A saved game in the main menu. */
export function SaveSlotRow({ onLoad, onDelete, ...naming }: SaveSlotRowProps) {
  const { slot, loading } = naming;
  const [state, setState] = useState<'renaming' | 'deleting' | null>(null);
  const close = () => setState(null);

  const button = (label: string, onClick: () => void, press?: PressKind) => (
    <button type="button" className="btn btn--sm" data-press={press} disabled={loading} onClick={onClick}>
      {label}
    </button>
  );
  const confirm = () => {
    close();
    onDelete();
  };
  return (
    <SlotRow slot={slot} editor={state === 'renaming' && <SlotNameField {...naming} onClose={close} />}>
      {state === 'deleting' && <Confirmation disabled={loading} onConfirm={confirm} onCancel={close} />}
      {state === null && (
        <>
          {/* The list opens under the finger. */}
          {button('Load', onLoad, 'final')}
          {!slot.isDamaged && button('Rename', () => setState('renaming'))}
          {/* The engine's active game cannot be deleted. */}
          {!slot.isActive && button('Delete', () => setState('deleting'))}
        </>
      )}
    </SlotRow>
  );
}

import { useState } from 'react';
import type { SaveSlotInfo } from '../../../Engine/host/api';
import { Confirmation } from '../../kit/pieces';
import { slotNamed } from '../../kit/saveSlots';

export interface NewSaveProps {
  /** Newest first. */
  readonly slots: readonly SaveSlotInfo[];
  /** An action is in progress. */
  readonly loading: boolean;
  readonly onSaveToSlot: (slotId: string, name: string) => void;
}

/** Saves the running game to a new slot, or over the one with the same name. */
export function NewSave({ slots, loading, onSaveToSlot }: NewSaveProps) {
  const [text, setText] = useState('');
  const [asking, setAsking] = useState(false);
  const name = text.trim();
  const namesake = slotNamed(slots, name);

  const save = (slotId: string) => {
    onSaveToSlot(slotId, name);
    setText('');
    setAsking(false);
  };
  return (
    <form
      className="new-save"
      onSubmit={(event) => {
        event.preventDefault();
        if (loading || asking) return;
        if (namesake) {
          setAsking(true);
          return;
        }
        save(`slot_${Date.now()}`);
        // After saving, the next key press should be a hotkey again, not part of a name.
        if (document.activeElement instanceof HTMLElement) document.activeElement.blur();
      }}
    >
      <input
        className="field"
        aria-label="Name of the new save"
        placeholder="Optional name…"
        maxLength={40}
        value={text}
        onChange={(event) => {
          setText(event.target.value);
          setAsking(false);
        }}
      />
      {asking && namesake ? (
        <Confirmation
          disabled={loading}
          onConfirm={() => save(namesake.slotId)}
          onCancel={() => setAsking(false)}
        >
          Overwrite “{namesake.saveName}”?
        </Confirmation>
      ) : (
        <button
          // Another copy is another order: whoever taps twice wants one.
          key={slots.length}
          type="submit"
          className="btn btn--primary"
          data-press="final-here"
          disabled={loading}
        >
          {namesake ? 'Overwrite Save' : 'Save to New Slot'}
        </button>
      )}
    </form>
  );
}

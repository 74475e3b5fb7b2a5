import { type ReactNode, useState } from 'react';
import type { SaveSlotInfo } from '../../Engine/host/api';
import { formatPlaytime, formatSlotDate, saveSlotLabel } from './saveSlots';
import { idWords } from './words';
import './slotRow.css';

export interface SlotRowProps {
  readonly slot: SaveSlotInfo;
  /** Shown beside the name. */
  readonly tag?: ReactNode;
  /** Replaces the name while it is being edited. */
  readonly editor?: ReactNode;
  /** The buttons of the row. */
  readonly children: ReactNode;
}

/** A saved game: its name, progress and play time. */
export function SlotRow({ slot, tag, editor, children }: SlotRowProps) {
  return (
    <div className="row slot-row">
      <div className="row-main">
        {editor || (
          <div className="row-name">
            {saveSlotLabel(slot)}
            {tag}
            {slot.isDamaged && <span className="badge badge--bad">DAMAGED</span>}
          </div>
        )}
        <div className="row-note">
          {idWords(slot.zone || 'unknown')} · {slot.partySize} members · {formatPlaytime(slot.playtime)}
        </div>
        <div className="row-note">{formatSlotDate(slot.timestamp)}</div>
      </div>
      <div className="row-end buttons">{children}</div>
    </div>
  );
}

export interface SlotNameFieldProps {
  readonly slot: SaveSlotInfo;
  /** Receives the trimmed name. */
  readonly isNameTaken: (name: string) => boolean;
  /** An action is in progress. */
  readonly loading: boolean;
  /** An empty name clears the old one. */
  readonly onRename: (name: string) => void;
  /** Called when editing ends, with or without a new name. */
  readonly onClose: () => void;
}

export function SlotNameField({ slot, isNameTaken, loading, onRename, onClose }: SlotNameFieldProps) {
  const [text, setText] = useState(slot.saveName ?? '');
  const name = text.trim();
  const taken = name !== '' && isNameTaken(name);
  return (
    <form
      className="slot-name"
      onSubmit={(event) => {
        event.preventDefault();
        onRename(name);
        onClose();
      }}
    >
      <input
        className="field"
        aria-label="Name"
        placeholder="Name this save…"
        maxLength={40}
        // biome-ignore lint/a11y/noAutofocus: the player has just asked to type here
        autoFocus
        value={text}
        onChange={(event) => setText(event.target.value)}
        onKeyDown={(event) => {
          if (event.key === 'Escape') onClose();
        }}
      />
      {/* Enter submits through it, which is impossible while it is disabled. */}
      <button type="submit" className="btn btn--sm" disabled={loading || taken}>
        Rename
      </button>
      <button type="button" className="btn btn--sm" onClick={onClose}>
        Cancel
      </button>
      {taken && <span className="slot-taken">Already used</span>}
    </form>
  );
}

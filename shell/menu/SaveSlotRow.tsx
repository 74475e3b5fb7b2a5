import { useState } from 'react';
import type { SaveSlotInfo } from '../../Engine/host/api';
import { Confirmation } from '../../ui/kit/pieces';
import { formatPlaytime, formatSlotDate, saveSlotLabel } from '../../ui/kit/saveSlots';
import { idWords } from '../../ui/kit/words';

export interface SaveSlotRowProps {
  readonly slot: SaveSlotInfo;
  /** An action runs. */
  readonly loading: boolean;
  readonly onLoad: () => void;
  readonly onDelete: () => void;
  readonly onRename: (name: string) => void;
  /** Gets the name without blanks around it. */
  readonly isNameTaken: (name: string) => boolean;
}

/** A stored game in the main menu. */
export function SaveSlotRow({ slot, loading, onLoad, onDelete, onRename, isNameTaken }: SaveSlotRowProps) {
  const [text, setText] = useState<string | null>(null);
  const [deleting, setDeleting] = useState(false);
  const name = (text ?? '').trim();
  const taken = name !== '' && isNameTaken(name);

  const submit = () => {
    if (taken) return;
    onRename(name);
    setText(null);
  };

  return (
    <div className="row slot-row">
      <div className="row-main">
        {text === null ? (
          <div className="row-name">{saveSlotLabel(slot)}</div>
        ) : (
          <div className="slot-name">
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
                if (event.key === 'Enter' && !loading) submit();
                if (event.key === 'Escape') setText(null);
              }}
            />
            {taken && <span className="slot-taken">Already used</span>}
          </div>
        )}
        <div className="row-note">
          {idWords(slot.zone || 'unknown')} · {slot.partySize} members · {formatPlaytime(slot.playtime)}
        </div>
        <div className="row-note">{formatSlotDate(slot.timestamp)}</div>
      </div>
      <div className="row-end">{keys()}</div>
    </div>
  );

  function keys() {
    if (text !== null) {
      return (
        <>
          {key('Rename', submit, loading || taken)}
          {key('Cancel', () => setText(null))}
        </>
      );
    }
    if (deleting) {
      const confirm = () => {
        setDeleting(false);
        onDelete();
      };
      return <Confirmation disabled={loading} onConfirm={confirm} onCancel={() => setDeleting(false)} />;
    }
    return (
      <>
        {key('Load', onLoad, loading)}
        {key('Rename', () => setText(slot.saveName ?? ''), loading)}
        {/* The game held by the engine cannot be taken from under it. */}
        {!slot.isActive && key('Delete', () => setDeleting(true), loading)}
      </>
    );
  }

  function key(label: string, onClick: () => void, disabled = false) {
    return (
      <button type="button" className="btn btn--sm" disabled={disabled} onClick={onClick}>
        {label}
      </button>
    );
  }
}

import { useState } from 'react';

export interface RenameFieldProps {
  readonly name: string;
  /** Receives the text as typed; never blank. */
  readonly onRename: (name: string) => void;
  /** Called when editing ends, with or without a new name. */
  readonly onClose: () => void;
}

/** Replaces a recruit's name while it is being edited. */
export function RenameField({ name, onRename, onClose }: RenameFieldProps) {
  const [text, setText] = useState(name);
  return (
    <form
      className="rename"
      onSubmit={(event) => {
        event.preventDefault();
        if (text.trim()) onRename(text);
        onClose();
      }}
    >
      <input
        className="field"
        aria-label="Name"
        maxLength={40}
        value={text}
        // biome-ignore lint/a11y/noAutofocus: the player has just asked to type here
        autoFocus
        onChange={(event) => setText(event.target.value)}
        onKeyDown={(event) => {
          if (event.key === 'Escape') onClose();
        }}
      />
      <button type="submit" className="btn btn--icon" aria-label="Rename">
        ✓
      </button>
    </form>
  );
}

import { useState } from 'react';
import type { SaveSlotInfo } from '../../Engine/host/api';
import type { NewGameOptions } from '../../Engine/types';
import { Confirmation } from '../../ui/kit/pieces';
import { formatPlaytime, saveSlotLabel } from '../../ui/kit/saveSlots';

type Choices = Required<NewGameOptions>;

const MODES = [
  {
    id: 'normal',
    label: 'Normal',
    text: 'Fallen companions are downed and can be revived. Defeat sets you back, but the story goes on.',
  },
  {
    id: 'hardcore',
    label: 'Hardcore',
    text: 'Death is permanent. If Vuza falls, the run ends — a Memorial Card is all that remains.',
  },
] as const;

const CHALLENGES = [
  {
    id: 'solo',
    label: 'Solo',
    text: 'Companions you meet wait in the guildhall — none may fight beside Vuza until he reaches level 99 in every skill he knows.',
  },
  {
    id: 'chosenOne',
    label: 'Chosen One',
    text: 'Vuza begins as an Archon instead of an Illusionist: every skill, every armor type, and base stats of 20 across the board.',
  },
  {
    id: 'ironman',
    label: 'Ironman',
    text: 'Vendors are closed to you. You can still visit their zones, but never buy or sell.',
  },
  {
    id: 'turtle',
    label: 'Turtle',
    text: 'Auto and Streamlined combat are disabled — every fight is fought by hand, one command at a time. Charnelhoard battlefields still autoresolve by total power.',
  },
] as const;

export interface NewGameProps {
  readonly choices: Choices;
  readonly onChoose: (choices: Choices) => void;
  /** The saved game that the new one deletes. */
  readonly replaced: SaveSlotInfo | undefined;
  /** An action is in progress. */
  readonly loading: boolean;
  readonly onBegin: () => void;
}

/** The rules of a new run. */
export function NewGame({ choices, onChoose, replaced, loading, onBegin }: NewGameProps) {
  const [asking, setAsking] = useState(false);
  return (
    <>
      <section className="section" data-press="final" aria-label="Mode">
        <h3 className="section-head">Mode</h3>
        <div className="run-modes">
          {MODES.map(({ id, label, text }) => (
            <button
              key={id}
              type="button"
              className="card"
              aria-pressed={choices.mode === id}
              onClick={() => onChoose({ ...choices, mode: id })}
            >
              <strong>{label}</strong>
              <span>{text}</span>
            </button>
          ))}
        </div>
      </section>
      <section className="section" data-press="final">
        <h3 className="section-head">Challenges (optional, combine freely)</h3>
        {CHALLENGES.map(({ id, label, text }) => (
          <label key={id} className="row run-challenge">
            <input
              type="checkbox"
              checked={choices[id]}
              onChange={(event) => onChoose({ ...choices, [id]: event.target.checked })}
            />
            <span className="row-main">
              <strong className="row-name">{label}</strong>
              <span className="row-note">{text}</span>
            </span>
          </label>
        ))}
      </section>
      <div className="run-begin">
        {replaced && (
          <p className="run-replaced">
            This deletes “{saveSlotLabel(replaced)}”, {formatPlaytime(replaced.playtime)} played.
            {!replaced.isDamaged &&
              ' To keep it, load it and save it to a new slot first. A hardcore run has only the one slot.'}
          </p>
        )}
        {asking && replaced ? (
          <Confirmation disabled={loading} onConfirm={onBegin} onCancel={() => setAsking(false)}>
            Are you sure?
          </Confirmation>
        ) : (
          <button
            type="button"
            className="btn btn--primary btn--wide"
            disabled={loading}
            onClick={replaced ? () => setAsking(true) : onBegin}
          >
            {choices.mode === 'hardcore' ? 'Begin Hardcore Run' : 'Begin Run'}
          </button>
        )}
      </div>
    </>
  );
}

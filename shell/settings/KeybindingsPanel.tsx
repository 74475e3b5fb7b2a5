import { useRef, useState } from 'react';
import { formatKeyLabel } from '../../ui/kit/device';
import { REST_MS } from '../../ui/kit/device/settling';
import { TwoStepButton, useCapturedKeys } from '../../ui/kit/pieces';
import type { KeyBindings } from '../keys/bindings';
import { type HotkeyAction, hotkeyCategories, type KeyCombo, keyComboOf } from '../keys/hotkeys';
import './settings.css';

interface Conflict {
  readonly key: KeyCombo;
  /** The action that the key is already bound to. */
  readonly conflictId: HotkeyAction;
}

interface KeybindingsPanelProps {
  readonly keys: KeyBindings;
}

/** Shown in the panel's header. */
export function ResetBindingsButton({ keys }: KeybindingsPanelProps) {
  return <TwoStepButton onConfirm={keys.resetAll}>Reset All</TwoStepButton>;
}

export function KeybindingsPanel({ keys }: KeybindingsPanelProps) {
  const { actions, bindings, keyMap, updateBinding, resetBinding } = keys;
  const [capturing, setCapturing] = useState<HotkeyAction | null>(null);
  const [conflict, setConflict] = useState<Conflict | null>(null);
  /** What pressed "Edit", and when it was last pressed. Whoever presses on does not mean it as the new binding. */
  const opener = useRef({ key: '', at: 0 });

  const stop = () => {
    setCapturing(null);
    setConflict(null);
  };
  const capture = (action: HotkeyAction, press: KeyboardEvent) => {
    press.stopPropagation();
    if (conflict && isForQuestion(press)) return;
    press.preventDefault();
    if (press.key === 'Escape') return stop();
    const { key, at } = opener.current;
    if (press.key === key && performance.now() - at < REST_MS) {
      opener.current = { key, at: performance.now() };
      return;
    }
    const combo = keyComboOf(press);
    if (combo === null) return;
    const holder = keyMap.get(combo);
    if (holder && holder !== action) return setConflict({ key: combo, conflictId: holder });
    updateBinding(action, combo);
    stop();
  };
  /** The other action reverts to its default key, or to none if that is the key it just lost. */
  const override = () => {
    if (capturing && conflict) {
      const { key, conflictId } = conflict;
      resetBinding(conflictId);
      if (actions.find(({ id }) => id === conflictId)?.defaultKey === key) updateBinding(conflictId, '');
      updateBinding(capturing, key);
    }
    stop();
  };

  return (
    <>
      {capturing && <KeyCapture onPress={(press) => capture(capturing, press)} />}
      {conflict && (
        <div className="card key-conflict" role="alert">
          <p>
            <strong>{formatKeyLabel(conflict.key)}</strong> is already bound to{' '}
            <strong>{actions.find(({ id }) => id === conflict.conflictId)?.label}</strong>.
          </p>
          {/* biome-ignore lint/a11y/noAutofocus: a question asked by a key press is answered by key */}
          <button type="button" className="btn btn--sm btn--primary" autoFocus onClick={override}>
            Override
          </button>
          <button type="button" className="btn btn--sm" onClick={stop}>
            Cancel
          </button>
        </div>
      )}
      {hotkeyCategories.map((category) => (
        <section key={category.id} className="section">
          <h3 className="section-head">{category.label}</h3>
          {actions
            .filter((action) => action.category === category.id)
            .map(({ id, label, defaultKey }) => (
              <div key={id} className="row key-row" data-capturing={id === capturing || undefined}>
                <span className="row-main row-name">{label}</span>
                {id === capturing ? (
                  <span className="row-end">Press a key… (Esc to cancel)</span>
                ) : (
                  <span className="row-end">
                    {bindings[id] !== defaultKey && (
                      <button
                        type="button"
                        className="btn btn--sm btn--icon"
                        title="Reset to default"
                        onClick={() => resetBinding(id)}
                      >
                        ↺
                      </button>
                    )}
                    <kbd className="kbd">{formatKeyLabel(bindings[id])}</kbd>
                    <button
                      type="button"
                      className="btn btn--sm"
                      onKeyDown={({ key }) => {
                        opener.current = { key, at: performance.now() };
                      }}
                      onClick={() => {
                        setConflict(null);
                        setCapturing(id);
                      }}
                    >
                      Edit
                    </button>
                  </span>
                )}
              </div>
            ))}
        </section>
      ))}
    </>
  );
}

/** Tab reaches the buttons of the question, Enter and Space press the one that has the focus. */
function isForQuestion({ key, target }: KeyboardEvent): boolean {
  return key === 'Tab' || (['Enter', ' '].includes(key) && target instanceof HTMLButtonElement);
}

/** While mounted, it captures every key press for the row being rebound. */
function KeyCapture({ onPress }: { readonly onPress: (press: KeyboardEvent) => void }) {
  useCapturedKeys(onPress);
  return null;
}

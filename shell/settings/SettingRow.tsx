import { type ReactNode, useRef } from 'react';

interface SettingRowProps {
  readonly name: string;
  /** Describes the effect of the current value. */
  readonly note: ReactNode;
  readonly children: ReactNode;
}

export function SettingRow({ name, note, children }: SettingRowProps) {
  return (
    <div className="row setting">
      <div className="row-main">
        <div className="row-name">{name}</div>
        <p className="row-note">{note}</p>
      </div>
      <div className="setting-control">{children}</div>
    </div>
  );
}

interface SliderProps {
  readonly label: string;
  readonly min: number;
  readonly max: number;
  readonly step: number;
  readonly value: number;
  readonly onMove: (value: number) => void;
  /** Called when the player releases the slider. */
  readonly onSettle?: () => void;
}

export function Slider({ label, min, max, step, value, onMove, onSettle }: SliderProps) {
  const taken = useRef(value);
  return (
    <input
      type="range"
      aria-label={label}
      min={min}
      max={max}
      step={step}
      value={value}
      onChange={(event) => onMove(event.target.valueAsNumber)}
      onPointerDown={() => {
        taken.current = value;
      }}
      // The touch turned out to be a scroll: undo the change it made.
      onPointerCancel={() => onMove(taken.current)}
      onPointerUp={onSettle}
      onKeyUp={onSettle}
    />
  );
}

interface OnOffProps {
  readonly label: string;
  readonly on: boolean;
  readonly onSet: (on: boolean) => void;
}

export function OnOff({ label, on, onSet }: OnOffProps) {
  return (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset has its own border
    <div className="seg" role="group" aria-label={label}>
      <button type="button" aria-pressed={!on} onClick={() => onSet(false)}>
        Off
      </button>
      <button type="button" aria-pressed={on} onClick={() => onSet(true)}>
        On
      </button>
    </div>
  );
}

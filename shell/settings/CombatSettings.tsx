import { useEffect, useState } from 'react';
import type { CombatMode } from '../../Engine/types';
import { Segmented } from '../../ui/kit/pieces';
import { AUTO_SPEED_DEFAULT, AUTO_SPEED_MAX, AUTO_SPEED_MIN, clampAutoSpeed } from '../game/autoSpeed';
import { SettingRow, Slider } from './SettingRow';

const MODES = [
  { id: 'auto', label: 'Auto' },
  { id: 'streamlined', label: 'Streamlined' },
  { id: 'full_manual', label: 'Full Manual' },
] as const satisfies readonly { id: CombatMode; label: string }[];

const NOTES: Readonly<Record<CombatMode, string>> = {
  auto: 'Auto: the party fights on its own, each member following its AI behavior profile.',
  streamlined: 'Streamlined: pick one ability per turn, party acts on their own.',
  full_manual: 'Full Manual: you direct every party member each turn.',
};

export interface CombatSettingsProps {
  readonly combatMode: CombatMode;
  readonly onSetCombatMode: (mode: CombatMode) => void;
  /** Milliseconds between two turns of an automatic fight. */
  readonly autoSpeed?: number;
  readonly onSetAutoSpeed: (speed: number) => void;
  /** An action is in progress. */
  readonly loading: boolean;
  /** A run in which every fight is fought by hand. */
  readonly turtle?: boolean;
}

export function CombatSettings(props: CombatSettingsProps) {
  const { combatMode, onSetCombatMode, loading, turtle = false } = props;
  return (
    <section className="section">
      <h3 className="section-head">Combat</h3>
      <SettingRow
        name="Combat Mode"
        note={
          turtle
            ? 'Turtle mode: Auto and Streamlined are disabled. Every fight is fought by hand.'
            : `${NOTES[combatMode]} Switchable any time — even mid-combat.`
        }
      >
        <Segmented
          label="Combat Mode"
          options={turtle ? MODES.filter(({ id }) => id === 'full_manual') : MODES}
          value={combatMode}
          disabled={loading}
          onPick={onSetCombatMode}
        />
      </SettingRow>
      {!turtle && <AutoSpeed speed={props.autoSpeed ?? AUTO_SPEED_DEFAULT} onSet={props.onSetAutoSpeed} />}
    </section>
  );
}

interface AutoSpeedProps {
  readonly speed: number;
  readonly onSet: (speed: number) => void;
}

function AutoSpeed({ speed, onSet }: AutoSpeedProps) {
  const [text, setText] = useState(String(speed));
  useEffect(() => setText(String(speed)), [speed]);

  const leave = () => {
    const typed = clampAutoSpeed(Number(text));
    onSet(typed);
    setText(String(typed));
  };
  return (
    <SettingRow
      name="Auto Battle Speed"
      note={`How long Auto mode waits between turns — lower is faster. Range ${AUTO_SPEED_MIN}–${AUTO_SPEED_MAX} ms; adjustable mid-combat.`}
    >
      <Slider
        label="Auto battle speed (milliseconds)"
        min={AUTO_SPEED_MIN}
        max={AUTO_SPEED_MAX}
        step={10}
        value={speed}
        onMove={(value) => onSet(clampAutoSpeed(value))}
      />
      <label className="speed-field">
        <input
          type="number"
          className="field"
          aria-label="Auto battle speed in milliseconds"
          min={AUTO_SPEED_MIN}
          max={AUTO_SPEED_MAX}
          step={10}
          value={text}
          onChange={(event) => setText(event.target.value)}
          onBlur={leave}
          onKeyDown={(event) => {
            if (event.key === 'Enter') event.currentTarget.blur();
          }}
        />
        ms
      </label>
    </SettingRow>
  );
}

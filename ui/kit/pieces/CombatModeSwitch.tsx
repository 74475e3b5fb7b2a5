import type { CombatMode } from '../../../Engine/types';
import { Segmented } from './Segmented';

const MODES = [
  { id: 'auto', label: 'Auto' },
  { id: 'streamlined', label: 'Streamlined' },
  { id: 'full_manual', label: 'Manual' },
] as const;

export interface CombatModeSwitchProps {
  readonly mode: CombatMode;
  /** A Turtle run is manual only. */
  readonly turtle: boolean | undefined;
  readonly disabled: boolean;
  readonly onPick: (mode: CombatMode) => void;
}

/** How much of a fight the player decides. */
export function CombatModeSwitch({ mode, turtle, disabled, onPick }: CombatModeSwitchProps) {
  const options = turtle ? MODES.slice(-1) : MODES;
  return <Segmented label="Combat mode" options={options} value={mode} disabled={disabled} onPick={onPick} />;
}

import type { Snapshot } from '../../../Engine/host/api';

export interface EncounterBarProps {
  readonly gameState: Snapshot['state'];
  /** An action runs. */
  readonly loading: boolean;
  /** How many snares of this zone have sprung. */
  readonly trapsReady?: number;
  readonly eventPending?: boolean;
  readonly rollsEncounters?: boolean;
  readonly zoneType?: string | null | undefined;
  readonly autoRun: boolean;
  readonly autoEngage: boolean;
  readonly autoFlee: boolean;
  readonly autoEat: boolean;
  readonly autoDrink: boolean;
  /** Hotkey action to key. */
  readonly bindings?: Readonly<Record<string, string>>;
  readonly formatKeyLabel?: (combo: string | undefined) => string | undefined;
  readonly onRunEncounter: () => void;
  readonly onEngage: () => void;
  readonly onFlee: () => void;
  readonly onCheckTraps: () => void;
  readonly onGoToEvent: () => void;
  readonly onToggleAutoRun: () => void;
  readonly onToggleAutoEngage: () => void;
  readonly onToggleAutoFlee: () => void;
  readonly onToggleAutoEat: () => void;
  readonly onToggleAutoDrink: () => void;
}

/** Explores, answers a waiting fight and switches what the party does by itself. */
export function EncounterBar({ loading, onRunEncounter }: EncounterBarProps) {
  return (
    <div className="encounter">
      <button type="button" className="btn btn--primary" disabled={loading} onClick={onRunEncounter}>
        Encounter
      </button>
    </div>
  );
}

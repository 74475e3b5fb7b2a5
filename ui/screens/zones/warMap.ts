import type { ComponentType } from 'react';
import type {
  BattlefieldData,
  FleetData,
  GameAPI,
  InventoryRowView,
  PartyMemberView,
  RosterEntry,
} from '../../../Engine/host/api';
import type { CombatMode, ItemTemplate } from '../../../Engine/types';

type FieldCall = Extract<keyof GameAPI, `bf${string}` | `ship${string}`>;

/** The war map's props; the zones tab only passes them on. */
export interface WarMapProps {
  readonly fleetData: FleetData | null;
  /** An action is in progress. */
  readonly loading: boolean;
  readonly currentZone: string | null;
  readonly partyInstances: readonly PartyMemberView[];
  readonly rosterData: readonly RosterEntry[];
  readonly inventory: readonly InventoryRowView[];
  readonly itemCatalog: Readonly<Record<string, ItemTemplate>>;
  readonly combatMode: CombatMode;
  readonly turtle: boolean;
  readonly onSetCombatMode?: ((mode: CombatMode) => void) | undefined;
  /** Sends one battlefield or fleet command. */
  readonly onBfAction: <Name extends FieldCall>(name: Name, ...args: Parameters<GameAPI[Name]>) => void;
}

export interface BattlefieldScreenProps extends WarMapProps {
  readonly data: BattlefieldData | null;
  /** Travel would undo the running fight, so no destination is offered. */
  readonly inCombat?: boolean | undefined;
  readonly onSelectZone: (zoneId: string) => void;
  readonly onOpenBattlefield: (battlefieldId: string) => void;
  /** Without it the back button leads to the list of battlefields. */
  readonly onBack?: (() => void) | undefined;
}

export interface BattlefieldListProps {
  readonly battlefields: BattlefieldData['battlefields'];
  readonly onOpenBattlefield: (battlefieldId: string) => void;
}

/** The two screens that the zones tab shows for battlefields. */
export interface WarMap {
  readonly BattlefieldScreen: ComponentType<BattlefieldScreenProps>;
  readonly BattlefieldList: ComponentType<BattlefieldListProps>;
}

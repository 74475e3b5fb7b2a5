import type {
  InventoryRowView,
  ManualCombatView,
  NegotiationView,
  PartyMemberView,
  Snapshot,
} from '../../../Engine/host/api';
import type { CombatEvent, CombatMode, ItemTemplate, PlayerAction } from '../../../Engine/types';

export interface CombatViewProps {
  readonly partyInstances: readonly PartyMemberView[];
  readonly gameState: Snapshot['state'];
  /** An action runs. */
  readonly loading: boolean;
  readonly combatMode: CombatMode;
  readonly turtle: boolean;
  readonly manualCombat: ManualCombatView | null;
  readonly negotiation: NegotiationView | null;
  readonly inventory: readonly InventoryRowView[];
  readonly itemCatalog: Readonly<Record<string, ItemTemplate>>;
  /** The purse, in copper. */
  readonly currency: number;
  /** The blows of the last answer that had any. */
  readonly floatEvents: readonly CombatEvent[] | null;
  readonly confirmTurnKey: string;
  /** Something lies over the game screen, so key presses are not meant for the fight. */
  readonly covered?: boolean | undefined;
  readonly onEngage: () => void;
  readonly onFlee: () => void;
  readonly onExecuteAction: (orders: readonly PlayerAction[]) => void;
  readonly onChooseNegotiator: (instanceId: string) => void;
  readonly onAttackFromNegotiation: () => void;
  readonly onSetCombatMode: (mode: CombatMode) => void;
  readonly onSkipCombat: () => void;
  readonly onUseItem: (itemId: string, targetInstanceId?: string) => void;
  readonly onRez: (instanceId: string) => void;
  /** Gets what the confirm key does while a turn can be confirmed, and nothing otherwise. */
  readonly onRegisterConfirmTurn: (confirm: (() => void) | null) => void;
}

/** The fight, and the party between fights. */
export function CombatView({ partyInstances, gameState, loading, onEngage, onFlee }: CombatViewProps) {
  return (
    <section className="fight" data-domain="combat">
      {partyInstances.map(({ instanceId, name }) => (
        <p key={instanceId}>{name}</p>
      ))}
      {gameState === 'combat_pending' && (
        <div className="keys">
          <button type="button" className="btn btn--danger" disabled={loading} onClick={onEngage}>
            Engage
          </button>
          <button type="button" className="btn" disabled={loading} onClick={onFlee}>
            Run
          </button>
        </div>
      )}
    </section>
  );
}

import { useEffect, useRef } from 'react';
import type {
  InventoryRowView,
  ManualCombatView,
  NegotiationView,
  PartyMemberView,
  Snapshot,
} from '../../../Engine/host/api';
import type { CombatEvent, CombatMode, ItemTemplate, PlayerAction } from '../../../Engine/types';
import { openAtTop } from '../../kit/pieces';
import { useCompactCards } from './columns';
import { Enemies } from './Enemies';
import { useFloats } from './floats';
import { Initiative } from './Initiative';
import { ModeBar } from './ModeBar';
import { Negotiation } from './Negotiation';
import { Orders } from './Orders';
import { Party } from './Party';
import { useTurn } from './useTurn';
import './combat.css';
import './narrow.css';

export interface CombatViewProps {
  readonly partyInstances: readonly PartyMemberView[];
  readonly gameState: Snapshot['state'];
  /** An action is in progress. */
  readonly loading: boolean;
  readonly combatMode: CombatMode;
  readonly turtle: boolean;
  readonly manualCombat: ManualCombatView | null;
  readonly negotiation: NegotiationView | null;
  readonly inventory: readonly InventoryRowView[];
  readonly itemCatalog: Readonly<Record<string, ItemTemplate>>;
  /** The party's money, in copper. */
  readonly currency: number;
  /** The combat events of the last response that had any. */
  readonly floatEvents: readonly CombatEvent[] | null;
  readonly confirmTurnKey: string;
  /** Something covers the game screen, so key presses are not meant for the fight. */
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
  /** Receives the confirm hotkey's callback while a turn can be confirmed, and nothing otherwise. */
  readonly onRegisterConfirmTurn: (confirm: (() => void) | null) => void;
}

const FIGHTING: ReadonlySet<CombatViewProps['gameState']> = new Set(['in_combat', 'combat_pending']);

/** The fight, and the party between fights. */
export function CombatView(props: CombatViewProps) {
  const { gameState, negotiation } = props;
  const turn = useTurn(props);
  const { floats, drop } = useFloats(props.floatEvents, turn.inCombat);
  const compact = useCompactCards(props.partyInstances.length, props.manualCombat);
  const field = useRef<HTMLDivElement>(null);

  // biome-ignore lint/correctness/useExhaustiveDependencies: scroll again for every turn and every acting member
  useEffect(() => {
    if (!turn.inCombat || !turn.takesOrders) return;
    // In the next frame, when the browser has to compute the layout anyway.
    const frame = requestAnimationFrame(() => {
      // The later ones take priority if not all fit.
      for (const seen of ['.fight-sides', '.foe--target', '[data-selected]']) {
        field.current?.querySelector(seen)?.scrollIntoView({ block: 'nearest' });
      }
    });
    return () => cancelAnimationFrame(frame);
  }, [turn.inCombat, turn.takesOrders, turn.place, props.manualCombat?.turn, compact]);

  if (gameState === 'negotiation_pending' && negotiation) {
    return <Negotiation {...props} negotiation={negotiation} />;
  }
  return (
    <section
      ref={openAtTop}
      className="fight"
      data-domain="combat"
      data-state={FIGHTING.has(gameState) ? gameState : 'home'}
      data-auto={!turn.takesOrders || undefined}
      data-compact={compact || undefined}
    >
      <div ref={field} className="fight-field">
        <ModeBar {...props} />
        {turn.inCombat && <Initiative fight={props.manualCombat} />}
        <div className="fight-sides">
          <Enemies {...props} turn={turn} floats={floats} onDrop={drop} />
          <Party {...props} turn={turn} floats={floats} onDrop={drop} />
        </div>
      </div>
      <Orders {...props} turn={turn} />
    </section>
  );
}

import type { Snapshot } from '../../../Engine/host/api';
import { formatKeyLabel, type PressKind } from '../../kit/device';
import { GameIcon } from '../../kit/icons';
import './encounter.css';

export interface EncounterBarProps {
  readonly gameState: Snapshot['state'];
  /** An action is in progress. */
  readonly loading: boolean;
  /** How many snares of this zone have sprung. */
  readonly trapsReady?: number;
  readonly eventPending?: boolean;
  readonly rollsEncounters?: boolean;
  readonly zoneType?: string | null | undefined;
  /** Auto-Encounter. */
  readonly autoRun: boolean;
  readonly autoEngage: boolean;
  /** Auto-Run. */
  readonly autoFlee: boolean;
  readonly autoEat: boolean;
  readonly autoDrink: boolean;
  /** Hotkey action to key. */
  readonly bindings?: Readonly<Record<string, string>>;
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

const BATTLEFIELD_HINT =
  'Battlefield operations run from Zones ▸ Battlefields, not random encounters — opens the zone list.';
const SAFE_ZONE_HINT =
  'Nothing to find in a safe area — opens the zone list to pick an Encounter or Dungeon zone.';

/** The buttons for exploring and engaging, and the auto toggles. */
export function EncounterBar(props: EncounterBarProps) {
  const { gameState, loading, rollsEncounters = true, zoneType, bindings = {} } = props;
  const inCombat = gameState === 'in_combat';
  const inParley = gameState === 'negotiation_pending';
  if (gameState === 'combat_pending') {
    // A fight may turn up under the finger that was to stop the automatic search.
    const press = props.autoRun ? 'final' : undefined;
    return (
      <div className="encounter encounter--pending">
        <span className="label">
          <GameIcon name="swords" /> Combat Encounter
        </span>
        <button
          type="button"
          className="btn btn--danger"
          data-press={press}
          disabled={loading}
          onClick={props.onEngage}
        >
          <GameIcon name="swords" />
          Engage
          <KeyBadge combo={bindings.engage_combat} />
        </button>
        <button type="button" className="btn" data-press={press} disabled={loading} onClick={props.onFlee}>
          <GameIcon name="flee" />
          Flee
          <KeyBadge combo={bindings.try_flee} />
        </button>
      </div>
    );
  }
  const zoneHint = zoneType === 'battlefield' ? BATTLEFIELD_HINT : SAFE_ZONE_HINT;
  const noneHere = !rollsEncounters && !inCombat ? zoneHint : undefined;
  return (
    <div className="encounter">
      {inCombat ? (
        <button
          // Another element than Encounter: a second press on Flee must not begin the next search.
          key="flee"
          type="button"
          className="btn"
          data-press="final"
          data-hotkey="run_encounter"
          title="Break off the fight — rolls your flee chance. A failed roll costs the party the round."
          disabled={loading}
          onClick={props.onFlee}
        >
          <GameIcon name="flee" />
          Flee
          <KeyBadge combo={bindings.try_flee} />
        </button>
      ) : (
        <button
          // Nor must a second press on Encounter walk away from the parley that the first has begun.
          key={inParley ? 'leave' : 'encounter'}
          type="button"
          className="btn btn--primary"
          data-press={inParley ? 'cheap' : undefined}
          data-hotkey="run_encounter"
          title={noneHere}
          disabled={loading}
          onClick={props.onRunEncounter}
        >
          <GameIcon name={noneHere ? 'compass' : 'bolt'} />
          {noneHere ? 'Find a Zone' : 'Encounter'}
          <KeyBadge combo={bindings.run_encounter} />
        </button>
      )}
      <Switches {...props} noneHere={noneHere} />
      <Waiting {...props} />
    </div>
  );
}

function Switches({ noneHere, loading, ...props }: EncounterBarProps & { noneHere: string | undefined }) {
  const { autoRun, autoEngage, autoFlee, autoEat, autoDrink } = props;
  // They lie where Engage or Flee was, and a second press there must not turn them. An automatic search, though, can be
  // stopped at once.
  const toggle = (
    name: string,
    on: boolean,
    hint: string,
    onToggle: () => void,
    look = '',
    press: PressKind | null = 'final-here',
  ) => (
    <button
      type="button"
      className={`switch ${look}`}
      data-press={press ?? undefined}
      aria-pressed={on}
      title={hint}
      disabled={loading}
      onClick={onToggle}
    >
      {name}
    </button>
  );
  const onOff = (name: string, on: boolean, whenOn = '', whenOff = '') =>
    on ? `${name} ON${whenOn}` : `${name} OFF${whenOff}`;
  const enable = ' — click to enable';
  return (
    <>
      {toggle(
        'Auto-Encounter',
        autoRun,
        (!autoRun && noneHere) || onOff('Auto-Encounter', autoRun, ' — click to stop', enable),
        props.onToggleAutoRun,
        'wide',
        autoRun ? null : 'final-here',
      )}
      {toggle('Auto-Engage', autoEngage, onOff('Auto-Engage', autoEngage), props.onToggleAutoEngage)}
      {toggle('Auto-Run', autoFlee, onOff('Auto-Run', autoFlee), props.onToggleAutoFlee)}
      {toggle(
        'Auto-Eat',
        autoEat,
        onOff('Auto-Eat', autoEat, ' — the party eats cooked food between battles until HP is full', enable),
        props.onToggleAutoEat,
        'switch--eat',
      )}
      {toggle(
        'Auto-Drink',
        autoDrink,
        onOff('Auto-Drink', autoDrink, ' — the party drinks between battles until mana is full', enable),
        props.onToggleAutoDrink,
        'switch--drink',
      )}
    </>
  );
}

/** The zone's other actions. */
function Waiting({ trapsReady = 0, eventPending = false, loading, ...props }: EncounterBarProps) {
  if (trapsReady === 0 && !eventPending) return null;
  return (
    <div className="encounter-waiting wide">
      {trapsReady > 0 && (
        <button
          type="button"
          className="btn"
          title="Resolve the sprung traps in this zone"
          disabled={loading}
          onClick={props.onCheckTraps}
        >
          <GameIcon name="trap" />
          Traps ({trapsReady})
        </button>
      )}
      {eventPending && (
        <button
          type="button"
          className="btn"
          title="An event is waiting to be resolved"
          disabled={loading}
          onClick={props.onGoToEvent}
        >
          <GameIcon name="bolt" />
          Event
        </button>
      )}
    </div>
  );
}

function KeyBadge({ combo }: { readonly combo: string | undefined }) {
  return <span className="kbd">{formatKeyLabel(combo)}</span>;
}

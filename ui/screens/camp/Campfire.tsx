import type { CampView } from '../../../Engine/host/api';
import { GameIcon } from '../../kit/icons';
import { Bar, barPercent } from '../../kit/pieces';
import { TICKS_PER_DAY } from '../../kit/worldTime';

const NUMERALS = ['', 'I', 'II', 'III', 'IV', 'V'];
const WARMEST = 5;

export interface CampfireProps {
  readonly camp: CampView;
  readonly inCombat: boolean;
  /** An action is in progress. */
  readonly loading: boolean;
  readonly fuelId: string | null;
  readonly onPickFuel: (itemId: string) => void;
  readonly onTendFire: (itemId: string) => void;
  readonly onTendFireUntil: (itemId: string, target: 'next' | 'max') => void;
}

/** The party's warmth, and the ways to raise it. */
export function Campfire(props: CampfireProps) {
  const { camp } = props;
  const { cumTicks, capTicks, tier, tierAt, skillAt, bestFiremaking, wood } = camp;
  const days = (ticks: number) => (ticks / (camp.ticksPerDay || TICKS_PER_DAY)).toFixed(2);
  const skillNeeded = skillAt[tier] ?? 0;
  return (
    <section className="section">
      <h3 className="section-head">
        <GameIcon name="campfire" /> Campfire
      </h3>
      {cumTicks > 0 ? (
        <p className="camp-status">
          <span>
            Camp time: <b>{days(cumTicks)}</b> / {days(capTicks)} days
          </span>
          {tier > 0 && <span className="badge warmth">Campfire Warmth {NUMERALS[tier]}</span>}
        </p>
      ) : (
        <p className="camp-status">Cold ashes — light a fire to start a camp.</p>
      )}
      <Bar percent={barPercent(cumTicks, capTicks)} />
      {tier < WARMEST && (
        <p className="row-note">
          Next: Warmth {NUMERALS[tier + 1]} at {days(tierAt[tier] ?? 0)} days
          {bestFiremaking < skillNeeded && ` (needs firemaking ${skillNeeded})`}
        </p>
      )}
      {bestFiremaking < 1 && <p className="camp-lack">No one in the party knows firemaking.</p>}
      {bestFiremaking >= 1 && wood.length === 0 && (
        <p className="camp-lack">Nothing in the bag will burn — chop some wood or gather leaves first.</p>
      )}
      {bestFiremaking >= 1 && wood.length > 0 && <FireButtons {...props} days={days} />}
    </section>
  );
}

interface FireButtonsProps extends CampfireProps {
  readonly days: (ticks: number) => string;
}

function FireButtons(props: FireButtonsProps) {
  const { camp, inCombat, loading, fuelId, onPickFuel, onTendFire, onTendFireUntil, days } = props;
  const { wood, logsNeeded, cumTicks, nextPlan, maxPlan } = camp;
  const fuel = wood.find(({ itemId }) => itemId === fuelId);
  const free = !inCombat && !loading;
  const canTend = free && fuel !== undefined && fuel.qty >= logsNeeded;

  const burn = (target: 'next' | 'max', label: string, plan: NonNullable<typeof nextPlan>) => {
    const enough = fuel !== undefined && fuel.qty >= plan.fuel;
    const tends = `${plan.tends} tend${plan.tends === 1 ? '' : 's'}`;
    return (
      <button
        // The next tier is another order, so a second tap on this one does not burn on.
        key={label}
        type="button"
        className="btn"
        data-press="final"
        disabled={!free || !enough}
        title={
          enough
            ? `${tends} — ${plan.fuel} fuel, ${days(plan.ticks)} days of world time`
            : `Needs ${plan.fuel} ${fuel?.name} (have ${fuel?.qty})`
        }
        onClick={() => fuel && onTendFireUntil(fuel.itemId, target)}
      >
        {label} ({plan.fuel} fuel · {days(plan.ticks)} days)
      </button>
    );
  };
  return (
    <div className="camp-buttons">
      <select
        className="field"
        aria-label="Fuel"
        value={fuelId ?? ''}
        onChange={({ target }) => onPickFuel(target.value)}
      >
        {wood.map(({ itemId, name, qty }) => (
          <option key={itemId} value={itemId}>
            {name} ({qty})
          </option>
        ))}
      </select>
      <button
        type="button"
        className="btn btn--primary"
        disabled={!canTend}
        title={canTend ? `Burn ${logsNeeded} fuel, camp a quarter-day` : `Needs ${logsNeeded} fuel`}
        onClick={() => fuel && onTendFire(fuel.itemId)}
      >
        {cumTicks > 0 ? 'Tend Fire' : 'Light Fire'} ({logsNeeded} fuel · ¼ day)
      </button>
      {nextPlan && burn('next', `Burn to Warmth ${NUMERALS[nextPlan.tier]}`, nextPlan)}
      {maxPlan &&
        maxPlan.tier > (nextPlan?.tier ?? 0) &&
        burn('max', `Burn to Max (${NUMERALS[maxPlan.tier]})`, maxPlan)}
      <p className="row-note">
        The party rests and recovers while tending; the fire eats more fuel as it grows.
      </p>
    </div>
  );
}

import type { CampView } from '../../../Engine/host/api';
import { GameIcon } from '../../kit/icons';

export interface PerformingProps {
  readonly camp: Pick<CampView, 'performers'>;
  readonly inCombat: boolean;
  /** An action is in progress. */
  readonly loading: boolean;
  readonly performerId: string | null;
  readonly onPickPerformer: (instanceId: string) => void;
  readonly onPerform: (instanceId: string) => void;
}

/** Performing at the fire buffs the whole party. */
export function Performing(props: PerformingProps) {
  const { camp, inCombat, loading, performerId, onPickPerformer, onPerform } = props;
  const { performers } = camp;
  return (
    <section className="section">
      <h3 className="section-head">
        <GameIcon name="music" /> Performing
      </h3>
      {performers.length === 0 ? (
        <p className="camp-lack">No one in the party knows performing.</p>
      ) : (
        <div className="camp-buttons">
          <select
            className="field"
            aria-label="Performer"
            value={performerId ?? ''}
            onChange={({ target }) => onPickPerformer(target.value)}
          >
            {performers.map(({ instanceId, name, performingLevel }) => (
              <option key={instanceId} value={instanceId}>
                {name} — Performing {performingLevel}
              </option>
            ))}
          </select>
          <button
            type="button"
            className="btn"
            disabled={inCombat || loading || performerId === null}
            title="Party-wide Inspired Performance buff; XP to the performer"
            onClick={() => performerId !== null && onPerform(performerId)}
          >
            Perform (⅒ day)
          </button>
          <p className="row-note">Inspires the whole party for two days. Stacks with Campfire Warmth.</p>
        </div>
      )}
    </section>
  );
}

import type { ForkView } from '../../../Engine/host/api';
import { ModalCard, ModalHead } from '../../kit/pieces';

export interface ForkOverlayProps {
  readonly fork: ForkView;
  /** An action is in progress. */
  readonly loading: boolean;
  readonly onChoose: (choice: string) => void;
}

/** A fork in a dungeon. It cannot be dismissed without choosing a path. */
export function ForkOverlay({ fork: { zoneName, choices, labels }, loading, onChoose }: ForkOverlayProps) {
  return (
    <ModalCard label={`Choose a path: ${zoneName}`}>
      <ModalHead icon="climb" title="The Way Forks" sub={`${zoneName} — CHOOSE A PATH`} />
      <div className="modal-foot" data-press="final">
        {choices.map((choice, place) => (
          <button
            key={choice}
            type="button"
            className="btn btn--wide"
            disabled={loading}
            onClick={() => onChoose(choice)}
          >
            ▸ {labels[place] || choice}
          </button>
        ))}
      </div>
    </ModalCard>
  );
}

import type { EventView } from '../../../Engine/host/api';
import { ModalCard, ModalHead } from '../../kit/pieces';

export interface EventOverlayProps {
  readonly event: EventView;
  /** An action runs. */
  readonly loading: boolean;
  readonly onAuto: () => void;
  /** Null when the time ran out. */
  readonly onSubmitAnswer: (answer: string | null) => void;
  readonly onQteOutcome: (hits: number) => void;
  readonly onStandBack: () => void;
}

/** A terminal, a trap, a climb or a swim, and what the player does about it. */
export function EventOverlay({ event, loading, onAuto, onStandBack }: EventOverlayProps) {
  return (
    <ModalCard label={event.name}>
      <ModalHead title={event.name} />
      <div className="modal-body">{event.approachText}</div>
      <div className="modal-foot">
        <button type="button" className="btn" disabled={loading} onClick={onAuto}>
          🎲 Auto-resolve
        </button>
        <button type="button" className="btn" disabled={loading} onClick={onStandBack}>
          Stand back
        </button>
      </div>
    </ModalCard>
  );
}

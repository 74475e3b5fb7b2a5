import type { TurnInOffer } from '../../../Engine/host/api';
import { GameIcon } from '../../kit/icons';

export interface TurnInButtonsProps {
  readonly turnIns: readonly TurnInOffer[];
  readonly onTurnIn?: ((dialogueId: string) => void) | undefined;
}

/** The turn-ins of this zone for which the bag holds goods. */
export function TurnInButtons({ turnIns, onTurnIn }: TurnInButtonsProps) {
  if (!onTurnIn || turnIns.length === 0) return null;
  return (
    <div className="turn-ins">
      {turnIns.map(({ dialogueId, factionName, itemName, count, have, sets }) => (
        <button
          key={dialogueId}
          type="button"
          className="btn btn--wide"
          title={`${count}× ${itemName} per hand-over — you carry ${have} (${sets} ready)`}
          onClick={() => onTurnIn(dialogueId)}
        >
          <GameIcon name="handshake" />
          Turn in{factionName && ` — ${factionName}`}
          <span className="badge badge--lit">{sets}</span>
        </button>
      ))}
    </div>
  );
}

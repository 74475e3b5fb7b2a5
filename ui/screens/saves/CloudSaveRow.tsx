import type { CloudSaveEntry } from '../../../Engine/host/api';
import { TwoStepButton } from '../../kit/pieces';
import { formatCloudDate, formatPlaytime } from '../../kit/saveSlots';

type Question = 'download' | 'delete';

export interface CloudSaveRowProps {
  readonly copy: CloudSaveEntry;
  /** The copy belongs to the slot being played. */
  readonly played: boolean;
  readonly working: boolean;
  /** A game action is in progress. */
  readonly loading: boolean;
  readonly asking: Question | null;
  readonly onAsk: (question: Question | null) => void;
  readonly onDownload: () => void;
  readonly onDelete: () => void;
}

/** One copy on the server. */
export function CloudSaveRow(props: CloudSaveRowProps) {
  const { copy, played, working, loading, asking, onAsk, onDownload, onDelete } = props;
  const { slot, saveName, playerName, playerLevel, playtime, revision, deviceLabel, dead, mode } = copy;
  const facts = [
    playerName && (playerLevel ? `${playerName} · lv ${playerLevel}` : playerName),
    typeof playtime === 'number' && formatPlaytime(Math.floor(playtime)),
    `rev ${revision}`,
    deviceLabel,
  ];
  return (
    <div className="row slot-row">
      <div className="row-main">
        <div className="row-name">
          {saveName || playerName || slot}
          {dead ? (
            <span className="badge">Fallen</span>
          ) : (
            mode === 'hardcore' && <span className="badge badge--warn">Hardcore</span>
          )}
        </div>
        <div className="row-note">{facts.filter(Boolean).join(' · ')}</div>
        <div className="row-note">{formatCloudDate(copy.updatedAt)}</div>
      </div>
      <div className="row-end buttons">
        {!dead && !played && (
          <button type="button" className="btn btn--sm" disabled={working || loading} onClick={onDownload}>
            Download
          </button>
        )}
        {!dead && played && (
          // By then the current run is saved nowhere else.
          <TwoStepButton
            question="Replace this run?"
            disabled={working || loading}
            open={asking === 'download'}
            onOpen={(open) => onAsk(open ? 'download' : null)}
            onConfirm={onDownload}
          >
            Download
          </TwoStepButton>
        )}
        <TwoStepButton
          disabled={working}
          open={asking === 'delete'}
          onOpen={(open) => onAsk(open ? 'delete' : null)}
          onConfirm={onDelete}
        >
          Delete
        </TwoStepButton>
      </div>
    </div>
  );
}

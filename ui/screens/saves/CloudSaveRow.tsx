import type { CloudSaveEntry, SaveSlotInfo } from '../../../Engine/host/api';
import { TwoStepButton } from '../../kit/pieces';
import { formatCloudDate, formatPlaytime, saveSlotLabel } from '../../kit/saveSlots';

type Question = 'download' | 'delete';

export interface CloudSaveRowProps {
  readonly copy: CloudSaveEntry;
  /** The save on this device that a download replaces. */
  readonly replaced: SaveSlotInfo | undefined;
  readonly working: boolean;
  /** A game action is in progress. */
  readonly loading: boolean;
  readonly asking: Question | null;
  readonly onAsk: (question: Question | null) => void;
  readonly onDownload: () => void;
  readonly onDelete: () => void;
}

/** The row above shows the cloud's copy, so this names the other one. */
export const replaceQuestion = (slot: SaveSlotInfo): string =>
  `Replace “${saveSlotLabel(slot)}”, ${formatPlaytime(slot.playtime)} played, on this device?`;

/** One copy on the server. */
export function CloudSaveRow(props: CloudSaveRowProps) {
  const { copy, replaced, working, loading, asking, onAsk, onDownload, onDelete } = props;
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
        {!dead && !replaced && (
          <button type="button" className="btn btn--sm" disabled={working || loading} onClick={onDownload}>
            Download
          </button>
        )}
        {!dead && replaced && (
          <TwoStepButton
            question={replaceQuestion(replaced)}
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

import { useState } from 'react';
import type { CloudSaveEntry, GameAPI, SaveSlotInfo } from '../../../Engine/host/api';
import { bringIntoView, Note, OutcomeNote } from '../../kit/online';
import { Confirmation } from '../../kit/pieces';
import { formatCloudDate, formatPlaytime, saveSlotLabel } from '../../kit/saveSlots';
import { CloudSaveRow, replaceQuestion } from './CloudSaveRow';
import { type CloudSavesInputs, useCloudSaves } from './useCloudSaves';

export interface CloudSavesPanelProps extends CloudSavesInputs {
  /** An action is in progress. */
  readonly loading: boolean;
  readonly hardcore: boolean;
  /** The saves on this device. */
  readonly slots: readonly SaveSlotInfo[];
}

/** Copies of saves on the game's server. Not shown for an engine without the cloud calls. */
export function CloudSavesPanel(props: CloudSavesPanelProps) {
  const api = globalThis.gameAPI;
  return api && 'cloudList' in api ? <CloudSaves {...props} api={api} /> : null;
}

function CloudSaves({ api, ...props }: CloudSavesPanelProps & { readonly api: GameAPI }) {
  const { loading, hardcore, slots } = props;
  const onDevice = (copy: CloudSaveEntry) => slots.find(({ slotId }) => slotId === copy.slot);
  const cloud = useCloudSaves(api, props);
  /** The row that is waiting for confirmation, and for which action. */
  const [asking, setAsking] = useState<{ readonly slot: string; readonly what: 'download' | 'delete' }>();
  const { signedIn, saves, working, outcome, listError, conflict } = cloud;

  const button = (label: string, onClick: () => void) => (
    <button type="button" className="btn btn--sm" disabled={working || loading} onClick={onClick}>
      {label}
    </button>
  );
  return (
    <section className="section" data-domain="online">
      <h3 className="section-head">Cloud</h3>
      {signedIn === false && (
        <p className="saves-note">Sign in under Settings ▸ Account to keep saves across devices.</p>
      )}
      {signedIn && (
        <>
          <div className="buttons cloud-buttons">
            {button(working ? 'Working…' : 'Upload Current Save', () => void cloud.upload())}
            {button('Sync Arcade & Sharks', () => void cloud.syncArcade())}
            {button('Refresh', cloud.refresh)}
          </div>
          {hardcore && (
            <p className="saves-note">
              Hardcore syncs like any run — but if this run falls, its cloud copy becomes a memorial and can
              never be restored.
            </p>
          )}
          {conflict && (
            <ConflictBox
              copy={conflict}
              replaced={onDevice(conflict)}
              working={working}
              onKeepCloud={() => void cloud.download(conflict.slot)}
              onKeepMine={() => void cloud.upload(conflict)}
              onCancel={cloud.closeConflict}
            />
          )}
        </>
      )}
      {signedIn !== null && outcome && <OutcomeNote outcome={outcome} />}
      {listError && !outcome && <Note warning>{listError}</Note>}
      {saves.map((copy) => (
        <CloudSaveRow
          key={copy.slot}
          copy={copy}
          replaced={onDevice(copy)}
          working={working}
          loading={loading}
          asking={asking?.slot === copy.slot ? asking.what : null}
          onAsk={(what) => setAsking(what ? { slot: copy.slot, what } : undefined)}
          onDownload={() => void cloud.download(copy.slot)}
          onDelete={() => void cloud.remove(copy.slot)}
        />
      ))}
    </section>
  );
}

export interface ConflictBoxProps {
  readonly copy: CloudSaveEntry;
  /** The save on this device that a download replaces. */
  readonly replaced: SaveSlotInfo | undefined;
  readonly working: boolean;
  readonly onKeepCloud: () => void;
  readonly onKeepMine: () => void;
  readonly onCancel: () => void;
}

/** The cloud may hold another run in this slot, or an older or a newer state: only the player knows what counts. */
export function ConflictBox(props: ConflictBoxProps) {
  const { copy, replaced, working, onKeepCloud, onKeepMine, onCancel } = props;
  const { dead, playtime, revision, deviceLabel } = copy;
  const [asking, setAsking] = useState(false);
  const date = formatCloudDate(copy.updatedAt);
  return (
    <div ref={bringIntoView} className="card conflict" data-press="final" role="alert">
      <p>
        The cloud holds {dead && 'the memorial of '}“{saveSlotLabel(copy)}”
        {playtime !== undefined && `, ${formatPlaytime(Math.floor(playtime))} played`} — revision {revision}
        {deviceLabel && ` from ${deviceLabel}`}
        {date && `, ${date}`}. Which side wins?
      </p>
      {asking && replaced ? (
        <Confirmation disabled={working} onConfirm={onKeepCloud} onCancel={() => setAsking(false)}>
          {replaceQuestion(replaced)}
        </Confirmation>
      ) : (
        <div className="buttons">
          {!dead && (
            <button
              type="button"
              className="btn btn--sm"
              disabled={working}
              onClick={replaced ? () => setAsking(true) : onKeepCloud}
            >
              Keep Cloud (download it)
            </button>
          )}
          <button type="button" className="btn btn--sm btn--danger" disabled={working} onClick={onKeepMine}>
            Keep Mine (overwrite cloud)
          </button>
          <button type="button" className="btn btn--sm" onClick={onCancel}>
            Cancel
          </button>
        </div>
      )}
    </div>
  );
}

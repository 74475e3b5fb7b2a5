import { useEffect, useEffectEvent, useRef, useState } from 'react';
import type { CloudSaveEntry, GameAPI } from '../../../Engine/host/api';

export interface CloudSavesInputs {
  /** The slot being played. */
  readonly activeSlotId: string;
  readonly onSlotsRefreshed: () => void;
  /**
   * Called when the slot was overwritten. If it is being played, play must continue from the new game at
   * once, or the next auto-save restores the old run. Resolves to whether it did.
   */
  readonly onSlotReplaced: (slotId: string) => Promise<boolean>;
}

/** The player's copies on the game's server, and what can be done with them. */
export function useCloudSaves(api: GameAPI, inputs: CloudSavesInputs) {
  const { activeSlotId, onSlotsRefreshed, onSlotReplaced } = inputs;
  /** Null until it is known. */
  const [signedIn, setSignedIn] = useState<boolean | null>(null);
  const [saves, setSaves] = useState<readonly CloudSaveEntry[]>([]);
  const [working, setWorking] = useState(false);
  const [note, setNote] = useState('');
  const [warning, setWarning] = useState('');
  /** The newer copy that an upload would have replaced. */
  const [conflict, setConflict] = useState<CloudSaveEntry | null>(null);
  const questions = useRef(0);

  /** A response that arrives after a newer request was made is dropped. */
  const refresh = async (): Promise<void> => {
    questions.current += 1;
    const question = questions.current;
    const status = await api.netStatus();
    if (question !== questions.current) return;
    setSignedIn(status.signedIn);
    if (!status.signedIn) {
      setSaves([]);
      return;
    }
    const response = await api.cloudList();
    if (question !== questions.current) return;
    if (response.ok) {
      setSaves(response.saves);
      setWarning('');
    } else if (!response.offline) setWarning(response.message);
  };
  const open = useEffectEvent(refresh);
  useEffect(() => {
    void open();
  }, []);

  /** Wraps every action: one runs at a time, and each shows its own result. */
  const work = async (action: () => Promise<void>): Promise<void> => {
    setWorking(true);
    setNote('');
    setWarning('');
    try {
      await action();
    } catch {
      setWarning('This device could not store what the server sent.');
    } finally {
      setWorking(false);
    }
  };

  return {
    signedIn,
    saves,
    working,
    note,
    warning,
    conflict,
    refresh,
    closeConflict: () => setConflict(null),

    /** With a copy from the cloud, replaces that one. A newer one is a conflict again. */
    upload: (replaced?: CloudSaveEntry) =>
      work(async () => {
        setConflict(null);
        const response = replaced
          ? await api.cloudUpload(replaced.slot, { force: true, revision: replaced.revision })
          : await api.cloudUpload(activeSlotId);
        if (response.ok) {
          setNote(`Uploaded — cloud copy is now revision ${response.meta.revision}.`);
          await refresh();
        } else if (response.code === 'CONFLICT' && response.current) setConflict(response.current);
        else setWarning(response.message);
      }),

    download: (slotId: string) =>
      work(async () => {
        setConflict(null);
        const response = await api.cloudDownload(slotId);
        if (!response.ok) {
          setWarning(response.message);
          return;
        }
        const plays = await onSlotReplaced(slotId);
        onSlotsRefreshed();
        const name = response.meta.saveName || slotId;
        setNote(
          plays
            ? `Downloaded “${name}” — you are playing it now.`
            : `Downloaded “${name}” — it is in your save list, ready to load.`,
        );
      }),

    remove: (slotId: string) =>
      work(async () => {
        const response = await api.cloudDelete(slotId);
        if (response.ok) await refresh();
        else setWarning(response.message);
      }),

    syncArcade: () =>
      work(async () => {
        const response = await api.cloudSyncArcade();
        if (response.ok) setNote('Arcade scores and Space Sharks collection synced across your devices.');
        else setWarning(response.message);
      }),
  };
}

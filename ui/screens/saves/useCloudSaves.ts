import { useEffect, useEffectEvent, useRef, useState } from 'react';
import type { CloudSaveEntry, GameAPI } from '../../../Engine/host/api';

export interface CloudSavesInputs {
  /** The slot being played. */
  readonly activeSlotId: string;
  readonly onSlotsRefreshed: () => void;
  /**
   * Another game lies in the slot now. If the slot is being played, play has to go on from there at once, or
   * the next auto-save brings the old run back. Resolves to whether it did.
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

  /** An answer that comes after the next question has been asked is dropped. */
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
    const answer = await api.cloudList();
    if (question !== questions.current) return;
    if (answer.ok) {
      setSaves(answer.saves);
      setWarning('');
    } else if (!answer.offline) setWarning(answer.message);
  };
  const open = useEffectEvent(refresh);
  useEffect(() => {
    void open();
  }, []);

  /** The frame of every action: one at a time, and each speaks for itself. */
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

    upload: (slotId = activeSlotId, force = false) =>
      work(async () => {
        setConflict(null);
        const answer = await api.cloudUpload(slotId, ...(force ? [{ force }] : []));
        if (answer.ok) {
          setNote(`Uploaded — cloud copy is now revision ${answer.meta.revision}.`);
          await refresh();
        } else if (answer.code === 'CONFLICT' && answer.current) setConflict(answer.current);
        else setWarning(answer.message);
      }),

    download: (slotId: string) =>
      work(async () => {
        setConflict(null);
        const answer = await api.cloudDownload(slotId);
        if (!answer.ok) {
          setWarning(answer.message);
          return;
        }
        const plays = await onSlotReplaced(slotId);
        onSlotsRefreshed();
        const name = answer.meta.saveName || slotId;
        setNote(
          plays
            ? `Downloaded “${name}” — you are playing it now.`
            : `Downloaded “${name}” — it is in your save list, ready to load.`,
        );
      }),

    remove: (slotId: string) =>
      work(async () => {
        const answer = await api.cloudDelete(slotId);
        if (answer.ok) await refresh();
        else setWarning(answer.message);
      }),

    syncArcade: () =>
      work(async () => {
        const answer = await api.cloudSyncArcade();
        if (answer.ok) setNote('Arcade scores and Space Sharks collection synced across your devices.');
        else setWarning(answer.message);
      }),
  };
}

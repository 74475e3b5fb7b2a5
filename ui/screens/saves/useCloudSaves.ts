import { useEffect, useEffectEvent, useRef, useState } from 'react';
import type { CloudSaveEntry, GameAPI } from '../../../Engine/host/api';
import { createLastingState, createWork, type Outcome, ownerOf, tellElsewhere } from '../../kit/online';
import { saveSlotLabel } from '../../kit/saveSlots';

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

const SCREEN = 'Save / Load';
const { useWork, run, clearOutcome } = createWork(SCREEN);
/** The newer copy that an upload would have replaced, and the account that it belongs to. */
const conflicting = createLastingState<{
  readonly copy: CloudSaveEntry;
  readonly owner: string;
} | null>(null);

/** The player's copies on the game's server, and what can be done with them. */
export function useCloudSaves(api: GameAPI, inputs: CloudSavesInputs) {
  const { activeSlotId, onSlotsRefreshed, onSlotReplaced } = inputs;
  const { busy: working, outcome } = useWork();
  const conflict = conflicting.useValue()?.copy;
  /** Null until it is known. */
  const [signedIn, setSignedIn] = useState<boolean | null>(null);
  const [saves, setSaves] = useState<readonly CloudSaveEntry[]>([]);
  /** Why the copies cannot be listed. */
  const [listError, setListError] = useState('');
  const questions = useRef(0);

  /** A response that arrives after a newer request was made is dropped. */
  const refresh = async (): Promise<void> => {
    questions.current += 1;
    const question = questions.current;
    const status = await api.netStatus();
    if (question !== questions.current) return;
    // Revisions are counted for each account: to keep this device's save could replace somebody else's.
    if (conflicting.get()?.owner !== ownerOf(status)) conflicting.set(null);
    setSignedIn(status.signedIn);
    if (!status.signedIn) {
      setSaves([]);
      return;
    }
    const response = await api.cloudList();
    if (question !== questions.current) return;
    if (response.ok) {
      setSaves(response.saves);
      setListError('');
    } else if (!response.offline) setListError(response.message);
  };
  // Also after an action that was started at an earlier visit.
  const list = useEffectEvent(refresh);
  useEffect(() => {
    if (!working) void list();
  }, [working]);

  const action = (work: () => Promise<Outcome | null>) =>
    run(() =>
      work().catch(() => ({ text: 'This device could not store what the server sent.', warning: true })),
    );

  return {
    signedIn,
    saves,
    working,
    outcome,
    listError,
    conflict,
    closeConflict: () => conflicting.set(null),

    refresh(): void {
      if (outcome?.warning) clearOutcome();
      void refresh();
    },

    /** With a copy from the cloud, replaces that one. A newer one is a conflict again. */
    upload: (replaced?: CloudSaveEntry) =>
      action(async () => {
        conflicting.set(null);
        const owner = ownerOf(await api.netStatus());
        const response = replaced
          ? await api.cloudUpload(replaced.slot, { force: true, revision: replaced.revision })
          : await api.cloudUpload(activeSlotId);
        if (response.ok) return { text: `Uploaded — cloud copy is now revision ${response.meta.revision}.` };
        const { code, message, current } = response;
        if (code !== 'CONFLICT' || !current) return { text: message, warning: true };
        // Then the newer copy may be the next account's.
        if (ownerOf(await api.netStatus()) !== owner) return null;
        conflicting.set({ copy: current, owner });
        if (!conflicting.isShown()) {
          const text = `Not uploaded: the cloud holds “${saveSlotLabel(current)}”. Choose there which side wins.`;
          tellElsewhere(SCREEN, { text, warning: true });
        }
        return null;
      }),

    download: (slot: string) =>
      action(async () => {
        conflicting.set(null);
        const response = await api.cloudDownload(slot);
        if (!response.ok) return { text: response.message, warning: true };
        const plays = await onSlotReplaced(slot);
        onSlotsRefreshed();
        const name = response.meta.saveName || slot;
        const text = plays ? 'you are playing it now.' : 'it is in your save list, ready to load.';
        return { text: `Downloaded “${name}” — ${text}` };
      }),

    remove: (slot: string) =>
      action(async () => {
        const response = await api.cloudDelete(slot);
        return response.ok ? null : { text: response.message, warning: true };
      }),

    syncArcade: () =>
      action(async () => {
        const response = await api.cloudSyncArcade();
        return response.ok
          ? { text: 'Arcade scores and Space Sharks collection synced across your devices.' }
          : { text: response.message, warning: true };
      }),
  };
}

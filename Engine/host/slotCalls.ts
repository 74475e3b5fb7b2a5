import { DataStore } from '../datalayer';
import { isFields } from '../datalayer/fields';
import { SaveManager } from '../gameplayloop';
import { detail } from '../lines';
import { own } from '../own';
import { HERO } from '../services/members';
import type { SaveSlotInfo, SlotOpResult } from './api';
import { isSlotId } from './deviceSaveStore';
import { forgetSlot, type GameHost } from './gameHost';
import { promised } from './promised';

const MAX_NAME = 40;
const NO_SUCH_SLOT = 'No such save slot.';

/** The saved games, and the memorials of those that ended. */
export function slotCalls(host: GameHost) {
  const slots = () => listSaveSlots(host);
  return {
    listSaveSlots: promised(slots),

    /** Play continues in the new slot; the old one remains as it was last stored. */
    async saveToSlot(slotId: string, name?: string | null): Promise<SlotOpResult> {
      const { game } = host;
      if (!isSlotId(slotId)) throw new Error(`"${slotId}" cannot name a slot.`);
      if (game.getSave()?.mode === 'hardcore') {
        const error = 'Hardcore runs cannot be saved to other slots.';
        return { slots: slots(), error, ...(await host.respond()) };
      }
      await host.deliverCards();
      const { activeSlotId } = host;
      const { saveName } = game.getSave() ?? {};
      const putBack = [slotId, activeSlotId].map((id) => host.saves.remember(id));
      if (game.manualSave(slotId, name ?? '')) {
        // At once: the game may store itself again before the file is written.
        host.activeSlotId = slotId;
        try {
          if (slotId !== activeSlotId) await host.net.forgetCloudCopy(slotId);
          await host.saves.writeSaveToDisk(slotId);
        } catch (error) {
          if (host.session === game && host.activeSlotId === slotId) {
            game.manualSave(activeSlotId, saveName ?? '');
            host.activeSlotId = activeSlotId;
            host.keepUnsaved(game.flush());
          }
          for (const restore of putBack) restore();
          throw error;
        }
      }
      return { slots: slots(), ...(await host.respond()) };
    },

    async loadFromSlot(slotId: string): Promise<SlotOpResult> {
      const problem = host.saves.problemWith(slotId);
      if (problem) {
        const response = await host.respond();
        const messages = [...response.messages, detail(`✗ Load failed: ${problem}`)];
        return { slots: slots(), ...response, messages };
      }
      await host.deliverCards();
      // The game that is left stores itself before the other one takes its place; a full device must not prevent that.
      if (slotId !== host.activeSlotId) host.saveBeforeLeaving().catch(() => {});
      const game = host.openSession();
      // The members first: the session brings them up to date with its save.
      if (SaveManager.load(slotId).ok) host.restoreRecords(slotId);
      if (game.manualLoad(slotId)) {
        host.activeSlotId = slotId;
        host.memorialRecorded = false;
        await host.saves.writeSaveToDisk(slotId);
        // The app may have been closed right after a purchase.
        await host.deliverCards();
      }
      return { slots: slots(), ...(await host.respond()) };
    },

    async renameSaveSlot(slotId: string, name?: string | null) {
      const save = DataStore.read(`saves/save_${slotId}`);
      if (!save) return { error: host.saves.problemWith(slotId) ?? NO_SUCH_SLOT, slots: slots() };
      const saveName =
        Array.from((name ?? '').trim())
          .slice(0, MAX_NAME)
          .join('') || null;
      if (host.isPlaying(slotId)) {
        host.game.setSaveName(saveName);
        await host.saves.writeSaveToDisk(slotId);
      } else {
        DataStore.write(`saves/save_${slotId}`, { ...save, saveName });
        await host.storage.change(slotId, (file) => (isFields(file) ? { ...file, saveName } : file));
      }
      return { slots: slots() };
    },

    async deleteSaveSlot(slotId: string) {
      if (!isSlotId(slotId)) return { error: NO_SUCH_SLOT };
      if (host.saves.problemWith(slotId)) {
        await host.saves.discardDamaged(slotId);
        return { slots: slots() };
      }
      if (slotId === host.activeSlotId) return { error: 'Cannot delete the active save slot.' };
      forgetSlot(slotId);
      await host.saves.deleteSaveFromDisk(slotId);
      return { slots: slots() };
    },

    listMemorials: () => host.memorials.readMemorials(),
  };
}

/** Newest first, without the data layer's sample save. */
export function listSaveSlots({ activeSlotId, saves }: GameHost): SaveSlotInfo[] {
  const sound = SaveManager.listSlots()
    .filter(({ zone }) => !zone.startsWith('zone_test'))
    .map((slot) => {
      const hero = own(DataStore.read(`saves/companions_${slot.slotId}`) ?? {}, HERO);
      return {
        ...slot,
        saveName: DataStore.read(`saves/save_${slot.slotId}`)?.saveName || null,
        playerName: hero?.name ?? null,
        playerLevel: hero?.level ?? null,
        isActive: slot.slotId === activeSlotId,
      };
    });
  return [...sound, ...saves.damagedSlots()].toSorted((a, b) => timeOf(b) - timeOf(a));
}

/** An invalid date must not break the sort order. */
const timeOf = ({ timestamp }: SaveSlotInfo): number => Date.parse(timestamp) || 0;

import { block, detail, header, SAVED_TO } from '../lines';
import { SaveManager } from '../services/saves';
import { applyEffects, enqueueScene } from '../story';
import type { Save } from '../types';
import { type Session, STATES } from './context';
import {
  dropLostScenes,
  migrateCompanionSkills,
  migrateItemIds,
  migrateMounts,
  reopenBetrayal,
  settleMerqHunt,
} from './migrations';

const OPENING_QUEST = 'q_under_rath';
const OPENING_SCENE = 'dlg_under_rath_intro';

/** Starting, storing and loading a game, and its metadata. */
export function savingOperations(session: Session) {
  return {
    /** Opens a new game, which is stored already; any other is opened by `manualLoad`. False when it does not load. */
    init(slotId = 'slot_start'): boolean {
      session.activeSlot = slotId;
      const { data, errors } = SaveManager.load(slotId);
      if (!data) {
        session.printLine(`ERROR loading save: ${errors.join(', ')}`);
        return false;
      }
      resumeGame(session, data);
      session.printLine(
        block('Welcome to Kestrune'),
        `Save loaded: slot "${slotId}" | Zone: ${data.currentZone} | Party: ${data.party.length}`,
      );
      const { internals } = session;
      if (queueOpeningScene(session)) internals.store();
      const assigned = [internals.assignStoryQuests(), internals.assignStoryQuests(true)];
      if (assigned.includes(true)) internals.store();
      internals.checkWalkouts();

      migrateMounts(session.save);
      migrateCompanionSkills(session.save);
      internals.store();
      return true;
    },

    manualLoad(slotId: string): boolean {
      const { data, errors } = SaveManager.load(slotId);
      if (!data) {
        session.printLine(detail(`✗ Load failed: ${errors.join(', ')}`));
        return false;
      }
      session.activeSlot = slotId;
      resumeGame(session, data);
      migrateCompanionSkills(data);
      session.printLine(detail(`✓ Loaded slot "${slotId}"`));
      // The save of an older version, or of an app that was closed in an event, holds news. It is told now, and only once.
      if (session.save.battlefieldNotices?.length) session.internals.store();
      return true;
    },

    /**
     * The target slot becomes the active one. An empty name clears the name. False when the game could not be
     * stored.
     */
    manualSave(slotId?: string, saveName?: string | null): boolean {
      const slot = slotId || session.activeSlot;
      if (saveName !== undefined) session.save = { ...session.save, saveName: saveName || null };
      const { ok, errors } = session.internals.store(slot);
      if (ok) session.activeSlot = slot;
      session.printLine(detail(ok ? `${SAVED_TO} "${slot}"` : `✗ Save failed: ${errors.join(', ')}`));
      return ok;
    },

    setSaveName(name?: string | null): void {
      if (!session.loadedSave) return;
      session.save = { ...session.save, saveName: name?.trim() || null };
      session.internals.store();
    },

    markTutorialSeen(ids: string | readonly string[]): void {
      if (!session.loadedSave) return;
      const seen = [...(session.save.seenTutorials ?? []), ...[ids].flat().filter(Boolean)];
      session.save = { ...session.save, seenTutorials: [...new Set(seen)] };
      session.internals.store();
    },

    renderSaveLoad(): void {
      session.state = STATES.SAVE_LOAD;
      const slots = SaveManager.listSlots().map(({ slotId, zone, partySize, playtime, timestamp }, index) => {
        const played = `${Math.floor(playtime / 60)}m${playtime % 60}s`;
        return `${index + 1}. [${slotId}]  ${zone}  Party:${partySize}  ${played}  ${timestamp.slice(0, 16)}`;
      });
      session.printLine(
        header('Save / Load'),
        ...(slots.length > 0 ? slots : ['No saves found.']).map(detail),
      );
    },
  };
}

/** Switches to a loaded game, clearing everything pending from the previous one. */
function resumeGame(session: Session, save: Save): void {
  const inventory = migrateItemIds(save.inventory);
  session.save = settleMerqHunt(reopenBetrayal(dropLostScenes({ ...save, inventory })));
  session.state = save.gameOver ? STATES.GAME_OVER : STATES.HOME;
  session.fight = null;
  session.pendingFight = null;
  session.pendingNegotiation = null;
  session.pendingEvent = null;
  session.pendingSpaceBattle = null;
  session.lastKills = [];
  session.deferred = [];
  session.failedTries.clear();
  // Older saves may name no mode, and must not be fought in that of the run played before them.
  session.combatMode = (save.turtle ? null : save.combatMode) ?? 'full_manual';
}

function queueOpeningScene(session: Session): boolean {
  const { quests, seenScenes } = session.save;
  if (Object.hasOwn(quests, OPENING_QUEST) || seenScenes?.includes(OPENING_SCENE)) return false;
  const { save } = applyEffects(session.save, [{ type: 'assignQuest', questId: OPENING_QUEST }]);
  session.save = enqueueScene(save, OPENING_SCENE);
  return true;
}

import { Loader, Modifiers } from '../datalayer';
import { detail } from '../lines';
import {
  advanceScene,
  applyEffects,
  enqueueScene,
  hasItems,
  hasPendingScene,
  resolvePendingScene,
  type SceneView,
} from '../story';
import type { DialogueEffect } from '../types';
import type { Session, SessionInternals } from './context';

export function sceneOperations(session: Session) {
  return {
    getPendingScene: (): SceneView | null =>
      session.loadedSave ? resolvePendingScene(session.loadedSave) : null,

    advanceScene(): void {
      session.internals.stepScene();
    },

    chooseSceneOption(index: number): void {
      session.internals.stepScene(index);
    },

    /** Opens one of the zone's repeatable turn-in scenes. False when there is none. */
    openTurnIn(dialogueId: string): boolean {
      const zone = Loader.load(`templates/zones/${session.save.currentZone}`, 'zone').data;
      const offer = zone?.loreScenes?.find(
        (scene) => scene.dialogueId === dialogueId && scene.repeatable && scene.requiresItems?.length,
      );
      if (!offer || !hasItems(session.save, offer.requiresItems)) return false;
      session.save = enqueueScene(session.save, dialogueId, { force: true });
      storeQuietly(session);
      return true;
    },
  };
}

export function sceneInternals(session: Session): Pick<SessionInternals, 'stepScene' | 'runSceneEffect'> {
  return {
    stepScene(choice) {
      if (!hasPendingScene(session.save)) return;
      const { save, effects } = advanceScene(session.save, choice);
      const outcome = applyEffects(save, effects);
      session.save = outcome.save;
      session.printLine(...outcome.log);
      for (const effect of outcome.deferred) session.internals.runSceneEffect(effect);
      const did = (...types: DialogueEffect['type'][]) => effects.some(({ type }) => types.includes(type));
      const changesStanding = did('adjustReputation', 'setReputation');
      if (changesStanding) session.internals.checkWalkouts();
      // A faction may have refused the zone's next chapter until now, or the one before it has ended here.
      if (changesStanding || did('completeQuest')) session.internals.assignStoryQuests();
      storeQuietly(session);
    },

    /** Runs a scene effect that needs the session: a fight, travel or a recruit. */
    runSceneEffect(effect) {
      const { internals } = session;
      if (effect.type === 'travel' && effect.zoneId) {
        internals.selectZone(effect.zoneId);
      } else if (effect.type === 'startCombat' && effect.enemyId) {
        session.save = Modifiers.setFlag(session.save, 'pendingStoryBoss', effect.enemyId);
        internals.startStoryBoss(effect.enemyId);
      } else if (effect.type === 'recruitCompanion' && effect.companionId) {
        const { companionId } = effect;
        const companion = Loader.load(`templates/companions/${companionId}`, 'companion').data;
        if (companion) internals.recruitToParty(companion);
        else session.printLine(detail(`(Companion ${companionId} failed to load.)`));
      }
    },
  };
}

/** Prints only on failure; the save file is written with the next auto-save. */
function storeQuietly(session: Session): void {
  const { ok, errors } = session.internals.store();
  if (!ok) session.printLine(detail(`✗ Save failed: ${errors.join(', ')}`));
}

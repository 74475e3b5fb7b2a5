import { Loader, Modifiers } from '../datalayer';
import {
  advanceScene,
  applyEffects,
  enqueueScene,
  hasItems,
  hasPendingScene,
  resolvePendingScene,
  type SceneView,
} from '../story';
import type { Session, SessionSteps } from './context';
import { detail } from './lines';

export function sceneOperations(session: Session) {
  return {
    getPendingScene: (): SceneView | null =>
      session.loadedSave ? resolvePendingScene(session.loadedSave) : null,

    advanceScene(): void {
      session.steps.stepScene();
    },

    chooseSceneOption(index: number): void {
      session.steps.stepScene(index);
    },

    /** Opens a scene in which the zone takes goods again and again. False when there is none to open. */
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

export function sceneSteps(session: Session): Pick<SessionSteps, 'stepScene' | 'runSceneEffect'> {
  return {
    stepScene(choice) {
      if (!hasPendingScene(session.save)) return;
      const { save, effects } = advanceScene(session.save, choice);
      const outcome = applyEffects(save, effects);
      session.save = outcome.save;
      session.printLine(...outcome.log);
      for (const effect of outcome.deferred) session.steps.runSceneEffect(effect);
      if (effects.some(({ type }) => type === 'adjustReputation' || type === 'setReputation')) {
        session.steps.checkWalkouts();
      }
      storeQuietly(session);
    },

    /** What a scene asks of the session: a fight, a journey, a recruit. */
    runSceneEffect(effect) {
      const { steps } = session;
      if (effect.type === 'travel' && effect.zoneId) {
        steps.selectZone(effect.zoneId);
      } else if (effect.type === 'startCombat' && effect.enemyId) {
        session.save = Modifiers.setFlag(session.save, 'pendingStoryBoss', effect.enemyId);
        steps.startStoryBoss(effect.enemyId);
      } else if (effect.type === 'recruitCompanion' && effect.companionId) {
        const { companionId } = effect;
        const companion = Loader.load(`templates/companions/${companionId}`, 'companion').data;
        if (companion) steps.recruitToParty(companion);
        else session.printLine(detail(`(Companion ${companionId} failed to load.)`));
      }
    },
  };
}

/** A line only when it fails: the device file follows with the next auto-save. */
function storeQuietly(session: Session): void {
  const { ok, errors } = session.steps.store();
  if (!ok) session.printLine(detail(`✗ Save failed: ${errors.join(', ')}`));
}

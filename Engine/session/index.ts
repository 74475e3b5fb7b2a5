import { Session, type SessionSteps, STATES } from './context';
import { frameOperations, frameSteps } from './frame';
import { savingOperations } from './saving';

/*
 * Where the subjects of the session are joined. A subject is one file that exports its operations and,
 * where it owns some, its steps: add both below when yours stands, and take your steps off `awaited`.
 * Awaited: encounters, parley, field events, dungeons, travel, companions;
 * fights, results, scenes, achievements, characters, camp; bag, gems, shops, crafting, battlefields.
 */

/** Binds what the subjects call on each other. */
export function bindSteps(session: Session): SessionSteps {
  return {
    ...awaited,
    ...frameSteps(session),
  };
}

/** A new session, with no game loaded yet. */
export function createSession() {
  const session = new Session();
  session.steps = bindSteps(session);
  return {
    ...frameOperations(session),
    ...savingOperations(session),
  };
}

export type GameSession = ReturnType<typeof createSession>;

export const HomeScreen = { createSession, STATES };

function missing(): never {
  throw new Error('This step of the session is still to be bound.');
}

const awaited = {
  offerFight: missing,
  settlePeacefully: missing,
  grantParleyXp: missing,
  autoNegotiatorId: missing,
  startFieldEvent: missing,
  resolveFieldEvent: missing,
  applyEventDamage: missing,
  finishFieldEvent: missing,
  startFight: missing,
  applyCombatResult: missing,
  recordGameOver: missing,
  autoConsume: missing,
  stepScene: missing,
  runSceneEffect: missing,
  recruitToParty: missing,
  recruitBlocker: missing,
  checkWalkouts: missing,
  assignStoryQuests: missing,
  queueZoneLoreScenes: missing,
  startStoryBoss: missing,
  rollFactionAmbush: missing,
  unlockAchievements: missing,
  recordCollections: missing,
  advanceDungeon: missing,
  selectZone: missing,
  printBattlefieldNotices: missing,
  settleTileBattle: missing,
  completeCollectQuests: missing,
  setSnare: missing,
};

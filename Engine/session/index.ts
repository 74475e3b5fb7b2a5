import { achievementInternals, achievementOperations } from './achievements';
import { socketOperations } from './addSocket';
import { assaultOperations } from './assaults';
import { bagOperations } from './bag';
import { battlefieldInternals, battlefieldOperations } from './battlefields';
import { campOperations } from './camp';
import { characterOperations } from './character';
import { collectQuestInternals } from './collectQuests';
import { Session, type SessionInternals, STATES } from './context';
import { coreInternals, coreOperations } from './core';
import { craftingOperations } from './crafting';
import { dungeonInternals, dungeonOperations } from './dungeons';
import { encounterInternals, encounterOperations } from './encounters';
import { equipmentOperations } from './equipment';
import { fieldAbilityOperations } from './fieldAbilities';
import { fieldEventInternals, fieldEventOperations } from './fieldEvents';
import { fightSettingOperations } from './fightSettings';
import { fightInternals, fightOperations } from './fights';
import { fightViewOperations } from './fightView';
import { fleeOperations } from './flee';
import { fleetOperations } from './fleet';
import { gameOverInternals } from './gameOver';
import { gemOperations } from './gems';
import { parleyOperations } from './parley';
import { partyOperations } from './party';
import { partyViewOperations } from './partyViews';
import { petOperations } from './pets';
import { provisionInternals } from './provisions';
import { recruitInternals } from './recruits';
import { resultInternals } from './results';
import { savingOperations } from './saving';
import { sceneInternals, sceneOperations } from './scenes';
import { shopOperations } from './shops';
import { snareInternals, snareOperations, watchSnares } from './snares';
import { travelInternals, travelOperations } from './travel';
import { zoneStoryInternals } from './zoneStories';

/** Binds the functions that the session's files call on each other. */
export function bindInternals(session: Session): SessionInternals {
  return {
    ...coreInternals(session),
    ...encounterInternals(session),
    ...fieldEventInternals(session),
    ...dungeonInternals(session),
    ...travelInternals(session),
    ...recruitInternals(session),
    ...zoneStoryInternals(session),
    ...fightInternals(session),
    ...resultInternals(session),
    ...gameOverInternals(session),
    ...provisionInternals(session),
    ...sceneInternals(session),
    ...achievementInternals(session),
    ...snareInternals(session),
    ...collectQuestInternals(session),
    ...battlefieldInternals(session),
  };
}

/** All public operations of a session. */
function joinOperations(session: Session) {
  return {
    ...coreOperations(session),
    ...savingOperations(session),
    ...encounterOperations(session),
    ...parleyOperations(session),
    ...fieldEventOperations(session),
    ...dungeonOperations(session),
    ...travelOperations(session),
    ...fightOperations(session),
    ...fleeOperations(session),
    ...fightSettingOperations(session),
    ...fightViewOperations(session),
    ...sceneOperations(session),
    ...achievementOperations(session),
    ...characterOperations(session),
    ...fieldAbilityOperations(session),
    ...partyOperations(session),
    ...partyViewOperations(session),
    ...petOperations(session),
    ...campOperations(session),
    ...snareOperations(session),
    ...bagOperations(session),
    ...equipmentOperations(session),
    ...gemOperations(session),
    ...socketOperations(session),
    ...shopOperations(session),
    ...craftingOperations(session),
    ...battlefieldOperations(session),
    ...fleetOperations(session),
    ...assaultOperations(session),
  };
}

/** Creates a session with no game loaded: the host's only entry point to the game. */
export function createSession() {
  const session = new Session();
  session.internals = bindInternals(session);
  watchSnares(session);
  return joinOperations(session);
}

export type GameSession = ReturnType<typeof createSession>;

export const HomeScreen = { createSession, STATES };

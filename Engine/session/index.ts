import { achievementOperations, achievementSteps } from './achievements';
import { socketOperations } from './addSocket';
import { assaultOperations } from './assaults';
import { bagOperations } from './bag';
import { campOperations } from './camp';
import { characterOperations } from './character';
import { collectQuestSteps } from './collectQuests';
import { Session, type SessionSteps, STATES } from './context';
import { craftingOperations } from './crafting';
import { dungeonOperations, dungeonSteps } from './dungeons';
import { encounterOperations, encounterSteps } from './encounters';
import { equipmentOperations } from './equipment';
import { fieldAbilityOperations } from './fieldAbilities';
import { fieldEventOperations, fieldEventSteps } from './fieldEvents';
import { fieldOperations, fieldSteps } from './fields';
import { fightSettingOperations } from './fightSettings';
import { fightOperations, fightSteps } from './fights';
import { fightViewOperations } from './fightView';
import { fleetOperations } from './fleet';
import { flightOperations } from './flight';
import { frameOperations, frameSteps } from './frame';
import { gameOverSteps } from './gameOver';
import { gemOperations } from './gems';
import { parleyOperations } from './parley';
import { partyOperations } from './party';
import { partyViewOperations } from './partyViews';
import { petOperations } from './pets';
import { provisionSteps } from './provisions';
import { recruitSteps } from './recruits';
import { resultSteps } from './results';
import { savingOperations } from './saving';
import { sceneOperations, sceneSteps } from './scenes';
import { shopOperations } from './shops';
import { snareOperations, snareSteps, watchSnares } from './snares';
import { travelOperations, travelSteps } from './travel';
import { zoneStorySteps } from './zoneStories';

/*
 * Where the subjects of the session are joined. A subject is one file that exports its operations and,
 * where it owns some, its steps: add both below.
 */

/** Binds what the subjects call on each other. */
export function bindSteps(session: Session): SessionSteps {
  return {
    ...frameSteps(session),
    ...encounterSteps(session),
    ...fieldEventSteps(session),
    ...dungeonSteps(session),
    ...travelSteps(session),
    ...recruitSteps(session),
    ...zoneStorySteps(session),
    ...fightSteps(session),
    ...resultSteps(session),
    ...gameOverSteps(session),
    ...provisionSteps(session),
    ...sceneSteps(session),
    ...achievementSteps(session),
    ...snareSteps(session),
    ...collectQuestSteps(session),
    ...fieldSteps(session),
  };
}

/** A new session, with no game loaded yet. */
export function createSession() {
  const session = new Session();
  session.steps = bindSteps(session);
  watchSnares(session);
  return {
    ...frameOperations(session),
    ...savingOperations(session),
    ...encounterOperations(session),
    ...parleyOperations(session),
    ...fieldEventOperations(session),
    ...dungeonOperations(session),
    ...travelOperations(session),
    ...fightOperations(session),
    ...flightOperations(session),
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
    ...fieldOperations(session),
    ...fleetOperations(session),
    ...assaultOperations(session),
  };
}

export type GameSession = ReturnType<typeof createSession>;

export const HomeScreen = { createSession, STATES };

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

/** Everything that the subjects offer. */
function joinOperations(session: Session) {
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

/** A new session, with no game loaded yet: the one door through which the host plays. */
export function createSession() {
  const session = new Session();
  session.steps = bindSteps(session);
  watchSnares(session);
  const all = joinOperations(session);
  return {
    init: all.init,
    flush: all.flush,
    flushCombatEvents: all.flushCombatEvents,
    sweepAchievements: all.sweepAchievements,
    renderHome: all.renderHome,
    runEncounter: all.runEncounter,
    engageCombat: all.engageCombat,
    tryFlee: all.tryFlee,
    useAbility: all.useAbility,
    renderMap: all.renderMap,
    selectZone: all.selectZone,
    renderBag: all.renderBag,
    useItem: all.useItem,
    renderShop: all.renderShop,
    buyItem: all.buyItem,
    buyShip: all.buyShip,
    sellItem: all.sellItem,
    getShopData: all.getShopData,
    renderStats: all.renderStats,
    renderParty: all.renderParty,
    renderReputation: all.renderReputation,
    renderAbilities: all.renderAbilities,
    renderSaveLoad: all.renderSaveLoad,
    manualSave: all.manualSave,
    manualLoad: all.manualLoad,
    setSaveName: all.setSaveName,
    markTutorialSeen: all.markTutorialSeen,
    renderCrafting: all.renderCrafting,
    craftItem: all.craftItem,
    renderNonCombat: all.renderNonCombat,
    butcherCorpses: all.butcherCorpses,
    equipItem: all.equipItem,
    unequipItem: all.unequipItem,
    socketGem: all.socketGem,
    removeGem: all.removeGem,
    applyEnchant: all.applyEnchant,
    addSocket: all.addSocket,
    getAddSocketInfo: all.getAddSocketInfo,
    rezMember: all.rezMember,
    allocateStat: all.allocateStat,
    back: all.back,
    getCurrentState: all.getCurrentState,
    getSave: all.getSave,
    STATES: all.STATES,
    executePlayerAction: all.executePlayerAction,
    setCombatMode: all.setCombatMode,
    getCombatMode: all.getCombatMode,
    setAutoConsume: all.setAutoConsume,
    skipCombat: all.skipCombat,
    getAiProfiles: all.getAiProfiles,
    setMemberAiProfile: all.setMemberAiProfile,
    getManualCombatState: all.getManualCombatState,
    getRosterData: all.getRosterData,
    arcadeGamingXp: all.arcadeGamingXp,
    getCampData: all.getCampData,
    tendFire: all.tendFire,
    tendFireUntil: all.tendFireUntil,
    performAtCamp: all.performAtCamp,
    checkTraps: all.checkTraps,
    swapPartyMember: all.swapPartyMember,
    removeFromParty: all.removeFromParty,
    addToParty: all.addToParty,
    setPetForCompanion: all.setPetForCompanion,
    getAvailablePets: all.getAvailablePets,
    getPendingScene: all.getPendingScene,
    advanceScene: all.advanceScene,
    chooseSceneOption: all.chooseSceneOption,
    openTurnIn: all.openTurnIn,
    drainArcadeCards: all.drainArcadeCards,
    getPendingNegotiation: all.getPendingNegotiation,
    chooseNegotiator: all.chooseNegotiator,
    attackFromNegotiation: all.attackFromNegotiation,
    getPendingEvent: all.getPendingEvent,
    resolveEventAuto: all.resolveEventAuto,
    submitEventAnswer: all.submitEventAnswer,
    submitEventOutcome: all.submitEventOutcome,
    standBackEvent: all.standBackEvent,
    getPendingFork: all.getPendingFork,
    chooseDungeonFork: all.chooseDungeonFork,
    getBattlefieldData: all.getBattlefieldData,
    bfDeploy: all.bfDeploy,
    bfRecall: all.bfRecall,
    bfStation: all.bfStation,
    bfStationAll: all.bfStationAll,
    bfDismiss: all.bfDismiss,
    bfRenameUnit: all.bfRenameUnit,
    bfBuild: all.bfBuild,
    bfUpgrade: all.bfUpgrade,
    bfQueueBuild: all.bfQueueBuild,
    bfQueueUpgrade: all.bfQueueUpgrade,
    bfCancelQueued: all.bfCancelQueued,
    bfRecruit: all.bfRecruit,
    bfCollect: all.bfCollect,
    bfAttackTile: all.bfAttackTile,
    getFleetData: all.getFleetData,
    shipAssignPilot: all.shipAssignPilot,
    shipAssignNavigator: all.shipAssignNavigator,
    shipEquipPart: all.shipEquipPart,
    bfDeployShip: all.bfDeployShip,
    bfRecallShip: all.bfRecallShip,
    bfStationShip: all.bfStationShip,
    bfStationAllShips: all.bfStationAllShips,
    bfRepairShip: all.bfRepairShip,
    bfAttackSpaceTile: all.bfAttackSpaceTile,
    getPendingSpaceBattle: all.getPendingSpaceBattle,
    resolveSpaceBattle: all.resolveSpaceBattle,
    cancelSpaceBattle: all.cancelSpaceBattle,
  };
}

export type GameSession = ReturnType<typeof createSession>;

export const HomeScreen = { createSession, STATES };

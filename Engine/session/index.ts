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

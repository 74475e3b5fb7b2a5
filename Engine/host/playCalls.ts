import type { GameSession } from '../gameplayloop';
import { detail } from '../lines';
import { SKILL_MAX_LEVEL } from '../skills';
import type { NewGameOptions } from '../types';
import type { ApiResponse, EmptyCamp, ShopView } from './api';
import type { CraftingData } from './catalogViews';
import { craftingData } from './craftingData';
import type { GameHost } from './gameHost';
import { promised } from './promised';

type Operations = Omit<GameSession, 'STATES'>;

/** Wraps a session operation as an API call that runs it and returns the response. */
export function actionsOf(host: GameHost) {
  return <Name extends keyof Operations>(name: Name) =>
    async (...args: Parameters<Operations[Name]>): Promise<ApiResponse> => {
      Reflect.apply(host.game[name], undefined, args);
      return host.respond();
    };
}

const UNDELIVERED = detail(
  '✗ Your new cards could not be saved on this device. Your next purchase delivers them.',
);
const NO_SHOP: ShopView = { zoneName: '', sellMultiplier: 0.25, shopkeepers: {}, sellList: [] };
const NO_CRAFTS: CraftingData = { crafters: [], recipes: [], maxSkillLevel: SKILL_MAX_LEVEL };
const NO_CAMP: EmptyCamp = { cumTicks: 0, tier: 0, wood: [], performers: [] };

/** The calls of the role-playing game. */
export function playCalls(host: GameHost) {
  const act = actionsOf(host);
  return {
    init: (options?: NewGameOptions) => host.init(options),
    getCurrentView: promised(() => ({ messages: host.takeUnshown(), ...host.getSnapshot() })),
    async markTutorialSeen(ids: string | readonly string[]): Promise<ApiResponse> {
      if (host.playing) {
        host.playing.markTutorialSeen(ids);
        await host.writeActiveSlot();
      }
      return host.respond();
    },

    runEncounter: act('runEncounter'),
    advanceScene: act('advanceScene'),
    chooseSceneOption: act('chooseSceneOption'),
    openTurnIn: act('openTurnIn'),
    chooseNegotiator: act('chooseNegotiator'),
    attackFromNegotiation: act('attackFromNegotiation'),
    resolveEventAuto: act('resolveEventAuto'),
    submitEventAnswer: act('submitEventAnswer'),
    submitEventOutcome: act('submitEventOutcome'),
    standBackEvent: act('standBackEvent'),
    chooseDungeonFork: act('chooseDungeonFork'),
    selectZone: act('selectZone'),
    back: act('back'),

    engageCombat: act('engageCombat'),
    tryFlee: act('tryFlee'),
    setCombatMode: act('setCombatMode'),
    skipCombat: act('skipCombat'),
    executePlayerAction: act('executePlayerAction'),
    getAiProfiles: promised(() => host.game.getAiProfiles()),
    setMemberAiProfile: act('setMemberAiProfile'),

    renderBag: act('renderBag'),
    renderStats: act('renderStats'),
    renderMap: act('renderMap'),
    // The session decides which list to use.
    renderShop: () => act('renderShop')(),
    renderParty: act('renderParty'),
    getShopData: promised((traderId?: string | null) =>
      orEmpty('getShopData', NO_SHOP, () => host.playing?.getShopData(traderId)),
    ),
    async buyItem(...order: Parameters<GameSession['buyItem']>): Promise<ApiResponse> {
      host.game.buyItem(...order);
      const isDelivered = await host.deliverCards();
      const response = await host.respond();
      return isDelivered ? response : { ...response, messages: [...response.messages, UNDELIVERED] };
    },
    sellItem: act('sellItem'),
    buyShip: act('buyShip'),
    getCraftingData: promised(() =>
      orEmpty('getCraftingData', NO_CRAFTS, () => {
        const save = host.playing?.getSave();
        return save && craftingData(save);
      }),
    ),
    craftItem: act('craftItem'),
    setAutoConsume: act('setAutoConsume'),
    useItem: act('useItem'),

    equipItem: act('equipItem'),
    unequipItem: act('unequipItem'),
    socketGem: act('socketGem'),
    removeGem: act('removeGem'),
    applyEnchant: act('applyEnchant'),
    addSocket: act('addSocket'),
    getAddSocketInfo: promised((...args: Parameters<GameSession['getAddSocketInfo']>) =>
      host.game.getAddSocketInfo(...args),
    ),
    rezMember: act('rezMember'),
    allocateStat: act('allocateStat'),

    getRosterData: promised(() => host.game.getRosterData()),
    addToParty: act('addToParty'),
    removeFromParty: act('removeFromParty'),
    swapPartyMember: act('swapPartyMember'),
    async arcadeGamingXp(instanceId: string, xp: number): Promise<ApiResponse> {
      host.game.arcadeGamingXp(instanceId, xp);
      host.saves.rememberArcadePlay(instanceId, host.game.getSave()?.storyCounters);
      await host.saveBeforeLeaving();
      return host.respond();
    },
    getCampData: promised(() => host.playing?.getCampData() ?? NO_CAMP),
    tendFire: act('tendFire'),
    tendFireUntil: act('tendFireUntil'),
    performAtCamp: act('performAtCamp'),
    checkTraps: act('checkTraps'),
    getAvailablePets: promised((instanceId: string) => host.game.getAvailablePets(instanceId)),
    setPetForCompanion: act('setPetForCompanion'),
  };
}

/** If a panel's data cannot be built, the panel is empty and the game goes on. */
function orEmpty<View>(operation: string, empty: View, build: () => View | null | undefined): View {
  try {
    return build() ?? empty;
  } catch (error) {
    console.error(`[${operation}] error:`, error);
    return empty;
  }
}

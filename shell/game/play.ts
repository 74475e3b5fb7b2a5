import type { GameAPI, SocketTarget, SpaceBattleReport } from '../../Engine/host/api';
import type { CombatMode, GearSlot, PlayerAction, StatKey } from '../../Engine/types';
import type { ActionName, PublishedAPI } from './api';
import type { Dispatch } from './dispatch';
import { type Navigation, rollsEncounters } from './navigation';
import type { Reads } from './reads';
import type { ShellState } from './state';
import type { Store } from './store';

type Quantity = number | 'all';
type Outcome = 'victory' | 'defeat' | 'retreat';

/** The callbacks of the game's panels. Each is created once, so that memoised panels can skip re-renders. */
export function createPlay(
  store: Store<ShellState>,
  api: PublishedAPI,
  reads: Reads,
  { runAction, runNamed, dispatchAction, applyApiResponse }: Dispatch,
  navigation: Navigation,
) {
  /** The fight is shown in the main area, so an action that starts or ends one closes the tab covering it. */
  const atOnceInView = <Name extends ActionName>(name: Name, ...args: Parameters<GameAPI[Name]>): void => {
    navigation.closeTab();
    dispatchAction(name, ...args);
  };

  const engage = () => atOnceInView('engageCombat');
  const flee = () => atOnceInView('tryFlee');

  type Call = Parameters<typeof runAction>[0];
  /** When storage is full an action rejects after the game has advanced, so the panel follows in either case. */
  const followedBy = async (action: Promise<unknown>, refresh: () => unknown): Promise<void> => {
    try {
      await action;
    } finally {
      refresh();
    }
  };
  const campAction = (call: Call) =>
    followedBy(runAction(call), () => store.set({ campRefreshKey: store.get().campRefreshKey + 1 }));
  const rosterAction = (call: Call) => followedBy(runAction(call), reads.fetchRosterData);
  const vendorAction = (call: Call) => followedBy(runAction(call), reads.fetchVendorData);
  const fieldAction = (action: Promise<unknown>) =>
    followedBy(action, () => {
      const { gameState, combatMode } = store.get();
      if (gameState === 'in_combat' && combatMode !== 'auto') navigation.closeTab();
      reads.fetchWarMap();
    });

  return {
    // Exploring and fighting
    onRunEncounter(): void {
      if (rollsEncounters(store.get())) atOnceInView('runEncounter');
      else navigation.selectTab('zones');
    },
    onEngage: engage,
    onFlee: flee,
    onCheckTraps: () => atOnceInView('checkTraps'),
    onGoToEvent: navigation.closeTab,
    onToggleAutoEat: () => dispatchAction('setAutoConsume', 'eat', !store.get().autoEat),
    onToggleAutoDrink: () => dispatchAction('setAutoConsume', 'drink', !store.get().autoDrink),
    onSetCombatMode: (mode: CombatMode) => dispatchAction('setCombatMode', mode),
    onExecuteAction: (orders: readonly PlayerAction[]) => dispatchAction('executePlayerAction', orders),
    onSkipCombat: () => dispatchAction('skipCombat'),
    onUseItem: (itemId: string, targetInstanceId?: string) =>
      dispatchAction('useItem', itemId, targetInstanceId),
    onChooseNegotiator: (instanceId: string) => atOnceInView('chooseNegotiator', instanceId),
    onAttackFromNegotiation: () => atOnceInView('attackFromNegotiation'),

    // Scenes, events, forks, help
    onAdvanceScene: () => dispatchAction('advanceScene'),
    onChooseOption: (index: number) => dispatchAction('chooseSceneOption', index),
    onAuto: () => dispatchAction('resolveEventAuto'),
    onSubmitAnswer: (answer: string | null) => dispatchAction('submitEventAnswer', answer),
    onQteOutcome: (hits: number) => dispatchAction('submitEventOutcome', hits),
    onStandBack: () => dispatchAction('standBackEvent'),
    onChoosePath: (choice: string) => dispatchAction('chooseDungeonFork', choice),
    onMarkTutorialSeen: (ids: readonly string[]) => dispatchAction('markTutorialSeen', ids),

    // Places
    onSelectZone(zoneId: string): void {
      const { save, zoneData } = store.get();
      // After a rout the party sets out again from the battlefield itself, so no change of zone opens the map.
      const returnsToField = zoneId === save?.currentZone && zoneData?.type === 'battlefield';
      store.set({ vendorData: null });
      navigation.closeTab();
      void runNamed('selectZone', zoneId).finally(() => returnsToField && navigation.openWarMap());
    },
    onTurnIn: (dialogueId: string) => dispatchAction('openTurnIn', dialogueId),

    // Trade
    onBrowse: () => store.set({ vendorBrowsing: true }),
    onCounter(): void {
      store.set({ vendorBrowsing: false });
      void reads.fetchVendorData();
    },
    onSelectTrader(traderId: string): void {
      store.set({ traderId });
      void reads.fetchVendorData();
    },
    onBuy: (itemId: string, qty: Quantity, keeper: string, traderId?: string | null) =>
      vendorAction(() => api.buyItem(itemId, qty, keeper, traderId)),
    onBuyShip: (shipId: string, keeper: string, traderId?: string | null) =>
      followedBy(
        vendorAction(() => api.buyShip(shipId, keeper, traderId)),
        reads.fetchFleetData,
      ),
    onSell: (itemId: string, qty: Quantity, uid?: string | null, traderId?: string | null) =>
      vendorAction(() => api.sellItem(itemId, qty, uid, traderId)),

    // Bag, gear and members
    onUse: (itemId: string) => dispatchAction('useItem', itemId),
    onSellOne: (itemId: string, uid?: string | null) =>
      vendorAction(() => api.sellItem(itemId, 1, uid, store.get().traderId || undefined)),
    onEquip: (itemId: string, instanceId?: string | null, uid?: string | null) =>
      dispatchAction('equipItem', itemId, instanceId, uid),
    onUnequip: (instanceId: string, slot: GearSlot) => dispatchAction('unequipItem', instanceId, slot),
    onRez: (instanceId: string) => rosterAction(() => api.rezMember(instanceId)),
    onAllocate: (instanceId: string, stat: StatKey) => dispatchAction('allocateStat', instanceId, stat),
    onSetAiProfile: (instanceId: string, profileId: string) =>
      dispatchAction('setMemberAiProfile', instanceId, profileId),
    onOpenSockets: (socketTarget: SocketTarget) => store.set({ socketTarget }),
    onOpenBagSockets: (uid: string) => store.set({ socketTarget: { uid } }),
    onCloseSockets: () => store.set({ socketTarget: null }),
    onSocket(gemItemId: string, socketIndex: number): void {
      const { socketTarget } = store.get();
      if (socketTarget) dispatchAction('socketGem', socketTarget, gemItemId, socketIndex);
    },
    onRemoveGem(socketIndex: number): void {
      const { socketTarget } = store.get();
      if (socketTarget) dispatchAction('removeGem', socketTarget, socketIndex);
    },
    onOpenEnchant: (enchantTarget: SocketTarget) => store.set({ enchantTarget }),
    onCloseEnchant: () => store.set({ enchantTarget: null }),
    onApplyEnchant(itemId: string): void {
      const { enchantTarget } = store.get();
      if (!enchantTarget) return;
      store.set({ enchantTarget: null });
      dispatchAction('applyEnchant', enchantTarget, itemId);
    },

    // Crafting, camp and guildhall
    onCraft: (recipeId: string, crafterId?: string | null, qty?: Quantity) =>
      followedBy(
        runAction(() => api.craftItem(recipeId, crafterId, qty)),
        reads.fetchCraftingData,
      ),
    onAddSocket: (target: SocketTarget, crafterId?: string | null) =>
      dispatchAction('addSocket', target, crafterId),
    getAddSocketInfo: (target: SocketTarget, crafterId?: string | null) =>
      api.getAddSocketInfo(target, crafterId),
    onTendFire: (woodItemId: string) => campAction(() => api.tendFire(woodItemId)),
    onTendFireUntil: (woodItemId: string, target: 'next' | 'max') =>
      campAction(() => api.tendFireUntil(woodItemId, target)),
    onPerform: (instanceId: string) => campAction(() => api.performAtCamp(instanceId)),
    onSwap: (partyInstanceId: string, rosterInstanceId: string) =>
      rosterAction(() => api.swapPartyMember(partyInstanceId, rosterInstanceId)),
    onBench: (instanceId: string) => rosterAction(() => api.removeFromParty(instanceId)),
    onRecruit: (instanceId: string) => rosterAction(() => api.addToParty(instanceId)),
    onRename: (instanceId: string, name: string) => rosterAction(() => api.bfRenameUnit(instanceId, name)),

    // Battlefields, ships and the arcade
    onOpenBattlefield: (battlefieldId: string) => navigation.openWarMap(battlefieldId),
    onCloseBattlefield: () => store.set({ bfOpen: false }),
    onBfAction: <Name extends ActionName>(name: Name, ...args: Parameters<GameAPI[Name]>) =>
      fieldAction(runNamed(name, ...args)),
    onSpaceBattleDone: (outcome: Outcome, report: SpaceBattleReport) =>
      fieldAction(runNamed('resolveSpaceBattle', outcome, report)),
    onSpaceBattleCancel: () => dispatchAction('cancelSpaceBattle'),
    async onGamingXp(instanceId: string, score: number): Promise<void> {
      try {
        applyApiResponse(await api.arcadeGamingXp(instanceId, score));
      } catch (error) {
        console.error('[handleArcadeGamingXp]', error);
      }
    },
    onToastDone: (key: number) =>
      store.set({ toasts: store.get().toasts.filter((toast) => toast.key !== key) }),
  };
}

export type Play = ReturnType<typeof createPlay>;

/**
 * Maps the shell's state to the props of each part of the game screen. A part whose props are unchanged skips
 * its re-render, so pass values from the state instead of creating new ones here.
 */
import { saveSlotLabel } from '../../ui/kit/saveSlots';
import type { Shell } from '../game';
import { rollsEncounters } from '../game/navigation';
import type { ShellState } from '../game/state';
import type { KeyBindings } from '../keys/bindings';
import { dueTutorials, isEventShown, isFightWaiting, isSoloLocked } from './derived';

const NOTHING: readonly never[] = [];
const NO_ENTRIES: Readonly<Record<string, never>> = {};

/** What the props are derived from. */
export interface Source {
  readonly state: ShellState;
  readonly shell: Shell;
  readonly keys: KeyBindings;
}

// ── the layout's own parts ──

export const encounterBar = ({ state, shell, keys }: Source) => ({
  gameState: state.gameState,
  loading: state.loading,
  trapsReady: (state.save?.activeTraps ?? []).filter(
    ({ zoneId, ready }) => ready && zoneId === state.save?.currentZone,
  ).length,
  eventPending: state.pendingEvent !== null && !state.autoRun && !state.pendingScene,
  rollsEncounters: rollsEncounters(state),
  zoneType: state.zoneData?.type,
  autoRun: state.autoRun,
  autoEngage: state.autoEngage,
  autoFlee: state.autoFlee,
  autoEat: state.autoEat,
  autoDrink: state.autoDrink,
  bindings: keys.bindings,
  onRunEncounter: shell.onRunEncounter,
  onEngage: shell.onEngage,
  onFlee: shell.onFlee,
  onCheckTraps: shell.onCheckTraps,
  onGoToEvent: shell.onGoToEvent,
  onToggleAutoRun: shell.onToggleAutoRun,
  onToggleAutoEngage: shell.onToggleAutoEngage,
  onToggleAutoFlee: shell.onToggleAutoFlee,
  onToggleAutoEat: shell.onToggleAutoEat,
  onToggleAutoDrink: shell.onToggleAutoDrink,
});

export const thumbButton = ({ state, shell }: Source) => ({
  show: state.openTab === null && state.rail === 'collapsed',
  gameState: state.gameState,
  loading: state.loading,
  rollsEncounters: rollsEncounters(state),
  onRunEncounter: shell.onRunEncounter,
  onEngage: shell.onEngage,
  onFlee: shell.onFlee,
});

export const combatLog = ({ state }: Source) => ({
  messages: state.log.lines,
  firstLineNo: state.log.dropped,
  newest: state.log.newest,
  itemCatalog: state.itemCatalog,
  entityCatalog: state.entityCatalog,
  partyInstances: state.partyInstances,
  folded: state.rail !== 'bottom',
});

/** `covered`: something is shown over the fight and gets the keyboard input. */
export const combatView = ({ state, shell, keys }: Source, covered: boolean) => ({
  partyInstances: state.partyInstances,
  gameState: state.gameState,
  loading: state.loading,
  combatMode: state.combatMode,
  turtle: state.save?.turtle ?? false,
  floatEvents: state.floatEvents,
  manualCombat: state.manualCombat,
  negotiation: state.negotiation,
  inventory: state.save?.inventory ?? NOTHING,
  itemCatalog: state.itemCatalog,
  currency: state.save?.currency ?? 0,
  confirmTurnKey: keys.bindings.confirm_turn ?? '',
  covered,
  onRez: shell.onRez,
  onEngage: shell.onEngage,
  onFlee: shell.onFlee,
  onChooseNegotiator: shell.onChooseNegotiator,
  onAttackFromNegotiation: shell.onAttackFromNegotiation,
  onExecuteAction: shell.onExecuteAction,
  onSetCombatMode: shell.onSetCombatMode,
  onSkipCombat: shell.onSkipCombat,
  onUseItem: shell.onUseItem,
  onRegisterConfirmTurn: shell.onRegisterConfirmTurn,
});

// ── the tabs ──

export const codex = ({ state }: Source) => ({
  quests: state.save?.quests ?? NO_ENTRIES,
  questCatalog: state.questCatalog,
  storyDirective: state.storyDirective,
  helpCatalog: state.helpCatalog,
  encyclopediaCatalog: state.encyclopediaCatalog,
  flags: state.save?.flags ?? NO_ENTRIES,
  slotId: state.activeSlotId,
});

export const bag = ({ state, shell }: Source) => ({
  inventory: state.save?.inventory ?? NOTHING,
  currency: state.save?.currency ?? 0,
  isVendorZone: state.zoneData?.type === 'shop',
  itemCatalog: state.itemCatalog,
  onUse: shell.onUse,
  onSell: shell.onSellOne,
  onEquip: shell.onEquip,
  onOpenSockets: shell.onOpenBagSockets,
});

export const space = ({ state, shell }: Source) => ({
  zoneData: state.zoneData,
  travelPlanets: state.travelPlanets,
  inCombat: state.gameState === 'in_combat',
  onSelectZone: shell.onSelectZone,
});

export const zones = ({ state, shell }: Source) => ({
  zoneData: state.zoneData,
  travelZones: state.travelZones,
  inCombat: state.gameState === 'in_combat',
  battlefieldData: state.battlefieldData,
  bfOpen: state.bfOpen,
  onSelectZone: shell.onSelectZone,
  onTurnIn: shell.onTurnIn,
  onOpenBattlefield: shell.onOpenBattlefield,
  onCloseBattlefield: shell.onCloseBattlefield,
});

/** The props of the battlefield screen inside the zones tab, in addition to the tab's own. */
export const warMap = ({ state, shell }: Source) => ({
  fleetData: state.fleetData,
  loading: state.loading,
  currentZone: state.save?.currentZone ?? null,
  partyInstances: state.partyInstances,
  rosterData: state.rosterData,
  inventory: state.save?.inventory ?? NOTHING,
  itemCatalog: state.itemCatalog,
  combatMode: state.combatMode,
  turtle: state.save?.turtle ?? false,
  onSetCombatMode: shell.onSetCombatMode,
  onBfAction: shell.onBfAction,
});

export const vendors = ({ state, shell }: Source) => ({
  currentZone: state.save?.currentZone,
  zoneData: state.zoneData,
  travelZones: state.travelZones,
  inCombat: state.gameState === 'in_combat',
  atCounter: state.zoneData?.type === 'shop' && !state.vendorBrowsing,
  ironman: state.save?.ironman ?? false,
  vendorData: state.vendorData,
  currency: state.save?.currency ?? 0,
  itemCatalog: state.itemCatalog,
  loading: state.loading,
  traderId: state.traderId,
  onSelectZone: shell.onSelectZone,
  onBrowse: shell.onBrowse,
  onCounter: shell.onCounter,
  onBuy: shell.onBuy,
  onBuyShip: shell.onBuyShip,
  onSell: shell.onSell,
  onSelectTrader: shell.onSelectTrader,
});

export const crafting = ({ state, shell }: Source) => ({
  ...state.craftingData,
  itemCatalog: state.itemCatalog,
  loading: state.loading,
  partyInstances: state.partyInstances,
  inventory: state.save?.inventory ?? NOTHING,
  onCraft: shell.onCraft,
  onAddSocket: shell.onAddSocket,
  getAddSocketInfo: shell.getAddSocketInfo,
});

export const character = ({ state, shell }: Source) => ({
  partyInstances: state.partyInstances,
  itemCatalog: state.itemCatalog,
  buffCatalog: state.buffCatalog,
  inventory: state.save?.inventory ?? NOTHING,
  currency: state.save?.currency ?? 0,
  onEquip: shell.onEquip,
  onUnequip: shell.onUnequip,
  onRez: shell.onRez,
  onAllocate: shell.onAllocate,
  onOpenSockets: shell.onOpenSockets,
  onOpenEnchant: shell.onOpenEnchant,
  onSetAiProfile: shell.onSetAiProfile,
  onRename: shell.onRename,
});

export const reputation = ({ state }: Source) => ({
  reputation: state.save?.reputation ?? NO_ENTRIES,
  factions: state.factionCatalog,
  saveId: state.activeSlotId,
});

export const guildhall = ({ state, shell }: Source) => ({
  roster: state.rosterData,
  loading: state.loading,
  gameState: state.gameState,
  soloLocked: isSoloLocked(state),
  currency: state.save?.currency ?? 0,
  onSwap: shell.onSwap,
  onBench: shell.onBench,
  onRecruit: shell.onRecruit,
  onRename: shell.onRename,
  onRez: shell.onRez,
});

export const collections = ({ state }: Source) => ({
  collections: state.save?.collections ?? NO_ENTRIES,
  itemCatalog: state.itemCatalog,
});

export const achievements = ({ state }: Source) => ({
  achievements: state.save?.achievements ?? NO_ENTRIES,
  collections: state.save?.collections ?? NO_ENTRIES,
  save: state.save ?? NO_ENTRIES,
  partyInstances: state.partyInstances,
});

/** For the online screens, which call the game API themselves. */
export const none = () => NO_ENTRIES;

export const camp = ({ state, shell }: Source) => ({
  inCombat: state.gameState === 'in_combat',
  loading: state.loading,
  // The fire goes out with time, also while the party searches on by itself.
  refreshKey: state.campRefreshKey + (state.save?.worldTick ?? 0),
  onTendFire: shell.onTendFire,
  onTendFireUntil: shell.onTendFireUntil,
  onPerform: shell.onPerform,
});

export const saveLoad = ({ state, shell }: Source) => ({
  slots: state.saveSlots,
  activeSlotId: state.activeSlotId,
  loading: state.loading,
  hardcore: state.save?.mode === 'hardcore',
  onSaveToSlot: shell.onSaveToSlot,
  onLoadFromSlot: shell.onLoadSlot,
  onDeleteSlot: shell.onDeleteSlot,
  onRenameSlot: shell.onRenameSlot,
  onNewGame: shell.onLeaveForNewGame,
  onExitToMenu: shell.onReturnToMenu,
  onRefreshSlots: shell.reads.fetchSaveSlots,
  onSlotReplaced: shell.onSlotReplaced,
});

export const settings = ({ state, shell }: Source) => ({
  textScale: state.textScale,
  onSetTextScale: shell.onSetTextScale,
  combatMode: state.combatMode,
  onSetCombatMode: shell.onSetCombatMode,
  autoSpeed: state.autoSpeed,
  onSetAutoSpeed: shell.onSetAutoSpeed,
  loading: state.loading,
  turtle: state.save?.turtle ?? false,
});

export const keybindings = ({ keys }: Source) => ({ keys });

export const arcade = ({ state, shell }: Source) => ({
  hidden: state.openTab !== 'arcade',
  scenePaused: state.pendingScene !== null,
  playerName: state.partyInstances.find(({ instanceId }) => instanceId === 'player_main')?.name,
  saveLabel: saveSlotLabel(state.saveSlots.find(({ slotId }) => slotId === state.activeSlotId)),
  onGamingXp: shell.onGamingXp,
  onOpenMenu: shell.toggleMenu,
});

// ── the cards over the game ──

export const scene = ({ state, shell }: Source) =>
  state.pendingScene && {
    scene: state.pendingScene,
    loading: state.loading,
    onAdvance: shell.onAdvanceScene,
    onChoose: shell.onChooseOption,
  };

export const spaceBattle = ({ state, shell }: Source) =>
  state.pendingSpaceBattle &&
  !state.pendingScene && {
    battle: state.pendingSpaceBattle,
    onDone: shell.onSpaceBattleDone,
    onCancel: shell.onSpaceBattleCancel,
  };

export const event = ({ state, shell }: Source) =>
  state.pendingEvent &&
  isEventShown(state) && {
    event: state.pendingEvent,
    loading: state.loading,
    onAuto: shell.onAuto,
    onSubmitAnswer: shell.onSubmitAnswer,
    onQteOutcome: shell.onQteOutcome,
    onStandBack: shell.onStandBack,
  };

export const fork = ({ state, shell }: Source) =>
  state.pendingFork &&
  !state.pendingScene && {
    fork: state.pendingFork,
    loading: state.loading,
    onChoose: shell.onChoosePath,
  };

export const tutorial = ({ state, shell }: Source) => {
  if (state.pendingScene || state.pendingSpaceBattle || state.pendingEvent || state.pendingFork) return null;
  const { pages, seen } = dueTutorials(state);
  const [first] = pages;
  return (
    first && {
      page: first.page,
      index: 1,
      total: pages.length,
      onDismiss: () => shell.onMarkTutorialSeen([...seen, first.id]),
    }
  );
};

export const exitConfirm = ({ state, shell }: Source) =>
  state.exitConfirm && {
    loading: state.loading,
    onConfirm: shell.onConfirmExit,
    onCancel: shell.onCancelExit,
  };

export const sockets = ({ state, shell }: Source) =>
  state.socketTarget && {
    target: state.socketTarget,
    inventory: state.save?.inventory ?? NOTHING,
    partyInstances: state.partyInstances,
    itemCatalog: state.itemCatalog,
    onSocket: shell.onSocket,
    onRemove: shell.onRemoveGem,
    onClose: shell.onCloseSockets,
  };

export const enchant = ({ state, shell }: Source) =>
  state.enchantTarget && {
    target: state.enchantTarget,
    inventory: state.save?.inventory ?? NOTHING,
    partyInstances: state.partyInstances,
    itemCatalog: state.itemCatalog,
    onApply: shell.onApplyEnchant,
    onClose: shell.onCloseEnchant,
  };

export const toasts = ({ state, shell }: Source) => ({
  queue: state.toasts,
  overButtons: state.openTab === 'arcade' || (state.openTab === null && isFightWaiting(state)),
  onDone: shell.onToastDone,
});

import type {
  BattlefieldData,
  CraftingData,
  EncyclopediaCatalog,
  EntityCatalog,
  FleetData,
  HelpCatalog,
  RosterEntry,
  SaveSlotInfo,
  ShopView,
  Snapshot,
  SocketTarget,
} from '../../Engine/host/api';
import type { Buff, CombatEvent, Faction, ItemTemplate, Memorial, Quest } from '../../Engine/types';
import type { PanelTab } from '../frame/tabs';
import type { TextScale } from '../settings/textScale';
import type { UpdateUx } from '../updates/UpdateBanner';
import { EMPTY_LOG, type LogBuffer } from './log';

export type AppScreen = 'menu' | 'game' | 'gameover';
/** Which part of a phone's screen is expanded: the menu, the log, or neither. */
export type RailState = 'collapsed' | 'top' | 'bottom';

export interface ToastEntry {
  /** An achievement. */
  readonly id: string;
  /** Unique, so that the same achievement can show twice. */
  readonly key: number;
}

/** Everything that more than one screen needs. */
export interface ShellState extends Omit<Snapshot, 'state'> {
  readonly screen: AppScreen;
  /** Changes with the run: no panel may keep what belongs to another one, such as a paused arcade game. */
  readonly runKey: number;
  /** The view that the main menu opens with. */
  readonly menuView: 'root' | 'newgame';
  readonly gameState: Snapshot['state'];
  /** An action is in progress. */
  readonly loading: boolean;

  readonly log: LogBuffer;
  /** The latest combat events, for the floating numbers on the cards. */
  readonly floatEvents: readonly CombatEvent[] | null;
  readonly toasts: readonly ToastEntry[];

  readonly saveSlots: readonly SaveSlotInfo[];
  readonly memorials: readonly Memorial[];
  /** Tells the player in the main menu why a save was not loaded. */
  readonly notice: string | null;
  /** An available update. */
  readonly updateUx: UpdateUx | null;

  readonly itemCatalog: Readonly<Record<string, ItemTemplate>>;
  readonly buffCatalog: Readonly<Record<string, Buff>>;
  readonly questCatalog: Readonly<Record<string, Quest>>;
  readonly factionCatalog: Readonly<Record<string, Faction>>;
  readonly helpCatalog: HelpCatalog | null;
  readonly encyclopediaCatalog: EncyclopediaCatalog | null;
  readonly entityCatalog: EntityCatalog | null;

  readonly craftingData: CraftingData;
  readonly vendorData: ShopView | null;
  /** The party member who haggles; empty when nobody was chosen. */
  readonly traderId: string;
  readonly battlefieldData: BattlefieldData | null;
  /** Empty for the battlefield of the current zone. */
  readonly battlefieldId: string;
  readonly fleetData: FleetData | null;
  readonly rosterData: readonly RosterEntry[];

  /** Null and "combat" both show the fight. */
  readonly openTab: PanelTab | null;
  readonly rail: RailState;
  readonly exitConfirm: boolean;
  /** The zones tab shows the war map. */
  readonly bfOpen: boolean;
  /** The vendors tab lists shops instead of the counter of this one. */
  readonly vendorBrowsing: boolean;
  /** Incremented whenever the camp must be fetched again. */
  readonly campRefreshKey: number;
  readonly socketTarget: SocketTarget | null;
  readonly enchantTarget: SocketTarget | null;

  readonly autoRun: boolean;
  readonly autoEngage: boolean;
  readonly autoFlee: boolean;
  /** Milliseconds between two turns of an automatic fight. */
  readonly autoSpeed: number;
  readonly textScale: TextScale;
}

export const NO_CRAFTING: CraftingData = { crafters: [], recipes: [], maxSkillLevel: 99 };

/** The state before anything is played, without the preferences saved on the device. */
export const INITIAL_STATE: Omit<ShellState, 'autoSpeed' | 'textScale'> = {
  screen: 'menu',
  runKey: 0,
  menuView: 'root',
  gameState: null,
  save: null,
  partyInstances: [],
  zoneData: null,
  travelZones: [],
  travelPlanets: [],
  storyDirective: null,
  autoEat: false,
  autoDrink: false,
  combatMode: 'auto',
  manualCombat: null,
  pendingScene: null,
  negotiation: null,
  pendingEvent: null,
  pendingFork: null,
  pendingSpaceBattle: null,
  activeSlotId: 'slot_start',
  loading: false,
  log: EMPTY_LOG,
  floatEvents: null,
  toasts: [],
  saveSlots: [],
  memorials: [],
  notice: null,
  updateUx: null,
  itemCatalog: {},
  buffCatalog: {},
  questCatalog: {},
  factionCatalog: {},
  helpCatalog: null,
  encyclopediaCatalog: null,
  entityCatalog: null,
  craftingData: NO_CRAFTING,
  vendorData: null,
  traderId: '',
  battlefieldData: null,
  battlefieldId: '',
  fleetData: null,
  rosterData: [],
  openTab: null,
  rail: 'collapsed',
  exitConfirm: false,
  bfOpen: false,
  vendorBrowsing: false,
  campRefreshKey: 0,
  socketTarget: null,
  enchantTarget: null,
  autoRun: false,
  autoEngage: false,
  autoFlee: false,
};

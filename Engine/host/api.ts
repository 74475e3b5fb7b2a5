/**
 * The engine's API for the UI: every method of `gameAPI` and the records it returns. Types only, so screens
 * may import them.
 */
import type { SpaceBattleReport } from '../battlefields';
import type { AddSocketInfo } from '../session/addSocket';
import type { BattlefieldData } from '../session/battlefields';
import type { CampView } from '../session/camp';
import type { FleetData } from '../session/fleet';
import type { RosterEntry } from '../session/party';
import type { PetsView } from '../session/pets';
import type { ShopView } from '../session/shopView';
import type { SocketTarget } from '../session/sockets';
import type {
  Buff,
  CombatEvent,
  CombatMode,
  Faction,
  GearSlot,
  ItemTemplate,
  Memorial,
  NewGameOptions,
  PlayerAction,
  Quest,
  StatKey,
} from '../types';
import type { ArcadeScores, ArcadeStats, SharksState } from './arcadeFile';
import type { CraftingData, EncyclopediaCatalog, EntityCatalog, HelpCatalog } from './catalogViews';
import type {
  Account,
  AchievementBoardSummary,
  AchievementBoardView,
  AchievementRarity,
  ArcadeBoard,
  ArcadeBoardView,
  BoardQuery,
  CloudSaveEntry,
  CountBoardSummary,
  CountBoardView,
  CountKind,
  Ladder,
  NetResult,
  NetStatus,
  OwnRanks,
  ProgressReceipt,
  ReportReason,
  ScoreReceipt,
  SkillBoardSummary,
  SkillBoardView,
  Titles,
  UploadOptions,
} from './net/responses';
import type { Snapshot } from './views';

export type {
  ActiveFieldView,
  BattlefieldDefView,
  BattlefieldSummary,
  BattlefieldTileView,
  BattlefieldView,
  BuildingOptionView,
  BuildOrderView,
  GarrisonUnitView,
  ShipUnitView,
  SpaceBattleBrief,
  SpaceBattleReport,
  TileBuildingView,
} from '../battlefields';
export type { CharacterSheet } from '../charsheet';
export type { AddSocketInfo } from '../session/addSocket';
export type { BattlefieldData } from '../session/battlefields';
export type { CampView } from '../session/camp';
export type { ForkView } from '../session/dungeons';
export type { EventView } from '../session/fieldEvents';
export type { ManualCombatView } from '../session/fightView';
export type { FleetData } from '../session/fleet';
export type { NegotiationView } from '../session/parley';
export type { RosterEntry } from '../session/party';
export type { PetsView } from '../session/pets';
export type { ShopView } from '../session/shopView';
export type { SocketTarget } from '../session/sockets';
export type { SceneView } from '../story';
export type * from './arcadeFile';
export type * from './catalogViews';
export type * from './net/responses';
export type * from './views';

/** The output of an action, plus a snapshot of the resulting state. */
export interface ApiResponse extends Snapshot {
  /** The output lines, in order. */
  readonly messages: readonly string[];
  readonly combatEvents: readonly CombatEvent[];
  /** Ids of the achievements found after the action; those unlocked during it appear only in `messages`. */
  readonly achievementsUnlocked: readonly string[];
}

export interface SaveSlotInfo {
  readonly slotId: string;
  readonly timestamp: string;
  /** Seconds. */
  readonly playtime: number;
  readonly zone: string;
  readonly partySize: number;
  readonly saveName: string | null;
  readonly playerName: string | null;
  readonly playerLevel: number | null;
  readonly isActive: boolean;
  /** Its file cannot be loaded: the slot can only be deleted or overwritten. */
  readonly isDamaged?: true;
}

export interface SlotOpResult extends ApiResponse {
  readonly slots: readonly SaveSlotInfo[];
  /** Why nothing was saved. */
  readonly error?: string;
}

type Response = Promise<ApiResponse>;
type Quantity = number | 'all';
/** A unique piece in the bag, or a worn one. */
type Target = SocketTarget;
type OrNull = string | null;

/**
 * Every method returns a promise. Actions resolve to an `ApiResponse` even when the game refuses: a message
 * then says why, and nothing has changed.
 */
export interface GameAPI {
  // The game
  /** Starts a new game in the slot `slot_start`, replacing the one there. */
  init(options?: NewGameOptions): Response;
  /** The current state of the running game; performs no action. */
  getCurrentView(): Promise<Snapshot & { readonly messages: readonly string[] }>;
  markTutorialSeen(ids: string | readonly string[]): Response;

  // Exploring, events and story
  runEncounter(): Response;
  advanceScene(): Response;
  /** By the position of the choice in the scene's list. */
  chooseSceneOption(index: number): Response;
  openTurnIn(dialogueId: string): Response;
  chooseNegotiator(instanceId: string): Response;
  attackFromNegotiation(): Response;
  resolveEventAuto(): Response;
  /** No answer counts as a timeout. */
  submitEventAnswer(answer?: OrNull): Response;
  submitEventOutcome(trueMoves: number): Response;
  standBackEvent(): Response;
  chooseDungeonFork(choice: string): Response;
  selectZone(zoneId: string): Response;
  back(): Response;

  // Fights
  engageCombat(): Response;
  tryFlee(): Response;
  setCombatMode(mode: CombatMode): Response;
  skipCombat(): Response;
  /** Plays exactly one turn; members without an order act by their profile. */
  executePlayerAction(actions: readonly PlayerAction[]): Response;
  getAiProfiles(): Promise<
    readonly { readonly id: string; readonly name: string; readonly description: string }[]
  >;
  setMemberAiProfile(instanceId: string, profileId: string): Response;

  // Bag, shops and crafting
  renderBag(): Response;
  renderStats(): Response;
  renderMap(): Response;
  renderShop(): Response;
  renderParty(): Response;
  getShopData(traderId?: OrNull): Promise<ShopView>;
  buyItem(itemId: string, qty?: Quantity, keeper?: string, traderId?: OrNull): Response;
  sellItem(itemId: string, qty?: Quantity, uid?: OrNull, traderId?: OrNull): Response;
  buyShip(shipId: string, keeper?: string, traderId?: OrNull): Response;
  getCraftingData(): Promise<CraftingData>;
  /** Without a crafter the best one does it. */
  craftItem(recipeId: string, crafterId?: OrNull, qty?: Quantity): Response;
  setAutoConsume(kind: 'eat' | 'drink', on: boolean): Response;
  useItem(itemId: string, targetInstanceId?: OrNull): Response;

  // Equipment, gems and characters
  equipItem(itemId: string, instanceId?: OrNull, uid?: OrNull): Response;
  unequipItem(instanceId: string, slot: GearSlot): Response;
  socketGem(target: Target, gemItemId: string, socketIndex: number): Response;
  removeGem(target: Target, socketIndex: number): Response;
  applyEnchant(target: Target, enchantItemId: string): Response;
  addSocket(target: Target, crafterId?: OrNull): Response;
  getAddSocketInfo(target: Target, crafterId?: OrNull): Promise<AddSocketInfo>;
  rezMember(instanceId: string): Response;
  allocateStat(instanceId: string, stat: StatKey): Response;

  // Party, camp, snares and pets
  getRosterData(): Promise<readonly RosterEntry[]>;
  addToParty(instanceId: string): Response;
  removeFromParty(instanceId: string): Response;
  swapPartyMember(partyInstanceId: string, rosterInstanceId: string): Response;
  arcadeGamingXp(instanceId: string, xp: number): Response;
  getCampData(): Promise<CampView | EmptyCamp>;
  tendFire(woodItemId: string): Response;
  tendFireUntil(woodItemId: string, target?: 'next' | 'max'): Response;
  performAtCamp(instanceId: string): Response;
  checkTraps(): Response;
  getAvailablePets(instanceId: string): Promise<PetsView | null>;
  setPetForCompanion(instanceId: string, petId: OrNull): Response;

  // Catalogs
  getItemCatalog(): Promise<Readonly<Record<string, ItemTemplate>>>;
  /** Also builds the variants of items with a suffix. */
  getItemTemplate(itemId: string): Promise<ItemTemplate | null>;
  getBuffCatalog(): Promise<Readonly<Record<string, Buff>>>;
  getQuestCatalog(): Promise<Readonly<Record<string, Quest>>>;
  getFactionCatalog(): Promise<Readonly<Record<string, Faction>>>;
  getHelpCatalog(): Promise<HelpCatalog>;
  getEncyclopediaCatalog(): Promise<EncyclopediaCatalog>;
  getEntityCatalog(): Promise<EntityCatalog>;

  // Save slots and memorials
  /** The newest first. */
  listSaveSlots(): Promise<readonly SaveSlotInfo[]>;
  saveToSlot(slotId: string, name?: OrNull): Promise<SlotOpResult>;
  loadFromSlot(slotId: string): Promise<SlotOpResult>;
  renameSaveSlot(
    slotId: string,
    name?: OrNull,
  ): Promise<{ readonly slots: readonly SaveSlotInfo[]; readonly error?: string }>;
  deleteSaveSlot(
    slotId: string,
  ): Promise<{ readonly slots?: readonly SaveSlotInfo[]; readonly error?: string }>;
  /** The newest first. */
  listMemorials(): Promise<readonly Memorial[]>;

  // The arcade record
  listArcadeScores(): Promise<ArcadeScores>;
  submitArcadeScore(
    gameId: string,
    score: number,
    player?: OrNull,
    saveLabel?: OrNull,
  ): Promise<ArcadeScores>;
  getArcadeStats(gameId: string): Promise<ArcadeStats>;
  submitArcadeStat(gameId: string, stat: string, value: number): Promise<ArcadeStats>;
  getSharksState(): Promise<SharksState>;
  /** The response shows whether the deck was accepted. */
  saveSharksDeck(deck: readonly string[]): Promise<SharksState>;

  // Online. Nothing here rejects: failures are results.
  /** Makes no request. */
  netStatus(): Promise<NetStatus>;
  netRefresh(): Promise<NetResult<{ readonly status: NetStatus }>>;
  netPing(): Promise<NetResult<{ readonly service?: string; readonly version?: string }>>;
  netRegister(
    name: string,
    password: string,
  ): Promise<NetResult<{ readonly account?: Account; readonly recoveryCodes: readonly string[] }>>;
  netLogin(name: string, password: string): Promise<NetResult<{ readonly account?: Account }>>;
  netLogout(): Promise<NetResult>;
  netChangePassword(current: string, next: string): Promise<NetResult>;
  netRecover(
    name: string,
    code: string,
    newPassword: string,
  ): Promise<NetResult<{ readonly account?: Account }>>;
  /** Signs out, whatever the address. */
  netSetServer(url?: string): Promise<NetResult<{ readonly baseUrl: string }>>;
  netBoards(): Promise<NetResult<{ readonly boards: readonly ArcadeBoard[] }>>;
  netStartPlay(
    gameId: string,
  ): Promise<NetResult<{ readonly playToken?: string; readonly boardId?: string }>>;
  netSubmitScore(
    gameId: string,
    score: number,
    playToken: string,
    options?: { readonly characterName?: OrNull; readonly saveLabel?: OrNull },
  ): Promise<NetResult<{ readonly receipt: ScoreReceipt }>>;
  netBoard(
    boardId: string,
    options?: { readonly window?: 'all' | 'weekly'; readonly limit?: number },
  ): Promise<NetResult<{ readonly view: ArcadeBoardView }>>;
  /** Defaults to the active slot. */
  netSubmitSkills(slotId?: OrNull): Promise<NetResult<{ readonly receipt: ProgressReceipt }>>;
  netSkillIndex(
    mode?: Ladder,
  ): Promise<NetResult<{ readonly mode?: Ladder; readonly boards: readonly SkillBoardSummary[] }>>;
  netSkillBoard(skillId: string, options?: BoardQuery): Promise<NetResult<{ readonly view: SkillBoardView }>>;
  netCountBoard(
    kind: CountKind,
    id: string,
    options?: BoardQuery,
  ): Promise<NetResult<{ readonly view: CountBoardView }>>;
  netSearchCountBoards(options?: {
    readonly mode?: Ladder;
    readonly kind?: CountKind | '';
    readonly query?: string;
    readonly limit?: number;
  }): Promise<NetResult<{ readonly boards: readonly CountBoardSummary[] }>>;
  netMyRanks(mode?: Ladder): Promise<NetResult<{ readonly ranks: OwnRanks }>>;
  netAchBoards(
    mode?: Ladder,
  ): Promise<NetResult<{ readonly maxPoints: number; readonly boards: readonly AchievementBoardSummary[] }>>;
  /** The overall board without an id. */
  netAchBoard(
    boardId?: OrNull,
    options?: BoardQuery,
  ): Promise<NetResult<{ readonly view: AchievementBoardView }>>;
  netAchRarity(): Promise<
    NetResult<{ readonly players: number; readonly achievements: readonly AchievementRarity[] }>
  >;
  netTitles(): Promise<NetResult<Titles>>;
  /** Null clears the title. */
  netSetTitle(achievementId: OrNull): Promise<NetResult<Titles>>;
  netReport(
    targetName: string,
    reason: ReportReason,
    options?: { readonly context?: OrNull; readonly note?: OrNull },
  ): Promise<NetResult<{ readonly reportId?: string }>>;

  // Cloud saves
  cloudList(): Promise<NetResult<{ readonly saves: readonly CloudSaveEntry[]; readonly maxSlots: number }>>;
  /** Defaults to the active slot. */
  cloudUpload(
    slotId?: OrNull,
    options?: UploadOptions,
  ): Promise<NetResult<{ readonly meta: Partial<CloudSaveEntry> }>>;
  /** Adds the copy to the save slots without loading it. */
  cloudDownload(
    slotId: string,
  ): Promise<NetResult<{ readonly meta: Partial<CloudSaveEntry>; readonly slots: readonly SaveSlotInfo[] }>>;
  cloudDelete(slotId: string): Promise<NetResult<{ readonly deleted?: unknown }>>;
  cloudSyncArcade(): Promise<NetResult<{ readonly arcade: unknown }>>;

  // Battlefields. A tile is named by its key.
  getBattlefieldData(battlefieldId?: OrNull): Promise<BattlefieldData>;
  bfDeploy(battlefieldId: string, instanceId: string): Response;
  bfRecall(battlefieldId: string, instanceId: string): Response;
  /** Without a tile the unit joins the reserve. */
  bfStation(battlefieldId: string, instanceId: string, tileKey: OrNull): Response;
  bfStationAll(battlefieldId: string, fromKey: string, toKey: string): Response;
  bfDismiss(battlefieldId: string, instanceId: string): Response;
  bfRenameUnit(instanceId: string, name: string): Response;
  bfBuild(battlefieldId: string, tileKey: string, buildingId: string, builderInstanceId: string): Response;
  bfUpgrade(battlefieldId: string, tileKey: string, builderInstanceId: string): Response;
  bfQueueBuild(
    battlefieldId: string,
    tileKey: string,
    buildingId: string,
    builderInstanceId: string,
  ): Response;
  bfQueueUpgrade(battlefieldId: string, tileKey: string, builderInstanceId: string): Response;
  bfCancelQueued(battlefieldId: string, orderId: string): Response;
  bfRecruit(battlefieldId: string, tileKey: string, classId: string, raceId: string): Response;
  bfCollect(battlefieldId: string): Response;
  bfAttackTile(battlefieldId: string, fromKey: string, targetKey: string, mode: 'combat' | 'power'): Response;

  // Fleet and space battles
  getFleetData(): Promise<FleetData>;
  shipAssignPilot(shipInstanceId: string, crewInstanceId: OrNull): Response;
  shipAssignNavigator(shipInstanceId: string, crewInstanceId: OrNull): Response;
  shipEquipPart(shipInstanceId: string, slot: string, partItemId: OrNull): Response;
  bfDeployShip(battlefieldId: string, shipInstanceId: string): Response;
  bfRecallShip(battlefieldId: string, shipInstanceId: string): Response;
  bfStationShip(battlefieldId: string, shipInstanceId: string, tileKey: string): Response;
  bfStationAllShips(battlefieldId: string, fromKey: string, toKey: string): Response;
  bfRepairShip(battlefieldId: string, shipInstanceId: string): Response;
  /** "manual" lets the player fly the battle. */
  bfAttackSpaceTile(
    battlefieldId: string,
    fromKey: string,
    targetKey: string,
    mode?: 'manual' | 'power',
  ): Response;
  resolveSpaceBattle(outcome: 'victory' | 'defeat' | 'retreat', report?: SpaceBattleReport): Response;
  cancelSpaceBattle(): Response;
}

/** The camp data when no game is running. */
export interface EmptyCamp extends Pick<CampView, 'cumTicks' | 'tier' | 'wood' | 'performers'> {}

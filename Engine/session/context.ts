import type { SpaceBattleBrief } from '../battlefields';
import type { EventKind, QteSpec } from '../events';
import type { Puzzle } from '../puzzles';
import type {
  ButcheryDrop,
  CombatMode,
  CombatResult,
  CombatState,
  CombatUnit,
  CompanionTemplate,
  DialogueEffect,
  DungeonTrap,
  Encounter,
  EnemyRecord,
  EventDamage,
  EventNode,
  FightTallies,
  ItemQty,
  ItemTemplate,
  Register,
  Save,
  SaveOutcome,
} from '../types';

export const STATES = {
  HOME: 'home',
  ENCOUNTER: 'encounter',
  REWARD: 'reward',
  MAP: 'map',
  BAG: 'bag',
  SHOP: 'shop',
  STATS: 'stats',
  PARTY: 'party',
  REPUTATION: 'reputation',
  ABILITIES: 'abilities',
  CRAFTING: 'crafting',
  NON_COMBAT: 'non_combat',
  SAVE_LOAD: 'save_load',
  COMBAT_PENDING: 'combat_pending',
  NEGOTIATION_PENDING: 'negotiation_pending',
  EVENT_PENDING: 'event_pending',
  IN_COMBAT: 'in_combat',
  GAME_OVER: 'game_over',
} as const;
export type ScreenState = (typeof STATES)[keyof typeof STATES];

export const COMBAT_MODES: readonly CombatMode[] = ['auto', 'streamlined', 'full_manual'];

/** The fight in progress. */
export interface FightState extends CombatState, Partial<FightTallies> {
  readonly enc: Encounter;
  readonly turnCap: number;
  /** Members who were down before the fight began; its result must not overwrite their records. */
  readonly fallenBefore: ReadonlySet<string>;
}

/** What a field event is about: a trap that can be disarmed, or something in the way. */
export type EventSubject =
  | { readonly kind: 'disarm'; readonly node: DungeonTrap }
  | { readonly kind: Exclude<EventKind, 'disarm'>; readonly node: EventNode };

export type PendingEvent = EventSubject & {
  readonly difficulty: number;
  /** The party cannot go on before it has succeeded. */
  readonly blocking: boolean;
  readonly chance: number;
  readonly puzzle: Puzzle | null;
  readonly qte: QteSpec | null;
  readonly attempterId: string | null;
  readonly attempterName: string | null;
};

/** An operation that waits until the current encounter is over. */
export interface DeferredAction {
  /** Shown to the player. Only one action per key is queued, unless forced. */
  readonly key: string;
  run(): void;
}

/**
 * The functions that the session's files call on each other. Each is implemented by the file that owns the
 * subject; they are bound once, when the session is created, to avoid import cycles.
 */
export interface SessionInternals {
  // core
  /**
   * Stores the save in memory, by default under the active slot, and adopts its stamped play time. News of the
   * battlefields is printed instead of stored.
   */
  store(slotId?: string): SaveOutcome;
  /** Stores the save and prints `AUTO_SAVED`, which makes the host write the save file. */
  autoSave(): void;
  deferUntilAfterEncounter(key: string, run: () => void, force?: boolean): void;
  /** Unless `isStored` is false, the end of the encounter is stored already, and what these actions do is, too. */
  runDeferredActions(isStored?: boolean): void;
  /** Ends what was waiting for the player. What was ordered for after it is done at once, where it was ordered. */
  abandonEncounter(): void;
  /** True when the wipe has ended the run. */
  checkPartyWipe(cause: string): boolean;
  bumpStoryCounter(name: string | undefined, amount?: number): void;
  partyBestSkill(skillId: string): number;
  clearEncounterFlags(): void;
  memberName(instanceId: string): string;
  itemName(itemId: string): string;
  factionName(factionId: string): string;

  // encounters
  offerFight(encounter: Encounter): void;
  settlePeacefully(
    encounter: Encounter,
    negotiatorId: string | null,
    outcome: 'friendly' | 'parley_success',
  ): void;
  grantParleyXp(instanceId: string, register: Register, enemies: readonly EnemyRecord[]): readonly string[];
  autoNegotiatorId(register: Register, standing: number): string | null;

  // field events
  startFieldEvent(encounter: Encounter): void;
  resolveFieldEvent(success: boolean): void;
  applyEventDamage(hazard: EventDamage | null | undefined, attempterId: string | null): void;
  finishFieldEvent(advance: boolean, cause: string): void;

  // fights
  startFight(encounter: Encounter): void;
  applyCombatResult(result: CombatResult, encounter: Encounter, fallenBefore: ReadonlySet<string>): void;
  recordGameOver(cause: string): void;
  autoConsume(kind: 'eat' | 'drink'): void;
  runAutoConsume(): void;

  // story
  stepScene(choice?: number): void;
  runSceneEffect(effect: DialogueEffect): void;
  recruitToParty(template: CompanionTemplate): void;
  /** Why this companion will not come: it walked out, or the faction whose standing forbids it. */
  recruitBlocker(template: CompanionTemplate): string | null;
  checkWalkouts(): void;
  /** True when a quest was handed out. */
  assignStoryQuests(classQuests?: boolean): boolean;
  queueZoneLoreScenes(): void;
  /** True when the fight was offered. */
  startStoryBoss(enemyId: string): boolean;
  rollFactionAmbush(): Encounter | null;

  // achievements and collections
  unlockAchievements(): void;
  recordCollections(
    kills: readonly Pick<CombatUnit, 'id' | 'templateId'>[],
    items: readonly (ItemQty | ButcheryDrop)[],
  ): void;

  // the world
  advanceDungeon(encounter?: Encounter): void;
  selectZone(zoneId: string): boolean;
  printBattlefieldNotices(): void;
  /** Applies the outcome of a tile assault to its battlefield. */
  settleTileBattle(result: CombatResult, assault: NonNullable<Encounter['battlefield']>): void;
  /** Completes the collect quests whose items are in the bag, and prints the rewards. */
  completeCollectQuests(): void;
  /** False when the snare was refused and the item stays in the bag. */
  setSnare(item: ItemTemplate): boolean;
}

/** The state of one running session. Operations replace the save and never mutate it. */
export class Session {
  state: ScreenState = STATES.HOME;
  activeSlot = 'slot_start';
  combatMode: CombatMode = 'full_manual';
  fight: FightState | null = null;
  /** True only while `skipCombat` is running. */
  skipping = false;
  pendingFight: Encounter | null = null;
  pendingNegotiation: Encounter | null = null;
  pendingEvent: PendingEvent | null = null;
  pendingSpaceBattle: SpaceBattleBrief | null = null;
  /** The last fight's kills, for butchery. */
  lastKills: readonly CombatUnit[] = [];
  /** Failed attempts at blocking events, by node. */
  readonly failedTries = new Map<string, number>();
  deferred: DeferredAction[] = [];
  /** Bound by `createSession` before the first operation can run. */
  internals!: SessionInternals;

  private current: Save | null = null;
  private output: string[] = [];

  /** The save being played. Asking for it before one was loaded is a programming error. */
  get save(): Save {
    if (!this.current) throw new Error('No game is loaded.');
    return this.current;
  }

  set save(next: Save) {
    this.current = next;
  }

  /** The save, or null before the first load. */
  get loadedSave(): Save | null {
    return this.current;
  }

  /** Adds lines to the output, in order. */
  printLine(...lines: readonly string[]): void {
    this.output.push(...lines);
  }

  flush(): string[] {
    const lines = this.output;
    this.output = [];
    return lines;
  }
}

import type { SpaceBattleBrief } from '../battlefields';
import type { CharacterSheet } from '../charsheet';
import type { HomeScreen } from '../gameplayloop';
import type { ForkView } from '../session/dungeons';
import type { EventView } from '../session/fieldEvents';
import type { ManualCombatView } from '../session/fightView';
import type { NegotiationView } from '../session/parley';
import type { SceneView } from '../story';
import type { CombatMode, CompanionInstance, InventoryEntry, ItemTemplate, Memorial, Save } from '../types';

/** Everything that the panels render, as of the last call. */
export interface Snapshot {
  /** Null before a game is started or loaded. */
  readonly state: ScreenState | null;
  readonly save: SaveView | null;
  readonly partyInstances: readonly PartyMemberView[];
  readonly zoneData: ZoneView | null;
  readonly travelZones: readonly TravelZoneOption[];
  readonly travelPlanets: readonly TravelPlanetOption[];
  readonly storyDirective: StoryDirective | null;
  readonly autoEat: boolean;
  readonly autoDrink: boolean;
  readonly combatMode: CombatMode;
  readonly manualCombat: ManualCombatView | null;
  readonly pendingScene: SceneView | null;
  readonly negotiation: NegotiationView | null;
  readonly pendingEvent: EventView | null;
  readonly pendingFork: ForkView | null;
  readonly pendingSpaceBattle: SpaceBattleBrief | null;
  readonly activeSlotId: string;
}

type States = (typeof HomeScreen)['STATES'];
export type ScreenState = States[keyof States];

/** Save fields that are always present in a snapshot, empty if the save lacks them. */
type Filled<Field extends keyof Save> = { readonly [Name in Field]-?: NonNullable<Save[Name]> };

export interface SaveView
  extends Pick<Save, 'currentZone' | 'currency' | 'mode' | 'party'>,
    Filled<
      | 'solo'
      | 'chosenOne'
      | 'ironman'
      | 'turtle'
      | 'gameOver'
      | 'worldTick'
      | 'playtime'
      | 'quests'
      | 'flags'
      | 'reputation'
      | 'talentSchools'
      | 'roster'
      | 'collections'
      | 'achievements'
      | 'activeTraps'
      | 'storyCounters'
      | 'seenScenes'
      | 'battlefields'
      | 'dungeonsCleared'
      | 'zonesVisited'
      | 'planetsVisited'
      | 'mounts'
    > {
  readonly memorial: Memorial | null;
  /** How many recipes the party could craft now. */
  readonly craftableTotal: number;
  readonly inventory: readonly InventoryRowView[];
  /** Null in a game from before there were tutorials. */
  readonly seenTutorials: readonly string[] | null;
}

/** A bag entry, with its item's details when the item is known. */
export type InventoryRowView = InventoryEntry & {
  readonly itemType?: ItemTemplate['type'];
  readonly slot?: ItemTemplate['slot'];
  readonly quality?: ItemTemplate['quality'];
  /** Gear only: one result per party member. The item's level is not checked here. */
  readonly equippableBy?: readonly EquipCheck[];
};

export type EquipCheck = { readonly instanceId: string; readonly name: string } & (
  | { readonly ok: true; readonly reason?: undefined }
  | { readonly ok: false; readonly reason: 'lacks weapon skill' | 'armor too heavy' | 'class restricted' }
);

export type PartyMemberView = (CompanionInstance | LostMember) & { readonly sheet: CharacterSheet };

/** A member whose record cannot be read keeps its place in the party, named by its id. */
export type LostMember = Pick<CompanionInstance, 'instanceId' | 'name'> & {
  readonly [Field in Exclude<keyof CompanionInstance, 'instanceId' | 'name'>]?: undefined;
};

export interface ZoneView {
  readonly id: string;
  readonly name: string;
  readonly type: string | undefined;
  /** The planet's id. */
  readonly region: string | undefined;
  readonly minLevel: number | undefined;
  readonly maxLevel: number | undefined;
  readonly shopInventory: readonly unknown[];
  readonly rollsEncounters: boolean;
  readonly lore: string;
  readonly turnIns: readonly TurnInOffer[];
}

/** A turn-in of this zone that the bag has the goods for. */
export interface TurnInOffer {
  readonly dialogueId: string;
  readonly factionName: string;
  readonly itemId: string;
  readonly itemName: string;
  readonly count: number;
  readonly have: number;
  readonly sets: number;
}

export interface TravelZoneOption {
  readonly id: string;
  readonly name: string;
  readonly type: string | undefined;
  readonly minLevel: number | undefined;
  readonly maxLevel: number | undefined;
  readonly region: string | undefined;
  readonly travelCost: 0;
  /** Set on lore zones that still have a quest to give. */
  readonly loreQuest?: true;
}

interface Destination {
  readonly id: string;
  readonly name: string;
  readonly arrivalZoneId: string;
  readonly arrivalZoneName: string;
  readonly travelCost: number;
}

export type TravelPlanetOption =
  | (Destination & {
      readonly minLevel: number | undefined;
      readonly locked?: undefined;
      readonly lockText?: undefined;
    })
  | (Destination & { readonly minLevel?: undefined; readonly locked: true; readonly lockText: string });

/** Where the main story goes next. */
export interface StoryDirective {
  readonly questId: string;
  readonly name: string;
  readonly zoneId: string;
  readonly zoneName: string;
  readonly zoneType: string | undefined;
  readonly planetId: string | undefined;
  readonly planetName: string | null;
  readonly sameRegion: boolean;
  readonly minLevel: number;
  /** The destination, worded relative to the party's location. */
  readonly where: string;
  readonly blocked: null | 'locked' | 'standing' | 'level';
  readonly blockText: string;
  /** How to go about it, in the hero's own words. */
  readonly approach: string | null;
}

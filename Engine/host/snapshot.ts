import abilities from '../../Data/abilities.json';
import factions from '../../Data/factions.json';
import { characterSheet } from '../charsheet';
import { DataStore } from '../datalayer';
import type { StoredText } from '../datalayer/store';
import { zoneAllowsEncounters } from '../encounters';
import type { GameSession } from '../gameplayloop';
import { ItemsData } from '../itemsdata';
import { own } from '../own';
import { loadMember } from '../services/members';
import { gearItemId } from '../sockets';
import { hasItems, inventoryQty, turnInSets } from '../story';
import type { CompanionInstance, Save, ZoneTemplate } from '../types';
import { bagRow } from './bagRows';
import { countCraftable } from './recipes';
import { storyDirective } from './storyDirective';
import { travelPlanets, travelZones } from './travelOptions';
import type { LostMember, PartyMemberView, SaveView, Snapshot, TurnInOffer, ZoneView } from './views';
import type { ZoneCatalog } from './zoneCatalog';

const NO_GAME: Omit<Snapshot, 'activeSlotId'> = {
  state: null,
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
};

/** The running game's state for the panels. Has no side effects. */
export function takeSnapshot(
  session: GameSession | null,
  zoneCatalog: () => ZoneCatalog,
  activeSlotId: string,
): Snapshot {
  if (!session) return { ...NO_GAME, activeSlotId };
  const save = session.getSave();
  const party = (save?.party ?? []).map(({ instanceId }) => memberView(instanceId));
  return {
    state: session.getCurrentState(),
    save: save && saveView(save, party),
    partyInstances: party,
    ...whereabouts(save, party, zoneCatalog),
    autoEat: Boolean(save?.flags?.autoEat),
    autoDrink: Boolean(save?.flags?.autoDrink),
    combatMode: session.getCombatMode(),
    manualCombat: session.getManualCombatState(),
    pendingScene: session.getPendingScene(),
    negotiation: session.getPendingNegotiation(),
    pendingEvent: session.getPendingEvent(),
    pendingFork: session.getPendingFork(),
    pendingSpaceBattle: session.getPendingSpaceBattle(),
    activeSlotId,
  };
}

/** Member views, cached until the record is written, so unchanged members keep their identity. */
const known = new WeakMap<StoredText, PartyMemberView>();

function memberView(instanceId: string): PartyMemberView {
  const stored = DataStore.stored(`instances/companions/${instanceId}`);
  const view = (stored && known.get(stored)) ?? drawMember(instanceId);
  if (stored) known.set(stored, view);
  return view;
}

function drawMember(instanceId: string): PartyMemberView {
  const member: CompanionInstance | LostMember = loadMember(instanceId) ?? { instanceId, name: instanceId };
  // The sheet reads the item table, so suffix variants must be resolved first.
  for (const worn of Object.values(member.gear ?? {})) ItemsData.resolve(gearItemId(worn));
  return { ...member, sheet: characterSheet(member, ItemsData.items, abilities.buffs) };
}

function saveView(save: Save, party: readonly PartyMemberView[]): SaveView {
  return {
    currentZone: save.currentZone,
    currency: save.currency,
    mode: save.mode,
    solo: save.solo ?? false,
    chosenOne: save.chosenOne ?? false,
    ironman: save.ironman ?? false,
    turtle: save.turtle ?? false,
    gameOver: save.gameOver ?? false,
    memorial: save.memorial ?? null,
    worldTick: save.worldTick ?? 0,
    playtime: save.playtime ?? 0,
    craftableTotal: countCraftable(save.inventory, party),
    party: save.party,
    inventory: save.inventory.map((entry) => bagRow(entry, party)),
    quests: save.quests ?? {},
    flags: save.flags ?? {},
    seenTutorials: save.seenTutorials ?? null,
    reputation: save.reputation ?? {},
    talentSchools: save.talentSchools ?? {},
    roster: save.roster ?? [],
    collections: save.collections ?? { kills: {}, items: {} },
    achievements: save.achievements ?? {},
    activeTraps: save.activeTraps ?? [],
    storyCounters: save.storyCounters ?? {},
    seenScenes: save.seenScenes ?? [],
    battlefields: save.battlefields ?? {},
    dungeonsCleared: save.dungeonsCleared ?? [],
    zonesVisited: save.zonesVisited ?? [],
    planetsVisited: save.planetsVisited ?? [],
    mounts: save.mounts ?? [],
  };
}

function whereabouts(
  save: Save | null,
  party: readonly PartyMemberView[],
  zoneCatalog: () => ZoneCatalog,
): Pick<Snapshot, 'zoneData' | 'travelZones' | 'travelPlanets' | 'storyDirective'> {
  if (!save?.currentZone) {
    const { zoneData, storyDirective } = NO_GAME;
    return { zoneData, travelZones: [], travelPlanets: [], storyDirective };
  }
  const zones = zoneCatalog();
  const here = zones.byId.get(save.currentZone);
  const region = here?.regionId;
  const partyLevel = Math.max(1, ...party.map(({ level = 1 }) => level));
  return {
    zoneData: here ? zoneView(save, here) : null,
    travelZones: travelZones(save, zones, partyLevel, region),
    travelPlanets: travelPlanets(save, zones, partyLevel, region),
    storyDirective: storyDirective(save, zones, partyLevel, region),
  };
}

function zoneView(save: Save, zone: ZoneTemplate): ZoneView {
  return {
    id: zone.id,
    name: zone.name,
    type: zone.zoneType,
    region: zone.regionId,
    minLevel: zone.minPartyLevel,
    maxLevel: zone.maxPartyLevel,
    shopInventory: [...(zone.shopInventory ?? [])],
    rollsEncounters: zoneAllowsEncounters(zone.zoneType),
    lore: zone.lore ?? '',
    turnIns: turnInOffers(save, zone),
  };
}

/** The zone's repeatable turn-ins that the bag has enough goods for. */
function turnInOffers(save: Save, { loreScenes = [] }: ZoneTemplate): TurnInOffer[] {
  return loreScenes.flatMap(({ dialogueId, repeatable, requiresItems = [] }) => {
    const [first] = requiresItems;
    if (!dialogueId || !repeatable || !first || !hasItems(save, requiresItems)) return [];
    const { itemId, count = 1 } = first;
    return {
      dialogueId,
      factionName: own(factions.factions, dialogueId.replace(/^dlg_turnin_/, ''))?.name ?? '',
      itemId,
      itemName: ItemsData.resolve(itemId)?.name ?? itemId,
      count,
      have: inventoryQty(save, itemId),
      sets: turnInSets(save, requiresItems),
    };
  });
}

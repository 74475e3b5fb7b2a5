import crafting from '../Data/crafting.json';
import { DataStore } from '../Engine/datalayer';
import { zoneAllowsEncounters } from '../Engine/encounters';
import type { GameSession } from '../Engine/gameplayloop';
import { ItemsData } from '../Engine/itemsdata';
import { own } from '../Engine/own';
import { loadMember } from '../Engine/services/members';
import { abilitiesFromSkills } from '../Engine/skills';
import { Sockets } from '../Engine/sockets';
import { GEAR_SLOTS, type NewGameOptions, type PlayerAction, type Save, STAT_KEYS } from '../Engine/types';
import { warMoves } from './warMoves';

/** An operation with mostly valid arguments, and its weight. */
export type Move = readonly [weight: number, play: () => unknown];

export const KINDS_OF_GAME: readonly NewGameOptions[] = [
  {},
  { mode: 'hardcore' },
  { solo: true },
  { chosenOne: true },
  { ironman: true },
  { turtle: true },
];

/** What the screens do not send while a fight runs. */
export const NOT_IN_A_FIGHT = /^(back|selectZone|render.*)$/;

const ALL_ITEMS = Object.keys(ItemsData.items);
const ALL_RECIPES = Object.keys(crafting.recipes);
const MODES = ['full_manual', 'streamlined', 'auto', 'sideways'];

const idsUnder = (folder: string): string[] => DataStore.list(folder).map((key) => key.slice(folder.length));

/** `draw` is the bot's random source; `tell` records an argument for the report and returns it. */
export function movesOf(
  game: GameSession,
  draw: () => number,
  tell: <T>(argument: T) => T,
): Partial<Record<keyof GameSession, Move>> {
  const oneOf = <T>(list: readonly T[]): T | undefined => list[Math.floor(draw() * list.length)];
  const save = (): Save => {
    const now = game.getSave();
    if (!now) throw new Error('No game is loaded.');
    return now;
  };
  const everyone = () => [...save().party, ...(save().roster ?? [])];
  const anyone = () => tell(oneOf(everyone())?.instanceId ?? 'nobody');
  const entry = () => oneOf(save().inventory);
  const item = () => tell((draw() < 0.9 ? entry()?.itemId : oneOf(ALL_ITEMS)) ?? 'nothing');
  const itemOf = (type: string) => {
    const held = save().inventory.filter(({ itemId }) => own(ItemsData.items, itemId)?.type === type);
    return tell(oneOf(held)?.itemId ?? 'nothing');
  };
  const wood = () => {
    const held = save().inventory.filter(({ itemId }) =>
      own(ItemsData.items, itemId)?.tags?.includes('wood'),
    );
    return tell(oneOf(held)?.itemId ?? 'nothing');
  };
  const count = () => tell(oneOf([1, 1, 1, 2, 5, 0, -3, 1.5, Number.NaN, 250]) ?? 1);
  const index = () => tell(Math.floor(draw() * 4));
  const slot = () => tell(oneOf(GEAR_SLOTS) ?? 'head');
  const piece = () => {
    const unique = save().inventory.filter(({ uid }) => uid !== undefined);
    const set = unique.filter(({ uid, ...piece }) => uid && Sockets.gearGems(piece).length > 0);
    return tell(
      draw() < 0.7
        ? { uid: oneOf(draw() < 0.5 && set.length > 0 ? set : unique)?.uid, itemId: entry()?.itemId }
        : { instanceId: oneOf(everyone())?.instanceId, slot: oneOf(GEAR_SLOTS) },
    );
  };
  /** A turn-in of this zone, if there is one. */
  const offer = () => {
    const zone = DataStore.read(`templates/zones/${save().currentZone}`);
    return tell(
      oneOf(zone?.loreScenes?.filter(({ repeatable }) => repeatable) ?? [])?.dialogueId ?? 'nothing',
    );
  };
  /** Mostly a zone that has encounters. */
  const zone = () => {
    const ids = idsUnder('templates/zones/');
    const wild = ids.filter((id) => zoneAllowsEncounters(DataStore.read(`templates/zones/${id}`)?.zoneType));
    return tell(oneOf(draw() < 0.7 ? wild : ids) ?? 'nowhere');
  };
  const goods = (): [itemId: string, keeper: string] => {
    const [keeper, { inventory }] = oneOf(Object.entries(game.getShopData().shopkeepers)) ?? [
      'unknown',
      { inventory: [] },
    ];
    return [tell(oneOf(inventory)?.itemId ?? 'nothing'), tell(keeper)];
  };
  const recipe = () => {
    const held = new Set(save().inventory.map(({ itemId }) => itemId));
    const feasible = ALL_RECIPES.filter((id) =>
      crafting.recipes[id]?.inputs.every(({ itemId }) => held.has(itemId)),
    );
    return tell(oneOf(draw() < 0.8 && feasible.length > 0 ? feasible : ALL_RECIPES) ?? 'nothing');
  };
  const orders = (): PlayerAction[] => {
    const fight = game.getManualCombatState();
    if (!fight) return [];
    return tell(
      fight.partyUnits.flatMap(({ id: actorId }): PlayerAction[] => {
        const member = loadMember(actorId);
        const abilityId = oneOf(member ? abilitiesFromSkills(member) : []) ?? 'basic_attack';
        const targetId = oneOf([...fight.enemyUnits, ...fight.partyUnits])?.id;
        const itemId = entry()?.itemId;
        if (draw() < 0.1 && itemId) return [{ actorId, type: 'use_item', itemId }];
        return draw() < 0.8 ? [{ actorId, abilityId, targetId }] : [];
      }),
    );
  };

  return {
    runEncounter: [60, () => game.runEncounter()],
    engageCombat: [30, () => game.engageCombat()],
    tryFlee: [8, () => game.tryFlee()],
    executePlayerAction: [40, () => game.executePlayerAction(orders())],
    skipCombat: [12, () => game.skipCombat()],
    getManualCombatState: [2, () => game.getManualCombatState()],
    setCombatMode: [3, () => game.setCombatMode(tell(oneOf(MODES) ?? 'auto'))],
    getCombatMode: [1, () => game.getCombatMode()],
    setAutoConsume: [
      2,
      () => game.setAutoConsume(tell(oneOf(['eat', 'drink', 'sleep']) ?? 'eat'), draw() < 0.5),
    ],
    getAiProfiles: [1, () => game.getAiProfiles()],
    setMemberAiProfile: [
      2,
      () => game.setMemberAiProfile(anyone(), tell(oneOf(game.getAiProfiles())?.id ?? '')),
    ],

    chooseNegotiator: [10, () => game.chooseNegotiator(anyone())],
    attackFromNegotiation: [4, () => game.attackFromNegotiation()],
    getPendingNegotiation: [2, () => game.getPendingNegotiation()],
    getPendingEvent: [2, () => game.getPendingEvent()],
    resolveEventAuto: [6, () => game.resolveEventAuto()],
    submitEventAnswer: [3, () => game.submitEventAnswer(tell(oneOf([null, '7', 'ff'])))],
    submitEventOutcome: [5, () => game.submitEventOutcome(count())],
    standBackEvent: [3, () => game.standBackEvent()],
    getPendingFork: [1, () => game.getPendingFork()],
    chooseDungeonFork: [
      2,
      () => game.chooseDungeonFork(tell(oneOf(game.getPendingFork()?.choices ?? []) ?? 'continue')),
    ],

    getPendingScene: [2, () => game.getPendingScene()],
    advanceScene: [25, () => game.advanceScene()],
    chooseSceneOption: [12, () => game.chooseSceneOption(index())],
    openTurnIn: [4, () => game.openTurnIn(offer())],

    renderHome: [0.3, () => game.renderHome()],
    renderMap: [0.3, () => game.renderMap()],
    renderBag: [0.3, () => game.renderBag()],
    renderShop: [0.3, () => game.renderShop(tell(oneOf(['buy', 'sell'])))],
    renderStats: [0.3, () => game.renderStats()],
    renderParty: [0.3, () => game.renderParty()],
    renderReputation: [0.3, () => game.renderReputation()],
    renderAbilities: [0.3, () => game.renderAbilities()],
    renderCrafting: [0.3, () => game.renderCrafting()],
    renderNonCombat: [0.3, () => game.renderNonCombat()],
    renderSaveLoad: [0.3, () => game.renderSaveLoad()],
    back: [2, () => game.back()],
    selectZone: [12, () => game.selectZone(zone())],

    useItem: [25, () => game.useItem(item(), anyone())],
    equipItem: [15, () => game.equipItem(item(), anyone(), tell(entry()?.uid))],
    unequipItem: [6, () => game.unequipItem(anyone(), slot())],
    socketGem: [15, () => game.socketGem(piece(), itemOf('socketable'), index())],
    removeGem: [10, () => game.removeGem(piece(), index())],
    applyEnchant: [5, () => game.applyEnchant(tell({ instanceId: anyone(), slot: slot() }), item())],
    addSocket: [8, () => game.addSocket(piece(), anyone())],
    getAddSocketInfo: [1, () => game.getAddSocketInfo(piece(), anyone())],

    getShopData: [1, () => game.getShopData(anyone())],
    buyItem: [
      10,
      () => {
        const [itemId, keeper] = goods();
        game.buyItem(itemId, count(), keeper, anyone());
      },
    ],
    buyShip: [
      1,
      () => {
        const [, keeper] = goods();
        const ships = own(game.getShopData().shopkeepers, keeper)?.shipStock ?? [];
        game.buyShip(tell(oneOf(ships)?.shipId ?? 'nothing'), keeper, anyone());
      },
    ],
    sellItem: [
      6,
      () => game.sellItem(item(), count(), tell(draw() < 0.2 ? entry()?.uid : undefined), anyone()),
    ],
    craftItem: [15, () => game.craftItem(recipe(), tell(draw() < 0.5 ? anyone() : undefined), count())],

    allocateStat: [5, () => game.allocateStat(anyone(), tell(oneOf([...STAT_KEYS, 'luck']) ?? 'str'))],
    rezMember: [5, () => game.rezMember(anyone())],
    useAbility: [
      3,
      () => {
        const member = loadMember(anyone());
        game.useAbility(tell(oneOf(member ? abilitiesFromSkills(member) : []) ?? 'nothing'));
      },
    ],
    butcherCorpses: [2, () => game.butcherCorpses()],
    arcadeGamingXp: [
      2,
      () => game.arcadeGamingXp(anyone(), tell(oneOf([50, 400, -1, Number.NaN, 1e12]) ?? 0)),
    ],
    getRosterData: [1, () => game.getRosterData()],
    addToParty: [6, () => game.addToParty(anyone())],
    removeFromParty: [3, () => game.removeFromParty(anyone())],
    swapPartyMember: [3, () => game.swapPartyMember(anyone(), anyone())],
    getAvailablePets: [1, () => game.getAvailablePets(anyone())],
    setPetForCompanion: [
      3,
      () => {
        const instanceId = anyone();
        const pets = game.getAvailablePets(instanceId)?.pets ?? [];
        game.setPetForCompanion(instanceId, tell(oneOf(pets)?.id));
      },
    ],

    getCampData: [1, () => game.getCampData()],
    tendFire: [3, () => game.tendFire(wood())],
    tendFireUntil: [2, () => game.tendFireUntil(wood(), tell(oneOf(['next', 'max'])))],
    performAtCamp: [3, () => game.performAtCamp(anyone())],
    checkTraps: [8, () => game.checkTraps()],

    manualSave: [
      2,
      () =>
        game.manualSave(tell(oneOf(['slot_1', 'slot_2', undefined])), tell(oneOf(['', ' A ', undefined]))),
    ],
    setSaveName: [1, () => game.setSaveName(tell(' Deep '))],
    markTutorialSeen: [1, () => game.markTutorialSeen(tell(['bag', 'map']))],
    drainArcadeCards: [1, () => game.drainArcadeCards()],
    ...warMoves(game, game, draw),
  };
}

import { ClassDB } from '../Engine/equipment';
import { HomeScreen, SyntheticGameData } from '../Engine/gameplayloop';
import { takeSnapshot } from '../Engine/host/snapshot';
import { createZoneCatalog } from '../Engine/host/zoneCatalog';
import { ItemsData } from '../Engine/itemsdata';
import { loadMember } from '../Engine/services/members';
import { gearItemId } from '../Engine/sockets';
import type { CompanionInstance, ItemTemplate, NewGameOptions, PartySlot, Save } from '../Engine/types';

const FULL_PARTY = 5;
const FRIENDS: readonly string[] = ['gralor', 'ondura'];
const PROVISIONS = ['grilled_rat_meat', 'clean_water'];
const LARDER = 150;
/** Who buys weapons, armor, trinkets and the rest; the last one also sells the food. */
const MARKETS = ['durms_forge', 'sembles_platehouse', 'obbos_sundry', 'glaags_general_store'];

/** The number of the answer to a scene's line, by `scene.line`. Elsewhere the first open one is given. */
export type Answers = Readonly<Record<string, number>>;

/** Plays as a sensible player would, through the session's operations alone. */
export class Player {
  readonly game = HomeScreen.createSession();
  readonly log: string[] = [];
  private readonly zones = createZoneCatalog();

  constructor(
    options: NewGameOptions = {},
    private readonly answers: Answers = {},
  ) {
    SyntheticGameData.seed(options);
    this.game.init();
    this.game.setAutoConsume('eat', true);
    this.game.setAutoConsume('drink', true);
    this.listen();
  }

  get save(): Save {
    const save = this.game.getSave();
    if (!save) throw new Error('No game is loaded.');
    return save;
  }

  get party(): CompanionInstance[] {
    return this.save.party.flatMap(({ instanceId }) => loadMember(instanceId) ?? []);
  }

  get level(): number {
    return loadMember('player_main')?.level ?? 1;
  }

  /** What the journal and the list of zones say. */
  get outlook() {
    return takeSnapshot(this.game, this.zones, 'slot_start');
  }

  /** Sells what nobody needs, buys food, and comes back. */
  private shop(): void {
    const { currentZone = '' } = this.save;
    for (const shop of MARKETS) {
      this.travel(shop);
      for (const { itemId, uid } of this.save.inventory) {
        if (!PROVISIONS.includes(itemId)) this.game.sellItem(itemId, 'all', uid);
      }
    }
    for (const itemId of PROVISIONS) this.game.buyItem(itemId, LARDER, 'Glaag');
    this.travel(currentZone);
  }

  /** Explores once, well prepared. */
  explore(): void {
    this.prepare();
    this.meet();
  }

  /** Plays an encounter to its end. */
  meet(): void {
    this.game.runEncounter();
    this.finish();
  }

  travel(zoneId: string): boolean {
    const arrived = this.game.selectZone(zoneId);
    this.finish();
    return arrived;
  }

  private finish(): void {
    const { game } = this;
    for (let step = 0; step < 200; step++) {
      this.listen();
      const scene = game.getPendingScene();
      const state = game.getCurrentState();
      if (state === 'combat_pending') game.engageCombat();
      else if (state === 'in_combat') game.skipCombat();
      else if (state === 'event_pending') game.resolveEventAuto();
      else if (state === 'negotiation_pending') {
        const speaker = game.getPendingNegotiation()?.suggestedId;
        if (speaker) game.chooseNegotiator(speaker);
        else game.attackFromNegotiation();
      } else if (scene) {
        const answer = this.answers[`${scene.dialogueId}.${scene.nodeId}`];
        const open = scene.choices.filter(({ locked }) => !locked);
        const choice = open.find(({ index }) => index === answer) ?? open[0];
        if (choice) game.chooseSceneOption(choice.index);
        else game.advanceScene();
      } else return;
    }
    throw new Error(`Nothing ends ${game.getCurrentState()}.`);
  }

  private listen(): void {
    this.game.sweepAchievements();
    this.log.push(...this.game.flush());
    this.game.flushCombatEvents();
  }

  /** A party of five gains the most XP; the others wait in the guildhall. Old friends come back when they can. */
  private keepFive(): void {
    const isFriend = ({ templateId }: PartySlot) => FRIENDS.includes(templateId);
    for (const slot of this.save.roster ?? []) if (isFriend(slot)) this.game.addToParty(slot.instanceId);
    const companions = this.save.party.filter(({ instanceId }) => instanceId !== 'player_main');
    const byRank = companions.toSorted((a, b) => Number(isFriend(b)) - Number(isFriend(a)));
    for (const { instanceId } of byRank.slice(FULL_PARTY - 1)) this.game.removeFromParty(instanceId);
  }

  /** Between encounters: the fallen are raised, points are spent, better gear is put on. */
  prepare(): void {
    this.keepFive();
    for (const member of this.party) {
      const { instanceId, classId } = member;
      if (member.deathState === 'downed') this.game.rezMember(instanceId);
      const [main = 'str'] = ClassDB.get(classId)?.coreStats ?? [];
      for (let point = 0; point < member.unspentStatPoints; point++) {
        this.game.allocateStat(instanceId, point % 3 === 2 ? 'con' : main);
      }
    }
    for (const { itemId, uid } of this.save.inventory) {
      const item = ItemsData.resolve(itemId);
      if (!item || item.slot === 'none') continue;
      const wearer = this.party.find((member) => worth(item) > worthWorn(member, item));
      if (wearer) this.game.equipItem(itemId, wearer.instanceId, uid);
    }
    const held = (id: string) => this.save.inventory.find(({ itemId }) => itemId === id)?.qty ?? 0;
    if (PROVISIONS.some((itemId) => held(itemId) < 5)) this.shop();
    this.listen();
  }
}

const worth = ({ itemLevel, value }: ItemTemplate): number => (itemLevel ?? 0) * 1000 + (value ?? 0) / 1000;

function worthWorn({ gear }: CompanionInstance, { slot }: ItemTemplate): number {
  const worn = slot === 'none' ? null : gearItemId(gear[slot]);
  const item = worn === null ? undefined : ItemsData.resolve(worn);
  return item ? worth(item) : 0;
}

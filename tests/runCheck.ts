import { COMPANIONS, giftsIn, startingGear } from '../Engine/companions';
import { ItemsData } from '../Engine/itemsdata';
import { own } from '../Engine/own';
import { givesQuests } from '../Engine/reputation';
import { companyOf, livingMembers, loadMember } from '../Engine/services/members';
import { gearGems, gearItemId } from '../Engine/sockets';
import { storyChapter } from '../Engine/story';
import type { Save } from '../Engine/types';
import { itemsOwned, mayTake } from './belongings';

/** Text that only a bug can put into a line. */
export const BROKEN_TEXT = /undefined|NaN|Infinity|\[object|\bnull\b/;

/** A run before an operation, to be compared with what the operation has made of it. */
export class RunCheck {
  private readonly names: ReadonlyMap<string, string>;
  private readonly living: ReadonlySet<string>;
  private readonly owned: ReadonlyMap<string, number>;
  /** What each would take along on leaving. */
  private readonly luggage: ReadonlyMap<string, readonly (string | null)[]>;
  private readonly wrong: readonly string[];

  constructor(private readonly before: Save) {
    const places = placesOf(before);
    this.names = new Map(places.map((id) => [id, loadMember(id)?.name ?? id]));
    this.living = new Set(places.filter(isAlive));
    this.owned = itemsOwned(before, places);
    this.luggage = new Map(places.map((id) => [id, luggageOf(id)]));
    this.wrong = wrongWith(before);
  }

  faults(save: Save, printed: readonly string[], operation: string, told: readonly unknown[]): string[] {
    const lines = [...printed, ...(save.battlefieldNotices ?? [])].join('\n');
    return [
      ...wrongWith(save).filter((fault) => !this.wrong.includes(fault)),
      ...(this.endedEarly(save) ? ['the run ended, and nobody fell'] : []),
      ...(save.sceneQueue?.length ? [] : this.standstill(save, operation)),
      ...this.changesOfOwned(save, lines, operation, told),
      ...this.leavers(save)
        .filter((id) => !isRecruit(id) && !lines.includes(this.names.get(id) ?? id))
        .map((id) => `${this.names.get(id)} has left without a word`),
    ];
  }

  private leavers(save: Save): string[] {
    const places = placesOf(save);
    return [...this.names.keys()].filter((id) => !places.includes(id));
  }

  private endedEarly(save: Save): boolean {
    const fell = (id: string) => this.living.has(id) && !isAlive(id);
    const isWiped =
      livingMembers(save).length === 0 && this.before.party.some((slot) => fell(slot.instanceId));
    return save.gameOver === true && !this.before.gameOver && !fell('player_main') && !isWiped;
  }

  /** Why the main story does not go on. */
  private standstill(save: Save, operation: string): string[] {
    const { id = '', zoneId, factionId, script = {} } = storyChapter(save) ?? {};
    if (id && !Object.hasOwn(save.quests, id)) {
      const isOffered = !factionId || givesQuests(save.reputation?.[factionId] ?? 0);
      const isMissed = operation === 'runEncounter' && zoneId === save.currentZone && isOffered;
      return isMissed ? [`${id} is not taken up in its zone`] : [];
    }
    const { bossId, bossAt = Number.POSITIVE_INFINITY, counter = `${id}_wins` } = script;
    const [winsBefore = 0, wins = 0] = [this.before, save].map((run) => run.storyCounters?.[counter]);
    const isLost = wins > winsBefore && wins >= bossAt && save.flags?.pendingStoryBoss !== bossId;
    return isLost ? [`${bossId} does not come`] : [];
  }

  private changesOfOwned(save: Save, lines: string, operation: string, told: readonly unknown[]): string[] {
    // Newcomers bring belongings of their own.
    const present = placesOf(save).filter((id) => this.names.has(id));
    const now = itemsOwned(save, present);
    const taken = this.leavers(save).flatMap((id) => this.luggage.get(id) ?? []);
    return [...new Set([...this.owned.keys(), ...now.keys()])].flatMap((itemId) => {
      const [had, has] = [this.owned.get(itemId) ?? 0, now.get(itemId) ?? 0];
      const collected = stockOf(this.before, itemId) - stockOf(save, itemId);
      const isKept = has === had || has - had === collected;
      const isTaken = had - has <= taken.filter((id) => id === itemId).length;
      const isNamed = lines.includes(ItemsData.resolve(itemId)?.name ?? itemId) || lines.includes(itemId);
      const isExplained = has < had ? isTaken || mayTake(itemId, operation, told, this.before) : isNamed;
      // Whoever only changes gear neither wins nor loses any.
      return isKept || (isExplained && !/equipItem$/i.test(operation))
        ? []
        : [`${itemId}: ${had} became ${has}`];
    });
  }
}

/** A companion leaves with what they brought, a fallen recruit with everything. */
function luggageOf(instanceId: string): (string | null)[] {
  const { gear = {}, templateId = '' } = loadMember(instanceId) ?? {};
  const template = own(COMPANIONS, templateId);
  const gifts: unknown[] = template ? giftsIn(gear, startingGear(template)) : [];
  return Object.values(gear).flatMap((worn) =>
    gifts.includes(worn) ? [] : [gearItemId(worn), ...gearGems(worn)],
  );
}

/** How many of an item lie in the stockpiles of the battlefields, where works deliver and consume without a word. */
const stockOf = ({ battlefields = {} }: Save, itemId: string): number =>
  Object.values(battlefields).reduce((sum, { stockpile }) => sum + (stockpile[itemId] ?? 0), 0);

const isAlive = (instanceId: string): boolean => loadMember(instanceId)?.deathState === 'alive';

/** Recruits fall without a name: the log of their battlefield only counts them. */
const isRecruit = (instanceId: string): boolean => instanceId.startsWith('generic_');

/** Everybody and every ship, once for each place where they are. */
function placesOf(save: Save): string[] {
  const crews = Object.values(save.battlefields ?? {}).flatMap(({ shipUnits }) => Object.keys(shipUnits));
  return [...companyOf(save), ...(save.ships ?? [])].map(({ instanceId }) => instanceId).concat(crews);
}

/** What must not be true of a run at any time. */
function wrongWith(save: Save): string[] {
  const places = placesOf(save);
  const twice = places.filter((id, index) => places.indexOf(id) < index);
  const isLed = save.party.some(({ instanceId }) => instanceId === 'player_main');
  const isLost = !isLed && !save.gameOver && livingMembers(save).length === 0;
  return [
    ...twice.map((id) => `${id} is in two places`),
    ...(isLost ? ['the hero rests, and nobody in the party is alive'] : []),
  ];
}

/** The path of a number that would not survive JSON serialisation. */
export function findBadNumber(value: unknown, path: string): string | null {
  if (typeof value === 'number') return Number.isFinite(value) ? null : `${path} is ${value}`;
  if (typeof value !== 'object' || value === null) return null;
  for (const [field, inner] of Object.entries(value)) {
    const odd = findBadNumber(inner, `${path}.${field}`);
    if (odd) return odd;
  }
  return null;
}

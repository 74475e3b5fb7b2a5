import { Loader } from '../Engine/datalayer';
import { ItemsData } from '../Engine/itemsdata';
import { paragonXpOf, xpToNextLevel } from '../Engine/leveltables';
import { firstEntryQty } from '../Engine/services/bag';
import { loadMember } from '../Engine/services/members';
import { normSkill, skillXpToNext } from '../Engine/skills';
import type { Save } from '../Engine/types';
import { itemsOwned, mayTake } from './belongings';

/** Amounts by what they are of: "coin", "quests", "item:zinc_ore", "standing:rath", "skill:riding", "xp:biggs". */
class Amounts extends Map<string, number> {
  of(thing: string): number {
    return this.get(thing) ?? 0;
  }

  add(thing: string, amount: number): void {
    this.set(thing, this.of(thing) + amount);
  }
}

/** What a party has now, to be compared with what the log says that it has gained since. */
export class Ledger {
  private readonly party: readonly string[];
  /** Newcomers bring belongings of their own, which the log does not list. */
  private readonly members: readonly string[];
  private readonly before: Amounts;

  constructor(save: Save) {
    this.party = save.party.map(({ instanceId }) => instanceId);
    this.members = [...this.party, ...(save.roster ?? []).map(({ instanceId }) => instanceId)];
    this.before = holdingsOf(save, this.members);
  }

  differences(save: Save, lines: readonly string[]): string[] {
    // A newcomer may have gained as well, from a fight right after joining.
    if (save.party.length + (save.roster ?? []).length > this.members.length) return [];
    const told = announcedIn(lines);
    const now = holdingsOf(save, this.members);
    const gained = (thing: string) => now.of(thing) - this.before.of(thing);
    const isTrue = (thing: string): boolean => {
      const [kind, id = ''] = thing.split(':');
      if (kind === 'xp') return true;
      // Skills also grow without a word, and shots and what a quest collects leave the bag without one.
      if (kind === 'skill') return gained(thing) >= told.of(thing);
      const isSpent = kind === 'item' && gained(thing) < told.of(thing) && mayTake(id, 'explore', [], save);
      return isSpent || gained(thing) === told.of(thing);
    };
    const things = new Set([...this.before.keys(), ...now.keys(), ...told.keys()]);
    const wrong = [...things].filter((thing) => !isTrue(thing));

    const xp = this.party.map((id) => gained(`xp:${id}`));
    const range = [Math.min(...xp), Math.max(...xp)].join(' to ');
    const toldRange = [told.of('xp:least'), told.of('xp:most')].join(' to ');
    return [
      ...wrong.map((thing) => `${thing}: announced ${told.of(thing)}, gained ${gained(thing)}`),
      ...(range === toldRange ? [] : [`xp: announced ${toldRange}, gained ${range}`]),
      ...uncounted(save),
    ];
  }
}

function holdingsOf(save: Save, members: readonly string[]): Amounts {
  const completed = Object.values(save.quests).filter((quest) => quest.completed);
  const held = new Amounts([
    ['coin', save.currency ?? 0],
    ['quests', completed.length],
  ]);
  for (const [id, qty] of itemsOwned(save, members)) held.set(`item:${id}`, qty);
  for (const [id, standing] of Object.entries(save.reputation ?? {})) held.set(`standing:${id}`, standing);
  for (const id of members) {
    const member = loadMember(id);
    if (!member) continue;
    held.set(`xp:${id}`, sinceLevelOne(member.level, member.xp + paragonXpOf(member), xpToNextLevel));
    for (const [skillId, entry] of Object.entries(member.skills)) {
      const { level, xp, paragonXp = 0 } = normSkill(entry);
      held.add(`skill:${skillId}`, sinceLevelOne(level, xp + paragonXp, skillXpToNext));
    }
  }
  return held;
}

function sinceLevelOne(level: number, xp: number, xpToNext: (level: number) => number): number {
  const levels = Array.from({ length: level - 1 }, (_, index) => xpToNext(index + 1));
  return levels.reduce((sum, cost) => sum + cost, xp);
}

/** Quest items in the bag that the journal has not counted. */
function uncounted({ quests, inventory }: Save): string[] {
  return Object.entries(quests).flatMap(([questId, { completed, objectives }]) => {
    const quest = completed ? null : Loader.load(`templates/quests/${questId}`, 'quest').data;
    return (quest?.objectives ?? []).flatMap(({ id, type, count, targetItem = '' }) => {
      const held = type === 'collect' ? Math.min(count, firstEntryQty(inventory, targetItem)) : 0;
      return held > Number(objectives[id] ?? 0) ? [`${questId}: ${held}x ${targetItem} not counted`] : [];
    });
  });
}

/** The ways in which the log words a change. */
const WORDINGS: readonly (readonly [RegExp, (told: Amounts, ...found: string[]) => void])[] = [
  [/^(?:Currency: |Pickpocket:|Found:|.*Reward:) \+([\dpgsc ]+)$/, (told, price) => addCoin(told, price, 1)],
  [/Lost ([\dpgsc ]+) on wipe$/, (told, price) => addCoin(told, price, -1)],
  [
    /^(?:Loot|Found|Gathered|🐾 Butchered.*|.*Reward): +\+?(\d+x .*)/,
    (told, list) => addItems(told, list, 1),
  ],
  [/^(?:Auto-Eat|Auto-Drink): (\d+x .*?)(?: — |$)/, (told, list) => addItems(told, list, -1)],
  [/^Rep: ([+-]\d+) (\w+)$/, addStanding],
  [/Reward: ([+-]\d+) (\w+) rep$/, addStanding],
  [/([+-]\d+) standing with ([\w, ]+)/, addStanding],
  [/^. Quest complete: /u, (told) => told.add('quests', 1)],
  [/^(\w+) skill \+(\d+) xp$/, (told, skillId, xp) => told.add(`skill:${skillId}`, Number(xp))],
  [/^✦ .* gains (\w+) experience\.$/, (told, skillId) => told.add(`skill:${skillId}`, 1)],
  [/Reward: \+(\d+) XP/, addXp],
  [/^XP gained: \+(\d+)(?: to \+(\d+))?/, addXp],
];

function announcedIn(lines: readonly string[]): Amounts {
  const told = new Amounts();
  const news = lines.flatMap((line, place) => {
    if (!line.startsWith('  Rewards: ')) return [line.trim()];
    // A quest lists its rewards when it is offered, and again when it pays them.
    if (!lines[place - 1]?.includes('Quest complete')) return [];
    const rewards = line.slice('  Rewards: '.length).split(/ \| |, (?=\+)/);
    return rewards.map((reward) => `Reward: ${reward.replace(/^(?=\d)/, '+')}`);
  });
  for (const line of news) {
    for (const [wording, read] of WORDINGS) {
      const found = wording.exec(line);
      if (found) read(told, ...found.slice(1));
    }
  }
  return told;
}

const COPPER: Readonly<Record<string, number>> = { p: 1_000_000, g: 10_000, s: 100, c: 1 };

function addCoin(told: Amounts, price: string, sign: 1 | -1): void {
  for (const [, count, unit = ''] of price.matchAll(/(\d+)([pgsc])/g)) {
    told.add('coin', sign * Number(count) * (COPPER[unit] ?? 0));
  }
}

function addItems(told: Amounts, list: string, sign: 1 | -1): void {
  for (const [, qty, item = ''] of list.replace(/⟦item:|⟧/g, '').matchAll(/(\d+)x ([^,]+)/g)) {
    const named = Object.values(ItemsData.items).find(({ name }) => name === item);
    told.add(`item:${named?.id ?? item}`, sign * Number(qty));
  }
}

function addStanding(told: Amounts, amount: string, factions: string): void {
  for (const id of factions.split(', ')) told.add(`standing:${id}`, Number(amount));
}

function addXp(told: Amounts, least: string, most = least): void {
  told.add('xp:least', Number(least));
  told.add('xp:most', Number(most));
}

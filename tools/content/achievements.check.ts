import achievementsTable from '../../Data/achievements.json';
import battlefieldsTable from '../../Data/battlefields.json';
import companionsTable from '../../Data/companions.json';
import dialoguesTable from '../../Data/dialogues.json';
import dungeonsTable from '../../Data/dungeons.json';
import encountersTable from '../../Data/encounters.json';
import factionsTable from '../../Data/factions.json';
import mobsTable from '../../Data/mobs.json';
import planetsTable from '../../Data/planets.json';
import questsTable from '../../Data/quests.json';
import skillsTable from '../../Data/skills.json';
import zonesTable from '../../Data/zones.json';
import { isKnownCriteriaType } from '../../Engine/achievements';
import { REP_TIERS } from '../../Engine/reputation';
import type { AchievementCriteria } from '../../Engine/types';
import { achievements as generated } from '../generate/achievements/table';
import { findsOf } from '../generate/zoneitems/lists';
import { type ContentCheck, eachRecord } from './check';
import { lengthFault, repeated } from './counts';

const { achievements } = achievementsTable;
const everyGoal = Object.values(achievements);

/** What a player cannot earn yet, by what the game still lacks: worlds, peoples, mounts. */
const LACKING: Readonly<Record<string, readonly string[]>> = {
  'creatures of this kind': [
    'undead_100',
    'chaos_250',
    'demon_50',
    'faewild_50',
    'horde_100',
    'consortium_100',
  ],
  'more creatures': ['bestiary_100', 'bestiary_200'],
  'the zones of other worlds': ['zones_30', 'zones_75', 'zones_150'],
  'a second landing zone': ['planets_3', 'planets_6', 'planets_all'],
  'more dungeons': ['dungeon_5', 'dungeon_10', 'dungeon_all'],
  'more battlefields that can be won': ['bf_control_3', 'bf_control_6', 'bf_12', 'bf_25'],
  'more quests': ['quests_50', 'quests_150', 'quests_400'],
  'bounties to hunt for': ['bounty_10', 'bounty_40'],
  'class quests beyond the first two': ['classquest_3', 'classquest_10', 'classquest_30'],
  'more lore quests': ['lore_quests_10'],
  'the later chapters of the story': [
    'arc_lodestone',
    'arc_ceta',
    'arc_korribak',
    'arc_maalar',
    'arc_terranova',
  ],
  'more scenes': ['scenes_150'],
  'companions from other worlds': ['races_5', 'races_12'],
  'deeds that the gods notice': ['rep_8_friendly', 'rep_5_honored'],
  'a stable': ['mounts_5'],
  'the rest of its category': ['meta_cat_collections', 'meta_cat_slayer', 'meta_cat_campaign'],
};
const WAITING = new Map(Object.entries(LACKING).flatMap(([lack, ids]) => ids.map((id) => [id, lack])));

const isRecord = <T>(entry: T | string): entry is T => typeof entry === 'object';
const fields = Object.values(battlefieldsTable.battlefields)
  .filter(isRecord)
  .filter(({ id }) => id !== 'template_battlefield');
const quests = Object.values(questsTable.realQuests);
const landings = Object.values(planetsTable.planets)
  .filter(isRecord)
  .filter(({ arrivalZoneId }) => Object.hasOwn(zonesTable.zones, arrivalZoneId));
const dungeons = Object.keys(dungeonsTable.zones).filter((id) => !id.startsWith('template_'));

/** Everywhere that a creature can be fought. */
const fights = JSON.stringify([encountersTable, dungeonsTable, fields, dialoguesTable, factionsTable]);
const mobsMet = Object.values(mobsTable.mobs).filter(({ id }) => fights.includes(`"${id}"`));
const deeds = JSON.stringify([mobsMet, quests, dialoguesTable]);
const factionsPleased = new Set(
  [...deeds.matchAll(/"factionId":"(\w+)","amount":[1-9]/g)].map(([, factionId]) => factionId),
);
const peoples = new Set([
  ...Object.values(companionsTable.companions).map(({ raceId }) => raceId),
  ...fields.flatMap(({ recruitRaceTables }) => Object.values(recruitRaceTables ?? {}).flat()),
]);

const endless = (possible: boolean) => (possible ? Number.POSITIVE_INFINITY : 0);

/** The most that a single game can bring, for every kind of goal that the content limits. */
const MOST: Readonly<Record<string, (criteria: AchievementCriteria) => number>> = {
  kills_tagged: ({ tag = '' }) => endless(mobsMet.some(({ tags = [] }) => tags.includes(tag))),
  unique_creatures_slain: () => mobsMet.length,
  quests_completed: () => quests.length,
  quests_tagged: ({ tag = '' }) => quests.filter(({ tags = [] }) => tags.includes(tag)).length,
  scenes_seen: () => Object.keys(dialoguesTable.dialogues).length,
  zones_visited: () => Object.keys(zonesTable.zones).length + dungeons.length + fields.length,
  planets_visited: () => landings.length,
  dungeons_cleared: () => dungeons.length,
  battlefields_controlled: () => fields.filter(({ winnable }) => winnable).length,
  story_counter: ({ counter = '' }) =>
    endless(!counter.startsWith('space_') || fields.some(({ domain }) => domain === 'space')),
  races_recruited: () => peoples.size,
  reputations_at_tier: () => factionsPleased.size,
  // No rule of the game stables a mount yet.
  mounts_owned: () => 0,
  category_complete: ({ category }) =>
    endless(!everyGoal.some((goal) => goal.category === category && WAITING.has(goal.id))),
};

const isWithinReach = (criteria: AchievementCriteria): boolean =>
  (MOST[criteria.type]?.(criteria) ?? Number.POSITIVE_INFINITY) >=
  (criteria.count ?? criteria.threshold ?? 1);

/** Which records each field of a criterion may name. */
const NAMED: Readonly<Record<string, (id: string) => boolean>> = {
  mobId: (id) => Object.hasOwn(mobsTable.mobs, id),
  factionId: (id) => Object.hasOwn(factionsTable.factions, id),
  questId: (id) => Object.hasOwn(questsTable.realQuests, id),
  skillId: (id) => Object.hasOwn(skillsTable.skills, id),
  dungeonId: (id) => Object.hasOwn(dungeonsTable.zones, id),
  zoneId: (id) => findsOf(id) !== undefined,
  tier: (key) => REP_TIERS.some((tier) => tier.key === key),
  category: (id) => everyGoal.some(({ category }) => category === id),
};

function criteriaFaults(criteria: AchievementCriteria): string[] {
  return [
    ...(isKnownCriteriaType(criteria.type) ? [] : [`is measured by ${criteria.type}`]),
    ...Object.entries(criteria).flatMap(([field, value]) =>
      typeof value === 'string' && NAMED[field]?.(value) === false ? [`no ${field} ${value}`] : [],
    ),
    ...(criteria.of ?? []).flatMap(criteriaFaults),
  ];
}

const COPPER_PER_COIN = { gold: 10_000, platinum: 1_000_000 };

/** The numbers that a sentence promises, money in copper. */
const numbersIn = (sentence: string): number[] =>
  [...sentence.matchAll(/(\d[\d,]*)(?: (gold|platinum))?/g)].map(([, digits = '', coin]) => {
    const perCoin = coin === 'gold' || coin === 'platinum' ? COPPER_PER_COIN[coin] : 1;
    return Number(digits.replaceAll(',', '')) * perCoin;
  });

/** A story chapter is described by its name, not by its number of quests. */
const isChapter = (sentence: string) => / \(Arc [IVX]+\)$/.test(sentence);

function wrongNumbers({ criteria, description }: (typeof everyGoal)[number]): string | false {
  const asked = [criteria, ...(criteria.of ?? [])].flatMap(({ threshold = 1, count = 1 }) => [
    threshold,
    count,
  ]);
  const needed = isChapter(description) ? [] : asked.filter((number) => number > 1);
  const promised = numbersIn(description);
  // Level 99 may also be named as the place where the next kind of level begins.
  const known = [...needed, 99];
  return (
    (needed.some((number) => !promised.includes(number)) ||
      promised.some((number) => !known.includes(number))) &&
    `asks for ${needed} and says "${description}"`
  );
}

const SMALL_WORDS = /^(a|an|and|at|by|for|from|in|of|on|or|the|to|under|with)$/;

function nameFault(name: string): string | false {
  const words = name.split(' ');
  const inner = words.slice(1, -1).filter((word) => !SMALL_WORDS.test(word));
  return (
    [words[0] ?? '', words.at(-1) ?? '', ...inner].some((word) => !/^[A-Z]/.test(word)) && `is called ${name}`
  );
}

export const checks: readonly ContentCheck[] = [
  {
    name: 'achievements are what tools/generate/achievements.ts writes',
    faults: () => [
      ...(Object.keys(achievements).join() === Object.keys(generated).join() ? [] : ['the order differs']),
      ...eachRecord(
        achievements,
        (goal, id) => JSON.stringify(goal) !== JSON.stringify(generated[id]) && 'differs',
      ),
    ],
  },
  {
    name: 'every achievement measures something known and its references exist',
    faults: () => eachRecord(achievements, ({ criteria }) => criteriaFaults(criteria)),
  },
  {
    name: 'every achievement can be earned, save those that wait for new content',
    faults: () =>
      eachRecord(achievements, ({ criteria }, id) => {
        const lack = WAITING.get(id);
        if (isWithinReach(criteria)) return lack && `can be earned now and no longer waits for ${lack}`;
        return lack ? false : 'is out of reach';
      }),
  },
  {
    name: 'names and sentences are short, true to their numbers and unlike their neighbors',
    faults: () => [
      ...repeated(everyGoal.map(({ name }) => name)),
      ...repeated(everyGoal.map(({ description }) => description)),
      ...repeated(everyGoal.flatMap(({ rewards }) => rewards.title ?? [])),
      ...eachRecord(achievements, ({ name }) => nameFault(name) || lengthFault(name, 3, 27)),
      ...eachRecord(achievements, (goal) => wrongNumbers(goal) || lengthFault(goal.description, 12, 70)),
      ...eachRecord(achievements, ({ category, description }, id) => {
        const group = everyGoal.filter((goal) => goal.category === category);
        const before = group[group.findIndex((goal) => goal.id === id) - 1];
        const opening = description.split(' ')[0];
        return before?.description.split(' ')[0] === opening && `opens with ${opening} like ${before?.id}`;
      }),
    ],
  },
];

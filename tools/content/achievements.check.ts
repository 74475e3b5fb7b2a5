import achievementsTable from '../../Data/achievements.json';
import dungeonsTable from '../../Data/dungeons.json';
import factionsTable from '../../Data/factions.json';
import planetsTable from '../../Data/planets.json';
import { isKnownCriteriaType, pointsOf } from '../../Engine/achievements';
import { MAX_LEVEL } from '../../Engine/leveltables';
import { REP_TIERS } from '../../Engine/reputation';
import type { AchievementCriteria, ItemTemplate } from '../../Engine/types';
import { achievements as generated } from '../generate/achievements/table';
import { findsOf } from '../generate/zoneitems/lists';
import { type ContentCheck, eachRecord } from './check';
import { lengthFault, repeated } from './counts';
import { CONTENT, reachOf } from './reach';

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
  'enemies strong enough to learn from': [
    'level_60',
    'level_75',
    'level_90',
    'level_99',
    'paragon_1',
    'paragon_10',
    'comp_5_at_99',
    'trial_hardcore_99',
  ],
  'work for every skill': [
    'lore_50',
    'piloting_50',
    'navigation_50',
    'aeronautics_50',
    'skills_all_10',
    'skills_all_50',
    'skills_all_99',
  ],
  'a dish that teaches more than roasted rat': ['cooking_50'],
  'the rest of its category': [
    'meta_cat_collections',
    'meta_cat_slayer',
    'meta_cat_mastery',
    'meta_cat_campaign',
  ],
};
const WAITING = new Map(Object.entries(LACKING).flatMap(([lack, ids]) => ids.map((id) => [id, lack])));

const reach = reachOf();
const found = <T>(ids: ReadonlyMap<string, number>, table: Readonly<Record<string, T>>): T[] =>
  [...ids.keys()].flatMap((id) => table[id] ?? []);
const level = reach.levelFromFights('character');
const mobsMet = found(reach.creatures, CONTENT.creatures);
const quests = found(reach.quests, CONTENT.quests);
const items = found(reach.items, CONTENT.items);
const fields = Object.values(CONTENT.battlefields).filter(({ zoneId }) => reach.zones.has(zoneId));
const landings = Object.values(planetsTable.planets).filter(
  (planet) => typeof planet === 'object' && reach.zones.has(planet.arrivalZoneId),
);
const deeds = JSON.stringify([mobsMet, quests, found(reach.scenes, CONTENT.scenes)]);
const factionsPleased = new Set(
  [...deeds.matchAll(/"factionId":"(\w+)","amount":[1-9]/g)].map(([, factionId]) => factionId),
);

const endless = (possible: boolean) => (possible ? Number.POSITIVE_INFINITY : 0);
const endlessWith = (fits: (item: ItemTemplate) => boolean) => endless(items.some(fits));

/** The most that a single game can bring, for every kind of goal that the content limits. */
const MOST: Readonly<Record<string, (criteria: AchievementCriteria) => number>> = {
  character_level: () => level,
  companion_level: ({ threshold = 1 }) => endless(level >= threshold),
  paragon_level: () => endless(level >= MAX_LEVEL),
  skill_level: ({ skillId }) => (skillId ? reach.skills.level(skillId) : Math.max(...reach.skills.values())),
  skills_at_level: ({ threshold = 1 }) =>
    [...reach.skills.values()].filter((mastered) => mastered >= threshold).length,
  all_skills_at_level: () => Math.min(...Object.keys(CONTENT.skills).map((id) => reach.skills.level(id))),
  kills_tagged: ({ tag = '' }) => endless(mobsMet.some(({ tags = [] }) => tags.includes(tag))),
  unique_creatures_slain: () => mobsMet.length,
  unique_items_collected: () => items.length,
  zone_items_collected: ({ zoneId = '' }) =>
    endless(findsOf(zoneId)?.every((itemId) => reach.items.has(itemId)) ?? false),
  items_of_quality: ({ quality }) => endlessWith((item) => item.quality === quality && item.type !== 'quest'),
  equipped_slots_filled: () => new Set(items.map(({ slot }) => slot).filter((slot) => slot !== 'none')).size,
  quests_completed: () => quests.length,
  quest_completed: ({ questId }) => endless(quests.some(({ id }) => id === questId)),
  quests_tagged: ({ tag = '' }) => quests.filter(({ tags = [] }) => tags.includes(tag)).length,
  scenes_seen: () => reach.scenes.size,
  zones_visited: () => reach.zones.size,
  planets_visited: () => landings.length,
  dungeons_cleared: () => found(reach.zones, dungeonsTable.zones).length,
  battlefields_controlled: () => fields.filter(({ winnable }) => winnable).length,
  story_counter: ({ counter = '' }) => DEEDS[counter] ?? Number.POSITIVE_INFINITY,
  classes_recruited: () => reach.classes.size,
  races_recruited: () => reach.races.size,
  reputations_at_tier: () => factionsPleased.size,
  // No rule of the game stables a mount yet.
  mounts_owned: () => 0,
  achievement_points: () =>
    everyGoal.filter(({ id }) => !WAITING.has(id)).reduce((sum, goal) => sum + pointsOf(goal), 0),
  category_complete: ({ category }) =>
    endless(!everyGoal.some((goal) => goal.category === category && WAITING.has(goal.id))),
};

/** Deeds that the game counts, and that need something at hand. */
const DEEDS: Readonly<Record<string, number>> = {
  total_crafts: endless(reach.recipes.size > 0),
  gems_socketed: endlessWith(({ type }) => type === 'socketable'),
  enchants_applied: endlessWith(({ tags = [] }) => tags.includes('enchant')),
  implants_installed: endlessWith(({ tags = [] }) => tags.includes('cybernetic')),
  traps_checked: endlessWith(({ onUse }) => onUse?.trapId !== undefined),
  space_battles_won: endless(fields.some(({ domain }) => domain === 'space')),
};

const isWithinReach = (criteria: AchievementCriteria): boolean =>
  (criteria.of ?? []).every(isWithinReach) &&
  (MOST[criteria.type]?.(criteria) ?? Number.POSITIVE_INFINITY) >=
    (criteria.count ?? criteria.threshold ?? 1);

/** Which records each field of a criterion may name. */
const NAMED: Readonly<Record<string, (id: string) => boolean>> = {
  mobId: (id) => Object.hasOwn(CONTENT.creatures, id),
  factionId: (id) => Object.hasOwn(factionsTable.factions, id),
  questId: (id) => Object.hasOwn(CONTENT.quests, id),
  skillId: (id) => Object.hasOwn(CONTENT.skills, id),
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

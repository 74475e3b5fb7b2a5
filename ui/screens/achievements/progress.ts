/**
 * How close a locked achievement is. The engine decides the unlocks; this is an estimate from the snapshot, which
 * counts the party where the engine counts the guildhall too.
 */
import mobsTable from '../../../Data/mobs.json';
import questsTable from '../../../Data/quests.json';
import zoneItemsTable from '../../../Data/zoneitems.json';
import type { SaveView } from '../../../Engine/host/api';
import { own } from '../../kit/own';
import { TICKS_PER_DAY } from '../../kit/worldTime';
import { TIERS } from '../reputation/standing';
import { ACHIEVEMENT_LIST, type Achievement, type Criteria, type Unlocks } from './table';

export interface Progress {
  readonly current: number;
  readonly total: number;
}

interface Member {
  readonly level?: number | undefined;
  readonly classId?: string | undefined;
  readonly raceId?: string | null | undefined;
  readonly skills?: Readonly<Record<string, number | { readonly level?: number }>> | undefined;
}

export interface ProgressContext {
  readonly collections: Partial<SaveView['collections']>;
  readonly save: Partial<Omit<SaveView, 'achievements'>> & { readonly achievements?: Unlocks };
  readonly partyInstances: readonly Member[];
  readonly earnedPoints: number;
}

type ListsById = Readonly<Record<string, readonly string[]>>;

const tagsById = (records: Readonly<Record<string, { id: string; tags?: readonly string[] }>>): ListsById =>
  Object.fromEntries(
    Object.entries(records)
      .filter(([id]) => !id.startsWith('template_'))
      .map(([id, { tags = [] }]) => [id, tags]),
  );

const MOB_TAGS = tagsById(mobsTable.mobs);
const QUEST_TAGS = tagsById(questsTable.realQuests);
const ZONE_ITEMS: ListsById = zoneItemsTable.zones;
const REP_TIER_FLOORS = Object.fromEntries(TIERS.map(({ key, floor }) => [key, floor]));

const SECONDS_PER_HOUR = 3600;

type Goal = Criteria & { readonly threshold: number };

/** A bare number is measured against the threshold. */
type Measure = (goal: Goal, context: ProgressContext) => number | Progress | null;

const MEASURES: Readonly<Record<string, Measure>> = {
  unique_items_collected: (_, { collections }) => size(collections.items),
  total_items_collected: (_, { collections }) => sum(Object.values(collections.items ?? {})),
  unique_creatures_slain: (_, { collections }) => size(collections.kills),
  total_kills: (_, { collections }) => sum(Object.values(collections.kills ?? {})),
  kills_of: ({ mobId }, { collections }) => countIn(collections.kills, mobId),
  kills_tagged: ({ tag }, { collections: { kills = {} } }) =>
    sum(Object.entries(kills).map(([id, count]) => (hasTag(MOB_TAGS, id, tag) ? count : 0))),
  zone_items_collected: ({ zoneId }, { collections }) =>
    shareOf(own(ZONE_ITEMS, zoneId) ?? [], (id) => countIn(collections.items, id) > 0),

  currency_held: (_, { save }) => save.currency ?? 0,
  item_owned: ({ itemId, threshold }, { save: { inventory = [] } }) =>
    outOf(quantity(inventory.filter((row) => row.itemId === itemId)), threshold),
  items_of_quality: ({ quality }, { save: { inventory = [] } }) =>
    quantity(inventory.filter((row) => row.quality === quality)),
  mounts_owned: (_, { save }) => size(save.mounts),

  reputation_tier: ({ factionId, tier }, { save }) => {
    const floor = own(REP_TIER_FLOORS, tier) ?? 0;
    return floor > 0 ? { current: countIn(save.reputation, factionId), total: floor } : null;
  },
  reputations_at_tier: ({ tier, count, threshold }, { save: { reputation = {} } }) => {
    const floor = own(REP_TIER_FLOORS, tier);
    if (floor === undefined) return null;
    return outOf(
      Object.values(reputation).filter((standing) => standing >= floor).length,
      count ?? threshold,
    );
  },

  quests_completed: (_, context) => completedQuests(context).length,
  quests_tagged: ({ tag, threshold }, context) =>
    outOf(completedQuests(context).filter((id) => hasTag(QUEST_TAGS, id, tag)).length, threshold),
  story_counter: ({ counter }, { save }) => countIn(save.storyCounters, counter),
  scenes_seen: (_, { save }) => size(save.seenScenes),
  dungeons_cleared: (_, { save }) => size(save.dungeonsCleared),
  zones_visited: (_, { save }) => size(save.zonesVisited),
  planets_visited: (_, { save }) => size(save.planetsVisited),
  battlefields_controlled: (_, { save: { battlefields = {} } }) =>
    Object.values(battlefields).filter(({ cleared }) => cleared).length,
  days_survived: (_, { save: { worldTick = 0 } }) => Math.floor(worldTick / TICKS_PER_DAY),
  playtime_hours: (_, { save: { playtime = 0 } }) => Math.floor(playtime / SECONDS_PER_HOUR),

  character_level: (_, { partyInstances }) => Math.max(0, ...partyInstances.map(({ level = 0 }) => level)),
  companion_level: ({ threshold, count }, { partyInstances }) =>
    outOf(partyInstances.filter(({ level = 0 }) => level >= threshold).length, count),
  classes_recruited: (_, { partyInstances }) =>
    distinct(partyInstances.flatMap(({ classId }) => classId ?? [])),
  races_recruited: (_, { partyInstances }) => distinct(partyInstances.flatMap(({ raceId }) => raceId ?? [])),
  skills_at_level: ({ threshold, count }, { partyInstances }) =>
    outOf(distinct(partyInstances.flatMap((member) => skillsFrom(member, threshold))), count),
  companions_recruited: (_, { save }) => size(save.party) + size(save.roster),

  achievements_unlocked: (_, { save }) => size(save.achievements),
  achievement_points: (_, { earnedPoints }) => earnedPoints,
  category_complete: ({ category }, { save: { achievements = {} } }) =>
    shareOf(
      ACHIEVEMENT_LIST.filter(
        (one) => one.category === category && one.criteria?.type !== 'category_complete',
      ),
      ({ id }) => Object.hasOwn(achievements, id),
    ),
};

/** Null for criteria that cannot be counted, such as a flag. */
export function achievementProgress(
  { criteria }: Pick<Achievement, 'criteria'>,
  context: ProgressContext,
): Progress | null {
  const measure = own(MEASURES, criteria?.type);
  if (!criteria || !measure) return null;
  const threshold = criteria.threshold || 0;
  const measured = measure({ ...criteria, threshold }, context);
  const progress = typeof measured === 'number' ? { current: measured, total: threshold } : measured;
  return progress && { ...progress, current: Math.max(0, progress.current) };
}

const size = (listOrMap: object = {}) => Object.keys(listOrMap).length;
const sum = (values: readonly number[]) => values.reduce((total, value) => total + value, 0);
const distinct = (ids: readonly string[]) => new Set(ids).size;
const quantity = (rows: readonly { readonly qty?: number }[]) => sum(rows.map(({ qty }) => qty || 1));
const hasTag = (tags: ListsById, id: string, tag = '') => own(tags, id)?.includes(tag);

function countIn(counts: Readonly<Record<string, number>> | undefined, id: string | undefined): number {
  return own(counts ?? {}, id) ?? 0;
}

function outOf(current: number, total = 1): Progress {
  return { current, total: Math.max(1, total) };
}

function shareOf<T>(all: readonly T[], isDone: (one: T) => boolean): Progress | null {
  return all.length > 0 ? { current: all.filter(isDone).length, total: all.length } : null;
}

function completedQuests({ save: { quests = {} } }: ProgressContext): string[] {
  return Object.entries(quests).flatMap(([id, { completed }]) => (completed ? [id] : []));
}

/** The member's skills at this level or above. Unlike in `skillEntryLevel`, a missing level counts as 0. */
function skillsFrom({ skills = {} }: Member, minLevel: number): string[] {
  return Object.entries(skills)
    .filter(([, entry]) => (typeof entry === 'number' ? entry : (entry.level ?? 0)) >= minLevel)
    .map(([id]) => id);
}

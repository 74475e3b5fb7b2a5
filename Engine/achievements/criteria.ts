/*
 * Decides whether a save and the people in it meet an achievement criterion. meetsCriteria looks
 * up the rule for the criterion's type in RULES and runs it on the criterion and the progress made
 * so far. Many rules are a measure wrapped by reaches, which compares the measured number with the
 * threshold; the others return a yes or no directly. The "all" and "any" rules call meetsCriteria
 * again for their parts, so criteria can nest. The one piece of shared state is a cache of best
 * skill levels, keyed by the company array.
 */
import { ItemsData } from '../itemsdata';
import { characterParagon } from '../leveltables';
import { own } from '../own';
import { REP_TIERS } from '../reputation';
import { TimeSystem } from '../services/clock';
import { getSkillLevel, normSkill } from '../skills';
import { gearItemId } from '../sockets';
import type { AchievementCriteria, CompanionInstance, InventoryEntry, Save } from '../types';
import {
  CREATURES_BY_TAG,
  defsToComplete,
  earnedPoints,
  isUnlocked,
  QUESTS_BY_TAG,
  SKILL_IDS,
  ZONE_ITEMS,
} from './table';

type Company = readonly CompanionInstance[];
type Counts = Readonly<Record<string, number>>;

export interface CriteriaContext {
  readonly save?: Partial<Save>;
  /** Party and guildhall members. Only called by criteria that need them. */
  readonly instances: () => Company;
}

/**
 * The same as CriteriaContext once meetsCriteria has filled in an empty save, so rules need not
 * check for a missing one. The fields inside the save can still be absent.
 */
interface Progress {
  readonly save: Partial<Save>;
  readonly instances: () => Company;
}

/**
 * Each field is optional here because a rule cannot count on the data having it. A rule that reads
 * a field has to cope with undefined itself.
 */
type Criterion = Partial<AchievementCriteria>;
type Rule = (criterion: Criterion, progress: Progress) => boolean;
type Measure = (criterion: Criterion, progress: Progress) => number;

const SECONDS_PER_HOUR = 3600;

/**
 * Null and undefined are turned into NaN first, because Number(null) would be 0 and hide the
 * fallback. The text '12' gives 12, while 'x' gives the fallback.
 */
const numberOr = (value: unknown, fallback: number): number => {
  const number = Number(value ?? Number.NaN);
  return Number.isNaN(number) ? fallback : number;
};

/** Met once the measured value reaches the threshold, which is at least `floor`. */
const reaches =
  (measure: Measure, floor = Number.NEGATIVE_INFINITY): Rule =>
  (criterion, progress) =>
    measure(criterion, progress) >= Math.max(floor, numberOr(criterion.threshold, 0));

/** Met when there are at least `count` (minimum 1). */
const enough = (many: number, count: unknown): boolean => many >= Math.max(1, numberOr(count, 1));

const sizeOf = (record: object | undefined): number => Object.keys(record ?? {}).length;
/**
 * Entries that are missing or not numeric add 0, so one bad count cannot turn the total into NaN.
 */
const sum = (numbers: readonly unknown[]): number =>
  numbers.reduce<number>((total, number) => total + numberOr(number, 0), 0);
/**
 * Ids without a count add 0, and so does a save that has no counts at all. Counts of 3 and 4 for
 * two listed ids give 7, whatever other ids hold.
 */
const sumAt = (counts: Counts | undefined, ids: readonly string[] = []): number =>
  sum(ids.map((id) => own(counts ?? {}, id)));

/** Total quantity of the matching bag entries. */
const carried = ({ inventory = [] }: Partial<Save>, fits: (entry: InventoryEntry) => boolean): number =>
  sum(inventory.filter(fits).map(({ qty }) => numberOr(qty, 1) || 1));

/**
 * An unknown tier gives NaN, and a comparison with NaN is false, so no standing ever reaches it. A
 * fallback of 0 would let a misspelt tier be met by everyone with a standing of 0.
 */
const floorOf = (tier: string | undefined): number =>
  REP_TIERS.find(({ key }) => key === tier)?.min ?? Number.NaN;

const isCompleted = ({ quests }: Partial<Save>, questId = ''): boolean =>
  own(quests ?? {}, questId)?.completed === true;

/**
 * An empty list gives negative infinity, not 0. With nobody in the company, even a threshold of 0
 * is therefore not reached.
 */
const highest = (numbers: readonly number[]): number => Math.max(Number.NEGATIVE_INFINITY, ...numbers);
/**
 * Null and empty ids are dropped before counting, so members without a race do not count as a race
 * of their own.
 */
const different = (ids: readonly (string | null)[]): number => new Set(ids.filter(Boolean)).size;

/** The best level of each skill among the members. Cached: several criteria in a row need it. */
const bestLevels = new WeakMap<Company, ReadonlyMap<string, number>>();

/**
 * The result is remembered for the array itself, not for its contents. A caller that changes
 * members and hands in the same array again gets the old levels, so a changed company needs a new
 * array. The weak map lets an entry go once its array is no longer in use.
 */
function bestSkillLevels(company: Company): ReadonlyMap<string, number> {
  const known = bestLevels.get(company);
  if (known) return known;
  const best = new Map<string, number>();
  for (const member of company) {
    for (const skillId of Object.keys(member.skills ?? {})) {
      const level = getSkillLevel(member, skillId);
      // Starting below any level lets a skill at level 0 enter the map too. Skills that no member
      // has a record of stay absent.
      if (level > (best.get(skillId) ?? Number.NEGATIVE_INFINITY)) best.set(skillId, level);
    }
  }
  bestLevels.set(company, best);
  return best;
}

/** How many skills at least one member has at that level. */
function skillsMastered(company: Company, level: unknown): number {
  // Counting runs over the known skill ids, so stray skills in a save add nothing. A skill nobody
  // has counts as level 0.
  const best = bestSkillLevels(company);
  return SKILL_IDS.filter((skillId) => (best.get(skillId) ?? 0) >= numberOr(level, 0)).length;
}

/** Recruits of older versions came with levels in gaming, though none of them had ever played. */
function skillReached(member: CompanionInstance, skillId: string): number {
  // Having 0 xp marks a generic recruit as one who never played; any other xp value lets the
  // stored level count. For members that are not generic the flag is falsy and nothing is held
  // back.
  const hasNeverPlayed = member.generic && normSkill(own(member.skills, 'gaming')).xp === 0;
  return skillId === 'gaming' && hasNeverPlayed ? 0 : getSkillLevel(member, skillId);
}

/**
 * The key is the criterion type as written in the achievement data, so renaming one orphans the
 * achievements that use it. A rule built by reaches has a default threshold of 0, which a total of
 * 0 already meets; a floor of 1 is passed where having none must not count. The satisfies check
 * tests each entry as a Rule.
 */
const RULES = {
  unique_items_collected: reaches((_, { save }) => sizeOf(save.collections?.items)),
  total_items_collected: reaches((_, { save }) => sum(Object.values(save.collections?.items ?? {}))),
  unique_creatures_slain: reaches((_, { save }) => sizeOf(save.collections?.kills)),
  total_kills: reaches((_, { save }) => sum(Object.values(save.collections?.kills ?? {}))),
  kills_of: reaches(({ mobId = '' }, { save }) => sumAt(save.collections?.kills, [mobId])),
  kills_tagged: reaches(({ tag = '' }, { save }) =>
    sumAt(save.collections?.kills, CREATURES_BY_TAG.get(tag)),
  ),
  zone_items_collected({ zoneId }, { save }) {
    const pool = own(ZONE_ITEMS, zoneId) ?? [];
    const found = save.collections?.items ?? {};
    // The length check matters because every() is true for an empty list; without it a zone with
    // no known items would count as complete.
    return pool.length > 0 && pool.every((itemId) => (own(found, itemId) ?? 0) > 0);
  },

  currency_held: reaches((_, { save }) => save.currency ?? 0),
  item_owned: reaches(({ itemId }, { save }) => carried(save, (entry) => entry.itemId === itemId), 1),
  items_of_quality: reaches(({ quality }, { save }) =>
    carried(save, ({ itemId }) => quality !== undefined && ItemsData.resolve(itemId)?.quality === quality),
  ),
  mounts_owned: reaches((_, { save }) => save.mounts?.length ?? 0),

  reputation_tier: ({ factionId, tier }, { save }) =>
    (own(save.reputation ?? {}, factionId) ?? 0) >= floorOf(tier),
  reputations_at_tier({ tier, count, threshold }, { save }) {
    const floor = floorOf(tier);
    const reached = Object.values(save.reputation ?? {}).filter((standing) => numberOr(standing, 0) >= floor);
    // The required number comes from count, then from threshold, then from 0, which enough raises
    // to 1. With threshold 2 and no count, two standings must be at or above the tier's floor.
    return !Number.isNaN(floor) && enough(reached.length, numberOr(count, numberOr(threshold, 0)));
  },

  quests_completed: reaches(
    (_, { save }) => Object.values(save.quests ?? {}).filter(({ completed }) => completed).length,
  ),
  quest_completed: ({ questId }, { save }) => isCompleted(save, questId),
  quests_tagged: reaches(
    ({ tag = '' }, { save }) =>
      (QUESTS_BY_TAG.get(tag) ?? []).filter((questId) => isCompleted(save, questId)).length,
    1,
  ),
  flag_set: ({ flag }, { save }) => Boolean(own(save.flags ?? {}, flag)),
  story_counter: reaches(({ counter = '' }, { save }) => sumAt(save.storyCounters, [counter])),
  scenes_seen: reaches((_, { save }) => save.seenScenes?.length ?? 0),
  dungeon_cleared: ({ dungeonId = '' }, { save }) => save.dungeonsCleared?.includes(dungeonId) ?? false,
  dungeons_cleared: reaches((_, { save }) => save.dungeonsCleared?.length ?? 0),
  zones_visited: reaches((_, { save }) => save.zonesVisited?.length ?? 0),
  planets_visited: reaches((_, { save }) => save.planetsVisited?.length ?? 0),

  character_level: reaches((_, { instances }) => highest(instances().map(({ level }) => level ?? 0))),
  skill_level: reaches(({ skillId }, { instances }) => {
    const company = instances();
    // With a skillId the best member in that skill decides, after the adjustment in skillReached.
    // Without one, the highest level in any skill does.
    return skillId
      ? highest(company.map((member) => skillReached(member, skillId)))
      : highest([...bestSkillLevels(company).values()]);
  }),
  // Here threshold is the level and count the number of skills. Gaming 30 on one member and riding
  // 30 on another meet threshold 30 with count 2.
  skills_at_level: ({ threshold, count }, { instances }) =>
    enough(skillsMastered(instances(), threshold), count),
  all_skills_at_level: ({ threshold }, { instances }) =>
    SKILL_IDS.length > 0 && skillsMastered(instances(), threshold) === SKILL_IDS.length,
  companions_recruited: reaches((_, { save }) => (save.party?.length ?? 0) + (save.roster?.length ?? 0)),
  // Threshold is the level and count the number of members, 1 if absent. Members at levels 12 and
  // 5 meet threshold 5 with count 2, but not threshold 6.
  companion_level({ threshold, count }, { instances }) {
    const wanted = numberOr(threshold, 0);
    return enough(instances().filter(({ level }) => (level ?? 0) >= wanted).length, count);
  },
  classes_recruited: reaches((_, { instances }) => different(instances().map(({ classId }) => classId))),
  races_recruited: reaches((_, { instances }) => different(instances().map(({ raceId }) => raceId))),
  paragon_level: reaches((_, { instances }) => highest(instances().map(characterParagon))),
  equipped_slots_filled: reaches((_, { instances }) =>
    highest(instances().map(({ gear }) => Object.values(gear ?? {}).filter(gearItemId).length)),
  ),

  battlefields_controlled: reaches(
    (_, { save }) => Object.values(save.battlefields ?? {}).filter(({ cleared }) => cleared).length,
  ),
  days_survived: reaches((_, { save }) => (save.worldTick ?? 0) / TimeSystem.TICKS_PER_DAY),
  playtime_hours: reaches((_, { save }) => (save.playtime ?? 0) / SECONDS_PER_HOUR),
  // Hardcore is a value of the save's mode, while other flags are fields directly on the save. The
  // hasOwn check keeps names inherited from Object.prototype, such as 'constructor', from counting
  // as set.
  mode_flag: ({ flag = '' }, { save }) =>
    flag === 'hardcore'
      ? save.mode === 'hardcore'
      : Object.hasOwn(save, flag) && Boolean(Reflect.get(save, flag)),

  achievements_unlocked: reaches((_, { save }) => sizeOf(save.achievements)),
  achievement_points: reaches((_, { save }) => earnedPoints(save)),
  // Reads the achievements recorded in the save it is given, so the answer depends on what the
  // caller put there. A category with no achievements to complete is never complete.
  category_complete({ category = '' }, { save }) {
    const defs = defsToComplete(category);
    return defs.length > 0 && defs.every((def) => isUnlocked(save, def));
  },

  // The length check keeps an empty list from being met, since every() is true for it. "any" needs
  // no such check because some() is already false.
  all: ({ of }, progress) =>
    Array.isArray(of) && of.length > 0 && of.every((part) => meetsCriteria(part, progress)),
  any: ({ of }, progress) => Array.isArray(of) && of.some((part) => meetsCriteria(part, progress)),
} satisfies Readonly<Record<string, Rule>>;

export const CRITERIA_TYPES: readonly string[] = Object.keys(RULES);

export function isKnownCriteriaType(type: string): boolean {
  return CRITERIA_TYPES.includes(type);
}

/** An unknown criterion is never met. */
export function meetsCriteria(
  criterion: Criterion | null | undefined,
  { save = {}, instances }: CriteriaContext,
): boolean {
  // A missing criterion, or a type without a rule, finds nothing here and leads to false instead
  // of an exception.
  const rule = own<Rule>(RULES, criterion?.type);
  return criterion && rule ? rule(criterion, { save, instances }) : false;
}

import type { AchievementCriteria, AchievementDef, RunFlag } from '../../../Engine/types';
import type { AchievementId } from './texts';

type Points = 5 | 10 | 25 | 50 | 100;
/** How much it takes: a threshold alone, or everything that the kind of goal reads. */
type Measure = number | Omit<AchievementCriteria, 'type'>;
type Goal = readonly [
  id: AchievementId,
  points: Points,
  measure: Measure,
  rewards?: AchievementDef['rewards'],
];

/** Goals of one category that are measured in the same way, in the order in which they are tested. */
export interface Run {
  readonly category: string;
  readonly type: string;
  readonly goals: readonly Goal[];
}

const run = (category: string, type: string, goals: readonly Goal[]): Run => ({ category, type, goals });

const crafts = (threshold: number) => ({ counter: 'total_crafts', threshold });
const arcadeGames = (threshold: number) => ({ counter: 'arcade_runs', threshold });
const battlesWon = (threshold: number) => ({ counter: 'space_battles_won', threshold });
const counted = (counter: string, threshold: number) => ({ counter, threshold });
const tagged = (tag: string, threshold: number) => ({ tag, threshold });
const skill = (skillId: string, threshold: number) => ({ skillId, threshold });

/** To reach a level in a run that is played under one of the harder rules. */
const trial = (flag: RunFlag | 'hardcore', threshold: number) => ({
  of: [
    { type: 'mode_flag', flag },
    { type: 'character_level', threshold },
  ],
});

/** What a player meets in a first game. Experience is set by hand here, since every level still counts. */
const firstSteps: readonly Run[] = [
  run('collections', 'unique_items_collected', [
    ['collector_5', 5, 5, { xp: 250 }],
    ['collector_10', 10, 10, { xp: 500 }],
    ['collector_25', 10, 25, { xp: 1000 }],
    ['collector_50', 25, 50, { xp: 2500 }],
    ['collector_100', 100, 100, { xp: 5000, currency: 100_000 }],
  ]),
  run('collections', 'total_items_collected', [['hoarder_1000', 25, 1000, { xp: 1500 }]]),
  run('collections', 'unique_creatures_slain', [
    ['bestiary_10', 5, 10, { xp: 300 }],
    ['bestiary_30', 10, 30, { xp: 900 }],
    ['bestiary_60', 25, 60, { xp: 2500 }],
  ]),
  run('slayer', 'total_kills', [
    ['first_blood', 5, 1, { xp: 100 }],
    ['kills_100', 10, 100, { xp: 400 }],
    ['kills_500', 10, 500, { xp: 1000 }],
    ['kills_2500', 50, 2500, { xp: 3000 }],
    ['kills_10000', 100, 10_000, { xp: 6000, currency: 200_000 }],
  ]),
  run('slayer', 'kills_of', [
    ['rat_catcher', 10, { mobId: 'colonial_sewer_rat', threshold: 50 }, { xp: 500 }],
  ]),
  run('slayer', 'kills_tagged', [
    ['beast_slayer', 25, tagged('beast', 200), { xp: 1200 }],
    ['slaver_scourge', 25, tagged('darkmoon_slavers', 100), { xp: 1500 }],
    ['boss_5', 10, tagged('boss', 5), { xp: 1000 }],
    ['boss_15', 50, tagged('boss', 15), { xp: 3000 }],
  ]),
  run('progression', 'character_level', [
    ['level_5', 5, 5, { xp: 300 }],
    ['level_10', 10, 10, { xp: 600 }],
    ['level_20', 25, 20, { xp: 1500 }],
    ['level_30', 50, 30, { xp: 3000 }],
    ['level_50', 100, 50, { xp: 6000, currency: 300_000 }],
  ]),
  run('progression', 'skill_level', [
    ['skilled_10', 10, 10, { xp: 500 }],
    ['skilled_25', 25, 25, { xp: 1500 }],
    ['skilled_50', 50, 50, { xp: 3500 }],
  ]),
  run('progression', 'companions_recruited', [
    ['company_3', 10, 3, { xp: 400 }],
    ['company_6', 10, 6, { xp: 1000 }],
    ['company_12', 25, 12, { xp: 2500 }],
  ]),
  run('wealth', 'currency_held', [
    ['coin_1g', 5, 10_000, { xp: 200 }],
    ['coin_10g', 10, 100_000, { xp: 500 }],
    ['coin_50g', 25, 500_000, { xp: 1200 }],
    ['coin_1p', 50, 1_000_000, { xp: 3000 }],
    ['coin_10p', 100, 10_000_000, { xp: 6000 }],
  ]),
  run('crafting', 'story_counter', [
    ['craft_1', 5, crafts(1), { xp: 150 }],
    ['craft_50', 10, crafts(50), { xp: 600 }],
    ['craft_250', 25, crafts(250), { xp: 1500 }],
    ['craft_1000', 100, crafts(1000), { xp: 4000, currency: 150_000 }],
  ]),
  run('reputation', 'reputation_tier', [
    ['rath_honored', 25, { factionId: 'rath_population', tier: 'honored' }, { xp: 1200 }],
    ['rath_exalted', 100, { factionId: 'rath_population', tier: 'exalted' }, { xp: 4000, currency: 200_000 }],
    ['ceta_honored', 25, { factionId: 'ceta_canaashen', tier: 'honored' }, { xp: 1200 }],
    ['darkmoon_friendly', 25, { factionId: 'darkmoon_slavers', tier: 'friendly' }, { xp: 1500 }],
  ]),
  run('warfare', 'flag_set', [['first_bf', 5, { flag: 'first_battlefield' }, { xp: 300 }]]),
  run('warfare', 'battlefields_controlled', [
    ['bf_control_1', 10, 1, { xp: 800 }],
    ['bf_control_3', 25, 3, { xp: 2000 }],
    ['bf_control_6', 100, 6, { xp: 4000, currency: 200_000 }],
  ]),
  run('exploration', 'flag_set', [
    ['first_travel', 5, { flag: 'first_travel' }, { xp: 200 }],
    ['first_shop', 5, { flag: 'first_shop' }, { xp: 150 }],
  ]),
  run('exploration', 'days_survived', [
    ['days_10', 10, 10, { xp: 400 }],
    ['days_30', 10, 30, { xp: 1000 }],
    ['days_100', 50, 100, { xp: 3000 }],
  ]),
  run('exploration', 'scenes_seen', [
    ['scenes_10', 10, 10, { xp: 500 }],
    ['scenes_30', 25, 30, { xp: 1500 }],
  ]),
  run('campaign', 'quests_completed', [
    ['first_quest', 5, 1, { xp: 200 }],
    ['quests_5', 10, 5, { xp: 800 }],
    ['quests_15', 25, 15, { xp: 2000 }],
  ]),
  run('campaign', 'flag_set', [
    ['arc1_done', 25, { flag: 'arc_under_rath_done' }, { xp: 1500, currency: 50_000 }],
  ]),
  run('campaign', 'quest_completed', [['shes_alive', 10, { questId: 'q_shes_alive' }, { xp: 1000 }]]),
  run('campaign', 'flag_set', [['dark_path', 25, { flag: 'dark_path_sworn' }, { xp: 1200 }]]),
  run('arcade', 'story_counter', [
    ['arcade_1', 5, arcadeGames(1), { xp: 150 }],
    ['arcade_25', 10, arcadeGames(25), { xp: 600 }],
    ['arcade_100', 25, arcadeGames(100), { xp: 2000 }],
  ]),
  run('arcade', 'skill_level', [
    ['gamer_10', 10, skill('gaming', 10), { xp: 800 }],
    ['gamer_25', 25, skill('gaming', 25), { xp: 2000 }],
  ]),
];

/** Later goals. Their experience is derived from their points. */
const longRoad: readonly Run[] = [
  run('collections', 'unique_items_collected', [
    ['collector_200', 50, 200],
    ['collector_400', 100, 400, { currency: 250_000, title: 'the Collector' }],
  ]),
  run('collections', 'total_items_collected', [
    ['hoarder_5000', 25, 5000],
    ['hoarder_25000', 50, 25_000],
  ]),
  run('collections', 'unique_creatures_slain', [
    ['bestiary_100', 50, 100],
    ['bestiary_200', 100, 200, { currency: 250_000, title: 'the Naturalist' }],
  ]),
  run('collections', 'zone_items_collected', [
    ['zone_sewers', 25, { zoneId: 'colonial_sewers' }],
    ['zone_grasslands', 25, { zoneId: 'east_rathian_grasslands' }],
  ]),
  run('slayer', 'total_kills', [
    ['kills_25000', 100, 25_000, { currency: 300_000, title: 'the Unrelenting' }],
  ]),
  run('slayer', 'kills_tagged', [
    ['undead_100', 25, tagged('undead', 100)],
    ['chaos_250', 50, tagged('chaos', 250)],
    ['aberration_250', 50, tagged('aberration', 250)],
    ['construct_100', 25, tagged('construct', 100)],
    ['demon_50', 25, tagged('demon', 50)],
    ['elemental_50', 25, tagged('elemental', 50)],
    ['faewild_50', 25, tagged('faewild', 50)],
    ['horde_100', 25, tagged('horde', 100)],
    ['consortium_100', 25, tagged('consortium', 100)],
    ['beasts_1000', 50, tagged('beast', 1000)],
    ['bosses_50', 100, tagged('boss', 50), { currency: 250_000, title: 'Giantsbane' }],
  ]),
  run('progression', 'character_level', [
    ['level_60', 25, 60],
    ['level_75', 50, 75],
    ['level_90', 50, 90],
    ['level_99', 100, 99, { currency: 400_000, title: 'the Ascendant' }],
  ]),
  run('progression', 'paragon_level', [
    ['paragon_1', 50, 1],
    ['paragon_10', 100, 10, { currency: 300_000, title: 'the Endless' }],
  ]),
  run('progression', 'equipped_slots_filled', [['geared_up', 25, 15]]),
  run('mastery', 'skill_level', [
    ['skill_75', 25, 75],
    ['skill_99', 50, 99],
  ]),
  run('mastery', 'skills_at_level', [
    ['skills_5_at_50', 25, { threshold: 50, count: 5 }],
    ['skills_10_at_50', 50, { threshold: 50, count: 10 }],
    ['skills_25_at_50', 100, { threshold: 50, count: 25 }, { title: 'the Versatile' }],
    ['skills_5_at_99', 100, { threshold: 99, count: 5 }, { currency: 250_000 }],
  ]),
  run('mastery', 'all_skills_at_level', [
    ['skills_all_10', 50, 10],
    ['skills_all_50', 100, 50, { currency: 500_000, title: 'the Complete' }],
    ['skills_all_99', 100, 99, { currency: 1_000_000, title: 'the Perfected' }],
  ]),
  run('mastery', 'skill_level', [
    ['smith_50', 25, skill('weaponsmithing', 50)],
    ['armorsmith_50', 25, skill('armorsmithing', 50)],
    ['alchemy_50', 25, skill('alchemy', 50)],
    ['enchanting_50', 25, skill('enchanting', 50)],
    ['mining_50', 25, skill('mining', 50)],
    ['cooking_50', 25, skill('cooking', 50)],
    ['lore_50', 25, skill('lore', 50)],
    ['piloting_50', 25, skill('piloting', 50)],
  ]),
  run('wealth', 'currency_held', [
    ['coin_50p', 50, 500_000_000],
    ['coin_100p', 100, 1_000_000_000, { title: 'the Magnate' }],
  ]),
  run('wealth', 'story_counter', [
    ['spend_10p', 25, counted('coin_spent_at_vendors', 100_000_000)],
    ['spend_50p', 50, counted('coin_spent_at_vendors', 500_000_000)],
  ]),
  run('wealth', 'items_of_quality', [
    ['quality_rare_25', 25, { quality: 'rare', threshold: 25 }],
    ['quality_epic_10', 50, { quality: 'epic', threshold: 10 }],
  ]),
  run('crafting', 'story_counter', [
    ['craft_2500', 50, crafts(2500)],
    ['craft_10000', 100, crafts(10_000), { currency: 300_000, title: 'the Artisan' }],
    ['gather_100', 10, counted('nodes_gathered', 100)],
    ['gather_1000', 25, counted('nodes_gathered', 1000)],
    ['gather_5000', 50, counted('nodes_gathered', 5000)],
    ['socket_1', 5, counted('gems_socketed', 1)],
    ['socket_50', 25, counted('gems_socketed', 50)],
    ['socket_250', 50, counted('gems_socketed', 250)],
    ['enchant_1', 5, counted('enchants_applied', 1)],
    ['enchant_50', 25, counted('enchants_applied', 50)],
    ['implant_10', 25, counted('implants_installed', 10)],
    ['trapper_100', 25, counted('traps_checked', 100)],
  ]),
  run('reputation', 'reputations_at_tier', [
    ['rep_3_friendly', 10, { tier: 'friendly', count: 3 }],
    ['rep_8_friendly', 25, { tier: 'friendly', count: 8 }],
    ['rep_5_honored', 50, { tier: 'honored', count: 5 }],
    ['rep_3_exalted', 100, { tier: 'exalted', count: 3 }, { currency: 250_000, title: 'the Exalted' }],
  ]),
  run('warfare', 'battlefields_controlled', [
    ['bf_12', 50, 12],
    ['bf_25', 100, 25, { currency: 300_000, title: 'the Warmaster' }],
  ]),
  run('warfare', 'dungeons_cleared', [
    ['dungeon_1', 10, 1],
    ['dungeon_5', 25, 5],
    ['dungeon_10', 50, 10],
    ['dungeon_all', 100, 15, { currency: 300_000, title: 'the Delver' }],
  ]),
  run('warfare', 'dungeon_cleared', [['dungeon_tally', 25, { dungeonId: 'tally_house' }]]),
  run('space', 'story_counter', [
    ['space_first', 10, counted('space_battles', 1)],
    ['space_win_1', 10, battlesWon(1)],
    ['space_win_10', 25, battlesWon(10)],
    ['space_win_50', 50, battlesWon(50)],
    ['space_win_150', 100, battlesWon(150), { currency: 300_000, title: 'the Ace' }],
  ]),
  run('space', 'skill_level', [
    ['aeronautics_50', 25, skill('aeronautics', 50)],
    ['navigation_50', 25, skill('navigation', 50)],
  ]),
  run('space', 'planets_visited', [
    ['planets_all', 100, 9, { currency: 250_000, title: 'the Far-Travelled' }],
  ]),
  run('exploration', 'zones_visited', [
    ['zones_10', 10, 10],
    ['zones_30', 25, 30],
    ['zones_75', 50, 75],
    ['zones_150', 100, 150, { currency: 250_000, title: 'the Wayfarer' }],
  ]),
  run('exploration', 'planets_visited', [
    ['planets_3', 10, 3],
    ['planets_6', 25, 6],
  ]),
  run('exploration', 'days_survived', [
    ['days_365', 50, 365],
    ['days_1000', 100, 1000, { title: 'the Enduring' }],
  ]),
  run('exploration', 'scenes_seen', [
    ['scenes_75', 25, 75],
    ['scenes_150', 50, 150],
  ]),
  run('exploration', 'playtime_hours', [['playtime_100', 50, 100]]),
  run('campaign', 'quests_completed', [
    ['quests_50', 25, 50],
    ['quests_150', 50, 150],
    ['quests_400', 100, 400, { currency: 400_000, title: 'the Dependable' }],
  ]),
  run('campaign', 'quests_tagged', [
    ['arc_darkmoon', 50, tagged('arc_darkmoon', 4), { currency: 80_000 }],
    ['arc_lodestone', 50, tagged('arc_lodestone', 5), { currency: 100_000 }],
    ['arc_ceta', 100, tagged('arc_ceta_canaashen', 19), { currency: 150_000 }],
    ['arc_korribak', 100, tagged('arc_korribak_prime', 13), { currency: 200_000 }],
    ['arc_maalar', 100, tagged('arc_maalar', 10), { currency: 250_000 }],
    ['arc_terranova', 100, tagged('arc_terranova', 3), { currency: 300_000, title: 'the Storied' }],
    ['bounty_10', 25, tagged('bounty', 10)],
    ['bounty_40', 50, tagged('bounty', 40)],
    ['classquest_3', 25, tagged('class_quest', 9)],
    ['classquest_10', 50, tagged('class_quest', 30)],
    ['classquest_30', 100, tagged('class_quest', 90), { currency: 300_000, title: 'the Master of Masters' }],
    ['lore_quests_10', 25, tagged('lore', 10)],
  ]),
  run('companionship', 'companions_recruited', [
    ['company_20', 25, 20],
    ['company_40', 50, 40],
    ['company_80', 100, 80, { currency: 250_000, title: 'the Recruiter' }],
  ]),
  run('companionship', 'classes_recruited', [
    ['classes_10', 25, 10],
    ['classes_30', 50, 30],
  ]),
  run('companionship', 'races_recruited', [
    ['races_5', 10, 5],
    ['races_12', 50, 12],
  ]),
  run('companionship', 'companion_level', [
    ['comp_5_at_50', 50, { threshold: 50, count: 5 }],
    ['comp_5_at_99', 100, { threshold: 99, count: 5 }, { currency: 300_000, title: 'the Shepherd' }],
  ]),
  run('companionship', 'mounts_owned', [['mounts_5', 25, 5]]),
  run('trials', 'all', [
    ['trial_hardcore_25', 25, trial('hardcore', 25)],
    ['trial_hardcore_50', 50, trial('hardcore', 50)],
    ['trial_hardcore_99', 100, trial('hardcore', 99), { currency: 500_000, title: 'the Unkillable' }],
    ['trial_ironman_25', 25, trial('ironman', 25)],
    ['trial_ironman_50', 50, trial('ironman', 50), { title: 'the Self-Made' }],
    ['trial_solo_30', 50, trial('solo', 30)],
    ['trial_chosen_40', 50, trial('chosenOne', 40)],
    ['trial_turtle_30', 50, trial('turtle', 30), { title: 'the Deliberate' }],
  ]),
  run('arcade', 'story_counter', [['arcade_500', 50, arcadeGames(500)]]),
  run('arcade', 'skill_level', [
    ['gaming_50', 25, skill('gaming', 50)],
    ['gaming_99', 100, skill('gaming', 99), { currency: 200_000, title: 'the High Scorer' }],
  ]),
  run('reputation', 'story_counter', [
    ['parley_25', 25, counted('parleys_won', 25)],
    ['parley_100', 50, counted('parleys_won', 100), { title: 'the Silver-Tongued' }],
  ]),
  run('meta', 'achievements_unlocked', [
    ['meta_10', 5, 10],
    ['meta_50', 25, 50],
    ['meta_100', 50, 100],
  ]),
  run('meta', 'achievement_points', [
    ['meta_pts_500', 25, 500],
    ['meta_pts_2000', 50, 2000],
    ['meta_pts_5000', 100, 5000, { currency: 500_000, title: 'the Decorated' }],
  ]),
  run('meta', 'category_complete', [
    ['meta_cat_collections', 50, { category: 'collections' }],
    ['meta_cat_slayer', 50, { category: 'slayer' }],
    ['meta_cat_mastery', 100, { category: 'mastery' }],
    ['meta_cat_campaign', 100, { category: 'campaign' }, { title: 'the Chronicler' }],
  ]),
];

export const runs: readonly Run[] = [...firstSteps, ...longRoad];

/** Experience for the points of a goal that sets none of its own. */
export const XP_FOR_POINTS: Readonly<Record<Points, number>> = {
  5: 200,
  10: 600,
  25: 1600,
  50: 4000,
  100: 9000,
};

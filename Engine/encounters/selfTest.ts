/*
 * Checks encounters from end to end against seeded game data. It stores a miner, explores the
 * sewers with him many times, and goes on to test forced encounters, recruiting, truces, roll
 * chances and the last-resort fight. The store and the loader must share the same records, because
 * what is written through one is read back through the other. Many checks rest on random draws, so
 * a caller that wants repeatable results has to set the seed first.
 */
import type { Loader, RecordStore } from '../datalayer';
import { newInstance } from '../leveltables';
import { type SelfTestResult, selfTest, selfTestReport } from '../selfTest';
import type { Encounter, EncounterTable, EnemyRecord, Save, SkillMap } from '../types';
import { checkReroll, eligibleRecruits } from './eligibility';
import { EncounterGenerator } from './generator';
import { type Explorer, PartySkills } from './partySkills';

const ZONE = 'colonial_sewers';
const SLAVERS = 'darkmoon_slavers';
const MINER = 'selftest_miner';
/**
 * Serves as the id of both a zone and its encounter table.
 */
const DEAD_END = 'selftest_dead_end';

/**
 * These are encounter types, not slot types, hence 'gathering' and not 'gather_node'.
 */
const KINDS = [
  'combat',
  'gathering',
  'companion',
  'quest',
  'locked_chest',
  'fishing_spot',
  'trap',
  'terminal',
  'climb_obstacle',
  'swim_obstacle',
];

const member = (skills: SkillMap, level = 5) => ({
  ...newInstance(MINER, 'armsman'),
  level,
  skills,
});

/**
 * The overrides are spread last, so a check names only the fields it is about. The one party
 * member points to the record stored under the miner's id.
 */
const saveWith = (more: Partial<Save> = {}): Save => ({
  saveId: 'selftest',
  _version: 1,
  timestamp: '',
  currentZone: ZONE,
  party: [{ instanceId: MINER, templateId: MINER }],
  quests: {},
  inventory: [],
  ...more,
});

const quest = (completed: boolean) => ({ objectives: {}, completed });

/** Explores the seeded sewers with a lone miner, then removes the records it stored. */
export function runEncounterTests(store: RecordStore, loader: typeof Loader): SelfTestResult {
  // Must be stored before getInsts runs, which drops members whose record does not load.
  store.write(`instances/companions/${MINER}`, member({ mining: 5 }));
  try {
    return selfTest((check) => {
      const tableId = loader.load(`templates/zones/${ZONE}`, 'zone').data?.encounterTableId;
      const table = loader.load(`templates/encounter_tables/${tableId}`, 'encounterTable').data;
      check('the sewers have an encounter table', table !== null);
      // The remaining checks need the table; its absence has already been recorded as a failed
      // check.
      if (!table) return;

      const save = saveWith();
      const insts = PartySkills.getInsts(save, loader);
      check('the party is a list', insts.length === 1);
      check('a miner mines', PartySkills.partyHasProfession(insts, 'mining'));
      check('and does nothing else', !PartySkills.partyHasProfession(insts, 'herbalism'));
      check('nobody picks locks', PartySkills.partySkillLevel(insts, 'lockpicking') === 0);

      // True means that the slot would be rolled again. Party and save default to the lone miner
      // and a save without quests.
      const rerolls = (rerollIf: string | undefined, party: readonly Explorer[] = insts, now = save) =>
        checkReroll({ rerollIf }, now, table, party, loader);
      check('a vein is for the miner', !rerolls('no_party_profession:mining'));
      check('a lock is not', rerolls('no_party_skill:lockpicking'));
      check('a terminal wants a hacker', rerolls('no_party_profession:computing'));
      // This party is passed in directly, so its member needs no stored record.
      check('and takes one', !rerolls('no_party_profession:computing', [member({ computing: 3 })]));
      // The miner has mining 5: 5 < 6 rerolls, 5 < 5 does not, so reaching the level exactly is
      // enough.
      check(
        'a level can be asked for',
        rerolls('no_party_skill_min:mining:6') && !rerolls('no_party_skill_min:mining:5'),
      );
      check('a slot for a quest waits for it', rerolls('quest_inactive:q'));
      // An unfinished quest in the save is an active one, which lets the slot stand.
      check(
        'and goes with it',
        !rerolls('quest_inactive:q', insts, saveWith({ quests: { q: quest(false) } })),
      );
      // An unknown condition is treated like a missing one.
      check('no condition, no reroll', !rerolls(undefined) && !rerolls('whatever'));

      // The save is not changed between steps, so each of them starts from the same state.
      const explore = (times: number, now = save) =>
        Array.from({ length: times }, () => EncounterGenerator.generate(ZONE, now, loader));
      // Failures are filtered out here, so the count of 300 in the next check shows that no step
      // failed.
      const met = explore(300).filter((one): one is Encounter => one.ok);
      check('every step meets something', met.length === 300);
      check(
        'of a known kind',
        met.every((one) => KINDS.includes(one.encounterType)),
      );
      // The lone miner must not meet these kinds, so generate has to reroll whenever their slots
      // come up.
      const useless = ['terminal', 'locked_chest', 'fishing_spot'];
      check('that the party can use', !met.some((one) => useless.includes(one.encounterType)));
      // Testing for 'drops' narrows the type to a full node payload before its other fields are
      // read.
      const vein = met
        .flatMap((one) => one.gatheringNodes)
        .find((node) => 'drops' in node && node.requiredProfession === 'mining');
      check(
        'veins among it',
        vein !== undefined && 'drops' in vein && vein.drops.length > 0 && vein.rolls >= 1,
      );
      const fights = met.filter((one) => one.encounterType === 'combat');
      // With a party of one the size is 1 + floor(r × 1), which is 1 for every r below 1.
      check(
        'one enemy for one member',
        fights.every((one) => one.enemies.length === 1),
      );

      // The enemy 'x' is never loaded: a forced encounter carries the id along and leaves its list
      // of enemies empty, as the check below expects.
      const forcedEncounter = { type: 'combat', enemyId: 'x' };
      const [forced] = explore(1, saveWith({ flags: { forcedEncounter } }));
      check(
        'what is forced comes first',
        forced?.ok === true && forced.forced === true && forced.enemies.length === 0,
      );

      // Level 99 keeps the join level out of the way. The ids are joined with commas, so nobody
      // eligible gives an empty string.
      const recruits = (more: Partial<Save>) =>
        eligibleRecruits({ recruitPool: ['pozzo', 'merq'] }, saveWith(more), [member({}, 99)], loader).join();
      check('pozzo can be met, merq not yet', recruits({}) === 'pozzo');
      // This quest hides pozzo only while it is unfinished; the next check completes it.
      check('pozzo hides during his quest', recruits({ quests: { q_crunchy_legs: quest(false) } }) === '');
      check('and comes back after it', recruits({ quests: { q_crunchy_legs: quest(true) } }) === 'pozzo');
      // Completing this quest unlocks merq, so later checks that use it can tell whether something
      // else keeps him away.
      const freed = { q_under_rath: quest(true) };
      check('merq waits for the end of the story', recruits({ quests: freed }) === 'pozzo,merq');
      check(
        'who rests in the guildhall is not met',
        recruits({ roster: [{ instanceId: 'p', templateId: 'pozzo' }] }) === '',
      );
      // Pozzo is ruled out by the walkout in both calls, and merq by one flag at a time, so each
      // flag is proved on its own.
      check(
        'who left, died or was sent away never returns',
        recruits({ quests: freed, walkouts: ['pozzo'], flags: { merq_dead: true } }) === '' &&
          recruits({ quests: freed, walkouts: ['pozzo'], flags: { merq_dismissed: true } }) === '',
      );

      // Rolls 200 groups of one enemy each and tells whether any slaver was among them. A failed
      // roll adds no enemy.
      const slaversAt = (standing: number) =>
        Array.from({ length: 200 }, () =>
          EncounterGenerator.rollCombatGroup(
            table,
            1,
            saveWith({ reputation: { [SLAVERS]: standing } }),
            loader,
          ),
        )
          .flatMap((group): readonly EnemyRecord[] => (group.ok ? group.enemies : []))
          .some((enemy) => enemy.factionId === SLAVERS);
      check('a truce keeps a faction away', !slaversAt(90_000));
      // Neutral and hostile standings must both let slavers appear.
      check('nothing less does', slaversAt(0) && slaversAt(-5000));

      // Lists the chances in table order. Combat is added after the slots, so at(-1) is the chance
      // of a fight.
      const chances = (flags: Save['flags'], slots = table.slots) =>
        EncounterGenerator.buildRollTable(slots, saveWith({ flags })).map((entry) => entry._chance);
      // The tolerance absorbs the rounding of floating-point sums.
      const whole = (all: readonly number[]) => Math.abs(all.reduce((sum, one) => sum + one, 0) - 1) < 0.001;
      const boosted = chances({ trackingBoost: { targetId: 'combat', multiplier: 2 } });
      check('the chances make a whole', whole(chances({})) && whole(boosted));
      // The two fallbacks are chosen so that an empty list would fail the check: 0 is not greater
      // than 1.
      check('tracking a fight finds it sooner', (boosted.at(-1) ?? 0) > (chances({}).at(-1) ?? 1));

      const locked = { type: 'locked_chest', chance: 0.7, rerollIf: 'no_party_skill:lockpicking' } as const;
      // Two slots of 0.7 take 1.4, and the chance of a fight stops at 0 instead of falling to
      // -0.4.
      check('slots may take everything', chances({}, [locked, locked]).at(-1) === 0);
      // A copy of the sewers' table keeps its creatures, but both slots need lockpicking, which
      // the miner lacks, so every roll of them is useless.
      const deadEnd: EncounterTable = { ...table, id: DEAD_END, slots: [locked, locked] };
      store.write(`templates/encounter_tables/${DEAD_END}`, deadEnd);
      store.write(`templates/zones/${DEAD_END}`, {
        id: DEAD_END,
        name: 'Dead end',
        encounterTableId: DEAD_END,
      });
      const last = EncounterGenerator.generate(DEAD_END, save, loader);
      // The last-resort fight sets no reaction, unlike a rolled fight, which may have one.
      check('then it comes to a plain fight', last.ok && last.encounterType === 'combat' && !last.reaction);
    });
  } finally {
    // Runs even if a check throws or the table was missing, so the test records do not stay in the
    // store.
    store.remove(`instances/companions/${MINER}`);
    store.remove(`templates/encounter_tables/${DEAD_END}`);
    store.remove(`templates/zones/${DEAD_END}`);
  }
}

export const reportEncounterTests = (result: SelfTestResult): string =>
  selfTestReport('ENCOUNTER TESTS', result);

/*
 * Runs the data layer's own checks and turns the outcome into a report. Each group function
 * receives `check` and calls it with a label and a boolean; `selfTest` gathers these into one
 * result, which `report` formats. The loader, modifier and world groups read seeded records, and
 * the patcher group needs the patch that seeding registers, so the store has to be filled before a
 * run. The saver group writes to the same store, and its test save stays there afterwards.
 */
import { repTier } from '../reputation';
import { type Check, type SelfTestResult, selfTest, selfTestReport } from '../selfTest';
import type { CompanionInstance, Save } from '../types';
import { isFields } from './fields';
import { Loader } from './loader';
import { Merger } from './merger';
import { Modifiers } from './modifiers';
import { Patcher } from './patcher';
import { Saver } from './saver';
import { DataStore } from './store';
import { Validator } from './validator';

/**
 * The smallest ability that passes, with just the four required fields. The failing cases mostly
 * change one field of it, so that field alone can be the cause.
 */
const ABILITY = { id: 'test_ability', name: 'Test', targeting: 'self', effects: [{ type: 'buff' }] };
/**
 * Shared starting point of the saver, merger and modifier checks. They rely on it staying
 * unchanged, since each modifier is expected to return a new save.
 */
const SAVE: Save = {
  saveId: 'test_save_01',
  _version: 1,
  timestamp: '',
  party: [],
  quests: {},
  inventory: [],
};

function checkValidator(check: Check): void {
  const valid = (kind: string, record: unknown) => Validator.validateNamed(record, kind).valid;
  const passive = {
    ...ABILITY,
    passive: true,
    trigger: 'always',
    effects: [{ type: 'stat_mod', multiplier: 0.25 }],
  };
  // Empty `baseStats` and `abilities` are enough, because the schema asks for their presence and
  // type but sets no minimum length. The null `currencyDrop` passes because its schema is wrapped
  // in `orNull`.
  const creature = {
    id: 'a',
    name: 'A',
    baseStats: {},
    aiProfile: 'neutral',
    abilities: [],
    currencyDrop: null,
  };
  check('Validator: a whole ability passes', valid('ability', ABILITY));
  check('Validator: an ability with an id alone fails', !valid('ability', { id: 'test_ability' }));
  check(
    'Validator: an unknown targeting fails',
    !valid('ability', { ...ABILITY, targeting: 'invalid_target' }),
  );
  // The id pattern takes lowercase letters, digits and underscores, so the capitals, the space and
  // the exclamation mark all break it.
  check('Validator: an id with other characters fails', !valid('ability', { ...ABILITY, id: 'Bad ID!' }));
  check('Validator: a negative cooldown fails', !valid('ability', { ...ABILITY, cooldown: -1 }));
  check('Validator: a passive ability passes', valid('ability', passive));
  check('Validator: a creature may carry no money', valid('enemy', creature));
}

/**
 * Loads one sample or more of several families. Results are read through optional chains, so a
 * record that fails to load turns the checks on its contents false and the run goes on.
 */
function checkLoader(check: Check): void {
  const ability = Loader.load('templates/abilities/ability_alpha', 'ability');
  check('Loader: an ability loads', ability.ok);
  check('Loader: its tags are a list', Array.isArray(ability.data?.tags));
  check('Loader: it keeps its id', ability.data?.id === 'ability_alpha');
  const missing = Loader.load('templates/abilities/nonexistent', 'ability');
  check('Loader: a missing record fails', !missing.ok);
  // Joining the list also proves that this is the only error, since a second one would lengthen
  // the text.
  check(
    'Loader: the failure names the key',
    missing.errors.join() === 'File not found: templates/abilities/nonexistent',
  );
  const abilities = Loader.loadAll('templates/abilities/', 'ability');
  // A lower bound, so more abilities can be added without touching this check; seed.test.ts pins
  // the exact four.
  check('Loader: a family loads whole', abilities.ok && abilities.items.length >= 4);
  check('Loader: a buff loads', Loader.load('templates/buffs/buff_dot_alpha', 'buff').ok);
  check('Loader: a companion loads', Loader.load('templates/companions/companion_unit_01', 'companion').ok);
  check('Loader: an item loads', Loader.load('templates/items/item_test_sword', 'item').ok);
  check('Loader: a trait loads', Loader.load('templates/traits/trait_nervous', 'trait').ok);
  const member = Loader.load('instances/companions/instance_unit_01', 'companionInstance').data;
  // The fallback to an empty object makes a failed load count 0 slots instead of throwing.
  check('Loader: a member has gear slots', Object.keys(member?.gear ?? {}).length === 20);
  check('Loader: a member has skills', isFields(member?.skills));
  // seed.test.ts expects both checks on this creature to fail, as it does for the encounter table
  // below, so adding either record means updating the expected list there.
  const grunt = Loader.load('templates/enemies/enemy_test_grunt', 'enemy');
  check('Loader: a creature loads', grunt.ok);
  check('Loader: a creature has loot', Array.isArray(grunt.data?.loot));
  const table = Loader.load('templates/encounter_tables/encounter_test_plains', 'encounterTable');
  check('Loader: an encounter table loads', table.ok);
  check('Loader: a dialogue loads', Loader.load('templates/dialogues/dlg_under_rath_intro', 'dialogue').ok);
  check('Loader: a speaker loads', Loader.load('templates/speakers/vuza_riruvi', 'speaker').ok);
  check('Loader: a faction loads', Loader.load('templates/factions/rath_colonial_authority', 'faction').ok);
}

function checkSaver(check: Check): void {
  check('Saver: a valid save is stored', Saver.saveSave(SAVE).ok);
  check('Saver: it stands under its id', DataStore.exists('saves/save_test_save_01'));
  // Saving again is what gives the backup a predecessor: `Saver.save` copies the record under the
  // key to `.backup` before it writes the new one.
  Saver.saveSave(SAVE);
  check('Saver: the previous copy is kept', DataStore.exists('saves/save_test_save_01.backup'));
  // The record has nothing but a `saveId`. `Saver.save` returns on the validation errors before it
  // reaches the store, so nothing is written under this key.
  check('Saver: an invalid save is refused', !Saver.save('saves/save_bad', { saveId: 'bad' }, 'save').ok);
}

function checkPatcher(check: Check): void {
  // All five operations start from this one record, so each must work on a copy; a change in place
  // would spoil the checks after it.
  const record = { name: 'Before', oldField: 1, list: ['a'] };
  const set = Patcher.applyOp(record, { _op: 'set', path: 'name', value: 'After' });
  check('Patcher: set changes a copy', set.name === 'After' && record.name === 'Before');
  const removed = Patcher.applyOp(record, { _op: 'delete', path: 'oldField' });
  check('Patcher: delete removes a field', !('oldField' in removed));
  const renamed = Patcher.applyOp(record, { _op: 'rename', path: 'oldField', to: 'newField' });
  check('Patcher: rename moves a field', renamed.newField === 1 && !('oldField' in renamed));
  const merged = Patcher.applyOp(record, { _op: 'merge', value: { extra: true } });
  check('Patcher: merge adds fields', merged.extra === true && merged.name === 'Before');
  const { list } = Patcher.applyOp(record, { _op: 'append', path: 'list', value: 'b' });
  // Compared as text, because two arrays with equal contents are still different objects to `===`.
  check('Patcher: append adds at the end', JSON.stringify(list) === '["a","b"]');
  // Uses the patch from 1 to 2 that seeding registers; without it this would fail just like
  // version 99 below.
  const migrated = Patcher.migrate({ _version: 1 }, 2);
  check(
    'Patcher: a record of version 1 becomes version 2',
    '_version' in migrated.data && migrated.data._version === 2,
  );
  check('Patcher: and gains a flavor', 'flavor' in migrated.data);
  const stuck = Patcher.migrate({ _version: 99 }, 100);
  check('Patcher: without a patch it fails', stuck.errors.join() === 'No patch found to migrate from v99');
}

function checkMerger(check: Check): void {
  const base = { a: 1, b: { x: 10, y: 20 }, c: [1, 2, 3] };
  // Records are merged field by field and lists are not: `b` becomes x 99 with y still 20, while
  // `c` becomes [4, 5] and the old 3 is gone.
  const merged = Merger.deepMerge(base, { b: { x: 99 }, c: [4, 5], d: 'new' });
  const inner = isFields(merged.b) ? merged.b : {};
  check('Merger: a field that is not overridden stays', merged.a === 1);
  check('Merger: an inner field is overridden', inner.x === 99);
  check('Merger: its neighbor stays', inner.y === 20);
  check('Merger: a list is replaced', JSON.stringify(merged.c) === '[4,5]');
  check('Merger: a new field joins', merged.d === 'new');
  check('Merger: null removes a field', !('a' in Merger.deepMerge(base, { a: null })));
  // The two saves differ in timestamp and playtime only, so the merged playtime tells which one
  // won: 10 for the older, 20 for the newer.
  const older: Save = { ...SAVE, timestamp: '2024-01-01T00:00:00.000Z', playtime: 10 };
  const newer: Save = { ...SAVE, timestamp: '2024-06-01T00:00:00.000Z', playtime: 20 };
  check('Merger: the newer save wins', Merger.mergeSaves(older, newer).merged.playtime === 20);
  // Naming a side overrules the timestamps, so the older save wins here.
  check('Merger: or the one that is named', Merger.mergeSaves(older, newer, 'left').merged.playtime === 10);
  const conflicts = Merger.detectConflicts({ hp: 100, name: 'same' }, { hp: 200, name: 'same' });
  check('Merger: equal fields are no conflict', conflicts.length === 1);
  check('Merger: a conflict names its field', conflicts[0]?.field === 'hp');
}

function checkModifiers(check: Check): void {
  const standing = (save: Save) => save.reputation?.faction_test;
  // The standing goes from 0 to 25, then to 25 + 99,999 = 100,024. Taking off 999,999 would give
  // -899,975, which is held at the floor of -420,000.
  const liked = Modifiers.addReputation(SAVE, 'faction_test', 25);
  const adored = Modifiers.addReputation(liked, 'faction_test', 99_999);
  check('Modifiers: a standing begins at 0', standing(liked) === 25);
  check('Modifiers: it has no ceiling', standing(adored) === 100_024);
  check(
    'Modifiers: it has a floor',
    standing(Modifiers.addReputation(adored, 'faction_test', -999_999)) === -420_000,
  );
  check('Modifiers: the first change sets a flag', liked.flags?.first_reputation === true);
  check(
    'Modifiers: a talent school advances',
    Modifiers.advanceTalent(SAVE, 'fire', 3).talentSchools?.fire === 3,
  );

  const member: CompanionInstance | null = Loader.load(
    'instances/companions/instance_unit_01',
    'companionInstance',
  ).data;
  // The guard keeps null when the member did not load, so the checks below fail without calling
  // the modifier on nothing. The joined list equals one id only if the member had learned nothing
  // before.
  const learned = member && Modifiers.learnAbility(member, 'ability_beta');
  check('Modifiers: an ability is learned', learned?.learnedAbilities.join() === 'ability_beta');
  // Compares identity, not contents: when there is nothing to add, the modifier must hand back the
  // very same object. The trait and codex checks rest on the same rule.
  check(
    'Modifiers: but only once',
    learned !== null && Modifiers.learnAbility(learned, 'ability_beta') === learned,
  );
  const marked = member && Modifiers.addTrait(member, 'trait_nervous');
  check('Modifiers: a trait is added', marked?.acquiredTraits.join() === 'trait_nervous');
  check(
    'Modifiers: and only once',
    marked !== null && Modifiers.addTrait(marked, 'trait_nervous') === marked,
  );

  // The save starts with no quests, so marking the objective also has to create the quest's entry.
  // The mark is first `true`; completing the quest then puts the count 3 in its place.
  const objective = Modifiers.completeObjective(SAVE, 'quest_test_01', 'obj_kill_grunts');
  const quest = Modifiers.completeQuest(objective, 'quest_test_01').quests.quest_test_01;
  check(
    'Modifiers: an objective is marked',
    objective.quests.quest_test_01?.objectives.obj_kill_grunts === true,
  );
  check('Modifiers: a finished quest has its counts', quest?.objectives.obj_kill_grunts === 3);
  check('Modifiers: and is complete', quest?.completed === true);

  const five = Modifiers.addToInventory(SAVE, 'item_test_scrap', 5);
  // Built from `five`, so 5 + 3 = 8 in a single stack. `five` is checked only after this call and
  // must still show 5.
  const eight = Modifiers.addToInventory(five, 'item_test_scrap', 3);
  check('Modifiers: items make a stack', five.inventory.length === 1 && five.inventory[0]?.qty === 5);
  check('Modifiers: the stack grows', eight.inventory.length === 1 && eight.inventory[0]?.qty === 8);
  // The value is an object, to show that flags are not limited to booleans.
  const flagged = Modifiers.setFlag(SAVE, 'route', { zone: 'plains' });
  check('Modifiers: a flag holds any value', isFields(flagged.flags?.route));
  check(
    'Modifiers: a cleared flag is gone',
    !('route' in (Modifiers.clearFlag(flagged, 'route').flags ?? {})),
  );
  const fired = Modifiers.codexFire(SAVE, 'met_test');
  check(
    'Modifiers: a codex flag fires once',
    fired.flags?.met_test === true && Modifiers.codexFire(fired, 'met_test') === fired,
  );
}

/**
 * Tries one standing for each of five tiers. -60,001 is the first whole number below -60,000, so
 * it tests the edge of the lowest of them.
 */
function checkStandings(check: Check): void {
  check('Rep tiers: 0 is neutral', repTier(0).key === 'neutral');
  check('Rep tiers: 30,000 is friendly', repTier(30_000).key === 'friendly');
  check('Rep tiers: 90,000 is honored', repTier(90_000).key === 'honored');
  check('Rep tiers: 420,000 is exalted', repTier(420_000).key === 'exalted');
  check('Rep tiers: below -60,000 is hated', repTier(-60_001).key === 'hated');
}

function checkWorld(check: Check): void {
  // When the table does not load, the five checks on it all turn false, since `undefined` is
  // neither a list nor equal to 2.
  const table = Loader.load('templates/encounter_tables/encounter_test_plains', 'encounterTable').data;
  check('Encounter table has a combat pool', Array.isArray(table?.combatPool));
  check('Encounter table has two creatures in it', table?.combatPool.length === 2);
  check('Encounter table has slots', Array.isArray(table?.slots));
  check('Encounter table has exclusive groups', Array.isArray(table?.exclusiveGroups));
  check('Encounter table has a recruit pool', Array.isArray(table?.recruitPool));
  const zone = Loader.load('templates/zones/zone_test_plains', 'zone').data;
  // Strict comparison, so a zone that leaves out `forcedOnly` fails here even though the schema
  // allows it. The queue below must likewise be present and empty.
  check('Zone has free encounters', zone?.forcedOnly === false);
  check('Zone has no forced ones', zone?.forcedEncounterQueue?.length === 0);
}

/** The data layer's self-test, run on the seeded records. */
export const TestSuite = {
  run(): SelfTestResult {
    // The order of the groups is the order of the results. seed.test.ts depends on it for the
    // first line of the report and for the sequence of failures.
    return selfTest((check) => {
      checkValidator(check);
      checkLoader(check);
      checkSaver(check);
      checkPatcher(check);
      checkMerger(check);
      checkModifiers(check);
      checkStandings(check);
      checkWorld(check);
    });
  },

  // Formats a result that was already obtained, so asking for a report does not run the checks or
  // write the test save again.
  report(result: SelfTestResult): string {
    return selfTestReport('DATA LAYER TEST RESULTS', result);
  },
};

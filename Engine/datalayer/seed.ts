/*
 * Fills the store with the game's tables and the built-in samples, then registers the first
 * migration patch. Each JSON table becomes a family of records under `templates/<family>/<id>`,
 * written as it stands, without validation at this point. Tables that mix comments with records
 * are filtered first, and the creature and encounter tables must exist or seeding stops with an
 * error.
 */
import climbing from '../../Data/climbing.json';
import computing from '../../Data/computing.json';
import dialogues from '../../Data/dialogues.json';
import dungeoneering from '../../Data/dungeoneering.json';
import encounters from '../../Data/encounters.json';
import factions from '../../Data/factions.json';
import mobs from '../../Data/mobs.json';
import quests from '../../Data/quests.json';
import speakers from '../../Data/speakers.json';
import swimming from '../../Data/swimming.json';
import trapping from '../../Data/trapping.json';
import { seedCompanions } from '../companions';
import { isFields } from './fields';
import { Patcher } from './patcher';
import { seedSampleCharacters, seedSampleSave, seedSampleWorld } from './samples';
import { DataStore } from './store';

type Table = Readonly<Record<string, unknown>>;

/**
 * An absent table counts as empty and writes nothing, which is why tables that must exist go
 * through `required` first.
 */
function writeTable(family: string, table: Table = {}): void {
  for (const [id, record] of Object.entries(table)) DataStore.write(`templates/${family}/${id}`, record);
}

/** Some tables have comment entries between their records. */
const recordsOf = (table: Table = {}): Table =>
  Object.fromEntries(Object.entries(table).filter(([, record]) => isFields(record)));

function required(table: Table | undefined, name: string): Table {
  if (!table) throw new Error(`The table of ${name} is missing`);
  return table;
}

/** Fills the store at start-up. The order decides in which order families are listed later. */
export const SyntheticData = {
  seed(): void {
    seedSampleCharacters(DataStore);
    writeTable('enemies', required(mobs.mobs, 'creatures'));
    writeTable('traps', dungeoneering.traps);
    writeTable('playertraps', recordsOf(trapping.traps));
    writeTable('terminals', recordsOf(computing.terminals));
    writeTable('climbs', recordsOf(climbing.obstacles));
    writeTable('swims', recordsOf(swimming.obstacles));
    seedSampleWorld(DataStore);
    writeTable('encounter_tables', required(encounters.encounterTables, 'encounters'));
    seedCompanions(DataStore);
    // Where both groups use the same id, the test quest replaces the real one.
    writeTable('quests', { ...quests.realQuests, ...quests.testQuests });
    writeTable('dialogues', dialogues.dialogues);
    writeTable('speakers', speakers.speakers);
    writeTable('factions', factions.factions);
    seedSampleSave(DataStore);
    // This only makes the step from version 1 to 2 known; no stored record is changed here. The
    // self-test's migration check depends on it.
    Patcher.registerPatch({
      fromVersion: 1,
      toVersion: 2,
      _description: "Add 'flavor' field to abilities",
      ops: [{ _op: 'merge', value: { flavor: '' } }],
    });
  },
};

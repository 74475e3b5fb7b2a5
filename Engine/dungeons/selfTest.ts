/*
 * Plays the example zones through the real manager and encounter builder and collects the outcome
 * as named checks. Each stage continues from the save that an earlier one returned, so the order
 * matters and one wrong step can fail several later checks. The zones are stored before the run
 * and removed after it, and the loader has to find what is written to the given store.
 */
import type { Loader, RecordStore } from '../datalayer';
import { type SelfTestResult, selfTest, selfTestReport } from '../selfTest';
import type { Save } from '../types';
import { DungeonEncounterBuilder } from './encounterBuilder';
import { EXAMPLE_DUNGEON_ZONE, EXAMPLE_WING_A } from './examples';
import { DungeonManager, progressOf } from './run';
import { DungeonUI } from './text';

const ZONES = [EXAMPLE_DUNGEON_ZONE, EXAMPLE_WING_A];
const [ZONE, WING] = [EXAMPLE_DUNGEON_ZONE.id, EXAMPLE_WING_A.id];

/**
 * The save that the run starts from. It has no flags, so `progressOf` finds no run until `enter`
 * adds one.
 */
const FRESH: Save = {
  saveId: 'selftest',
  _version: 1,
  timestamp: '',
  currentZone: ZONE,
  party: [],
  quests: {},
  inventory: [],
};

/** Plays through the example dungeon, storing its zones temporarily. */
export function runDungeonTests(store: RecordStore, loader: typeof Loader): SelfTestResult {
  // `DungeonManager` looks up a zone's queue through the loader by id, so the zones must be stored
  // before the first check.
  for (const zone of ZONES) store.write(`templates/zones/${zone.id}`, zone);
  try {
    return selfTest((check) => {
      const entered = DungeonManager.enter(ZONE, FRESH).save;
      check('a run starts at the first step', progressOf(entered)?.queueIndex === 0);
      check('which is a text', DungeonManager.getCurrentEncounter(entered, loader)?.type === 'text');

      const first = DungeonManager.advance(entered, loader);
      check('a played step is left behind', progressOf(first.save)?.queueIndex === 1 && !first.complete);
      // The comparison is by identity: `enter` hands back the very same save when the run is
      // already in this zone.
      check('coming back resumes the run', DungeonManager.enter(ZONE, first.save).save === first.save);
      const second = DungeonManager.advance(first.save, loader);
      // The index goes from 1 to 2 with the second call. The third finds the fork on step 2, so it
      // stores the choices and leaves the index where it is.
      const third = DungeonManager.advance(second.save, loader);
      check('the last step opens two ways', third.fork?.choices.length === 2 && !third.complete);
      check('with labels', progressOf(third.save)?.pendingFork?.labels[0] === 'Left');

      // Choosing `continue` clears the fork and moves the index from 2 to 3, the length of the
      // queue, which is what `isComplete` looks for.
      const onward = DungeonManager.chooseFork('continue', third.save).save;
      check('going on passes the fork', progressOf(onward)?.queueIndex === 3);
      check('and here there is nothing behind it', DungeonManager.isComplete(onward, loader));

      // Starts again from `third.save`, so both branches are tried from the same fork.
      const wing = DungeonManager.chooseFork(WING, third.save);
      check('a wing is a zone of its own', wing.enteredZone === WING && wing.save.currentZone === WING);
      check('played from its first step', progressOf(wing.save)?.queueIndex === 0);
      // The wing has two steps: the first call moves to index 1, the second reaches 2, the length
      // of the queue, and drops the progress flag.
      const left = DungeonManager.advance(DungeonManager.advance(wing.save, loader).save, loader);
      check('its last step ends the run', left.complete && progressOf(left.save) === null);

      const out = DungeonManager.exit(third.save, 'colonial_sewers').save;
      check('leaving ends the run', progressOf(out) === null && out.currentZone === 'colonial_sewers');
      check('a dungeon is known as one', DungeonUI.isInDungeon(entered, loader));
      check('other zones are not', !DungeonUI.isInDungeon(out, loader));

      const text = DungeonEncounterBuilder.build(
        EXAMPLE_DUNGEON_ZONE.forcedEncounterQueue?.[0],
        ZONE,
        loader,
      );
      check('a text step has its lines', text.ok && text.lines?.length === 2);
      const [fight, boss] = (EXAMPLE_WING_A.forcedEncounterQueue ?? []).map((step) =>
        DungeonEncounterBuilder.build(step, WING, loader),
      );
      // Two roaches and then one are numbered 0, 1 and 2. The set would shrink below three if two
      // of them shared an id.
      const ids = new Set(fight?.ok ? fight.enemies.map(({ instanceId }) => instanceId) : []);
      check('every copy of an enemy is one of its own', ids.size === 3);
      check(
        'a boss step has its words and its loot',
        boss?.ok === true &&
          boss.isBoss === true &&
          boss.introDialogue?.length === 1 &&
          boss.guaranteedLoot?.length === 1,
      );
      // This trap is not among the zones stored above, so its record must already be within the
      // loader's reach.
      const trap = DungeonEncounterBuilder.build({ type: 'trap', trapId: 'sewer_snare_wire' }, ZONE, loader);
      check('a trap step has its trap', trap.ok && trap.trap?.id === 'sewer_snare_wire');
      check('nothing else can be a step', !DungeonEncounterBuilder.build({ type: 'feast' }, ZONE, loader).ok);
    });
  } finally {
    // In `finally`, so the zones go even if a check throws. They are removed, not put back, so
    // their ids must not belong to zones in use.
    for (const zone of ZONES) store.remove(`templates/zones/${zone.id}`);
  }
}

export const reportDungeonTests = (result: SelfTestResult): string => selfTestReport('DUNGEON TESTS', result);

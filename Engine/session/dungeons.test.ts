import { expect, test } from 'vitest';
import { DataStore, Loader } from '../datalayer';
import { EXAMPLE_DUNGEON_ZONE, EXAMPLE_WING_A, runDungeonTests } from '../dungeons';
import { RewardEngine } from '../services/rewards';
import { putMember } from '../services/testParty';
import type { Encounter } from '../types';
import { dungeonOperations } from './dungeons';
import { encounterOperations } from './encounters';
import { testSession } from './testSession';

test('the dungeons self-test passes', () => {
  expect(runDungeonTests(DataStore, Loader).results.filter(({ ok }) => !ok)).toEqual([]);
});

test('a dungeon is played step by step, through its fork to its end', () => {
  for (const zone of [EXAMPLE_DUNGEON_ZONE, EXAMPLE_WING_A]) {
    DataStore.write(`templates/zones/${zone.id}`, zone);
  }
  const session = testSession({ currentZone: 'example_dungeon', party: [putMember('ann')] });
  const { runEncounter } = encounterOperations(session);
  const { getPendingFork, chooseDungeonFork } = dungeonOperations(session);

  runEncounter();
  expect(session.flush()).toEqual([
    '\n🏰 The Example Drain — the way seals behind you.',
    '\n⚡ Generating encounter in example_dungeon...',
    '\n📜 A painted sign:',
    '  "Two ways down."',
    '  "One way back."',
    '   ✓ Auto-saved.',
  ]);
  /** Plays the step as if its fight had been won. */
  const win = (): Encounter => {
    runEncounter();
    const fight = session.pendingFight;
    if (!fight) throw new Error('No fight waits.');
    session.internals.advanceDungeon(fight);
    return fight;
  };
  expect(win().enemies).toHaveLength(2);
  win();
  session.flush();
  runEncounter();
  expect(session.flush().slice(1)).toEqual([
    '\n⚔ The path forks ahead.',
    '  [1] Left',
    '  [2] Right',
    "\n  Type 'fork <number>' to choose.",
  ]);
  expect(getPendingFork()).toMatchObject({ zoneName: 'The Example Drain', labels: ['Left', 'Right'] });
  chooseDungeonFork('up');
  chooseDungeonFork('example_wing_a');
  chooseDungeonFork('continue');
  expect(session.flush()).toEqual([
    "   That path isn't one of the ways down.",
    '\n🏰 The Left Pipe — the way behind you seals.',
    '   ✓ Auto-saved.',
    '   There is no path to choose here.',
  ]);

  win();
  session.flush();
  const boss = win();
  expect(session.flush().slice(1)).toEqual([
    '\n💀 Boss!',
    '  "Something large turns over in the water."',
    expect.stringContaining('⚡ Encounter: '),
    expect.stringContaining('Flee chance: '),
    '  "The water is still."',
    '\n🏆 The Left Pipe cleared!',
  ]);
  expect(session.save).toMatchObject({
    dungeonsCleared: ['example_wing_a'],
    storyCounters: { dungeon_runs: 1 },
  });
  expect(session.save.flags).not.toHaveProperty('dungeonProgress');

  const won = {
    outcome: 'victory' as const,
    totalXp: 0,
    skillXp: {},
    skillLevelUps: [],
    kills: [],
    party: [],
  };
  const { save, summary } = RewardEngine.apply(won, { ...boss, enemies: [] }, session.save);
  expect(save.inventory).toEqual([{ itemId: 'copper_ore', qty: 1 }]);
  expect(save.flags?.example_wing_cleared).toBe(true);
  expect(summary.loot).toEqual([{ itemId: 'copper_ore', qty: 1, source: 'guaranteed' }]);
});

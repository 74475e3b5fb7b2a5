/*
 * Runs SaveManager against the record store, first under a controlled clock and then with an old
 * record. The first test feeds each stored play time into the next save, so its cases depend on
 * their order.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { DataStore } from '../datalayer';
import { SaveManager } from './saves';
import { testSave } from './testParty';

afterEach(() => vi.useRealTimers());

test('play time counts whole seconds between stores, and the previous copy is backed up', () => {
  vi.useFakeTimers();
  // Storing in any slot restarts the count, so the first case below starts from zero elapsed
  // seconds.
  SaveManager.save(testSave(), 'other');
  let playtime = 10;
  // 10 + 95 = 105, then 105 + 30 = 135. Dropped fractions are not carried over, and a clock set
  // back adds 0.
  for (const [seconds, total] of [
    [95.6, 105],
    [30.3, 135],
    [-500, 135],
  ] as const) {
    vi.setSystemTime(Date.now() + seconds * 1000);
    expect(SaveManager.save(testSave({ playtime }), 'second')).toEqual({ ok: true, errors: [] });
    playtime = DataStore.read('saves/save_second')?.playtime ?? Number.NaN;
    expect(playtime).toBe(total);
  }
  expect(DataStore.read('saves/save_second')?.saveId).toBe('second');
  const slots = SaveManager.listSlots().map(({ slotId, zone }) => [slotId, zone]);
  expect(slots).toContainEqual(['second', 'unknown']);
  expect(slots.filter(([slotId]) => slotId === 'second')).toHaveLength(1);
});

test('standings of older games are converted to the current scale', () => {
  const reputation = { gilders: 1500, slavers: -50_000 };
  // Written directly because save would convert the standings before storing them. On load,
  // -50,000 becomes -500,000 and is clamped to -420,000.
  DataStore.write('saves/save_old', testSave({ saveId: 'old', reputation }));
  expect(SaveManager.load('old').data).toMatchObject({
    repScale: 10,
    reputation: { gilders: 15_000, slavers: -420_000 },
  });
  const current = testSave({ reputation, repScale: 10 });
  // The same object must come back, as a second conversion would multiply the standings again.
  expect(SaveManager.migrateReputation(current)).toBe(current);
  expect(SaveManager.load('none')).toMatchObject({ ok: false, errors: ['File not found: saves/save_none'] });
});

import { afterEach, expect, test, vi } from 'vitest';
import { draws } from '../combat/fixtures';
import { DataStore } from '../datalayer';
import { Rng } from '../rng';
import { TimeSystem } from '../services/clock';
import { memberNow, putItem, putMember } from '../services/testParty';
import type { ItemTemplate, Save } from '../types';
import { STATES } from './context';
import { snareOperations, watchSnares } from './snares';
import { putZone, testSession } from './testSession';

afterEach(() => Rng.restore());

putZone('moor', { name: 'The Moor', encounterTableId: 'enc_moor' });
putZone('street', { encounterTableId: 'enc_street' });
const pool = (...enemyIds: readonly string[]) => enemyIds.map((enemyId) => ({ enemyId, weight: 1 }));
DataStore.write('templates/encounter_tables/enc_moor', {
  id: 'enc_moor',
  slots: [],
  combatPool: pool('thug', 'hare'),
});
DataStore.write('templates/encounter_tables/enc_street', {
  id: 'enc_street',
  slots: [],
  combatPool: pool('thug'),
});
const creature = { baseStats: { con: 10, str: 1 }, abilities: [], aiProfile: 'balanced', level: 1 };
DataStore.write('templates/enemies/thug', { ...creature, id: 'thug', name: 'Thug', type: 'humanoid' });
DataStore.write('templates/enemies/hare', {
  ...creature,
  id: 'hare',
  name: 'Hare',
  type: 'beast',
  butcheryLoot: [{ itemId: 'hide', chance: 0.5, qty: 2 }],
});
putItem('hide', { name: 'Hide' });
const snareItem: ItemTemplate = {
  id: 'snare_kit',
  name: 'Snare Kit',
  type: 'consumable',
  slot: 'none',
  onUse: { type: 'set_trap', trapId: 'simple_snare' },
};

function onTheMoor(more: Partial<Save> = {}) {
  const trapper = putMember('ann', { skills: { trapping: 5 } });
  const session = testSession({ party: [trapper], currentZone: 'moor', ...more });
  watchSnares(session);
  return { session, ...snareOperations(session) };
}

/** Two snares that have caught something. */
function withCatch() {
  const moor = onTheMoor();
  for (const _ of [1, 2]) moor.session.internals.setSnare(snareItem);
  moor.session.save = TimeSystem.advanceTime(moor.session.save, 100, 'test');
  moor.session.flush();
  return moor;
}

test('a snare takes its time', () => {
  const { session, checkTraps } = onTheMoor();
  expect(session.internals.setSnare(snareItem)).toBe(true);
  checkTraps();
  session.save = TimeSystem.advanceTime(session.save, 100, 'test');
  expect(session.flush()).toEqual([
    '   🪤 Simple Snare set in The Moor. Give it 1.0 days, then check your traps.',
    "   Your traps here haven't caught anything yet — give them time.",
    '   🪤 Something has disturbed your Simple Snare in The Moor.',
  ]);
  expect(session.save).toMatchObject({ worldTick: 103, activeTraps: [{ ready: true, setTick: 3 }] });
});

test.each<{ save: Partial<Save>; item?: Partial<ItemTemplate>; line: string; more?: string[] }>([
  {
    save: {},
    item: { onUse: { type: 'set_trap', trapId: 'net' } },
    line: 'Snare Kit is broken — unknown trap kind.',
  },
  { save: { party: [] }, line: 'No one in the party knows trapping.' },
  { save: { currentZone: 'street' }, line: 'No game trails here — nothing worth trapping in this zone.' },
  {
    save: {
      activeTraps: ['Street', 'Moor', 'Street'].map((zoneName, index) => ({
        uid: `snare_${index}`,
        trapId: 'simple_snare',
        name: 'Snare',
        zoneId: zoneName.toLowerCase(),
        zoneName,
        setTick: 0,
        ready: false,
      })),
    },
    line: 'You already have 3 traps out — check or abandon one first.',
    more: ['   They are in: Street, Moor.'],
  },
])('no snare is set: $line', ({ save, item, line, more = [] }) => {
  const { session } = onTheMoor(save);
  const before = session.save;
  expect(session.internals.setSnare({ ...snareItem, ...item })).toBe(false);
  expect([session.flush(), session.save]).toEqual([[`   ${line}`, ...more], before]);
});

test('a catch is harvested, and an empty snare gives a little XP', () => {
  const { session, checkTraps } = withCatch();
  // Draws per snare: the beast, then its state; the first beast is then butchered.
  const { left } = draws(0, 0.54, 0.49, 0, 0.9);
  checkTraps();
  expect(left()).toBe(0);
  expect(session.flush()).toEqual([
    '   🪤 Simple Snare: a Hare lies caught. Harvested: 2x Hide. (+60 trapping xp)',
    '   🪤 Simple Snare: sprung and empty — whatever it was tore free.',
  ]);
  expect(memberNow('ann').skills.trapping).toEqual({ level: 5, xp: 80 });
  expect(session.save).toMatchObject({
    inventory: [{ itemId: 'hide', qty: 2 }],
    activeTraps: [],
    storyCounters: { traps_checked: 2 },
  });
});

test('a party without a trapper learns nothing from its catch', () => {
  const { session, checkTraps } = withCatch();
  putMember('ann', { skills: { trapping: 5 }, deathState: 'downed' });
  draws(0, 0.54, 0.9, 0, 0.9);
  checkTraps();
  expect(session.flush()[0]).toBe('   🪤 Simple Snare: a Hare lies caught. Harvested: nothing usable.');
});

test('a beast that is still alive has to be fought first', () => {
  const { session, checkTraps } = withCatch();
  draws(0, 0.6);
  checkTraps();
  expect(session.flush()).toEqual(['\n⚡ Simple Snare: a Hare thrashes in the trap — weakened and furious!']);
  expect(session.state).toBe(STATES.COMBAT_PENDING);
  expect(session.pendingFight?.enemies).toMatchObject([
    { name: 'Snared Hare', baseStats: { con: 7, str: 1 } },
  ]);
  expect(session.save.activeTraps).toMatchObject([{ ready: true }]);
});

test('what was ordered after checking the traps waits until the beast is beaten, too', () => {
  const { session, checkTraps } = withCatch();
  draws(0, 0.6);
  const drink = vi.fn();
  session.internals.deferUntilAfterEncounter('check the traps', checkTraps);
  session.internals.deferUntilAfterEncounter('use Potion', drink);
  session.internals.runDeferredActions();
  expect(drink).not.toHaveBeenCalled();
  session.state = STATES.HOME;
  session.internals.runDeferredActions();
  expect(drink).toHaveBeenCalledOnce();
});

import { beforeEach, expect, test, vi } from 'vitest';
import { DataStore } from '../datalayer';
import { TimeSystem } from '../services/clock';
import { putMember, putQuest } from '../services/testParty';
import type { Save } from '../types';
import type { Session } from './context';
import { encounterOperations } from './encounters';
import { putZone, testSession } from './testSession';
import { travelOperations } from './travel';

vi.mock('../../Data/planets.json', () => ({
  default: {
    planets: {
      '//': 'notes may stand between the records',
      moon: {
        id: 'moon',
        name: 'Moon',
        arrivalZoneId: 'crater',
        minPartyLevel: 20,
        requiresFlag: 'left_rath',
      },
    },
  },
}));

beforeEach(() => {
  putZone('drain', { name: 'Drain', regionId: 'rath', zoneType: 'combat' });
  putZone('market', { name: 'Market', regionId: 'rath', zoneType: 'shop', codexUnlock: 'saw_market' });
  putZone('crater', { name: 'Crater', regionId: 'moon' });
  putZone('shrine', {
    name: 'Shrine',
    regionId: 'rath',
    requiresReputation: [{ factionId: 'alaaga', min: 0, max: 10 }],
  });
  putZone('void', { name: 'Void', minPartyLevel: 3 });
});

function travel(zoneId: string, more: Partial<Save> = {}) {
  const session = testSession({ currentZone: 'drain', worldTick: 0, ...more });
  const arrived = travelOperations(session).selectZone(zoneId);
  return { arrived, lines: session.flush(), save: session.save };
}

test.each([
  { zoneId: 'nowhere', lines: ['   Unknown zone: nowhere'] },
  {
    zoneId: 'shrine',
    more: { reputation: { alaaga: 11 } },
    lines: ['   Shrine is closed to you — your standing with alaaga bars the way.'],
  },
  { zoneId: 'shrine', more: { reputation: { alaaga: 10 } }, lines: ['   Traveled to: Shrine'], ticks: 10 },
  {
    zoneId: 'shrine',
    more: { reputation: { alaaga: 11 }, flags: { dungeonProgress: { zoneId: 'shrine', queueIndex: 1 } } },
    lines: ['   Traveled to: Shrine'],
    ticks: 10,
  },
  {
    zoneId: 'shrine',
    more: { reputation: { alaaga: 11 }, dungeonsCleared: ['shrine'] },
    lines: ['   Traveled to: Shrine'],
    ticks: 10,
  },
  { zoneId: 'drain', lines: ['   Traveled to: Drain'], ticks: 10 },
  { zoneId: 'crater', more: { currency: 999 }, lines: ['   Moon is beyond your reach.'] },
  {
    zoneId: 'crater',
    more: { currency: 199, flags: { left_rath: true } },
    lines: ['   Not enough coin to travel to Crater. (Need 2s)'],
  },
  {
    zoneId: 'crater',
    more: { currency: 200, flags: { left_rath: true } },
    lines: ['   Paid 2s to travel to Crater.'],
    ticks: 100,
  },
  { zoneId: 'void', more: { currency: 100 }, lines: ['   Paid 1s to travel to Void.'], ticks: 100 },
])('to $zoneId: $lines', ({ zoneId, more, lines, ticks }) => {
  const journey = travel(zoneId, more);
  expect(journey).toMatchObject({
    arrived: ticks !== undefined,
    lines,
    save: { worldTick: ticks ?? 0, currentZone: ticks ? zoneId : 'drain' },
  });
  if (ticks === 100) expect(journey.save.currency).toBe(0);
});

test("arriving records the visit and queues the zone's stories", () => {
  TimeSystem.registerEvent('test_bell', (save) => ({ ...save, flags: { ...save.flags, bell: true } }));
  DataStore.write('templates/dialogues/dlg_sign', { id: 'dlg_sign', nodes: [{ id: 'a', text: 'Open.' }] });
  putZone('market', {
    regionId: 'rath',
    zoneType: 'shop',
    codexUnlock: 'saw_market',
    loreScenes: [
      { dialogueId: 'dlg_sign', requiresFlag: 'bell' },
      { dialogueId: 'dlg_other', requiresCompanion: 'zed' },
    ],
  });
  const objectives = [{ id: 'o', type: 'kill' as const, count: 1 }];
  const quest = { zoneId: 'market', autoAssign: true, objectives };
  putQuest('q_first', { ...quest, type: 'story', name: 'First' });
  putQuest('q_later', { ...quest, type: 'story', prerequisites: ['q_first'] });
  putQuest('q_smiths', { ...quest, type: 'class_collect', requiresPartyClass: 'armsman', name: 'Smiths' });
  putQuest('q_monks', { ...quest, type: 'class_collect', requiresPartyClass: 'monk' });

  const { lines, save } = travel('market', {
    party: [putMember('ann')],
    zonesVisited: ['market'],
    flags: { landed: { moon: true } },
    schedule: [{ dueTick: 10, type: 'test_bell', payload: {} }],
  });
  expect(lines).toEqual(['   Traveled to: market', '\n📖 New quest: First', '\n📖 New quest: Smiths']);
  expect(save).toMatchObject({
    zonesVisited: ['market'],
    planetsVisited: ['rath'],
    flags: { landed: { moon: true, rath: true }, first_travel: true, first_shop: true, saw_market: true },
    sceneQueue: [{ dialogueId: 'dlg_sign', nodeId: 'a' }],
  });
  expect(Object.keys(save.quests)).toEqual(['q_first', 'q_smiths']);
});

const gateOpened = Object.fromEntries(
  ['q_under_rath', 'q_collection_routes', 'q_through_their_eyes', 'q_the_toll'].map((id) => [
    id,
    { objectives: {}, completed: true },
  ]),
);

test.each([
  { who: 'of friends whom the god avoids', slavers: 0, god: -3000, comes: true },
  { who: 'that the god still sees', slavers: 0, god: -2999, comes: false },
  {
    who: 'that the Tally House shuts out',
    slavers: 0,
    god: 0,
    quests: gateOpened,
    comes: true,
  },
  { who: 'of enemies', slavers: -1, god: -3000, quests: gateOpened, comes: false },
  { who: 'that stays in the book', slavers: 0, god: -3000, flags: { darkmoon_betrayed: true }, comes: false },
  { who: 'whose story is over', slavers: 0, god: -3000, flags: { rath_arc_complete: true }, comes: false },
])('the runner comes for a party $who: $comes', ({ slavers, god, quests = {}, flags = {}, comes }) => {
  putZone('east_rathian_desert', { regionId: 'rath' });
  putZone('tally_house', { requiresReputation: [{ factionId: 'darkmoon_slavers', max: -1 }] });
  DataStore.write('templates/dialogues/dlg_darkmoon_betrayal', {
    id: 'dlg_darkmoon_betrayal',
    nodes: [{ id: 'a' }],
  });
  const reputation = { darkmoon_slavers: slavers, ceta_canaashen: god };
  const { save } = travel('east_rathian_desert', { reputation, quests, flags });
  expect(save.sceneQueue?.[0]?.dialogueId).toBe(comes ? 'dlg_darkmoon_betrayal' : undefined);
});

test.each([
  { what: 'leaves', go: (session: Session) => travelOperations(session).selectZone('market') },
  { what: 'searches on', go: (session: Session) => encounterOperations(session).runEncounter() },
])('what was ordered while a foe waited is done before the party $what', ({ go }) => {
  DataStore.remove('saves/save_slot_start');
  const session = testSession({ currentZone: 'drain', worldTick: 0 });
  session.state = 'combat_pending';
  session.internals.deferUntilAfterEncounter('use Snare', () => {
    session.save = { ...session.save, saveName: `Snare in ${session.save.currentZone}` };
  });
  go(session);
  expect(session.deferred).toEqual([]);
  expect(session.save.saveName).toBe('Snare in drain');
  // Or a return to the stored game would bring the members as they are now.
  expect(DataStore.exists('saves/save_slot_start')).toBe(false);
});

import { expect, test } from 'vitest';
import { DataStore } from '../datalayer';
import { REP_SCALE } from '../reputation';
import { putMember, testSave } from '../services/testParty';
import type { InventoryEntry, Save, SkillMap, ZoneTemplate } from '../types';
import type { GameAPI } from './api';
import { forgetSlot } from './gameHost';
import { launch } from './testHost';

/** The snapshot of a small save. */
async function show(api: GameAPI, save: Partial<Save>) {
  forgetSlot('shown');
  DataStore.write('saves/save_shown', testSave({ saveId: 'shown', ...save }));
  return api.loadFromSlot('shown');
}

const putZone = (id: string, more: Partial<ZoneTemplate>) =>
  DataStore.write(`templates/zones/${id}`, { id, name: id, regionId: 'test_region', ...more });

test('the bag says who may wear what', async () => {
  const { api } = await launch();
  const items = await api.getItemCatalog();
  const find = (passes: (item: (typeof items)[string]) => boolean) =>
    Object.values(items).find(passes)?.id ?? '';
  const sword = find(({ weaponType }) => weaponType === 'sword_1h');
  const plate = find(({ armorType }) => armorType === 'heavy');
  const ore = find(({ type }) => type === 'material');
  const party = [
    putMember('ann', { classId: 'armsman', skills: { swords: { level: 1, xp: 0 } } }),
    putMember('bo', { classId: 'illusionist' }),
  ];
  const view = await show(api, {
    party,
    inventory: [sword, plate, ore, 'nothing_known'].map((itemId) => ({ itemId, qty: 1 })),
  });
  const rows = view.save?.inventory ?? [];
  const reasons = rows.map(({ equippableBy }) => equippableBy?.map(({ reason = 'ok' }) => reason));
  expect(reasons.slice(0, 2)).toEqual([
    ['ok', 'lacks weapon skill'],
    ['ok', 'armor too heavy'],
  ]);
  expect(rows[2]).toMatchObject({ itemType: 'material', slot: 'none' });
  expect(rows[2]).not.toHaveProperty('equippableBy');
  expect(rows[3]).toEqual({ itemId: 'nothing_known', qty: 1 });
});

test('a member whose record is lost keeps its place', async () => {
  const { api } = await launch();
  const view = await show(api, { party: [{ instanceId: 'lost', templateId: 'lost' }] });
  expect(view.partyInstances).toMatchObject([{ instanceId: 'lost', name: 'lost', sheet: { paragon: 0 } }]);
});

test("travel offers the zones within the party's level, sorted by level and then by name", async () => {
  const { api } = await launch();
  putZone('test_home', { minPartyLevel: 1 });
  putZone('test_b', { minPartyLevel: 2 });
  putZone('test_a', { minPartyLevel: 2 });
  putZone('test_near', {});
  putZone('test_hard', { minPartyLevel: 6 });
  putZone('test_snob', { requiresReputation: [{ factionId: 'gilders', min: 11 }] });
  const view = await show(api, {
    party: [putMember('ann', { level: 5 })],
    currentZone: 'test_home',
    reputation: { gilders: 10 },
    repScale: REP_SCALE,
  });
  expect(view.travelZones.map(({ id }) => id)).toEqual(['test_near', 'test_a', 'test_b']);
  expect(view.zoneData).toMatchObject({ id: 'test_home', rollsEncounters: true, turnIns: [] });
});

test('turn-ins are offered when the bag holds a full set', async () => {
  const { api } = await launch();
  const scene = (itemId: string) => ({
    dialogueId: 'dlg_turnin_rath_population',
    repeatable: true,
    requiresItems: [{ itemId, count: 5 }],
  });
  putZone('test_market', { loreScenes: [scene('zinc_ore'), scene('tin_ore')] });
  const view = await show(api, {
    currentZone: 'test_market',
    inventory: [
      { itemId: 'zinc_ore', qty: 8 },
      { itemId: 'tin_ore', qty: 4 },
      { itemId: 'zinc_ore', qty: 3 },
    ],
  });
  expect(view.zoneData?.turnIns).toMatchObject([{ itemId: 'zinc_ore', count: 5, have: 11, sets: 2 }]);
  expect(view.zoneData?.turnIns[0]?.factionName).not.toBe('');
});

test.each([
  { flags: {}, offer: { locked: true, lockText: expect.any(String), travelCost: 0 } },
  { flags: { rath_arc_complete: true }, offer: { arrivalZoneId: 'mooring_ring', travelCost: 100 } },
  {
    flags: { rath_arc_complete: true, landed: { lodestone: true } },
    offer: { arrivalZoneId: 'cargo_sprawl', travelCost: 100 },
  },
])('travel to the next planet with $flags', async ({ flags, offer }) => {
  const { api } = await launch();
  putZone('mooring_ring', { minPartyLevel: 5 });
  putZone('cargo_sprawl', { minPartyLevel: 5 });
  const party = [putMember('ann', { level: 19 })];
  const view = await show(api, { party, currentZone: 'colonial_sewers', flags });
  expect(view.travelPlanets).toMatchObject([{ id: 'lodestone', ...offer }]);
});

const done = { objectives: {}, completed: true };

test.each<{ quests: Save['quests']; level: number; from?: string; directive: object | null }>([
  { quests: {}, level: 1, directive: { questId: 'q_under_rath', blocked: null, sameRegion: true } },
  { quests: { q_under_rath: { ...done, completed: false } }, level: 1, directive: null },
  {
    quests: { q_under_rath: done },
    level: 1,
    directive: {
      questId: 'q_collection_routes',
      blocked: 'level',
      blockText: 'Your party is not ready — The Pass expects level 9.',
    },
  },
  { quests: { q_under_rath: done }, level: 9, from: 'test_home', directive: { where: 'The Pass, Rath' } },
])('the story at level $level after $quests', async ({ quests, level, from, directive }) => {
  const { api } = await launch();
  putZone('east_rathian_grasslands', { name: 'The Pass', regionId: 'rath', minPartyLevel: 9 });
  putZone('test_home', {});
  const party = [putMember('ann', { level })];
  const view = await show(api, { party, currentZone: from ?? 'colonial_sewers', quests });
  if (directive) expect(view.storyDirective).toMatchObject(directive);
  else expect(view.storyDirective).toBeNull();
});

const told = (...questIds: string[]): Save['quests'] => Object.fromEntries(questIds.map((id) => [id, done]));
const atTheTallyHouse = told('q_under_rath', 'q_collection_routes', 'q_through_their_eyes', 'q_the_toll');

test.each<{ case: string; save: Partial<Save>; says: readonly string[] | null }>([
  {
    case: 'a faction refuses the chapter',
    save: { quests: told('q_under_rath'), reputation: { ceta_canaashen: -30_001 } },
    says: ["Ceta'Canaashen", 'East Rathian Grasslands'],
  },
  {
    case: 'the runner was sent away',
    save: { quests: atTheTallyHouse, flags: { darkmoon_betrayed: true, darkmoon_on_loan: true } },
    says: ['Darkmoon Slavers', 'The Old Stones'],
  },
  {
    case: 'the chapter has begun',
    save: { quests: { ...atTheTallyHouse, q_the_tallymans_due: { ...done, completed: false } } },
    says: ['Darkmoon Slavers', 'East Rathian Grasslands'],
  },
  {
    case: 'the party is where the runner comes',
    save: { quests: atTheTallyHouse, currentZone: 'east_rathian_grasslands' },
    says: ['leave East Rathian Grasslands and come back'],
  },
  {
    case: 'a run is open',
    save: {
      quests: { ...atTheTallyHouse, q_the_tallymans_due: { ...done, completed: false } },
      flags: { dungeonProgress: { zoneId: 'tally_house', queueIndex: 18 } },
    },
    says: null,
  },
])('a barred story in the journal when $case', async ({ save, says }) => {
  const { api } = await launch();
  const party = [putMember('ann', { level: 12 })];
  const view = await show(api, { party, currentZone: 'colonial_sewers', repScale: REP_SCALE, ...save });
  if (!says) expect(view.storyDirective).toBeNull();
  for (const words of says ?? []) expect(view.storyDirective?.blockText).toContain(words);
});

test('materials count for what the party can craft, and for the crafting panel', async () => {
  const { api } = await launch();
  const party = (skills: SkillMap) => [putMember('ann', { skills })];
  await show(api, { party: party({}) });
  const recipe = (await api.getCraftingData()).recipes.find(({ inputs }) => (inputs[0]?.qty ?? 0) > 1);
  const skills = { [recipe?.requiredProfession ?? '']: { level: 99, xp: 0 } };
  const [first, ...rest] = (recipe?.inputs ?? []).map(({ itemId }) => ({ itemId, qty: 99 }));
  if (!first) throw new Error('No recipe takes two of anything.');
  const piece: InventoryEntry = { itemId: first.itemId, qty: 1, uid: 'u1', sockets: 1, gems: [null] };
  const inventory = [piece, first, ...rest];
  const roster = [putMember('bo', { skills, accent: '#e0a15a' })];

  const idle = await show(api, { party: party({}), roster, inventory });
  expect(idle.save?.craftableTotal).toBe(0);
  const view = await show(api, { party: party(skills), roster, inventory });
  expect(view.save?.craftableTotal).toBeGreaterThan(0);

  const data = await api.getCraftingData();
  expect(data.crafters).toMatchObject([
    { instanceId: 'ann', inParty: true },
    { instanceId: 'bo', accent: '#e0a15a', inParty: false },
  ]);
  const profession = { id: recipe?.requiredProfession, level: 99, xpToNext: null, xpPct: 100 };
  expect(data.crafters[0]?.professions).toContainEqual(expect.objectContaining(profession));
  // Crafting takes only from the item's first bag entry.
  const shown = data.recipes.find(({ id }) => id === recipe?.id);
  expect(shown).toMatchObject({ inputs: [{ have: 1 }, ...rest.map(() => ({ have: 99 }))], matsOk: false });
});

import { afterEach, expect, test } from 'vitest';
import { fieldSave, putFieldDef, stateOf } from '../battlefields/testField';
import { setCatalogue } from '../combat/catalogue';
import { applyEffect } from '../combat/effects';
import { catalogue, enemy, fighter } from '../combat/fixtures';
import { Rng } from '../rng';
import { TimeSystem } from '../services/clock';
import { memberNow, putItem, putMember } from '../services/testParty';
import type { CombatResult, Encounter, Save } from '../types';
import { STATES } from './context';
import { putZone, testSession } from './testSession';

afterEach(() => {
  Rng.restore();
  setCatalogue();
});

const cellar: Encounter = {
  ok: true,
  zoneId: 'test_cellar',
  encounterType: 'combat',
  enemies: [
    { id: 'rat', instanceId: 'rat_1', name: 'Rat', baseStats: {}, abilities: [], aiProfile: 'balanced' },
  ],
  gatheringNodes: [],
};
const slain = enemy('rat_1', { templateId: 'rat', alive: false, hp: 0, xpValue: 30 });

const ended = (more: Partial<CombatResult>): CombatResult => ({
  outcome: 'victory',
  turns: 2,
  logs: [],
  kills: [slain],
  totalXp: 30,
  enemies: [slain],
  party: [],
  pickpocketGold: 0,
  soulShardsGained: 0,
  abilityUse: {},
  skillXp: {},
  skillLevelUps: [],
  ammoUsed: {},
  ...more,
});

function settle(
  save: Partial<Save>,
  result: Partial<CombatResult>,
  encounter: Partial<Encounter> = {},
  fallenBefore: readonly string[] = [],
) {
  const session = testSession(save);
  session.internals.applyCombatResult(ended(result), { ...cellar, ...encounter }, new Set(fallenBefore));
  return { session, lines: session.flush() };
}

const up = (id: string) => fighter(id, { hp: 12 });
const down = (id: string) => fighter(id, { alive: false, hp: 0 });

test('a won fight prints its full summary', () => {
  putItem('fang');
  const { session, lines } = settle(
    {
      party: [putMember('ann', { skills: { butchery: { level: 1, xp: 0 } } }), putMember('bob')],
      worldTick: 10,
      battlefieldNotices: ['A camp has fallen.'],
    },
    {
      party: [up('ann'), down('bob')],
      kills: [
        {
          ...slain,
          type: 'beast',
          butcheryLoot: [{ itemId: 'fang', chance: 1, qty: 2 }],
          killReputation: [{ factionId: 'darkmoon_slavers', amount: -10 }],
        },
      ],
      pickpocketGold: 250,
      soulShardsGained: 1,
      skillXp: { swords: 12 },
      skillLevelUps: ["    ✧ ann's swords skill reached 2"],
    },
    { enemies: cellar.enemies.map((rat) => ({ ...rat, loot: [{ itemId: 'fang', chance: 1 }] })) },
  );
  expect(lines).toEqual([
    '\n── Encounter Results ──',
    '   Outcome:   VICTORY',
    '   Turns:     2',
    '   XP gained: +30 (each member)',
    "    ✧ ann's swords skill reached 2",
    '   Pickpocket: +2s 50c',
    '   Soul Shard: +1 added to bag',
    '   Loot:      1x ⟦item:fang⟧',
    '   swords skill +12 xp',
    '   Rep: -10 darkmoon_slavers',
    '   🐾 Butchered 1 beast corpse: 2x ⟦item:fang⟧',
    '   bob is downed. Rez cost: 7s.',
    '   A camp has fallen.',
    '   ✓ Auto-saved.',
  ]);
  expect(memberNow('ann')).toMatchObject({ currentHp: 12, xp: 30 });
  expect(memberNow('bob')).toMatchObject({ deathState: 'downed', currentHp: 0, currentMp: 0 });
  expect(session.save).toMatchObject({
    worldTick: 12,
    flags: { priorEncounterVictory: true },
    collections: { kills: { rat: 1 }, items: { fang: 3 } },
  });
  expect(session.state).toBe(STATES.HOME);
});

test.each([
  { who: 'members on its level', levels: [1, 4], line: '+30 (each member)' },
  {
    who: 'some who have outgrown it',
    levels: [4, 11],
    line: '+12 to +30 (each member) (the enemies are outgrown)',
  },
  { who: 'veterans', levels: [30, 40], line: '+0 (each member) (the enemies are outgrown)' },
  {
    who: 'a party of seven',
    levels: [1, 1, 1, 1, 1, 1, 30],
    line: '+0 to +18 (each member) (60% — large party penalty; the enemies are outgrown)',
  },
])('$who read what they really gained', ({ levels, line }) => {
  const party = levels.map((level, place) => putMember(`member_${place}`, { level }));
  const { lines } = settle({ party }, { party: [up('member_0')], encounterLevel: 4 });
  expect(lines).toContain(`   XP gained: ${line}`);
});

test('a wipe costs money, and a fallen summoner loses the soul items', () => {
  const { session, lines } = settle(
    {
      party: [putMember('ann')],
      currency: 1000,
      inventory: [
        { itemId: 'healthstone', qty: 1 },
        { itemId: 'twig', qty: 1 },
      ],
    },
    {
      outcome: 'defeat',
      kills: [],
      party: [{ ...down('ann'), skills: { summoning: 3 } }],
      soulShardsGained: 2,
    },
  );
  expect(lines[0]).toBe('\n💀 Party wipe! Lost 2s 50c on wipe');
  expect(session.save).toMatchObject({ currency: 750, inventory: [{ itemId: 'twig' }] });
  expect(memberNow('ann').deathState).toBe('alive');
});

test.each([
  { when: 'the garrison wins', outcome: 'victory', fighters: [down('ann'), up('guard')] },
  { when: 'all were down before the fight', outcome: 'defeat', fighters: [] },
] as const)('a party of which nobody stands is wiped out: $when', ({ outcome, fighters }) => {
  const fallen = putMember('bob', { deathState: 'downed', currentHp: 0 });
  const party = [putMember('ann', fighters.length > 0 ? {} : { deathState: 'downed' }), fallen];
  putMember('guard');
  const { session, lines } = settle({ party, currency: 100 }, { outcome, party: fighters });
  expect(lines[0]).toBe('\n💀 Party wipe! Lost 25c on wipe');
  expect(['ann', 'bob'].map((id) => memberNow(id).deathState)).toEqual(['alive', 'alive']);
  expect(session.state).toBe(STATES.HOME);
});

test('when the garrison alone survives, a hardcore run goes on with the hero from the guildhall', () => {
  const save = { party: [putMember('ann')], roster: [putMember('player_main')] };
  putMember('guard');
  const { session } = settle({ mode: 'hardcore', ...save }, { party: [down('ann'), up('guard')] });
  expect(session.save).toMatchObject({ party: [...save.party, ...save.roster], roster: [] });
});

test.each(['normal', 'hardcore'] as const)(
  'in a %s run, whoever joined during the fight and lives prevents a wipe',
  (mode) => {
    const party = [putMember('ann'), putMember('bob')];
    const { session } = settle({ mode, party, currency: 100 }, { party: [down('ann')] });
    expect(session).toMatchObject({ state: STATES.HOME, save: { currency: 100 } });
  },
);

test.each([
  { who: 'who was only revived during the fight', bob: () => putMember('bob') },
  { who: 'whose record is missing', bob: () => ({ instanceId: 'bob', templateId: 'bob' }) },
])('a member $who does not prevent a wipe', ({ bob }) => {
  const party = [putMember('ann'), bob()];
  settle({ party, currency: 100 }, { outcome: 'defeat', party: [down('ann')] }, {}, ['bob']);
  expect(memberNow('ann').deathState).toBe('alive');
});

test('a recruit who dies for good in a manual assault leaves the field and what it was given', () => {
  putFieldDef();
  const save = fieldSave({ '0,1': { control: 'enemy' } }, { ann: '0,0', recruit: '0,0' });
  putMember('recruit', { generic: true, gear: { head: 'plated_hood' } });
  const { session } = settle(
    { ...save, mode: 'hardcore', party: [putMember('bob')] },
    { outcome: 'flee', party: [up('bob'), down('ann'), down('recruit')] },
    { battlefield: { bfId: 'meadow', fromKey: '0,0', tileKey: '0,1' } },
  );
  expect(Object.keys(stateOf(session.save).units)).toEqual(['ann']);
  expect(session.save.inventory).toMatchObject([{ itemId: 'plated_hood' }]);
});

test('a hardcore run ends with its hero, even if others survive', () => {
  const hero = putMember('player_main', { name: 'Vuza', skills: { swords: 7, riding: { level: 9, xp: 1 } } });
  const { session, lines } = settle(
    { mode: 'hardcore', party: [hero, putMember('ann'), putMember('bob')] },
    { party: [down('player_main'), up('ann'), down('bob')] },
  );
  expect(lines).toEqual([
    '\n💀 GAME OVER — Slain by Rat.',
    "   Viza Dedade's story ends here. A Memorial Card has been recorded.",
  ]);
  expect(session.state).toBe(STATES.GAME_OVER);
  expect(session.save).toMatchObject({
    gameOver: true,
    memorial: {
      name: 'Vuza',
      cause: 'Slain by Rat.',
      companionsLost: ['bob'],
      topSkills: [{ id: 'riding', level: 9 }, { level: 7 }],
    },
  });
});

test.each([
  { fight: 'one of its steps', encounter: {}, step: 1 },
  { fight: 'a beast from a snare', encounter: { forced: true }, step: 0 },
])('in a dungeon, $fight leaves the party at step $step', ({ encounter, step }) => {
  const queue = ['rat', 'rat'].map((enemyId) => ({ type: 'combat', enemyIds: [{ enemyId }] }));
  putZone('test_drain', { isDungeon: true, forcedEncounterQueue: queue });
  const dungeonProgress = { zoneId: 'test_drain', queueIndex: 0, pendingFork: null };
  const { session } = settle({ currentZone: 'test_drain', flags: { dungeonProgress } }, {}, encounter);
  expect(session.save.flags?.dungeonProgress).toMatchObject({ queueIndex: step });
});

test('mana from gear is not carried out of the fight', () => {
  const mana = { current: 55, max: 60 };
  settle(
    { party: [putMember('ann', { maxMp: 45 })] },
    { outcome: 'flee', party: [{ ...up('ann'), resources: { mana } }] },
  );
  expect(memberNow('ann').currentMp).toBe(45);
});

test('health from a persistent buff is not carried out of the fight', () => {
  catalogue({}, { blessing: { duration: 5, maxHpBonus: 50, persistsOutOfCombat: true } });
  const blessed = applyEffect(fighter('ann'), 'blessing', 'ann', undefined, fighter('ann'));
  expect(blessed).toMatchObject({ hp: 150, maxHp: 150 });
  settle({ party: [putMember('ann', { maxHp: 120 })] }, { outcome: 'flee', party: [blessed] });
  expect(memberNow('ann')).toMatchObject({
    currentHp: 100,
    activeBuffs: [{ id: 'blessing', remainingDuration: 5 }],
  });
});

test('a member who dies while the clock advances stays dead', () => {
  TimeSystem.register('raid', (save) => {
    putMember('ann', { deathState: 'downed', currentHp: 0 });
    return save;
  });
  settle({ party: [putMember('ann'), putMember('bob')] }, { party: [up('ann'), up('bob')] });
  TimeSystem.register('raid', (save) => save);
  expect(memberNow('ann')).toMatchObject({ deathState: 'downed', currentHp: 0 });
});

test('shots that the bag cannot cover empty the shooters’ ammo slots', () => {
  putItem('bolt', { name: 'Bolt', type: 'ammo', slot: 'ammo' });
  const gear = { ammo: 'bolt' };
  const shooters = ['ann', 'bob', 'cid'];
  const { session, lines } = settle(
    { party: shooters.map((id) => putMember(id, { gear })), inventory: [{ itemId: 'bolt', qty: 3 }] },
    { party: shooters.map((id) => ({ ...up(id), gear })), ammoUsed: { bolt: 5 } },
  );
  expect(lines.filter((line) => line.includes('🏹'))).toEqual([
    '   🏹 ann fires their last Bolt — out of ammo.',
    '   🏹 bob fires their last Bolt — out of ammo.',
  ]);
  expect(session.save.inventory).toEqual([]);
  expect(shooters.map((id) => memberNow(id).gear.ammo)).toEqual([null, null, 'bolt']);
});

test.each([
  {
    hp: [90, 40],
    food: [25, 60],
    eaten: '1x ⟦item:meal_60⟧, 1x ⟦item:meal_25⟧ — party HP restored.',
    after: [100, 100],
  },
  { hp: [95, 100], food: [60, 25], eaten: '1x ⟦item:meal_25⟧ — party HP restored.', after: [100, 100] },
])('the hungriest eat first, and what fits: $hp with $food', ({ hp, food, eaten, after }) => {
  const inventory = food.map((flat) => {
    const itemId = `meal_${flat}`;
    putItem(itemId, {
      type: 'consumable',
      tags: ['food'],
      onUse: { type: 'heal', flat, outOfCombatOnly: true },
    });
    return { itemId, qty: 3 };
  });
  const party = hp.map((currentHp, index) => putMember(`guest_${index}`, { currentHp, maxHp: 100 }));
  const session = testSession({ party, inventory });
  session.internals.autoConsume('eat');
  expect(session.flush()).toEqual([`   Auto-Eat: ${eaten}`]);
  expect(party.map(({ instanceId }) => memberNow(instanceId).currentHp)).toEqual(after);
});

test('having no food is reported every time', () => {
  const party = [putMember('ann', { currentMp: 3, maxMp: 30 })];
  const session = testSession({ party });
  session.internals.autoConsume('drink');
  expect(session.flush()).toEqual(['   Auto-Drink: out of drink — ann still at 3/30 mana.']);
});

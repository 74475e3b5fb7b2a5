import { afterEach, expect, test } from 'vitest';
import { DataStore } from '../datalayer';
import { Rng } from '../rng';
import type { Encounter, EnemyRecord, MobTemplate, Save } from '../types';
import { type EndedFight, RewardEngine } from './rewards';
import { memberNow, putItem, putMember, putQuest, testSave } from './testParty';

afterEach(() => Rng.restore());

putItem('scale');
putItem('seal', { type: 'quest' });
putItem('copper_coin_pouch', { type: 'consumable' });

const mob = (more: Partial<MobTemplate> = {}): EnemyRecord => ({
  id: 'roach',
  instanceId: 'roach_0',
  name: 'Roach',
  level: 1,
  baseStats: {},
  abilities: [],
  aiProfile: 'aggressive',
  ...more,
});

/** The end of a fight against the given creatures, all of them dead. */
function win(save: Save, enemies: readonly EnemyRecord[], fight: Partial<EndedFight> = {}, assault = false) {
  const ended: EndedFight = {
    outcome: 'victory',
    kills: enemies,
    totalXp: 0,
    party: [],
    skillXp: {},
    skillLevelUps: [],
    ...fight,
  };
  const encounter: Encounter = {
    ok: true,
    zoneId: 'test',
    encounterType: 'combat',
    enemies,
    gatheringNodes: [],
    ...(assault && { battlefield: { bfId: 'field', fromKey: '0,0', tileKey: '0,1' } }),
  };
  return RewardEngine.apply(ended, encounter, save);
}

const company = (size: number) => Array.from({ length: size }, (_, n) => putMember(`member_${n}`));

test.each([
  { size: 5, xp: 1000 },
  { size: 8, xp: 399 },
  { size: 10, xp: 0 },
])('each of a party of $size gains $xp of 1000 XP', ({ size, xp }) => {
  const { summary } = win(testSave({ party: company(size) }), [mob()], { totalXp: 1000 });
  expect(summary.xp).toBe(xp);
  expect(memberNow('member_0')).toMatchObject(xp === 1000 ? { level: 3, xp: 200 } : {});
});

test('an assault gives XP to its strike force, faded for those who have outgrown it', () => {
  const party = company(1);
  putMember('guard', { level: 17 });
  putMember('elder', { level: 20 });
  const force = [{ id: 'guard' }, { id: 'elder' }, { id: 'pet_guard', isPet: true }];
  const { summary } = win(testSave({ party }), [mob({ level: 10 })], { totalXp: 100, party: force }, true);
  expect(summary).toMatchObject({ xp: 100, xpMult: 1 });
  expect([memberNow('guard').xp, memberNow('elder').xp, memberNow('member_0').xp]).toEqual([42, 0, 0]);
});

test('a defeat gives only skill XP', () => {
  const flags = { trackingBoost: {}, activeTrack: 'beast', fleeBonus: 0.2, landed: true };
  const { save, summary } = win(testSave({ flags }), [mob()], {
    outcome: 'defeat',
    totalXp: 9,
    skillXp: { bows: 5 },
  });
  expect(save.flags).toEqual({ landed: true, first_skill_xp: true });
  expect(summary).toEqual({
    xp: 0,
    currency: 0,
    loot: [],
    questProgress: [],
    skillXp: { bows: 5 },
    levelUps: [],
  });
});

test('quest items drop only as far as the quest needs them', () => {
  putQuest('seals', { objectives: [{ id: 'o', type: 'collect', targetItem: 'seal', count: 5 }] });
  const carrier = mob({
    loot: [{ itemId: 'seal', chance: 1, qty: 4, questId: 'seals' }, { itemId: 'scale' }],
  });
  const bag = { inventory: [{ itemId: 'seal', qty: 3 }] };
  expect(RewardEngine.rollLoot([carrier, carrier], ['seals'], bag)).toEqual([{ itemId: 'seal', qty: 2 }]);
  expect(RewardEngine.rollLoot([carrier], [], bag)).toEqual([]);
});

test('a peaceful outcome skips kill-only drops', () => {
  const creature = mob({ loot: [{ itemId: 'scale', chance: 1, killOnly: true }] });
  expect(RewardEngine.rollLoot([creature])).toEqual([{ itemId: 'scale', qty: 1 }]);
  expect(RewardEngine.rollLoot([creature], [], testSave(), { peaceful: true })).toEqual([]);
});

test('pouches are opened on the spot, and the dead leave their coin', () => {
  const robber = mob({ loot: [{ itemId: 'copper_coin_pouch', chance: 1 }], currencyDrop: { min: 7 } });
  const { save, summary } = win(testSave({ currency: 1 }), [robber, robber]);
  expect(save).toMatchObject({ currency: 315, inventory: [] });
  expect(summary).toMatchObject({ currency: 314, loot: [{ qty: 1 }, { qty: 1 }] });
});

test('a quest completes in the fight that fills it, takes its items and pays', () => {
  putQuest('hunt', {
    objectives: [
      { id: 'kills', type: 'kill', targetTags: ['vermin'], count: 3 },
      { id: 'scales', type: 'collect', targetItem: 'scale', count: 4, requiresObjective: 'kills' },
      { id: 'seals', type: 'collect', targetItem: 'seal', count: 1 },
    ],
    rewards: {
      xp: 200,
      currency: 50,
      items: [{ itemId: 'scale', qty: 1 }],
      reputation: [{ factionId: 'r', amount: 5 }],
    },
    onComplete: 'thanks',
  });
  DataStore.write('templates/dialogues/thanks', { id: 'thanks', nodes: [{ id: 'a' }] });
  const party = company(1);
  const inventory = [
    { itemId: 'scale', qty: 6 },
    { itemId: 'scale', qty: 2 },
    { itemId: 'seal', qty: 9 },
  ];
  const hunt = { objectives: { kills: 2 }, completed: false };
  const vermin = mob({ tags: ['vermin'] });
  const { save, summary } = win(testSave({ party, inventory, quests: { hunt } }), [vermin, vermin]);
  expect(summary.questProgress).toEqual([
    { questId: 'hunt', objectiveId: 'kills', prev: 2, next: 3, goal: 3 },
    { questId: 'hunt', objectiveId: 'scales', prev: 0, next: 4, goal: 4 },
    { questId: 'hunt', objectiveId: 'seals', prev: 0, next: 1, goal: 1 },
    { questId: 'hunt', completed: true },
  ]);
  expect(save.quests.hunt).toMatchObject({ completed: true, objectives: { kills: 3 } });
  // Four scales in all, not four from each stack; quest items leave whole.
  expect(save.inventory).toEqual([
    { itemId: 'scale', qty: 3 },
    { itemId: 'scale', qty: 2 },
  ]);
  expect(save).toMatchObject({ currency: 50, reputation: { r: 5 }, sceneQueue: [{ dialogueId: 'thanks' }] });
  expect(summary).toMatchObject({ xp: 200, currency: 50, reputation: [{ factionId: 'r', amount: 5 }] });
  expect(memberNow('member_0').level).toBe(2);
});

test('beasts are butchered when a member has the skill', () => {
  const beast = mob({ type: 'beast', butcheryXp: 15, butcheryLoot: [{ itemId: 'scale', qty: 2 }] });
  const butcher = putMember('ana', { skills: { butchery: 1 } });
  expect(win(testSave({ party: company(1) }), [beast]).summary.butchery).toBeUndefined();
  const { save, summary } = win(testSave({ party: [butcher, putMember('bo')] }), [beast, beast, mob()]);
  const drop = { itemId: 'scale', qty: 2, type: 'material' };
  expect(summary.butchery).toEqual({ corpses: 2, drops: [drop, drop] });
  expect(save.inventory).toEqual([{ itemId: 'scale', qty: 4 }]);
  expect(memberNow('ana').skills.butchery).toMatchObject({ xp: 30 });
  expect(memberNow('bo').skills).toEqual({});
});

test('reputation from a kill fades as the party outlevels the creature', () => {
  const killReputation = [{ factionId: 'slavers', amount: -100 }];
  const party = [putMember('ana', { level: 17 })];
  const { save, summary } = win(testSave({ party }), [
    mob({ level: 10, killReputation, codexUnlock: ['met_slavers'] }),
  ]);
  expect(save).toMatchObject({ reputation: { slavers: -42 }, flags: { met_slavers: true } });
  expect(summary.reputation).toEqual([{ factionId: 'slavers', amount: -42 }]);
  expect(win(testSave({ party }), [mob({ killReputation })]).summary.reputation).toBeUndefined();
});

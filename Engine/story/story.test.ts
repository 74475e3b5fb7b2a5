import { expect, test } from 'vitest';
import questTable from '../../Data/quests.json';
import { withField } from '../battlefields/field';
import { fieldSave, putFieldDef, stateOf } from '../battlefields/testField';
import { DataStore } from '../datalayer';
import { putItem, putMember, putQuest, testSave } from '../services/testParty';
import type { Dialogue, DialogueEffect, DialogueNode, Save } from '../types';
import {
  advanceScene,
  applyEffects,
  enqueueScene,
  meetsChoiceRequirement,
  onStoryBossDefeated,
  onStoryBossFled,
  onStoryCombatVictory,
  onStoryWipe,
  resolvePendingScene,
  sceneKind,
  storyChapter,
} from '.';

function putScene(
  id: string,
  nodes: readonly DialogueNode[] = [{ id: 'a' }],
  more: Partial<Dialogue> = {},
): void {
  DataStore.write(`templates/dialogues/${id}`, { id, nodes, ...more });
}
for (const id of ['boss_scene', 'beat', 'bossless', 'won', 'rez', 'lost']) putScene(id);
putItem('brand');
for (const id of ['ann', 'eve']) {
  const who = { name: id, raceId: 'trob', classId: 'miner', factionId: 'gods', walkoutDialogue: 'goodbye' };
  DataStore.write(`templates/companions/${id}`, { id, ...who });
}

test('a seen scene is queued again only when forced, and never twice', () => {
  const seen = testSave({ seenScenes: ['beat'] });
  expect(enqueueScene(seen, 'beat')).toBe(seen);
  expect(enqueueScene(seen, 'no_such_scene')).toBe(seen);
  const queued = enqueueScene(seen, 'beat', { force: true });
  expect(queued.sceneQueue).toEqual([{ dialogueId: 'beat', nodeId: 'a' }]);
  expect(enqueueScene(queued, 'beat', { force: true })).toBe(queued);
});

test('a scene advances by its choices, and a locked choice does nothing', () => {
  const effects: DialogueEffect[] = [{ type: 'setFlag', flag: 'paid' }];
  putScene('toll', [
    {
      id: 'gate',
      text: 'Pay.',
      effects: [{ type: 'setFlag', flag: 'unused' }],
      choices: [
        { label: 'No', next: 'out' },
        { label: 'Yes', requires: { flag: 'rich' }, effects },
      ],
    },
    { id: 'out', effects },
  ]);
  const save = enqueueScene(testSave(), 'toll');
  expect(resolvePendingScene(save)).toMatchObject({
    text: 'Pay.',
    isLast: false,
    choices: [{ locked: false }, { locked: true }],
  });
  expect(advanceScene(save, 1)).toEqual({ save, effects: [], sceneEnded: false });
  const paid = advanceScene({ ...save, flags: { rich: true } }, 1);
  expect(paid).toMatchObject({ effects, sceneEnded: true, save: { sceneQueue: [], seenScenes: ['toll'] } });
  const left = advanceScene(save, 7);
  expect(left).toMatchObject({ effects: [], sceneEnded: false, save: { sceneQueue: [{ nodeId: 'out' }] } });
  expect(advanceScene(left.save)).toMatchObject({ effects, sceneEnded: true });
});

test('a scene that is played again neither pays nor changes standings', () => {
  const fight: DialogueEffect = { type: 'startCombat', enemyId: 'dregg' };
  putScene('verdict', [
    {
      id: 'a',
      effects: [
        { type: 'giveReward', currency: 500 },
        { type: 'adjustReputation', factionId: 'rath', amount: 5000 },
        fight,
      ],
    },
  ]);
  const play = (save: Save) => advanceScene(enqueueScene(save, 'verdict', { force: true }));
  const first = play(testSave());
  expect(first.effects).toHaveLength(3);
  expect(play(first.save).effects).toEqual([fight]);
});

const ann = { instanceId: 'ann_1', templateId: 'ann' };
putFieldDef();
const field = fieldSave();
const deployed = withField(field, 'meadow', {
  ...stateOf(field),
  units: { ann_1: { ...ann, tileKey: null } },
});

test.each<{ ann: string; save: Partial<Save>; dead?: boolean; heard: string[] }>([
  { ann: 'is in the party', save: { party: [ann] }, heard: ['a', 'b', 'c', 'd.'] },
  { ann: 'never joined', save: { reputation: { gods: -30_001 } }, heard: ['a', 'b', 'c', 'd.'] },
  { ann: 'is dead', save: { party: [ann] }, dead: true, heard: ['b', 'c.'] },
  { ann: 'has died on a battlefield', save: deployed, dead: true, heard: ['b', 'c.'] },
  { ann: 'has left for good', save: { walkouts: ['ann'] }, heard: ['b', 'c.'] },
  {
    ann: 'sits in the guildhall, since the party has angered her god',
    save: { roster: [ann], reputation: { gods: -30_001 } },
    heard: ['b', 'c.'],
  },
  {
    ann: 'is about to say goodbye',
    save: { walkouts: ['ann'], sceneQueue: [{ dialogueId: 'goodbye', nodeId: 'a' }] },
    heard: ['a', 'b', 'c', 'd.', 'goodbye.'],
  },
])('what is heard of a scene with Ann, who $ann', ({ save, dead = false, heard }) => {
  putMember('ann_1', { permadead: dead });
  putScene('goodbye', [{ id: 'a', speaker: 'ann', text: 'goodbye' }]);
  const effects: DialogueEffect[] = [{ type: 'setFlag', flag: 'asked' }];
  putScene('supper', [
    { id: 'a', speaker: 'ann', text: 'a', next: 'b' },
    { id: 'b', speaker: 'viza', text: 'b', next: 'c' },
    { id: 'c', speaker: 'ann', text: 'c', next: 'd', effects },
    { id: 'd', speaker: 'ann', text: 'd' },
  ]);
  let now = testSave({
    ...save,
    sceneQueue: [{ dialogueId: 'supper', nodeId: 'a' }, ...(save.sceneQueue ?? [])],
  });
  const texts: string[] = [];
  for (let scene = resolvePendingScene(now); scene; scene = resolvePendingScene(now)) {
    texts.push(scene.isLast ? `${scene.text}.` : scene.text);
    now = advanceScene(now).save;
  }
  expect(texts).toEqual(heard);
  expect(now.seenScenes).toContain('supper');
});

test('a scene with a missing dialogue is dropped without counting as seen', () => {
  const sceneQueue = [
    { dialogueId: 'gone', nodeId: 'a' },
    { dialogueId: 'beat', nodeId: 'a' },
  ];
  const { save, sceneEnded } = advanceScene(testSave({ sceneQueue }));
  expect([sceneEnded, save.seenScenes, save.sceneQueue]).toEqual([true, undefined, sceneQueue.slice(1)]);
});

test.each([
  { requires: { flag: 'freed', value: false }, met: true },
  { requires: { flag: 'freed' }, met: false },
  { requires: { factionId: 'rath', min: 10 }, met: true },
  { requires: { factionId: 'rath', max: 9 }, met: false },
  { requires: { companionId: 'ann' }, met: true },
  { requires: { companionId: 'eve' }, met: false },
  { requires: { items: [{ itemId: 'brand', count: 12 }] }, met: true },
  { requires: { factionId: 'rath', items: [{ itemId: 'brand', count: 13 }] }, met: false },
])('$requires met: $met', ({ requires, met }) => {
  const inventory = [
    { itemId: 'brand', qty: 7 },
    { itemId: 'brand', qty: 5 },
  ];
  const save = testSave({ inventory, reputation: { rath: 10 }, walkouts: ['eve'] });
  expect(meetsChoiceRequirement(save, requires)).toBe(met);
});

test.each([
  { tags: ['shop', 'companion'], kind: 'vendor' },
  { tags: ['turnin', 'faction'], kind: 'turnin' },
  { tags: ['turnin'], kind: 'offering' },
  { tags: ['story'], channel: 'encounter', kind: 'story' },
  { tags: ['story'], kind: 'log' },
  { tags: ['boss'], channel: 'commune', kind: 'commune' },
] as const)('$tags on channel $channel is a scene of kind $kind', ({ kind, ...dialogue }) => {
  expect(sceneKind(dialogue)).toBe(kind);
});

test('goods are handed over in full sets', () => {
  const effect: DialogueEffect = {
    type: 'turnIn',
    items: [{ itemId: 'brand', count: 5 }],
    all: true,
    reputation: [{ factionId: 'rath', amount: 100 }],
    currency: 30,
  };
  const inventory = [
    { itemId: 'brand', qty: 7 },
    { itemId: 'brand', qty: 5 },
  ];
  const { save, log } = applyEffects(testSave({ inventory }), [effect]);
  expect(save).toMatchObject({ inventory: [{ qty: 2 }], reputation: { rath: 200 }, currency: 60 });
  expect(log).toEqual(['   Handed over 10x brand', '   +200 standing with rath', '   Reward: +60c']);
  const poor = testSave({ inventory: [{ itemId: 'brand', qty: 4 }] });
  expect(applyEffects(poor, [effect])).toEqual({ save: poor, deferred: [], log: [] });
});

test('a quest pays once, a standing is clamped to its bounds, and travel is left to the session', () => {
  putQuest('favour', {
    objectives: [{ id: 'talk', type: 'story', count: 1 }],
    rewards: { xp: 9, currency: 1500 },
  });
  const travel: DialogueEffect = { type: 'travel', zoneId: 'desert' };
  const { save, log, deferred } = applyEffects(testSave({ reputation: { rath: -500 }, worldTick: 4 }), [
    { type: 'assignQuest', questId: 'favour' },
    travel,
    { type: 'completeQuest', questId: 'favour' },
    { type: 'completeQuest', questId: 'favour' },
    {
      type: 'setReputation',
      changes: [
        { factionId: 'rath', atLeast: 0 },
        { factionId: 'rath', atMost: 200 },
      ],
    },
  ]);
  expect(log).toEqual([
    '   ✓ Quest complete: favour',
    '   Reward: +1500c',
    '   ✓ Quest complete: favour',
    '   Standing with rath is now 0',
  ]);
  expect(save).toMatchObject({ currency: 1500, quests: { favour: { assignedTick: 4, completed: true } } });
  expect(deferred).toEqual([travel]);
});

test('won fights bring the boss, once; fleeing from it starts the count again', () => {
  putQuest('tale', {
    type: 'story',
    zoneId: 'sewers',
    objectives: [{ id: 'o', type: 'story', count: 1 }],
    onStage: [
      { at: 1, dialogueId: 'beat' },
      { at: 3, dialogueId: 'bossless' },
    ],
    onComplete: 'won',
    script: {
      bossAt: 3,
      bossRetryAt: 2,
      bossId: 'dregg',
      bossScene: 'boss_scene',
      bossRezScene: 'rez',
      attemptedFlag: 'tried',
    },
  });
  const waiting = (save: ReturnType<typeof testSave>) => save.sceneQueue?.map(({ dialogueId }) => dialogueId);
  const start = testSave({ currentZone: 'sewers', quests: { tale: { objectives: {}, completed: false } } });
  expect(onStoryCombatVictory({ ...start, currentZone: 'desert' }).storyCounters).toBeUndefined();

  let save = [1, 2, 3, 4].reduce(onStoryCombatVictory, start);
  expect(waiting(save)).toEqual(['beat', 'boss_scene']);
  save = onStoryBossFled({ ...save, sceneQueue: [], flags: { pendingStoryBoss: 'dregg', tried: true } });
  expect(save).toMatchObject({ storyCounters: { tale_wins: 0 }, flags: { pendingStoryBoss: null } });
  expect(waiting([1, 2].reduce(onStoryCombatVictory, save))).toEqual(['rez', 'beat', 'boss_scene']);

  expect(onStoryBossDefeated(save, [{ id: 'rat_0', templateId: 'rat' }]).defeated).toBe(false);
  const end = onStoryBossDefeated({ ...save, seenScenes: ['beat'] }, [
    { id: 'dregg_0', templateId: 'dregg' },
  ]);
  expect([end.defeated, waiting(end.save)]).toEqual([true, ['rez', 'bossless', 'won']]);
});

test('a postponed boss ends its story in whichever zone it is beaten', () => {
  putQuest('hunt', {
    type: 'story',
    zoneId: 'sewers',
    objectives: [{ id: 'o', type: 'story', count: 1 }],
    onComplete: 'won',
    script: { bossId: 'dregg', bossRezScene: 'rez' },
  });
  const quests = { hunt: { objectives: {}, completed: false } };
  const abroad = testSave({ currentZone: 'desert', quests, flags: { pendingStoryBoss: 'dregg' } });
  const ends = [onStoryBossDefeated(abroad, [{ id: 'dregg' }]).save, onStoryBossFled(abroad)];
  expect(ends.map(({ flags, sceneQueue }) => [flags?.pendingStoryBoss, sceneQueue?.[0]?.dialogueId])).toEqual(
    [
      [null, 'won'],
      [null, 'rez'],
    ],
  );
});

test.each([
  { why: 'the boss of another story waits on', boss: 'overseer', won: false, at: 'front', told: undefined },
  { why: 'so does one whose story has no zone', boss: 'merq', won: false, at: 'desert', told: 'lost' },
  { why: 'only the boss who won does not', boss: 'merq', won: true, at: 'desert', told: 'lost' },
  { why: 'a boss nobody waited for is that of the zone', boss: null, won: true, at: 'desert', told: 'rez' },
])('after a defeat, $why', ({ boss, won, at, told }) => {
  const objectives = [{ id: 'o', type: 'story' as const, count: 1 }];
  const script = { bossId: 'overseer', rezScene: 'lost', bossRezScene: 'rez' };
  putQuest('pens', { type: 'story', zoneId: 'desert', objectives, script });
  putQuest('grudge', { type: 'story', objectives, script: { bossId: 'merq' } });
  const open = { objectives: {}, completed: false };
  const save = testSave({
    currentZone: at,
    quests: { pens: open, grudge: open },
    flags: { pendingStoryBoss: boss },
  });
  const { flags, sceneQueue } = onStoryWipe(save, won);
  expect([flags?.pendingStoryBoss, sceneQueue?.[0]?.dialogueId]).toEqual([won ? null : boss, told]);
});

test('the main story does not wait for a hunt that a scene begins', () => {
  const { q_kill_merq: _, ...others } = questTable.realQuests;
  const done = Object.keys(others).map((id) => [id, { objectives: {}, completed: true }]);
  expect(storyChapter(testSave({ quests: Object.fromEntries(done) }))).toBeNull();
});

test('a boss who was lost on the way comes with the next won fight, one who waits or has fallen does not', () => {
  const script = { bossAt: 7, bossId: 'dregg', bossScene: 'boss_scene', victoryScene: 'won' };
  putQuest('tale', { type: 'story', objectives: [{ id: 'o', type: 'story', count: 1 }], script });
  const lost = testSave({
    quests: { tale: { objectives: {}, completed: false } },
    storyCounters: { tale_wins: 9 },
  });
  const fallen = { ...lost, sceneQueue: [{ dialogueId: 'won', nodeId: 'a' }] };
  const waits = { ...lost, flags: { pendingStoryBoss: 'dregg' } };
  const scenes = [lost, fallen, waits].map((save) =>
    onStoryCombatVictory(save).sceneQueue?.map(({ dialogueId }) => dialogueId),
  );
  expect(scenes).toEqual([['boss_scene'], ['won'], undefined]);
});

import { expect, test } from 'vitest';
import { DataStore } from '../datalayer';
import { putItem, putQuest } from '../services/testParty';
import type { DialogueNode } from '../types';
import { STATES } from './context';
import { sceneOperations } from './scenes';
import { putZone, testSession } from './testSession';

function putScene(id: string, nodes: readonly DialogueNode[]): void {
  DataStore.write(`templates/dialogues/${id}`, { id, nodes });
}

test('a scene pays, recruits and starts its boss, each when the player advances', () => {
  DataStore.write('templates/enemies/dregg', {
    id: 'dregg',
    name: 'Dregg',
    baseStats: {},
    abilities: [],
    aiProfile: 'balanced',
  });
  putScene('showdown', [
    { id: 'a', next: 'b', effects: [{ type: 'giveReward', currency: 1500 }] },
    {
      id: 'b',
      effects: [
        { type: 'recruitCompanion', companionId: 'nobody' },
        { type: 'startCombat', enemyId: 'dregg' },
      ],
    },
  ]);
  const session = testSession({ sceneQueue: [{ dialogueId: 'showdown', nodeId: 'a' }], currentZone: 'den' });
  const { advanceScene, chooseSceneOption, getPendingScene } = sceneOperations(session);
  expect(getPendingScene()).toMatchObject({ nodeId: 'a', isLast: false });
  advanceScene();
  expect(session.flush()).toEqual(['   Reward: +1500c']);
  chooseSceneOption(3);
  expect(session.flush()).toEqual(['   (Companion nobody failed to load.)', '\n⚡ Encounter: Dregg']);
  expect(getPendingScene()).toBeNull();
  expect([session.state, session.save.flags]).toEqual([STATES.COMBAT_PENDING, { pendingStoryBoss: 'dregg' }]);
  expect(DataStore.read('saves/save_slot_start')?.seenScenes).toEqual(['showdown']);
  advanceScene();
  expect(session.flush()).toEqual([]);
});

test('a chapter that ends in the zone of the next one leads on', () => {
  putZone('tower', {});
  putQuest('gate', {});
  putQuest('climb', {
    name: 'Climb',
    type: 'story',
    zoneId: 'tower',
    autoAssign: true,
    prerequisites: ['gate'],
  });
  putScene('gate_falls', [{ id: 'a', effects: [{ type: 'completeQuest', questId: 'gate' }] }]);
  const session = testSession({
    currentZone: 'tower',
    quests: { gate: { completed: false, objectives: {} } },
    sceneQueue: [{ dialogueId: 'gate_falls', nodeId: 'a' }],
  });
  sceneOperations(session).advanceScene();
  expect(session.flush()).toContain('\n📖 New quest: Climb');
});

test.each([
  { dialogueId: 'bounty', brands: 5, opened: true },
  { dialogueId: 'bounty', brands: 4, opened: false },
  { dialogueId: 'tale', brands: 5, opened: false },
])('turning in $brands goods for $dialogueId: $opened', ({ dialogueId, brands, opened }) => {
  putItem('brand');
  putScene('bounty', [{ id: 'a' }]);
  putScene('tale', [{ id: 'a' }]);
  putZone('store', {
    loreScenes: [
      { dialogueId: 'tale', repeatable: true },
      { dialogueId: 'bounty', repeatable: true, requiresItems: [{ itemId: 'brand', count: 5 }] },
    ],
  });
  const inventory = [{ itemId: 'brand', qty: brands }];
  const session = testSession({ currentZone: 'store', inventory, seenScenes: ['bounty'] });
  const { openTurnIn, getPendingScene } = sceneOperations(session);
  expect([openTurnIn(dialogueId), getPendingScene()?.dialogueId]).toEqual([
    opened,
    opened ? 'bounty' : undefined,
  ]);
});

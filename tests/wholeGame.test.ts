import { expect, test } from 'vitest';
import { Rng } from '../Engine/rng';
import { Player } from './player';

/** Where the story leads, and the level at which a player is ready to go on. */
const JOURNEY = [
  { zoneId: 'colonial_sewers', questId: 'q_under_rath', readyAt: 3 },
  { zoneId: 'east_rathian_grasslands', questId: 'q_collection_routes', readyAt: 5 },
  { zoneId: 'east_rathian_desert', questId: 'q_through_their_eyes', readyAt: 7 },
  { zoneId: 'north_rathian_mountains', questId: 'q_the_toll', readyAt: 11 },
  { zoneId: 'tally_house', questId: 'q_the_tallymans_due', readyAt: 11 },
];
const MAX_ROUNDS = 500;

test('a game can be played from its first scene to the cleared Tally House', () => {
  Rng.setSeed('the long way up');
  const player = new Player();
  for (const { zoneId, questId, readyAt } of JOURNEY) {
    if (player.save.currentZone !== zoneId) expect(player.travel(zoneId)).toBe(true);
    const isDone = () => player.save.quests[questId]?.completed && player.level >= readyAt;
    for (let tries = 0; tries < MAX_ROUNDS && !isDone(); tries++) player.explore();
    expect(player.save.quests[questId]?.completed, questId).toBe(true);
  }
  const isInside = () => player.save.flags?.dungeonProgress !== undefined;
  for (let tries = 0; tries < MAX_ROUNDS && isInside(); tries++) player.explore();
  expect(player.save.dungeonsCleared).toEqual(['tally_house']);
  expect(player.log).toContain('\n🏆 The Tally House cleared!');
});

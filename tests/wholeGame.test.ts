import { expect, test } from 'vitest';
import { Rng } from '../Engine/rng';
import { type Answers, Player } from './player';

/** Where the story leads, and the level at which a player is ready to go on. */
const JOURNEY = [
  { zoneId: 'colonial_sewers', questId: 'q_under_rath', readyAt: 3 },
  { zoneId: 'east_rathian_grasslands', questId: 'q_collection_routes', readyAt: 5 },
  { zoneId: 'east_rathian_desert', questId: 'q_through_their_eyes', readyAt: 7 },
  { zoneId: 'north_rathian_mountains', questId: 'q_the_toll', readyAt: 11 },
  { zoneId: 'tally_house', questId: 'q_the_tallymans_due', readyAt: 11 },
  { zoneId: 'bf_assembler', questId: 'q_dead_letter', readyAt: 11 },
];
const MAX_ROUNDS = 500;

/** What Viza answers, and the factions whose standing then bars the story. */
const RUNS: readonly { name: string; answers: Answers; errand?: string; barredBy: readonly string[] }[] = [
  { name: 'against the slavers', answers: {}, barredBy: [] },
  {
    name: "with Merq's deal",
    answers: { 'dlg_merq_offer.n5': 1, 'dlg_merq_offer.n6': 0 },
    errand: 'q_shes_alive',
    barredBy: ["Ceta'Canaashen"],
  },
  {
    name: 'for the slavers, whatever is asked',
    answers: {
      'dlg_collection_routes_victory.n3': 2,
      'dlg_through_their_eyes_victory.n3': 2,
      'dlg_the_toll_gate.n3': 2,
      'dlg_tallymans_due_victory.n3': 2,
      // He is sent away at first.
      'dlg_darkmoon_betrayal.n3': 1,
    },
    barredBy: ['Darkmoon Slavers'],
  },
];

test.each(RUNS)('a game can be played to its last scene $name', ({ answers, errand, barredBy }) => {
  Rng.setSeed('the long way up');
  const player = new Player({}, answers);
  const isDone = (questId: string) => player.save.quests[questId]?.completed === true;
  const exploreUntil = (isOver: () => boolean) => {
    for (let tries = 0; tries < MAX_ROUNDS && !isOver(); tries++) player.explore();
  };
  const goTo = (zoneId: string) => {
    expect(player.outlook.travelZones.map(({ id }) => id)).toContain(zoneId);
    expect(player.travel(zoneId)).toBe(true);
  };
  const barriers: string[] = [];
  for (const { zoneId, questId, readyAt } of JOURNEY) {
    // The journal names the standing that bars the way, and the zone where it can be changed.
    for (let step = player.outlook; step.storyDirective?.blocked === 'standing'; step = player.outlook) {
      const { blockText } = step.storyDirective;
      barriers.push(blockText.replace(/^Your standing with (.+) bars the way.*$/, '$1'));
      // No timeout ends a loop that never waits.
      if (barriers.length > barredBy.length) break;
      goTo(step.travelZones.find(({ name }) => blockText.includes(name))?.id ?? blockText);
    }
    if (player.save.currentZone !== zoneId) goTo(zoneId);
    exploreUntil(() => isDone(questId) && player.level >= readyAt);
    expect(isDone(questId), questId).toBe(true);
    if (errand && zoneId === 'colonial_sewers') exploreUntil(() => isDone(errand));
  }
  expect(player.outlook.storyDirective).toBeNull();
  // The last room is still open, whatever the slavers think of the party by now.
  goTo('tally_house');
  exploreUntil(() => player.save.flags?.dungeonProgress === undefined);
  expect(player.save.dungeonsCleared).toEqual(['tally_house']);
  expect(player.log).toContain('\n🏆 The Tally House cleared!');
  expect(barriers).toEqual(barredBy);
});

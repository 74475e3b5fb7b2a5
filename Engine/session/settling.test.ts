import { expect, test } from 'vitest';
import { SyntheticGameData } from '../services/newGame';
import { putMember, putQuest } from '../services/testParty';
import type { MobTemplate, Save } from '../types';
import { testSession } from './testSession';

const RAT: MobTemplate = {
  id: 'rat',
  name: 'Rat',
  baseStats: {},
  abilities: [],
  aiProfile: 'balanced',
  level: 1,
};

/** The lines and the save after a talk with a group of that faction. */
function talk(factionId: string, save: Partial<Save>, enemy: Partial<MobTemplate> = {}) {
  const session = testSession({ party: [putMember('ann')], ...save });
  const reaction = {
    negotiable: true,
    band: 'friendly',
    register: 'crude',
    standing: 0,
    total: 9,
    factionIds: [factionId],
  } as const;
  const enemies = [{ ...RAT, ...enemy, instanceId: 'rat_1' }];
  const encounter = {
    ok: true,
    encounterType: 'combat',
    zoneId: 'den',
    enemies,
    gatheringNodes: [],
  } as const;
  session.internals.settlePeacefully({ ...encounter, reaction }, null, 'friendly');
  return { save: session.save, lines: session.flush() };
}

test('the log says how far a talk has brought a quest', () => {
  putQuest('q_tails', { objectives: [{ id: 'tails', type: 'collect', targetItem: 'tail', count: 3 }] });
  const quests = { q_tails: { objectives: { tails: 0 }, completed: false } };
  const { save, lines } = talk('vermin', { quests }, { loot: [{ itemId: 'tail', qty: 2, chance: 1 }] });
  expect(save.quests.q_tails?.objectives).toEqual({ tails: 2 });
  expect(lines).toContain('   Quest "q_tails" — tails: 2/3');
});

test.each([
  { chapter: 'is open only to their enemies', told: 4, slavers: -1 },
  { chapter: 'is open to everybody', told: 3, slavers: 4 },
])('a talk makes no friends of the slavers while the next chapter $chapter', ({ told, slavers }) => {
  SyntheticGameData.seed();
  const chapters = ['q_under_rath', 'q_collection_routes', 'q_through_their_eyes', 'q_the_toll'];
  const quests = Object.fromEntries(
    chapters.slice(0, told).map((id) => [id, { objectives: {}, completed: true }]),
  );
  const { save, lines } = talk('darkmoon_slavers', { quests, reputation: { darkmoon_slavers: -1 } });
  expect(save.reputation).toEqual({ darkmoon_slavers: slavers });
  expect(lines.some((line) => line.includes('goodwill'))).toBe(slavers > 0);
});

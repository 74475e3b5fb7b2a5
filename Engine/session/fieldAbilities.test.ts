/*
 * Runs one scripted session through the field abilities and checks the printed lines in order. The
 * first half casts from home, the second in the moment before a fight; both share the same party,
 * so mana spent in the first half stays spent.
 */
import { afterEach, expect, test } from 'vitest';
import { setCatalogue } from '../combat/catalogue';
import { catalogue } from '../combat/fixtures';
import { memberNow, putMember } from '../services/testParty';
import type { Encounter } from '../types';
import { STATES } from './context';
import { fieldAbilityOperations } from './fieldAbilities';
import { testSession } from './testSession';

// The test fills a catalogue that lives outside the session, so it is reset after each test.
afterEach(() => setCatalogue());

const wolf: Encounter = {
  ok: true,
  zoneId: 'moor',
  encounterType: 'combat',
  enemies: [
    { id: 'wolf', instanceId: 'wolf_1', name: 'Wolf', level: 1, baseStats: {}, abilities: [], aiProfile: '' },
  ],
  gatheringNodes: [],
};

test('outside combat abilities cost mana and help the party; before a fight they help it flee', () => {
  catalogue(
    {
      tend: {
        name: 'Tend',
        outOfCombatOnly: true,
        resourceCost: { mana: 30 },
        effects: [
          { type: 'revive', hpPct: 0.5 },
          { type: 'restore_party_hp', percent: 0.1 },
        ],
      },
      howl: { name: 'Howl', outOfCombatOnly: true, resourceCost: { rage: 5 } },
      smoke: { name: 'Smoke', effects: [{ type: 'buff', buffId: 'haze' }] },
    },
    { haze: { fleeBonus: 0.1 } },
  );
  const learnedAbilities = ['tend', 'howl', 'smoke'];
  // With 40 mana ann can pay for Tend once: 40 - 30 leaves 10, so the second cast is refused.
  const pools = { maxHp: 100, currentHp: 60, currentMp: 40 };
  const party = [
    putMember('ann', { ...pools, learnedAbilities }),
    putMember('bob', { ...pools, deathState: 'dead', permadead: true }),
    putMember('cid', { ...pools, deathState: 'downed', currentHp: 0 }),
  ];
  const session = testSession({ party });
  const { useAbility: cast } = fieldAbilityOperations(session);
  for (const abilityId of ['smoke', 'howl', 'tend', 'tend', 'dance']) cast(abilityId);
  // Bob is permanently dead and is passed over. Cid is revived to half of 100 and then counts as
  // living for the restore, which adds floor(100 * 0.1) = 10 to both ann and cid.
  expect(session.flush()).toEqual([
    '   Smoke can only be used in combat.',
    '   No party member can use Howl (not learned or insufficient mana).',
    '   ann uses Tend: cid revived to 50 HP, +10 HP to ann, +10 HP to cid.',
    '   No party member can use Tend (not learned or insufficient mana).',
    '   Unknown ability: dance.',
  ]);
  expect([memberNow('ann').currentMp, memberNow('bob').deathState]).toEqual([10, 'dead']);

  session.pendingFight = wolf;
  session.state = STATES.COMBAT_PENDING;
  // Tend carries no flee bonus, so it is refused before mana is looked at.
  cast('tend');
  cast('smoke');
  expect(session.flush()).toEqual([
    '   Tend cannot be used before combat.',
    '   ann uses Smoke: +10% flee chance.',
    '   Flee chance now: 90%',
  ]);
});

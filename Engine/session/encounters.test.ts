import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { EncounterGenerator } from '../encounters';
import { Rng } from '../rng';
import { memberNow, putItem, putMember, putQuest } from '../services/testParty';
import type { Encounter, EnemyRecord, Save } from '../types';
import type { Session } from './context';
import { encounterOperations } from './encounters';
import { fieldEventOperations } from './fieldEvents';
import { parleyOperations } from './parley';
import { putZone, testSession } from './testSession';

const RAT: EnemyRecord = {
  instanceId: 'rat_0',
  id: 'rat',
  name: 'Rat',
  level: 2,
  baseStats: {},
  abilities: [],
  aiProfile: 'aggressive',
  loot: [{ itemId: 'rat_tail', chance: 1, killOnly: true }],
};

beforeEach(() => {
  putZone('drain', { regionId: 'rath' });
  Rng.override(() => 0.4);
});

afterEach(() => {
  Rng.restore();
  vi.restoreAllMocks();
});

/** Explores a zone that has only this encounter, and returns the lines after the announcement. */
function explore(session: Session, encounter: Partial<Encounter>): string[] {
  vi.spyOn(EncounterGenerator, 'generate').mockReturnValue({
    ok: true,
    zoneId: 'drain',
    encounterType: 'combat',
    enemies: [],
    gatheringNodes: [],
    ...encounter,
  });
  encounterOperations(session).runEncounter();
  return session.flush().slice(1);
}

function start({ party = [putMember('ann'), putMember('bob')], ...more }: Partial<Save> = {}): Session {
  return testSession({ currentZone: 'drain', party, ...more });
}

const SAVED = '   ✓ Auto-saved.';

test('what the party finds is logged, collected and stored', () => {
  const session = start();
  session.internals = { ...session.internals, completeCollectQuests: () => undefined };
  putMember('ann', { skills: { mining: 5, lockpicking: 1 }, deathState: 'downed' });
  const vein = { nodeId: 'vein', name: 'Vein', skillGain: 0, requiredProfession: 'mining', rolls: 2 };
  const ore = [{ itemId: 'iron_ore', qty: 2, chance: 0.5 }];

  expect(
    explore(session, {
      encounterType: 'gathering',
      gatheringNodes: [
        { ...vein, minSkillLevel: 5, drops: ore },
        { ...vein, minSkillLevel: 6, drops: ore },
        { ...vein, minSkillLevel: 0, drops: [] },
      ],
    }),
  ).toEqual([
    '\n🌿 Gathering — Vein, Vein, Vein',
    '   Gathered: 4x ⟦item:iron_ore⟧',
    "   Vein is beyond the party's mining skill (needs 6).",
    '   The Vein yields nothing this time.',
    SAVED,
  ]);
  expect(session.save).toMatchObject({
    inventory: [{ itemId: 'iron_ore', qty: 4 }],
    storyCounters: { nodes_gathered: 2 },
    worldTick: 3,
  });

  expect(explore(session, { encounterType: 'locked_chest' })).toEqual([
    '\n🔓 Locked Chest — A lockpicker in your party picks the lock!',
    '   Found: +2s 20c',
    SAVED,
  ]);
  expect(session.save.currency).toBe(220);
});

test('before it goes on, the party takes up the chapter that it may have by now, with somebody alive', () => {
  putZone('tower', {});
  putQuest('climb', { type: 'story', zoneId: 'tower', autoAssign: true, factionId: 'gods' });
  const session = start({
    currentZone: 'tower',
    party: [putMember('ann', { deathState: 'dead' })],
    roster: [putMember('player_main')],
    reputation: { gods: -30_001 },
  });
  explore(session, { encounterType: 'fishing_spot' });
  expect(session.save).toMatchObject({ party: [{}, { instanceId: 'player_main' }], quests: {} });
  session.save = { ...session.save, reputation: { gods: -30_000 } };
  explore(session, { encounterType: 'fishing_spot' });
  expect(Object.keys(session.save.quests)).toEqual(['climb']);
});

test('a quest is offered with its terms, to those in good standing', () => {
  const quest = {
    id: 'q_tails',
    name: 'Tails',
    description: 'Too many rats.',
    objectives: [{ id: 'tails', type: 'collect' as const, count: 3, description: 'Bring 3 tails' }],
    rewards: { xp: 50, currency: 120, reputation: [{ factionId: 'rath', amount: 10 }] },
    requiresReputation: [{ factionId: 'rath', min: 100 }],
  };
  const stranger = start({ reputation: { rath: 99 } });
  expect(explore(stranger, { encounterType: 'quest', quest })).toEqual([
    '\n📜 A quest here needs different standing with rath.',
  ]);
  expect(stranger.save.quests).toEqual({});

  const friend = start({ reputation: { rath: 100 }, worldTick: 7 });
  expect(explore(friend, { encounterType: 'quest', quest })).toEqual([
    '\n📜 Quest: Tails',
    '  Too many rats.',
    '  ☐ Bring 3 tails  [0/3]',
    '  Rewards: 50 XP | 1s 20c | +10 rath rep',
    '  ✓ Quest accepted.',
    '  ✓ Auto-saved.',
  ]);
  expect(friend.save.quests).toEqual({
    q_tails: { objectives: { tails: 0 }, completed: false, assignedTick: 10 },
  });
});

test('a trap that nobody sees hurts everyone, and can end a hardcore run', () => {
  const trap = {
    id: 'wire',
    name: 'Wire',
    xp: 10,
    triggerText: 'Click.',
    effect: { damage: { mode: 'flat' as const, amount: 30 } },
  };
  const session = start({
    mode: 'hardcore',
    party: [putMember('player_main', { currentHp: 30, maxHp: 50 })],
  });
  const recordGameOver = vi.fn();
  session.internals = { ...session.internals, recordGameOver };
  expect(explore(session, { encounterType: 'trap', trap })).toEqual([
    '\n🪤 Trap!',
    '   🪤 Wire springs — no one saw it coming!',
    '   "Click."',
    '   ✗ player_main takes 30 damage and is downed!',
    '   ✦ The party gains dungeoneering experience.',
  ]);
  expect(recordGameOver).toHaveBeenCalledExactlyOnceWith('Killed by Wire.');
});

test('a group that talks is settled peacefully or by a fight', () => {
  const reaction = {
    negotiable: true,
    band: 'parley',
    register: 'crude',
    standing: 0,
    total: 8,
    factionIds: ['vermin'],
  } as const;
  putQuest('q_tails', {
    name: 'Tails',
    objectives: [{ id: 'tails', type: 'collect', targetItem: 'tail', count: 2 }],
    rewards: { currency: 50 },
  });
  putItem('tail', { type: 'quest' });
  const loot = [{ itemId: 'tail', questId: 'q_tails', chance: 1 }];
  const session = start({ quests: { q_tails: { objectives: { tails: 0 }, completed: false } } });
  const parley = parleyOperations(session);
  expect(
    explore(session, {
      enemies: [
        { ...RAT, loot },
        { ...RAT, loot },
      ],
      reaction,
    }),
  ).toEqual(['\n🕊 The Rat, Rat hold — there is room to talk. Choose a negotiator, or attack.']);
  putMember('ann', { deathState: 'downed' });
  parley.chooseNegotiator('ann');
  expect(session.flush()).toEqual(["   That member can't step forward."]);
  expect(parley.getPendingNegotiation()).toMatchObject({
    skills: ['streetwise'],
    members: [{ instanceId: 'ann' }, { instanceId: 'bob' }],
    suggestedId: 'bob',
  });

  Rng.override(() => 0.01);
  parley.chooseNegotiator('bob');
  expect(session.flush()).toEqual([
    '\n🕊 Your talker leans into the gutter cant just right; the crew eases off, grinning.',
    '   Loot:      1x tail, 1x tail',
    '   ✦ bob gains streetwise experience.',
    '   ✦ A wary goodwill: +5 standing with vermin.',
    '\n✅ Quest complete: Tails',
    '  Rewards: 50c',
    SAVED,
  ]);
  expect(session).toMatchObject({
    state: 'home',
    save: {
      worldTick: 3,
      inventory: [],
      reputation: { vermin: 5 },
      storyCounters: { encounters_settled: 1, parleys_won: 1 },
    },
  });

  Rng.override(() => 0.99);
  session.combatMode = 'auto';
  session.save = { ...session.save, flags: { fleeBonus: 0.25 } };
  expect(explore(session, { enemies: [RAT], reaction })).toEqual([
    '\n⚔ Wrong word, wrong tone — they smell an outsider and reach for steel.',
    '\n⚡ Encounter: Rat',
    '   Flee chance: 95%  |  Riding (party avg): 0.0  (+25% bonus)',
  ]);
  expect(session.state).toBe('combat_pending');
});

test('a blocking event repeats until somebody succeeds', () => {
  const node = {
    id: 'old_lock',
    name: 'Old Lock',
    approachText: 'It hums.',
    difficulty: 1,
    xp: 40,
    currency: { min: 10, max: 10 },
    onFailDamage: { target: 'hacker', damage: { mode: 'flat' as const, amount: 5 } },
  };
  const session = start({ party: [putMember('ann', { currentHp: 20, maxHp: 20 })] });
  const events = fieldEventOperations(session);
  const lock = { encounterType: 'terminal', node, blocking: true };
  expect(explore(session, lock)).toEqual([
    '\n🖥 Old Lock',
    '   It hums.',
    expect.stringMatching(/^ {3}ann steps up \(computing 0\) — odds \d+%\.$/),
    '   ⛔ It bars the way forward.',
  ]);
  events.submitEventOutcome(3);
  events.submitEventAnswer(null);
  expect(session.flush()).toEqual([
    '   Nothing here to react to.',
    '   ✗ TIMEOUT — the cipher rotates.',
    '   ✗ ann takes 5 damage. (15/20)',
    '   ⛔ The way forward is still barred.',
    SAVED,
  ]);
  explore(session, lock);
  expect(events.getPendingEvent()).toMatchObject({ attempts: 1, standBackAdvances: false, qte: null });
  events.submitEventAnswer(session.pendingEvent?.puzzle?.answer);
  expect(session.flush()).toEqual(['   ✓ ACCESS GRANTED.', '   Currency:  +10c', SAVED]);
  expect(session.failedTries.size).toBe(0);
  events.standBackEvent();
  expect(session.flush()).toEqual(['   No event in progress.']);
});

test('a climb is a test of everyone, and a fall hurts them all', () => {
  const node = { id: 'wall', name: 'Wall', xp: 200 };
  const session = start();
  const events = fieldEventOperations(session);
  const climb = { encounterType: 'climb_obstacle', node };
  explore(session, climb);
  events.submitEventOutcome(2.7);
  expect(session.flush()).toEqual([
    '   2/3 true moves (needed 2).',
    '   ✦ The party gains climbing experience.',
    "    ✧ ann's climbing skill reached 2",
    "    ✧ bob's climbing skill reached 2",
    SAVED,
  ]);
  explore(session, climb);
  const before = memberNow('bob').currentHp;
  events.submitEventOutcome(Number.NaN);
  expect(memberNow('bob').currentHp).toBe(before - Math.floor(memberNow('bob').maxHp * 0.12));
  expect(session.flush()[0]).toBe('   0/3 true moves (needed 2).');
});

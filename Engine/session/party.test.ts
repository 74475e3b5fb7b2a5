import { expect, test } from 'vitest';
import { DataStore } from '../datalayer';
import { memberNow, putMember } from '../services/testParty';
import type { Save, SkillMap } from '../types';
import { characterOperations } from './character';
import { STATES } from './context';
import { partyOperations } from './party';
import { partyViewOperations } from './partyViews';
import { petOperations } from './pets';
import { testSession } from './testSession';

DataStore.write('templates/companions/cid', {
  id: 'cid',
  name: 'Cid',
  raceId: 'sephir',
  classId: 'armsman',
  factionId: 'rath_population',
  refuseLine: 'Not with you.',
});

function company(more: Partial<Save> = {}) {
  const party = [putMember('player_main', { skills: { riding: 98 } }), putMember('bob')];
  const session = testSession({
    party,
    roster: [putMember('cid'), putMember('dot')],
    currency: 2000,
    ...more,
  });
  const ids = () =>
    [session.save.party, session.save.roster ?? []].map((slots) => slots.map((slot) => slot.instanceId));
  return {
    session,
    ids,
    ...partyOperations(session),
    ...characterOperations(session),
    ...petOperations(session),
  };
}

test('members come, go and change places', () => {
  const { session, ids, addToParty, removeFromParty, swapPartyMember, getRosterData } = company();
  swapPartyMember('player_main', 'dot');
  expect(ids()).toEqual([
    ['dot', 'bob'],
    ['cid', 'player_main'],
  ]);
  addToParty('cid');
  removeFromParty('dot');
  removeFromParty('bob');
  removeFromParty('cid');
  expect(ids()).toEqual([['cid'], ['player_main', 'dot', 'bob']]);
  expect(session.flush().filter((line) => !line.includes('Auto-saved'))).toEqual([
    '   ✓ dot joined the party. player_main moved to the guildhall.',
    '   ✓ cid joined the party.',
    '   ✓ dot moved to the guildhall.',
    '   ✓ bob moved to the guildhall.',
    "   The party can't go empty — someone has to hold the field.",
  ]);
  expect(getRosterData()).toMatchObject([{ instanceId: 'cid', inParty: true }, { inParty: false }, {}, {}]);
});

test('the dead cannot hold the field alone', () => {
  const { session, ids, removeFromParty, swapPartyMember } = company({ mode: 'hardcore' });
  putMember('bob', { deathState: 'dead' });
  putMember('dot', { deathState: 'dead' });
  removeFromParty('player_main');
  swapPartyMember('player_main', 'dot');
  expect(ids()[0]).toEqual(['player_main', 'bob']);
  const refusal = "   The party can't go empty — someone has to hold the field.";
  expect(session.flush()).toEqual([refusal, refusal]);
  removeFromParty('bob');
  expect(ids()[0]).toEqual(['player_main']);
});

test.each<{ why: string; save: Partial<Save>; line?: string }>([
  { why: 'a standing just good enough', save: { reputation: { rath_population: -30_000 } } },
  {
    why: 'a faction at odds',
    save: { reputation: { rath_population: -30_001 } },
    line: '   Cid: "Not with you."',
  },
  {
    why: 'a solo run',
    save: { solo: true },
    line: '   Solo run: companions can join only once Vuza has mastered every skill he knows (level 99).',
  },
])('who may join: $why', ({ save, line }) => {
  const { session, ids, addToParty } = company(save);
  addToParty('cid');
  expect(session.flush()[0]).toBe(line ?? '   ✓ cid joined the party.');
  expect(ids()[0]).toHaveLength(line ? 2 : 3);
});

test.each<{ save: Partial<Save>; skills: SkillMap; joins: boolean }>([
  { save: {}, skills: { staves: 99, gaming: 1 }, joins: true },
  { save: {}, skills: { staves: 98, gaming: 99 }, joins: false },
  { save: {}, skills: { staves: 99, trading: 98 }, joins: false },
  { save: { ironman: true }, skills: { staves: 99, trading: 1 }, joins: true },
])('a solo hero has mastered what can be learned alone: $skills $save', ({ save, skills, joins }) => {
  const { ids, addToParty } = company({ solo: true, ...save });
  putMember('player_main', { skills });
  addToParty('cid');
  expect(ids()[0]).toHaveLength(joins ? 3 : 2);
});

test('a move ordered in a fight is deferred and checked again', () => {
  const { session, ids, removeFromParty } = company();
  session.state = STATES.IN_COMBAT;
  removeFromParty('bob');
  removeFromParty('player_main');
  expect(ids()[0]).toHaveLength(2);
  session.state = STATES.HOME;
  session.internals.runDeferredActions();
  expect(session.flush().at(-1)).toBe("   The party can't go empty — someone has to hold the field.");
  expect(ids()[0]).toEqual(['player_main']);
});

test('a revival has its price', () => {
  const { session, rezMember } = company();
  rezMember('bob');
  putMember('bob', { deathState: 'downed', currentHp: 0, rezCost: 700 });
  rezMember('bob');
  expect(session.flush()).toEqual(['   ✗ Not downed.', '   ✓ bob revived for 7s.', '   ✓ Auto-saved.']);
  expect([memberNow('bob').deathState, session.save.currency]).toEqual(['alive', 1300]);
});

test.each([
  {
    xp: 120.7,
    lines: ['   ✦ cid gains 120 gaming experience at the arcade.', "    ✧ cid's gaming skill reached 2"],
  },
  { xp: Number.NaN, lines: [] },
])('the arcade trains the guildhall: $xp', ({ xp, lines }) => {
  const { session, arcadeGamingXp } = company();
  arcadeGamingXp('bob', 50);
  arcadeGamingXp('cid', xp);
  expect(session.flush()).toEqual([
    '   Only guildhall (benched) members are free to play the arcade.',
    ...lines,
  ]);
  expect(session.save.storyCounters).toEqual({ arcade_runs: 1 });
});

test('a pet needs an owner with the skill', () => {
  const { session, getAvailablePets, setPetForCompanion } = company();
  expect(getAvailablePets('bob')).toBeNull();
  setPetForCompanion('bob');
  putMember('bob', { skills: { zoology: 1 } });
  expect(getAvailablePets('bob')).toMatchObject({
    activePetId: null,
    pets: [{ id: 'raven', unlocked: true }],
  });
  for (const petId of ['raven', 'imp']) setPetForCompanion('bob', petId);
  expect(memberNow('bob').activePetId).toBe('raven');
  setPetForCompanion('bob', null);
  expect(memberNow('bob').activePetId).toBeNull();
  expect(session.flush().filter((line) => !line.includes('Auto-saved'))).toEqual([
    '   bob has no pet skill (Zoology or Summoning).',
    "   ✓ bob's active pet set to: Raven.",
    '   Unknown pet: imp.',
    "   ✓ bob's active pet set to: none.",
  ]);
});

test('the party in plain text', () => {
  const master = { level: 99, paragonXp: 1_500_000, skills: { running: { level: 1, xp: 0 }, mining: 3 } };
  const party = [
    putMember('ann', { ...master, name: 'Ann', raceId: 'sephir', deathState: 'downed', currentHp: 0 }),
  ];
  const session = testSession({ party, reputation: { rath: 15_000, ceta: -30_001 } });
  const views = partyViewOperations(session);
  views.renderStats();
  const lines = session.flush();
  expect([lines[0], lines[1]]).toEqual([
    '\n── Party Stats ──',
    '   Ann [DOWNED] — sephir armsman | Lv99 | XP MAX ✦1 (500000/1100000)',
  ]);
  expect(lines.slice(4)).toEqual(['     Professions: mining', '     Skills: running:1, mining:3']);
  views.renderParty();
  views.renderReputation();
  expect(session.flush()).toEqual([
    '\n── Party (1) ──',
    '   1. Ann [DOWNED]  sephir armsman  Lv99  Prof: mining',
    '\n── Reputation ──',
    '   rath                     15000  (Neutral)',
    '   ceta                     -30001  (Hostile)',
  ]);
  expect(session.state).toBe(STATES.REPUTATION);
});

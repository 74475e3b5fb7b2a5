/*
 * Plays fights through the session operations, from the pending encounter to the outcome, and
 * checks the printed lines, the session and the stored members. `facing` sets up each case with a
 * session, a party and a pending fight. `session.flush()` hands over the lines printed since the
 * last flush, so a test flushes first when it wants to see only what the next step prints. Where
 * the outcome hangs on chance, the random source is seeded or overridden.
 */
import { afterEach, expect, test } from 'vitest';
import { draws, enemy } from '../combat/fixtures';
import { Rng } from '../rng';
import { SaveManager } from '../services/saves';
import { memberNow, putItem, putMember } from '../services/testParty';
import type { CompanionInstance, Encounter, EnemyRecord, ItemUseEffect, PlayerAction, Save } from '../types';
import { STATES } from './context';
import { fightSettingOperations } from './fightSettings';
import { fightOperations } from './fights';
import { fightViewOperations } from './fightView';
import { fleeOperations } from './flee';
import { testSession } from './testSession';

// Without this, an override set in one test would steer the draws of the next.
afterEach(() => Rng.restore());

const rat: EnemyRecord = {
  id: 'rat',
  instanceId: 'rat_1',
  name: 'Rat',
  level: 1,
  baseStats: { con: 1, str: 1 },
  abilities: [],
  aiProfile: 'balanced',
};

/** A session with a pending fight. */
function facing(enemies: readonly Partial<EnemyRecord>[] = [{}], more: Partial<Save> = {}) {
  // Each partial record is laid over the rat, with the ids `rat_0`, `rat_1` and so on by position.
  // `facing([{ level: 4 }])` thus gives a single rat of level 4.
  const encounter: Encounter = {
    ok: true,
    zoneId: 'test_cellar',
    encounterType: 'combat',
    enemies: enemies.map((enemyRecord, index) => ({ ...rat, instanceId: `rat_${index}`, ...enemyRecord })),
    gatheringNodes: [],
  };
  // `more` is spread last, so a test can replace the party of ann and bob.
  const session = testSession({ party: [putMember('ann'), putMember('bob')], ...more });
  session.pendingFight = encounter;
  // `engageCombat` needs both this state and the pending fight, and refuses if either is missing.
  session.state = STATES.COMBAT_PENDING;
  const operations = { ...fightOperations(session), ...fleeOperations(session) };
  return { session, ...operations };
}

const drink = (actorId: string, itemId: string): PlayerAction => ({ actorId, type: 'use_item', itemId });

// `left` is what remains of three tonics, and `line` is the first line printed. Two orders from
// ann use up one tonic (3 - 1 = 2), while one each from ann and bob use two (3 - 2 = 1). Four
// orders meet only three tonics, so the last is refused.
test.each<{ why: string; onUse?: ItemUseEffect; orders?: string[]; left: number; line?: string }>([
  { why: 'a fighter drinks once a turn', onUse: { type: 'heal', flat: 5 }, orders: ['ann', 'ann'], left: 2 },
  { why: 'each fighter may drink', onUse: { type: 'heal', flat: 5 }, orders: ['ann', 'bob'], left: 1 },
  {
    why: 'the bag runs dry',
    onUse: { type: 'mana', flat: 5 },
    orders: ['ann', 'bob', 'cid', 'dot'],
    left: 0,
    line: "   You don't have tonic.",
  },
  {
    why: 'food waits for the end',
    onUse: { type: 'heal', flat: 5, outOfCombatOnly: true },
    left: 3,
    line: '   Tonic cannot be used in combat.',
  },
  {
    why: 'what would do nothing is kept',
    onUse: { type: 'teleport' },
    left: 3,
    line: '   Tonic cannot be used in combat.',
  },
  { why: 'a mere thing is kept', left: 3, line: '   tonic has no use effect.' },
])('items in a fight: $why', ({ onUse, orders = ['ann'], left, line }) => {
  putItem('tonic', { name: 'Tonic', type: 'consumable', onUse });
  const { session, engageCombat, executePlayerAction } = facing([{ baseStats: { con: 500 } }], {
    inventory: [{ itemId: 'tonic', qty: 3 }],
  });
  engageCombat();
  session.flush();
  executePlayerAction(orders.map((actorId) => drink(actorId, 'tonic')));
  // The fallback to 0 covers an entry that is gone from the bag once the last tonic is drunk.
  expect(session.save.inventory[0]?.qty ?? 0).toBe(left);
  // Orders are paid for before the turn's own lines are printed, so a refusal comes ahead of the
  // turn heading. If nothing was refused, the heading is first.
  expect(session.flush()[0]).toBe(line ?? '\n── T1');
});

test('a fight is played to its end, turn by turn or skipped', () => {
  Rng.setSeed('cellar');
  const { session, engageCombat, executePlayerAction, skipCombat } = facing();
  // Comes before the fight has started, so it prints a refusal and plays no turn.
  executePlayerAction([]);
  engageCombat();
  expect(session.flush()).toEqual(['   Not in manual combat.', '⚔ Combat started — Rat']);
  const view = fightViewOperations(session).getManualCombatState();
  // Two members and one rat would give a cap of 2 * 3 = 6, so the minimum of 30 applies.
  expect(view).toMatchObject({
    turn: 0,
    turnCap: 30,
    initiative: [{ id: 'ann' }, { id: 'bob' }, { id: 'rat_0', isEnemy: true }],
    partyUnits: [{ id: 'ann', aiProfile: 'balanced', isPet: false }, { id: 'bob' }],
    enemyUnits: [{ id: 'rat_0', name: 'Rat', banished: false }],
  });

  skipCombat();
  // `skipping` must be off again, or turns of the next fight would be streamlined whatever the
  // chosen mode.
  expect([session.state, session.fight, session.skipping]).toEqual([STATES.HOME, null, false]);
  expect(session.flush()).toContain('   Outcome:   VICTORY');
  expect(session.save.flags).toMatchObject({ first_combat: true, priorEncounterVictory: true });
  skipCombat();
  expect(session.flush()).toEqual(['   Not in combat.']);
});

test('in manual mode members without orders are idle, until the turn cap', () => {
  const { session, engageCombat, executePlayerAction } = facing([
    { baseStats: { con: 900 }, abilities: ['x'] },
  ]);
  engageCombat();
  // The cap is 30 here, so the thirtieth empty turn is the one that ends the fight.
  for (let turn = 0; turn < 30; turn++) executePlayerAction([]);
  const lines = session.flush();
  expect(lines.filter((line) => /ann|bob/.test(line))).toEqual([]);
  expect(lines).toContain('\n⚠ TIMEOUT');
  expect(lines).toContain('   Outcome:   TIMEOUT');
  expect(session.state).toBe(STATES.HOME);
});

test('an enemy that has the party cornered cannot be fled, before or during the fight', () => {
  const { session, engageCombat, tryFlee } = facing([{ noFlee: true }]);
  const cornered = '   No running from this one — they have you cornered.';
  tryFlee();
  expect([session.flush(), session.state]).toEqual([[cornered], STATES.COMBAT_PENDING]);
  // From here on the encounter is read from the running fight, since the pending one has been
  // cleared.
  engageCombat();
  session.flush();
  tryFlee();
  expect([session.flush(), session.state]).toEqual([[cornered], STATES.IN_COMBAT]);
});

test('fleeing ends the encounter and auto-saves, or fails and starts the fight', () => {
  const away = facing([{}], { flags: { fleeBonus: 0.1, activeTrack: 'beast' } });
  // The draw of 0.89 lies just below the chance of 90%, to which the bonus of 0.1 has been added.
  draws(0.89);
  away.tryFlee();
  const lines = away.session.flush();
  expect(lines.slice(0, 2)).toEqual([
    '   ✓ Fled successfully! (90% chance)',
    '   ✦ The party gains riding experience.',
  ]);
  // Both flags belonged to the encounter and went with it.
  expect([away.session.state, away.session.save.flags]).toEqual([STATES.HOME, {}]);
  expect(lines.at(-1)).toBe('   ✓ Auto-saved.');
  // The stored game lacks them too, which shows that they are cleared before the auto-save.
  expect(SaveManager.load(away.session.activeSlot).data?.flags).toEqual({});

  const caught = facing([{ level: 4 }]);
  // A draw must be below the chance to succeed, so 0.5 against 50% fails.
  draws(0.5);
  caught.tryFlee();
  expect(caught.session.flush()).toEqual([
    '   ✗ Failed to flee (50% chance) — engaging combat.',
    '⚔ Combat started — Rat',
  ]);
});

test('fleeing mid-fight may cost a round, and gives no rewards', () => {
  const { session, engageCombat, tryFlee } = facing([{ baseStats: { con: 900 } }]);
  // An unknown mode, so it becomes `auto`. That makes the lost round below a real check, as it has
  // to be played as a manual turn all the same.
  fightSettingOperations(session).setCombatMode('fast');
  engageCombat();
  session.flush();
  Rng.override(() => 0.999);
  tryFlee();
  const round = session.flush();
  expect(round[0]).toBe('   ✗ Failed to break off (80% chance) — the party loses the round.');
  // One round was played, and the forced manual turn left the chosen mode alone.
  expect([session.fight?.turn, session.combatMode]).toEqual([1, 'auto']);
  // No line of the round starts with a member, so neither of them acted.
  expect(round.filter((line) => /^ {2}(ann|bob)/.test(line))).toEqual([]);

  Rng.override(() => 0.1);
  tryFlee();
  const lines = session.flush();
  expect(lines[0]).toBe('   ✓ Broke off the fight! (80% chance)');
  expect(lines).toContain('   Outcome:   FLEE');
  expect(lines.filter((line) => line.includes('XP gained'))).toEqual([]);
  expect(session.state).toBe(STATES.HOME);
});

test('a turtle run is always manual; profile changes apply at once', () => {
  const { session, engageCombat } = facing([{}], { turtle: true });
  const { setCombatMode, setMemberAiProfile } = fightSettingOperations(session);
  engageCombat();
  session.flush();
  setCombatMode('auto');
  setMemberAiProfile('ann', 'aggressive');
  // Only this second call changes anything; the profile before it is unknown and is turned down.
  setMemberAiProfile('ann', 'aggressor');
  expect(session.flush()).toEqual([
    '   Turtle mode: combat is full manual only.',
    '   Combat mode: full_manual',
    '   Unknown AI profile "aggressive".',
    '   ann AI behavior: Aggressor',
  ]);
  // The stored member and the unit in the fight hold separate copies, so both are checked.
  expect([memberNow('ann').aiProfile, session.fight?.party[0]?.aiProfile]).toEqual([
    'aggressor',
    'aggressor',
  ]);
});

test('a fight does not overwrite a member who was down before it and revived meanwhile', () => {
  const fallen: Partial<CompanionInstance> = { deathState: 'downed', currentHp: 0 };
  const { session, engageCombat } = facing([{}], { party: [putMember('ann'), putMember('cid', fallen)] });
  engageCombat();
  // Changes only the stored member; the unit in the running fight still counts as fallen.
  putMember('cid', { currentHp: 30 });
  const fight = session.fight;
  if (!fight) throw new Error('No fight');
  // Swaps in an enemy that is already dead, so nobody is left to beat and the fight can end at
  // once.
  session.fight = { ...fight, enemies: [enemy('rat_0', { alive: false, hp: 0 })] };
  fightOperations(session).skipCombat();
  expect(memberNow('cid')).toMatchObject({ deathState: 'alive', currentHp: 30 });
});

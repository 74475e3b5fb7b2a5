import { afterEach, beforeEach, expect, test } from 'vitest';
import { DataStore } from '../datalayer';
import { newInstance } from '../leveltables';
import { Rng } from '../rng';
import { loadMember } from '../services/members';
import type { CombatUnit, CompanionInstance } from '../types';
import { catalogue, enemy, fighter, hit, idsOf } from './fixtures';
import { PET_TABLES, petSchoolOf } from './pets';
import { computeInitiative, startCombat } from './start';
import { stepTurn } from './turn';
import { buildUnit } from './units';

catalogue(
  {
    sword_slash: { effects: [hit(1, { usesWeapon: 'melee' })] },
    bow_shot: { tags: ['ranged'], effects: [hit(1, { usesWeapon: 'ranged' })] },
    thick_skin: {
      passive: true,
      trigger: 'always',
      effects: [
        { type: 'stat_mod', stat: 'armor', flat: 10 },
        { type: 'stat_mod', stat: 'attackPower', source: 'armor', multiplier: 0.5 },
        { type: 'stat_mod', stat: 'resistances', flat: 10 },
      ],
    },
  },
  { warmth: { maxHpBonus: 10 } },
);
beforeEach(() => Rng.setSeed('units'));
afterEach(() => Rng.restore());

/** Creates and stores a new character. */
function member(id: string, classId: string, changes: Partial<CompanionInstance> = {}): CompanionInstance {
  DataStore.write(`instances/companions/${id}`, { ...newInstance(id, classId), name: id, ...changes });
  const stored = loadMember(id);
  if (!stored) throw new Error(`${id} breaks its schema`);
  return stored;
}

test.each<[string, Partial<CompanionInstance>, Partial<CombatUnit>]>([
  ['with no health noted, at its best', { currentHp: 0, maxHp: 300 }, { hp: 300, maxHp: 300, alive: true }],
  ['downed, as one of the dead', { deathState: 'downed', currentHp: 50 }, { hp: 0, alive: false }],
  [
    'with the buffs that have time left',
    { maxHp: 100, currentHp: 90, activeBuffs: ['warmth', { id: 'warmth', remainingDuration: 0 }] },
    { hp: 100, maxHp: 110 },
  ],
  [
    'shooting arrows from a bow',
    { gear: { ranged: 'softwood_bow', ammo: 'zinc_arrow' } },
    { rangedReady: true },
  ],
  [
    'helpless with bolts for a bow',
    { gear: { ranged: 'softwood_bow', ammo: 'zinc_bolt' } },
    { rangedReady: false },
  ],
])('a member comes %s', (_how, changes, expected) => {
  expect(buildUnit(member('m', 'armsman', changes))).toMatchObject(expected);
});

test('always-on passives stack in order', () => {
  const bare = buildUnit({ name: 'Golem', baseStats: { dex: 5 }, abilities: ['basic_attack'] }, true);
  const { stats, resources } = buildUnit(
    { name: 'Golem', baseStats: { dex: 5 }, abilities: ['thick_skin'] },
    true,
  );
  expect(bare.stats.derived.armor).toBe(10);
  expect(stats.derived).toMatchObject({ armor: 20, attackPower: 10 });
  expect(stats.derived.resistances).toEqual(bare.stats.derived.resistances);
  expect(resources.mana).toBeUndefined();
});

test('a pet joins an owner with enough skill, and its damage scales with its own stats', () => {
  const pet = PET_TABLES.zoology[0];
  if (!pet) throw new Error('No beast to tame');
  const wolf = { activePetId: pet.id, level: pet.unlockLevel, skills: { zoology: 1 } };
  const start = (changes: Partial<CompanionInstance>) =>
    startCombat({ zoneId: 'den', enemies: [{ name: 'Rat' }] }, [member('m', 'armsman', changes)]);
  expect(idsOf(start({ ...wolf, skills: {} }).party)).toEqual(['m']);
  expect(start(wolf).allLogs).toEqual([`⚔ DEN ⚔ m,${pet.name} vs Rat`]);
  const unit = start(wolf).party[1];
  expect(unit).toMatchObject({
    id: 'pet_m',
    ownerId: 'm',
    petSkillId: 'zoology',
    level: pet.unlockLevel,
  });
  expect(unit?.stats.derived).toMatchObject({ attackPower: 9, spellPower: 4 });
});

test.each([
  ['raven', 'zoology'],
  ['imp', 'summoning'],
  ['ghoul', 'necromancy'],
  ['drone', 'robotics'],
  ['constructor', null],
])('the school of the pet %s is %s', (petId, school) => {
  expect(petSchoolOf(petId)).toBe(school);
});

test('the fastest act first, and ties go to the party', () => {
  const order = computeInitiative(
    [fighter('slow', { spd: 1 }), fighter('a', { spd: 4 }), fighter('b', { spd: 4 })],
    [enemy('x', { spd: 4 }), enemy('y', { spd: 9 })],
  );
  expect(order.map(({ id }) => id)).toEqual(['y', 'a', 'b', 'x', 'slow']);
});

test('each use trains its skill and is tallied, and the next fight resets the tally', () => {
  const archer = {
    skills: { bows: { level: 1, xp: 90 }, zoology: 1 },
    gear: { ranged: 'softwood_bow', ammo: 'zinc_arrow' },
  };
  const setting = { zoneId: 'den', enemies: [{ name: 'Rat', level: 2, baseStats: { con: 50 } }] };
  const state = startCombat(setting, [member('m', 'armsman', archer)]);
  const first = stepTurn(state, [{ actorId: 'm', abilityId: 'bow_shot' }]);
  expect(first).toMatchObject({
    abilityUse: { m: { bow_shot: 1 } },
    ammoUsed: { zinc_arrow: 1 },
    skillXp: { bows: 30 },
    skillLevelUps: ["    ✧ m's bows skill reached 2"],
  });
  expect(first.stepLogs).toContain("    ✧ m's bows skill reached 2");
  expect(loadMember('m')?.skills.bows).toEqual({ level: 2, xp: 20 });

  const second = stepTurn(startCombat(setting, [member('n', 'armsman')]), [], { mode: 'full_manual' });
  expect(second).toMatchObject({ abilityUse: {}, ammoUsed: {}, skillXp: {}, skillLevelUps: [] });
  expect(first.abilityUse).toEqual({ m: { bow_shot: 1 } });
});

test('a seeded fight replays line for line', () => {
  catalogue(
    {
      sword_slash: { effects: [hit(5, { usesWeapon: 'melee', scaling: { str: 0.5 } })] },
      ember: {
        castTime: 1,
        resourceCost: { mana: 5 },
        effects: [hit(20, { damageType: 'pyro' }), { type: 'debuff', buffId: 'burning', chance: 0.5 }],
      },
    },
    { burning: { tickDamage: { damageType: 'pyro', flat: 3 } } },
  );
  const rats = Array.from({ length: 3 }, (_, n) => ({
    id: 'rat',
    instanceId: `rat_${n}`,
    name: `Rat ${n}`,
    baseStats: { str: 5, dex: 20, con: 4, spd: 40 * n },
    abilities: ['basic_attack'],
  }));
  const play = (seed: string) => {
    Rng.setSeed(seed);
    // Both gain XP as they fight, so each fight starts from the original records.
    const party = [
      member('knight', 'armsman', { gear: { mainhand: 'zinc_sword' } }),
      member('mage', 'elementalist', { skills: { pyromancy: 5 } }),
    ];
    const start = startCombat({ zoneId: 'sewer', enemies: rats }, party);
    const lines = [...start.allLogs];
    let step = stepTurn(start);
    while (!step.outcome && step.turn < 30) {
      lines.push(...step.stepLogs);
      step = stepTurn(step);
    }
    return [...lines, ...step.stepLogs];
  };
  const first = play('one');
  expect(first.at(-1)).toBe('\n🏆 VICTORY');
  expect(play('one')).toEqual(first);
  expect(play('two')).not.toEqual(first);
});

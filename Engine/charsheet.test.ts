/*
 * Checks the arithmetic of the character sheet by feeding small item and buff tables to
 * deriveCore, and then a whole companion to characterSheet. The expected values are worked out by
 * hand from the formulas, so changing a divisor or factor there means recalculating them here.
 */
import { expect, test } from 'vitest';
import { characterSheet, deriveCore, resistMitigation } from './charsheet';
import { buildCompanionInstance, COMPANIONS } from './companions';
import type { CompanionInstance } from './types';

const items = {
  cap: { statBonuses: { str: 3, armor: 10 } },
  ruby: { statBonuses: { str: 2 } },
  rune: { statBonuses: { critRating: 30, pyroResistance: 100 } },
};
const buffs = {
  glow: { modifiers: { dodgeChance: 0.05, maxHpBonus: 40, armor: 500, attackPower: 9, invisible: true } },
};
const derive = (source: object) => deriveCore(source, items, buffs).derived;

test('stats alone give armor, chances and resistances', () => {
  // Dex 20 gives 20 × 2 armor and 20 / 2000 melee crit, int 60 gives 60 / 6000 spell crit, and spi
  // 14 gives 2 mana regeneration because 14 / 5 is rounded down.
  const derived = derive({ raw: { dex: 20, con: 5, int: 60, spi: 14, wis: 30, spd: 20 } });
  expect(derived).toMatchObject({ maxHp: 70, maxMana: 900, armor: 40, manaRegen: 2, critMultiplier: 2 });
  expect([derived.critChanceMelee, derived.critChanceSpell, derived.dodge]).toEqual([0.01, 0.01, 0.01]);
  // The set collapses equal values, so a single 15 proves that wis 30 feeds every element alike.
  expect(new Set(Object.values(derived.resistances))).toEqual(new Set([15]));
});

test('gear, gems, enchants and buffs add up, except for combat-only buff modifiers', () => {
  const worn = { itemId: 'cap', uid: 'it_1', sockets: 2, gems: ['ruby', null] };
  const source = {
    raw: { str: 10 },
    gear: { head: worn, chest: 'cap', feet: null, hands: 'constructor' },
    enchants: { head: 'rune' },
    activeBuffs: ['glow', { id: 'glow', remainingDuration: 0 }, 'unknown'],
  };
  const { totals, gearBonuses, derived } = deriveCore(source, items, buffs);
  // The raw 10 gains 3 from each of two caps and 2 from the ruby. The expired second glow adds
  // nothing, which is why dodgeChance below stays at 0.05.
  expect(totals.str).toBe(18);
  expect(gearBonuses).toEqual({
    str: 8,
    armor: 20,
    critRating: 30,
    pyroResistance: 100,
    dodgeChance: 0.05,
    maxHpBonus: 40,
  });
  expect(derived).toMatchObject({ maxHp: 60, armor: 20, attackPower: 0, dodge: 0.05 });
  expect([derived.resistances.pyro, derived.resistances.cryo]).toEqual([100, 0]);
  expect(derived.critChanceMelee).toBeCloseTo((0.4 * 30) / (30 + 30));
});

test('a rating is worth less at higher levels', () => {
  const critAt = (level: number) => derive({ level, enchants: { head: 'rune' } }).critChanceMelee;
  expect(critAt(50)).toBeLessThan(critAt(1));
  // The rating of 30 gives 0.4 × 30 / (30 + 25 + 250) at level 50, against 12 / 60 at level 1.
  expect(critAt(50)).toBeCloseTo(12 / 305);
});

test.each([
  { rating: 600, share: 0.5 },
  { rating: 0, share: 0 },
  { rating: -50, share: 0 },
])('a resistance of $rating takes away $share', ({ rating, share }) => {
  expect(resistMitigation(rating)).toBe(share);
});

test('the sheet shows the character as the panel needs it', () => {
  const hero = COMPANIONS.vuza_riruvi;
  if (!hero) throw new Error('No hero');
  const character: CompanionInstance = {
    ...buildCompanionInstance(hero, 'player_main'),
    stats: { raw: { str: 0, dex: 750, con: 1, int: 1, spi: 1, wis: 1200, spd: 1, cha: 1 } },
    paragonXp: 1_050_000,
    skills: { mining: { level: 99, xp: 0 }, lost_art: 4 },
  };
  const sheet = characterSheet(character, {}, {});
  // Dex 750 makes 1500 armor, exactly the divisor, hence 50 percent; the same dex gives 750 / 2000
  // = 37.5 percent crit. Wis 1200 makes a resistance of 600, again half.
  expect(sheet.derived).toMatchObject({ armor: 1500, mitPct: 50, meleeCrit: 37.5 });
  expect(sheet.derived.resistPct.psychic).toBe(50);
  expect(sheet).toMatchObject({
    paragon: 1,
    paragonInto: 50_000,
    paragonCycle: 1_100_000,
    skillMaxLevel: 99,
  });
  expect(sheet.skills.mining).toMatchObject({ level: 99, xpToNext: null, atMax: true, name: 'Mining' });
  expect(sheet.skills.lost_art).toMatchObject({
    level: 4,
    xpToNext: 1000,
    atMax: false,
    name: null,
    category: 'combat',
  });
  expect(sheet.professions).toEqual(['mining']);
  expect(sheet.resources).toContain('mana');
  expect(characterSheet({ ...character, classId: 'nobody' }, {}, {}).resources).toEqual([]);
});

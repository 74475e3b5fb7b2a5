import { expect, test } from 'vitest';
import { plainSeries, statedSeries } from './series';

const first = (source: string, precise = false) =>
  statedSeries(source, { flat: precise ? 'number' : 'word', precise })[0];

test.each([
  [
    'no_switch: all energy int 1.0 +56, stun 12%',
    false,
    'Damage = 1.0 x Intellect + flat to all, chance to stun.',
  ],
  ['one_more: one order wis 1.35 +3, stun 12%', false, 'Damage = 1.35 x Wisdom + flat, chance to stun.'],
  [
    'last_line: one physical dex 1.4 +14',
    true,
    'Damage = 1.4 x Dexterity + 14. Free; paced by cooldown (mob).',
  ],
  [
    'all_rails: all physical dex 0.9 +16, stun 10%',
    true,
    'Damage = 0.9 x Dexterity + 16 to all enemies, 10% to stun. Free; paced by cooldown (mob).',
  ],
])('%s ends with its own formula', (row, precise, sum) => {
  expect(first(`${row}\n    It hurts.`, precise)?.description).toBe(`It hurts. ${sum}`);
});

test('two lines define an attack with its targets, cooldown and effects', () => {
  const [sweep, shell] = plainSeries(
    'wide_sweep: all physical melee str 0.7 dex 0.3 +5, disarm_debuff 30%\n    One.\nhard_shell: self shell_buff, every 5\n    Two.',
  );
  expect(sweep).toMatchObject({
    name: 'Wide Sweep',
    targeting: 'all_enemies',
    cooldown: 4,
    effects: [
      { type: 'damage', damageType: 'physical', scaling: { str: 0.7, dex: 0.3 }, flatBonus: 5 },
      { type: 'debuff', buffId: 'disarm_debuff', chance: 0.3 },
    ],
    tags: ['physical', 'melee', 'mob', 'aoe'],
  });
  expect(shell).toMatchObject({
    targeting: 'self',
    cooldown: 5,
    effects: [{ type: 'buff', buffId: 'shell_buff' }],
  });
});

test('a second debuff is refused, not dropped', () => {
  expect(() => plainSeries('spit: one bio dex 1.0 +2, stun 5%, rot\n    It sticks.')).toThrow('"rot"');
});

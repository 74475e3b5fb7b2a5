import { expect, test } from 'vitest';
import { newInstance } from '../leveltables';
import type { DeathState, SkillMap } from '../types';
import { pickNegotiator, runNegotiationTests } from '.';

test('the negotiation self-test passes', () => {
  expect(runNegotiationTests().results.filter(({ ok }) => !ok)).toEqual([]);
});

test('the best living talker speaks for the party', () => {
  const talker = (id: string, cha: number, skills: SkillMap, deathState: DeathState = 'alive') => {
    const member = newInstance(id, 'armsman');
    return { ...member, skills, stats: { raw: { ...member.stats.raw, cha } }, gear: {}, deathState };
  };
  const party = [
    talker('shy', 8, { streetwise: 1 }),
    talker('smooth', 11, { streetwise: 10, etiquette: 1 }),
    talker('dead', 99, { streetwise: 99 }, 'dead'),
  ];
  const chosen = pickNegotiator(party, 'crude', 0);
  expect(chosen?.inst.instanceId).toBe('smooth');
  expect(chosen?.chance).toBeCloseTo(0.84, 9);
  expect(pickNegotiator(party, 'neutral', 0)?.chance).toBeCloseTo(0.84, 9);
  expect(pickNegotiator(party.slice(2), 'crude', 0)).toBeNull();
});

import { expect, test } from 'vitest';
import type { PartyMemberView } from '../../Engine/host/api';
import { poolsOf } from './pools';

const sheet = { derived: { maxHp: 130, maxMp: 60 } } as PartyMemberView['sheet'];
const hurt = { currentHp: 40, maxHp: 100, currentMp: 45, maxMp: 45, sheet };

test.each([
  { who: 'a member in gear', member: hurt, pools: [70, 130, 60, 60] },
  {
    who: 'one of the fallen',
    member: { ...hurt, deathState: 'downed' as const, currentHp: 0 },
    pools: [0, 130, 45, 60],
  },
  { who: 'a member whose record is lost', member: { sheet }, pools: [130, 130, 60, 60] },
])('$who has $pools', ({ member, pools }) => {
  expect(Object.values(poolsOf(member))).toEqual(pools);
});

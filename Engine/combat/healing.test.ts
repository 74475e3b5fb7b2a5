/*
 * Checks how much of a heal is given and how much is added, by source, buff and missing health.
 */
import { expect, test } from 'vitest';
import { bearing, catalogue, fighter } from './fixtures';
import { heal } from './healing';

catalogue({}, { receptive: { healingTakenBonus: 0.5 }, sour: { healingTakenBonus: -0.9 } });

// With receptive, 21 × 1.5 = 31.5 is floored to 31. Ninety health leaves room for 10. The negative
// bonus changes nothing.
test.each([
  ['ability', 'receptive', 40, { given: 31, healed: 31 }],
  ['ability', 'receptive', 90, { given: 31, healed: 10 }],
  ['ability', 'sour', 40, { given: 21, healed: 21 }],
  ['tick', 'receptive', 40, { given: 21, healed: 21 }],
  ['drain', 'receptive', 40, { given: 21, healed: 21 }],
  ['item', 'receptive', 40, { given: 21, healed: 21 }],
] as const)('a heal of 21 by %s on somebody %s with %i health', (source, buffId, hp, wanted) => {
  const healed = heal(bearing(fighter('a', { hp }), buffId), 21, source);
  expect(healed).toMatchObject({ ...wanted, unit: { hp: hp + wanted.healed } });
});

import { expect } from 'vitest';
import { journey } from './journey';

journey('a turn is put together by keys, and sent when everybody knows what to do', async ({ runModule }) => {
  const { result } = await runModule('tests/browser/fight.fixture.tsx', 'orderByKeys');
  expect(result).toEqual({
    first: 'Viza Dedade',
    whileCovered: '1/3 queued',
    // The first key of the second page is the thirteenth ability. The fallen and the busy are passed over.
    afterFirst: { order: true, next: 'Biggs', queued: '2/3 queued' },
    tooEarly: false,
    afterLast: { next: 'Biggs', queued: '3/3 queued' },
    manual: ['player_main', 'biggs'],
    broken: { order: 'Cancelling cast…', selected: 'Wedge' },
    atNobody: '1/3 queued',
    between: 1,
  });
});

journey('orders that were sent do not come back in the next turn', async ({ runModule }) => {
  const { result } = await runModule('tests/browser/fight.fixture.tsx', 'orderWhileSending');
  // The one who still casts needs no order.
  expect(result).toEqual({ sent: 1, queued: '1/3 queued' });
});

journey('the last blows of a fight do not show in the next one', async ({ runModule }) => {
  expect((await runModule('tests/browser/fight.fixture.tsx', 'fightAgain')).result).toBe(0);
});

journey('a parley is answered by its numbers', async ({ runModule }) => {
  const { result } = await runModule('tests/browser/fight.fixture.tsx', 'answerParley');
  // Biggs and Wedge cannot go. The number after the last member is the fight.
  expect(result).toEqual(['player_main', 'gralor', 'attack']);
});

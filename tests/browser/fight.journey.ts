import { expect } from 'vitest';
import { Commander } from './commander';
import { journey } from './journey';
import { tapEvery } from './pace';
import { Player } from './player';

journey('a turn is composed by keyboard, and sent when every member has an order', async ({ runModule }) => {
  const { result } = await runModule('tests/browser/fight.fixture.tsx', 'orderByKeys');
  expect(result).toEqual({
    first: 'Viza Dedade',
    whileCovered: '1/3 queued',
    // The first key of the second page is the thirteenth ability. Downed and casting members are skipped.
    afterFirst: { order: true, next: 'Biggs', queued: '2/3 queued' },
    tooEarly: false,
    afterLast: { next: 'Biggs', queued: '3/3 queued' },
    manual: ['player_main', 'biggs'],
    broken: { order: 'Cancelling cast…', selected: 'Wedge' },
    // With every enemy banished nobody needs an order, and a key passes the turn where there is no Confirm.
    atNobody: { order: '', queued: '3/3 queued' },
    between: 1,
    passed: [[]],
    // An order would break off a cast, so where orders send the turn there is a Confirm as well.
    allCasting: { queued: '4/4 queued', passed: [[]] },
  });
});

journey('orders that were sent do not come back in the next turn', async ({ runModule }) => {
  const { result } = await runModule('tests/browser/fight.fixture.tsx', 'orderWhileSending');
  // A member who is still casting needs no order.
  expect(result).toEqual({ sent: 1, queued: '1/3 queued' });
});

journey('tapping on gives the same order turn after turn, and uses no item', async ({ runModule }) => {
  const { page } = await runModule('tests/browser/fight.fixture.tsx', 'playStreamlined');
  await tapEvery(page, 900);
  const ability = page.locator('.ability:enabled').nth(4);
  // The next member has no abilities, so the button is gone for a moment, and for good once Viza has fallen.
  await new Commander(page, new Player(page)).tapOn(ability, 5);
  expect(await page.evaluate('sent.map(([order]) => order.abilityId)')).toEqual(Array(3).fill('chromaburst'));
});

journey('tapping on breaks off no cast, though the abilities move', async ({ runModule }) => {
  const { page } = await runModule('tests/browser/fight.fixture.tsx', 'castStreamlined');
  await tapEvery(page, 900);
  await new Commander(page, new Player(page)).tapOn(page.locator('.ability:enabled').nth(4), 4);
  expect(await page.evaluate('sent.length')).toBe(1);
});

journey('the last hits of a fight do not show in the next one', async ({ runModule }) => {
  expect((await runModule('tests/browser/fight.fixture.tsx', 'fightAgain')).result).toBe(0);
});

journey('hits that were shown do not rise again on return to the fight', async ({ runModule }) => {
  expect((await runModule('tests/browser/fight.fixture.tsx', 'lookAway')).result).toEqual([1, 0]);
});

journey("a parley's options are picked by number key", async ({ runModule }) => {
  const { result } = await runModule('tests/browser/fight.fixture.tsx', 'answerParley');
  // Biggs and Wedge cannot negotiate. The number after the last member starts the fight.
  expect(result).toEqual(['player_main', 'gralor', 'attack']);
});

journey.for([
  { screen: 'landscape', meeting: 'meetFactions' },
  { screen: 'phone', meeting: 'meetFactionsInHugeText' },
] as const)(
  'five enemies can be told apart: $screen screen, $meeting',
  async ({ screen, meeting }, { runModule }) => {
    const { result } = await runModule('tests/browser/fight.fixture.tsx', meeting, screen);
    expect(result).toEqual({ shown: 5, cut: [], broken: [] });
  },
);

journey('abilities keep their place while the tip of one is read', async ({ runModule }) => {
  const { page } = await runModule('tests/browser/fight.fixture.tsx', 'meetFactions', 'landscape');
  const ability = page.locator('.ability').first();
  const width = () => ability.evaluate(({ clientWidth }) => clientWidth);
  const before = await width();
  await new Commander(page, new Player(page)).hold(ability, () => page.getByRole('tooltip').waitFor());
  expect(await width()).toBe(before);
});

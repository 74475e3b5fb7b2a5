import { expect } from 'vitest';
import { journey } from './journey';

journey('the log follows the game until the reader scrolls back', async ({ runModule }) => {
  const { result } = await runModule('ui/kit/log/log.fixture.tsx', 'readLog', 'desktop');
  const live = { lines: 1000, atBottom: true };
  expect(result).toEqual({
    sizes: [1000, 500],
    empty: 'Waiting for adventure…',
    live,
    rerendered: 1,
    scrolledByLayout: { lines: 1000, atBottom: false },
    frozen: {
      lines: 1000,
      atBottom: false,
      older: '↑ show older (9000 more)',
      latest: '↓ latest',
      still: true,
    },
    atItsEnd: {
      lines: 1000,
      atBottom: true,
      older: '↑ show older (9000 more)',
      latest: '↓ latest · 40 new',
    },
    onePageMore: {
      lines: 1500,
      atBottom: false,
      older: '↑ show older (8500 more)',
      latest: '↓ latest · 40 new',
      still: true,
    },
    allOfIt: {
      lines: 10_000,
      atBottom: false,
      older: '── start of kept history · 300 older lines dropped ──',
      latest: '↓ latest · 40 new',
    },
    resumed: live,
    otherGame: { lines: 5, atBottom: true },
  });
});

journey('the log keeps up with quick responses and with a resized window', async ({ runModule }) => {
  const { result } = await runModule('ui/kit/log/log.fixture.tsx', 'followLog', 'desktop');
  expect(result).toEqual({
    crowded: { lines: 150, atBottom: true },
    narrow: { lines: 300, atBottom: true },
    grown: 0,
  });
});

journey('the tooltip of a word closes at the next touch, wherever that is', async ({ runModule }) => {
  const { page } = await runModule('ui/kit/log/log.fixture.tsx', 'showLink');
  const word = page.locator('.log-entity');
  const tooltip = page.locator('.item-tooltip');
  await word.tap();
  await tooltip.waitFor();
  await page.touchscreen.tap(350, 600);
  await expect.poll(() => tooltip.count()).toBe(0);

  await word.tap();
  await tooltip.waitFor();
  await word.tap();
  await expect.poll(() => tooltip.count()).toBe(0);
});

journey('a loss heads the collapsed log as soon as its line no longer fits', async ({ runModule }) => {
  const { result } = await runModule('ui/kit/log/log.fixture.tsx', 'shrinkLog');
  expect(result).toEqual({ tall: null, short: { isWhole: true } });
});

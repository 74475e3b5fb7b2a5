import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { journey } from './journey';

/** The cursor's current states. */
const looks = (page: Page) =>
  page
    .locator('.cursor')
    .evaluate((cursor) => cursor.getAttributeNames().filter((name) => /^data-/.test(name)));

journey(
  'the custom cursor follows the mouse and reflects what is under it',
  async ({ openGame, screenshot }) => {
    const page = await openGame('desktop');
    await page.getByRole('button', { name: 'New Game' }).waitFor();
    expect(await looks(page)).toEqual([]);

    await page.getByRole('button', { name: 'New Game' }).hover();
    await expect.poll(() => looks(page)).toEqual(['data-visible']);
    const point = { x: 300, y: 200 };
    await page.evaluate(() => document.documentElement.style.setProperty('--cursor-size', '28px'));
    await page.mouse.move(point.x, point.y);
    // The tip of the arrow is two units inside its square, at any size.
    expect(await page.locator('.cursor .cursor-arrow').boundingBox()).toEqual({
      x: point.x - 2,
      y: point.y - 2,
      width: 28,
      height: 28,
    });
    await page.mouse.down();
    expect(await looks(page)).toEqual(['data-visible', 'data-down']);
    await screenshot(page, 'cursor');
    await page.mouse.up();

    // While any tooltip is open the cursor shows it, except over disabled controls.
    await page.evaluate(() =>
      document.body.insertAdjacentHTML('beforeend', '<i class="entity-tooltip"></i>'),
    );
    await expect.poll(() => looks(page)).toEqual(['data-visible', 'data-tip']);
    await page.getByRole('button', { name: 'Load Game' }).hover({ force: true });
    await expect.poll(() => looks(page)).toEqual(['data-visible', 'data-dim']);
  },
);

journey('there is no custom cursor on a touch screen', async ({ openGame }) => {
  const page = await openGame('phone');
  await page.getByRole('button', { name: 'New Game' }).tap();
  await page.getByRole('button', { name: 'Begin Run' }).waitFor();
  expect(await page.locator(':root').getAttribute('data-cursor')).toBe(null);
  expect(await looks(page)).toEqual([]);
});

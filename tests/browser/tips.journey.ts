import { expect } from 'vitest';
import { journey } from './journey';

journey('tooltips stay inside the window, also where texts are enlarged', async ({ runModule }) => {
  const { result } = await runModule('ui/kit/tips/tips.fixture.tsx', 'placeBoxes', 'desktop');
  expect(result).toEqual({
    inside: [100, 50],
    atTheEdge: [1072, 672],
    outside: [8, 8],
    enlarged: [100, 50],
    besideBars: [
      [48, 50],
      [100, 632],
    ],
  });
});

journey('a long press on a row shows its tooltip; other touches behave as usual', async ({ runModule }) => {
  const { page } = await runModule('ui/kit/tips/tips.fixture.tsx', 'showRows');
  await page.locator('button').waitFor();
  const device = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', x = 50) =>
    device.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: type === 'touchEnd' ? [] : [{ x, y: 50 }],
    });
  /** Sent together: on a busy machine, a round trip between the two would make a long press. */
  const touchThen = (...next: Parameters<typeof touch>) => Promise.all([touch('touchStart'), touch(...next)]);
  const seen = async () => [
    await page.locator('.entity-tooltip').count(),
    (await page.locator('body').innerText()).split('pressed').length - 1,
  ];

  await touchThen('touchEnd');
  await expect.poll(seen).toEqual([0, 1]);

  await touchThen('touchMove', 120);
  await page.waitForTimeout(600);
  expect(await seen()).toEqual([0, 1]);
  await touch('touchEnd');

  await touch('touchStart');
  await expect.poll(seen).toEqual([1, 1]);
  // Long enough to read what it says.
  await page.waitForTimeout(600);
  await touch('touchEnd');
  await page.waitForTimeout(100);
  expect(await seen()).toEqual([1, 1]);

  await page.waitForTimeout(500);
  await touchThen('touchEnd');
  await expect.poll(seen).toEqual([0, 2]);
});

journey('a row that appears under a resting pointer shows no tooltip', async ({ runModule }) => {
  const { page } = await runModule('ui/kit/tips/tips.fixture.tsx', 'showRows', 'desktop');
  await page.locator('button').waitFor();
  await page.mouse.move(50, 400);
  await page.evaluate(() => {
    document.body.style.paddingTop = '350px';
  });
  // Polls in every frame: the browser looks under the pointer only when it has one to paint.
  await page.waitForFunction(() => document.querySelector('button:hover'), undefined, { polling: 'raf' });
  await page.evaluate(() => new Promise((done) => requestAnimationFrame(() => setTimeout(done, 50))));
  expect(await page.locator('.entity-tooltip').count()).toBe(0);
  await page.mouse.move(60, 400);
  await page.locator('.entity-tooltip').waitFor();
});

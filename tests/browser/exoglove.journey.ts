import { afterAll, beforeAll } from 'vitest';
import { openAlone, serveArcade } from '../../tools/arcade/page';
import { journey } from './journey';
import { continueGame, lateGameFiles } from './lateGame';
import { tapEvery } from './pace';

let arcade: Awaited<ReturnType<typeof serveArcade>>;
beforeAll(async () => {
  arcade = await serveArcade('exoglove');
});
afterAll(() => arcade.close());

const RUN = '__arcadeGame.play.sim.run';

journey('Exoglove is played with two thumbs, and a cancelled touch lets go', async ({ newPage, expect }) => {
  const page = await newPage('phone');
  await openAlone(page, arcade.address, 'exoglove');
  const top = (await page.locator('.arcade-canvas').boundingBox())?.y ?? 0;
  const devtools = await page.context().newCDPSession(page);
  const touch = (
    type: 'touchStart' | 'touchMove' | 'touchCancel',
    ...points: (readonly [number, number])[]
  ) =>
    devtools.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: points.map(([x, y], id) => ({ id, x, y: top + y })),
    });

  await page.touchscreen.tap(195, top + 250);
  await page.waitForFunction(`__arcadeGame.play && ${RUN}.cls.id === 'gob'`);
  const startX = await page.evaluate<number>(`${RUN}.px`);
  await touch('touchStart', [90, 540], [300, 540]);
  await touch('touchMove', [130, 540], [300, 500]);
  await page.waitForFunction(`${RUN}.px > ${startX + 0.5} && ${RUN}.bolts.some(({ vy }) => vy < -12)`);
  await touch('touchCancel');
  await page.waitForFunction(`${RUN}.moving === 0 && ${RUN}.fireAcc === -1`);

  const tapDisc = async (name: string) => {
    const { x, y } = await page.evaluate<{ x: number; y: number }>(`__arcadeGame.screen.${name}`);
    await page.touchscreen.tap(x, top + y);
  };
  await tapDisc('punch');
  await page.waitForFunction(`${RUN}.punchAngle !== 0`);
  expect(await page.evaluate<number>(`${RUN}.punchAngle`)).toBeCloseTo(-Math.PI / 2);

  // After a pause the game waits for the thumbs.
  await tapDisc('pause');
  await page.getByRole('button', { name: 'Resume' }).tap();
  expect(await page.locator('.arcade-canvas[data-waiting]').count()).toBe(1);
});

journey(
  'Exoglove is played with keys and mouse, and the next run shows how deep it went',
  async ({ newPage, expect }) => {
    const page = await newPage('desktop');
    await openAlone(page, arcade.address, 'exoglove');
    const shown = () =>
      page.evaluate('[__arcadeGame?.select.deep.text, __arcadeGame?.select.cards[2].best.text]');
    expect(await shown()).toEqual(['NO DESCENT ON RECORD', 'UNTRIED']);

    await page.keyboard.press('3');
    await page.waitForFunction('__arcadeGame.play !== null');
    const startX = await page.evaluate<number>(`${RUN}.px`);
    // It would leave the game, which then pauses.
    await page.keyboard.press('Tab');
    await page.keyboard.down('d');
    await page.mouse.move(1270, 400);
    await page.mouse.down();
    await page.waitForFunction(`${RUN}.px > ${startX + 0.5} && ${RUN}.bolts.some(({ vx }) => vx > 5)`);
    await page.mouse.up();
    await page.keyboard.up('d');

    await page.evaluate(
      `Object.assign(${RUN}, { px: ${RUN}.level.exit.cx + 0.5, py: ${RUN}.level.exit.cy + 0.5 }).floor`,
    );
    await page.waitForFunction(`${RUN}.floor === 2`);
    await page.evaluate(`${RUN}.hull = 0`);
    await page.getByRole('button', { name: 'Play Again' }).click();
    await expect.poll(shown).toEqual(['DEEPEST SUBLEVEL: 2', 'BEST SL 2']);
  },
);

journey(
  'a second tap on "Play Again" chooses no crawler, and any other tap does',
  async ({ openGame, expect }) => {
    const page = await openGame('phone');
    await continueGame(page, await lateGameFiles());
    await page.locator('.rail-tab', { hasText: 'Arcade' }).dispatchEvent('click');
    await page.getByTitle('Play Exoglove', { exact: true }).tap();
    await page.waitForFunction('globalThis.__arcadeGame');
    await page.evaluate('ended = __arcadeGame, ended.ctx.gameOver(1)');
    const again = page.getByRole('button', { name: 'Play Again' });
    const box = await again.boundingBox();
    if (!box) throw new Error('The run has not ended.');
    const { x, y } = { x: box.x + box.width / 2, y: box.y + box.height / 2 };
    await tapEvery(page, 900);
    await again.tap();
    await page.waitForFunction('globalThis.__arcadeGame && __arcadeGame !== ended');
    await page.touchscreen.tap(x, y);
    expect(await page.evaluate('__arcadeGame.play')).toBeNull();
    await page.touchscreen.tap(x, y - 100);
    await page.waitForFunction('__arcadeGame.play');
  },
);

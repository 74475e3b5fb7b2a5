import type { Page } from 'playwright-core';
import { afterAll, beforeAll } from 'vitest';
import { openAlone, serveArcade } from '../../tools/arcade/page';
import { journey } from './journey';
import { continueGame } from './lateGame';
import { savedGame } from './savedGame';

let arcade: Awaited<ReturnType<typeof serveArcade>>;
beforeAll(async () => {
  arcade = await serveArcade('slagline');
});
afterAll(() => arcade.close());

/** Lets a few frames pass, in which a running game would have advanced. */
const nextFrames = (page: Page) =>
  page.evaluate(async () => {
    for (let frame = 0; frame < 5; frame++) await new Promise(requestAnimationFrame);
  });

/** Fingers on named buttons, in the order in which they came down; none lifts them all. */
async function fingersOn(page: Page) {
  const devtools = await page.context().newCDPSession(page);
  return async (...buttons: readonly string[]) => {
    const touchPoints = [];
    for (const [id, name] of buttons.entries()) {
      const box = await page.getByRole('button', { name }).boundingBox();
      if (box) touchPoints.push({ id, x: box.x + box.width / 2, y: box.y + box.height / 2 });
    }
    const type = touchPoints.length > 0 ? 'touchStart' : 'touchEnd';
    await devtools.send('Input.dispatchTouchEvent', { type, touchPoints });
  };
}

journey('Slagline is played with two thumbs', async ({ newPage, expect }) => {
  const page = await newPage('phone');
  await openAlone(page, arcade.address, 'slagline');
  const billet = () => page.evaluate<{ x: number; rot: number }>('({ ...__arcadeGame.sim.cur })');
  await page.waitForFunction('globalThis.__arcadeGame');
  const touch = await fingersOn(page);

  await touch('Move right');
  await page.waitForFunction('__arcadeGame.sim.cur.x >= 5');
  await touch('Move right', 'Rotate clockwise');
  await page.waitForFunction('__arcadeGame.sim.cur.rot === 1');
  await touch();
  const { x } = await billet();
  await touch('Move left');
  await touch();
  await page.waitForFunction(`__arcadeGame.sim.cur.x < ${x}`);
  // A finger on a button does not take the focus.
  expect(await page.getByText('PAUSED').count()).toBe(0);
});

journey(
  'the hub keeps a run while the player is elsewhere, and sends its score on its way',
  async ({ newPage, screenshot, expect }) => {
    const page = await newPage('phone');
    const press = (name: string) => page.getByRole('button', { name, exact: true }).first().click();
    const clock = () => page.evaluate<number>('__arcadeGame.sim.t');
    const isPaused = async () => {
      const before = await clock();
      await nextFrames(page);
      expect(await clock()).toBe(before);
    };
    const runs = async () => page.waitForFunction(`__arcadeGame.sim.t > ${await clock()}`);

    await page.goto(`${arcade.address}arcade.html`);
    await page.getByRole('combobox').selectOption({ label: 'Pozzo — Gaming 12' });
    await screenshot(page, 'arcade-hub');
    await page.getByTitle('Play Slagline', { exact: true }).click();
    await page.waitForFunction('globalThis.__arcadeGame');
    await runs();

    await press('Another tab');
    await isPaused();
    await press('Another tab');
    await isPaused();
    await press('Resume');
    await runs();
    // A key pressed during a pause drops nothing later, and a tap on the card leaves Escape working.
    for (const key of ['Escape', ' ']) await page.keyboard.press(key);
    await page.getByText('PAUSED').tap();
    await page.keyboard.press('Escape');
    await runs();
    expect(await page.evaluate('__arcadeGame.sim.score')).toBe(0);
    await press('A scene');
    await page.getByText('A scene is playing…').waitFor();
    await isPaused();
    await press('A scene');
    await press('Resume');

    // Billets dropped in the middle fill the shaft in no time.
    await page.keyboard.down('Enter');
    await page.waitForFunction(`__arcadeGame.sim.hardDrop(), __arcadeGame.sim.state === 'dead'`);
    await page.getByText('New best!').waitFor();
    // The key is still held, and repeats.
    await page.keyboard.down('Enter');
    await page.keyboard.up('Enter');
    await page.getByText('Leaderboard · #').waitFor();
    const score = await page.evaluate<number>('__arcadeGame.sim.score');
    expect(await page.getByRole('status').textContent()).toBe(`pozzo earned ${score}`);
    await screenshot(page, 'arcade-over');

    await page.keyboard.press('Enter');
    await page.waitForFunction('globalThis.__arcadeGame?.sim.score === 0');
    // Whoever leaves while the shaft still burns keeps the score.
    await page.evaluate(
      `__arcadeApp.stop(), Object.assign(__arcadeGame.sim, { state: 'dying', score: ${score + 1} })`,
    );
    await page.locator('.arcade-bar').getByRole('button', { name: 'Exit' }).click();
    await page.getByText(`Best · Pozzo (Viza Dedade — lv10) ${score + 1}`).waitFor();
    await page.getByTitle('Global leaderboard for Slagline').click();
    await page.getByText(`Player ${score}`).waitFor();
    await screenshot(page, 'arcade-board');
  },
);

journey('after a game the list is where it was left', async ({ openGame, expect }) => {
  const page = await openGame('phone');
  await continueGame(page, await savedGame({ save: {} }));
  await page.locator('.rail-tab', { hasText: 'Arcade' }).dispatchEvent('click');
  const place = () => page.locator('.frame-main').evaluate(({ scrollTop }) => scrollTop);
  const card = page.getByTitle('Play Gravball', { exact: true });
  await card.scrollIntoViewIfNeeded();
  const before = await place();
  expect(before).toBeGreaterThan(0);
  await card.tap();
  await page.locator('.arcade-bar').getByRole('button', { name: 'Exit' }).tap();
  await card.waitFor();
  expect(await place()).toBe(before);
});

journey(
  'a game that breaks is reported once, and its run sends no score',
  async ({ newPage, errors, expect }) => {
    const page = await newPage('phone');
    await openAlone(page, arcade.address, 'slagline');
    await page.waitForFunction('globalThis.__arcadeGame');
    await page.evaluate(`__arcadeGame.update = () => {
      throw new Error('torn');
    }`);
    await expect.poll(() => errors).not.toEqual([]);
    await nextFrames(page);
    const reported = errors.splice(0);
    expect(reported).toEqual([expect.stringContaining('[ArcadeSurface] update failed: Error: torn')]);
    expect(await page.getByText('GAME OVER').count()).toBe(0);
  },
);

journey('a game waits in a pause while its GPU context is lost', async ({ newPage }) => {
  const page = await newPage('phone');
  await openAlone(page, arcade.address, 'slagline');
  await page.evaluate(
    `globalThis.gpu = __arcadeApp.renderer.gl.getExtension('WEBGL_lose_context'), gpu.loseContext()`,
  );
  const resume = page.getByRole('button', { name: 'Resume' });
  await resume.waitFor();
  await page.evaluate(`new Promise((restored) => {
    __arcadeApp.canvas.addEventListener('webglcontextrestored', restored);
    gpu.restoreContext();
  })`);
  const clock = await page.evaluate<number>('__arcadeGame.sim.t');
  await resume.click();
  await page.waitForFunction(`__arcadeGame.sim.t > ${clock + 0.2}`);
});

journey(
  'fingers on the canvas are told apart, and cancelled without a release',
  async ({ runModule, expect }) => {
    const { page } = await runModule('arcade/frame/touch/fingers.fixture.ts', 'startTouchRun');
    const devtools = await page.context().newCDPSession(page);
    const touch = (type: 'touchStart' | 'touchMove' | 'touchCancel', ...points: [number, number][]) =>
      devtools.send('Input.dispatchTouchEvent', {
        type,
        touchPoints: points.map(([x, y], id) => ({ id, x, y })),
      });
    const heard = () => page.evaluate('touchRun.heard()');

    // One thumb rests on the left half while the other holds the button and slips a little. A stray third
    // touch does not take the swipe away from the first.
    await touch('touchStart', [50, 100]);
    await touch('touchStart', [50, 100], [100, 500]);
    await touch('touchMove', [50, 100], [120, 500]);
    await touch('touchStart', [50, 100], [120, 500], [150, 300]);
    await touch('touchMove', [50, 140], [120, 500], [150, 300]);
    await expect.poll(heard).toEqual({ log: ['swipe 0,1'], held: ['space'] });
    await touch('touchCancel');
    await expect.poll(heard).toEqual({ log: ['swipe 0,1'], held: [] });

    await touch('touchStart', [300, 100]);
    await touch('touchCancel');
    await touch('touchStart', [300, 100]);
    await expect.poll(heard).toMatchObject({ log: ['swipe 0,1', 'down', 'cancel', 'down'] });
    await page.evaluate('touchRun.pause()');
    expect(await heard()).toMatchObject({ log: ['swipe 0,1', 'down', 'cancel', 'down', 'cancel'] });
  },
);

journey('after a pause or a turn a game waits for the first control', async ({ runModule, expect }) => {
  const { page } = await runModule('arcade/frame/touch/fingers.fixture.ts', 'startTouchRun');
  const devtools = await page.context().newCDPSession(page);
  await page.clock.install({ time: 0 });
  await page.clock.pauseAt(1000);
  /** The keys that are held in the first frame, if the game runs within this time. */
  const keysWithin = async (ms: number) => {
    await page.clock.runFor(ms);
    return page.evaluate<string[] | undefined>('touchRun.framesSince()[0]');
  };
  const touch = (...touchPoints: { x: number; y: number }[]) =>
    devtools.send('Input.dispatchTouchEvent', {
      type: touchPoints.length > 0 ? 'touchStart' : 'touchEnd',
      touchPoints,
    });
  const returnAfterPause = async () => {
    await page.evaluate('touchRun.pause(), touchRun.framesSince(), touchRun.resume()');
    expect(await keysWithin(1400)).toBeUndefined();
  };

  await returnAfterPause();
  expect(await keysWithin(200)).toEqual([]);
  // The press that ends the wait counts, except where it would spend something.
  for (const { x, y, held } of [
    { x: 100, y: 500, held: ['space'] },
    { x: 100, y: 600, held: [] },
    { x: 300, y: 500, held: [] },
  ]) {
    await returnAfterPause();
    await touch({ x, y });
    expect(await keysWithin(50)).toEqual(held);
    await touch();
  }
  await touch({ x: 100, y: 600 });
  expect(await keysWithin(50)).toEqual(['b']);
  await touch();

  // Turning the phone takes the thumbs off the controls, also the one that stays on the glass.
  await touch({ x: 100, y: 500 });
  expect(await keysWithin(50)).toEqual(['space']);
  await page.setViewportSize({ width: 844, height: 390 });
  await expect.poll(() => page.evaluate('__arcadeApp.screen.width > __arcadeApp.screen.height')).toBe(true);
  expect(await keysWithin(1400)).toBeUndefined();
  expect(await keysWithin(200)).toEqual([]);
});

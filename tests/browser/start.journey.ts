import { expect } from 'vitest';
import { journey, screens } from './journey';

const TITLE = { name: 'Kestrune Davizuzor' };
const NEW_GAME = { name: 'New Game' };

journey.for(screens)('the menu shows on a %s', async (screen, { openGame, screenshot }) => {
  const page = await openGame(screen);
  await page.getByRole('heading', TITLE).waitFor();
  await page.getByRole('button', NEW_GAME).waitFor();
  await page.evaluate(() => document.fonts.ready);
  expect(await page.evaluate(() => document.fonts.check('44px Audiowide'))).toBe(true);
  await screenshot(page, `title-${screen}`);
});

journey('a menu page scrolls under its header, and Escape goes back', async ({ openGame }) => {
  const page = await openGame('desktop');
  await page.getByRole('button', { name: 'Settings' }).click();
  await page.getByText('Confirm Turn').scrollIntoViewIfNeeded();
  expect(await page.evaluate(() => document.querySelector('.title-scene')?.scrollTop)).toBe(0);
  await page.keyboard.press('Escape');
  await page.getByRole('button', NEW_GAME).waitFor();
});

journey(
  'the splash is stepped through, but not by the key that started the game',
  async ({ openGame, screenshot }) => {
    const page = await openGame('phone', async (empty) => {
      await empty.addInitScript("localStorage.removeItem('kestrune.bootsplash')");
      // Nothing advances on a timer, however slow the machine is.
      await empty.clock.install({ time: 0 });
      await empty.clock.pauseAt(1000);
    });
    const card = (name: string) => page.getByRole('img', { name });
    await card('Halvorn Industries').waitFor();
    // The splash takes over from the pre-React first card shortly after that is painted.
    const taken = page.locator('.splash-card[style]');
    await expect.poll(() => page.clock.runFor(1).then(() => taken.count())).toBe(1);
    await page.keyboard.press('Space');
    await page.clock.runFor(1000);
    expect(await card('Halvorn Industries').isVisible()).toBe(true);
    await screenshot(page, 'splash');

    await page.keyboard.press('Space');
    await card('Kestrune Universe').waitFor();
    await page.locator('.splash').click();
    await card('Kestrune Davizuzor').waitFor();
    await page.keyboard.press('Enter');
    await page.locator('.splash[data-leaving]').waitFor();
    await page.clock.runFor(800);
    await page.locator('.splash').waitFor({ state: 'detached' });
    await page.getByRole('button', NEW_GAME).click();
    await page.getByRole('button', { name: 'Begin Run' }).waitFor();
  },
);

journey('a new game asks before it deletes the saved run', async ({ openGame, screenshot }) => {
  const page = await openGame('landscape');
  const button = (name: string) => page.getByRole('button', { name });
  await button('New Game').tap();
  // There is nothing to lose yet.
  await button('Begin Run').tap();
  await page.locator('.frame').waitFor();
  await page.evaluate(() => gameAPI?.renameSaveSlot('slot_start', 'Forty hours'));

  await page.reload();
  await button('New Game').tap();
  await page.getByText('This deletes “Forty hours”').waitFor();
  // Elsewhere, journeys press at the pace of a hand.
  await page.evaluate('delete MouseEvent.prototype.timeStamp');
  await page.clock.install();
  await page.clock.pauseAt(Date.now() + 60_000);
  await button('Begin Run').tap();
  await button('Confirm').waitFor();
  await screenshot(page, 'new-game-asks');
  const place = await button('Confirm').boundingBox();
  await button('Cancel').tap();
  await page.clock.runFor(5000);
  // Somebody taps on where the question comes up.
  for (let tap = 0; tap < 4; tap++) {
    await page.touchscreen.tap((place?.x ?? 0) + 5, (place?.y ?? 0) + 15);
    await page.clock.runFor(800);
  }
  const names = () =>
    page.evaluate(async () => (await gameAPI?.listSaveSlots())?.map((slot) => slot.saveName));
  expect(await names()).toEqual(['Forty hours']);
  await page.clock.runFor(1200);
  await button('Confirm').tap();
  await page.clock.resume();
  await page.locator('.frame').waitFor();
  expect(await names()).toEqual([null]);
});

journey('an engine provided by a host shell is used instead of our own', async ({ openGame }) => {
  const scripts: string[] = [];
  const page = await openGame('desktop', async (empty) => {
    empty.on('request', (request) => scripts.push(request.url()));
    // It has one saved game and omits the optional calls.
    await empty.addInitScript(`globalThis.gameAPI = {
      listSaveSlots: async () => [{ slotId: 'slot_9', saveName: 'Brought along', partySize: 1, playtime: 1 }],
      listMemorials: async () => [],
      getItemCatalog: async () => ({}),
      getBuffCatalog: async () => ({}),
      getQuestCatalog: async () => ({}),
    }`);
  });
  await page.getByRole('button', { name: 'Continue Brought along' }).waitFor();
  expect(scripts.filter((url) => url.includes('/host-'))).toEqual([]);
});

const INTERFACE = '**/AppShell-*.js';

journey.for([
  { fault: 'cannot be loaded', body: undefined, message: 'The game could not start.' },
  {
    fault: 'breaks',
    body: "export default () => { throw new Error('broken') }",
    message: 'The game has stopped.',
  },
])(
  'an interface that $fault leaves a message and a reload',
  async (broken, { openGame, errors, screenshot }) => {
    const page = await openGame('phone', (empty) =>
      empty.route(INTERFACE, (route) =>
        broken.body ? route.fulfill({ body: broken.body, contentType: 'text/javascript' }) : route.abort(),
      ),
    );
    await page.getByRole('alert').filter({ hasText: broken.message }).waitFor();
    await screenshot(page, `interface-${broken.fault}`);
    expect(errors.splice(0)).not.toEqual([]);

    await page.unroute(INTERFACE);
    await page.getByRole('button', { name: 'Reload' }).click();
    await page.getByRole('button', NEW_GAME).waitFor();
  },
);

journey('a finger that scrolls the settings leaves their sliders alone', async ({ openGame }) => {
  const page = await openGame('phone');
  await page.getByRole('button', { name: 'Settings' }).click();
  const volume = page.getByRole('slider', { name: 'Music volume' });
  const box = await volume.boundingBox();
  const device = await page.context().newCDPSession(page);
  /** A drag from the middle of the slider. */
  const drag = async (across: number, down: number) => {
    const finger = (type: 'touchStart' | 'touchMove' | 'touchEnd', way = 0) => {
      const x = (box?.x ?? 0) + (box?.width ?? 0) / 2 + across * way;
      const y = (box?.y ?? 0) + (box?.height ?? 0) / 2 + down * way;
      const touchPoints = type === 'touchEnd' ? [] : [{ x, y }];
      return device.send('Input.dispatchTouchEvent', { type, touchPoints });
    };
    await finger('touchStart');
    for (const way of [0.2, 0.5, 1]) await finger('touchMove', way);
    await finger('touchEnd');
  };
  const before = await volume.inputValue();
  await drag(0, 200);
  expect(await volume.inputValue()).toBe(before);
  await drag(60, 0);
  expect(Number(await volume.inputValue())).toBeGreaterThan(50);
});

import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { journey } from './journey';
import { Player } from './player';
import { putFiles, savedGame } from './savedGame';

const alert = (page: Page, text: string) => page.getByRole('alert').filter({ hasText: text });
const menuOf = (page: Page) => page.getByRole('button', { name: 'New Game' }).waitFor();

/** Puts a game on the device, and returns to the menu. */
async function install(page: Page, files?: Record<string, string>): Promise<Player> {
  await menuOf(page);
  await putFiles(page, files ?? (await savedGame({ save: { seenTutorials: [] } })));
  await page.reload();
  await menuOf(page);
  return new Player(page);
}

async function openTab(beside: Page): Promise<Page> {
  const page = await beside.context().newPage();
  await page.goto(beside.url());
  await menuOf(page);
  return page;
}

const load = (page: Page) => page.evaluate(async () => (await gameAPI?.loadFromSlot('slot_1'))?.save);

journey.for([
  { older: 'is told at once', setUp: '' },
  { older: 'misses the message', setUp: 'delete globalThis.BroadcastChannel' },
])('only the newest tab saves, also when the older $older', async ({ setUp }, { openGame, screenshot }) => {
  // Plain http has no locks.
  const older = await openGame('phone', (empty) =>
    empty.context().addInitScript(`delete Navigator.prototype.locks; ${setUp}`),
  );
  await install(older);
  await load(older);
  const newer = await openTab(older);
  if (!setUp) await alert(older, 'open elsewhere').waitFor();
  await load(newer);
  await newer.evaluate(() => gameAPI?.markTutorialSeen('newer'));

  await expect(older.evaluate(() => gameAPI?.markTutorialSeen('older'))).rejects.toThrow('open elsewhere');
  await alert(older, 'open elsewhere').waitFor();
  await screenshot(older, 'open-elsewhere');

  await older.getByRole('button', { name: 'Reload' }).click();
  await menuOf(older);
  expect((await load(older))?.seenTutorials).toEqual(['newer']);
});

// A page that really closes starts the same write, but a busy browser may end it before the commit.
journey.for([
  { when: 'its tab is hidden', event: 'visibilitychange' },
  { when: 'the page is reloaded', event: 'beforeunload' },
  { when: 'the player turns to another window', event: 'blur' },
])('a change that was not auto-saved is saved when $when', async ({ event }, { openGame }) => {
  const first = await openGame('phone');
  await install(first);
  await load(first);
  await first.evaluate(async (leaving) => {
    await gameAPI?.setAutoConsume('eat', true);
    const { put } = IDBObjectStore.prototype;
    await new Promise((committed) => {
      IDBObjectStore.prototype.put = function (...entry) {
        this.transaction.addEventListener('complete', committed);
        return put.apply(this, entry);
      };
      Object.defineProperty(document, 'hidden', { value: true });
      document.dispatchEvent(new Event(leaving, { bubbles: true }));
    });
  }, event);
  const second = await openTab(first);
  expect(await second.evaluate(async () => (await gameAPI?.loadFromSlot('slot_1'))?.autoEat)).toBe(true);
});

journey.for([
  {
    database: 'fails to open',
    open: "() => { throw new DOMException('Closed', 'UnknownError') }",
    waitMs: 0,
  },
  { database: 'never opens', open: '() => ({})', waitMs: 15_000 },
])(
  'a database that $database is reported, and the saves are there after a reload',
  async ({ open, waitMs }, { openGame, errors }) => {
    const page = await openGame('phone');
    await install(page);
    await page.clock.install();
    await page.addInitScript(`if (!sessionStorage.failed) indexedDB.open = () => {
    sessionStorage.failed = 'once';
    return (${open})();
  }`);
    await page.reload();
    await page.waitForFunction('sessionStorage.failed');
    await page.clock.fastForward(waitMs);
    await alert(page, 'Your saves could not be read.').waitFor();
    errors.length = 0;
    await page.getByRole('button', { name: 'Reload' }).click();
    await page.getByRole('button', { name: 'Continue Journey' }).waitFor();
  },
);

journey('a page without a database says that the game could not be saved', async ({ openGame, errors }) => {
  const page = await openGame('desktop', (empty) =>
    empty.addInitScript("Object.defineProperty(globalThis, 'indexedDB', { value: undefined })"),
  );
  const player = new Player(page);
  await player.press('New Game');
  await player.press('Begin Run');
  await page.getByText('The game could not be saved on this device.').first().waitFor({ state: 'attached' });
  // Leaving tries to save once more.
  await page.goto('about:blank');
  errors.length = 0;
});

journey(
  'a damaged save is refused in the menu, and can be deleted',
  async ({ openGame, errors, screenshot }) => {
    const files = await savedGame({ save: {} });
    const save = JSON.parse(files['kestrune_saves/slot_1.json'] ?? '');
    const damaged = { ...save, saveId: 'slot_2', saveName: 7, timestamp: '2999-01-01T00:00:00.000Z' };
    const page = await openGame('phone');
    const player = await install(page, {
      ...files,
      'kestrune_saves/slot_2.json': JSON.stringify(damaged),
      'kestrune_saves/memorials.json': '[null]',
    });
    expect(errors.splice(0)).toEqual([expect.stringContaining('[loadSaves] bad blob slot_2')]);

    await player.button('Continue Journey').waitFor();
    await player.press('Load Game');
    const row = page.locator('.slot-row', { hasText: 'DAMAGED' });
    await row.getByRole('button', { name: 'Load' }).click();
    await alert(page, 'Load failed: This save is damaged.').waitFor();
    await screenshot(page, 'damaged-save');
    await row.getByRole('button', { name: 'Delete' }).click();
    await row.locator('.confirmation button').first().click();
    await row.waitFor({ state: 'detached' });
  },
);

journey(
  'a part that failed to load appears, styled, once the server is back',
  async ({ openGame, errors, screenshot }) => {
    const page = await openGame('phone');
    const player = new Player(page);
    await menuOf(page);
    const styles: string[] = [];
    await page.route('**/assets/*', (route) => {
      if (route.request().url().endsWith('.css')) styles.push(route.request().url());
      return route.abort();
    });
    await player.press('Settings');
    await player.press('Try again');
    await player.button('Reload the game').waitFor();
    await screenshot(page, 'part-failed');

    await page.unroute('**/assets/*');
    await player.press('Try again');
    await page.getByRole('slider', { name: 'Music volume' }).waitFor();
    const applied = await page.evaluate(() =>
      [...document.styleSheets].filter((sheet) => sheet.cssRules.length > 0).map(({ href }) => href),
    );
    expect(styles).not.toEqual([]);
    expect(applied).toEqual(expect.arrayContaining(styles));
    errors.length = 0;
  },
);

journey.for(['index', 'start'])(
  'a missing %s script leaves a message and a reload',
  async (name, { openGame, errors, screenshot }) => {
    const script = `**/assets/${name}-*.js`;
    const page = await openGame('phone', (empty) => empty.route(script, (route) => route.abort()));
    await alert(page, 'The game could not start.').waitFor();
    await screenshot(page, 'start-failed');
    errors.length = 0;
    await page.unroute(script);
    await page.getByRole('button', { name: 'Reload' }).click();
    await menuOf(page);
  },
);

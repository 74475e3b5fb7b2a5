import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { journey } from './journey';
import { continueGame, lateGameFiles, searchFor } from './lateGame';
import { tapEvery } from './pace';

const files = await lateGameFiles();

/** Counts the calls of the engine, which a key may reach without any trace on the screen. */
async function countCalls(page: Page, ...names: readonly ('runEncounter' | 'tryFlee' | 'useItem')[]) {
  await page.evaluate((names) => {
    const api = globalThis.gameAPI;
    if (!api) throw new Error('The engine is not loaded.');
    const calls: string[] = [];
    for (const name of names) {
      const call = api[name];
      Object.assign(api, {
        [name]: (...args: []) => {
          calls.push(name);
          return Reflect.apply(call, api, args);
        },
      });
    }
    Object.assign(globalThis, { takeCalls: () => calls.splice(0) });
  }, names);
  return () => page.evaluate('takeCalls()');
}

/** A key that is already down repeats. */
async function hold({ keyboard }: Page, key: string): Promise<void> {
  for (let repeats = 0; repeats < 5; repeats++) await keyboard.down(key);
  await keyboard.up(key);
}

journey("a held key is one press, and the browser's shortcuts are not the game's", async ({ openGame }) => {
  const page = await openGame('desktop');
  await continueGame(page, files);
  const takeCalls = await countCalls(page, 'runEncounter', 'useItem');

  await page.keyboard.press('b');
  await page
    .getByRole('button', { name: /^(Eat|Drink|Use)/ })
    .first()
    .focus();
  await hold(page, 'Enter');
  expect(await takeCalls()).toEqual(['useItem']);

  for (const held of ['Control', 'Alt', 'Meta']) await page.keyboard.press(`${held}+r`);
  expect(await takeCalls()).toEqual([]);
  await hold(page, 'r');
  expect(await takeCalls()).toEqual(['runEncounter']);
});

journey('whoever presses on to search does not flee from what was found', async ({ openGame }) => {
  const page = await openGame('desktop');
  await continueGame(page, files);
  await searchFor(page, 'combat_pending');
  await page.evaluate(() => {
    const api = gameAPI;
    if (api) Object.assign(api, { runEncounter: () => api.engageCombat() });
  });
  const takeCalls = await countCalls(page, 'tryFlee');
  await tapEvery(page, 900);
  await page.keyboard.press('r');
  await page.getByRole('button', { name: 'Flee' }).waitFor();
  await page.keyboard.press('r');
  expect(await takeCalls()).toEqual([]);
  await tapEvery(page, 1200);
  await page.keyboard.press('r');
  expect(await takeCalls()).toEqual(['tryFlee']);
});

journey('nor from a fight that Auto-Engage has begun', async ({ openGame }) => {
  const page = await openGame('desktop');
  await continueGame(page, files);
  await page.getByRole('button', { name: 'Auto-Engage' }).click();
  await searchFor(page, 'combat_pending');
  await page.evaluate(() => {
    const api = gameAPI;
    // The same fight is found again.
    if (api) Object.assign(api, { runEncounter: () => api.getCurrentView() });
  });
  const takeCalls = await countCalls(page, 'tryFlee');
  await tapEvery(page, 900);
  await page.keyboard.press('r');
  await page.getByRole('button', { name: 'Engage E' }).waitFor();
  await page.keyboard.press('r');
  await page.getByRole('button', { name: /^Confirm Turn/ }).waitFor();
  await page.keyboard.press('r');
  expect(await takeCalls()).toEqual([]);
});

journey('a list that was opened with the mouse takes no hotkey', async ({ openGame }) => {
  const page = await openGame('desktop');
  await continueGame(page, files);
  await page.keyboard.press('a');
  await page.getByRole('combobox').first().click();
  for (const key of ['ArrowDown', 'Enter', 'u']) await page.keyboard.press(key);
  await page.getByRole('heading', { name: 'Camp' }).first().waitFor();
});

journey('the Enter that follows an answer to a terminal begins no search', async ({ openGame }) => {
  const page = await openGame('desktop');
  const dungeonProgress = { zoneId: 'tally_house', queueIndex: 5, pendingFork: null };
  const save = { currentZone: 'tally_house', flags: { dungeonProgress }, reputation: {} };
  await continueGame(page, await lateGameFiles(save));
  await page.getByRole('button', { name: 'Encounter' }).first().press('Enter');
  await page.getByLabel('Next element').waitFor();
  await page.keyboard.type('99');
  const takeCalls = await countCalls(page, 'runEncounter');
  await tapEvery(page, 900);
  await page.keyboard.press('Enter');
  await page.getByRole('dialog').waitFor({ state: 'detached' });
  await page.keyboard.press('Enter');
  expect(await takeCalls()).toEqual([]);
});

journey('a held key does not answer the terminal that it has found', async ({ openGame }) => {
  const page = await openGame('desktop');
  const dungeonProgress = { zoneId: 'tally_house', queueIndex: 5, pendingFork: null };
  const save = { currentZone: 'tally_house', flags: { dungeonProgress }, reputation: {} };
  await continueGame(page, await lateGameFiles(save));
  await page.keyboard.down('r');
  const answer = page.getByLabel('Next element');
  await answer.waitFor();
  await hold(page, 'r');
  await page.keyboard.type('9');
  expect(await answer.inputValue()).toBe('9');
});

journey('a button that was pressed by key can be pressed again', async ({ openGame }) => {
  const page = await openGame('desktop');
  await continueGame(page, files);
  await page.evaluate(() => {
    const api = gameAPI;
    if (!api) throw new Error('The engine is not loaded.');
    // Long enough for the browser to notice that the button is disabled.
    const search = () => new Promise((found) => setTimeout(() => found(api.getCurrentView()), 200));
    Object.assign(api, { runEncounter: search });
  });
  const takeCalls = await countCalls(page, 'runEncounter');
  await page.keyboard.press('Tab');
  await page.getByRole('button', { name: 'Encounter' }).first().press('Enter');
  await page.locator('.loading-mark[data-on]').waitFor({ state: 'detached' });
  await page.keyboard.press('Enter');
  expect(await takeCalls()).toEqual(['runEncounter', 'runEncounter']);
});

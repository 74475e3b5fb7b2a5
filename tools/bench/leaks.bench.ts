// npm run bench -- leaks: opens, plays and leaves every arcade game, round after round, and counts what remains.
import type { Page } from 'playwright-core';
import { ARCADE_MODULES } from '../../arcade/hub/registry';
import { countLeftovers, leftovers } from '../arcade/leftovers';
import { GAME_SCREENS, newGamePage, untilRunning, withArcade } from '../arcade/page';
import type { Benchmark, Measure } from './benchmark';

const ROUNDS = 4;
/** They get most games past their first screen and make them sound. */
const KEYS = ['Enter', ' ', 'ArrowUp', ' '];
/** Long enough for the last sound to fade out. */
const SETTLE_MS = 4000;

export const benchmarks: readonly Benchmark[] = [
  {
    name: 'After opening and leaving every arcade game (the first round loads their code)',
    run: () =>
      withArcade(undefined, async (browser, address) => {
        const page = await newGamePage(browser, GAME_SCREENS.phone);
        await page.addInitScript(countLeftovers);
        await page.goto(`${address}arcade.html`);
        const measures: Measure[] = [];
        for (let round = 1; round <= ROUNDS; round++) {
          for (const { title } of ARCADE_MODULES) await visit(page, title);
          measures.push(...(await remains(page, `round ${round}`)));
        }
        return measures;
      }),
  },
];

async function visit(page: Page, title: string): Promise<void> {
  await page.getByTitle(`Play ${title}`, { exact: true }).click();
  await untilRunning(page);
  for (const key of KEYS) await page.keyboard.press(key, { delay: 100 });
  await page.locator('.arcade-bar').getByRole('button', { name: 'Exit' }).click();
}

async function remains(page: Page, when: string): Promise<Measure[]> {
  await page.waitForTimeout(SETTLE_MS);
  const devtools = await page.context().newCDPSession(page);
  // The first collection only finalises what holds the rest.
  for (let pass = 0; pass < 3; pass++) await devtools.send('HeapProfiler.collectGarbage');
  const { usedSize } = await devtools.send('Runtime.getHeapUsage');
  const { nodes, jsEventListeners } = await devtools.send('Memory.getDOMCounters');
  const { sounds, contexts } = await leftovers(page);
  return [
    { label: `${when}: heap`, value: usedSize / 1024, unit: 'KB' },
    { label: `${when}: DOM`, value: nodes, unit: 'nodes' },
    { label: `${when}: listeners`, value: jsEventListeners, unit: '' },
    { label: `${when}: sounds that still play`, value: sounds, unit: '' },
    { label: `${when}: GPU contexts`, value: contexts, unit: '' },
  ];
}

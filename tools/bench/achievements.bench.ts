import type { Page } from 'playwright-core';
import { continueGame } from '../../tests/browser/lateGame';
import { savedGame } from '../../tests/browser/savedGame';
import { ACHIEVEMENT_LIST } from '../../ui/screens/achievements/table';
import { longRecords } from '../gallery/records';
import { onPhone } from '../game';
import { type Benchmark, type Measure, percentile } from './benchmark';

const SLOWER = 4;
/** From letters that nearly every achievement has to some that few have. */
const LETTERS = [...'etrkwzq'];

export const benchmarks: readonly Benchmark[] = [
  {
    name: `Searching the achievements, with all ${ACHIEVEMENT_LIST.length} shown and the CPU throttled ${SLOWER}x`,
    run: () => onPhone(measure),
  },
];

async function measure(page: Page): Promise<Measure[]> {
  const player = await continueGame(page, await savedGame({ save: longRecords() }));
  await player.press('Open menu');
  await player.press(/^Achievements/);
  const search = page.getByPlaceholder('Search achievements…');
  await search.waitFor();
  const closedGroup = page.locator('.section-head[aria-expanded="false"]').first();
  while (await closedGroup.isVisible()) await closedGroup.click();
  const lastCard = page.locator('.achievement').nth(ACHIEVEMENT_LIST.length - 1);
  await search.focus();

  const devtools = await page.context().newCDPSession(page);
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: SLOWER });
  const typed: number[] = [];
  const deleted: number[] = [];
  for (const letter of LETTERS) {
    await lastCard.waitFor({ state: 'attached' });
    typed.push(await timeKey(page, letter));
    deleted.push(await timeKey(page, 'Backspace'));
  }
  return [
    { label: 'typing a letter (median)', value: percentile(typed, 0.5), unit: 'ms' },
    { label: 'typing a letter (slowest)', value: Math.max(...typed), unit: 'ms' },
    { label: 'deleting it (median)', value: percentile(deleted, 0.5), unit: 'ms' },
    { label: 'deleting it (slowest)', value: Math.max(...deleted), unit: 'ms' },
  ];
}

/** From the key press until the visible part of the list, which is rendered during the input event, is painted. */
async function timeKey(page: Page, key: string): Promise<number> {
  // Like a player, look at the last result first.
  await page.waitForTimeout(400);
  const timing = await page.evaluateHandle(() => ({
    latency: new Promise<number>((done) => {
      const onKey = () => {
        // The event's own time is that of a slow hand (tests/browser/pace.ts).
        const pressed = performance.now();
        const painted = new MessageChannel();
        painted.port1.onmessage = () => done(performance.now() - pressed);
        const onInput = () => requestAnimationFrame(() => painted.port2.postMessage(null));
        window.addEventListener('input', onInput, { once: true });
      };
      window.addEventListener('keydown', onKey, { capture: true, once: true });
    }),
  }));
  await page.keyboard.press(key);
  return timing.evaluate(({ latency }) => latency);
}

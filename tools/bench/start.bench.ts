import { type Browser, chromium } from 'playwright-core';
import { serveGame } from '../game';
import { ensureBrowser } from '../setup.mjs';
import type { Benchmark } from './benchmark';

const STARTS = 5;
/** About what a phone of the middle class has of this machine's speed. */
const SLOWER = 4;

export const benchmarks: readonly Benchmark[] = [
  {
    name: `From the tap on the icon, on a processor ${SLOWER} times slower (the middle of ${STARTS} starts)`,
    async run() {
      const game = await serveGame();
      const browser = await chromium.launch({ executablePath: ensureBrowser() });
      const starts = [];
      for (let i = 0; i < STARTS; i++) starts.push(await timeStart(browser, game.address));
      await browser.close();
      await game.close();
      return [
        { label: 'the first picture', value: middle(starts.map(({ picture }) => picture)), unit: 'ms' },
        { label: 'the interface is ready', value: middle(starts.map(({ ready }) => ready)), unit: 'ms' },
      ];
    },
  },
];

async function timeStart(browser: Browser, address: string): Promise<{ picture: number; ready: number }> {
  const context = await browser.newContext({ viewport: { width: 390, height: 844 } });
  const page = await context.newPage();
  const devtools = await context.newCDPSession(page);
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: SLOWER });
  await page.goto(address);
  const timeOf = async (mark: string) => {
    const entry = await page.waitForFunction(
      (name) => performance.getEntriesByName(name)[0]?.startTime,
      mark,
    );
    return (await entry.jsonValue()) ?? Number.NaN;
  };
  const times = { picture: await timeOf('first-contentful-paint'), ready: await timeOf('interface-ready') };
  await context.close();
  return times;
}

function middle(times: readonly number[]): number {
  return times.toSorted((a, b) => a - b)[Math.floor(times.length / 2)] ?? Number.NaN;
}

// npm run bench -- arcade [game id]: each game's heaviest scene on a phone, against the budget of a frame.
import type { Browser, Page } from 'playwright-core';
import { countGpuWork } from '../arcade/gpuCounters';
import {
  describeDemo,
  GAME_SCREENS,
  modulesNamed,
  newGamePage,
  openAlone,
  showMoment,
  withArcade,
} from '../arcade/page';
import { type Benchmark, type Measure, percentile } from './benchmark';
import { tapLatency } from './tapLatency';

const FRAMES = 240;
/** The heap is compared over this many frames, after as many in which caches and pools have filled. */
const HEAP_FRAMES = 1200;
const TAPS = 21;
/** Long enough for the flashes of the tap before to end. */
const BETWEEN_TAPS_MS = 500;

const COLUMNS = ['script ms', 'p95', 'draws p95', 'overdraw', 'p95', 'upload KB', 'p95', 'heap KB'];
const BUDGET = [6, 12, 25, 2.5, 4, 0, 32, 0];

export const benchmarks: readonly Benchmark[] = [
  {
    name: 'Arcade: the heaviest scene of each game, with touch and the CPU slowed four times',
    async run() {
      const gameId = process.argv[3];
      printRow('', COLUMNS);
      printRow('budget', BUDGET);
      return withArcade(gameId, async (browser, address) => {
        const tapTimes: Measure[] = [];
        for (const { id } of modulesNamed(gameId)) {
          const taps = await measureTaps(browser, address, id);
          if (taps) tapTimes.push(...taps);
          else printRow(id, await measure(browser, address, id));
        }
        return tapTimes;
      });
    },
  },
];

function printRow(name: string, cells: readonly (string | number)[]): void {
  const texts = cells.map((cell) => (typeof cell === 'string' ? cell : String(Math.round(10 * cell) / 10)));
  console.log(`  ${name.padEnd(20)}${texts.map((text) => text.padStart(10)).join('')}`);
}

/** A game of page elements renders only when it is tapped. Null for a game that has frames. */
async function measureTaps(browser: Browser, address: string, gameId: string): Promise<Measure[] | null> {
  const page = await newGamePage(browser, GAME_SCREENS.phone);
  await openAlone(page, address, gameId);
  const { timedTap } = await describeDemo(page);
  const times: number[] = [];
  if (timedTap) {
    const devtools = await page.context().newCDPSession(page);
    await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 });
    while (times.length < TAPS) {
      await showMoment(page, 'heaviest');
      await page.waitForTimeout(BETWEEN_TAPS_MS);
      times.push(await tapLatency(page.getByRole('button', { name: timedTap }), '.arcade-surface'));
    }
  }
  await page.close();
  if (!timedTap) return null;
  return [
    { label: `${gameId}: from a tap to its frame`, value: percentile(times, 0.5), unit: 'ms' },
    { label: `${gameId}: the same, p95`, value: percentile(times, 0.95), unit: 'ms' },
  ];
}

async function measure(browser: Browser, address: string, gameId: string): Promise<number[]> {
  async function openHeaviest(withOverdraw: boolean): Promise<Page> {
    const page = await newGamePage(browser, {
      ...GAME_SCREENS.phone,
      deviceScaleFactor: withOverdraw ? 1 : 2,
    });
    await page.addInitScript(countGpuWork, withOverdraw);
    await openAlone(page, address, gameId);
    await showMoment(page, 'heaviest');
    return page;
  }

  const page = await openHeaviest(false);
  const devtools = await page.context().newCDPSession(page);
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  const { times, frames } = await runFrames(page, FRAMES, 1);
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 1 });
  const heapAfterFrames = async () => {
    await runFrames(page, HEAP_FRAMES, 40);
    await devtools.send('HeapProfiler.collectGarbage');
    return (await devtools.send('Runtime.getHeapUsage')).usedSize;
  };
  const heapBefore = await heapAfterFrames();
  const heapGrowth = (await heapAfterFrames()) - heapBefore;
  await page.close();

  const overdrawPage = await openHeaviest(true);
  const overdraw = (await runFrames(overdrawPage, FRAMES, 6)).frames.map((frame) => frame.overdraw);
  await overdrawPage.close();

  const both = (values: readonly number[]) => [percentile(values, 0.5), percentile(values, 0.95)];
  const drawCalls = frames.map((frame) => frame.drawCalls);
  const uploads = frames.map((frame) => frame.textureBytes / 1024);
  return [
    ...both(times),
    percentile(drawCalls, 0.95),
    ...both(overdraw),
    ...both(uploads),
    heapGrowth / 1024,
  ];
}

function runFrames(page: Page, count: number, drawEvery: number) {
  return page.evaluate(
    async ({ count, drawEvery }) => {
      const run = demoDriver.measure(count, drawEvery);
      gpuFrames.length = 0;
      return { times: await run, frames: gpuFrames.splice(0).slice(1) };
    },
    { count, drawEvery },
  );
}

// Measures a canvas scene on a phone, as one row of the table of the frame budget.
import type { Browser, Page } from 'playwright-core';
import { percentile } from '../bench/benchmark';
import { countGpuWork } from './gpuCounters';
import { GAME_SCREENS, newGamePage } from './page';

const FRAMES = 240;
/** The heap is compared over this many frames, after as many in which caches and pools have filled. */
const HEAP_FRAMES = 1200;

const COLUMNS = ['script ms', 'p95', 'draws p95', 'overdraw', 'p95', 'upload KB', 'p95', 'heap KB'];
const BUDGET = [6, 12, 25, 2.5, 4, 0, 32, 0];

export interface MeasuredScene {
  /** Brings an empty page to the scene, with the scene's own clock stopped. */
  open(page: Page): Promise<void>;
  /** Runs frames, drawing every `drawEvery`-th, and returns the script time of each drawn one in ms. */
  run(page: Page, frames: number, drawEvery: number): Promise<number[]>;
}

export function printBudget(): void {
  printRow('', COLUMNS);
  printRow('budget', BUDGET);
}

export function printRow(name: string, cells: readonly (string | number)[]): void {
  const texts = cells.map((cell) => (typeof cell === 'string' ? cell : String(Math.round(10 * cell) / 10)));
  console.log(`  ${name.padEnd(20)}${texts.map((text) => text.padStart(10)).join('')}`);
}

export async function measureFrames(browser: Browser, scene: MeasuredScene): Promise<number[]> {
  async function openScene(withOverdraw: boolean): Promise<Page> {
    const page = await newGamePage(browser, {
      ...GAME_SCREENS.phone,
      deviceScaleFactor: withOverdraw ? 1 : 2,
    });
    await page.addInitScript(countGpuWork, withOverdraw);
    await scene.open(page);
    return page;
  }

  async function runFrames(page: Page, count: number, drawEvery: number) {
    await page.evaluate(() => gpuFrames.splice(0));
    const times = await scene.run(page, count, drawEvery);
    return { times, frames: await page.evaluate(() => gpuFrames.slice(1)) };
  }

  const page = await openScene(false);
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

  const overdrawPage = await openScene(true);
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

import { type Browser, chromium } from 'playwright-core';
import { PLAYABLE_MODULES } from '../../arcade/hub/registry';
import { ensureBrowser } from '../setup.mjs';
import { openAlone, playFor, serveArcade } from './arcade.player';
import type { Benchmark, Measure } from './benchmark';

const SECONDS = 30;

/** A game's picture must leave most of the 16 ms of a frame to the phone. */
export const benchmarks: readonly Benchmark[] = PLAYABLE_MODULES.map(({ id, title }) => ({
  name: `${title}, ${SECONDS} s on a phone's screen (at most 3 ms in the middle and 6 ms at the 95th percentile)`,
  async run() {
    const arcade = await serveArcade();
    const browser = await chromium.launch({ executablePath: ensureBrowser() });
    try {
      return await measure(browser, arcade.address, id);
    } finally {
      await browser.close();
      await arcade.close();
    }
  },
}));

async function measure(browser: Browser, address: string, gameId: string): Promise<Measure[]> {
  const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
  await openAlone(page, address, gameId);
  await playFor(page, 3);
  const devtools = await page.context().newCDPSession(page);
  const heap = async () => {
    await devtools.send('HeapProfiler.collectGarbage');
    return (await devtools.send('Runtime.getHeapUsage')).usedSize;
  };
  const before = await heap();
  await browser.startTracing(page, { categories: ['devtools.timeline'] });
  await playFor(page, SECONDS);
  const times = frameTimes((await browser.stopTracing()).toString());
  const grown = (await heap()) - before;
  times.sort((a, b) => a - b);
  const at = (part: number) => times[Math.floor(times.length * part)] ?? Number.NaN;
  return [
    { label: 'script time of a frame, the middle', value: at(0.5), unit: 'ms' },
    { label: 'script time of a frame, 95th percentile', value: at(0.95), unit: 'ms' },
    { label: 'frames', value: times.length, unit: '' },
    { label: 'memory grown', value: grown / 1024, unit: 'KB' },
  ];
}

interface Trace {
  readonly traceEvents: readonly { readonly name: string; readonly ts: number; readonly tdur?: number }[];
}

/** Callbacks that begin so soon after each other, in microseconds, belong to one frame. */
const SAME_FRAME = 6000;

/** The processor's time for each animation frame: what else the machine does is not the game's fault. */
function frameTimes(trace: string): number[] {
  const { traceEvents }: Trace = JSON.parse(trace);
  const callbacks = traceEvents
    .filter(({ name }) => name === 'FireAnimationFrame')
    .toSorted((a, b) => a.ts - b.ts);
  const times: number[] = [];
  let began = Number.NEGATIVE_INFINITY;
  for (const { ts, tdur = 0 } of callbacks) {
    if (ts - began < SAME_FRAME) {
      times[times.length - 1] = (times.at(-1) ?? 0) + tdur / 1000;
    } else {
      times.push(tdur / 1000);
      began = ts;
    }
  }
  return times;
}

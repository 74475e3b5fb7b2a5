/*
 * Times the start of the game up to two milestones and adds up what had been loaded by then. For
 * each start a script inside the page prints the page's own clock when the milestone is reached;
 * `timeStart` reads that line and passes the same time on as the limit for the files to count.
 * `measure` reduces the starts to medians.
 */
import type { Browser, Page } from 'playwright-core';
import { browse, serveGame } from '../game';
import type { Benchmark, Measure } from './benchmark';

const STARTS = 7;
/** CPU throttling that approximates a mid-range phone. */
const SLOWER = 4;

/** A milestone of the start-up. */
interface Moment {
  readonly label: string;
  readonly splash: 'on' | 'off';
  /** Runs in the empty page and calls `now` when the milestone is reached. */
  readonly watch: string;
}

/**
 * The second milestone waits for a frame and then for a timer, so `now` runs after the enabled
 * button had its chance to be painted.
 */
const MOMENTS: readonly Moment[] = [
  {
    label: "the splash's first card begins to fade in",
    splash: 'on',
    watch: "addEventListener('animationstart', now, { once: true })",
  },
  {
    label: 'without a splash, the menu can be used',
    splash: 'off',
    watch: `new MutationObserver((_, observer) => {
      if (!document.querySelector('.title-buttons button:enabled')) return;
      observer.disconnect();
      requestAnimationFrame(() => setTimeout(now));
    }).observe(document, { childList: true, subtree: true })`,
  },
];

export const benchmarks: readonly Benchmark[] = [
  {
    name: `From the tap on the icon, with the CPU throttled ${SLOWER}x (median of ${STARTS} starts)`,
    run: async () => browse(await serveGame(), measure),
  },
];

async function measure(browser: Browser, address: string): Promise<Measure[]> {
  const measures: Measure[] = [];
  for (const moment of MOMENTS) {
    const starts = [];
    for (let i = 0; i < STARTS; i++) starts.push(await timeStart(browser, address, moment));
    measures.push(
      { label: moment.label, value: median(starts.map(({ ms }) => ms)), unit: 'ms' },
      { label: '  loaded until then', value: median(starts.map(({ kb }) => kb)), unit: 'KB' },
    );
  }
  return measures;
}

async function timeStart(
  browser: Browser,
  address: string,
  { splash, watch }: Moment,
): Promise<{ ms: number; kb: number }> {
  // A new context shares neither storage nor cache with the last, so no start profits from an
  // earlier one.
  const context = await browser.newContext({ viewport: { width: 390, height: 844 } });
  const page = await context.newPage();
  // The browser is already running, so only the game is measured.
  await page.goto(`${address}icon.svg`);
  // The page takes its own timestamps: polling from outside would slow it down.
  await page.addInitScript(`
    localStorage.setItem('kestrune.bootsplash', '${splash}');
    const now = () => console.info('now', performance.now());
    ${watch};
  `);
  const devtools = await context.newCDPSession(page);
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: SLOWER });
  // Listening begins before the navigation, or an early line could be missed.
  const told = page.waitForEvent('console', (line) => line.text().startsWith('now '));
  await page.goto(address, { waitUntil: 'commit' });
  // `performance.now()` counts from the start of the navigation: the line 'now 812.5' gives 812.5
  // ms.
  const ms = Number((await told).text().slice('now '.length));
  const kb = await loadedKilobytes(page, ms);
  await context.close();
  return { ms, kb };
}

/** The size on disk of the page and the resources that it requested. */
function loadedKilobytes(page: Page, until: number): Promise<number> {
  return page.evaluate((end) => {
    const files = [
      ...performance.getEntriesByType('navigation'),
      ...performance.getEntriesByType('resource'),
    ];
    // The entry of the page itself is a `PerformanceResourceTiming` too and passes the test. A
    // response that ended after the milestone counts 0, and the others count with their size after
    // decompression.
    const sizes = files.map((file) =>
      file instanceof PerformanceResourceTiming && file.responseEnd < end ? file.decodedBodySize : 0,
    );
    return sizes.reduce((sum, size) => sum + size, 0) / 1024;
  }, until);
}

function median(numbers: readonly number[]): number {
  // Seven values give the fourth smallest, and an empty list gives NaN.
  return numbers.toSorted((a, b) => a - b)[Math.floor(numbers.length / 2)] ?? Number.NaN;
}

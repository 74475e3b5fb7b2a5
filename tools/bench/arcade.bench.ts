// npm run bench -- arcade [game id]: each game's heaviest scene on a phone, against the budget of a frame.
import type { Browser } from 'playwright-core';
import { type MeasuredScene, measureFrames, printBudget, printRow } from '../arcade/frameBudget';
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

const TAPS = 21;
/** Long enough for the flashes of the tap before to end. */
const BETWEEN_TAPS_MS = 500;

export const benchmarks: readonly Benchmark[] = [
  {
    name: 'Arcade: the heaviest scene of each game, with touch and the CPU slowed four times',
    async run() {
      const gameId = process.argv[3];
      printBudget();
      return withArcade(gameId, async (browser, address) => {
        const tapTimes: Measure[] = [];
        for (const { id } of modulesNamed(gameId)) {
          const taps = await measureTaps(browser, address, id);
          if (taps) tapTimes.push(...taps);
          else printRow(id, await measureFrames(browser, heaviestScene(address, id)));
        }
        return tapTimes;
      });
    },
  },
];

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

const heaviestScene = (address: string, gameId: string): MeasuredScene => ({
  async open(page) {
    await openAlone(page, address, gameId);
    await showMoment(page, 'heaviest');
  },
  run: (page, frames, drawEvery) =>
    page.evaluate(({ frames, drawEvery }) => demoDriver.measure(frames, drawEvery), { frames, drawEvery }),
});

/*
 * Measures how long a browser needs to update and draw a space battle that stays at full load. The
 * scene launches a flight and steps the simulation to its first wave; its run then renews the
 * battle before each update and hands back the times of the drawn frames. The result is printed as
 * a row, so the benchmark itself returns no measures.
 */
import { launch, openBriefing } from '../../tests/browser/flight';
import { type MeasuredScene, measureFrames, printBudget, printRow } from '../arcade/frameBudget';
import { browse, openWithoutSplash, serveGame } from '../game';
import type { Benchmark } from './benchmark';

export const benchmarks: readonly Benchmark[] = [
  {
    name: 'A space battle: a full wave under all guns, with touch and the CPU slowed four times',
    async run() {
      printBudget();
      await browse(await serveGame(), async (browser, address) => {
        printRow('space battle', await measureFrames(browser, endlessWave(address)));
      });
      return [];
    },
  },
];

/** Nobody dies, so the first wave lasts. */
const SUSTAIN = `
  const { sim, input } = __arcadeGame;
  sim.hull = sim.maxHull;
  for (const unit of sim.enemies) unit.hp = 1e6;
  input.keyDown('space');
  input.keyDown('x');
  input.tap('c');`;

const endlessWave = (address: string): MeasuredScene => ({
  async open(page) {
    await openWithoutSplash(page, address);
    await openBriefing(page);
    await launch(page);
    await page.evaluate(`__arcadeApp.stop();
      while (__arcadeGame.sim.waveIdx < 0) __arcadeGame.update(1 / 60);`);
  },
  // Every frame updates, but only a drawn one is timed: 120 frames with a `drawEvery` of 2 give 60
  // times. The wait for the animation frame ends before the clock starts.
  run: (page, frames, drawEvery) =>
    page.evaluate(`(async () => {
      const times = [];
      for (let frame = 0; frame < ${frames}; frame++) {
        const drawn = frame % ${drawEvery} === 0;
        if (drawn) await new Promise(requestAnimationFrame);
        ${SUSTAIN}
        const start = performance.now();
        __arcadeGame.update(1 / 60);
        if (!drawn) continue;
        __arcadeApp.render();
        times.push(performance.now() - start);
      }
      return times;
    })()`),
});

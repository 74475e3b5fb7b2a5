import { chromium, type Page } from 'playwright-core';
import { Player } from '../../tests/browser/player';
import { serveGame } from '../game';
import { ensureBrowser } from '../setup.mjs';
import type { Benchmark } from './benchmark';

const TURNS = 15;
const SLOWER = 4;
/** How long the button is held. Timing starts on release, which is what sends the turn. */
const PRESS_MS = 80;

export const benchmarks: readonly Benchmark[] = [
  {
    name: `From a tap to its response, with the CPU throttled ${SLOWER}x (median of ${TURNS} turns)`,
    async run() {
      const game = await serveGame();
      const browser = await chromium.launch({ executablePath: ensureBrowser() });
      const context = await browser.newContext({
        viewport: { width: 390, height: 844 },
        hasTouch: true,
        isMobile: true,
      });
      const page = await context.newPage();
      await page.addInitScript("localStorage.setItem('kestrune.bootsplash', 'off')");
      await page.goto(game.address);
      const player = new Player(page);
      await player.press('New Game');
      await player.press('Begin Run');
      await page.getByRole('dialog').waitFor();

      const devtools = await context.newCDPSession(page);
      const turns: number[] = [];
      while (turns.length < TURNS) {
        const confirm = player.button(/^Confirm Turn/);
        await player.playUntil(() => confirm.isEnabled({ timeout: 100 }).catch(() => false));
        // Like a player, wait until the last order is shown on its card.
        await page.waitForTimeout(300);
        await devtools.send('Emulation.setCPUThrottlingRate', { rate: SLOWER });
        turns.push(await timeTurn(page));
        await devtools.send('Emulation.setCPUThrottlingRate', { rate: 1 });
        player.met.clear();
      }
      await browser.close();
      await game.close();
      const median = turns.toSorted((a, b) => a - b)[Math.floor(TURNS / 2)] ?? Number.NaN;
      return [{ label: 'a turn of a fight is on the screen', value: median, unit: 'ms' }];
    },
  },
];

/** From the tap on Confirm Turn until what it changed has been painted. */
async function timeTurn(page: Page): Promise<number> {
  const latency = page.evaluate(
    () =>
      new Promise<number>((done) => {
        // The orders leave the cards at once; the response has arrived when the log shows the turn.
        const log = document.querySelector('.log');
        // A timer would also queue behind the music's timers.
        const painted = new MessageChannel();
        painted.port1.onmessage = () => done(performance.now() - tapped);
        let tapped = 0;
        const changes = new MutationObserver(() => {
          if (tapped === 0) return;
          changes.disconnect();
          requestAnimationFrame(() => painted.port2.postMessage(null));
        });
        if (log) changes.observe(log, { subtree: true, childList: true, characterData: true });
        const note = (tap: Event) => {
          tapped = tap.timeStamp;
        };
        window.addEventListener('click', note, { capture: true, once: true });
      }),
  );
  await page.getByRole('button', { name: /^Confirm Turn/ }).click({ delay: PRESS_MS });
  return latency;
}

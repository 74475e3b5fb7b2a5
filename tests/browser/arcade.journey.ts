import type { Locator, Page } from 'playwright-core';
import { afterAll, beforeAll } from 'vitest';
import { modulesNamed, openAlone, playFrames, serveArcade, untilRunning } from '../../tools/arcade/page';
import { journey } from './journey';

/** `ARCADE_GAME=slagline npm run journeys -- arcade.journey` plays one game only. */
const onlyGame = process.env.ARCADE_GAME;

let arcade: Awaited<ReturnType<typeof serveArcade>>;
beforeAll(async () => {
  arcade = await serveArcade(onlyGame);
});
afterAll(() => arcade.close());

/** What a run may leave behind: sounds that still play, and contexts of the GPU that are not given back. */
interface Leftovers {
  readonly sounds: number;
  readonly contexts: number;
}

/** Runs in the page before anything else: counts what is started and what has ended. */
function countLeftovers(): void {
  let sounds = 0;
  const start = AudioScheduledSourceNode.prototype.start;
  AudioScheduledSourceNode.prototype.start = function (...when) {
    sounds++;
    this.addEventListener('ended', () => sounds--);
    start.apply(this, when);
  };
  const contexts = new Set<WebGL2RenderingContext>();
  const getContext = HTMLCanvasElement.prototype.getContext;
  Object.assign(HTMLCanvasElement.prototype, {
    getContext(this: HTMLCanvasElement, ...options: Parameters<typeof getContext>) {
      const context = getContext.apply(this, options);
      if (context instanceof WebGL2RenderingContext) contexts.add(context);
      return context;
    },
  });
  Object.assign(globalThis, {
    leftovers: () => ({ sounds, contexts: [...contexts].filter((one) => !one.isContextLost()).length }),
  });
}

const leftovers = (page: Page) => page.evaluate<Leftovers>('leftovers()');

/** Pauses with Escape and returns the Resume button. A run that has ended is started again first. */
async function pause(page: Page): Promise<Locator> {
  const resume = page.getByRole('button', { name: 'Resume' });
  const again = page.getByRole('button', { name: 'Play Again' });
  for (;;) {
    await page.keyboard.press('Escape');
    await resume.or(again).waitFor();
    if (await resume.isVisible()) return resume;
    await again.click();
    await untilRunning(page);
  }
}

/** Games draw without a graphics card here, and on a busy machine that takes its time. */
const TIMEOUT_MS = 180_000;

journey.concurrent.for(modulesNamed(onlyGame))(
  '$title starts, is played, turned, paused and left',
  { timeout: TIMEOUT_MS },
  async (module, { newPage, screenshot, expect }) => {
    const page = await newPage('phone');
    await page.addInitScript(countLeftovers);
    await openAlone(page, arcade.address, module.id);
    await playFrames(page, 90);
    await screenshot(page, `arcade-${module.id}`);

    await page.setViewportSize({ width: 844, height: 390 });
    await playFrames(page, 30);
    await screenshot(page, `arcade-${module.id}-landscape`);
    await page.setViewportSize({ width: 390, height: 844 });

    const resume = await pause(page);
    await expect.poll(async () => (await leftovers(page)).sounds, { timeout: 20_000 }).toBe(0);
    await resume.click();
    await playFrames(page, 30);

    await page.locator('.arcade-bar').getByRole('button', { name: 'Exit' }).click();
    await expect.poll(() => leftovers(page), { timeout: 20_000 }).toEqual({ sounds: 0, contexts: 0 });
    expect(await page.locator('canvas').count()).toBe(0);
  },
);

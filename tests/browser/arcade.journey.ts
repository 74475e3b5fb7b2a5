import type { Locator, Page } from 'playwright-core';
import { afterAll, beforeAll } from 'vitest';
import { countLeftovers, leftovers } from '../../tools/arcade/leftovers';
import { modulesNamed, openAlone, playFrames, serveArcade, untilRunning } from '../../tools/arcade/page';
import { journey } from './journey';

/** `ARCADE_GAME=slagline npm run journeys -- arcade.journey` plays one game only. */
const onlyGame = process.env.ARCADE_GAME;

let arcade: Awaited<ReturnType<typeof serveArcade>>;
beforeAll(async () => {
  arcade = await serveArcade(onlyGame);
});
afterAll(() => arcade.close());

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

journey.concurrent.for(modulesNamed(onlyGame))(
  '$title starts, is played, turned, paused and left',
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
    await expect.poll(async () => (await leftovers(page)).sounds).toBe(0);
    await resume.click();
    await playFrames(page, 30);

    await page.locator('.arcade-bar').getByRole('button', { name: 'Exit' }).click();
    await expect.poll(() => leftovers(page)).toEqual({ sounds: 0, contexts: 0 });
    expect(await page.locator('canvas').count()).toBe(0);
  },
);

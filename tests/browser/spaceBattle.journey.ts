import type { Page } from 'playwright-core';
import { flyBattle, launch, openBriefing } from './flight';
import { journey, screens } from './journey';

const fieldOf = (page: Page) =>
  page.evaluate(async () => (await gameAPI?.getCurrentView())?.save?.battlefields?.bf_assembler);

for (const screen of screens) {
  journey(`a space battle is won on the ${screen}`, async ({ openGame, screenshot, expect }) => {
    const page = await openGame(screen);
    await openBriefing(page);
    await screenshot(page, `space-briefing-${screen}`);
    expect(await flyBattle(page)).toBe('victory');
    expect((await fieldOf(page))?.tiles['2,1']?.control).toBe('player');
    expect(await page.evaluate('globalThis.__arcadeApp')).toBeUndefined();
  });
}

journey('every flight has a way out', async ({ openGame, errors, expect }) => {
  const page = await openGame('phone');
  const button = (name: string) => page.getByRole('button', { name, exact: true });
  await openBriefing(page);

  await page.evaluate(`document.fonts.load = () => {
    delete document.fonts.load;
    throw new Error('no start');
  }; undefined`);
  await page.getByRole('button', { name: 'Launch' }).tap();
  await expect.poll(() => errors).toEqual([expect.stringContaining('init failed: Error: no start')]);
  await button('Stand down').waitFor();
  errors.length = 0;

  await launch(page);
  await page.evaluate(`__arcadeGame.update = () => {
    throw new Error('torn');
  }`);
  await button('Stand down').waitFor();
  expect(errors.splice(0)).toEqual([expect.stringContaining('update failed: Error: torn')]);

  await launch(page);
  await page.evaluate(`__arcadeApp.renderer.gl.getExtension('WEBGL_lose_context').loseContext()`);
  await button('Stand down').waitFor();

  await launch(page);
  await page.keyboard.down('a');
  await page.getByRole('dialog').blur();
  expect(await page.evaluate('__arcadeGame.input.held.size')).toBe(0);
  await button('Resume').tap();
  await button('Pause').waitFor();
  await page.setViewportSize({ width: 844, height: 390 });
  await button('Break off').tap();
  await page.getByRole('dialog', { name: 'Space battle' }).waitFor({ state: 'detached' });
  expect((await fieldOf(page))?.log.at(-1)).toContain('Driftrunner broke off from 2,1');

  // A victory counts, though its last words were never read.
  await openBriefing(page);
  await launch(page);
  await page.evaluate(`(() => {
    __arcadeGame.sim.waveIdx = __arcadeGame.sim.waves.length - 1;
    __arcadeApp.stop();
    __arcadeGame.update(1 / 60);
    __arcadeApp.renderer.gl.getExtension('WEBGL_lose_context').loseContext();
    __arcadeApp.start();
  })()`);
  await page.getByRole('dialog', { name: 'Space battle' }).waitFor({ state: 'detached' });
  expect((await fieldOf(page))?.tiles['2,1']?.control).toBe('player');
});

import type { Page } from 'playwright-core';
import help from '../../Data/help.json';
import { flyBattle, launch } from './flight';
import { journey, screens } from './journey';
import { continueGame } from './lateGame';
import { savedGame } from './savedGame';

const TIMEOUT_MS = 180_000;

/** Opens the briefing of the first battle in space. The way there bypasses the screens. */
async function openBriefing(page: Page): Promise<void> {
  const quests = { q_the_tallymans_due: { objectives: {}, completed: true } };
  const files = await savedGame({ save: { quests, seenTutorials: Object.keys(help.pages) } });
  const player = await continueGame(page, files);
  await page.evaluate(async () => {
    if (!gameAPI) return;
    let view = await gameAPI.selectZone('bf_assembler');
    while (view.pendingScene) view = await gameAPI.advanceScene();
    const { ships } = await gameAPI.getFleetData();
    await gameAPI.bfDeployShip('bf_assembler', ships[0]?.instanceId ?? '');
    await gameAPI.bfAttackSpaceTile('bf_assembler', '2,2', '2,1', 'manual');
  });
  // Any action brings the screens up to date.
  await player.press('Manual');
  await page.getByText('Hostiles (8)').waitFor();
}

const fieldOf = (page: Page) =>
  page.evaluate(async () => (await gameAPI?.getCurrentView())?.save?.battlefields?.bf_assembler);

for (const screen of screens) {
  journey(
    `a space battle is won on the ${screen}`,
    { timeout: TIMEOUT_MS },
    async ({ openGame, screenshot, expect }) => {
      const page = await openGame(screen);
      await openBriefing(page);
      await screenshot(page, `space-briefing-${screen}`);
      expect(await flyBattle(page)).toBe('victory');
      expect((await fieldOf(page))?.tiles['2,1']?.control).toBe('player');
      expect(await page.evaluate('globalThis.__arcadeApp')).toBeUndefined();
    },
  );
}

journey('every flight has a way out', { timeout: TIMEOUT_MS }, async ({ openGame, errors, expect }) => {
  const page = await openGame('phone');
  const button = (name: string) => page.getByRole('button', { name, exact: true });
  await openBriefing(page);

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
});

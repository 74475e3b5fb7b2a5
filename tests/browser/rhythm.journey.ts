import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import type { SceneView } from '../../Engine/host/api';
import { Commander } from './commander';
import { journey } from './journey';
import { continueGame, lateGameFiles } from './lateGame';
import { tapEvery } from './pace';

/** Slower than a double tap, but too quick to look: so people tap through a story or down a list. */
const RHYTHM_MS = 900;
const FIELD = 'bf_chainworks';

const CALL: SceneView = {
  dialogueId: 'call',
  nodeId: 'n1',
  channel: 'commune',
  kind: 'commune',
  speaker: null,
  text: 'Come back when you can.',
  hint: null,
  choices: [],
  isLast: true,
};

/** Raises a hall that has recruits. */
const raiseHall = (page: Page) =>
  page.evaluate(async (field) => {
    const api = gameAPI;
    if (!api) throw new Error('The game has not started.');
    await api.selectZone(field);
    await api.bfDeploy(field, 'hargan');
    await api.bfAttackTile(field, '0,4', '1,4', 'power');
    await api.bfStationAll(field, '0,4', '1,4');
    await api.bfQueueBuild(field, '1,4', 'blades_hall', 'gralor');
    // Every journey to the same zone takes a tenth of a day.
    for (let i = 0; i < 10; i++) await api.selectZone(field);
  }, FIELD);

/** What the party finds from now on when it searches. */
const findScene = (page: Page, pendingScene: SceneView | null) =>
  page.evaluate((scene) => {
    const api = gameAPI;
    if (!api) throw new Error('The game has not started.');
    Object.assign(api, {
      runEncounter: async () => ({ ...(await api.getCurrentView()), pendingScene: scene }),
    });
  }, pendingScene);

journey('whoever taps on in a steady rhythm loses nothing', async ({ openGame, screenshot }) => {
  const page = await openGame('phone');
  const sceneQueue = [{ dialogueId: 'dlg_recruit_karg', nodeId: 'n1' }];
  const inventory = ['softwood_beam', 'softwood_plank', 'zinc_nail'].map((itemId) => ({ itemId, qty: 30 }));
  const player = await continueGame(page, await lateGameFiles({ sceneQueue, inventory }));
  const commander = new Commander(page, player);
  const tapOn = async (name: string, times: number) => {
    await tapEvery(page, RHYTHM_MS);
    await commander.tapOn(player.button(name), times);
    await tapEvery(page, 2000);
  };

  await tapOn('skip ▸', 12);
  await player.press(/I have let one person down/);
  await commander.readCards();

  await raiseHall(page);
  await commander.setOutFor('The Chainworks');
  await commander.select('1,4');
  await page.getByText('Garrison (3/10)').waitFor();
  await tapOn('Sign on', 5);
  await page.getByText('Garrison (8/10)').waitFor();

  await player.travel('Encounter Zones', 'East Rathian Grasslands');
  await commander.readCards();
  await player.press('Auto-Encounter');
  await findScene(page, null);
  await page.setViewportSize({ width: 844, height: 390 });
  await commander.openTab('Arcade');
  await page.getByTitle('Play Slagline', { exact: true }).tap();
  await page.locator('canvas').waitFor();
  await findScene(page, CALL);
  await tapOn('close ▸', 5);
  await screenshot(page, 'rhythm-arcade');
  await findScene(page, null);
  await player.press('Resume');
  expect(await page.locator('canvas').count()).toBe(1);
});

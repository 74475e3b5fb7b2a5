import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import help from '../../Data/help.json';
import { grown } from '../../tools/gallery/company';
import { Commander } from './commander';
import { flyBattle, launch } from './flight';
import { journey } from './journey';
import { continueGame } from './lateGame';
import { cutOff, smallTargets } from './layoutFaults';
import { scrollAndTap } from './player';
import { savedGame } from './savedGame';

const PARTY = { player_main: 'vuza_riruvi', gralor: 'gralor', ashan: 'ashan', merq: 'merq', milla: 'milla' };
const BENCH = ['ondura', 'hargan', 'vess', 'dolm'];
/** What one recruit is paid. */
const BONUS = 16_500;

/** A party at the story's end, with companions in the guildhall. */
async function startCampaign(page: Page) {
  const party = Object.entries(PARTY).map(([instanceId, templateId]) => ({ instanceId, templateId }));
  const roster = BENCH.map((id) => ({ instanceId: id, templateId: id }));
  const members = [...party, ...roster].map(({ templateId, instanceId }) => grown(templateId, instanceId));
  const save = {
    party,
    roster,
    currency: BONUS,
    inventory: [],
    quests: { q_the_tallymans_due: { objectives: {}, completed: true } },
    seenTutorials: Object.keys(help.pages),
  };
  const player = await continueGame(page, await savedGame({ save, members }));
  const row = (text: string) => page.locator('.war-side :is(.row, li)', { hasText: text });
  const press = (text: string, button: string) =>
    scrollAndTap(row(text).getByRole('button', { name: button }).first());
  return { player, commander: new Commander(page, player), row, press };
}

/** The party fights for its coin, then buys and makes what a hall is built of. One recruit's pay is left over. */
async function earnHall(page: Page): Promise<void> {
  await page.evaluate(async (purse) => {
    const api = gameAPI;
    if (!api) throw new Error('The game has not started.');
    type View = Awaited<ReturnType<typeof api.runEncounter>>;
    const next = ({ state, pendingScene }: View): Promise<View> => {
      const choice = pendingScene?.choices.find(({ locked }) => !locked);
      if (pendingScene) return choice ? api.chooseSceneOption(choice.index) : api.advanceScene();
      if (state === 'combat_pending') return api.engageCombat();
      if (state === 'in_combat') return api.skipCombat();
      if (state === 'negotiation_pending') return api.attackFromNegotiation();
      return state === 'event_pending' ? api.standBackEvent() : api.runEncounter();
    };
    const isBusy = ({ state, pendingScene }: View) => state !== 'home' || pendingScene !== null;

    let view: View = await api.selectZone('east_rathian_grasslands');
    while (isBusy(view) || (view.save?.currency ?? 0) < purse) view = await next(view);
    view = await api.selectZone('obbos_sundry');
    while (isBusy(view)) view = await next(view);
    await api.buyItem('softwood_plank', 6, 'Obbo');
    await api.buyItem('zinc_nail', 14, 'Obbo');
    await api.buyItem('softwood_log', 8, 'Obbo');
    await api.craftItem('softwood_beam', 'gralor', 4);
  }, BONUS + 104);
}

/** Lets a building be finished. Every journey to the same zone takes a tenth of a day. */
async function waitOneDay(page: Page): Promise<void> {
  await page.evaluate(async () => {
    for (let i = 0; i < 10; i++) await gameAPI?.selectZone('bf_chainworks');
  });
}

journey('a ground campaign is led by thumb', async ({ openGame, screenshot }) => {
  const page = await openGame('phone');
  const { player, commander, row, press } = await startCampaign(page);
  const held = (key: string) => page.getByRole('gridcell', { name: `Held · ${key}` }).waitFor();
  await earnHall(page);
  await commander.setOutFor('The Chainworks');
  await player.press('Got it');
  for (const name of ['Ondura', 'Hargan', 'Vess', 'Dolm']) {
    await commander.tapOn(row(name).getByRole('button', { name: 'Deploy' }));
  }
  await page.getByText('On the field (6)').waitFor();

  // A drop on the enemy orders nothing. A drop on free ground claims it, and does not count as a tap.
  await commander.drag(commander.hex('0,4'), '1,3', () => page.getByText('6 units → …').waitFor());
  await commander.drag(commander.hex('0,4'), '1,4', () => page.getByText('6 units → 1,4').waitFor());
  await held('1,4');
  await page.getByRole('tab', { name: 'Muster', selected: true }).waitFor();
  await commander.hold(commander.hex('1,4'), () => page.getByRole('tooltip').getByText('6 units').waitFor());

  await commander.select('1,4');
  await scrollAndTap(row('Vess').getByText('Move'));
  await page.getByRole('tooltip').getByText('Drag onto the map').waitFor();
  await commander.drag(row('Vess').getByText('Move'), '0,4', async () => {
    // The toolbar would keep a drop from the hexes under it.
    expect(await page.locator('.map-toolbar').isVisible()).toBe(false);
    await screenshot(page, 'war-map-drag');
  });
  await page.getByText('Garrison (5/10)').waitFor();
  // The browser must not take a quick drop for a fling, which would swallow the next tap.
  await commander.drag(row('Hargan').getByText('Move'), '0,4');
  await page.getByRole('tab', { name: 'Muster' }).tap();
  await page.getByText('On the field (6)').waitFor();
  await commander.select('1,4');
  await page.getByText('Garrison (4/10)').waitFor();
  await page.getByLabel('Builder:').selectOption({ label: 'Gralor (party) (Con 30)' });
  await press('Blades Hall', 'Build');
  await page.getByText('1 building').waitFor();
  await waitOneDay(page);
  await commander.openTab('Combat');
  await commander.tapOn(page.getByRole('button', { name: 'Sign on' }).first());
  await page.getByText('Garrison (5/10)').waitFor();
  expect([...(await page.evaluate(cutOff)), ...(await page.evaluate(smallTargets))]).toEqual([]);

  await commander.select('2,4');
  await commander.hold(page.getByText('Certain ·'), () =>
    page.getByRole('tooltip').getByText('if you win').waitFor(),
  );
  await player.press('Resolve');
  await held('2,4');
  await page.getByLabel('Builder:').selectOption({ label: 'Gralor (party) (Con 30)' });
  await commander.tapOn(row('Blades Hall').getByRole('button', { name: 'Queue' }));
  await page.getByText('Construction queue (1)').waitFor();
  await screenshot(page, 'war-map-queue');
  await press('Swordsman', 'Dismiss');
  await player.press('Confirm');
  await page.getByText('has left').waitFor();

  await commander.select('1,3');
  await screenshot(page, 'war-map-assault');
  await player.press('Fight');
  await player.press(/^Auto$/);
  await player.press('Skip');
  await commander.readCards();
  await held('1,3');

  await player.press(/^Field reports/);
  await page.getByRole('dialog').getByText('1,3 taken by force of arms').waitFor();
  await screenshot(page, 'war-map-reports');
});

journey('a ship wins a battle, is shot down and repaired', async ({ openGame, screenshot }) => {
  const page = await openGame('phone');
  const { player, commander, row, press } = await startCampaign(page);
  await commander.setOutFor("The Breaker's Orbit");
  await press('Driftrunner', 'Deploy');
  await commander.select('2,1');
  await player.press('Fly it');
  expect(await flyBattle(page)).toBe('victory');

  // A ship that does not dodge is lost against the boss.
  await commander.select('2,0');
  await player.press('Fly it');
  await launch(page);
  await page.evaluate(`(() => {
    const game = __arcadeGame;
    for (let frame = 0; frame < 36_000 && !game.sim.reported; frame++) game.update(1 / 60);
  })()`);
  await commander.select('2,1');
  await press('DISABLED', 'Recall to fleet');

  await page.getByRole('tab', { name: 'Muster' }).tap();
  expect(await row('DISABLED').getByRole('button', { name: 'Deploy' }).isDisabled()).toBe(true);
  await screenshot(page, 'war-map-space');
  await press('DISABLED', 'Repair at the Hangar Ring');
  await press('Driftrunner', 'Deploy');
  await page.getByText('1 ready').waitFor();
});

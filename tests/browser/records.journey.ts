import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { launch } from '../../Engine/host/testHost';
import { memoryFiles } from '../../platform/files';
import { journey } from './journey';
import { ONLINE, reach, startServer } from './online';
import { tapEvery } from './pace';
import { putFiles, savedGame } from './savedGame';

/** The party's money according to the engine, and the active save slot. */
const look = (page: Page) =>
  page.evaluate(async () => {
    const view = await globalThis.gameAPI?.getCurrentView();
    return { slot: view?.activeSlotId, purse: view?.save?.currency };
  });

journey(
  'a run is saved, left, loaded, and continues from the cloud',
  async ({ openGame, errors, screenshot }) => {
    const files = await savedGame({ save: { currency: 1_111 } });
    const playedOn = await savedGame({ save: { currency: 2_222 } });
    const server = await startServer();
    const online = { baseUrl: server.address, deviceLabel: 'Android' };
    const { api: elsewhere } = await launch(memoryFiles(playedOn), online);
    await elsewhere.netRegister('Ilse', 'secret-word');
    expect(await elsewhere.cloudUpload('slot_1')).toMatchObject({ ok: true, meta: { revision: 1 } });

    const page = await openGame('phone', (empty) => reach(empty, server.address));
    await putFiles(page, files);
    await page.reload();
    const press = (name: string | RegExp) => page.getByRole('button', { name, exact: true }).first().tap();
    // The cloud's copies are listed below the device's.
    const slot = (name: string) => page.locator('.slot-row', { hasText: name }).first();
    const act = (name: string, label: string) => slot(name).getByRole('button', { name: label }).tap();
    await press(/^Continue/);
    await press('Confirm');
    await page.evaluate(async (address) => {
      await globalThis.gameAPI?.netSetServer(address);
      await globalThis.gameAPI?.netLogin('Ilse', 'secret-word');
    }, ONLINE);
    await press('Open menu');
    await press(/^Save \/ Load/);

    const name = page.getByPlaceholder('Optional name…');
    await name.fill('Second');
    await press('Save to New Slot');
    // A second tap saves no second copy.
    await tapEvery(page, 400);
    await press('Save to New Slot');
    await tapEvery(page, 2000);
    await slot('Second').getByText('Active').waitFor();
    await name.fill(' second ');
    await press('Overwrite Save');
    await page.getByText('Overwrite “Second”?').waitFor();
    await press('Confirm');
    // The first slot holds a game too.
    await page.getByText('Save Slots (3)').waitFor();
    await slot('second').getByText('Active').waitFor();

    await act('Journey', 'Load');
    await slot('Journey').getByText('Active').waitFor();
    expect(await look(page)).toEqual({ slot: 'slot_1', purse: 1_111 });
    await act('Viza Dedade', 'Save');
    await page.getByText('Overwrite “Viza Dedade — lv1”?').waitFor();
    await screenshot(page, 'save-over-another');
    await act('Viza Dedade', 'Cancel');
    await act('second', 'Delete');
    await act('second', 'Confirm');
    await slot('second').waitFor({ state: 'detached' });

    await press('Upload Current Save');
    await page.getByText(/The cloud holds “Journey”, \d+s played — revision 1 from Android/).waitFor();
    await screenshot(page, 'cloud-conflict');
    await press('Keep Cloud (download it)');
    await page.getByText(/Replace “Journey”, \d+s played, on this device\?/).waitFor();
    await screenshot(page, 'cloud-replaces');
    await press('Confirm');
    await page.getByText('you are playing it now').waitFor();
    expect(await look(page)).toEqual({ slot: 'slot_1', purse: 2_222 });
    expect(errors.splice(0)).toEqual([expect.stringContaining('409')]);

    // From here on it is the run from the cloud that gets saved.
    await press('Upload Current Save');
    await page.getByText('cloud copy is now revision 2').waitFor();
    await elsewhere.cloudDownload('slot_1');
    expect((await elsewhere.loadFromSlot('slot_1')).save?.currency).toBe(2_222);
  },
);

journey('the codex lists open quests and remembers what was read', async ({ openGame, screenshot }) => {
  const quests = { q_leather_for_the_colony: { completed: false, assignedTick: 250, objectives: {} } };
  const files = await savedGame({ save: { quests } });
  const page = await openGame('desktop');
  await putFiles(page, files);
  await page.reload();
  const press = (name: string | RegExp) => page.getByRole('button', { name }).first().click();
  await press(/^Continue/);
  await press('Confirm');

  await press(/^Codex/);
  await page.getByText('Bring 6 Grassland Bovine Hides.').waitFor();
  await page.getByText('Accepted Day 2.50').waitFor();
  await press('Encyclopedia');
  await press(/^People \d+ NEW/);
  await press('Viza Dedade NEW');
  await page.getByRole('heading', { name: 'Viza Dedade' }).waitFor();
  await screenshot(page, 'codex');
  await press('← People');
  await page.getByRole('button', { name: 'Viza Dedade', exact: true }).waitFor();
  await press('Help');
  await press(/^Getting Started/);
  await press('The Codex');
  await page.getByText('The Codex is where the party writes things down.').waitFor();
});

import { expect } from 'vitest';
import { grown } from '../../tools/gallery/company';
import { Commander } from './commander';
import { journey } from './journey';
import { continueGame, lateGameFiles, searchFor } from './lateGame';
import { tapEvery } from './pace';
import { savedGame } from './savedGame';

const FIXTURE = 'tests/browser/taps.fixture.tsx';

journey('a second tap does not press what the first one has brought up', async ({ runModule }) => {
  const { result } = await runModule(FIXTURE, 'tapAgain');
  expect(result).toEqual({
    gone: 'ore',
    later: 'ore tin',
    thumb: 'encounter engage',
    repeated: '+ + + +',
    elsewhere: 'ore tin',
    backAgain: 'ore bag tin',
    settled: 'gap ore',
    neighbour: '− +',
    byKey: 'ore tin',
    answer: 'ore yes',
    restless: 'ore gap',
    cheap: 'ore leave',
    otherAnswer: 'ore no',
    answerByKey: 'ore yes',
    otherKey: 'ore yes',
    tabbedOn: 'ore tin',
    fled: 'flee ore',
    rhythmAfterFlight: 'flee ore',
    fledByKey: 'flee ore',
    fleeing: 'flee flee flee',
    card: 'ore tin',
    story: 'flee tin',
  });
});

journey('a label is tapped as fast as any other control', async ({ runModule }) => {
  const { page } = await runModule(FIXTURE, 'openLabel');
  await page.getByText('Hide').tap();
  await page.getByText('Hide').tap();
  expect(await page.getByRole('checkbox').isChecked()).toBe(false);
});

journey('a scene is not pressed away unread, and gives the focus back', async ({ runModule }) => {
  const { result } = await runModule(FIXTURE, 'interrupt');
  expect(result).toEqual({
    atFirst: { isTouchable: false, told: [] },
    held: { isTouchable: true, told: [], isGameFocused: false },
    byKey: { told: ['on'], isGameFocused: true },
    byTap: { isGameFocused: false },
  });
});

journey('tapping on crafts nothing, and walks away from no parley', async ({ openGame }) => {
  const page = await openGame('phone');
  const player = await continueGame(page, await lateGameFiles());
  const commander = new Commander(page, player);
  await searchFor(page, 'negotiation_pending');
  await page.evaluate(async () => {
    const api = gameAPI;
    if (!api) throw new Error('The engine is not loaded.');
    const found = await api.getCurrentView();
    const calls: string[] = [];
    const search = async () => {
      calls.push('search');
      return found;
    };
    const craft = async () => {
      calls.push('craft');
      return found;
    };
    Object.assign(api, { runEncounter: search, craftItem: craft });
    Object.assign(globalThis, { calls });
  });
  await tapEvery(page, 900);
  await commander.tapOn(page.locator('.thumb'), 2);
  await player.press('Open menu');
  await player.press('Professions');
  await commander.tapOn(page.getByRole('button', { name: /^jewelcrafting/ }).first());
  await page.getByRole('button', { name: '5×' }).first().waitFor();
  expect(await page.evaluate('calls')).toEqual(['search']);
});

journey('a second tap on "Engage" turns on no switch', async ({ openGame }) => {
  const page = await openGame('landscape');
  const player = await continueGame(page, await lateGameFiles());
  await searchFor(page, 'combat_pending');
  await player.press('Streamlined');
  await tapEvery(page, 900);
  const engage = page.locator('.encounter').getByRole('button', { name: 'Engage' });
  await new Commander(page, player).tapOn(engage, 2);
  expect(await player.button('Auto-Engage').getAttribute('aria-pressed')).toBe('false');
});

journey('a second tap on a tile of the menu does not travel', async ({ openGame }) => {
  const page = await openGame('phone');
  const player = await continueGame(page, await lateGameFiles());
  const { zone } = await player.look();
  await player.press('Open menu');
  await tapEvery(page, 900);
  const vendors = page.locator('.rail').getByRole('button', { name: 'Vendors' });
  await new Commander(page, player).tapOn(vendors, 2);
  expect((await player.look()).zone).toBe(zone);
});

journey('a second tap on "Burn to Warmth II" does not burn on', async ({ openGame }) => {
  const page = await openGame('phone');
  const save = {
    party: [{ instanceId: 'gruv', templateId: 'gruv' }],
    camp: { cumTicks: 25, lastTendTick: 0 },
    inventory: [{ itemId: 'hardwood_log', qty: 99 }],
  };
  const gruv = { ...grown('gruv', 'gruv'), skills: { firemaking: { level: 40, xp: 0 } } };
  const player = await continueGame(page, await savedGame({ members: [gruv], save }));
  const commander = new Commander(page, player);
  await commander.openTab('Camp');
  await tapEvery(page, 900);
  await commander.tapOn(player.button(/^Burn to Warmth II /), 2);
  expect(await player.button(/^Burn to Warmth III /).isVisible()).toBe(true);
});

journey('a second tap on a name under "Equip" sells nothing', async ({ openGame }) => {
  const page = await openGame('phone');
  const inventory = ['softwood_staff', 'the_tallymans_rule'].map((itemId) => ({ itemId, qty: 2 }));
  const player = await continueGame(page, await lateGameFiles({ inventory }));
  const commander = new Commander(page, player);
  await commander.openTab('Vendors');
  await player.press(/^Durm/);
  await commander.readCards();
  await commander.openTab('Bag');
  await player.press('Equip');
  const beneath = await page.getByRole('button', { name: 'Sell' }).last().boundingBox();
  if (!beneath) throw new Error('The shop buys nothing.');
  await tapEvery(page, 900);
  for (let taps = 0; taps < 2; taps++) {
    await page.touchscreen.tap(beneath.x + 10, beneath.y + 10);
    await page.getByText('Equipped').waitFor();
  }
  await player.press('Open menu');
  expect(await page.getByText('Sold').count()).toBe(0);
});

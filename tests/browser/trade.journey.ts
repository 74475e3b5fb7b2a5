import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { grantSkill } from '../../Engine/skills';
import { grown } from '../../tools/gallery/company';
import { journey } from './journey';
import { tapEvery } from './pace';
import { dismissCards, scrollAndTap } from './player';
import { putFiles, savedGame } from './savedGame';

const FIXTURE = 'tests/browser/trade.fixture.tsx';
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).first();

journey(
  'the bag says who can wear an item, and its icon flashes when more arrives',
  async ({ runModule }) => {
    const { page } = await runModule(FIXTURE, 'openBag', 'desktop');
    const [axe, bow, club] = ['Axe', 'Bow', 'Club'].map((name) =>
      page.locator('.bag-row', { hasText: name }),
    );
    if (!axe || !bow || !club) throw new Error('The bag has three rows.');
    const open = (row: typeof axe) => row.locator('.popover').isVisible();

    await button(page, 'Loot').hover();
    await button(axe.page(), 'Equip').hover();
    expect(await open(axe)).toBe(true);
    await bow.getByText('Bow').hover();
    expect(await open(axe)).toBe(false);

    await axe.getByRole('button', { name: 'Equip' }).click();
    await bow.getByText('Bow').hover();
    expect(await open(axe)).toBe(true);
    await page.mouse.click(5, 700);
    expect(await open(axe)).toBe(false);

    await axe.getByRole('button', { name: 'Equip' }).click();
    await page.keyboard.press('Escape');
    expect(await open(axe)).toBe(false);

    await axe.getByRole('button', { name: 'Equip' }).click();
    expect(await axe.getByRole('button', { name: 'Biggs lacks weapon skill' }).isDisabled()).toBe(true);
    await axe.getByRole('button', { name: 'Wedge' }).click();
    expect([await page.title(), await open(axe)]).toEqual(['equip axe w', false]);

    await page.locator('.gi-flashing').waitFor({ state: 'detached' });
    // The flash is short, so the page's clock is paused before it begins.
    await page.clock.install();
    await page.clock.pauseAt(Date.now() + 60_000);
    await button(page, 'Loot').click();
    await club.waitFor();
    const flashing = await page.locator('.bag-row:has(.gi-flashing)').allInnerTexts();
    expect(flashing.map((text) => text.slice(0, 4).trim())).toEqual(['Bow', 'Club']);
  },
);

journey('the list of wearers opens in sight, however low the pane is', async ({ runModule }) => {
  const { page } = await runModule(FIXTURE, 'openBag', 'desktop');
  await page.setViewportSize({ width: 360, height: 150 });
  await page.locator('.bag-row').last().getByRole('button', { name: 'Equip' }).click();
  const list = await page.locator('.popover').boundingBox();
  if (!list) throw new Error('The list is open.');
  expect([list.y > 0, list.y + list.height < 151]).toEqual([true, true]);
});

journey('gems go in and out, and a card without its item closes', async ({ runModule }) => {
  const { page } = await runModule(FIXTURE, 'openSockets');
  const card = page.locator('.modal-body');
  await button(page, 'Remove').tap();
  await button(page, 'Insert…').tap();
  // The first button now reads "Cancel", so this is the second socket: the choice moves there.
  await button(page, 'Insert…').tap();
  expect(await card.getByText('Choose a gem').count()).toBe(1);
  await button(page, 'opal ×3 +2 Wisdom').tap();
  expect(await card.innerText()).toMatch(/^◇\s+Empty Socket\s+Insert…\s+◆\s+opal\s+\+2 Wisdom\s+Remove$/);
  await button(page, 'Lose the axe').tap();
  await page.waitForFunction("document.title === 'closed'");
  expect(await card.count()).toBe(0);
});

journey('a response about an item that is no longer selected is dropped', async ({ runModule }) => {
  const { page } = await runModule(FIXTURE, 'openService');
  const cost = page.locator('.socket-cost');
  await button(page, /Add Socket/).tap();
  await button(page, /^axe/).tap();
  await button(page, /^bow/).tap();
  await page.evaluate("respond(1, 'bow')");
  await cost.getByText('on bow').waitFor();
  await page.evaluate("respond(0, 'axe')");
  expect(await cost.innerText()).toContain('Socket 1/6 on bow — 2× Flawed gem dust (9), 1× Copper Wire (9)');
  await button(page, '◆ Add Socket').tap();
  expect(await page.title()).toBe('{"itemId":"bow"}');
  // Selecting it again makes a new request.
  await button(page, /^bow/).tap();
  await button(page, /^bow/).tap();
  expect(await cost.innerText()).toBe('…');
});

journey('the chosen trader sells, and keeper and side stay as they were', async ({ runModule }) => {
  const { page } = await runModule(FIXTURE, 'openCounter');
  const pressed = () => page.locator('[aria-pressed="true"]').allInnerTexts();
  await page.locator('.seg').getByText('Sell').tap();
  await page.getByText('Nothing here this vendor will buy.').waitFor();
  await button(page, 'Obbo').tap();
  expect(await pressed()).toEqual(['Obbo', 'Sell']);
  await page.getByText("2 items hidden — this vendor won't buy other types.").waitFor();
  await button(page, 'All (3)').tap();
  expect([await page.title(), await pressed()]).toEqual(['sell ore all wedge', ['Obbo', 'Sell']]);
});

journey('a double tap does not sell the stack that moves under the thumb', async ({ runModule }) => {
  const { page } = await runModule(FIXTURE, 'openCounter');
  await page.locator('.seg').getByText('Sell').tap();
  await button(page, 'Obbo').tap();
  await tapEvery(page, 80);
  await button(page, 'All (3)').tap();
  await button(page, 'All (5)').tap();
  expect(await page.title()).toBe('sell ore all wedge');
  await tapEvery(page, 800);
  await button(page, 'All (5)').tap();
  expect(await page.title()).toBe('sell tin all wedge');
});

journey(
  'a mace is bought and worn, and another gets a socket with a gem',
  async ({ openGame, screenshot }) => {
    const company = ['player_main', 'gralor', 'wedge'];
    const files = await savedGame({
      members: [grown('gralor', 'gralor'), grantSkill(grown('wedge', 'wedge'), 'jewelcrafting')],
      save: {
        currentZone: 'colonial_sewers',
        currency: 50_000,
        party: company.map((id) => ({ instanceId: id, templateId: id })),
        inventory: [
          { itemId: 'uncut_flawed_topaz', qty: 3 },
          { itemId: 'crushed_flawed_topaz', qty: 20 },
          { itemId: 'copper_wire', qty: 20 },
        ],
      },
    });
    const page = await openGame('phone');
    await putFiles(page, files);
    await page.reload();
    await dismissCards(page);
    const tab = async (name: string) => {
      await button(page, 'Open menu').tap();
      await page.locator('.rail').getByRole('button', { name }).tap();
    };
    const logged = (line: string | RegExp) => page.locator('.log').getByText(line).first().waitFor();

    await button(page, /^Continue/).tap();
    await button(page, 'Confirm').tap();
    await tab('Vendors');
    await button(page, /^Durm/).tap();
    const mace = page.locator('.offer', { hasText: 'Copper Mace' });
    await scrollAndTap(mace.getByRole('button', { name: '5×' }));
    await logged(/Bought 5x/);
    await screenshot(page, 'shop');

    await tab('Bag');
    const carried = page.locator('.bag-row', { hasText: 'Copper Mace' });
    await carried.first().getByRole('button', { name: 'Equip' }).tap();
    await button(page, /✓ Gralor/).tap();
    await logged(/Equipped/);
    await tab('Vendors');
    await button(page, /^Durm/).tap();
    await mace.waitFor();

    await tab('Professions');
    await page.locator('.crafter', { hasText: 'Wedge' }).getByText('jewelcrafting').tap();
    const topaz = page.locator('.offer', { hasText: '1× Flawed Topaz' }).first();
    await scrollAndTap(topaz.getByRole('button', { name: 'Craft' }));
    await logged(/Wedge crafted 1x/);
    await button(page, /Add Socket/).tap();
    await button(page, /^Copper Mace.*In bag/).tap();
    await button(page, '◆ Add Socket').tap();
    await logged(/Wedge added socket/);
    await screenshot(page, 'professions');

    await tab('Bag');
    await button(page, 'Sockets').tap();
    await button(page, 'Insert…').tap();
    await button(page, /^Flawed Topaz ×1/).tap();
    await button(page, 'Remove').waitFor();
    await screenshot(page, 'sockets');
    await button(page, 'Close').tap();
    expect(await carried.filter({ hasText: '◆' }).count()).toBe(1);
  },
);

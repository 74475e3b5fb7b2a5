import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import help from '../../Data/help.json';
import { TOAST_LIFE_MS } from '../../ui/screens/achievements/AchievementToasts';
import { journey } from './journey';
import { continueGame, lateGameFiles, startFight } from './lateGame';
import { Player } from './player';
import { putFiles, savedGame } from './savedGame';

/** One sale short of the first gold piece. */
const NEARLY_RICH = {
  currentZone: 'obbos_sundry',
  currency: 9_999,
  inventory: [{ itemId: 'copper_ore', qty: 1 }],
  collections: { kills: {}, items: { copper_ore: 3 } },
  seenTutorials: Object.keys(help.pages),
};

/** Continues the game, and sells what is left to sell. */
async function earnAchievement(page: Page) {
  await putFiles(page, await savedGame({ save: NEARLY_RICH }));
  await page.reload();
  const player = new Player(page);
  const openTab = async (name: RegExp) => {
    await player.press('Open menu');
    await player.press(name);
  };
  await player.press(/^Continue/);
  await player.press('Confirm');
  await openTab(/^Bag/);
  await page.getByRole('heading', { name: 'Bag' }).waitFor();
  await player.press(/^Sell/);
  const toast = page.getByRole('status').filter({ hasText: 'Exact Change' });
  return { player, openTab, toast };
}

journey('an achievement is earned, announced and found in its tab', async ({ openGame, screenshot }) => {
  const page = await openGame('phone');
  const { player, openTab, toast } = await earnAchievement(page);
  await toast.getByText('Hold 1 gold at once.', { exact: true }).waitFor();
  await screenshot(page, 'achievement-toast');
  const stack = await page.getByRole('region', { name: 'Achievements unlocked' }).boundingBox();
  const log = await page.locator('.frame-log').boundingBox();
  // The thumb button reaches 19 px above the log.
  expect(stack && log && log.y - (stack.y + stack.height)).toBeGreaterThan(19);
  await toast.waitFor({ state: 'detached' });

  await openTab(/^Achievements/);
  // Its category starts open, because something in it is unlocked.
  const card = page.getByRole('listitem').filter({ hasText: 'Exact Change' });
  await card.getByText(/^Unlocked /).waitFor();
  await page.getByPlaceholder('Search achievements…').fill('full pockets');
  await page.getByRole('listitem').getByText('1 / 5').waitFor();
  expect(await card.count()).toBe(0);

  await openTab(/^Collections/);
  await page.getByText('No kills recorded yet.').waitFor();
  await player.press('Items (1)');
  await page.locator('.row', { hasText: 'Copper Ore' }).getByText('×3').waitFor();
});

/** Runs in the page: the buttons that this notice covers. */
function buttonsUnder(notice: Element): string[] {
  const { left, right, top, bottom } = notice.getBoundingClientRect();
  const covered = new Set<HTMLButtonElement>();
  for (let x = left + 1; x < right; x += 4) {
    for (let y = top + 1; y < bottom; y += 4) {
      for (const element of document.elementsFromPoint(x, y)) {
        const button = element.closest('button');
        if (button) covered.add(button);
      }
    }
  }
  return [...covered].map((button) => button.ariaLabel ?? button.textContent);
}

/** The notice stays until it has been looked at. */
const keepNotices = (empty: Page) =>
  empty.addInitScript(`{
    const later = setTimeout;
    setTimeout = (call, ms, ...rest) => (ms === ${TOAST_LIFE_MS} ? 0 : later(call, ms, ...rest));
  }`);

const PHONES = [{ screen: 'phone' }, { screen: 'small' }, { screen: 'landscape' }] as const;

journey.for(PHONES)(
  'the notice of an achievement covers no button of an arcade game: $screen screen',
  async ({ screen }, { openGame, screenshot }) => {
    const page = await openGame(screen, keepNotices);
    const { toast } = await earnAchievement(page);
    // It may lie over the menu, too.
    await page.locator('.rail-tab', { hasText: 'Arcade' }).dispatchEvent('click');
    await page.getByTitle('Play Slagline', { exact: true }).tap();
    await page.getByRole('button', { name: 'Hard drop' }).waitFor();
    await screenshot(page, `achievement-over-game-${screen}`);
    expect(await toast.evaluate(buttonsUnder)).toEqual([]);
  },
);

journey.for(PHONES)(
  'the notice of an achievement covers no button of a fight: $screen screen',
  async ({ screen }, { openGame, screenshot }) => {
    const page = await openGame(screen, keepNotices);
    await continueGame(page, await lateGameFiles());
    await page.evaluate(() => {
      const api = gameAPI;
      if (!api) throw new Error('The engine is not loaded.');
      const { setCombatMode } = api;
      const achieve: typeof setCombatMode = async (mode) => ({
        ...(await setCombatMode(mode)),
        achievementsUnlocked: ['coin_1g'],
      });
      Object.assign(api, { setCombatMode: achieve });
    });
    await startFight(page, 3);
    await screenshot(page, `achievement-over-fight-${screen}`);
    expect(await page.getByRole('status').evaluate(buttonsUnder)).toEqual([]);
  },
);

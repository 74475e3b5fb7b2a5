import { expect } from 'vitest';
import { buildCompanionInstance, COMPANIONS } from '../../Engine/companions';
import type { CompanionInstance } from '../../Engine/types';
import { journey } from './journey';
import { putFiles, savedGame } from './savedGame';

function companion(id: string, change: Partial<CompanionInstance> = {}): CompanionInstance {
  const template = COMPANIONS[id];
  if (!template) throw new Error(`No companion ${id}.`);
  return { ...buildCompanionInstance(template, id), ...change };
}

journey('the party can be managed between two fights', async ({ openGame, screenshot }) => {
  const skills = { one_handed_swords: 5, firemaking: 5 };
  const files = await savedGame({
    members: [companion('gralor', { skills, unspentStatPoints: 1, gear: {} }), companion('biggs')],
    save: {
      party: [
        { instanceId: 'player_main', templateId: 'vuza_riruvi' },
        { instanceId: 'gralor', templateId: 'gralor' },
      ],
      roster: [{ instanceId: 'biggs', templateId: 'biggs' }],
      inventory: [
        { itemId: 'copper_sword', qty: 1 },
        { itemId: 'softwood_log', qty: 4 },
      ],
    },
  });
  const page = await openGame('phone');
  await putFiles(page, files);
  await page.reload();
  const press = (name: string | RegExp) => page.getByRole('button', { name }).first().tap();
  const open = async (tab: string) => {
    await press('Open menu');
    await press(tab);
  };
  await press(/^Continue/);
  await press('Confirm');

  await open('Character');
  await press('Next');
  const strength = page.locator('.stat', { hasText: 'STR' });
  const before = Number.parseInt((await strength.locator('.stat-figure').textContent()) ?? '', 10);
  await page.getByText('1 stat point to allocate').waitFor();
  await page.getByTitle('Spend 1 point on STR').tap();
  await strength.getByText(String(before + 1)).waitFor();
  expect(await page.getByTitle(/^Spend 1 point/).count()).toBe(0);

  await press(/^Main Hand/);
  await press('Copper Sword');
  await page.getByRole('button', { name: 'Main Hand Copper Sword' }).waitFor();
  await screenshot(page, 'character');

  // In a short window the party view also overflows, and still opens scrolled to the top.
  await page.setViewportSize({ width: 390, height: 500 });
  const scrolled = () => page.locator('.frame-main').evaluate((main) => main.scrollTop);
  expect(await scrolled()).toBeGreaterThan(0);
  await open('Combat');
  await page.locator('.member').first().waitFor();
  expect(await scrolled()).toBe(0);
  await page.setViewportSize({ width: 390, height: 844 });

  await open('Guildhall');
  await press('Biggs');
  await page.getByTitle('Swap Viza Dedade out for Biggs').tap();
  await page.getByTitle('Send Biggs to the guildhall').waitFor();
  await screenshot(page, 'guildhall');

  await open('Camp');
  await press(/^Light Fire/);
  await page.getByText('Campfire Warmth I', { exact: true }).waitFor();
  await screenshot(page, 'camp');
});

import type { Page } from 'playwright-core';
import factions from '../../Data/factions.json';
import help from '../../Data/help.json';
import type { Save } from '../../Engine/types';
import { grown } from '../../tools/gallery/company';
import { fullBag } from '../../tools/gallery/longGame';
import { Player } from './player';
import { putFiles, savedGame } from './savedGame';

/** Between them they have every resource bar, and two have three of them: the tallest cards there are. */
const PARTY = { player_main: 'vuza_riruvi', gralor: 'gralor', ashan: 'ashan', merq: 'merq', milla: 'milla' };
const BENCH = ['pozzo', 'ondura', 'hargan', 'vess', 'dolm', 'essik', 'sorren'];
const MAX_ENCOUNTERS = 500;

/** The save files of a party of five with a full bag, a full purse and companions on the bench. */
export function lateGameFiles(changes: Partial<Save> = {}): Promise<Record<string, string>> {
  const party = Object.entries(PARTY).map(([instanceId, templateId]) => ({ instanceId, templateId }));
  const roster = BENCH.map((id) => ({ instanceId: id, templateId: id }));
  return savedGame({
    members: [...party, ...roster].map(({ templateId, instanceId }) => ({
      ...grown(templateId, instanceId),
      unspentStatPoints: 2,
    })),
    save: {
      party,
      roster,
      currentZone: 'north_rathian_mountains',
      currency: 1_234_591,
      inventory: fullBag(),
      reputation: Object.fromEntries(Object.keys(factions.factions).map((id, i) => [id, (i - 3) * 21_000])),
      seenTutorials: Object.keys(help.pages),
      ...changes,
    },
  });
}

/** Continues the saved game in a page that shows the main menu. */
export async function continueGame(page: Page, files: Readonly<Record<string, string>>): Promise<Player> {
  await putFiles(page, files);
  await page.reload();
  const player = new Player(page);
  await player.press(/^Continue/);
  await player.press('Confirm');
  await page.locator('.member').first().waitFor();
  return player;
}

type Found = 'combat_pending' | 'event_pending' | 'negotiation_pending';

/** The party meets this, and no story with it. The search bypasses the screens, which is much quicker. */
export async function searchFor(page: Page, state: Found): Promise<void> {
  await page.evaluate(
    async ({ state, tries }) => {
      for (let i = 0; gameAPI && i < tries; i++) {
        await gameAPI.loadFromSlot('slot_1');
        // Auto-saves go to the slot in use, and the first one must stay as it is.
        await gameAPI.saveToSlot('slot_2');
        const found = await gameAPI.runEncounter();
        if (found.state === state && !found.pendingScene) return;
      }
      throw new Error(`No ${state} turned up.`);
    },
    { state, tries: MAX_ENCOUNTERS },
  );
}

/** Starts a manual fight against this many enemies. */
export async function startFight(page: Page, enemies: number): Promise<void> {
  const engage = () =>
    page.evaluate(async () => {
      const fight = await gameAPI?.engageCombat();
      return fight?.pendingScene ? 0 : fight?.manualCombat?.enemyUnits.length;
    });
  do await searchFor(page, 'combat_pending');
  while ((await engage()) !== enemies);
  // Any action brings the screens up to date.
  await new Player(page).press('Manual');
  await page.locator('.foe').first().waitFor();
}

import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { buttonsFor, nextMove } from '../../arcade/games/space_sharks/bot';
import help from '../../Data/help.json';
import { journey } from './journey';
import { dismissCards, scrollAndTap } from './player';
import { putFiles, savedGame } from './savedGame';

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).first();

async function openTab(page: Page, name: string): Promise<void> {
  await button(page, 'Open menu').tap();
  await page.locator('.rail').getByRole('button', { name }).tap();
}

/** Continues a save with money for a card, and opens the game. */
async function openSharks(page: Page): Promise<void> {
  const save = { currentZone: 'colonial_sewers', currency: 5000, seenTutorials: Object.keys(help.pages) };
  await putFiles(page, await savedGame({ save }));
  await page.reload();
  await page.addStyleTag({ content: '.toasts { display: none }' });
  await dismissCards(page);
  await button(page, /^Continue/).tap();
  await button(page, 'Confirm').tap();
  await openTab(page, 'Arcade');
  await page.getByTitle('Play Space Sharks').tap();
  await button(page, 'Begin Duel — Wave 1').waitFor();
}

/** Returns a function that tells how often the pause card has appeared since, however briefly. */
async function countPauses(page: Page): Promise<() => Promise<number>> {
  const seen = await page.evaluateHandle(() => {
    const pauses = { count: 0 };
    new MutationObserver((changes) => {
      const added = changes.flatMap(({ addedNodes }) => [...addedNodes]);
      pauses.count += added.filter(({ textContent }) => textContent?.includes('PAUSED')).length;
    }).observe(document.body, { subtree: true, childList: true });
    return pauses;
  });
  return () => seen.evaluate(({ count }) => count);
}

/** The Escape key reaches the game only while the focus is inside it. */
async function expectEscapeToPause(page: Page): Promise<void> {
  await page.keyboard.press('Escape');
  await button(page, 'Resume').tap();
}

/** Waits for the player's turn and returns both sides, or null when the duel has ended. */
async function sidesOnMyTurn(page: Page) {
  await page.waitForFunction(() => globalThis.__sharksDuel?.duel.turn !== 'enemy');
  return page.evaluate(() => {
    const duel = globalThis.__sharksDuel?.duel;
    return duel ? { player: duel.player, enemy: duel.enemy } : null;
  });
}

journey(
  "a card from Obbo's goes into the deck, and a duel is played to its end by taps",
  async ({ openGame, screenshot }) => {
    const page = await openGame('phone');
    await openSharks(page);

    await openTab(page, 'Vendors');
    await button(page, /^Obbo/).tap();
    await scrollAndTap(page.locator('.offer', { hasText: 'Kiln Mako' }).getByRole('button', { name: 'Buy' }));
    await page
      .locator('.log')
      .getByText(/Bought/)
      .first()
      .waitFor();
    await openTab(page, 'Arcade');
    await button(page, 'Resume').tap();
    const pauses = await countPauses(page);

    await button(page, /^Deck$/).tap();
    // Each of these buttons disables itself, one after a key press and two after a tap.
    await button(page, 'Remove Warp Pup').press('Enter');
    await expectEscapeToPause(page);
    await button(page, 'Add Kiln Mako').tap();
    await button(page, 'Save Deck').tap();
    await expect
      .poll(() => page.evaluate('gameAPI.getSharksState().then(({ deck }) => deck)'))
      .toContain('kiln_mako');
    await button(page, 'Save Deck').tap({ force: true });
    await screenshot(page, 'sharks-deck');
    expect(await pauses()).toBe(1);
    await expectEscapeToPause(page);

    await button(page, /^Duel$/).tap();
    // From here on most buttons vanish when they are pressed.
    await button(page, 'Begin Duel').press('Enter');
    await expectEscapeToPause(page);
    expect(await button(page, /^Deck$/).isDisabled()).toBe(true);
    let moves = 0;
    for (let sides = await sidesOnMyTurn(page); sides; sides = await sidesOnMyTurn(page)) {
      for (const name of buttonsFor(nextMove(sides))) await button(page, name).tap();
      if (++moves === 3) await screenshot(page, 'sharks-duel');
    }
    await page.getByText('Wave 2 · Streak 1').or(page.getByText('Score: 0')).waitFor();
    expect(await pauses(), 'only the pauses that Escape asked for').toBe(3);
  },
);

journey(
  'a long press explains a card, the rival waits in a pause, and a loss scores the duels won',
  async ({ openGame, screenshot }) => {
    const page = await openGame('small');
    await openSharks(page);
    await page.clock.install();
    const beginWith = async (change: string) => {
      await button(page, 'Begin Duel').tap();
      await sidesOnMyTurn(page);
      await page.evaluate(`__sharksDuel.apply(({ player, enemy }) => { enemy.field.fill(null); ${change} })`);
    };

    await beginWith("player.hand = ['kiln_mako', 'furnace_maw']; enemy.lp = 300");
    const box = await button(page, 'Hand card 2').boundingBox();
    const devtools = await page.context().newCDPSession(page);
    const touchPoints = box ? [{ x: box.x + box.width / 2, y: box.y + box.height / 2 }] : [];
    await devtools.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints });
    await page.getByRole('tooltip').getByText('Furnace Maw — Evo ×1').waitFor();
    await devtools.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
    await screenshot(page, 'sharks-long-press');
    expect(await page.locator('.sharks-hand [aria-pressed="true"]').count()).toBe(0);
    // The kit swallows clicks for half a second after a long press.
    await page.clock.runFor(500);
    for (const name of ['Hand card 1', 'Summon ⚔', 'Your slot 1', 'Direct Attack'])
      await button(page, name).tap();
    await page.getByText('Duel won!').waitFor();

    await beginWith("player.lp = 10; enemy.hand = ['tidenip']; enemy.deck = []");
    const rivalSharksAfter = async (ms: number) => {
      await page.clock.runFor(ms);
      return page.evaluate(() => globalThis.__sharksDuel?.duel.enemy.field.filter(Boolean).length);
    };
    await page.clock.pauseAt(Date.now() + 60_000);
    await button(page, 'End Turn').tap();
    expect(await rivalSharksAfter(700)).toBe(0);
    await page.keyboard.press('Escape');
    await button(page, 'Resume').waitFor();
    expect(await rivalSharksAfter(5000)).toBe(0);
    await button(page, 'Resume').tap();
    expect(await rivalSharksAfter(700), 'the wait starts again after a pause').toBe(0);
    await expect.poll(() => rivalSharksAfter(100)).toBe(1);
    await page.clock.resume();
    await page.getByText('Score: 1').waitFor();
    await button(page, 'Play Again').tap();
    await page.getByText('Wave 1 · Streak 0 · Best 1').waitFor();
  },
);

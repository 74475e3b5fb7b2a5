import type { Page } from 'playwright-core';
import { beforeAll, expect } from 'vitest';
import { TABS } from '../../shell/frame/tabs';
import type { TextScale } from '../../shell/settings/textScale';
import { journey, type Screen } from './journey';
import { continueGame, lateGameFiles, searchFor, startFight } from './lateGame';
import { cutOff, outOfSight, smallTargets } from './layoutFaults';

const CONFIRM = '.queue-bar > .btn--primary';

let files: Record<string, string>;
beforeAll(async () => {
  files = await lateGameFiles();
});

/** It applies from the next start. */
const setTextSize = (page: Page, size: TextScale) =>
  page.evaluate((id) => localStorage.setItem('kestrune.textscale', id), size);

/** Sends the click straight to the tab's button: waiting for the menu's tiles to slide in takes far longer. */
async function openTab(page: Page, label: string): Promise<void> {
  await page.locator('.rail-tab', { hasText: label }).dispatchEvent('click');
  await expect.poll(() => page.evaluate(isPanelComplete), { interval: 1, message: label }).toBe(true);
}

/** Runs in the page. Long lists and fetched data follow a panel's first render, so it waits for an idle moment. */
async function isPanelComplete(): Promise<boolean> {
  const main = document.querySelector('.frame-main');
  const size = () => main?.querySelectorAll('*').length;
  const before = size();
  await new Promise((done) => requestAnimationFrame(() => requestIdleCallback(done)));
  const isShown = [...(main?.querySelectorAll('*') ?? [])].some((element) => element.checkVisibility());
  return isShown && size() === before && !main?.querySelector('.loading');
}

/** Reports the faults of what is on the screen, and goes on, so that one run lists them all. */
async function checkLayout(page: Page, screen: Screen, what: string): Promise<void> {
  await page.evaluate(() => {
    for (const animation of document.getAnimations()) {
      if (animation.effect?.getComputedTiming().endTime !== Infinity) animation.finish();
    }
  });
  expect.soft(await page.evaluate(cutOff), what).toEqual([]);
  if (screen !== 'desktop') expect.soft(await page.evaluate(smallTargets), what).toEqual([]);
}

const expectInSight = (page: Page, selector: string) =>
  expect.poll(() => page.evaluate(outOfSight, selector)).toEqual([]);

journey.for([
  { screen: 'phone', text: 'normal' },
  { screen: 'small', text: 'normal' },
  { screen: 'small', text: 'xlarge' },
  { screen: 'landscape', text: 'normal' },
  { screen: 'tablet', text: 'normal' },
  { screen: 'desktop', text: 'normal' },
] as const)(
  'every tab of a late game fits: $screen screen, $text text',
  async ({ screen, text }, { openGame }) => {
    const page = await openGame(screen);
    await setTextSize(page, text);
    const player = await continueGame(page, files);
    for (const { id, label } of TABS) {
      if (id === 'keybindings' && screen !== 'desktop') continue;
      await openTab(page, label);
      await checkLayout(page, screen, label);
    }
    if (await player.button('Open menu').isVisible()) {
      await player.press('Open menu');
      await checkLayout(page, screen, 'the menu');
    }
  },
);

journey.for([
  { screen: 'phone', text: 'normal', inSight: '.unit, .ability:nth-child(-n + 4)' },
  { screen: 'phone', text: 'xlarge', inSight: '.foe--target' },
  { screen: 'small', text: 'normal', inSight: '.foe--target' },
  { screen: 'small', text: 'xlarge', inSight: '.foe--target' },
  { screen: 'landscape', text: 'normal', inSight: '.unit, .ability:nth-child(-n + 4)' },
] as const)(
  'five against four can be ordered without scrolling: $screen screen, $text text',
  async ({ screen, text, inSight }, { openGame, screenshot }) => {
    const page = await openGame(screen);
    await setTextSize(page, text);
    await continueGame(page, files);
    await startFight(page, 4);
    for (let member = 0; member < 5; member++) {
      await expectInSight(page, `${inSight}, .member[data-selected], ${CONFIRM}`);
      await page.locator('.ability:enabled').first().tap();
    }
    await screenshot(page, `fight-${screen}-${text}`);
    await checkLayout(page, screen, 'the fight');
  },
);

journey('a press that was meant for "Skip" changes no mode as the fight ends', async ({ openGame }) => {
  const page = await openGame('small');
  await continueGame(page, files);
  await searchFor(page, 'combat_pending');
  await page.evaluate(() => gameAPI?.engageCombat());
  await page.getByRole('button', { name: 'Auto', exact: true }).tap();
  expect(await page.evaluate(underSkip)).not.toBe('BUTTON');
});

/** Runs in the page. Resolves to what has taken the button's place in the first frame without it. */
function underSkip(): Promise<string | undefined> {
  return new Promise((resolve) => {
    let place: DOMRect | undefined;
    const look = () => {
      const skip = document.querySelector('.fight-mode > .btn');
      if (!skip && place) {
        const { x, y, width, height } = place;
        resolve(document.elementFromPoint(x + width / 2, y + height / 2)?.tagName);
        return;
      }
      place = skip?.getBoundingClientRect();
      requestAnimationFrame(look);
    };
    look();
  });
}

journey('the best of five negotiators is in sight on a phone held sideways', async ({ openGame }) => {
  const page = await openGame('landscape');
  const player = await continueGame(page, files);
  await searchFor(page, 'negotiation_pending');
  await player.press('Manual');
  await expectInSight(page, '.talker[data-selected] > .unit-head');
});

journey.for([{ screen: 'small' }, { screen: 'landscape' }] as const)(
  'the log grows with what a dungeon tells, up to half the screen: $screen screen',
  async ({ screen }, { openGame, screenshot }) => {
    const page = await openGame(screen);
    const dungeonProgress = { zoneId: 'tally_house', queueIndex: 0, pendingFork: null };
    // Nobody is hostile enough for an ambush.
    const save = { currentZone: 'tally_house', flags: { dungeonProgress }, reputation: {} };
    const player = await continueGame(page, await lateGameFiles(save));
    const height = () =>
      page.locator('.frame-log').evaluate(({ clientHeight }) => clientHeight / innerHeight);
    const folded = await height();
    await player.press('Encounter');
    await expectInSight(page, '.log-story > *');
    await screenshot(page, `story-${screen}`);
    expect(await height()).toBeLessThanOrEqual(0.5);

    await player.press('Encounter');
    await page.locator('.log-story').waitFor({ state: 'detached' });
    expect(await height()).toBeCloseTo(folded, 2);
  },
);

journey.for([{ screen: 'small' }, { screen: 'landscape' }, { screen: 'desktop' }] as const)(
  'tapping on through a story shows a whole question and gives no answer: $screen screen',
  async ({ screen }, { openGame, screenshot }) => {
    const page = await openGame(screen);
    const sceneQueue = [{ dialogueId: 'dlg_merq_offer', nodeId: 'n1' }];
    await continueGame(page, await lateGameFiles({ sceneQueue }));
    const turnPage = page.locator('.scene-on');
    await turnPage.click({ trial: true });
    const { x = 0, y = 0, width = 0, height = 0 } = (await turnPage.boundingBox()) ?? {};
    const place = [x + width / 2, y + height / 2] as const;
    while (await turnPage.isVisible()) await page.mouse.click(...place);

    const answers = page.locator('.scene-choices > .btn');
    await answers.first().click({ trial: true });
    await screenshot(page, `question-${screen}`);
    const isAnswer = ([left, top]: typeof place) => !!document.elementFromPoint(left, top)?.closest('.btn');
    expect(await page.evaluate(isAnswer, place)).toBe(false);
    expect(await answers.count()).toBe(4);
    await expectInSight(page, '.scene h2, .scene-choices > .btn');
    const text = page.locator('.scene .modal-body');
    expect(await text.evaluate(({ scrollHeight, clientHeight }) => scrollHeight - clientHeight)).toBe(0);
  },
);

journey.for([{ screen: 'small' }, { screen: 'landscape' }] as const)(
  'a trap waits with its whole reflex test in sight: $screen screen',
  async ({ screen }, { openGame, screenshot }) => {
    const page = await openGame(screen);
    const dungeonProgress = { zoneId: 'tally_house', queueIndex: 2, pendingFork: null };
    const save = { currentZone: 'tally_house', flags: { dungeonProgress }, reputation: {} };
    const player = await continueGame(page, await lateGameFiles(save));
    // Now and then nobody sees the trap, and it springs.
    await searchFor(page, 'event_pending');
    await player.press('Manual');
    await expectInSight(page, '.qte-arena, .qte-pips, .event .btn');
    await screenshot(page, `trap-${screen}`);
  },
);

journey("a terminal's clock is in sight above the keyboard", async ({ openGame, screenshot }) => {
  const page = await openGame('small');
  const dungeonProgress = { zoneId: 'tally_house', queueIndex: 5, pendingFork: null };
  const save = { currentZone: 'tally_house', flags: { dungeonProgress }, reputation: {} };
  const player = await continueGame(page, await lateGameFiles(save));
  await player.press('Encounter');
  const answer = page.getByLabel('Next element');
  await answer.waitFor();
  // As tall as the keyboard leaves it; the browser then scrolls to the field.
  await page.setViewportSize({ width: 360, height: 320 });
  await answer.scrollIntoViewIfNeeded();
  await expectInSight(page, '.puzzle-prompt, .puzzle-time, .puzzle-answer > .field');
  await screenshot(page, 'terminal-keyboard');
});

journey("a long game's badges leave the icons of the menu free", async ({ openGame }) => {
  const page = await openGame('small');
  const player = await continueGame(page, await lateGameFiles({ playtime: 445_000 }));
  await player.press('Open menu');
  const covered = await page.locator('.rail-tab:has(.rail-badge)').evaluateAll((tiles) =>
    tiles.flatMap((tile) => {
      const [icon, badge] = [tile.querySelector('.game-icon'), tile.querySelector('.rail-badge')];
      if (!icon || !badge) return [];
      const glow = Number.parseFloat(getComputedStyle(icon).paddingRight);
      const isFree = badge.getBoundingClientRect().left >= icon.getBoundingClientRect().right - glow;
      return isFree ? [] : [badge.textContent];
    }),
  );
  expect(covered).toEqual([]);
});

journey('no tab offers a destination during a fight', async ({ openGame }) => {
  const page = await openGame('phone');
  await continueGame(page, files);
  await startFight(page, 4);
  for (const tab of ['Zones', 'Vendors', 'Space']) {
    await openTab(page, tab);
    await page.getByText('No travel while the party is fighting').waitFor();
    expect(await page.locator('.place:enabled').count(), tab).toBe(0);
  }
});

journey.for([
  { screen: 'small', text: 'xlarge' },
  { screen: 'landscape', text: 'normal' },
] as const)(
  'a shop shows its goods and an arcade game gets the screen: $screen screen, $text text',
  async ({ screen, text }, { openGame, screenshot }) => {
    const page = await openGame(screen);
    await setTextSize(page, text);
    const player = await continueGame(page, files);
    await openTab(page, 'Vendors');
    await player.press(/^Durm/);
    await page.locator('.offer').first().waitFor();
    while (await player.hasCard()) await player.step();
    await expectInSight(page, '.offer:first-child .counts');
    await checkLayout(page, screen, 'the counter');

    await openTab(page, 'Arcade');
    await page.locator('.arcade-game-card', { hasText: 'Slagline' }).first().locator('.arcade-shot').tap();
    await page.locator('.arcade-canvas > canvas').waitFor();
    await screenshot(page, `arcade-${screen}`);
    const { width, height } = await page.evaluate(() => {
      const stage = document.querySelector('.arcade-stage');
      return {
        width: (stage?.clientWidth ?? 0) / innerWidth,
        height: (stage?.clientHeight ?? 0) / innerHeight,
      };
    });
    expect(width).toBe(1);
    expect(height).toBeGreaterThanOrEqual(0.85);
    await checkLayout(page, screen, 'an arcade game');

    await player.press('Open menu');
    await player.press('Arcade');
    await player.button('Resume').waitFor();
  },
);

import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { journey } from './journey';
import { continueGame } from './lateGame';
import { ONLINE, reach, startServer } from './online';
import { Player } from './player';
import { savedGame } from './savedGame';

function controlsOf(page: Page) {
  const player = new Player(page);
  const field = (name: string) => page.getByLabel(name, { exact: true });
  return {
    press: (name: string | RegExp) => player.press(name),
    see: (text: string | RegExp) => page.getByText(text).first().waitFor(),
    field,
    async createAccount(name: string) {
      await player.press('Create Account');
      await field('Account name').fill(name);
      await field('New password (10+ characters)').fill('secret-word');
      await field('Repeat password').fill('secret-word');
      await field('Repeat password').press('Enter');
      await page.getByText('Save your recovery codes').waitFor();
    },
    async playVentwayJump() {
      await page.getByTitle('Play Ventway Jump', { exact: true }).click();
      await page.locator('.arcade-surface canvas').waitFor();
      // Whoever only runs to the right soon falls.
      await page.keyboard.down('ArrowRight');
      await page.getByText('GAME OVER').waitFor();
      await page.keyboard.up('ArrowRight');
    },
    async openTab(name: RegExp) {
      await player.press('Open menu');
      await player.press(name);
    },
  };
}

/** Waits until the whole text is in sight, between the pane's header and the log. */
async function seeInPane(page: Page, text: string): Promise<void> {
  const place = () =>
    page.getByText(text).evaluate((element) => {
      const { top, bottom } = element.getBoundingClientRect();
      const head = document.querySelector('.panel-head')?.getBoundingClientRect();
      const pane = document.querySelector('.frame-main')?.getBoundingClientRect();
      return head && pane && top >= head.bottom && bottom <= pane.bottom;
    });
  await expect.poll(place).toBe(true);
}

/** Holds a response back. Resolves when the server has sent it, with the function that lets it through. */
function holdBack(page: Page, { address }: { readonly address: string }, path: string) {
  return new Promise<() => Promise<void>>((resolve) => {
    void page.route(
      ({ href }) => href === ONLINE + path,
      async (route) => {
        const response = await route.fetch({ url: address + path });
        resolve(() => route.fulfill({ response, headers: { 'access-control-allow-origin': '*' } }));
      },
      { times: 1 },
    );
  });
}

journey(
  'an account is created, used on every kind of board, and recovered',
  async ({ openGame, errors, screenshot }) => {
    const server = await startServer();
    const page = await openGame('phone', (empty) => reach(empty, server.address));
    await continueGame(page, await savedGame({ save: {} }));
    const { press, see, field, openTab } = controlsOf(page);

    await openTab(/^Leaderboards/);
    await see('No server address is set.');
    await openTab(/^Account/);
    await press('Server settings');
    await field('Server address').fill(ONLINE);
    await press('Save Address');
    await see('Server address saved.');
    await press('Check Connection');
    await see('Server reachable — kestrune v1.');

    await press('Create Account');
    await field('Account name').fill(' Ilse ');
    await field('New password (10+ characters)').fill('secret-word');
    await field('Repeat password').press('Enter');
    await see('Those passwords do not match.');
    await field('Repeat password').fill('secret-word');
    // The codes come after the player has left the tab. They are the only way back into the account.
    const held = holdBack(page, server, '/v1/auth/register');
    await field('Repeat password').press('Enter');
    const register = await held;
    await openTab(/^Leaderboards/);
    await openTab(/^Account/);
    await see('Not signed in');
    await register();
    await see('2 recovery codes left');
    const code = await page.locator('.recovery-codes li').first().innerText();
    await screenshot(page, 'account-created');
    const question = page.waitForEvent('dialog');
    await page.close({ runBeforeUnload: true });
    await (await question).dismiss();
    await press('Sign Out');
    await see('This loses the recovery codes above.');
    await press('Cancel');
    await press('I have saved these');

    await openTab(/^Leaderboards/);
    await press('Submit My Save');
    await see('1 skill, 2 collection records and 0 achievement boards improved.');
    await press('the Collector');
    await page.getByRole('button', { name: 'the Collector', pressed: true }).waitFor();
    await screenshot(page, 'leaderboards');

    await press(/^Overall/);
    await see('You are #3 with 15 points.');
    const ownRow = page.getByRole('listitem').filter({ hasText: 'Ilse the Collector' });
    await ownRow.waitFor();
    expect(await ownRow.getByRole('button').count()).toBe(0);
    await screenshot(page, 'board-achievements');
    await press('← Leaderboards');

    await press(/^Sewer Rat/);
    await see('You are #3 with 12 killed.');
    await press('← Leaderboards');

    await press(/^Running/);
    await see('You are #3 of 3 at level 4.');
    await press('Ironman');
    await press('Solo');
    await see('Showing only runs with ironman + solo');
    await screenshot(page, 'board-skill');
    await press('Report this player');
    await page.getByLabel('Impossible score').check();
    await field('Note').pressSequentially('a bot ');
    await screenshot(page, 'report');
    await press('Send Report');
    await see('Reported. Someone will take a look.');
    // Escape closes the dialog and leaves the board open.
    await page.keyboard.press('Escape');
    await press('← Leaderboards');

    await press(/^Ventway Jump/);
    await press('Report this player');
    await press('Send Report');
    await page.getByRole('status').getByText('You have reported this player.').waitFor();
    await press('Close');
    expect(server.asked.filter(({ line }) => line === 'POST /v1/reports').map(({ body }) => body)).toEqual([
      { targetName: 'Marrow', reason: 'cheating', context: 'skill running (normal)', note: 'a bot' },
      { targetName: 'Marrow', reason: 'name', context: 'ventway_high (Ventway Jump, all)', note: null },
    ]);

    // A board that stays open keeps nothing of whoever has signed out.
    await openTab(/^Arcade/);
    await press('Leaderboards');
    await see('You are #3 of 3 with 120.');
    // Behind another screen, it must not scroll that one.
    await openTab(/^Leaderboards/);
    await see('Submit My Save');
    const pane = page.locator('.frame-main');
    await pane.evaluate((element) => element.scrollTo(0, 40));
    await press('Submit My Save');
    await see('1 skill, 2 collection records');
    expect(await pane.evaluate(({ scrollTop }) => scrollTop)).toBe(40);
    await openTab(/^Account/);
    await press('Sign Out');
    await see('Not signed in');
    await openTab(/^Arcade/);
    await see('Sign in under Settings ▸ Account to post your scores.');
    await openTab(/^Account/);
    await press('Use a Code');
    await field('Account name').fill('Ilse');
    await field('Recovery code (XXXX-XXXX-XXXX)').fill(code);
    await field('New password (10+ characters)').fill('another-word');
    await press('Reset Password');
    await see('Password reset. Every other device has been signed out.');
    await see('1 recovery code left');

    // A sign-in that the server has ended must not stay on screen.
    server.forgetSignIns();
    await press('Change Password');
    await press('Update Password');
    await see('Your sign-in has ended.');
    await see('Not signed in');
    await openTab(/^Arcade/);
    await see('Sign in under Settings ▸ Account to post your scores.');
    expect(errors.splice(0)).toEqual([expect.stringContaining('409'), expect.stringContaining('401')]);
  },
);

journey('a late or failed action is in sight wherever the player is', async ({ openGame, errors }) => {
  const server = await startServer();
  const page = await openGame('landscape', (empty) => reach(empty, server.address));
  await continueGame(page, await savedGame({ save: {} }));
  const { press, see, field, openTab } = controlsOf(page);
  // Signing out forgets that the copy in the cloud is this device's own.
  await page.evaluate(async (address) => {
    await gameAPI?.netSetServer(address);
    await gameAPI?.netRegister('Ilse', 'secret-word');
    await gameAPI?.cloudUpload('slot_1');
    await gameAPI?.netLogout();
  }, ONLINE);

  await openTab(/^Account/);
  await field('Account name').fill('Ilse');
  await field('Password').fill('secret-word');
  const login = holdBack(page, server, '/v1/auth/login');
  await field('Password').press('Enter');
  const signIn = await login;
  await openTab(/^Bag/);
  await openTab(/^Account/);
  await see('Not signed in');
  await signIn();
  await seeInPane(page, 'Signed in as Ilse.');
  await see('Signed in since');

  await openTab(/^Save/);
  const copy = holdBack(page, server, '/v1/cloud-saves/slot_1');
  await press('Upload Current Save');
  const upload = await copy;
  await openTab(/^Leaderboards/);
  await upload();
  await page.locator('.log').getByText('Not uploaded: the cloud holds “Journey”.').waitFor();
  await openTab(/^Save/);
  await seeInPane(page, 'Which side wins?');

  await openTab(/^Leaderboards/);
  server.forgetSignIns();
  await press('the Collector');
  await seeInPane(page, 'Your sign-in has ended.');
  expect(errors.splice(0)).toEqual([expect.stringContaining('409'), expect.stringContaining('401')]);
});

journey('what one account has left open is not taken for the next one’s', async ({ openGame, errors }) => {
  const server = await startServer();
  const page = await openGame('phone', (empty) => reach(empty, server.address));
  await continueGame(page, await savedGame({ save: {} }));
  const { press, see, openTab, createAccount, playVentwayJump } = controlsOf(page);
  await page.evaluate(async (address) => {
    await gameAPI?.netSetServer(address);
    await gameAPI?.netRegister('Bo', 'secret-word');
    await gameAPI?.cloudUpload('slot_1');
    await gameAPI?.netLogout();
  }, ONLINE);
  await openTab(/^Account/);
  await createAccount('Ilse');

  // Signing out forgets that the copy in the cloud is this device's own.
  await page.evaluate(async () => {
    await gameAPI?.cloudUpload('slot_1');
    await gameAPI?.netLogout();
    await gameAPI?.netLogin('Ilse', 'secret-word');
  });
  await openTab(/^Save/);
  const copy = holdBack(page, server, '/v1/cloud-saves/slot_1');
  const place = () => page.getByRole('button', { name: 'Refresh' }).boundingBox();
  const before = await place();
  await press('Upload Current Save');
  const upload = await copy;
  expect((await place())?.x).toBe(before?.x);
  await openTab(/^Account/);
  await upload();
  await page.locator('.log').getByText('Not uploaded').waitFor();

  await page.evaluate(async () => {
    await gameAPI?.netLogout();
    await gameAPI?.netLogin('Bo', 'secret-word');
  });
  await openTab(/^Save/);
  await see('rev 1');
  expect(await page.getByText('Which side wins?').count()).toBe(0);
  await openTab(/^Account/);
  await see('Save the recovery codes of Ilse');
  await press('I have saved these');

  await openTab(/^Leaderboards/);
  const progress = holdBack(page, server, '/v1/saves/progress');
  await press('Submit My Save');
  const submission = await progress;
  await openTab(/^Arcade/);
  await submission();
  await page.locator('.log').getByText('Leaderboards: Submitted').waitFor();
  await playVentwayJump();
  await see('Leaderboard · #1');
  // The player's own submission takes nothing away.
  await openTab(/^Leaderboards/);
  await press('Submit My Save');
  await see('1 skill, 2 collection records');
  await openTab(/^Arcade/);
  await see('Leaderboard · #1');
  await openTab(/^Account/);
  await press('Sign Out');
  await see('Not signed in');
  await openTab(/^Arcade/);
  await see('GAME OVER');
  expect(await page.getByText('Leaderboard · #1').count()).toBe(0);
  await openTab(/^Leaderboards/);
  await see('Submit My Save');
  expect(await page.locator('.frame-main').getByText('Submitted').count()).toBe(0);
  expect(errors.splice(0)).toEqual([expect.stringContaining('409')]);
});

journey('a late response is only for the account that asked', async ({ openGame }) => {
  const server = await startServer();
  const page = await openGame('phone', (empty) => reach(empty, server.address));
  await continueGame(page, await savedGame({ save: {} }));
  const { press, see, openTab, createAccount, playVentwayJump } = controlsOf(page);
  await page.evaluate((address) => gameAPI?.netSetServer(address), ONLINE);
  await openTab(/^Account/);
  await createAccount('Ilse');

  await openTab(/^Leaderboards/);
  await see('the Collector');
  const late = ['/v1/titles', '/v1/saves/progress', '/v1/scores'].map((path) => holdBack(page, server, path));
  await press('the Collector');
  await press('Submit My Save');
  await openTab(/^Arcade/);
  await playVentwayJump();
  const [title, submission, score] = await Promise.all(late);

  await page.evaluate(() => gameAPI?.netLogout());
  await openTab(/^Account/);
  await createAccount('Bo');
  await see('Save the recovery codes of Ilse');
  await openTab(/^Leaderboards/);
  await title?.();
  await page.getByRole('button', { name: 'None', pressed: true, disabled: false }).waitFor();
  await submission?.();
  await see('Submit My Save');
  expect(await page.getByText('Submitted').count()).toBe(0);
  await score?.();
  await openTab(/^Arcade/);
  await see('GAME OVER');
  expect(await page.getByText('Leaderboard · #1').count()).toBe(0);
});

journey("a slow response does not fill the other ladder's page", async ({ openGame }) => {
  const server = await startServer();
  const page = await openGame('phone', (empty) => reach(empty, server.address));
  await continueGame(page, await savedGame({ save: {} }));
  const { press, see, openTab } = controlsOf(page);
  await page.evaluate((address) => globalThis.gameAPI?.netSetServer(address), ONLINE);

  const standardIndex = '/v1/skill-boards?mode=normal';
  const held = holdBack(page, server, standardIndex);
  await openTab(/^Leaderboards/);
  const release = await held;
  await press('Hardcore');
  await see('No skills posted on this ladder yet');
  await Promise.all([
    page.waitForEvent('requestfinished', (sent) => sent.url() === ONLINE + standardIndex),
    release(),
  ]);

  // The search takes a round trip, by which time the late response has been handled.
  await Promise.all([page.waitForResponse(/kind=kill/), press('Creatures')]);
  expect(await page.getByText('No skills posted on this ladder yet').count()).toBe(1);
});

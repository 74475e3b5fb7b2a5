import { expect } from 'vitest';
import { journey, screens } from './journey';

const TITLE = { name: 'Kestrune Davizuzor' };

journey.for(screens)('the title shows on a %s', async (screen, { openGame, picture }) => {
  const page = await openGame(screen);
  await page.getByRole('heading', TITLE).first().waitFor();
  await page.locator('.splash').waitFor({ state: 'detached' });
  await page.evaluate(() => document.fonts.ready);
  expect(await page.evaluate(() => document.fonts.check('44px Audiowide'))).toBe(true);
  await picture(page, `title-${screen}`);
});

journey('an engine that a host shell brings is used instead of our own', async ({ openGame }) => {
  const scripts: string[] = [];
  const page = await openGame('desktop', async (empty) => {
    empty.on('request', (request) => scripts.push(request.url()));
    await empty.addInitScript('globalThis.gameAPI = { broughtAlong: true }');
  });
  await page.locator('.splash').waitFor({ state: 'detached' });
  expect(await page.evaluate('gameAPI.broughtAlong')).toBe(true);
  expect(scripts.filter((url) => url.includes('/host-'))).toEqual([]);
});

const INTERFACE = '**/AppShell-*.js';

journey.for([
  { fault: 'cannot be loaded', body: undefined, message: 'The game could not start.' },
  {
    fault: 'breaks',
    body: "export default () => { throw new Error('broken') }",
    message: 'The game has stopped.',
  },
])(
  'an interface that $fault leaves a message and a reload',
  async (broken, { openGame, errors, picture }) => {
    const page = await openGame('phone', (empty) =>
      empty.route(INTERFACE, (route) =>
        broken.body ? route.fulfill({ body: broken.body, contentType: 'text/javascript' }) : route.abort(),
      ),
    );
    await page.getByRole('alert').filter({ hasText: broken.message }).waitFor();
    await picture(page, `interface-${broken.fault}`);
    expect(errors.splice(0)).not.toEqual([]);

    await page.unroute(INTERFACE);
    await page.getByRole('button', { name: 'Reload' }).click();
    await page.locator('.splash').waitFor({ state: 'detached' });
    await page.getByRole('heading', TITLE).waitFor();
  },
);

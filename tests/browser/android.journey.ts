import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, onTestFinished } from 'vitest';
import { EXPECTED_FILES, exerciseFiles } from '../../platform/files.fixture';
import { fakeAndroid } from './fakeAndroid';
import { journey } from './journey';
import { Player } from './player';

function newFolder(): string {
  const folder = mkdtempSync(join(tmpdir(), 'kestrune-phone-'));
  onTestFinished(() => rmSync(folder, { recursive: true, force: true }));
  return folder;
}

journey('in the app a game is saved in files, and the back button leads out', async ({ openGame }) => {
  const folder = newFolder();
  const page = await openGame('phone', fakeAndroid(folder).attach);
  const first = new Player(page);
  await first.press('New Game');
  await first.press('Begin Run');
  await page.getByRole('dialog').waitFor();
  await first.playUntil(async () => !(await first.hasCard()));
  await first.playUntil(async () => (await first.look()).savedIn !== undefined && !(await first.hasCard()));
  const left = await first.look();
  await page.close();

  // A new browser context: only the files survive.
  const phone = fakeAndroid(folder);
  const again = await openGame('phone', phone.attach);
  const player = new Player(again);
  await player.press('Settings');
  await phone.pressBack();
  await player.press(/^Continue/);
  await player.press('Confirm');
  await again.locator('.frame').waitFor();
  expect(await player.look()).toMatchObject({ zone: left.zone, level: left.level });

  await player.playUntil(async () => !(await player.hasCard()));
  await player.press('Open menu');
  await player.press('Character');
  await again.getByTitle('Enhance this slot').first().click();
  await again.getByRole('dialog').waitFor();
  await phone.pressBack();
  await again.getByRole('dialog').waitFor({ state: 'detached' });
  await player.press('Open menu');
  await player.press('Zones');
  const zones = again.getByRole('heading', { name: 'Zones', exact: true });
  await zones.waitFor();
  await phone.pressBack();
  await zones.waitFor({ state: 'hidden' });
  expect(phone.calls).not.toContain('App.exitApp');
  await phone.pressBack();
  await expect.poll(() => phone.calls).toContain('App.exitApp');
});

journey('the services of the app respond through the bridge', async ({ openGame }) => {
  const phone = fakeAndroid(newFolder());
  const page = await openGame('phone', phone.attach);
  await new Player(page).button('New Game').waitFor();
  expect(await page.evaluate(`(${exerciseFiles})(kestruneNative.files)`)).toEqual(EXPECTED_FILES);
  const found = await page.evaluate(async () => {
    if (!kestruneNative) return;
    const { credentials, download, getJson, updater, device } = kestruneNative;
    await credentials.write('token', 'secret');
    const stored = await credentials.read('token');
    await credentials.remove('token');
    const progress: unknown[] = [];
    const path = await download('https://updates.test/a.apk', 'a.apk', (step) => progress.push(step));
    await updater?.install({ path });
    await Promise.all([device.keepAwake(true), device.impact('light'), device.notice('error')]);
    return [
      stored,
      await credentials.read('token'),
      progress,
      path,
      await updater?.getInfo(),
      device.platform,
      await device.version(),
      await getJson('https://updates.test/manifest.json'),
      await getJson('https://updates.test/manifest.txt'),
      await getJson('https://updates.test/missing').catch(({ message }) => message),
    ];
  });
  expect(found).toEqual([
    'secret',
    null,
    [{ bytes: 5, contentLength: 10 }],
    '/cache/a.apk',
    { isDebugBuild: false, versionCode: 1000 },
    'android',
    '1.2.3',
    { versionCode: 2 },
    { versionCode: 2 },
    'The server responded with status 404.',
  ]);
});

journey('a browser loads nothing of the app shell', async ({ openGame }) => {
  const page = await openGame('phone');
  await new Player(page).button('New Game').waitFor();
  expect(await page.evaluate('[typeof Capacitor, typeof kestruneNative]')).toEqual([
    'undefined',
    'undefined',
  ]);
});

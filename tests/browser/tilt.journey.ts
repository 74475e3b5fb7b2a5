import type { Page } from 'playwright-core';
import { expect, onTestFinished } from 'vitest';
import { openAlone, serveArcade } from '../../tools/arcade/page';
import { journey } from './journey';

const SIM = '__arcadeGame.sim';

async function serve(gameId: string): Promise<string> {
  const arcade = await serveArcade(gameId);
  onTestFinished(() => arcade.close());
  return arcade.address;
}

async function openWithTilt(page: Page, address: string, gameId: string): Promise<void> {
  await openAlone(page, address, gameId);
  await page.getByRole('button', { name: 'Toggle tilt steering' }).tap();
  await page.locator('.arcade-level').waitFor();
}

/** `at` is the sensor's own time in milliseconds, so that it does not matter how long the machine takes. */
const roll = (page: Page, gamma: number, beta = 40, at = 0) =>
  page.evaluate(
    ([angles, timeStamp]) => {
      const event = new DeviceOrientationEvent('deviceorientation', angles);
      dispatchEvent(Object.defineProperty(event, 'timeStamp', { value: timeStamp }));
    },
    [{ beta, gamma }, at] as const,
  );

const until = (page: Page, condition: string) => page.waitForFunction(`${SIM}.${condition}`);

journey('Galactic Racer is steered by tilt, and a lean leaves the results up', async ({ newPage }) => {
  const address = await serve('galactic_racer');
  const page = await newPage('phone');
  // Some phones ask the player, but only when the finger lifts.
  await page.addInitScript(`{
    navigator.permissions.query = async () => { throw new TypeError('no such permission'); };
    DeviceOrientationEvent.requestPermission = async () => {
      if (event.type === 'pointerdown') throw new Error('not yet');
      return 'granted';
    };
  }`);
  await openWithTilt(page, address, 'galactic_racer');
  await page.getByRole('button', { name: 'Boost' }).tap();
  await until(page, "phase === 'race'");
  await roll(page, 5);
  await roll(page, 25);
  await until(page, 'relHeading > 0.3');
  await roll(page, -15);
  await until(page, 'relHeading < -0.3');

  await page.evaluate(`${SIM}.finish()`);
  await roll(page, 25);
  await until(page, `raceT > ${await page.evaluate(`${SIM}.raceT + 0.2`)}`);
  expect(await page.evaluate(`${SIM}.phase`)).toBe('results');
  expect(await page.evaluate("localStorage.getItem('gr.tilt')")).toBe('1');

  // Over plain http there is no sensor, so the steering pad is back.
  await page.addInitScript('delete globalThis.DeviceOrientationEvent');
  await openAlone(page, address, 'galactic_racer');
  const pad = page.getByRole('slider', { name: 'Steer' });
  await pad.waitFor();
  expect(await page.getByText('TILT', { exact: true }).count()).toBe(0);

  // Turning the phone moves the pad away from a thumb that stays on the glass.
  const { x = 0, y = 0 } = (await pad.boundingBox()) ?? {};
  const devtools = await page.context().newCDPSession(page);
  const touchPoints = [{ x: x + 10, y: y + 10 }];
  await devtools.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints });
  const steers = () => page.evaluate("__arcadeGame.input.axis('steer') !== null");
  await expect.poll(steers).toBe(true);
  await page.setViewportSize({ width: 844, height: 390 });
  await expect.poll(steers).toBe(false);
});

journey('Ventway Jump is steered by tilt, from a new level after a pause or a turn', async ({ newPage }) => {
  const address = await serve('ventway_jump');
  const page = await newPage('phone');
  await openWithTilt(page, address, 'ventway_jump');
  // A floor from wall to wall, so that the drone cannot fall wherever it is steered.
  await page.evaluate(`{
    const sim = ${SIM};
    const y = sim.camY + 600;
    const plats = [40, 120, 200, 280, 360].map((x) => ({ x, y, kind: 'normal', vx: 0 }));
    Object.assign(sim, { plats, drafts: [], gnats: [], hold: null, dy: y - 100, prevFeet: y - 100, vy: 0 });
  }`);
  await roll(page, 10);
  await roll(page, 17);
  await until(page, 'vx > 300');
  await roll(page, 13);
  await until(page, 'vx < 1');
  await roll(page, 3);
  await until(page, 'vx < -300');

  await page.getByRole('button', { name: 'Pause the climb' }).tap();
  await page.getByRole('button', { name: 'Resume' }).tap();
  await page.getByRole('button', { name: 'Pause the climb' }).waitFor();
  await roll(page, 3);
  await until(page, 'vx > -1');
  await roll(page, 10);
  await until(page, 'vx > 300');

  // The page turns while the phone is still on its way.
  await page.setViewportSize({ width: 844, height: 390 });
  await page.waitForFunction('screen.orientation.angle === 90');
  await roll(page, 0, -50);
  await roll(page, 0, -5, 500);
  await until(page, 'vx < 1');
  await roll(page, 0, 20, 2000);
  await until(page, 'vx > 300');

  // The sensor is granted, so the choice holds in the next session.
  await openAlone(page, address, 'ventway_jump');
  await page.locator('.arcade-level').waitFor();
});

import { expect } from 'vitest';
import { journey } from './journey';

journey('a game is there again after the page was closed in mid-play', async ({ openGame }) => {
  const page = await openGame('phone');
  await page.waitForFunction('globalThis.gameAPI !== undefined');
  const before = await page.evaluate(async () => {
    await gameAPI?.init();
    const response = await gameAPI?.saveToSlot('slot_2', 'Kept');
    return response?.save?.currentZone;
  });

  await page.reload();
  await page.waitForFunction('globalThis.gameAPI !== undefined');
  const after = await page.evaluate(async () => {
    const slots = await gameAPI?.listSaveSlots();
    const loaded = await gameAPI?.loadFromSlot('slot_2');
    return { names: slots?.map(({ saveName }) => saveName), zone: loaded?.save?.currentZone };
  });
  expect(after).toEqual({ names: ['Kept', null], zone: before });
});

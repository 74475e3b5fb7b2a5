import { expect, test, vi } from 'vitest';
import { memoryCredentials } from '../../platform/credentials';
import { memoryDevice } from '../../platform/device';
import { memoryFiles } from '../../platform/files';
import { installBrowserGameAPI } from '.';

test('a night in the background is no play time, except while the game plays on by itself', async () => {
  vi.useFakeTimers();
  const page = Object.assign(new EventTarget(), { hidden: false });
  const hide = (hidden: boolean) => {
    page.hidden = hidden;
    page.dispatchEvent(new Event('visibilitychange'));
  };
  const minutes = (count: number) => vi.advanceTimersByTimeAsync(count * 60_000);
  vi.stubGlobal('document', page);
  vi.stubGlobal('kestruneNative', {
    files: memoryFiles(),
    credentials: memoryCredentials(),
    device: memoryDevice(),
  });
  const api = await installBrowserGameAPI();
  await api.init();
  let saves = 0;
  const playedMinutes = async () => {
    const { save } = await api.markTutorialSeen(`${++saves}`);
    return Math.floor((save?.playtime ?? 0) / 60);
  };

  await minutes(10);
  hide(true);
  await minutes(9 * 60);
  hide(false);
  await minutes(5);
  expect(await playedMinutes()).toBe(15);

  hide(true);
  await minutes(20);
  expect(await playedMinutes()).toBe(35);
  await minutes(9 * 60);
  hide(false);
  expect(await playedMinutes()).toBe(35);
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { memoryDesktop } from '../../platform/desktop';
import { memoryDevice } from '../../platform/device';
import type { DownloadProgress } from '../../platform/http';
import { localStore, sessionStore } from '../../platform/storage';
import { memoryUpdater } from '../../platform/updater';
import { INITIAL_STATE, type ShellState } from '../game/state';
import { createStore } from '../game/store';
import { checkForUpdate } from './androidUpdate';
import { createUpdates } from './updates';

const MANIFEST = 'https://updates.example/game/android/beta/manifest.json';
const NEWER = { versionCode: 42, versionName: '1.4', file: 'kestrune.apk' };

/** The manifest that the server gives, or null for none. */
let served: object | null;
/** Every URL that was asked for a manifest. */
let asked: string[];
let updater: ReturnType<typeof memoryUpdater>;
/** Completes or fails the download in progress. */
let finishDownload: (path: string | Error, ...progress: readonly DownloadProgress[]) => Promise<void>;

beforeEach(() => {
  served = NEWER;
  asked = [];
  updater = memoryUpdater(41);
  vi.stubEnv('VITE_UPDATE_SERVER', 'https://updates.example/game');
  vi.stubEnv('VITE_UPDATE_CHANNEL', 'beta');
  vi.stubGlobal('kestruneNative', {
    device: memoryDevice(),
    getJson: async (url: string) => {
      asked.push(url);
      if (url !== MANIFEST || !served) throw new Error('404');
      return served;
    },
    get updater() {
      return updater;
    },
    download: (url: string, file: string, onProgress: (progress: DownloadProgress) => void) =>
      new Promise((resolve, reject) => {
        finishDownload = async (path, ...progress) => {
          for (const step of progress) onProgress(step);
          if (path instanceof Error) reject(path);
          else resolve(path && `${path} ${file} ${url}`);
          await settle();
        };
      }),
  });
});
afterEach(() => {
  vi.unstubAllEnvs();
  vi.unstubAllGlobals();
  localStore.remove('kestrune.update.skip');
  sessionStore.remove('kestrune.update.later');
});

const settle = () => new Promise((resolve) => setTimeout(resolve));

/** A launch of the app, and what its menu shows about updates. */
async function launch(desktop?: ReturnType<typeof memoryDesktop>) {
  const store = createStore<ShellState>({ ...INITIAL_STATE, autoSpeed: 500, textScale: 'normal' });
  const updates = createUpdates(store, desktop);
  updates.followUpdates();
  await settle();
  return { act: updates.onUpdateAction, shown: () => store.get().updateUx };
}

test.each([
  { manifest: NEWER, apkUrl: 'https://updates.example/game/android/beta/kestrune.apk' },
  {
    manifest: { ...NEWER, file: 'v42/a.apk' },
    apkUrl: 'https://updates.example/game/android/beta/v42/a.apk',
  },
  { manifest: { ...NEWER, file: 'https://else.example/a.apk' }, apkUrl: 'https://else.example/a.apk' },
  { manifest: { ...NEWER, versionCode: 41 }, apkUrl: undefined },
  { manifest: { ...NEWER, versionCode: '42' }, apkUrl: undefined },
  { manifest: { versionCode: 42 }, apkUrl: undefined },
  { manifest: null, apkUrl: undefined },
])('the manifest $manifest offers $apkUrl', async ({ manifest, apkUrl }) => {
  served = manifest;
  expect(await checkForUpdate()).toMatchObject(apkUrl ? { available: true, apkUrl } : { available: false });
});

test.each([
  {
    where: 'in a debug build',
    arrange: () => {
      updater = memoryUpdater(1, true);
    },
  },
  { where: 'in a browser', arrange: () => vi.stubGlobal('kestruneNative', undefined) },
  { where: 'without an update server', arrange: () => vi.stubEnv('VITE_UPDATE_SERVER', '') },
])('no update check is made $where', async ({ arrange }) => {
  arrange();
  expect(await checkForUpdate()).toEqual({ available: false });
  expect(asked).toEqual([]);
});

test('a package is downloaded and handed to the installer', async () => {
  const { act, shown } = await launch();
  expect(shown()).toEqual({ phase: 'available', version: '1.4' });
  act('download');
  expect(shown()).toEqual({ phase: 'downloading', version: '1.4', percent: 0 });
  const done = finishDownload('cache', { bytes: 9, contentLength: 0 }, { bytes: 10, contentLength: 20 });
  expect(shown()?.percent).toBe(50);
  await done;
  expect(shown()?.phase).toBe('ready');
  act('install');
  await settle();
  expect(updater.installed).toEqual([
    'cache kestrune-update.apk https://updates.example/game/android/beta/kestrune.apk',
  ]);
  expect(shown()?.phase).toBe('ready');
});

test.each(['', new Error('gone')])('a download that ends in "%s" failed', async (end) => {
  const { act, shown } = await launch();
  act('download');
  await finishDownload(end);
  expect(shown()?.phase).toBe('error');
  act('dismiss');
  expect(shown()).toBe(null);
});

test('a skipped version is never offered again, the next one is', async () => {
  served = { ...NEWER, versionName: undefined };
  const { act, shown } = await launch();
  expect(shown()?.version).toBe('42');
  act('skip');
  expect([shown(), (await launch()).shown()]).toEqual([null, null]);
  served = { ...NEWER, versionCode: 43 };
  expect((await launch()).shown()?.phase).toBe('available');
});

test('the desktop window handles the update, and "Later" lasts until it closes', async () => {
  const desktop = memoryDesktop('2.0');
  const { act, shown } = await launch(desktop);
  act('download');
  desktop.report({ type: 'progress', percent: 41.5 });
  expect(shown()).toEqual({ phase: 'downloading', version: '2.0', percent: 41.5 });
  desktop.report({ type: 'error' });
  expect(shown()?.phase).toBe('error');
  desktop.report({ type: 'downloaded' });
  expect(shown()?.phase).toBe('ready');
  act('install');
  expect(desktop.told).toEqual(['download', 'install']);

  act('later');
  desktop.report({ type: 'progress', percent: 50 });
  expect([shown(), (await launch(desktop)).shown()]).toEqual([null, null]);
});

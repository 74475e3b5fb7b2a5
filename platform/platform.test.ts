import { afterEach, expect, test, vi } from 'vitest';
import { memoryCredentials, openCredentials } from './credentials';
import { currentDevice, memoryDevice } from './device';
import { memoryFiles, openFiles } from './files';
import { EXPECTED_FILES, exerciseFiles } from './files.fixture';
import { download, memoryHttp } from './http';
import type { NativeBridge } from './native';
import { localStore } from './storage';

afterEach(() => vi.unstubAllGlobals());

test('files in memory behave like those of a device', async () => {
  expect(await exerciseFiles(memoryFiles())).toEqual(EXPECTED_FILES);
});

test('inside the native app every service is the app’s own', async () => {
  const app: NativeBridge = {
    files: memoryFiles({ 'saves/a.json': 'from the app' }),
    credentials: memoryCredentials(),
    device: memoryDevice('ios'),
    download: async (_url, fileName) => `cache/${fileName}`,
    getJson: async () => ({}),
  };
  vi.stubGlobal('kestruneNative', app);

  expect(await openFiles().read('saves/a.json')).toBe('from the app');
  expect(openCredentials()).toBe(app.credentials);
  expect(currentDevice().platform).toBe('ios');
  expect(await download('https://example.org/a', 'a.apk', () => {})).toBe('cache/a.apk');
});

test('storage that throws reads as empty and swallows writes', () => {
  vi.stubGlobal('localStorage', {
    getItem: () => {
      throw new Error('denied');
    },
    setItem: () => {
      throw new Error('full');
    },
  });
  localStore.write('volume', '1');
  expect(localStore.read('volume')).toBeNull();
});

test('where the browser forbids storage, the game starts without saves and says that it cannot save', async () => {
  vi.stubGlobal('document', {});
  vi.stubGlobal('indexedDB', { open: () => expect.unreachable() });
  Object.defineProperty(globalThis, 'localStorage', {
    configurable: true,
    get: () => {
      throw new DOMException('Denied', 'SecurityError');
    },
  });
  const files = openFiles();
  expect(await files.list('saves')).toEqual([]);
  await expect(files.write('saves/a.json', 'a')).rejects.toThrow('no place to save');
  Reflect.deleteProperty(globalThis, 'localStorage');
});

test('an aborted request ends at once, even if the server never responds', async () => {
  const silent = memoryHttp(() => new Promise(() => {}));
  const abort = new AbortController();
  const request = silent('https://example.org', { signal: abort.signal });
  abort.abort(new Error('too slow'));
  await expect(request).rejects.toThrow('too slow');
});

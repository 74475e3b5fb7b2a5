import { existsSync, mkdirSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import type { Page } from 'playwright-core';

const BRIDGE = 'node_modules/@capacitor/android/capacitor/src/main/assets/native-bridge.js';

type Options = Record<'path' | 'text' | 'url' | 'eventName' | 'callbackId' | 'prefixedKey' | 'data', string>;
type Call = { pluginId: string; methodName: string; callbackId: string; options: Options };

/** The Java side of the app, faked in Node.js with its files in `folder`. The page's side is the real one. */
export function fakeAndroid(folder: string) {
  const calls: string[] = [];
  const secrets = new Map<string, string>();
  const listeners = new Map<string, (data: object) => Promise<void>>();
  const existing = (path: string) => {
    if (!existsSync(join(folder, path))) throw { code: 'OS-PLUG-FILE-0008', message: `No ${path}.` };
    return join(folder, path);
  };
  const nothing = () => {};
  const plugins: Record<string, Record<string, (options: Options) => unknown>> = {
    Filesystem: {
      readFile: ({ path }) => ({ data: readFileSync(existing(path), 'utf8') }),
      deleteFile: ({ path }) => rmSync(existing(path)),
      readdir: ({ path }) => ({
        files: readdirSync(existing(path), { withFileTypes: true }).map((entry) => ({
          name: entry.name,
          type: entry.isFile() ? 'file' : 'directory',
        })),
      }),
      downloadFile: async ({ path }) => {
        await listeners.get('progress')?.({ bytes: 5, contentLength: 10 });
        return { path: `/cache/${path}` };
      },
    },
    WholeFile: {
      write: ({ path, text }) => {
        mkdirSync(dirname(join(folder, path)), { recursive: true });
        writeFileSync(join(folder, path), text);
      },
    },
    SecureStorage: {
      internalGetItem: ({ prefixedKey }) => ({ data: secrets.get(prefixedKey) ?? null }),
      internalSetItem: ({ prefixedKey, data }) => void secrets.set(prefixedKey, data),
      internalRemoveItem: ({ prefixedKey }) => ({ success: secrets.delete(prefixedKey) }),
    },
    App: { getInfo: () => ({ version: '1.2.3' }), exitApp: nothing },
    Haptics: { impact: nothing, notification: nothing },
    KeepAwake: { keepAwake: nothing, allowSleep: nothing },
    CapacitorHttp: {
      // As the app does it: only what the server declares as JSON comes parsed.
      get: ({ url }) => ({
        status: url.endsWith('missing') ? 404 : 200,
        data: url.endsWith('.txt') ? '{"versionCode":2}' : { versionCode: 2 },
      }),
    },
    Updater: { getInfo: () => ({ isDebugBuild: false, versionCode: 1000 }), install: nothing },
  };
  const PluginHeaders = Object.entries(plugins).map(([name, methods]) => ({
    name,
    methods: [
      ...Object.keys(methods).map((method) => ({ name: method, rtype: 'promise' })),
      { name: 'addListener' },
      { name: 'removeListener' },
    ],
  }));

  async function respond(page: Page, { options, ...call }: Call) {
    const send = (result: object) =>
      page
        .evaluate(
          `androidBridge.onmessage(${JSON.stringify({ data: JSON.stringify({ ...call, ...result }) })})`,
        )
        .then(nothing, nothing);
    calls.push(`${call.pluginId}.${call.methodName}`);
    if (call.methodName === 'addListener')
      return void listeners.set(options.eventName, (data) => send({ success: true, save: true, data }));
    if (call.methodName === 'removeListener') return void listeners.delete(options.eventName);
    try {
      await send({ success: true, data: await plugins[call.pluginId]?.[call.methodName]?.(options) });
    } catch (error) {
      await send({ success: false, error });
    }
  }

  return {
    calls,
    pressBack: () => listeners.get('backButton')?.({ canGoBack: false }),
    /** Puts the bridge into a page that is still empty. */
    async attach(page: Page) {
      await page.exposeFunction('toPhone', (message: string) => respond(page, JSON.parse(message)));
      await page.addInitScript(`
        window.androidBridge = { postMessage: (message) => void toPhone(message) };
        window.Capacitor = { Plugins: {}, PluginHeaders: ${JSON.stringify(PluginHeaders)} };
        ${readFileSync(BRIDGE, 'utf8')}`);
    },
  };
}

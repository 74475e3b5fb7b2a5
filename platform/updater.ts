import { nativeBridge } from './native';

/** Installs newer versions of the native app. */
export interface Updater {
  getInfo(): Promise<{ readonly isDebugBuild: boolean; readonly versionCode: number }>;
  /** Rejects, and installs nothing, unless the package carries the installed app's own signature. */
  install(options: { readonly path: string }): Promise<void>;
}

/** Throws where the app has none: a page in a browser is always the newest. */
export function openUpdater(): Updater {
  const updater = nativeBridge()?.updater;
  if (!updater) throw new Error('Nothing can be installed here.');
  return updater;
}

/** An installed app in memory. It writes down what it was given to install. */
export function memoryUpdater(versionCode: number, isDebugBuild = false) {
  const installed: string[] = [];
  return {
    getInfo: async () => ({ isDebugBuild, versionCode }),
    install: async ({ path }) => {
      installed.push(path);
    },
    installed,
  } satisfies Updater & { installed: readonly string[] };
}

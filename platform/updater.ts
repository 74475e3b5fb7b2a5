import { nativeBridge } from './native';

/** Installs newer versions of the native app. */
export interface Updater {
  getInfo(): Promise<{ readonly isDebugBuild: boolean; readonly versionCode: number }>;
  /** Rejects, and installs nothing, unless the package carries the installed app's own signature. */
  install(options: { readonly path: string }): Promise<void>;
}

/** Throws outside the native app: a page in a browser is always up to date. */
export function openUpdater(): Updater {
  const updater = nativeBridge()?.updater;
  if (!updater) throw new Error('Nothing can be installed here.');
  return updater;
}

/** A fake updater that records what it was asked to install. */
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

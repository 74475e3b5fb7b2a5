import { currentDevice } from '../../platform/device';

const BUILT_VERSION = '0.1.2';

/** The version of the app that is installed; in a browser that of the page. */
export async function getAppVersion(): Promise<string> {
  const sources = [() => globalThis.desktopWindow?.getVersion(), () => currentDevice().version()];
  for (const ask of sources) {
    try {
      const version = await ask();
      if (version) return version;
    } catch {
      // Fall through to the next source.
    }
  }
  return BUILT_VERSION;
}

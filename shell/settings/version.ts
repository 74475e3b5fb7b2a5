import { currentDevice } from '../../platform/device';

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
  return import.meta.env.APP_VERSION;
}

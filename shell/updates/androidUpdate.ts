import { currentDevice } from '../../platform/device';
import { download, openHttp } from '../../platform/http';
import { openUpdater } from '../../platform/updater';

export type UpdateCheckResult =
  | { readonly available: false }
  | {
      readonly available: true;
      readonly versionCode: number;
      /** Empty when the server gives none. */
      readonly versionName: string;
      /** Where the package lies. */
      readonly apkUrl: string;
    };

const NONE: UpdateCheckResult = { available: false };
const PACKAGE = 'kestrune-update.apk';

/** Set when the app is built. A build that names no server stays as it is. */
function updateServer() {
  const { VITE_UPDATE_SERVER, VITE_UPDATE_CHANNEL } = import.meta.env;
  return {
    address: VITE_UPDATE_SERVER || 'https://updates.invalid',
    channel: VITE_UPDATE_CHANNEL || 'stable',
  };
}

/** Asks the update server for a newer build than the installed one. Whatever goes wrong, there is none. */
export async function checkForUpdate(): Promise<UpdateCheckResult> {
  try {
    return await askServer();
  } catch {
    return NONE;
  }
}

async function askServer(): Promise<UpdateCheckResult> {
  const { address, channel } = updateServer();
  if (!currentDevice().isNative || address.includes('.invalid')) return NONE;
  const installed = await openUpdater().getInfo();
  if (installed.isDebugBuild) return NONE;

  const manifestUrl = `${address}/android/${channel}/manifest.json`;
  const response = await openHttp()?.(manifestUrl, { cache: 'no-store' });
  if (!response?.ok) return NONE;
  const manifest: unknown = JSON.parse(await response.text());
  const { versionCode, file, versionName }: Manifest = Object(manifest);
  if (typeof versionCode !== 'number' || typeof file !== 'string') return NONE;
  if (!(versionCode > installed.versionCode)) return NONE;
  return {
    available: true,
    versionCode,
    versionName: String(versionName ?? ''),
    apkUrl: new URL(file, manifestUrl).href,
  };
}

/** What the server is asked for; nothing of it is certain. */
interface Manifest {
  readonly versionCode?: unknown;
  /** An address, as seen from the manifest's own. */
  readonly file?: unknown;
  readonly versionName?: unknown;
}

/** Resolves to the path of the stored package. `onProgress` hears the share done, from 0 to 1. */
export async function downloadUpdate(url: string, onProgress: (done: number) => void): Promise<string> {
  const path = await download(url, PACKAGE, ({ bytes, contentLength }) => {
    if (contentLength > 0) onProgress(bytes / contentLength);
  });
  if (!path) throw new Error('download produced no file');
  return path;
}

/** Hands the package to the system's installer; rejects when it is refused. */
export async function installUpdate(path: string): Promise<void> {
  await openUpdater().install({ path });
}

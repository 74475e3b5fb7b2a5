import { download } from '../../platform/http';
import { nativeBridge } from '../../platform/native';
import { openUpdater } from '../../platform/updater';

export type UpdateCheckResult =
  | { readonly available: false }
  | {
      readonly available: true;
      readonly versionCode: number;
      /** Empty when the server gives none. */
      readonly versionName: string;
      /** The URL of the package. */
      readonly apkUrl: string;
    };

const NONE: UpdateCheckResult = { available: false };
const PACKAGE = 'kestrune-update.apk';

/** Set at build time. A build without a server never updates. */
function updateServer() {
  const { VITE_UPDATE_SERVER, VITE_UPDATE_CHANNEL } = import.meta.env;
  return {
    address: VITE_UPDATE_SERVER || 'https://updates.invalid',
    channel: VITE_UPDATE_CHANNEL || 'stable',
  };
}

/** Asks the update server for a newer build than the installed one. Any failure counts as no update. */
export async function checkForUpdate(): Promise<UpdateCheckResult> {
  try {
    return await askServer();
  } catch {
    return NONE;
  }
}

async function askServer(): Promise<UpdateCheckResult> {
  const { address, channel } = updateServer();
  const app = nativeBridge();
  if (!app || address.includes('.invalid')) return NONE;
  const installed = await openUpdater().getInfo();
  if (installed.isDebugBuild) return NONE;

  const manifestUrl = `${address}/android/${channel}/manifest.json`;
  const { versionCode, file, versionName }: Manifest = Object(await app.getJson(manifestUrl));
  if (typeof versionCode !== 'number' || typeof file !== 'string') return NONE;
  if (!(versionCode > installed.versionCode)) return NONE;
  return {
    available: true,
    versionCode,
    versionName: String(versionName ?? ''),
    apkUrl: new URL(file, manifestUrl).href,
  };
}

/** The expected shape of the manifest; every field is unchecked. */
interface Manifest {
  readonly versionCode?: unknown;
  /** Resolves a URL relative to the manifest's. */
  readonly file?: unknown;
  readonly versionName?: unknown;
}

/** Resolves to the path of the saved package. `onProgress` receives the fraction done, from 0 to 1. */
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

import type { Credentials } from './credentials';
import type { Device } from './device';
import type { TextFiles } from './files';
import type { Download } from './http';

/**
 * What the native app lays on the page as `kestruneNative` before the game starts: the services of
 * this folder, kept by the system instead of the browser.
 */
export interface NativeBridge {
  readonly files: TextFiles;
  readonly credentials: Credentials;
  readonly device: Device;
  readonly download: Download;
  readonly updater?: Updater;
}

/** Installs newer versions of the app. */
export interface Updater {
  getInfo(): Promise<{ readonly isDebugBuild: boolean; readonly versionCode: number }>;
  /** Rejects, and installs nothing, unless the package carries the installed app's own signature. */
  install(options: { readonly path: string }): Promise<void>;
}

declare global {
  var kestruneNative: NativeBridge | undefined;
}

export function nativeBridge(): NativeBridge | undefined {
  return globalThis.kestruneNative;
}

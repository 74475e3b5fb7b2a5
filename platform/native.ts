import type { Credentials } from './credentials';
import type { Device } from './device';
import type { TextFiles } from './files';
import type { Download } from './http';
import type { Updater } from './updater';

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

declare global {
  var kestruneNative: NativeBridge | undefined;
}

export function nativeBridge(): NativeBridge | undefined {
  return globalThis.kestruneNative;
}

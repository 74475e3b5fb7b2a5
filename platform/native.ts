import type { Credentials } from './credentials';
import type { Device } from './device';
import type { TextFiles } from './files';
import type { Download } from './http';
import type { Updater } from './updater';

/**
 * What the native app exposes as `kestruneNative` before the game starts: native implementations of this
 * folder's services.
 */
export interface NativeBridge {
  readonly files: TextFiles;
  readonly credentials: Credentials;
  readonly device: Device;
  readonly download: Download;
  /**
   * The JSON document at a URL, past every cache. Unlike the page, the app may read a server that does not name its
   * origin. Rejects unless the status is from 200 to 299.
   */
  getJson(url: string): Promise<unknown>;
  readonly updater?: Updater;
}

declare global {
  var kestruneNative: NativeBridge | undefined;
}

export function nativeBridge(): NativeBridge | undefined {
  return globalThis.kestruneNative;
}

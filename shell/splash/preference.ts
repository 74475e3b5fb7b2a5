import { localStore } from '../../platform/storage';

const KEY = 'kestrune.bootsplash';

export function isBootSplashOn(): boolean {
  return localStore.read(KEY) !== 'off';
}

/** Holds from the next start on. */
export function setBootSplashOn(on: boolean): void {
  localStore.write(KEY, on ? 'on' : 'off');
}

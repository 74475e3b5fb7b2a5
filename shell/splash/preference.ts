import { localStore } from '../../platform/storage';

const KEY = 'kestrune.bootsplash';

export function isBootSplashOn(): boolean {
  return localStore.read(KEY) !== 'off';
}

/** Takes effect at the next start. */
export function setBootSplashOn(on: boolean): void {
  localStore.write(KEY, on ? 'on' : 'off');
}

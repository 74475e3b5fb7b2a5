import { currentDevice } from '../../platform/device';

/** Keeps the phone's screen lit. A phone that will not is left alone. */
export function keepAwake(on: boolean): void {
  currentDevice()
    .keepAwake(on)
    .catch(() => {});
}

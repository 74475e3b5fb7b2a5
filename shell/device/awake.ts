import { currentDevice } from '../../platform/device';

/** Keeps the phone's screen on. A refusal is ignored. */
export function keepAwake(on: boolean): void {
  currentDevice()
    .keepAwake(on)
    .catch(() => {});
}

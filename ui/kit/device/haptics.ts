import { currentDevice, type HapticImpact, type HapticNotice } from '../../../platform/device';

export type HapticKind = HapticImpact | HapticNotice;

const device = currentDevice();

/** Triggers haptic feedback. It is not awaited, and failures are ignored. */
export function triggerHaptic(kind: HapticKind): void {
  if (device.isNative) play(kind).catch(() => {});
}

async function play(kind: HapticKind): Promise<void> {
  switch (kind) {
    case 'light':
    case 'medium':
    case 'heavy':
      return device.impact(kind);
    case 'success':
    case 'warning':
    case 'error':
      return device.notice(kind);
  }
}

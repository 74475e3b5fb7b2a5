export { onBackButton } from './backButton';
export * from './cursor';
export { type HapticKind, triggerHaptic } from './haptics';
export { formatKeyLabel } from './keyLabel';
export { isPhoneLayout, isTouchUi, matchesMedia, useResizeFlag } from './layout';
export * from './preferences';

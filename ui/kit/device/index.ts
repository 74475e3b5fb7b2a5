export { onBackButton } from './backButton';
export { dropLostCarets } from './caret';
export * from './cursor';
export { type HapticKind, triggerHaptic } from './haptics';
export { formatKeyLabel } from './keyLabel';
export { isPhoneLayout, isTouchUi, matchesMedia, useResizeFlag } from './layout';
export * from './pageKeys';
export { afterPainting } from './painting';
export * from './preferences';

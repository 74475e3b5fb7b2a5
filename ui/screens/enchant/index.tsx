export { EnchantOverlay, type EnchantOverlayProps } from './EnchantOverlay';

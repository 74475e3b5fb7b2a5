export { CommuneOverlay, type CommuneOverlayProps } from './CommuneOverlay';

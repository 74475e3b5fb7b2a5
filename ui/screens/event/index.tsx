export { EventOverlay, type EventOverlayProps } from './EventOverlay';

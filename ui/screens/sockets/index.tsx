export { SocketOverlay, type SocketOverlayProps } from './SocketOverlay';

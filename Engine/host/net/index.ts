/** The game server's client. The game is fully playable without it. */
export { MODIFIER_FLAGS, REPORT_REASONS } from './boards';
export { NetClient } from './client';
export { DEFAULT_BASE_URL, type NetOptions } from './connection';

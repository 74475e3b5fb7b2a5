/** The client of the game's own server. The game is complete without it. */
export { MODIFIER_FLAGS, REPORT_REASONS } from './boards';
export { NetClient } from './client';
export { DEFAULT_BASE_URL, type NetOptions } from './connection';

export const JEWEL_BOARD_SIZE = 8;

/** The shortest run that clears. */
export const MIN_RUN = 3;
export const LINE_RUN = 4;
export const NOVA_RUN = 5;

export const BOMB_RADIUS = 1;
export const MEGABOMB_RADIUS = 3;
/** A bomb swapped with a line gem clears this many further rows and columns on each side. */
export const BAND_REACH = 1;

/** At depth 0; each depth adds 1. */
export const CRUST_BASE_HP = 2;
export const SLAG_HP = 1;

export const JEWEL_SCORES = {
  perCell: 10,
  createLine: 40,
  createBomb: 60,
  createNova: 100,
  combo: 250,
  /** For each plate hit. */
  terrain: 25,
  vaultClear: 1500,
} as const;

export const JEWEL_START_MOVES = 30;
/** From this step of a chain on, each step gives `REFUND_MOVES` back. */
export const REFUND_FROM_STEP = 3;
export const REFUND_MOVES = 1;
export const VAULT_MOVES = 10;
export const LOW_MOVES = 5;
export const HINT_IDLE_SECONDS = 5;

import type { ComboId } from '../rules/types';
import { JEWEL_BOARD_SIZE } from './tuning';

/** The board is drawn in units of its own, which the layout scales to the screen. */
export const JEWEL_CELL_SIZE = 64;
export const JEWEL_BOARD_PIXELS = JEWEL_BOARD_SIZE * JEWEL_CELL_SIZE;
export const JEWEL_GEM_RADIUS = 23;
/** Screen pixels above the board for one line of the HUD. */
export const JEWEL_HUD_HEIGHT = 28;

/** In milliseconds. */
export const JEWEL_TIMINGS = {
  swap: 150,
  clear: 140,
  fall: 160,
  spawn: 200,
  shuffle: 260,
  squash: 90,
  flash: 70,
  shock: 320,
  vault: 420,
  slideHome: 90,
  specialPop: 220,
  plateBreak: 200,
} as const;

export const JEWEL_COLORS = {
  cellDark: 0x141428,
  cellLight: 0x1a1a32,
  grid: 0x2a2a4a,
  select: 0xc8a951,
  cursor: 0x9aa8bc,
  accent: 0xfff0c0,
  crust: 0x4a4a72,
  crustEdge: 0x6a6a96,
  crack: 0x0a0a14,
  slag: 0x2e2438,
  slagEdge: 0x7a5a4a,
  novaEdge: 0x6b5a20,
  hint: 0x1eff00,
} as const;

export const SPECIAL_COLORS = { line: 0xfff0c0, bomb: 0xff9a3c, nova: 0xbfe6ff, combo: 0xffffff } as const;

export const COMBO_NAMES: Readonly<Record<ComboId, string>> = {
  nova_nova: 'TOTAL WIPE',
  nova_special: 'CHAIN FIRE',
  nova_plain: 'NOVA',
  cross: 'CROSSFIRE',
  band: 'BROADSIDE',
  megabomb: 'BREACH',
};

/** These shake harder and sound longer. */
export const BIG_COMBOS: ReadonlySet<ComboId> = new Set(['nova_nova', 'nova_special']);

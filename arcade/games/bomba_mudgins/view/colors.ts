export const FLAME = 0xffcf6a;
export const EMBER = 0xc86a2a;
export const MUD = 0x3d5232;
export const GRASS = 0x466b2c;
export const COPPER = 0xc07840;
/** The outline of every figure. */
export const INK = 0x120c14;

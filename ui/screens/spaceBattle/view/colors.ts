/**
 * Holds the battle view's own colours, used beside the shared ARCADE_PALETTE.
 */
export const COLORS = {
  canopy: 0xbfe0ff,
  shield: 0x6ab0ff,
  bullet: 0xff7070,
  flame: 0xd67f45,
  core: 0xffd27f,
} as const;

/*
 * Paints the pickup icons and the fixtures of a floor, each in units of its own radius. Two small
 * factories fix the radius and reach for each group, so a drawing only supplies its paint
 * function. The icons are keyed by `PickupIcon`, so a new kind of icon does not compile until it
 * is drawn here. Parts in plain white take a tint cleanly, while the others carry their own
 * colours.
 */
import type { Brush } from '../../../../frame/draw/brush';
import { ARCADE_PALETTE, lighten, WHITE } from '../../../../frame/palette';
import { EXO_COLORS as C } from '../../tables/colors';
import type { PickupIcon } from '../../tables/shop';
import { type Art, darker, INK, OUTLINE } from './sprite';

/**
 * With a reach of 1.5 the icon's square is 2 * 1.5 * 0.3 = 0.9 tiles wide, a little less than a
 * cell.
 */
export const ICON_RADIUS = 0.3;

const icon = (paint: (brush: Brush) => void): Art => ({ radius: ICON_RADIUS, reach: 1.5, paint });
/** Fills one cell. */
const fixture = (paint: (brush: Brush) => void): Art => ({ radius: 0.5, reach: 1.1, paint });

/** The mod icon is white, and is tinted with the colour of its mod. */
export const PICKUP_ICONS: Readonly<Record<PickupIcon, Art>> = {
  food: icon((b) => {
    b.box(-0.95, -0.725, 1.9, 1.45, 0.3).solid(C.food, OUTLINE);
    b.box(-0.95, -0.21, 1.9, 0.42).fill(C.foodStripe);
    b.box(-0.21, -0.55, 0.42, 1.1).fill(C.foodStripe);
  }),
  key: icon((b) => {
    // The missing corner at the top right is a cut of 0.43 along both sides.
    b.svg('M-1.05 -0.68 L0.62 -0.68 L1.05 -0.25 L1.05 0.68 L-1.05 0.68 Z').solid(C.keycard, OUTLINE);
    b.box(-1.05, 0.2, 2.1, 0.24).fill(INK, 0.75);
    b.box(-0.75, -0.42, 0.5, 0.4, 0.08).fill(WHITE, 0.9);
  }),
  cell: icon((b) => {
    // The terminal ends at y -0.8 and the body starts at -0.85, so the body, painted second,
    // covers the seam.
    b.box(-0.275, -1.2, 0.55, 0.4, 0.08).solid(C.food, OUTLINE);
    b.box(-0.6, -0.85, 1.2, 1.9, 0.22).solid(C.cell, OUTLINE);
    b.svg('M0.2 -0.6 L-0.35 0.2 L0 0.2 L-0.18 0.82 L0.38 -0.05 L0.03 -0.05 Z').fill(INK, 0.85);
  }),
  treasure: icon((b) => {
    b.svg('M0 -1.1 L0.8 0 L0 1.1 L-0.8 0 Z').solid(C.treasure, OUTLINE);
    // Both facets are translucent over the same gem: the upper left one lightens its colour and
    // the lower right one darkens it.
    b.svg('M0 -1.1 L0 0 L-0.8 0 Z').fill(WHITE, 0.6);
    b.svg('M0 1.1 L0 0 L0.8 0 Z').fill(INK, 0.3);
  }),
  plating: icon((b) => {
    b.box(-0.875, -0.875, 1.75, 1.75, 0.22).solid(ARCADE_PALETTE.gold, OUTLINE);
    b.box(-0.425, -0.425, 0.85, 0.85, 0.1).stroke(lighten(ARCADE_PALETTE.gold, 0.6), 0.14);
    b.around(4, () => b.oval(0.63, 0.63, 0.1).fill(INK, 0.7));
  }),
  mod: icon((b) => {
    b.around(4, () => b.svg('M0.85 0 L1.3 0').stroke(WHITE, 0.22));
    // The fill is nearly black and stays so under a tint, so the mod's colour shows in the rim,
    // the pins and the core.
    b.box(-0.8, -0.8, 1.6, 1.6, 0.35).fill(0x22222c).stroke(WHITE, 0.2);
    b.oval(0, 0, 0.36).fill(WHITE);
  }),
};

export const PROP_ART = {
  /** Its bars run from left to right. */
  door: fixture((b) => {
    b.box(-0.93, -0.93, 1.86, 1.86, 0.1).fill(darker(C.door, 0.82)).stroke(C.door, 0.14);
    for (const y of [-0.5, 0, 0.5]) b.box(-0.9, y - 0.1, 1.8, 0.2).fill(darker(C.door, 0.15));
    b.oval(0, 0, 0.3).stroke(INK, 0.24).fill(lighten(C.keycard, 0.3));
  }),
  shaft: fixture((b) => {
    b.box(-0.9, -0.9, 1.8, 1.8, 0.16).fill(INK).stroke(WHITE, 0.14);
    b.box(-0.7, -0.7, 1.4, 1.4, 0.1).stroke(WHITE, 0.06, 0.3);
  }),
  chevron: fixture((b) => b.svg('M-0.62 -0.25 L0 0.25 L0.62 -0.25').stroke(WHITE, 0.2)),
  spawnerBase: fixture((b) => {
    b.around(4, () => b.svg('M0.45 0.8 L0.95 0.95 L0.8 0.45 Z').solid(0x6d7c99, 0.1));
    // The discs cover the inner corners of the four brackets, which therefore have to be painted
    // first.
    b.oval(0, 0, 0.88).solid(0x46526b, 0.1);
    b.oval(0, 0, 0.7).fill(INK);
  }),
  vortex: fixture((b) =>
    b.around(3, () => b.svg('M0.1 0 Q0.35 -0.5 0.66 0 Q0.38 -0.25 0.1 0.14 Z').fill(WHITE)),
  ),
  pedestal: fixture((b) => {
    b.box(-0.8, 0.32, 1.6, 0.6, 0.12).solid(C.wallEdge, 0.1);
    b.box(-0.925, 0.22, 1.85, 0.28, 0.1).solid(lighten(C.wallEdge, 0.25), 0.08);
    b.box(-0.4, 0.67, 0.8, 0.1).fill(ARCADE_PALETTE.gold);
  }),
} as const satisfies Record<string, Art>;

/*
 * Paints the one-tile squares of the hull and its breakable blocks, along with the larger frame
 * pieces behind the deck. Small painters take a colour, so each breakable has a normal and a flash
 * version with the same shape. Squares run to the full edge of their sprite, because they are laid
 * side by side.
 */
import type { Brush } from '../../../../frame/draw/brush';
import { ARCADE_PALETTE } from '../../../../frame/palette';
import { BOMB } from '../../tables/tuning';
import { DOOR, HAZARD_DARK, HULL } from '../colors';
import { RIM_WIDTH, sprite } from './sprite';

const SIDES = [-1, 1];
const GIRDER = 0x141a2c;

function rivets(brush: Brush, offset: number, radius: number, color: number): void {
  for (const x of SIDES) for (const y of SIDES) brush.oval(x * offset, y * offset, radius).fill(color);
}

/**
 * The seam is painted on the left side only, as the next tile's seam closes the right. The default
 * colour matters: the plain tile passes this function straight to sprite, which supplies just the
 * brush.
 */
function plating(brush: Brush, color: number = HULL.plate): void {
  brush.box(-0.5, -0.5, 1, 1).shade(color, 0.03);
  brush.box(-0.5, -0.5, 1, 0.06).fill(HULL.edge, 0.6);
  brush.box(-0.5, 0.38, 1, 0.06).fill(HULL.seam, 0.7);
  brush.box(-0.5, -0.5, 0.04, 1).fill(HULL.seam, 0.55);
}

function door(color: number) {
  return sprite(1, 1, (brush) => {
    brush.box(-0.5, -0.5, 1, 1).shade(color, 0.1);
    for (const y of [-0.25, 0, 0.25]) brush.line(-0.5, y, 0.5, y).stroke(HULL.seam, RIM_WIDTH);
    for (const x of [-0.5, 0.4]) brush.box(x, -0.5, 0.1, 1).fill(HULL.seam, 0.55);
    // A dark recess for the lamp, which is left out here because drawBlockCell sizes it by the
    // door's remaining strength.
    brush.box(-0.24, -0.28, 0.48, 0.56, 0.06).fill(HULL.seam, 0.85);
  });
}

function reinforcedPlate(color: number) {
  return sprite(1, 1, (brush) => {
    brush.box(-0.5, -0.5, 1, 1).fill(color);
    // Each stripe climbs one tile to the right as it rises, so the first starts a whole tile left
    // of the square; starting at -0.5 would leave the upper left corner bare.
    for (let x = -1.5; x < 0.5; x += 0.34) brush.line(x, 0.5, x + 1, -0.5).stroke(BOMB.color, 0.12, 0.85);
    // Half of this stroke falls outside the sprite, so a border of 0.07 remains, and it covers the
    // ends of the stripes.
    brush.box(-0.5, -0.5, 1, 1).stroke(HAZARD_DARK, 0.14);
    rivets(brush, 0.3, 0.06, 0x14100a);
  });
}

function falseFloor(color: number) {
  return sprite(1, 1, (brush) => {
    // Built on the ordinary plating, so that only the three dots give the floor away.
    plating(brush, color);
    for (const x of [-0.25, 0, 0.25]) brush.oval(x, 0, 0.06).fill(HULL.edge, 0.8);
  });
}

export const HULL_SPRITES = {
  tile: sprite(1, 1, plating),
  tileRiveted: sprite(1, 1, (brush) => {
    plating(brush);
    rivets(brush, 0.29, 0.035, HULL.edge);
  }),
  tileVent: sprite(1, 1, (brush) => {
    plating(brush);
    for (const y of [-0.22, -0.06, 0.1]) brush.box(-0.27, y, 0.56, 0.08, 0.04).fill(HULL.seam, 0.75);
  }),
  door: door(DOOR.body),
  doorFlash: door(DOOR.lamp),
  plate: reinforcedPlate(HAZARD_DARK),
  plateFlash: reinforcedPlate(ARCADE_PALETTE.textBright),
  falseFloor: falseFloor(HULL.plate),
  falseFloorFlash: falseFloor(ARCADE_PALETTE.textBright),
  cracks: sprite(1, 1, (brush) => {
    brush.line(-0.3, -0.5, -0.12, -0.15, -0.26, 0.08, -0.08, 0.45).stroke(HULL.seam, 0.07);
    brush.line(0.34, -0.5, 0.16, -0.2, 0.3, 0.05, 0.2, 0.3).stroke(HULL.seam, 0.07);
  }),

  /** One storey of the ship's frame, far behind the deck. */
  girder: sprite(1, 4, (brush) => {
    for (const x of [-0.4, 0.28]) brush.box(x, -2, 0.12, 4).fill(GIRDER);
    // The brace starts and ends at x -0.34, the middle of the left post, so girders stacked one
    // above the other join into a single zigzag.
    brush.line(-0.34, -2, 0.34, -1, -0.34, 0, 0.34, 1, -0.34, 2).stroke(GIRDER, 0.09);
  }),
  pipes: sprite(4, 0.75, (brush) => {
    brush.box(-2, -0.28, 4, 0.26).shade(GIRDER, 0.03);
    brush.box(-2, 0.1, 4, 0.13).fill(GIRDER);
    for (const x of [-1.1, 0.9]) brush.box(x, -0.35, 0.18, 0.66, 0.04).fill(0x181f35);
  }),
};

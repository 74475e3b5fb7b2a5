/*
 * Holds the diver as separate parts, so that legs, cannon and ball dots can be posed on their own.
 * Parts that swing are painted outwards from the sprite's centre, which is their pivot, and leave
 * the opposite side empty. The diver faces right.
 */
import { ARCADE_PALETTE, darken, WHITE } from '../../../../frame/palette';
import { BEAM } from '../../tables/tuning';
import { GUNMETAL } from '../colors';
import { RIM_WIDTH, sprite } from './sprite';

const SUIT = ARCADE_PALETTE.blue;
const SUIT_RIM = 0x2a5a8a;
const SUIT_LIGHT = 0x8ac0ff;

function leg(color: number) {
  return sprite(0.7, 1.5, (brush) => {
    // The same path is stroked twice, wide and then narrow, which leaves a rim of (0.25 - 0.17) /
    // 2 = 0.04 on both sides.
    brush.line(0, 0, 0.05, 0.3, -0.02, 0.56).stroke(SUIT_RIM, 0.25).stroke(color, 0.17);
    brush.oval(0.08, 0.3, 0.07).fill(SUIT_LIGHT, 0.6);
    brush.box(-0.14, 0.53, 0.35, 0.15, 0.06).shade(GUNMETAL.light);
  });
}

export const DIVER_SPRITES = {
  /** Centred on the standing box. */
  torso: sprite(1.1, 1.9, (brush) => {
    // The pack is painted first, so that the suit overlaps its front edge.
    brush.box(-0.46, -0.42, 0.24, 0.58, 0.1).shade(GUNMETAL.light).stroke(GUNMETAL.dark, 0.04);
    brush.box(-0.41, -0.28, 0.07, 0.22, 0.03).fill(BEAM.color);
    brush
      .polygon(-0.28, -0.36, 0.28, -0.36, 0.27, 0, 0.2, 0.3, -0.2, 0.3, -0.27, 0)
      .shade(SUIT)
      .stroke(SUIT_RIM, RIM_WIDTH);
    brush.box(-0.23, 0.14, 0.46, 0.1, 0.03).fill(GUNMETAL.dark);
    brush.box(0.05, 0.14, 0.1, 0.1).fill(ARCADE_PALETTE.gold);
    brush.oval(0, -0.6, 0.29, 0.28).shade(SUIT).stroke(SUIT_RIM, RIM_WIDTH);
    brush.box(-0.04, -0.71, 0.34, 0.21, 0.1).shade(BEAM.color, 0.4).stroke(0x14304a, 0.04);
    brush.line(0.06, -0.66, 0.16, -0.66).stroke(WHITE, 0.035, 0.9);
  }),
  nearLeg: leg(SUIT),
  farLeg: leg(darken(SUIT, 0.35)),
  cannon: sprite(1.6, 0.4, (brush) => {
    brush.line(0, 0, 0.55, 0).stroke(GUNMETAL.light, 0.22).stroke(GUNMETAL.dark, 0.16);
    brush.box(0.44, -0.13, 0.24, 0.26, 0.06).shade(GUNMETAL.mid).stroke(0x8a8aa8, 0.03);
    brush.oval(0.65, 0, 0.05, 0.08).fill(BEAM.color);
    // The shoulder joint goes on last and hides the round end of the barrel at the pivot.
    brush.oval(0, 0, 0.15).shade(SUIT_LIGHT, 0.2).stroke(SUIT_RIM, 0.04);
  }),
  ball: sprite(0.75, 0.75, (brush) => {
    brush.oval(0, 0, 0.31).shade(SUIT).stroke(SUIT_RIM, RIM_WIDTH);
    brush.oval(0, 0, 0.18).stroke(SUIT_LIGHT, 0.04);
    brush.oval(-0.1, -0.14, 0.06).fill(WHITE, 0.7);
  }),
  ballDots: sprite(0.6, 0.6, (brush) => {
    // The dots sit at radius 0.18, right on the ring painted on the ball. Being a sprite of their
    // own, they can spin while the ball's highlight stays at the upper left.
    brush.around(3, () => brush.oval(0.18, 0, 0.055).fill(BEAM.color).stroke(SUIT_RIM, 0.02));
  }),
};

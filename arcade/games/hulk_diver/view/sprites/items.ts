/*
 * Paints the things that lie about on a deck, each centred on its sprite. Most start with a soft
 * haze or a faint disc and put the solid shape on top.
 */
import { ARCADE_PALETTE, WHITE } from '../../../../frame/palette';
import { BOMB } from '../../tables/tuning';
import { HAZARD_DARK, HULL } from '../colors';
import { RIM_WIDTH, sprite } from './sprite';

const { gold, goldDim, green, purple, textBright, textDim } = ARCADE_PALETTE;

export const ITEM_SPRITES = {
  salvage: sprite(1.2, 1.2, (brush) => {
    // The haze radius is half the sprite's width, so the light has faded out exactly at the edge;
    // a larger one would be cut off square.
    brush.haze(0, 0, 0.6, gold, 0.45);
    brush.polygon(0, -0.32, 0.3, 0, 0, 0.32, -0.3, 0).shade(gold).stroke(goldDim, RIM_WIDTH);
    // A pale upper left facet and a dark lower right one make the flat diamond look cut.
    brush.polygon(0, -0.27, 0, 0, -0.25, 0).fill(WHITE, 0.45);
    brush.polygon(0, 0.27, 0, 0, 0.25, 0).fill(goldDim, 0.6);
  }),
  energy: sprite(1.2, 1.2, (brush) => {
    brush.haze(0, 0, 0.6, green, 0.25);
    brush.oval(0, 0, 0.34).fill(green, 0.25).stroke(green, 0.03, 0.6);
    brush.box(-0.07, -0.22, 0.14, 0.44, 0.03).fill(green);
    brush.box(-0.22, -0.07, 0.44, 0.14, 0.03).fill(green);
  }),
  roll: sprite(1.6, 1.6, (brush) => {
    brush.haze(0, 0, 0.8, purple, 0.5);
    brush.oval(0, 0, 0.4).fill(purple, 0.3);
    brush.oval(0, 0, 0.28).shade(purple).stroke(0xd8a8ff, 0.06);
    brush.oval(-0.09, -0.1, 0.07).fill(textBright);
  }),
  bomb: sprite(1.6, 1.6, (brush) => {
    brush.haze(0, 0, 0.8, BOMB.color, 0.35);
    brush.oval(0, 0, 0.4).fill(BOMB.color, 0.22);
    brush.line(0.08, -0.24, 0.13, -0.38, 0.24, -0.42).stroke(BOMB.color, 0.06);
    // Painted after the fuse, whose lower end it covers.
    brush.oval(0, 0, 0.26).shade(HAZARD_DARK, 0.15).stroke(BOMB.color, 0.06);
  }),
  hatch: sprite(1, 1, (brush) => {
    brush.oval(0, 0, 0.44).fill(HULL.seam).stroke(gold, 0.08);
    brush.around(6, () => brush.line(0.14, 0, 0.37, 0).stroke(goldDim, 0.06));
  }),
  sealedCore: sprite(1.2, 1.2, (brush) => {
    brush.oval(0, 0, 0.4).shade(0x14203a, 0.12);
    // An oval looks the same after half a turn, so three copies spread around the circle show as
    // three distinct orbits.
    brush.around(3, () => brush.oval(0, 0, 0.52, 0.2).stroke(textDim, 0.04));
    brush.oval(0, 0, 0.11).fill(textDim);
  }),
};

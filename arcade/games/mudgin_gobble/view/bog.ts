/*
 * Paints the still backdrop of the maze from back to front: sky, moon, two rows of trees, water,
 * then ripples, lily pads, reeds and fireflies, and last a shadow around the maze. Later layers
 * cover earlier ones, so the order of the calls matters. The random details come from a single
 * seeded stream, so the same layout and theme give the same picture, while an extra draw anywhere
 * shifts whatever is painted after it.
 */
import type { Brush } from '../../../frame/draw/brush';
import { TAU } from '../../../frame/maths';
import { ARCADE_PALETTE, BLACK, darken, lighten, mixColor } from '../../../frame/palette';
import { between, type RandomSource, seededRandom } from '../../../frame/random';
import { type MazeTheme, MUDGIN_COLORS } from './colors';
import type { MazeLayout } from './layout';

const SEED = 11;
/** Square pixels of the screen for each. */
const AREA_PER = { ripple: 3500, pad: 14_000, firefly: 9000 } as const;

/** The night bog around the maze, dim enough that nothing in it looks like part of the game. */
export function paintBog(brush: Brush, layout: MazeLayout, theme: MazeTheme): void {
  const { screen, ox, oy, width, height } = layout;
  const { w, h } = screen;
  const random = seededRandom(SEED);
  // The horizon lies 50 pixels above the maze, but never higher than 24% of the screen: with `h`
  // 800 and `oy` 300 it is at 250, with `oy` 100 at 192.
  const horizon = Math.max(0.24 * h, oy - 50);
  // The count follows the area, which keeps the density alike on small and large screens: 400 by
  // 700 pixels at 3500 each give 80 ripples.
  const scatter = (areaPer: number, top: number, paint: (x: number, y: number) => void) => {
    for (let i = 0; i < (w * (h - top)) / areaPer; i++) paint(random() * w, between(top, h, random));
  };

  brush.box(0, 0, w, horizon).gradient([0, theme.bg], [1, mixColor(theme.fill, theme.edge, 0.45)]);
  // With wide margins the moon stands in the middle of the right one, provided the maze is
  // centred; otherwise it moves to 76% of the width.
  paintMoon(brush, w > width + 160 ? w - ox / 2 : 0.76 * w, 0.36 * horizon, theme);
  paintTrees(brush, w, horizon, 0.55 * horizon, mixColor(theme.fill, theme.bg, 0.15), random);
  paintTrees(brush, w, horizon, 0.8 * horizon, theme.bg, random);
  // Painted after the trees, so it hides whatever of them reaches below the horizon. It starts in
  // the colour of the nearer row, which lets the two merge.
  brush.box(0, horizon, w, h - horizon).gradient([0, theme.bg], [0.6, theme.fill], [1, theme.bg]);

  scatter(AREA_PER.ripple, horizon + 8, (x, y) => {
    brush.line(x, y, x + between(8, 40, random), y).stroke(theme.edge, 1, between(0.08, 0.25, random));
  });
  scatter(AREA_PER.pad, oy + 0.3 * height, (x, y) => paintLilyPad(brush, x, y, theme, random));
  paintReeds(brush, w, h, 110, mixColor(theme.fill, theme.edge, 0.3), random);
  paintReeds(brush, w, h, 75, darken(theme.bg, 0.4), random);
  scatter(AREA_PER.firefly, 0, (x, y) => {
    // Keeps the strip of 34 pixels directly above the maze free of fireflies.
    if (y > oy - 34 && y < oy) return;
    brush.haze(x, y, 7, MUDGIN_COLORS.mudEye, 0.16).oval(x, y, 0.8).fill(MUDGIN_COLORS.mudEye, 0.5);
  });

  // The boxes overlap, so the shadow fades outwards: about 49% black up to 3 pixels from the maze,
  // 36% up to 7 and 20% up to 12.
  for (const spread of [3, 7, 12]) {
    brush.box(ox - spread, oy - spread, width + 2 * spread, height + 2 * spread, spread).fill(BLACK, 0.2);
  }
}

function paintMoon(brush: Brush, x: number, y: number, theme: MazeTheme): void {
  const light = mixColor(theme.edge, ARCADE_PALETTE.textBright, 0.5);
  brush.haze(x, y, 110, theme.edge, 0.45).oval(x, y, 17).fill(light, 0.85);
  brush.oval(x - 5, y - 4, 4).fill(theme.edge, 0.3);
  brush.oval(x + 6, y + 5, 3).fill(theme.edge, 0.3);
}

/** A line of bare swamp trees on low hummocks. */
function paintTrees(
  brush: Brush,
  w: number,
  ground: number,
  tall: number,
  color: number,
  random: RandomSource,
): void {
  // An angle of 0 points straight up. The thickness shrinks to 62% at each fork, which is what
  // ends the recursion: a trunk of 11 forks five times, and the twigs of about 1 are still drawn
  // before the return.
  const branch = (x: number, y: number, angle: number, length: number, thickness: number) => {
    const [endX, endY] = [x + Math.sin(angle) * length, y - Math.cos(angle) * length];
    brush.line(x, y, endX, endY).stroke(color, thickness);
    if (thickness < 1.2) return;
    for (const side of [-1, 1]) {
      const turn = side * between(0.2, 0.75, random);
      branch(endX, endY, angle + turn, length * between(0.55, 0.8, random), 0.62 * thickness);
    }
  };
  for (let x = between(0, 50, random); x < w + 30; x += between(60, 130, random)) {
    branch(x, ground, between(-0.2, 0.2, random), tall * between(0.25, 0.4, random), 0.055 * tall);
    brush.dome(x, ground + 1, between(35, 70, random), between(6, 13, random)).fill(color);
  }
}

function paintLilyPad(brush: Brush, x: number, y: number, theme: MazeTheme, random: RandomSource): void {
  const r = between(9, 20, random);
  const notch = random() * TAU;
  brush.oval(x, y + 1, 1.35 * r, 0.55 * r).stroke(theme.edge, 1, 0.16);
  brush
    .path((path) => {
      // Starting at the centre turns the missing half radian of the arc into a wedge-shaped notch.
      path.moveTo(x, y);
      path.ellipse(x, y, r, 0.42 * r, 0, notch + 0.5, notch + TAU);
      path.closePath();
    })
    .fill(mixColor(theme.fill, MUDGIN_COLORS.moss, 0.6))
    .stroke(lighten(MUDGIN_COLORS.moss, 0.1), 1, 0.5);
}

/** Along the lower edge, taller towards the corners. */
function paintReeds(
  brush: Brush,
  w: number,
  h: number,
  tall: number,
  color: number,
  random: RandomSource,
): void {
  for (let x = 0; x < w; x += between(3, 10, random)) {
    // The last factor is 1.1 at both edges and 0.3 in the middle, so reeds with `tall` 110 reach
    // at most 121 pixels in the corners and 33 halfway.
    const length = tall * between(0.45, 1, random) * (0.3 + 3.2 * (x / w - 0.5) ** 2);
    const lean = between(-0.25, 0.25, random);
    const [tipX, tipY] = [x + lean * length, h - length];
    brush
      .path((path) => {
        path.moveTo(x - 2, h);
        path.quadraticCurveTo(x - 1, h - 0.6 * length, tipX, tipY);
        path.quadraticCurveTo(x + 1, h - 0.6 * length, x + 2, h);
      })
      .fill(color);
    // About one reed in four bears a head, shifted back against the lean so that it sits on the
    // stem just below the tip.
    if (random() < 0.25) brush.oval(tipX - 9 * lean, tipY + 6, 2.4, 8, 1.8 * lean).fill(color);
  }
}

/*
 * Holds the enemy artwork as a table of painters that take a body colour. Each painter is run once
 * with the kind's own colour and once with the bright flash colour, and the guardian a third time
 * for its enraged look. Because the variants share their geometry, swapping one for another
 * changes the colour without moving an edge. Shapes are painted back to front, in tiles from the
 * sprite's centre.
 */
import type { Brush } from '../../../../frame/draw/brush';
import type { Painting } from '../../../../frame/draw/spriteSheet';
import { ARCADE_PALETTE, BLACK, WHITE } from '../../../../frame/palette';
import { type EnemyKind, HULK_ENEMY_COLORS, PLASMA_COLOR } from '../../tables/enemies';
import { GUARDIAN_SKIN, GUNMETAL } from '../colors';
import { RIM_WIDTH, sprite } from './sprite';

const { gold, red, textBright } = ARCADE_PALETTE;

/**
 * The pupil sits a quarter radius to the right, so the eye looks the way the creature faces.
 */
function eye(brush: Brush, x: number, y: number, radius: number, color: number = gold): void {
  brush.oval(x, y, 1.3 * radius).fill(BLACK, 0.55);
  brush.oval(x, y, radius).shade(color, 0.45);
  brush.oval(x + 0.25 * radius, y, 0.25 * radius, 0.65 * radius).fill(BLACK, 0.85);
}

function carapace(brush: Brush, color: number, rim: number): void {
  brush.box(-0.42, -0.33, 0.84, 0.5, 0.22).shade(color).stroke(rim, RIM_WIDTH);
  for (const x of [-0.22, -0.05])
    brush.line(x + 0.04, -0.31, x - 0.03, -0.08, x, 0.15).stroke(rim, 0.04, 0.7);
}

/** The bodies in a given colour. Legs, wings, lamps and whatever else moves are drawn over them. */
const BODIES: Readonly<Record<EnemyKind, (color: number) => Painting>> = {
  crawler: (color) =>
    sprite(1.2, 1, (brush) => {
      // The spikes start at y -0.3, just inside the shell whose top is at -0.33, so the carapace
      // painted later hides their bases.
      for (const x of [-0.3, -0.1, 0.1])
        brush.polygon(x, -0.3, x - 0.04, -0.45, x + 0.16, -0.3).fill(0xa82a20);
      brush.line(0.36, 0.06, 0.52, 0.1, 0.48, 0.2).stroke(0xffc0a0, 0.06);
      carapace(brush, color, 0x7a1a12);
      eye(brush, 0.22, -0.1, 0.09);
    }),
  shielded: (color) =>
    sprite(1.2, 1.3, (brush) => {
      // The eye sits further back than the crawler's, since the shield covers everything from x
      // 0.26 to 0.53.
      carapace(brush, color, 0x8a3a12);
      eye(brush, 0.03, -0.1, 0.09);
      // The shield's top at -0.61 plus half its rim reaches -0.635, which is why this sprite is
      // 1.3 tall: its edge lies at -0.65.
      brush.box(0.26, -0.61, 0.27, 0.95, 0.1).shade(0xcfd6e6).stroke(0x6a7488, RIM_WIDTH);
      // 0.395 is the middle of the shield, 0.26 + 0.27 / 2.
      for (const y of [-0.42, -0.13, 0.16]) brush.oval(0.395, y, 0.035).fill(0x6a7488);
    }),
  flyer: (color) =>
    sprite(1.1, 1, (brush) => {
      brush.polygon(-0.3, 0.05, -0.5, 0.38, -0.1, 0.24).fill(0x7a3f98);
      brush.oval(0, 0, 0.38, 0.29).shade(color).stroke(0x5a2a7a, RIM_WIDTH);
      for (const x of [-0.2, -0.06]) brush.line(x, -0.24, x - 0.05, 0, x, 0.24).stroke(0x5a2a7a, 0.04, 0.7);
      eye(brush, 0.17, -0.02, 0.1, red);
    }),
  turret: (color) =>
    sprite(1.5, 1, (brush) => {
      // The colour itself tells the variants apart. Normally it shows only on the slanted stripes
      // and the armour stays gunmetal; for the flash it covers the dome and base as well. A turret
      // colour equal to textBright would therefore give a turret that looks hit all the time.
      const flashing = color === textBright;
      // The barrel comes first so that the dome covers its inner end.
      brush.box(0, -0.19, 0.62, 0.2, 0.03).shade(GUNMETAL.dark).stroke(GUNMETAL.light, 0.03);
      brush.box(0.54, -0.23, 0.13, 0.28, 0.03).shade(GUNMETAL.light);
      brush
        .dome(0, -0.05, 0.34, 0.36)
        .shade(flashing ? color : GUNMETAL.mid)
        .stroke(GUNMETAL.light, 0.03);
      brush
        .polygon(-0.36, -0.05, 0.36, -0.05, 0.45, 0.45, -0.45, 0.45)
        .shade(flashing ? color : GUNMETAL.light);
      for (const x of [-0.3, -0.07, 0.16])
        brush.polygon(x, 0.36, x + 0.06, 0.22, x + 0.17, 0.22, x + 0.11, 0.36).fill(color);
    }),
  spitter: (color) =>
    sprite(1, 1, (brush) => {
      brush.oval(0, 0.05, 0.44, 0.3).shade(color).stroke(0x3f6a20, RIM_WIDTH);
      for (const [x, y] of [
        [-0.26, 0.04],
        [-0.1, 0.17],
        [-0.08, -0.03],
      ] as const)
        brush.oval(x, y, 0.05).fill(0x3f6a20, 0.6);
      eye(brush, 0.22, 0.02, 0.09);
    }),
  barnacle: (color) =>
    sprite(1.4, 1.2, (brush) => {
      for (let spine = 1; spine <= 5; spine++) {
        // Five spines fan out at 30, 60, 90, 120 and 150 degrees; 0 and 180 would lie flat along
        // the base.
        const angle = (spine * Math.PI) / 6;
        // The sine is negated because y grows downwards on a canvas.
        const [x, y] = [Math.cos(angle), -Math.sin(angle)];
        // The base corners lie 0.16 to either side of the spine's direction. For the third one, x
        // is 0 and y is -1, which gives a base from -0.16 to 0.16 at height 0.3 and a tip at (0,
        // -0.5).
        brush
          .polygon(0.16 * y, 0.3 - 0.16 * x, 0.62 * x, 0.3 + 0.8 * y, -0.16 * y, 0.3 + 0.16 * x)
          .fill(0x9a3418)
          .stroke(0x7a2410, 0.03);
      }
      // Covers the bases of the spines; its top is at -0.23, so the middle spine sticks out by
      // 0.27.
      brush.dome(0, 0.35, 0.4, 0.58).shade(color).stroke(0x7a2410, RIM_WIDTH);
      for (const x of [-0.2, 0, 0.2]) brush.line(0.4 * x, -0.08, x, 0.32).stroke(0x7a2410, 0.04, 0.7);
      brush.oval(0, -0.08, 0.13, 0.07).fill(0xffd080).stroke(0x7a2410, 0.03);
    }),
  guardian: (color) =>
    sprite(3, 2.6, (brush) => {
      const { rim } = GUARDIAN_SKIN;
      // Only the right-hand horn and fin are spelled out. Their inner corners lie within the body
      // oval, which is painted over them next.
      brush.mirrored('x', () => {
        brush.polygon(0.55, -0.7, 1.05, -1.2, 1.02, -0.4).shade(0x8a2438).stroke(rim, RIM_WIDTH);
        brush.polygon(1.1, -0.4, 1.46, -0.42, 1.24, 0.05).shade(0x8a2438).stroke(rim, RIM_WIDTH);
      });
      brush.oval(0, -0.05, 1.28, 0.86).shade(color).stroke(rim, 0.08);
      // The rim is 0.08 wide and half of it lies inside the body, so a clip that is 0.04 smaller
      // keeps the details off it.
      brush.oval(0, -0.05, 1.24, 0.82).inside(() => {
        // These ovals are taller than the clip, so only their sides show, as curved seams.
        for (const width of [0.55, 0.98]) brush.oval(0, 0, width, 1.05).stroke(rim, 0.05, 0.55);
        brush.oval(0, 0.95, 1.2, 0.45).fill(rim, 0.55);
        for (const x of [-0.5, -0.25, 0, 0.25, 0.5])
          brush.polygon(x - 0.08, 0.53, x + 0.08, 0.53, x, 0.76).fill(PLASMA_COLOR);
      });
      brush.dome(0, -0.42, 0.72, 0.52).fill(PLASMA_COLOR, 0.5).stroke(rim, 0.04, 0.6);
      brush.oval(-0.25, -0.72, 0.18, 0.07, -0.3).fill(WHITE, 0.5);
      brush.oval(0, 0.06, 0.6, 0.34).fill(0x24060e).stroke(rim, 0.06);
    }),
};

function body(kind: EnemyKind): Painting {
  return BODIES[kind](HULK_ENEMY_COLORS[kind]);
}

export const CREATURE_SPRITES = {
  crawler: body('crawler'),
  shielded: body('shielded'),
  flyer: body('flyer'),
  turret: body('turret'),
  spitter: body('spitter'),
  barnacle: body('barnacle'),
  guardian: body('guardian'),
  crawlerFlash: BODIES.crawler(textBright),
  shieldedFlash: BODIES.shielded(textBright),
  flyerFlash: BODIES.flyer(textBright),
  turretFlash: BODIES.turret(textBright),
  spitterFlash: BODIES.spitter(textBright),
  barnacleFlash: BODIES.barnacle(textBright),
  guardianFlash: BODIES.guardian(textBright),
  guardianEnraged: BODIES.guardian(GUARDIAN_SKIN.enraged),
  wing: sprite(1.4, 0.4, (brush) => {
    // The wing fills only the right half, with its root at the centre, so turning the sprite makes
    // it flap from the root.
    brush.oval(0.34, 0, 0.32, 0.13).fill(0xc8a8e0, 0.7);
    brush.line(0, 0, 0.55, 0).stroke(0x5a2a7a, 0.03, 0.6);
  }),
};

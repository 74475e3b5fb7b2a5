/*
 * Builds the portraits of machines from straight-edged plates, rivets, lamps and furnace mouths.
 * Small functions compute the repeated geometry, such as bars, cut-corner boxes and gear teeth, as
 * path strings or ready layers. The entries stack these from back to front and finish with the
 * eyes. Fire has to come after the dark mouth it burns in and before any bars that cross it.
 */
import { around, box, disc, oval, polygon } from '../../drawing/paths';
import { pair, whole } from '../../drawing/symmetry';
import {
  crease,
  eyes,
  fill,
  glow,
  type Layer,
  type Look,
  light,
  limb,
  line,
  look,
  neck,
  pairOfEyes,
  rim,
  rivets,
  shoulders,
  skin,
} from '../marks';

/**
 * Three bars, 5 units apart, are joined into one path. For example, `grille(40, 56, 20)` draws
 * from x 40 to 60 at y 56, 61 and 66, so the plate below needs at least 10 units of room under
 * `y`.
 */
const grille = (x: number, y: number, width: number): Layer =>
  crease([0, 5, 10].map((down) => `M${x} ${y + down}L${x + width} ${y + down}`).join(''), 1.6, 0.4);

/** Fire behind the bars of a furnace mouth. */
const embers = (x: number, width: number, ...rows: readonly number[]): Layer =>
  glow(line(rows.map((y) => `M${x} ${y}L${x + width} ${y}`).join(''), 'accent', 2.6));

/**
 * Walks clockwise from the top edge, cutting `cut` units off each corner. A box at 36, 12 sized 28
 * by 24 with a cut of 6 starts at 42, 12 and goes on to 58, 12 and 64, 18. Keep `cut` at or below
 * half the shorter side, or the edges cross.
 */
const boxHead = (x: number, y: number, w: number, h: number, cut: number): string =>
  polygon([
    [x + cut, y],
    [x + w - cut, y],
    [x + w, y + cut],
    [x + w, y + h - cut],
    [x + w - cut, y + h],
    [x + cut, y + h],
    [x, y + h - cut],
    [x, y + cut],
  ]);

/**
 * Each of the 8 teeth adds four points: root, tip, tip, root, at -14, -8, 8 and 14 degrees around
 * its middle. Roots lie at 0.76 of the radius, so a radius of 13 gives about 9.9. Teeth are 45
 * degrees apart, which leaves a 17 degree valley between them. `flat` removes one level of
 * nesting, turning 8 groups into 32 points and keeping the coordinate pairs whole.
 */
const cog = (x: number, y: number, r: number): string =>
  polygon(
    Array.from({ length: 8 }, (_, tooth) =>
      [
        [-14, r * 0.76],
        [-8, r],
        [8, r],
        [14, r * 0.76],
      ].map(([turn = 0, reach = 0]) => around(x, y, reach, tooth * 45 + turn)),
    ).flat(),
  );

/**
 * The right half of the head. `whole` mirrors it for the plate, while `rim` takes the half as it
 * is, so sharing the constant keeps the highlight on the plate's edge.
 */
const LOADER_EDGE = 'M50 20L68 20L78 30L78 64L68 74L50 74';

/**
 * The fire rows must fit the mouth drawn before them. In `foundry_tender` the mouth covers x 28 to
 * 72 and y 62 to 82, and the embers run from x 34 to 66 at y 69 and 76. The dark bars follow, so
 * the fire shows between them.
 */
export const machines = {
  loader_mech: look(
    skin(whole('M50 92L86 92L98 102L98 130L50 130'), 0.3),
    skin(pair('M70 86L96 84L100 100L94 108L72 102z'), 0.25),
    skin(pair('M84 30L92 30L94 86L84 86z'), 0.25),
    neck(72, 94, 22),
    skin(whole(LOADER_EDGE), 0.42),
    rim(LOADER_EDGE, 0.2, 1.4),
    skin(box(58, 8, 3, 12)),
    light(disc(59.5, 7, 3)),
    crease('M28 36L72 36', 3.6, 0.3),
    rivets([28, 27], [72, 27], [28, 67], [72, 67]),
    grille(40, 56, 20),
    pairOfEyes(10, 45, 4.6, 2),
  ),
  assembler_wasp: look(
    skin(box(48.5, 4, 3, 10)),
    light(disc(50, 4, 2.4)),
    skin(pair('M50 38C70 22 92 22 99 32C94 46 74 56 50 48z'), 0.28),
    skin(oval(50, 62, 10, 14), 0.42),
    crease('M41 58L59 58M41 66L59 66', 2, 0.32),
    skin(whole('M50 74L55 76L51 90L50 90')),
    light(disc(50, 90, 3)),
    skin(boxHead(36, 12, 28, 24, 6), 0.42),
    eyes([[50, 24]], 4, 2.4),
  ),
  assembler_welder: look(
    skin(box(48.5, 8, 3, 14)),
    light(disc(50, 8, 2.6)),
    limb('M24 44L10 58L20 86M76 44L90 58L80 86', 5),
    light(disc(20, 88, 4) + disc(80, 88, 4)),
    skin(boxHead(22, 20, 56, 56, 9), 0.42),
    crease('M30 38L70 38', 3.4, 0.3),
    grille(40, 58, 20),
    pairOfEyes(8, 48, 4, 2.2),
  ),
  foundry_tender: look(
    skin('M22 8L34 8L36 34L20 34zM66 8L78 8L80 34L64 34z', 0.28),
    light(oval(28, 8, 5, 2.4) + oval(72, 8, 5, 2.4)),
    skin(boxHead(8, 30, 84, 60, 12), 0.42),
    fill(box(28, 62, 44, 20, 6), '#1c1008'),
    embers(34, 32, 69, 76),
    crease('M40 63L40 81M50 63L50 81M60 63L60 81', 2.4, 0.7),
    pairOfEyes(12, 52, 4, 2.6),
  ),
  the_assembler: look(
    skin('M20 4L31 4L33 30L18 30zM69 4L80 4L82 30L67 30z', 0.28),
    light(oval(25.5, 4, 4.6, 2.2) + oval(74.5, 4, 4.6, 2.2)),
    skin(cog(87, 60, 13), 0.28),
    skin('M24 18L76 18L92 50L76 98L24 98L8 50z', 0.42),
    skin('M24 27L44 24L44 31L22 37zM76 27L56 24L56 31L78 37z', 0.24),
    skin('M10 50L22 54L20 70L14 66zM4 70L22 76L21 81L3 76z', 0.24),
    fill('M28 68L72 68L68 86L50 90L32 86z', '#1c1008'),
    embers(35, 30, 73, 79, 85),
    rivets([20, 44], [80, 44]),
    eyes(
      [
        [34, 40],
        [50, 36],
        [66, 40],
        [42, 50],
        [58, 50],
      ],
      3,
      2.2,
    ),
  ),
  bound_tomb_guardian: look(
    skin(shoulders(96, 94, 20), 0.3),
    skin(pair('M66 98C80 88 96 94 100 108L96 118C84 118 72 112 66 98z'), 0.25),
    light('M50 104L55 111L50 118L45 111z', 0.7),
    neck(76, 98, 22),
    skin(whole('M50 6L70 6L74 16L72 58L62 80L50 84'), 0.42),
    crease('M50 12L50 80', 1.2, 0.16),
    crease('M28 26L72 26', 3.6, 0.3),
    pairOfEyes(8, 34, 3.4, 1.8),
  ),
  sigil_engine: look(
    skin(whole('M50 94L84 94L94 104L94 130L50 130'), 0.3),
    skin(pair('M68 92L94 88L98 106L74 108z'), 0.25),
    skin(box(16, 14, 68, 74, 10), 0.42),
    glow(
      fill('M50 34L63 52L50 70L37 52z', 'accent', 0.7),
      fill('M28 44L50 52L28 60zM72 44L50 52L72 60z', 'accent', 0.4),
      fill(disc(50, 52, 3), '#eaf4ff'),
    ),
    rivets([24, 80], [76, 80]),
    pairOfEyes(16, 30, 3, 1.8),
  ),
} satisfies Record<string, Look>;

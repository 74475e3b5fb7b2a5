/*
 * Draws the weapon and ammunition icons, most of them upright around x = 50, with wand, arrow and
 * crossed swords leaned over by turned. The blade of the sword is markup built once when the
 * module loads and reused, so it cannot depend on the accent; in both sword icons the accent
 * appears only in the glow. Glows made from one straight stroke are paired with a spacer, since an
 * SVG bounding box ignores stroke width and such a line has no extent across its direction.
 */
import { box, disc, sparkle, star } from '../../drawing/paths';
import { GLINT, TRIM_DARK, TRIM_GOLD } from '../palette';
import { fill, glint, glowLayer, type IconRecord, icon, line, metal, seam, spacer, turned } from '../pen';

/** Shared by the sword and by the crossed swords. */
const LONG_BLADE = [
  metal('M50 4 58 14V62H42V14z'),
  glint('M50 13V56', 4, 0.8),
  metal(box(26, 62, 48, 9, 3)),
  metal(box(45, 71, 10, 15)),
  metal(disc(50, 89.5, 6.5)),
].join('');

/**
 * The leans must match those given to LONG_BLADE in the crossed swords, or the light leaves the
 * blades. No spacer is needed for extent here: two strokes at 45 degrees span both width and
 * height.
 */
const crossedLights = (accent: string): string =>
  [45, -45].map((lean) => turned(lean, line('M50 10V60', accent, 18))).join('');

/**
 * Fits inside the staff's orb, which reaches from y 1 to 41. A separate accent triangle tints its
 * right half.
 */
const CRYSTAL = 'M50 3 63 20 50 38 37 20z';
/**
 * The straight back at x 42 overlaps the shaft, which ends at 43, so no gap shows. The accent
 * strip in the axe repeats the cutting edge from (79, 7) to (79, 69); change both. That edge
 * bulges to x 91, not to the 95 of its handles.
 */
const AXE_BLADE = 'M42 18C56 23 69 18 79 7C95 26 95 50 79 69C69 58 56 53 42 58z';
/**
 * Reaches down to y 40 while the shaft starts at 36, so the later spearhead covers the joint. The
 * accent diamond inside leaves 5 units of metal on either side at y 21.
 */
const SPEARHEAD = 'M50 2 62 21 50 40 38 21z';

/**
 * Stroke widths decide how much glow shows: 26 behind the sword's 16 wide blade leaves 5 on either
 * side. In the wand and the arrow the glow is turned separately from the solid parts, so both
 * angles must be changed together.
 */
export const weapons = {
  dagger: icon('weapon', (accent) => [
    glowLayer(line('M50 18V48', accent, 22), spacer(box(32, 8, 36, 46))),
    metal('M50 5 65 25V54H35V25z'),
    fill('M50 5 50 54H35V25z', GLINT, 0.22),
    fill('M50 14 56 28V50H44V28z', accent, 0.95),
    metal(box(29, 54, 42, 11, 4)),
    glint('M36 58H64', 3, 0.5),
    metal(box(42, 65, 16, 14)),
    metal(disc(50, 86, 8.5)),
  ]),
  sword: icon('weapon', (accent) => [
    glowLayer(line('M50 14V56', accent, 26), spacer(box(34, 4, 32, 58))),
    LONG_BLADE,
  ]),
  swords: icon('weapon', (accent) => [
    glowLayer(crossedLights(accent)),
    turned(45, LONG_BLADE),
    turned(-45, LONG_BLADE),
  ]),
  axe: icon('weapon', (accent) => [
    glowLayer(fill(AXE_BLADE, accent)),
    metal(box(32, 6, 11, 88, 4)),
    metal('M32 28 20 38 32 48z'),
    metal(AXE_BLADE),
    fill('M79 7C95 26 95 50 79 69C76 66 74 64 72 63C82 46 82 30 72 13C74 11 77 9 79 7z', accent, 0.9),
    glint('M47 25Q58 27 67 21', 3.5),
  ]),
  mace: icon('weapon', (accent) => [
    glowLayer(fill(disc(50, 32, 26), accent)),
    metal(box(45, 50, 10, 46, 4)),
    metal(star(50, 32, 8, 30, 19)),
    metal(disc(50, 32, 18)),
    fill(disc(50, 32, 10), accent, 0.85),
    glint('M38 27Q41 20 48 19', 3.5),
    seam('M45 78H55M45 86H55'),
  ]),
  polearm: icon('weapon', (accent) => [
    glowLayer(fill(SPEARHEAD, accent)),
    metal(box(46, 36, 8, 62, 3)),
    metal('M54 36C72 30 84 42 82 66C74 54 64 50 54 52z'),
    glint('M60 39Q74 40 78 54', 3),
    metal(SPEARHEAD),
    fill('M50 9 57 21 50 33 43 21z', accent, 0.9),
  ]),
  bow: icon('weapon', (accent) => [
    glowLayer(line('M16 50H74', accent, 8), spacer(box(12, 38, 66, 24))),
    line('M38 8V92', TRIM_DARK, 3),
    line('M38 8Q84 50 38 92', TRIM_GOLD, 4.5, 0.55),
    glint('M52 24Q68 50 52 76', 2.5, 0.6),
    line('M12 50H76', GLINT, 3.5, 0.7),
    fill('M94 50 74 40V60z', accent),
    line('M22 50 13 42M22 50 13 58', accent, 4, 0.9),
  ]),
  gun: icon('weapon', (accent) => [
    glowLayer(fill(disc(88, 34, 9), accent), fill(box(42, 28, 30, 12), accent)),
    metal('M17 46H43L35 86H10z'),
    metal('M42 46H64V52Q64 62 54 62H40z'),
    metal(box(10, 22, 76, 24, 4)),
    glint('M16 27H80', 3.5, 0.5),
    fill(box(42, 32, 28, 7, 3), accent, 0.9),
    fill(disc(88, 34, 6), accent),
    seam('M17 62H36M15 70H34'),
  ]),
  staff: icon('alchemy', (accent) => [
    glowLayer(fill(disc(50, 21, 21), accent)),
    metal(box(44, 44, 12, 54, 4)),
    glint('M49 52V90', 3, 0.45),
    fill(disc(50, 21, 20), accent, 0.75),
    metal('M32 36Q50 50 68 36L62 50H38z'),
    fill(CRYSTAL, GLINT, 0.95),
    fill('M50 3 62 21 50 39z', accent, 0.55),
  ]),
  wand: icon('alchemy', (accent) => [
    glowLayer(turned(-35, fill(disc(50, 16, 15), accent))),
    glowLayer(fill(sparkle(76, 28, 16), accent)),
    turned(
      -35,
      metal(box(44, 28, 12, 68, 5)),
      seam('M44 42H56M44 82H56'),
      fill(disc(50, 16, 12), accent, 0.95),
      glint('M44 14Q46 9 51 8', 3.5, 0.8),
    ),
    fill(sparkle(76, 28, 16), GLINT, 0.9),
  ]),
  ammo: icon('weapon', (accent) => [
    glowLayer(turned(-45, fill('M50 0 64 28H36z', accent))),
    turned(
      -45,
      metal(box(46, 24, 8, 68, 2)),
      glint('M50 30V66', 3, 0.5),
      metal('M46 66 32 78V100L46 88z'),
      metal('M54 66 68 78V100L54 88z'),
      fill('M50 0 63 28H37z', accent, 0.95),
    ),
  ]),
} satisfies Record<string, IconRecord>;

/*
 * Draws the icons for actions, states and a few objects as lists of SVG strings. Each entry passes
 * an accent key and a function to icon; when the record is drawn, that function receives the
 * colour and returns the layers, which are joined so that later ones cover earlier ones. Accent
 * parts usually appear twice, once blurred in a glow layer and once crisp, and the path constants
 * keep both copies on the same outline. The keys become icon names when the sets are merged, where
 * a name repeated in a later set would replace the one here.
 */
import { box, disc, oval, star } from '../../drawing/paths';
import { GLINT, IVORY, TRIM_DARK, TRIM_GOLD } from '../palette';
import {
  fill,
  glint,
  glowLayer,
  hole,
  type IconRecord,
  icon,
  line,
  metal,
  shape,
  spacer,
  turned,
} from '../pen';

/**
 * Shared by the glow and the solid bolt, so the halo follows any change to the outline.
 */
const BOLT = 'M60 2 18 56H44L36 98 82 40H56z';
/**
 * The right half mirrors the left about x = 50: the control point 24 74 answers to 76 74, and 6 32
 * to 94 32. Move points in pairs to keep the heart even.
 */
const HEART = 'M50 94C24 74 4 56 6 32C8 10 36 4 50 26C64 4 92 10 94 32C96 56 76 74 50 94z';
/**
 * Spans x from 4 to 99 and y from 4 to 94. The crop adds 3 on each side, so parley gets the view
 * box "1 1 101 96"; a point moved outwards makes the whole icon appear smaller.
 */
const DOVE =
  'M4 30C18 34 28 40 36 46C36 26 44 10 62 4C62 20 66 30 72 38C78 30 90 28 94 36L99 42 92 44C90 64 76 78 54 78C46 80 38 88 28 94L30 80C18 82 10 78 6 72C18 70 24 66 28 60C16 54 8 44 4 30z';
/**
 * Two closed triangles, the second starting at x = 46 where the first one ends. Since both are
 * closed, another outline can be appended to the string, as skip does to light its bar together
 * with them.
 */
const CHASE = 'M8 16 46 50 8 84zM46 16 84 50 46 84z';
/**
 * Only the first control point is given; each T mirrors the one before it, so crests and troughs
 * alternate. A quadratic curve reaches half of its control point's offset: WAVE(36) rises to 26
 * and falls to 46. That height also gives the glow layer a box tall enough for its blur without a
 * spacer.
 */
const WAVE = (y: number): string => `M4 ${y}Q16 ${y - 20} 28 ${y}T52 ${y}T76 ${y}T98 ${y - 4}`;
/**
 * Three quarters of a circle of radius 36 around 54 50, clockwise from the top to the left. The
 * gap is the upper left quarter, and the arrowhead in banish sits on the end at 18 50, pointing up
 * into it. Moving the end means moving that triangle too.
 */
const BANISH_ARC = 'M54 14A36 36 0 1 1 18 50';

/**
 * The satisfies clause checks each record yet keeps the exact keys, from which IconName is
 * derived. Within an entry the order matters: in skull the hole of radius 9.5 covers the middle of
 * the accent disc of radius 14 and leaves a lit ring, thicker above because the hole sits 1 lower.
 * In cleaver the glow is a vertical line, whose box has no width without its stroke; the spacer
 * makes it 24 wide, so the filter's 60% margin gives the blur 14.4 units on either side.
 */
export const actions = {
  skull: icon('weapon', (accent) => [
    glowLayer(fill(disc(33, 46, 15) + disc(67, 46, 15), accent)),
    metal('M50 4C80 4 94 22 92 46C91 58 86 66 78 70V94H22V70C14 66 9 58 8 46C6 22 20 4 50 4z'),
    glint('M20 34Q28 14 48 12', 4.5, 0.65),
    fill(disc(33, 46, 14) + disc(67, 46, 14), accent, 0.95),
    hole(disc(33, 47, 9.5) + disc(67, 47, 9.5)),
    hole('M50 58 57 72H43z'),
    line('M36 80V92M50 80V92M64 80V92', TRIM_GOLD, 4.5, 0.8),
  ]),
  cleaver: icon('weapon', (accent) => [
    glowLayer(line('M18 10V62', accent, 14), spacer(box(8, 4, 24, 62))),
    metal(box(62, 54, 16, 44, 5)),
    fill(disc(70, 68, 2.5) + disc(70, 84, 2.5), TRIM_GOLD),
    metal('M16 4H78Q86 4 86 12V60H24Q14 60 14 48z'),
    fill('M16 4H26V60H24Q12 60 12 46V10z', accent, 0.95),
    glint('M34 11H74', 4, 0.55),
    hole(disc(70, 24, 7.5)),
  ]),
  warning: icon('weapon', (accent) => [
    glowLayer(fill('M50 4 98 92H2z', accent)),
    metal('M50 6 96 92H4z'),
    line('M50 18 86 85H14z', accent, 5, 0.85),
    fill('M43 38H57L54 62H46z', accent),
    fill(disc(50, 73, 6), accent),
  ]),
  terminal: icon('ship', (accent) => [
    metal(box(2, 8, 96, 66, 6)),
    glowLayer(fill(box(12, 18, 76, 46), accent)),
    hole(box(10, 16, 80, 50, 3)),
    fill(box(10, 16, 80, 50, 3), accent, 0.3),
    line('M20 28 34 41 20 54', GLINT, 7),
    line('M44 54H66', accent, 7),
    metal(box(42, 74, 16, 10)),
    metal(box(24, 84, 52, 11, 3)),
  ]),
  climb: icon('ship', (accent) => [
    glowLayer(fill('M74 34 90 62H58z', accent)),
    metal('M74 34 100 90H44z'),
    fill('M74 34 87 62 80 58 74 66 68 58 61 62z', accent),
    metal('M38 8 76 90H0z'),
    fill('M38 8 54 42 45 36 38 48 30 36 22 42z', GLINT, 0.9),
  ]),
  swim: icon('gem', (accent) => [
    glowLayer(line(WAVE(36), accent, 12)),
    line(WAVE(36), accent, 13),
    line(WAVE(72), accent, 13, 0.45),
  ]),
  campfire: icon('consumable', (accent) => [
    glowLayer(
      fill(
        'M50 2C54 20 78 32 76 56C74 74 62 78 50 78C38 78 26 74 24 56C24 42 34 38 36 24C44 28 50 20 50 2z',
        accent,
      ),
    ),
    fill(
      'M50 2C54 20 78 32 76 56C74 74 62 80 50 80C38 80 26 74 24 56C24 42 34 38 36 24C44 28 50 20 50 2z',
      accent,
    ),
    fill('M51 34C54 46 64 50 62 62C61 72 56 76 50 76C44 76 38 72 38 62C38 52 48 48 51 34z', GLINT, 0.85),
    line('M10 74 88 94M90 74 12 94', IVORY, 11),
    line('M12 77 30 82M88 77 70 82', TRIM_DARK, 3, 0.8),
  ]),
  music: icon('gold', (accent) => [
    glowLayer(fill(oval(30, 80, 24, 15), accent)),
    metal('M42 2H54C58 24 90 26 80 64C76 46 66 40 54 38V80H42z'),
    glint('M48 8V66', 4, 0.6),
    `<g transform="rotate(-14 32 79)">${fill(oval(32, 79, 23, 15), accent)}${glint('M18 76Q22 69 32 69', 4, 0.7)}</g>`,
  ]),
  vessel: icon('ship', (accent) => [
    glowLayer(fill(oval(50, 90, 14, 9), accent)),
    metal('M34 44 4 78V92L36 80zM66 44 96 78V92L64 80z'),
    fill(oval(50, 88, 10, 9), accent),
    metal('M50 2C66 16 70 40 68 86H32C30 40 34 16 50 2z'),
    glowLayer(fill(oval(50, 36, 11, 17), accent)),
    fill(oval(50, 36, 8.5, 14), accent),
    glint('M38 54V80', 3, 0.5),
  ]),
  flee: icon('gold', (accent) => [
    glowLayer(fill(disc(66, 15, 14), accent)),
    line('M57 36 44 60 62 72 56 94M44 60 34 78 14 80M57 36 72 50 90 46M57 36 38 34 26 48', GLINT, 11, 0.62),
    fill(disc(66, 15, 12), accent),
    line('M4 30H22M2 62H18', accent, 5, 0.85),
  ]),
  bolt: icon('ship', (accent) => [
    glowLayer(fill(BOLT, accent)),
    fill(BOLT, accent, 0.95),
    glint('M54 14 30 50', 5, 0.95),
  ]),
  skip: icon('gold', (accent) => [
    glowLayer(fill(CHASE + box(84, 16, 10, 68), accent)),
    fill(CHASE, accent),
    fill(box(84, 16, 11, 68, 2), accent),
  ]),
  initiative: icon('ship', (accent) => [
    metal(box(4, 68, 24, 26, 2) + box(38, 52, 24, 42, 2) + box(72, 38, 24, 56, 2)),
    glint('M9 73H23M43 57H57M77 43H91', 4, 0.7),
    glowLayer(fill('M84 2 98 28H70z', accent)),
    fill('M84 2 100 30H68z', accent),
  ]),
  parley: icon('gold', (accent) => [
    glowLayer(fill(DOVE, accent)),
    fill(DOVE, accent, 0.95),
    line('M38 50C48 56 60 52 66 42', TRIM_DARK, 3.5, 0.8),
    fill(disc(85, 37, 3.5), GLINT),
  ]),
  elite: icon('gold', (accent) => [
    glowLayer(fill(star(50, 54, 5, 50, 21), accent)),
    fill(star(50, 54, 5, 50, 21), accent),
    fill('M50 4V54L38.200 37.800z', GLINT, 0.55),
    glint('M22 44 36 42', 4, 0.6),
  ]),
  heart: icon('nature', (accent) => [
    glowLayer(fill(HEART, accent)),
    fill(HEART, accent),
    glint('M18 36Q18 23 30 22', 7, 0.8),
  ]),
  banish: icon('gem', (accent) => [
    line(disc(54, 50, 36), accent, 7, 0.28),
    shape(BANISH_ARC, 'fill="none" stroke="url(#g-metal)" stroke-width="17" stroke-linecap="round"'),
    glowLayer(line(BANISH_ARC, accent, 10)),
    line(BANISH_ARC, accent, 9),
    fill('M18 22 36 54H0z', accent),
  ]),
  die: icon('gold', (accent) => [
    metal(box(6, 6, 88, 88, 18)),
    line(box(12, 12, 76, 76, 13), TRIM_GOLD, 3, 0.45),
    fill(disc(29, 29, 9) + disc(71, 29, 9) + disc(29, 71, 9) + disc(71, 71, 9), TRIM_DARK),
    glowLayer(fill(disc(50, 50, 14), accent)),
    fill(disc(50, 50, 11), accent),
    glint('M45 48Q46 44 50 44', 3, 0.9),
  ]),
  tools: icon('gold', (accent) => [
    glowLayer(fill(disc(50, 50, 19), accent)),
    turned(
      -45,
      metal('M41 34C29 28 28 14 40 7V20L50 26 60 20V7C72 14 71 28 59 34V86Q59 94 50 94T41 86z'),
      glint('M47 40V84', 4, 0.55),
    ),
    turned(
      45,
      metal(box(44, 26, 12, 68, 4)),
      metal('M28 9H66L76 18V30H28z'),
      glint('M33 15H64', 4.5, 0.7),
      line('M44 76H56M44 86H56', TRIM_GOLD, 4, 0.7),
    ),
    fill(disc(50, 50, 8), accent),
  ]),
} satisfies Record<string, IconRecord>;

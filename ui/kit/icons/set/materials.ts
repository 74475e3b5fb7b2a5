/*
 * Draws the icons for crafting materials, again as lists of pieces painted from back to front.
 * Stone, rod, fastener, wood, hide and bone ignore the accent colour and have no glow, so they
 * look the same whatever accent is passed. The ingot takes the accent for its top faces but has no
 * glow either. Rod, wood and bone are drawn lying flat and then turned as a group, so their
 * coordinates are those before the turn. Outlines needed by more than one piece are constants,
 * which keeps a glow, a metal base and a tint exactly on top of each other.
 */
import { box, disc, oval, sparkle } from '../../drawing/paths';
import { GLINT, IVORY, METAL_TOP, TRIM_DARK, TRIM_GOLD } from '../palette';
import {
  fill,
  fitting,
  glint,
  glowLayer,
  type IconRecord,
  icon,
  line,
  metal,
  seam,
  spacer,
  turned,
} from '../pen';

/**
 * Two open zigzags, one on each side of the ore's front seam, and both starting just below the
 * edge of the light top facet. They are stroked three times: 9 wide for the glow, 7 in the accent
 * and 3 in gold. The last two leave (7 - 3) / 2 = 2 units of accent visible on either side of the
 * gold, so the widths must keep falling in that order.
 */
const ORE_VEINS = 'M32 52 44 60 42 76M62 42 68 58 82 62';
/**
 * The base at (48, 56) lies within the 6 unit wide stem, which passes x 49.6 or so at that height.
 * Moving the base left would leave a gap between leaf and stem. The same path serves the glow, the
 * metal and the tint.
 */
const LEAF_LEFT = 'M48 56C24 58 10 44 8 20C34 20 48 34 48 56z';
/**
 * Starts at (52, 42), exactly where the stem's curve ends, so the two points must move together.
 * This leaf joins 14 units higher than the left one.
 */
const LEAF_RIGHT = 'M52 42C54 20 70 8 92 8C92 32 76 44 52 42z';
/**
 * Mirrored about x = 50: each point has a partner at 100 - x, such as (82, 8) and (18, 8), and the
 * curve handles are paired in the same way. Change both halves together, because the gold line
 * down the middle and the dark side strokes are symmetrical too. The waist is narrowest at y 50,
 * from x 24 to 76.
 */
const PELT =
  'M42 12 50 4 58 12C62 20 70 18 82 8L96 22C84 34 76 40 76 50C76 60 84 68 96 78L82 94C72 84 64 80 58 86L50 97 42 86C36 80 28 84 18 94L4 78C16 68 24 60 24 50C24 40 16 34 4 22L18 8C30 18 38 20 42 12z';
/**
 * Mirrored about y = 50, with a neck 8 units high at x 70 where the tail begins. The fin is listed
 * before the body and its feet, at (36, 34) and (60, 40), lie inside this outline, so the body
 * hides the join. Raising the tail or lowering the back could expose them.
 */
const FISH_BODY = 'M6 50C20 26 48 22 70 46L94 26Q88 50 94 74L70 54C48 78 20 74 6 50z';

/**
 * Several entries repeat coordinates that must stay equal. The ingot's front, side and top faces
 * meet in one corner, (72, 66) on the lower bar and (66, 24) on the upper one, and a difference
 * would open a crack. The crustacean's legs are one path written twice, 7 wide and then 2 wide.
 * The cloth's glow is an almost flat stroke, so a spacer from y 68 to 90 goes with it; the stroke
 * itself covers only about 75 to 85.
 */
export const materials = {
  ore: icon('material', (accent) => [
    glowLayer(line(ORE_VEINS, accent, 9)),
    metal('M28 18 62 8 90 32 94 66 70 90 26 92 6 66 12 36z'),
    fill('M28 18 62 8 90 32 58 38 12 36z', GLINT, 0.28),
    seam('M58 38 50 92M12 36 58 38 94 66'),
    line(ORE_VEINS, accent, 7),
    line(ORE_VEINS, TRIM_GOLD, 3),
  ]),
  stone: icon('material', () => [
    metal('M6 64C2 44 20 34 30 20C44 4 72 10 82 28C92 40 100 56 94 72C86 92 60 88 42 90C22 92 10 82 6 64z'),
    fill('M14 58C16 44 30 38 36 26C44 16 60 18 66 26C52 34 50 46 36 50C26 52 20 54 14 58z', GLINT, 0.42),
    line('M70 34 60 50 70 62 62 78M60 50 48 58', TRIM_DARK, 4.5, 0.9),
  ]),
  dust: icon('gold', (accent) => [
    glowLayer(fill(sparkle(50, 24, 22), accent)),
    metal('M4 90C20 84 28 58 48 56C66 54 76 82 96 90z'),
    fill('M26 78C32 68 40 60 48 60C56 60 62 68 66 74C52 68 40 70 26 78z', accent, 0.8),
    fill(sparkle(50, 25, 22), accent),
    fill(sparkle(50, 25, 11), GLINT, 0.9),
    fill(disc(20, 46, 5) + disc(80, 44, 5), accent, 0.9),
  ]),
  salt: icon('gem', (accent) => [
    glowLayer(fill('M30 10 46 20 50 88H28L14 32zM70 24 86 42 77 88H54z', accent)),
    metal('M30 6 50 18 54 94H26L10 32z'),
    metal('M70 22 90 42 80 94H52L56 36z'),
    fill('M30 6 34 34 40 94H26L10 32z', accent, 0.9),
    fill('M70 22 90 42 80 94H68L72 46z', accent, 0.7),
    glint('M32 10 46 19 49 50M70 26 60 39', 3.5, 0.75),
  ]),
  gem: icon('gem', (accent) => [
    glowLayer(fill('M50 12 94 38 50 94 6 38z', accent)),
    metal('M26 12H74L96 38 50 94 4 38z'),
    fill('M28 16H72L90 38H10z', accent),
    fill('M12 42H34L48 86z', accent, 0.85),
    fill('M38 42H62L50 88z', accent, 0.6),
    fill('M66 42H88L52 86z', accent, 0.4),
    fill('M30 18H46L34 36H16z', GLINT, 0.7),
  ]),
  ingot: icon('material', (accent) => [
    metal('M2 94 10 66H72L80 94z'),
    metal('M72 66 88 52 98 78 80 94z'),
    fill('M10 66 26 52H88L72 66z', accent),
    fill('M10 66 26 52H88L72 66z', GLINT, 0.25),
    metal('M18 52 25 24H66L73 52z'),
    metal('M66 24 80 10 89 36 73 52z'),
    fill('M25 24 39 10H80L66 24z', accent),
    fill('M25 24 39 10H80L66 24z', GLINT, 0.4),
    glint('M28 28H63M13 70H69', 3, 0.5),
  ]),
  rod: icon('material', () => [
    turned(
      -40,
      metal(box(2, 39, 96, 22, 11)),
      glint('M14 45H74', 5, 0.65),
      fill(box(82, 39, 16, 22, 8), TRIM_DARK),
      seam('M20 39V61'),
    ),
  ]),
  fastener: icon('material', () => [
    metal('M22 6H78L84 18 78 30H22L16 18z'),
    glint('M26 12H74', 4, 0.6),
    metal('M36 30H64V78L50 96 36 78z'),
    line('M34 46 66 40M34 60 66 54M34 74 66 68', TRIM_GOLD, 5, 0.8),
  ]),
  glass: icon('gem', (accent) => [
    glowLayer(fill('M20 12 92 6 82 84 8 94z', accent)),
    metal('M18 10 94 4 84 86 6 96z'),
    fill('M24 17 86 12 78 80 14 88z', accent, 0.6),
    glint('M34 72 66 22M52 74 72 44', 6, 0.8),
  ]),
  wood: icon('material', () => [
    turned(
      -30,
      metal('M12 32H84V68H12Q2 50 12 32z'),
      line('M20 44H60M28 57H68', TRIM_DARK, 4, 0.9),
      glint('M16 37H70', 3, 0.4),
      fill(oval(84, 50, 12, 18), TRIM_DARK),
      line(oval(84, 50, 6.5, 11), TRIM_GOLD, 2.5, 0.7),
      fill(disc(84, 50, 3.5), TRIM_GOLD),
    ),
  ]),
  herb: icon('nature', (accent) => [
    glowLayer(fill(LEAF_LEFT, accent), fill(LEAF_RIGHT, accent)),
    line('M50 96Q46 68 52 42', TRIM_DARK, 6),
    metal(LEAF_LEFT),
    metal(LEAF_RIGHT),
    fill(LEAF_LEFT, accent, 0.85),
    fill(LEAF_RIGHT, accent, 0.85),
    glint('M18 28Q34 36 46 54M84 14Q66 24 55 40', 3, 0.55),
  ]),
  cloth: icon('gold', (accent) => [
    metal('M8 20Q8 10 20 10H80Q92 10 92 20V30H92V86Q70 96 50 86T20 88V32Q8 30 8 20z'),
    glint('M22 17H78', 5, 0.5),
    seam('M20 30H92'),
    line('M38 36V74M58 36V74M76 36V74', TRIM_DARK, 3.5, 0.8),
    glowLayer(line('M20 82Q36 78 50 80T92 80', accent, 9), spacer(box(20, 68, 72, 22))),
    line('M20 82Q36 76 50 80T92 80', accent, 7, 0.95),
  ]),
  hide: icon('material', () => [
    metal(PELT),
    fill(PELT, GLINT, 0.14),
    line('M50 24V82', TRIM_GOLD, 3.5, 0.75),
    line('M40 36Q28 34 18 24M60 36Q72 34 82 24M40 66Q28 70 20 82M60 66Q72 70 80 82', TRIM_DARK, 4.5, 0.95),
  ]),
  fat: icon('cream', (accent) => [
    glowLayer(fill(oval(50, 60, 40, 26), accent)),
    metal('M8 70C4 50 22 48 28 36C36 18 60 18 68 34C74 46 96 46 93 68C90 86 70 88 50 88S12 88 8 70z'),
    fill(
      'M16 68C14 56 30 52 36 40C42 28 56 28 62 40C68 52 86 54 85 66C84 78 68 80 50 80S18 80 16 68z',
      accent,
      0.85,
    ),
    glint('M40 44Q46 34 54 38', 5, 0.9),
  ]),
  bone: icon('cream', () => [
    turned(
      -35,
      fill(
        'M24 42H76C74 30 88 26 94 36C96 42 92 46 90 50C92 54 96 58 94 64C88 74 74 70 76 58H24C26 70 12 74 6 64C4 58 8 54 10 50C8 46 4 42 6 36C12 26 26 30 24 42z',
        IVORY,
      ),
      line('M30 54H72', TRIM_DARK, 3, 0.6),
    ),
  ]),
  feather: icon('gold', (accent) => [
    glowLayer(fill('M92 6C74 6 56 16 46 32L66 48C82 38 92 24 92 6z', accent)),
    metal('M94 4C60 4 30 24 22 62L18 78 32 74 44 74 42 66 58 64 54 56 72 50C88 38 94 22 94 4z'),
    fill('M94 4C74 4 58 12 48 24L68 44C84 34 94 22 94 4z', accent, 0.85),
    line('M6 96Q36 56 80 18', GLINT, 4, 0.75),
    glint('M28 56Q34 40 44 30', 3, 0.4),
  ]),
  fish: icon('gem', (accent) => [
    glowLayer(fill(disc(24, 46, 11), accent)),
    metal('M36 34Q46 14 62 18L60 40z'),
    metal(FISH_BODY),
    fill('M16 56C30 70 50 68 68 54C50 58 30 60 16 56z', accent, 0.75),
    line('M38 34Q46 50 38 66', TRIM_GOLD, 4, 0.7),
    fill(disc(24, 46, 5.5), accent),
    glint('M30 32Q46 28 62 42M78 44 88 36', 3.5, 0.5),
  ]),
  crustacean: icon('consumable', (accent) => [
    glowLayer(fill(oval(50, 62, 28, 20), accent)),
    line('M24 66 6 76M26 76 12 90M76 66 94 76M74 76 88 90', METAL_TOP, 7),
    line('M24 66 6 76M26 76 12 90M76 66 94 76M74 76 88 90', TRIM_GOLD, 2, 0.6),
    metal('M28 52 16 42C2 34 4 14 20 8L20 24 32 14C38 28 30 38 24 40L36 50z'),
    metal('M72 52 84 42C98 34 96 14 80 8L80 24 68 14C62 28 70 38 76 40L64 50z'),
    fitting(disc(40, 40, 6) + disc(60, 40, 6)),
    fill(disc(40, 39, 3.5) + disc(60, 39, 3.5), GLINT),
    fill(oval(50, 63, 28, 19), accent, 0.95),
    glint('M32 58Q40 50 52 50', 4, 0.5),
  ]),
} satisfies Record<string, IconRecord>;

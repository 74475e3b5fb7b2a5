/*
 * Draws the icons for consumables, quest things, ship parts, cards and the crate as stacks of SVG
 * markup on a field of about 100 by 100 units. Each entry names a kind and gives a function that
 * receives the accent colour and returns the pieces from back to front, so a piece hides whatever
 * it overlaps earlier in the list. Shape helpers return path data, which is why several shapes can
 * be joined with + and painted in one call. In each icon the glow comes before the solid accent
 * shape it belongs to, so the glow cannot wash over that shape.
 */
import { around, box, disc, oval, polygon } from '../../drawing/paths';
import { GLINT, IVORY, TRIM_DARK, TRIM_GOLD } from '../palette';
import { fill, fitting, glint, glowLayer, type IconRecord, icon, line, metal } from '../pen';

/**
 * Twelve pins in one path: three along each side of the chip. For at = 32 and end = 2 the first
 * box covers x 2 to 20 and y 27 to 37, and the second is the same pin with x and y swapped. The
 * chip's plate starts at 16 and is listed later, so it covers the inner 4 units and the pins seem
 * to come out from under it.
 */
const PINS = [32, 50, 68]
  .map((at) => [2, 80].map((end) => box(end, at - 5, 18, 10, 2) + box(at - 5, end, 10, 18, 2)).join(''))
  .join('');
/** Both jaws bite toward the plate in the middle. */
const JAW_TEETH = [-64, -32, 0, 32, 64, 116, 148, 180, 212, 244]
  .map((at) => polygon([around(50, 50, 36, at - 13), around(50, 50, 20, at), around(50, 50, 36, at + 13)]))
  .join('');
/**
 * Three open strokes that cross at (50, 50), so the path suits line and not fill. The scroll
 * strokes it twice, 9 wide for the glow and 6.5 wide on top. It ends at y 30 and 70, clear of the
 * rollers, whose inner edges are at 20 and 80.
 */
const RUNE = 'M50 30V70M33 40 67 60M67 40 33 60';
/**
 * Only the glow of the medical case uses this outline, with arms 18 units wide. The solid cross on
 * top is a separate path with arms 20 wide, so a change of size or position has to be made in
 * both.
 */
const CROSS = 'M41 26H59V41H74V59H59V74H41V59H26V41H41z';

/**
 * The satisfies clause checks every entry but keeps the exact keys in the type, which a Record
 * annotation would widen to any string. Order matters most in the trap: its teeth have their bases
 * at radius 36, and the jaws, whose inner edge is at about 33, come later and cover them. The jaws
 * stop at y 46 and 54, and the two side discs, 8 in radius, bridge that gap of 8.
 */
export const goods = {
  food: icon('consumable', (accent) => [
    glowLayer(fill(disc(40, 40, 32), accent)),
    fill('M58 66 66 58 82 74C90 70 98 78 93 85C98 92 90 98 84 94C78 98 70 90 74 82z', IVORY),
    fill(
      'M8 38C8 18 24 6 42 8C62 10 74 26 72 44C71 54 68 60 62 66C50 72 34 72 22 64C12 58 8 48 8 38z',
      accent,
    ),
    fill('M72 44C71 54 68 60 62 66C50 72 34 72 22 64C40 64 60 60 72 44z', TRIM_DARK, 0.7),
    glint('M20 34Q24 20 38 18', 6, 0.8),
  ]),
  drink: icon('consumable', (accent) => [
    line('M66 38H80Q90 38 90 48V58Q90 68 80 68H66', TRIM_GOLD, 8, 0.75),
    metal('M12 16H70L66 94H16z'),
    glowLayer(fill(box(20, 36, 42, 50), accent)),
    fill('M18 34H64L61 88H21z', accent, 0.9),
    fill(
      'M10 30C6 18 18 10 26 14C32 4 48 4 52 12C62 6 76 14 72 28C68 38 58 34 54 32C46 42 36 36 32 34C24 40 14 38 10 30z',
      GLINT,
      0.92,
    ),
  ]),
  medical: icon('nature', (accent) => [
    metal(box(8, 14, 84, 76, 14)),
    line('M36 14V6H64V14', TRIM_GOLD, 5, 0.7),
    glowLayer(fill(CROSS, accent)),
    fill('M40 28H60V42H74V62H60V76H40V62H26V42H40z', accent),
  ]),
  alchemy: icon('alchemy', (accent) => [
    metal('M38 20H62V40L86 78Q92 94 76 94H24Q8 94 14 78L38 40z'),
    glowLayer(fill('M28 62H72L82 80Q86 90 76 90H24Q14 90 18 80z', accent)),
    fill('M29 60H71L82 80Q86 90 76 90H24Q14 90 18 80z', accent, 0.95),
    glint('M31 61H69', 4, 0.85),
    glint('M44 26V42L36 54', 3.5, 0.6),
    fill(box(34, 4, 32, 16, 4), TRIM_DARK),
    fill(disc(40, 77, 4) + disc(58, 72, 3), GLINT, 0.6),
  ]),
  scroll: icon('enchant', (accent) => [
    metal(box(18, 14, 64, 72)),
    metal(box(6, 4, 88, 16, 7)),
    metal(box(6, 80, 88, 16, 7)),
    glint('M14 10H86M14 86H86', 3, 0.5),
    glowLayer(line(RUNE, accent, 9)),
    line(RUNE, accent, 6.5),
  ]),
  cybernetic: icon('ship', (accent) => [
    fill(PINS, TRIM_GOLD, 0.85),
    metal(box(16, 16, 68, 68, 6)),
    glowLayer(fill(box(32, 32, 36, 36), accent)),
    line(box(28, 28, 44, 44, 4), TRIM_GOLD, 2.5, 0.6),
    fill(box(36, 36, 28, 28, 4), accent, 0.95),
    fill(disc(24, 24, 3), GLINT, 0.8),
  ]),
  trap: icon('gold', (accent) => [
    glowLayer(fill(disc(50, 50, 14), accent)),
    fill(JAW_TEETH, GLINT, 0.8),
    metal('M4 46C6 20 24 4 50 4C76 4 94 20 96 46H83C80 28 68 17 50 17C32 17 20 28 17 46z'),
    metal('M4 54C6 80 24 96 50 96C76 96 94 80 96 54H83C80 72 68 83 50 83C32 83 20 72 17 54z'),
    fill(disc(9, 50, 8) + disc(91, 50, 8), TRIM_DARK),
    glint('M14 34Q24 14 46 10', 3.5, 0.55),
    fill(disc(50, 50, 10), accent),
    glint('M45 48Q46 44 50 44', 3, 0.85),
  ]),
  quest: icon('gold', (accent) => [
    glowLayer(fill('M50 2 92 50 50 98 8 50z', accent)),
    metal('M50 4 90 50 50 96 10 50z'),
    line('M50 14 81 50 50 86 19 50z', TRIM_GOLD, 3.5, 0.75),
    fill('M43 26H57L54 56H46z', accent),
    fill(disc(50, 67, 6), accent),
  ]),
  artifact: icon('enchant', (accent) => [
    line('M26 34C6 34 8 58 22 62M74 34C94 34 92 58 78 62', TRIM_GOLD, 6, 0.7),
    metal('M34 18H66L64 28C86 38 88 62 70 78L66 84H34L30 78C12 62 14 38 36 28z'),
    metal(box(26, 6, 48, 13, 4)),
    metal(box(30, 84, 40, 11, 3)),
    glint('M32 12H66', 3.5, 0.6),
    glowLayer(fill('M44 36H56V48H68V60H56V74H44V60H32V48H44z', accent)),
    fill('M45 38H55V49H67V59H55V73H45V59H33V49H45z', accent),
  ]),
  shippart: icon('ship', (accent) => [
    metal('M14 8H86V56L74 66H26L14 56z'),
    line('M26 22H74M26 34H74M26 46H74', TRIM_GOLD, 4.5, 0.65),
    metal(box(2, 18, 12, 26, 3) + box(86, 18, 12, 26, 3)),
    glowLayer(fill(oval(50, 76, 28, 16), accent)),
    metal(oval(50, 76, 30, 17)),
    line(oval(50, 76, 21, 10), accent, 7),
  ]),
  card: icon('ship', (accent) => [
    metal(box(16, 4, 68, 92, 8)),
    line(box(22, 10, 56, 80, 5), TRIM_GOLD, 2.5, 0.5),
    glowLayer(fill('M32 68C32 44 46 32 66 26C60 40 62 56 70 68z', accent)),
    fill('M32 68C32 44 46 32 66 26C60 40 62 56 70 68z', accent, 0.95),
    fill('M30 16 36 23 30 30 24 23zM70 70 76 77 70 84 64 77z', GLINT, 0.85),
  ]),
  crate: icon('material', (accent) => [
    metal(box(8, 10, 84, 80, 4)),
    line('M12 28 88 72M88 28 12 72', TRIM_DARK, 6, 0.75),
    fitting(box(8, 16, 84, 12) + box(8, 72, 84, 12)),
    glint('M14 20H86M14 76H86', 3, 0.5),
    glowLayer(fill(box(32, 39, 36, 22), accent)),
    fill(box(32, 39, 36, 22, 2), accent),
    line('M39 47H61M39 54H53', GLINT, 3, 0.7),
  ]),
} satisfies Record<string, IconRecord>;

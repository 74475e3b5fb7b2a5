/*
 * Paints a whole boss as one sprite, in one of three looks. The look is first reduced to a body
 * colour, a light colour and whether the eye is open; the body, with the features of that boss,
 * and then the eye are painted from these.
 */
import { figure } from '../../../../frame/draw/brush';
import type { Painting } from '../../../../frame/draw/spriteSheet';
import { BLACK, darken, mixColor, WHITE } from '../../../../frame/palette';
import type { InvaderBossDef } from '../../tables/bosses';
import { MAW_COLOR } from '../colors';
import { BOSS_EYE_LINE, BOSS_FEATURES, type BossPainter, inCells } from './bossFeatures';
import { body } from './props';

export type BossLook = 'open' | 'shut' | 'struck';

const SHUT_COLOR = 0x5a5a72;
/** Room around the body for horns and blades, in cells. */
const MARGIN = 0.5;

/**
 * Works from back to front: limbs, body, grooves, face. The body outline already spans both
 * halves, so it is not mirrored.
 */
function paintBody(boss: BossPainter, def: InvaderBossDef): void {
  const { brush, color } = boss;
  const features = BOSS_FEATURES.get(def);
  for (const limb of features?.limbs ?? []) {
    brush.mirrored('x', () => body(brush.polygon(...inCells(boss, limb)), darken(color, 0.25)));
  }
  body(brush.polygon(...inCells(boss, [0, 0, 0.5, 0.32, 0.36, 0.9, -0.36, 0.9, -0.5, 0.32])), color, 0.06);
  for (const x of [-0.25, 0, 0.25])
    brush.line(...inCells(boss, [x, 0.18, x, 0.88])).stroke(BLACK, 0.04, 0.25);
  brush.mirrored('x', () => features?.face(boss));
}

function paintEye({ brush, h, light }: BossPainter, open: boolean): void {
  const y = BOSS_EYE_LINE * h;
  const [top, bottom] = [y - 0.38, y + 0.38];
  brush.polygon(-0.72, y, -0.3, top, 0.3, top, 0.72, y, 0.3, bottom, -0.3, bottom).fill(MAW_COLOR);
  if (open) {
    brush.oval(0, y, 0.26).fill(light);
    brush.oval(0, y, 0.12).fill(MAW_COLOR);
  } else {
    brush.box(-0.5, y - 0.12, 1, 0.24).fill(SHUT_COLOR);
    brush.box(-0.5, y - 0.12, 1, 0.06).fill(WHITE, 0.25);
  }
}

export function bossFigure(cell: number, def: InvaderBossDef, look: BossLook): Painting {
  const { wCells: w, hCells: h } = def;
  const color = { open: def.color, shut: mixColor(def.color, SHUT_COLOR, 0.55), struck: WHITE }[look];
  // A struck boss keeps its eye open and lit; just its body turns white.
  const open = look !== 'shut';
  return figure(w + 2 * MARGIN, h + 2 * MARGIN, cell, (brush) => {
    const boss = { brush, w, h, color, light: open ? def.eye : SHUT_COLOR };
    // The brush starts at the middle of the sprite, but the outlines count from the body's top
    // edge.
    brush.context.translate(0, -h / 2);
    paintBody(boss, def);
    paintEye(boss, open);
  });
}

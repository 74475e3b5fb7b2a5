import { mixColor } from '../../../frame/palette';
import { grilleWarmth, isHotGrille } from '../rules/platforms';
import type { VentwaySim } from '../rules/sim';
import type { Platform, PlatformKind } from '../rules/types';
import { PLATE } from '../tables';
import { COLORS } from './colors';
import { inWindow, wrapShift } from './layout';
import type { SpriteName, VentwayPen } from './sprites';

/** Draws a plate around a point of the window. */
type Painter = (pen: VentwayPen, x: number, y: number, plat: Platform, clock: number) => void;

const HINGE_ANGLE = 0.22;
const POST = { w: 5, overhang: 4 } as const;

function still(name: SpriteName): Painter {
  return (pen, x, y) => pen.sprite(name, x, y);
}

const paintGrille: Painter = (pen, x, y, plat, clock) => {
  const hot = isHotGrille(plat, clock);
  const warmth = grilleWarmth(plat, clock);
  const color = hot ? COLORS.grilleHot : mixColor(COLORS.grilleCold, COLORS.grilleHot, warmth);
  pen.sprite(hot ? 'hotGrille' : 'coldGrille', x, y);
  pen.sprite('grilleRim', x, y, { tint: color });

  const [left, right] = [x - PLATE.w / 2, x + PLATE.w / 2 - POST.w];
  const [postTop, postH] = [y - PLATE.h / 2 - POST.overhang, PLATE.h + 2 * POST.overhang];
  const postAlpha = hot ? 1 : 0.5 + 0.5 * warmth;
  pen.rect(left, postTop, POST.w, postH, color, postAlpha);
  pen.rect(right, postTop, POST.w, postH, color, postAlpha);
  if (warmth === 0) return;
  // The charge creeps in from both posts, and the grille is hot when the two ends meet.
  const charge = (PLATE.w / 2 - POST.w - 1) * warmth;
  pen.rect(left + POST.w, y - 1, charge, 2, color);
  pen.rect(right - charge, y - 1, charge, 2, color);
};

export const VENTWAY_PAINTERS: Readonly<Record<PlatformKind, Painter>> = {
  normal: still('normal'),
  loose: still('loose'),
  moving: still('moving'),
  coil: still('coil'),
  burnout: (pen, x, y, { spent }) => pen.sprite(spent ? 'spentBurnout' : 'burnout', x, y),
  live: paintGrille,
  magnet: still('magnet'),
  hinged: (pen, x, y, { tilt = 1 }) =>
    pen.sprite('hinged', x, y, { scaleX: tilt, rotation: tilt * HINGE_ANGLE }),
};

export function drawPlates(pen: VentwayPen, { plats, camY, clock }: VentwaySim): void {
  for (const plat of plats) {
    const y = plat.y - camY;
    if (!inWindow(y, 2 * PLATE.h)) continue;
    const paint = VENTWAY_PAINTERS[plat.kind];
    const shift = wrapShift(plat.x, PLATE.w);
    paint(pen, plat.x, y, plat, clock);
    if (shift) paint(pen, plat.x + shift, y, plat, clock);
  }
}

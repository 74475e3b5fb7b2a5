/** What is in the lane: pillars, rocks, motes, the gap guide and the song pulse. */

import { canShatter, pulseRadius } from '../rules/pulse';
import type { CetaWorld } from '../rules/sim';
import type { Drifter, Mote, Pillar } from '../rules/types';
import { CETA_PULSE, CETA_TUNING, LANE_BOTTOM, LANE_HEIGHT, LANE_TOP } from '../tables';
import { CETA_COLORS, type CetaPalette } from './colors';
import { type CetaPen, ROCK_SPAN, rockOf, SLAB_SPAN, slabOf, stoneTint } from './sprites';
import { CETA_RENDER } from './tuning';

/**
 * Built anew for each frame. What goes to `glow` ends up above the whale and the chips, whatever
 * the order of calls, because that pen has its own layer.
 */
export interface LaneFrame {
  readonly pen: CetaPen;
  readonly glow: CetaPen;
  readonly world: CetaWorld;
  readonly pal: CetaPalette;
  /** Pixels per world unit. */
  readonly h: number;
}

const { pillarW } = CETA_TUNING;
const MOTE_RADIUS = LANE_HEIGHT * 0.018;
const GUIDE = { fadeSec: 0.6, dash: 0.025, pitch: 0.05 } as const;

export function drawHazards(frame: LaneFrame): void {
  const { hazards, aspect } = frame.world;
  for (const hazard of hazards) {
    // Hazards may wait far to the right. The margin of two pillar widths lets their glow and edges
    // come in smoothly, and `continue` asks for no order in the list.
    if (hazard.x > aspect + 2 * pillarW) continue;
    if (hazard.type === 'drifter') drawDrifter(frame, hazard);
    else if (hazard.type === 'mote') drawMote(frame, hazard);
    else drawPillar(frame, hazard);
  }
}

function drawPillar(frame: LaneFrame, pillar: Pillar): void {
  drawPiece(frame, pillar, pillar.gapY, LANE_TOP);
  drawPiece(frame, pillar, pillar.gapY + pillar.gapH, LANE_BOTTOM);
}

/** A stack of slabs or plates from the lit lip at the gap to the belt. */
function drawPiece({ pen, glow, pal, h }: LaneFrame, pillar: Pillar, lipY: number, beltY: number): void {
  const width = pillarW * h;
  // `pillar.x` is the left edge, while stamps take the centre.
  const x = pillar.x * h + width / 2;
  // Keeps the pieces nearly square. If `pillarW` were 0.1, a height of 0.34 would give 3 pieces of
  // about 0.113 each.
  const count = Math.max(1, Math.round(Math.abs(beltY - lipY) / pillarW));
  // Negative for the upper piece, so that rows count from the lip to the belt in both.
  const step = ((beltY - lipY) * h) / count;
  const tint = stoneTint(pal);
  for (let row = 0; row < count; row++) {
    // Adding `beltY` gives the two halves of a pillar different seeds, and both stay the same from
    // frame to frame.
    const name = pillar.hull ? 'plate' : slabOf(pillar.seed + beltY, row);
    // A pixel of overlap hides the seams.
    pen.stamp(name, x, lipY * h + (row + 0.5) * step, SLAB_SPAN * width, Math.abs(step) + 1, tint);
  }
  // Points from the lip into the stone, which keeps the lit strips out of the gap.
  const inward = Math.sign(step);
  pen.rect(x - width / 2, lipY * h, width, inward * 0.14 * width, pal.rockLip, 0.85);
  pen.rect(x - width / 2, lipY * h, width, inward, pal.star, 0.45);
  glow.glow(x, lipY * h, 0.8 * width, pal.rockLip, 0.14);
}

function drawDrifter({ pen, pal, h }: LaneFrame, rock: Drifter): void {
  const [x, y, r] = [rock.x * h, rock.y * h, rock.r * h];
  pen.stamp(rockOf(rock.seed), x, y, ROCK_SPAN * r, ROCK_SPAN * r, stoneTint(pal));
  if (canShatter(rock)) pen.ring(x, y, 1.3 * r, 1, CETA_COLORS.song, 0.18);
}

function drawMote({ pen, glow, world, h }: LaneFrame, mote: Mote): void {
  // A taken mote can still be in the list.
  if (mote.taken) return;
  const [x, y] = [mote.x * h, mote.y * h];
  // Swings between 0.6 and 1 of the full radius; `phase` keeps motes from beating in step.
  const r = MOTE_RADIUS * (0.8 + 0.2 * Math.sin(0.7 * world.swim + mote.phase)) * h;
  pen.disc(x, y, r, CETA_COLORS.song, 0.9);
  pen.disc(x - 0.3 * r, y - 0.3 * r, 0.35 * r, CETA_COLORS.star, 0.9);
  glow.glow(x, y, CETA_RENDER.moteGlowFrac * r, CETA_COLORS.song, 0.55);
}

/** After a pulse, dashes lead to the middle of the next gaps. */
export function drawGuide({ pen, world, pal, h }: LaneFrame): void {
  if (world.guideT <= 0) return;
  // Full until 0.6 seconds are left, then fading: 0.3 seconds give half.
  const alpha = Math.min(1, world.guideT / GUIDE.fadeSec) * CETA_RENDER.guideAlpha;
  const mark = (pillarW * h) / 2;
  for (const { x, gapY, gapH } of world.nextPillars(CETA_PULSE.guidePillars)) {
    // Each row of dashes starts at the player, for the later pillars too.
    for (let from = world.playerX; from < x; from += GUIDE.pitch) {
      pen.rect(from * h, (gapY + gapH / 2) * h - 1, GUIDE.dash * h, 2, pal.accent, 0.6 * alpha);
    }
    // Both marks end at the pillar's front edge and lie just outside the gap, so they don't make
    // it look narrower.
    pen.rect(x * h - mark, gapY * h - 2, mark, 2, pal.accent, alpha);
    pen.rect(x * h - mark, (gapY + gapH) * h, mark, 2, pal.accent, alpha);
  }
}

export function drawPulse({ pen, world, h }: LaneFrame): void {
  // Compared with null, because 0 is the first moment of a pulse.
  if (world.pulseT === null) return;
  const progress = world.pulseT / CETA_PULSE.pulseSec;
  const [x, y, r] = [world.pulseX * h, world.pulseY * h, pulseRadius(world.pulseT) * h];
  const fade = (1 - progress) ** 2;
  pen.ring(x, y, r, Math.max(1.5, 0.006 * h * (1 - 0.6 * progress)), CETA_COLORS.song, 0.8 * fade);
  pen.ring(x, y, 0.72 * r, Math.max(1, 0.003 * h), CETA_COLORS.star, 0.35 * fade);
}

/*
 * Paints the roadside props from simple shapes, given a box already projected to the screen. Each
 * painter works upward from the middle of the base, in fractions of the box, so a prop keeps its
 * form at any distance; minimum widths stop thin parts from vanishing when far off. Parts are
 * painted from back to front, and `alpha` multiplies through all of them so that a prop fades as a
 * whole. Blinking and running lights depend on `t` alone, with no state kept between calls.
 */
import { drawOutline } from '../../../frame/draw/outline';
import { lerp } from '../../../frame/maths';
import { ARCADE_PALETTE, WHITE } from '../../../frame/palette';
import type { PropKind } from '../tables/circuitSpec';
import type { Shapes } from './shapes';

/** World units. */
export const PROP_SIZES: Readonly<Record<PropKind, { readonly w: number; readonly h: number }>> = {
  pylon: { w: 1.2, h: 7.5 },
  sign: { w: 7, h: 6 },
  rock: { w: 5, h: 2.4 },
  stack: { w: 3.6, h: 15 },
  gantry: { w: 5, h: 9.5 },
};

/** A prop on the screen: the middle of its base, and its size in pixels. */
export interface PropBox {
  readonly x: number;
  readonly y: number;
  readonly w: number;
  readonly h: number;
}

export interface PropLight {
  readonly alpha: number;
  readonly accent: number;
  readonly t: number;
  /** Keeps neighbours from blinking together. */
  readonly index: number;
}

const STEEL = { leg: 0x1b1b2a, beam: 0x24243a, post: 0x2a2a4a, stack: 0x20202e, lit: 0x3c3c56 };
const ROCK = { shade: 0x2c2c3a, body: 0x3a3a4a, lit: 0x58586e };
const BEACON = { on: 0xff4444, off: 0x662222 };
const GANTRY_LAMPS = 7;

/**
 * The glow reaches three times the lamp's radius and goes first, beneath the disc.
 */
function drawLamp(on: Shapes, x: number, y: number, r: number, color: number, alpha: number): void {
  on.glow(x, y, 3 * r, 3 * r, color, 0.4 * alpha);
  on.disc(x, y, r, color, alpha);
}

function drawPylon(on: Shapes, { x, y, w, h }: PropBox, { alpha, accent }: PropLight): void {
  on.line(x, y, x, y - h, Math.max(1, 0.3 * w), STEEL.post, alpha);
  drawLamp(on, x, y - h, Math.max(1.4, 0.34 * w), accent, alpha);
}

function drawSign(on: Shapes, { x, y, w, h }: PropBox, { alpha, accent }: PropLight): void {
  const top = y - h;
  const board = 0.42 * h;
  for (const legX of [x - 0.34 * w, x + 0.34 * w]) {
    // The legs stop at the board's lower edge, so they do not show through a faded board.
    on.line(legX, top + board, legX, y, Math.max(1, 0.07 * w), STEEL.leg, alpha);
  }
  on.rect(x - w / 2, top, w, board, ARCADE_PALETTE.panel2, alpha);
  // On a far sign the outline thins with the board: a board 1.5 pixels high gets 0.5, which leaves
  // its middle third uncovered.
  drawOutline(on, x - w / 2, top, w, board, Math.min(1, board / 3), accent, alpha);
  on.rect(x - 0.4 * w, top + 0.3 * board, 0.8 * w, 0.24 * board, accent, 0.8 * alpha);
}

function drawRock(on: Shapes, { x, y, w, h }: PropBox, { alpha }: PropLight): void {
  // Maps fractions of the box to the screen, with `up` growing upward. A negative `up` lies below
  // the base line: -0.1 at a height of 20 is 2 pixels lower, which gives the foot some depth.
  const point = (across: number, up: number) => ({ x: x + across * w, y: y - up * h });
  const [peak, foot] = [point(-0.08, 1), point(0.05, -0.1)];
  on.quad(point(-0.5, 0), point(-0.36, 0.7), peak, foot, ROCK.lit, alpha);
  on.quad(foot, peak, point(0.28, 0.75), point(0.46, 0), ROCK.body, alpha);
  // The small dark boulder comes last because it stands in front of the main rock.
  on.quad(point(0.14, -0.14), point(0.26, 0.42), point(0.48, 0.36), point(0.6, -0.08), ROCK.shade, alpha);
}

function drawStack(on: Shapes, { x, y, w, h }: PropBox, { alpha, accent, t, index }: PropLight): void {
  const top = y - h;
  // The corners go round the outline, from lower left to lower right. The left pair is lighter
  // than the right pair, so the stack looks lit from the left.
  on.vertex(x - 0.5 * w, y, STEEL.lit, alpha);
  on.vertex(x - 0.3 * w, top, STEEL.lit, alpha);
  on.vertex(x + 0.3 * w, top, STEEL.stack, alpha);
  on.vertex(x + 0.5 * w, y, STEEL.stack, alpha);
  on.rect(x - 0.33 * w, top + 0.12 * h, 0.66 * w, 0.03 * h, accent, 0.45 * alpha);
  on.rect(x - 0.38 * w, top + 0.4 * h, 0.76 * w, 0.02 * h, STEEL.leg, alpha);
  // One blink lasts 1 unit of `t`, half of it lit, and an odd `index` shifts it by half. At `t`
  // 0.25, index 4 gives 0.5 and is on, while index 3 gives 1.5 and is off.
  const color = (2 * t + index) % 2 < 1 ? BEACON.on : BEACON.off;
  drawLamp(on, x, top, Math.max(1.2, 0.16 * w), color, alpha);
}

/**
 * The gantry has no entry here, because its painter needs two boxes, one for each leg.
 */
export const PROP_PAINTERS = { pylon: drawPylon, sign: drawSign, rock: drawRock, stack: drawStack };

/** A beam across the road on two legs, with a light that runs along it. */
export function drawGantry(on: Shapes, left: PropBox, right: PropBox, { alpha, accent, t }: PropLight): void {
  const [leftTop, rightTop] = [left.y - left.h, right.y - right.h];
  // This is 14% of the mean leg height: two legs of 50 pixels carry a beam of 7.
  const beam = Math.max(2, 0.07 * (left.h + right.h));
  for (const { x, y, w, h } of [left, right])
    on.line(x, y, x, y - h, Math.max(1.2, 0.1 * w), STEEL.leg, alpha);
  on.vertex(left.x, leftTop, STEEL.lit, alpha);
  on.vertex(right.x, rightTop, STEEL.lit, alpha);
  on.vertex(right.x, rightTop + beam, STEEL.beam, alpha);
  on.vertex(left.x, leftTop + beam, STEEL.beam, alpha);
  for (let lamp = 0; lamp < GANTRY_LAMPS; lamp++) {
    // Lamps sit in the middle of seven equal parts, from 1/14 to 13/14, so none lies on a leg.
    const along = (lamp + 0.5) / GANTRY_LAMPS;
    // At 1.4 beams below the top, a lamp of radius 0.42 beams just touches the beam's underside.
    const [x, y] = [lerp(left.x, right.x, along), lerp(leftTop, rightTop, along) + 1.4 * beam];
    const r = Math.max(1, 0.42 * beam);
    // The light moves on four lamps per unit of `t` and wraps: at `t` 2 it is at 8 % 7 = 1.
    if (lamp === Math.floor(4 * t) % GANTRY_LAMPS) drawLamp(on, x, y, r, WHITE, alpha);
    else on.disc(x, y, r, accent, 0.7 * alpha);
  }
}

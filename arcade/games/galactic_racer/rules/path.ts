/*
 * Turns the corners of a circuit into a closed polyline with round bends and a width factor per
 * point. Each corner gets a circular fillet between its two straights, with a radius raised to a
 * minimum and then shrunk where neighbours compete for a straight. The arcs are sampled into
 * points, and the widths are blended along the running length. Radii must be settled before
 * sampling, since the arc starts depend on them.
 */
import { lerp, wrap } from '../../../frame/maths';
import type { Corner } from '../tables/circuitSpec';
import { cyclic } from './cyclic';

/** A closed polyline (its last point equals its first) with a width factor per point. */
export interface CircuitPath {
  readonly px: readonly number[];
  readonly py: readonly number[];
  readonly pw: readonly number[];
}

interface Straight {
  readonly length: number;
  readonly dx: number;
  readonly dy: number;
}

interface Fillet {
  readonly x: number;
  readonly y: number;
  readonly width: number;
  readonly incoming: Straight;
  readonly outgoing: Straight;
  /** Positive turns right. */
  readonly turn: number;
  radius: number;
}

const EPSILON = 1e-6;
/** In half widths of the road: a tighter corner would fold its inner edge. */
const MIN_RADIUS = 1.35;
/**
 * A full reversal would need an infinite tangent; this cap holds it to about 32 radii.
 */
const MAX_TURN = 0.98 * Math.PI;
const FIT_PASSES = 24;
/** The part of a straight that its two fillets may use up. */
const FIT_SHARE = 0.998;
const ARC_SPACING = 0.9;

/**
 * Straight k leaves corner k, so straight k - 1 enters it. Coinciding corners throw, because a
 * zero length has no direction.
 */
function straightsBetween(corners: readonly Corner[]): Straight[] {
  return corners.map((from, k) => {
    const next = (k + 1) % corners.length;
    const to = cyclic(corners, next);
    const length = Math.hypot(to.x - from.x, to.y - from.y);
    if (length < EPSILON) throw new Error(`path corners ${k} and ${next} are on top of each other`);
    return { length, dx: (to.x - from.x) / length, dy: (to.y - from.y) / length };
  });
}

function filletsOf(corners: readonly Corner[], halfWidth: number): Fillet[] {
  const straights = straightsBetween(corners);
  return corners.map(({ x, y, r, w = 1 }, k) => {
    const [incoming, outgoing] = [cyclic(straights, k - 1), cyclic(straights, k)];
    const cross = incoming.dx * outgoing.dy - incoming.dy * outgoing.dx;
    const dot = incoming.dx * outgoing.dx + incoming.dy * outgoing.dy;
    const radius = Math.max(halfWidth * w * MIN_RADIUS, r);
    return { x, y, width: w, incoming, outgoing, turn: Math.atan2(cross, dot), radius };
  });
}

/**
 * How far before and after the corner the arc touches the straights. A right angle with radius 10
 * gives 10 * tan(45°) = 10.
 */
function tangentLength({ radius, turn }: Fillet): number {
  return radius * Math.tan(Math.min(Math.abs(turn), MAX_TURN) / 2);
}

/** Shrinks neighbouring fillets until both fit on the straight between them. */
function fitRadii(fillets: readonly Fillet[]): void {
  // Radii only shrink here, so a straight that fits keeps fitting, and the loop ends after the
  // first pass without a change.
  for (let pass = 0, changed = true; changed && pass < FIT_PASSES; pass++) {
    changed = false;
    for (const [k, fillet] of fillets.entries()) {
      const next = cyclic(fillets, k + 1);
      const room = FIT_SHARE * fillet.outgoing.length;
      const needed = tangentLength(fillet) + tangentLength(next);
      if (needed <= room) continue;
      // Tangent length is proportional to radius, so one factor fits both: a need of 120 on a
      // straight of 100 scales them by 99.8 / 120, about 0.83.
      fillet.radius *= room / needed;
      next.radius *= room / needed;
      changed = true;
    }
  }
}

function arcStart(fillet: Fillet): [x: number, y: number] {
  const back = tangentLength(fillet);
  return [fillet.x - fillet.incoming.dx * back, fillet.y - fillet.incoming.dy * back];
}

function arcPoints(fillet: Fillet): [x: number, y: number][] {
  const { radius, turn, incoming } = fillet;
  if (radius < EPSILON || Math.abs(turn) < EPSILON) return [[fillet.x, fillet.y]];
  const [startX, startY] = arcStart(fillet);
  // The centre lies one radius to the side of the turn, and the signed `turn` then sweeps the
  // angle the right way round.
  const cx = startX - incoming.dy * radius * Math.sign(turn);
  const cy = startY + incoming.dx * radius * Math.sign(turn);
  const startAngle = Math.atan2(startY - cy, startX - cx);
  // Radius 10 through a right angle is 15.7 long and gets 18 pieces, so 19 points.
  const pieces = Math.max(2, Math.ceil((Math.abs(turn) * radius) / ARC_SPACING));
  return Array.from({ length: pieces + 1 }, (_, i) => {
    const angle = startAngle + (turn * i) / pieces;
    return [cx + radius * Math.cos(angle), cy + radius * Math.sin(angle)];
  });
}

/** The distance along a polyline from its first point to each point. */
export function runningLengths(px: readonly number[], py: readonly number[]): number[] {
  let total = 0;
  return px.map((x, i) => {
    if (i > 0) total += Math.hypot(x - cyclic(px, i - 1), cyclic(py, i) - cyclic(py, i - 1));
    return total;
  });
}

/** Eases the width from the middle of each corner to the middle of the next. */
function blendWidths(fillets: readonly Fillet[], middles: readonly number[], lengths: readonly number[]) {
  const total = cyclic(lengths, -1);
  const anchors = middles.map((point) => cyclic(lengths, point));
  return lengths.map((length) => {
    // Points before the first middle give -1, which stands for the last corner, so the blend runs
    // on across the start of the lap.
    const k = anchors.findLastIndex((anchor) => anchor <= length);
    const from = cyclic(anchors, k);
    const span = wrap(cyclic(anchors, k + 1) - from, total);
    const t = span > 1e-9 ? Math.min(1, wrap(length - from, total) / span) : 0;
    return lerp(cyclic(fillets, k).width, cyclic(fillets, k + 1).width, t * t * (3 - 2 * t));
  });
}

/** Rounds the corners of a circuit with circular arcs. */
export function smoothCircuitPath(corners: readonly Corner[], halfWidth: number): CircuitPath {
  if (corners.length < 3) throw new Error('a path circuit needs at least 3 corners');
  const fillets = filletsOf(corners, halfWidth);
  fitRadii(fillets);

  const points: [x: number, y: number][] = [];
  const middles: number[] = [];
  for (const [k, fillet] of fillets.entries()) {
    const arc = arcPoints(fillet);
    middles.push(points.length + Math.floor((arc.length - 1) / 2));
    points.push(...arc, arcStart(cyclic(fillets, k + 1)));
  }
  // The closing point also makes the last running length the whole lap, which blendWidths takes as
  // its total.
  points.push(cyclic(points, 0));

  const px = points.map(([x]) => x);
  const py = points.map(([, y]) => y);
  return { px, py, pw: blendWidths(fillets, middles, runningLengths(px, py)) };
}

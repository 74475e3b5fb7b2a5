import { clamp, lerp, type Point, wrap } from '../../../frame/maths';
import { type CircuitSpec, SURFACE_FLAGS } from '../tables/circuitSpec';
import { wrapAngle } from './car';
import { cyclic } from './cyclic';
import { type CircuitPath, runningLengths, smoothCircuitPath } from './path';

/** One sample of the centreline. The driver's right is (-sin heading, cos heading). */
export interface CircuitNode extends Point {
  /** The lap distance from the start line. */
  readonly s: number;
  readonly heading: number;
  /** Change of heading per unit of distance; positive turns right. */
  readonly curvature: number;
  readonly halfWidth: number;
  /** Bits of `SURFACE_FLAGS`. */
  readonly flags: number;
}

/** Where a point lies relative to the road. */
export interface TrackLocation {
  /** The index of the nearest node: the hint for the next search. */
  i: number;
  s: number;
  /** The distance to the right of the centreline. */
  offset: number;
  /** `offset` in half widths. */
  lat: number;
  /** The node at or before the point: the one whose flags, heading and width apply. */
  node: CircuitNode;
}

interface Sample extends Point {
  readonly width: number;
}

export const STRIPE_TARGET = 24;
export const NO_HINT = -1;
const MIN_NODES = 16;
const STRAIGHT_CURVATURE = 1e-4;
const FIRST_SEARCH_RADIUS = 16;

export function inBand(f: number, from: number, to: number): boolean {
  return from <= to ? f >= from && f < to : f >= from || f < to;
}

function resample({ px, py, pw }: CircuitPath, lengths: readonly number[], count: number): Sample[] {
  const step = cyclic(lengths, -1) / count;
  let i = 0;
  return Array.from({ length: count }, (_, k) => {
    while (cyclic(lengths, i + 1) <= k * step) i++;
    const from = cyclic(lengths, i);
    const t = (k * step - from) / (cyclic(lengths, i + 1) - from);
    const between = (values: readonly number[]) => lerp(cyclic(values, i), cyclic(values, i + 1), t);
    return { x: between(px), y: between(py), width: between(pw) };
  });
}

/** Each heading continues the one before, without a jump of a whole turn. */
function headingsOf(samples: readonly Sample[]): number[] {
  let previous = 0;
  return samples.map((_, k) => {
    const [before, after] = [cyclic(samples, k - 1), cyclic(samples, k + 1)];
    const angle = Math.atan2(after.y - before.y, after.x - before.x);
    previous = k === 0 ? angle : previous + wrapAngle(angle - previous);
    return previous;
  });
}

/** Goes round twice, because a straight may run across the first sample. */
function middleOfLongestStraight(curvatures: readonly number[]): number {
  let [run, longest, middle] = [0, 0, 0];
  for (let k = 0; k < 2 * curvatures.length; k++) {
    run = Math.abs(cyclic(curvatures, k)) < STRAIGHT_CURVATURE ? run + 1 : 0;
    if (run > longest) [longest, middle] = [run, k - Math.floor(run / 2)];
  }
  return middle;
}

function buildNodes(spec: CircuitSpec, samples: readonly Sample[], step: number): CircuitNode[] {
  const headings = headingsOf(samples);
  const curvatures = headings.map((heading, k) => wrapAngle(cyclic(headings, k + 1) - heading) / step);
  const start = middleOfLongestStraight(curvatures);
  return samples.map((_, k) => {
    const { x, y, width } = cyclic(samples, start + k);
    const covers = ({ from, to }: { from: number; to: number }) => inBand(k / samples.length, from, to);
    return {
      s: k * step,
      x,
      y,
      heading: cyclic(headings, start + k),
      curvature: cyclic(curvatures, start + k),
      halfWidth: spec.halfWidth * (spec.widths.findLast(covers)?.mult ?? width),
      flags: spec.bands.filter(covers).reduce((flags, band) => flags | SURFACE_FLAGS[band.flag], 0),
    };
  });
}

/** How far along the segment from `a` to `b` a point projects, from 0 to 1. */
function projectOnSegment(a: Point, b: Point, x: number, y: number): number {
  const dx = b.x - a.x;
  const dy = b.y - a.y;
  return clamp(((x - a.x) * dx + (y - a.y) * dy) / (dx * dx + dy * dy), 0, 1);
}

/** The point `lat` half widths to the right of a node. */
export function besideNode({ x, y, heading, halfWidth }: CircuitNode, lat: number): Point {
  return { x: x - Math.sin(heading) * lat * halfWidth, y: y + Math.cos(heading) * lat * halfWidth };
}

/** A closed centreline, sampled about one unit apart. Immutable. */
export class RacerCircuit {
  readonly nodes: readonly CircuitNode[];
  readonly length: number;
  readonly nodeStep: number;
  readonly halfWidth: number;
  readonly pads: CircuitSpec['pads'];
  readonly mines: CircuitSpec['mines'];
  readonly props: CircuitSpec['props'];
  /** A lap holds a whole number of road stripes. */
  readonly stripeLen: number;
  /** The lap distances at which the surface changes, ascending. */
  readonly seams: readonly number[];
  /** The largest curvature times half width: at 1 the inner edge shrinks to a point. */
  readonly tightest: number;

  constructor(spec: CircuitSpec) {
    const path = smoothCircuitPath(spec.path, spec.halfWidth);
    const lengths = runningLengths(path.px, path.py);
    this.length = cyclic(lengths, -1);
    const count = Math.max(MIN_NODES, Math.round(this.length));
    this.nodeStep = this.length / count;
    const nodes = buildNodes(spec, resample(path, lengths, count), this.nodeStep);
    this.nodes = nodes;
    this.halfWidth = spec.halfWidth;
    this.pads = spec.pads;
    this.mines = spec.mines;
    this.props = spec.props;
    this.stripeLen = this.length / Math.max(1, Math.round(this.length / STRIPE_TARGET));
    this.seams = nodes.filter((node, k) => node.flags !== cyclic(nodes, k - 1).flags).map(({ s }) => s);
    this.tightest = Math.max(...nodes.map((node) => Math.abs(node.curvature) * node.halfWidth));
  }

  nodeAtS(s: number): CircuitNode {
    return this.node(Math.floor(s / this.nodeStep));
  }

  flagsAtFraction(f: number): number {
    return this.node(Math.floor(f * this.nodes.length)).flags;
  }

  /** The distance from one lap distance ahead to another, across the start line if need be. */
  forward(from: number, to: number): number {
    return wrap(to - from, this.length);
  }

  /** The distance to the next stripe boundary or seam, whichever is nearer. */
  nextChange(s: number): number {
    const here = wrap(s, this.length);
    let nearest = this.stripeLen - (here % this.stripeLen);
    for (const seam of this.seams) {
      nearest = Math.min(nearest, seam > here ? seam - here : seam - here + this.length);
    }
    return nearest;
  }

  /** `hint` is the `i` of the caller's last location. With `out`, nothing is allocated. */
  locate(x: number, y: number, hint = NO_HINT, out = this.startLocation()): TrackLocation {
    const i = hint < 0 ? this.nearestBetween(x, y, 0, this.nodes.length - 1) : this.nearestAround(x, y, hint);
    const nearest = this.node(i);
    const before = this.node(i - 1);
    const ahead = projectOnSegment(nearest, this.node(i + 1), x, y);
    const behind = projectOnSegment(before, nearest, x, y);
    const isBehind = ahead <= 0 && behind < 1;
    const node = isBehind ? before : nearest;
    out.i = wrap(i, this.nodes.length);
    out.s = (node.s + (isBehind ? behind : ahead) * this.nodeStep) % this.length;
    out.offset = (y - node.y) * Math.cos(node.heading) - (x - node.x) * Math.sin(node.heading);
    out.lat = out.offset / node.halfWidth;
    out.node = node;
    return out;
  }

  /** A new location record, on the middle of the start line. */
  startLocation(): TrackLocation {
    return { i: 0, s: 0, offset: 0, lat: 0, node: this.node(0) };
  }

  private node(index: number): CircuitNode {
    return cyclic(this.nodes, index);
  }

  /** Widens the window only while its best node lies on its edge. */
  private nearestAround(x: number, y: number, hint: number): number {
    const widest = Math.ceil(this.nodes.length / 2);
    for (let radius = Math.min(FIRST_SEARCH_RADIUS, widest); ; radius = Math.min(2 * radius, widest)) {
      const best = this.nearestBetween(x, y, hint - radius, hint + radius);
      if (Math.abs(best - hint) < radius || radius === widest) return best;
    }
  }

  private nearestBetween(x: number, y: number, first: number, last: number): number {
    let best = first;
    let bestDistance = Infinity;
    for (let i = first; i <= last; i++) {
      const node = this.node(i);
      const distance = (node.x - x) ** 2 + (node.y - y) ** 2;
      if (distance >= bestDistance) continue;
      best = i;
      bestDistance = distance;
    }
    return best;
  }
}

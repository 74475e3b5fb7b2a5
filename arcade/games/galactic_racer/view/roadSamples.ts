import { at } from '../../../frame/lists';
import { clamp, lerp, wrap } from '../../../frame/maths';
import type { CircuitNode, RacerCircuit } from '../rules/circuit';
import { type ChaseCamera, fogAt } from './camera';
import { CHEQUER, RIBBON, RIBBON_EDGES, RIBBON_SHADE } from './tuning';

/** One edge of a column where a sample crosses it, on the screen. */
export interface EdgePoint {
  readonly lat: number;
  /** The shade of the road's camber at this edge. */
  readonly crown: number;
  x: number;
  y: number;
  /** The top of the wall, and the lower edge of its glowing cap, if a wall rose from this point. */
  wallY: number;
  capY: number;
}

/** A sample takes its stripe and surface from this far ahead, so that rounding cannot leave it behind a seam. */
const SEAM_TOLERANCE = 0.05;
/** As a fraction of the field's height. */
const MAX_CAP_HEIGHT = 0.06;
const OFF_SCREEN = { left: 1, right: 2, below: 4 };

export function crownShade(lat: number): number {
  const a = Math.min(1, Math.abs(lat));
  return 1 + RIBBON_SHADE.crown * (1 - a * a) - RIBBON_SHADE.edge * a ** 3;
}

/** A bright band across the road in the middle distance. */
export function sheenShade(depth: number): number {
  return 1 + RIBBON_SHADE.sheen * Math.exp(-(((depth - RIBBON_SHADE.sheenAt) / RIBBON_SHADE.sheenW) ** 2));
}

/** A cross-section of the road. With the next one it bounds a segment, which takes its colours from this one. */
export class RoadSample {
  readonly edges: readonly EdgePoint[] = RIBBON_EDGES.map((lat) => ({
    lat,
    crown: crownShade(lat),
    x: 0,
    y: 0,
    wallY: 0,
    capY: 0,
  }));
  next: RoadSample = this;
  /** Of the centre; negative behind the camera. */
  depth = 0;
  arc = 0;
  flags = 0;
  fog = 0;
  sheen = 1;
  /** A bit for each side of the screen that the whole cross-section lies beyond. */
  offScreen = 0;

  project(camera: ChaseCamera, node: CircuitNode): void {
    const rightX = node.x - Math.sin(node.heading) * node.halfWidth;
    const rightY = node.y + Math.cos(node.heading) * node.halfWidth;
    const lateral = camera.lateralOf(node.x, node.y);
    const rightLateral = camera.lateralOf(rightX, rightY);
    const rightDepth = camera.depthOf(rightX, rightY);
    this.depth = camera.depthOf(node.x, node.y);
    this.fog = fogAt(this.depth);
    this.sheen = sheenShade(this.depth);
    this.offScreen = OFF_SCREEN.left | OFF_SCREEN.right | OFF_SCREEN.below;
    for (const edge of this.edges) {
      projectEdge(
        camera,
        edge,
        lerp(lateral, rightLateral, edge.lat),
        lerp(this.depth, rightDepth, edge.lat),
      );
      if (edge.x >= 0) this.offScreen &= ~OFF_SCREEN.left;
      if (edge.x <= camera.w) this.offScreen &= ~OFF_SCREEN.right;
      if (edge.wallY <= camera.h) this.offScreen &= ~OFF_SCREEN.below;
    }
  }
}

/** A point inside the near plane keeps its screen x; one behind the camera collapses far below the middle. */
function projectEdge(camera: ChaseCamera, edge: EdgePoint, lateral: number, trueDepth: number): void {
  const depth = Math.max(RIBBON.zMin, trueDepth);
  const scale = camera.heightScale(depth);
  edge.x = trueDepth > 1e-6 ? camera.screenX(lateral, trueDepth) : camera.screenX(0, depth);
  edge.y = camera.groundY(depth);
  edge.wallY = edge.y - Math.min(RIBBON.railH * scale, RIBBON.wallMaxPx * camera.h);
  edge.capY = edge.wallY + Math.min(RIBBON.wallCapH * scale, MAX_CAP_HEIGHT * camera.h);
}

/** Steps are short only where the road is near both in depth and along the lap. */
function stepAfter(depth: number, walked: number): number {
  const { stepNear, stepFar, nearBand, behind, arcCoarsen } = RIBBON;
  const byDepth = lerp(stepNear, stepFar, clamp(depth / nearBand, 0, 1));
  return Math.max(byDepth, Math.min(stepFar, stepNear + Math.abs(walked - behind) * arcCoarsen));
}

function toColorChange(circuit: RacerCircuit, arc: number): number {
  const row = circuit.stripeLen / CHEQUER.rows;
  return Math.min(circuit.nextChange(arc), arc < circuit.stripeLen ? row - (arc % row) : Infinity);
}

function isInView({ depth, offScreen, next }: RoadSample): boolean {
  return Math.min(depth, next.depth) <= RIBBON.drawDist && (offScreen & next.offScreen) === 0;
}

const farFirst = (a: RoadSample, b: RoadSample) => b.depth + b.next.depth - a.depth - a.next.depth;

export class RoadSampler {
  private readonly samples = Array.from({ length: RIBBON.maxSamples }, () => new RoadSample());
  private readonly order: RoadSample[] = [];

  /** Walks the road around lap distance `s`. Returns the first sample of each visible segment, far first. */
  walk(camera: ChaseCamera, circuit: RacerCircuit, s: number): readonly RoadSample[] {
    const { samples, order } = this;
    order.length = 0;
    for (let n = 0, walked = 0; n < samples.length && walked <= RIBBON.arcBudget; n++) {
      const sample = at(samples, n);
      sample.arc = wrap(s - RIBBON.behind + walked + SEAM_TOLERANCE, circuit.length);
      const node = circuit.nodeAtS(sample.arc);
      sample.flags = node.flags;
      sample.project(camera, node);
      if (n > 0) {
        const previous = at(samples, n - 1);
        previous.next = sample;
        if (isInView(previous)) order.push(previous);
      }
      // A short circuit would otherwise be drawn a second time, in coarser steps.
      if (walked > circuit.length) break;
      const toSeam = toColorChange(circuit, sample.arc) + SEAM_TOLERANCE;
      walked += Math.min(stepAfter(sample.depth, walked), toSeam);
    }
    return order.sort(farFirst);
  }
}

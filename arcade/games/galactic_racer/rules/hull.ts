import { DEFAULT_HULL, HULL_POINTS, type HullOutline } from '../tables/machines';

/** The normal points from the first hull toward the second. */
export interface HullContact {
  nx: number;
  ny: number;
  depth: number;
}

/** An outline placed in the world: x0, y0, x1, y1 and so on. */
export type PlacedHull = Float64Array;

type Interval = [min: number, max: number];

export function newPlacedHull(): PlacedHull {
  return new Float64Array(2 * HULL_POINTS);
}

export function hullRadius(outline: HullOutline): number {
  return Math.max(...outline.map(({ x, y }) => Math.hypot(x, y)));
}

export function placeHull(
  out: PlacedHull,
  x: number,
  y: number,
  heading: number,
  noseLen: number,
  halfWid: number,
  outline = DEFAULT_HULL,
): void {
  const cos = Math.cos(heading);
  const sin = Math.sin(heading);
  let i = 0;
  for (const point of outline) {
    out[i++] = x + point.x * noseLen * cos - point.y * halfWid * sin;
    out[i++] = y + point.x * noseLen * sin + point.y * halfWid * cos;
  }
}

export function projectHull(
  points: PlacedHull,
  count: number,
  ax: number,
  ay: number,
  out: Interval = [0, 0],
): Interval {
  out[0] = Infinity;
  out[1] = -Infinity;
  for (let i = 0; i < 2 * count; i += 2) {
    const along = (points[i] ?? 0) * ax + (points[i + 1] ?? 0) * ay;
    out[0] = Math.min(out[0], along);
    out[1] = Math.max(out[1], along);
  }
  return out;
}

const spanA: Interval = [0, 0];
const spanB: Interval = [0, 0];

/** Tests the edge normals of one hull as axes and keeps the shallowest overlap. False once one separates. */
function overlapsOnAxesOf(edges: PlacedHull, a: PlacedHull, b: PlacedHull, count: number, out: HullContact) {
  for (let i = 0; i < 2 * count; i += 2) {
    const next = (i + 2) % (2 * count);
    const dx = (edges[next] ?? 0) - (edges[i] ?? 0);
    const dy = (edges[next + 1] ?? 0) - (edges[i + 1] ?? 0);
    const length = Math.sqrt(dx * dx + dy * dy);
    if (length < 1e-9) continue;
    const nx = -dy / length;
    const ny = dx / length;
    projectHull(a, count, nx, ny, spanA);
    projectHull(b, count, nx, ny, spanB);
    const depth = Math.min(spanA[1] - spanB[0], spanB[1] - spanA[0]);
    if (depth < 0) return false;
    if (depth >= out.depth) continue;
    out.nx = nx;
    out.ny = ny;
    out.depth = depth;
  }
  return true;
}

/** The separating-axis test for hulls centred on (ax, ay) and (bx, by). `out` is valid only after true. */
export function hullOverlap(
  a: PlacedHull,
  b: PlacedHull,
  count: number,
  ax: number,
  ay: number,
  bx: number,
  by: number,
  out: HullContact,
): boolean {
  out.depth = Infinity;
  if (!overlapsOnAxesOf(a, a, b, count, out) || !overlapsOnAxesOf(b, a, b, count, out)) return false;
  if ((bx - ax) * out.nx + (by - ay) * out.ny < 0) {
    out.nx = -out.nx;
    out.ny = -out.ny;
  }
  return out.depth !== Infinity;
}

/** How far a hull reaches from its centre in the unit direction (dx, dy). */
export function hullSupport(
  heading: number,
  noseLen: number,
  halfWid: number,
  dx: number,
  dy: number,
  outline: HullOutline,
): number {
  const cos = Math.cos(heading);
  const sin = Math.sin(heading);
  const forward = (dx * cos + dy * sin) * noseLen;
  const right = (dy * cos - dx * sin) * halfWid;
  let reach = -Infinity;
  for (const { x, y } of outline) reach = Math.max(reach, x * forward + y * right);
  return reach;
}

import { clamp, distance, lerp, type Point } from '../../../frame/maths';
import type { Tile } from '../tables/maps';

export interface GodLane {
  /** Tile centres in walking order. */
  readonly pts: readonly Point[];
  /** The distance walked at each point. */
  readonly cum: readonly number[];
  readonly len: number;
}

const ORIGIN: Point = { x: 0, y: 0 };
/** The heading looks this far behind and ahead, which rounds off the corners. */
const HEADING_SPAN = 0.15;

/** Every position of the rules is in tiles. */
export function tileCenter(cx: number, cy: number): Point {
  return { x: cx + 0.5, y: cy + 0.5 };
}

export function measure(tiles: readonly Tile[]): GodLane {
  const pts = tiles.map(([x, y]) => tileCenter(x, y));
  let len = 0;
  const cum = pts.map((point, i) => {
    len += distance(pts[i - 1] ?? point, point);
    return len;
  });
  return { pts, cum, len };
}

/** Consecutive tiles of a lane are neighbours, so the whole part of a distance is the index of its segment. */
export function pointOnLane({ pts, cum, len }: GodLane, walked: number): Point {
  const along = clamp(walked, 0, len);
  const segment = Math.floor(along);
  const from = pts[segment] ?? ORIGIN;
  const to = pts[segment + 1] ?? from;
  const share = along - (cum[segment] ?? 0);
  return { x: lerp(from.x, to.x, share), y: lerp(from.y, to.y, share) };
}

export function headingOnLane(lane: GodLane, walked: number): number {
  const behind = pointOnLane(lane, walked - HEADING_SPAN);
  const ahead = pointOnLane(lane, walked + HEADING_SPAN);
  return Math.atan2(ahead.y - behind.y, ahead.x - behind.x);
}

export interface Point {
  readonly clientX: number;
  readonly clientY: number;
}

/** The minimum swipe distance that turns a page, in pixels. */
const SWIPE = 60;

/** The page change for a swipe between two points: 1 for the next page, -1 for the previous one. */
export function pagesSwiped(from: Point, to: Point): -1 | 0 | 1 {
  const across = to.clientX - from.clientX;
  const along = to.clientY - from.clientY;
  if (Math.abs(across) <= SWIPE || Math.abs(across) <= 1.5 * Math.abs(along)) return 0;
  return across < 0 ? 1 : -1;
}

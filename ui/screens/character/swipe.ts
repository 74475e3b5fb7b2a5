export interface Point {
  readonly clientX: number;
  readonly clientY: number;
}

/** How far a finger travels before it turns a page, in pixels. */
const SWIPE = 60;

/** What a finger meant that went from one point to another: 1 for the next page, -1 for the one before. */
export function pagesSwiped(from: Point, to: Point): -1 | 0 | 1 {
  const across = to.clientX - from.clientX;
  const along = to.clientY - from.clientY;
  if (Math.abs(across) <= SWIPE || Math.abs(across) <= 1.5 * Math.abs(along)) return 0;
  return across < 0 ? 1 : -1;
}

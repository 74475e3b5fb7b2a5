import type { Point } from '../../../frame/maths';
import { pick } from '../../../frame/random';
import type { Body } from './bodies';
import { cellCenter, cellKey, distanceToCell, isWall } from './floors/grid';
import type { ExoRun } from './state';

const SIGHT_STEP = 0.25;
/** Shorter than a wall is thick, with room to spare for the smallest body. */
const PUSH_STEP = 0.3;

export function crawlerPoint(run: ExoRun): Point {
  return { x: run.px, y: run.py };
}

export function distanceToCrawler(run: ExoRun, { x, y }: Point): number {
  return Math.hypot(x - run.px, y - run.py);
}

export function angleFromCrawler(run: ExoRun, { x, y }: Point): number {
  return Math.atan2(y - run.py, x - run.px);
}

/** A wall or a closed door. */
export function blocked(run: ExoRun, cx: number, cy: number): boolean {
  return isWall(run.level.walls, cx, cy) || run.doors.has(cellKey(cx, cy));
}

export function blockedAt(run: ExoRun, x: number, y: number): boolean {
  return blocked(run, Math.floor(x), Math.floor(y));
}

/** Every cell under the body counts: a pillar fits between the corners of a boss. */
function fits(run: ExoRun, x: number, y: number, r: number): boolean {
  for (let cy = Math.floor(y - r); cy <= y + r; cy++) {
    for (let cx = Math.floor(x - r); cx <= x + r; cx++) if (blocked(run, cx, cy)) return false;
  }
  return true;
}

/** Where a disc ends up. It moves one axis at a time, and so slides along walls. */
export function moveCircle(run: ExoRun, x: number, y: number, dx: number, dy: number, r: number): Point {
  const toX = fits(run, x + dx, y, r) ? x + dx : x;
  return { x: toX, y: fits(run, toX, y + dy, r) ? y + dy : y };
}

/** Moves a body along an angle, in pieces short enough that no wall is skipped. */
export function pushBody(run: ExoRun, body: Body, angle: number, length: number, r: number): void {
  const pieces = Math.ceil(length / PUSH_STEP);
  const dx = (Math.cos(angle) * length) / pieces;
  const dy = (Math.sin(angle) * length) / pieces;
  for (let i = 0; i < pieces; i++) {
    const { x, y } = moveCircle(run, body.x, body.y, dx, dy, r);
    body.x = x;
    body.y = y;
  }
}

/** Moves a body along an angle, through anything. */
export function drift(body: Body, angle: number, length: number): void {
  body.x += Math.cos(angle) * length;
  body.y += Math.sin(angle) * length;
}

export function hasLineOfSight(run: ExoRun, x0: number, y0: number, x1: number, y1: number): boolean {
  const steps = Math.ceil(Math.hypot(x1 - x0, y1 - y0) / SIGHT_STEP);
  for (let i = 1; i < steps; i++) {
    if (blockedAt(run, x0 + ((x1 - x0) * i) / steps, y0 + ((y1 - y0) * i) / steps)) return false;
  }
  return true;
}

/** The centre of a random free cell nearer than `r`. */
export function nearOpen(run: ExoRun, x: number, y: number, r: number): Point | null {
  const near = run.level.open.filter(
    (cell) => distanceToCell(x, y, cell) < r && !blocked(run, cell.cx, cell.cy),
  );
  if (near.length === 0) return null;
  const { cx, cy } = pick(near, run.random);
  return cellCenter(cx, cy);
}

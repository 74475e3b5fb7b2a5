import { DOWN, gridDistances, LEFT, RIGHT, UP } from '../../../../frame/grid';
import type { Point } from '../../../../frame/maths';

export const EXO_COLS = 24;
export const EXO_ROWS = 16;

export interface GridCell {
  readonly cx: number;
  readonly cy: number;
}

/** A rectangle of cells. */
export interface Room {
  readonly x: number;
  readonly y: number;
  readonly w: number;
  readonly h: number;
}

/** Rows of cells, true for a wall. */
export type WallGrid = boolean[][];

/** The order in which neighbours are tried; it breaks ties between equally short paths. */
export const NEIGHBOURS = [RIGHT, LEFT, DOWN, UP] as const;

export function cellKey(cx: number, cy: number): number {
  return cy * EXO_COLS + cx;
}

export function cellOfKey(key: number): GridCell {
  return { cx: key % EXO_COLS, cy: Math.floor(key / EXO_COLS) };
}

/** Every position of the rules is in tiles. */
export function cellCenter(cx: number, cy: number): Point {
  return { x: cx + 0.5, y: cy + 0.5 };
}

export function distanceToCell(x: number, y: number, { cx, cy }: GridCell): number {
  return Math.hypot(cx + 0.5 - x, cy + 0.5 - y);
}

export function sameCell(a: GridCell, b: GridCell): boolean {
  return a.cx === b.cx && a.cy === b.cy;
}

export function solidGrid(): WallGrid {
  return Array.from({ length: EXO_ROWS }, () => Array<boolean>(EXO_COLS).fill(true));
}

/** Everything outside the grid is wall. */
export function isWall(walls: WallGrid, cx: number, cy: number): boolean {
  return walls[cy]?.[cx] ?? true;
}

export function fillRoom(walls: WallGrid, { x, y, w, h }: Room, wall: boolean): void {
  for (let cy = y; cy < y + h; cy++) walls[cy]?.fill(wall, x, x + w);
}

/** In reading order. */
export function openCells(walls: WallGrid): GridCell[] {
  return walls.flatMap((row, cy) => row.flatMap((wall, cx) => (wall ? [] : [{ cx, cy }])));
}

export function roomCenter({ x, y, w, h }: Room): GridCell {
  return { cx: x + Math.floor(w / 2), cy: y + Math.floor(h / 2) };
}

export function inRoom({ x, y, w, h }: Room, cx: number, cy: number): boolean {
  return cx >= x && cx < x + w && cy >= y && cy < y + h;
}

/** Steps from `start` by cell key, -1 where no path leads. */
export function stepsFrom(start: GridCell, isOpen: (cx: number, cy: number) => boolean): Int32Array {
  return gridDistances(EXO_COLS, EXO_ROWS, [{ x: start.cx, y: start.cy }], isOpen);
}

/** Steps from `start` by row and column, -1 where no path leads. Doors count as open. */
export function bfsDistances(walls: WallGrid, start: GridCell): number[][] {
  const steps = stepsFrom(start, (cx, cy) => !isWall(walls, cx, cy));
  return walls.map((_, cy) => [...steps.subarray(cellKey(0, cy), cellKey(0, cy + 1))]);
}

/** The member with the least `cost`, the earliest on ties. */
export function least<T>(list: Iterable<T>, cost: (member: T) => number): T | undefined {
  let best: T | undefined;
  let bestCost = Number.POSITIVE_INFINITY;
  for (const member of list) {
    const value = cost(member);
    if (value >= bestCost) continue;
    best = member;
    bestCost = value;
  }
  return best;
}

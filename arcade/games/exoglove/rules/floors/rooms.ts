import { UNREACHED } from '../../../../frame/grid';
import { at } from '../../../../frame/lists';
import {
  cellKey,
  EXO_COLS,
  EXO_ROWS,
  fillRoom,
  type GridCell,
  inRoom,
  isWall,
  least,
  NEIGHBOURS,
  openCells,
  type Room,
  roomCenter,
  solidGrid,
  stepsFrom,
  type WallGrid,
} from './grid';
import { exoRandInt, exoRandom } from './random';

/** The architecture of a normal floor. Every draw and its order is part of the daily floors. */

const ROOM_ATTEMPTS = 60;
const MAX_ROOMS = 6;

function touches(a: Room, b: Room): boolean {
  return a.x <= b.x + b.w && b.x <= a.x + a.w && a.y <= b.y + b.h && b.y <= a.y + a.h;
}

/** Rooms with a wall between any two, inside the grid's outer ring. */
export function scatterRooms(): Room[] {
  const rooms: Room[] = [];
  for (let attempt = 0; attempt < ROOM_ATTEMPTS && rooms.length < MAX_ROOMS; attempt++) {
    const w = exoRandInt(4, 7);
    const h = exoRandInt(3, 5);
    const x = exoRandInt(1, EXO_COLS - 1 - w);
    const y = exoRandInt(1, EXO_ROWS - 1 - h);
    const room = { x, y, w, h };
    if (!rooms.some((kept) => touches(room, kept))) rooms.push(room);
  }
  return rooms;
}

function digStraight(walls: WallGrid, a: GridCell, b: GridCell): void {
  const [x, y] = [Math.min(a.cx, b.cx), Math.min(a.cy, b.cy)];
  fillRoom(walls, { x, y, w: Math.abs(a.cx - b.cx) + 1, h: Math.abs(a.cy - b.cy) + 1 }, false);
}

/** Opens the rooms and joins them, the nearest pair first, by corridors with one bend. */
export function digRooms(rooms: readonly Room[]): WallGrid {
  const walls = solidGrid();
  for (const room of rooms) fillRoom(walls, room, false);
  const pending = rooms.map(roomCenter);
  const connected = [at(pending, 0)];
  pending.shift();
  for (;;) {
    const pairs = pending.flatMap((from) => connected.map((to) => ({ from, to })));
    const nearest = least(pairs, ({ from, to }) => Math.abs(from.cx - to.cx) + Math.abs(from.cy - to.cy));
    if (!nearest) return walls;
    const { from, to } = nearest;
    const bend = exoRandom() < 0.5 ? { cx: to.cx, cy: from.cy } : { cx: from.cx, cy: to.cy };
    digStraight(walls, from, bend);
    digStraight(walls, bend, to);
    pending.splice(pending.indexOf(from), 1);
    connected.push(from);
  }
}

/** The keys of the open cells that lead into a room. */
export function doorsAround(walls: WallGrid, room: Room): Set<number> {
  const entrances = openCells(walls).filter(
    ({ cx, cy }) => !inRoom(room, cx, cy) && NEIGHBOURS.some(({ x, y }) => inRoom(room, cx + x, cy + y)),
  );
  return new Set(entrances.map(({ cx, cy }) => cellKey(cx, cy)));
}

/** Whether the doors shut off the vault and nothing else. */
export function isDeadEnd(
  walls: WallGrid,
  start: GridCell,
  vault: Room,
  doors: ReadonlySet<number>,
): boolean {
  const steps = stepsFrom(start, (cx, cy) => !isWall(walls, cx, cy) && !doors.has(cellKey(cx, cy)));
  return openCells(walls).every(
    ({ cx, cy }) =>
      steps[cellKey(cx, cy)] !== UNREACHED || doors.has(cellKey(cx, cy)) || inRoom(vault, cx, cy),
  );
}

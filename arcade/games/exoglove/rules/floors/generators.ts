import { floorKind } from '../../tables/depth';
import { FIRST_SHOP_FLOOR, goodPrice, SHOP_GOODS } from '../../tables/shop';
import { fillRoom, type GridCell, openCells, sameCell, solidGrid, type WallGrid } from './grid';
import type { FloorLayout } from './layout';
import { exoRandInt } from './random';
import { buildRoomFloor } from './roomFloor';

const ROOM_FLOOR_TRIES = 30;
/** The top cell of each pillar, before it is shifted sideways. */
const PILLARS = [
  [7, 5],
  [7, 10],
  [16, 5],
  [16, 10],
] as const;

/** One hall with nothing in it. */
function hall(walls: WallGrid, start: GridCell, exit: GridCell): Omit<FloorLayout, 'kind'> {
  const open = openCells(walls).filter((cell) => !sameCell(cell, start));
  return {
    walls,
    doors: new Set(),
    start,
    exit,
    exitLocked: false,
    open,
    spawners: [],
    food: [],
    treasure: [],
    keys: [],
    cells: [],
    boss: null,
    pedestals: [],
  };
}

export function buildBossArena(): FloorLayout {
  const walls = solidGrid();
  fillRoom(walls, { x: 2, y: 2, w: 20, h: 12 }, false);
  for (const [column, y] of PILLARS) fillRoom(walls, { x: column + exoRandInt(-1, 1), y, w: 1, h: 2 }, true);
  return {
    ...hall(walls, { cx: 4, cy: 8 }, { cx: 12, cy: 8 }),
    kind: 'boss',
    boss: { cx: 19, cy: 8 },
    food: [{ cx: 12, cy: 3 }],
    treasure: [{ cx: 12, cy: 12 }],
  };
}

export function buildShopFloor(floor = FIRST_SHOP_FLOOR): FloorLayout {
  const walls = solidGrid();
  fillRoom(walls, { x: 3, y: 4, w: 18, h: 8 }, false);
  const pedestals = SHOP_GOODS.map((item, i) => ({
    cx: 5 + 3 * i,
    cy: 6,
    item,
    price: goodPrice(item, floor),
    bought: false,
  }));
  return { ...hall(walls, { cx: 4, cy: 9 }, { cx: 19, cy: 9 }), kind: 'shop', pedestals };
}

/** Should every try fail, the floor is an arena and plays as a boss floor. */
export function buildNormalFloor(floor: number): FloorLayout {
  for (let i = 0; i < ROOM_FLOOR_TRIES; i++) {
    const layout = buildRoomFloor(floor);
    if (layout) return layout;
  }
  return buildBossArena();
}

export function buildFloor(floor: number): FloorLayout {
  const kind = floorKind(floor);
  if (kind === 'boss') return buildBossArena();
  return kind === 'shop' ? buildShopFloor(floor) : buildNormalFloor(floor);
}

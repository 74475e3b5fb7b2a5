import { at } from '../../../../frame/lists';
import { SHOP_GOODS, vendingPrice } from '../../tables/shop';
import {
  bfsDistances,
  cellKey,
  type GridCell,
  inRoom,
  isWall,
  least,
  openCells,
  type Room,
  roomCenter,
  sameCell,
  type WallGrid,
} from './grid';
import type { ExoPedestal, FloorLayout } from './layout';
import { exoRandInt, exoRandom } from './random';
import { digRooms, doorsAround, isDeadEnd, scatterRooms } from './rooms';

/** The daily floors of all players rest on the draws in this file and their order: they never change. */

const MIN_ROOMS = 3;
const MAX_SPAWNERS = 6;
const SEALED_FROM_FLOOR = 4;
const SEALED_CHANCE = 0.3;
const VAULT_CHANCE = 0.75;
const CELL_CHANCE = 0.35;
const VENDING_FROM_FLOOR = 3;
const VENDING_CHANCE = 0.4;
/** The fewest steps from the start at which each thing is placed, where the floor has such cells. */
const MIN_STEPS = { spawner: 6, treasure: 4, food: 3, key: 3, cell: 5, vending: 5 } as const;

/** A floor before anything is placed on it. */
interface Plan {
  readonly walls: WallGrid;
  readonly rooms: readonly Room[];
  readonly startRoom: Room;
  readonly start: GridCell;
  readonly exit: GridCell;
  readonly sealed: boolean;
  readonly vault: Room | null;
  readonly doors: ReadonlySet<number>;
  stepsTo(cell: GridCell): number;
}

function chooseSideVault(candidates: readonly Room[]): Room | null {
  if (candidates.length === 0 || exoRandom() >= VAULT_CHANCE) return null;
  return at(candidates, exoRandInt(0, candidates.length - 1));
}

function planFloor(floor: number): Plan | null {
  const rooms = scatterRooms();
  const startRoom = least(rooms, (room) => roomCenter(room).cx);
  if (!startRoom || rooms.length < MIN_ROOMS) return null;
  const walls = digRooms(rooms);
  const start = roomCenter(startRoom);
  const distances = bfsDistances(walls, start);
  const stepsTo = ({ cx, cy }: GridCell) => at(at(distances, cy), cx);
  const farRoom = least(rooms, (room) => -stepsTo(roomCenter(room))) ?? startRoom;
  const sealed = floor >= SEALED_FROM_FLOOR && exoRandom() < SEALED_CHANCE;
  const plan = { walls, rooms, startRoom, start, exit: roomCenter(farRoom), sealed, stepsTo };

  const vault = sealed
    ? farRoom
    : chooseSideVault(rooms.filter((room) => room !== startRoom && room !== farRoom));
  if (vault) {
    const doors = doorsAround(walls, vault);
    if (isDeadEnd(walls, start, vault, doors)) return { ...plan, vault, doors };
  }
  return sealed ? null : { ...plan, vault: null, doors: new Set() };
}

type Area = 'outsideVault' | 'vault' | 'rooms' | 'wayside';

/** Hands out the free cells of a plan, each at most once. */
class Placer {
  private readonly free: GridCell[];

  constructor(
    private readonly plan: Plan,
    pool: readonly GridCell[],
  ) {
    this.free = pool.filter(
      (cell) => !sameCell(cell, plan.exit) && !plan.doors.has(cellKey(cell.cx, cell.cy)),
    );
  }

  /** Fewer than `count` cells when the area runs out. */
  place(count: number, minSteps: number, area: Area = 'outsideVault'): GridCell[] {
    const placed: GridCell[] = [];
    for (let i = 0; i < count; i++) {
      const inArea = this.free.filter((cell) => this.isIn(area, cell));
      const farEnough = inArea.filter((cell) => this.plan.stepsTo(cell) >= minSteps);
      const candidates = farEnough.length > 0 ? farEnough : inArea;
      if (candidates.length === 0) break;
      const cell = at(candidates, exoRandInt(0, candidates.length - 1));
      this.free.splice(this.free.indexOf(cell), 1);
      placed.push(cell);
    }
    return placed;
  }

  private isIn(area: Area, { cx, cy }: GridCell): boolean {
    const { vault, rooms, startRoom, walls } = this.plan;
    if (vault && inRoom(vault, cx, cy)) return area === 'vault';
    if (area === 'rooms') return rooms.some((room) => room !== startRoom && inRoom(room, cx, cy));
    // With open ground all around it, nobody has to cross the cell.
    if (area === 'wayside')
      return [-1, 0, 1].every((y) => [-1, 0, 1].every((x) => !isWall(walls, cx + x, cy + y)));
    return area === 'outsideVault';
  }
}

function placeFood(placer: Placer): GridCell[] {
  const food: GridCell[] = [];
  // The bound is drawn again before every placement.
  for (let i = 0; i < exoRandInt(2, 3); i++) food.push(...placer.place(1, MIN_STEPS.food));
  return food;
}

function keycardCount({ sealed, vault }: Plan): number {
  if (sealed) return 2;
  return vault ? exoRandInt(1, 2) : 1;
}

function placeVending(placer: Placer, floor: number): ExoPedestal[] {
  if (floor < VENDING_FROM_FLOOR || exoRandom() >= VENDING_CHANCE) return [];
  return placer.place(1, MIN_STEPS.vending, 'wayside').map((cell) => {
    const item = at(SHOP_GOODS, exoRandInt(0, SHOP_GOODS.length - 1));
    return { ...cell, item, price: vendingPrice(item, floor), bought: false };
  });
}

/** One try at a floor of rooms and corridors; null when it came out unplayable. */
export function buildRoomFloor(floor: number): FloorLayout | null {
  const plan = planFloor(floor);
  if (!plan) return null;
  const { walls, doors, start, exit, sealed } = plan;
  const open = openCells(walls).filter((cell) => plan.stepsTo(cell) > 0);
  const placer = new Placer(plan, open);

  const spawners = placer.place(
    Math.min(MAX_SPAWNERS, 2 + Math.floor(floor / 2)),
    MIN_STEPS.spawner,
    'rooms',
  );
  if (spawners.length === 0) return null;
  const treasure = [...placer.place(3, 0, 'vault'), ...placer.place(2, MIN_STEPS.treasure)];
  const food = placeFood(placer);
  const keys = placer.place(keycardCount(plan), MIN_STEPS.key);
  if (sealed && keys.length === 0) return null;
  const cells = placer.place(exoRandom() < CELL_CHANCE ? 1 : 0, MIN_STEPS.cell);
  const pedestals = placeVending(placer, floor);
  return {
    kind: 'normal',
    walls,
    doors,
    start,
    exit,
    exitLocked: sealed,
    open,
    spawners,
    food,
    treasure,
    keys,
    cells,
    boss: null,
    pedestals,
  };
}

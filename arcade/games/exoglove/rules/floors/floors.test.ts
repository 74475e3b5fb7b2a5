import { expect, test } from 'vitest';
import { floorKind } from '../../tables/depth';
import { goodPrice, SHOP_GOODS, vendingPrice } from '../../tables/shop';
import { startRun } from '../descent';
import { buildNormalFloor } from './generators';
import { cellKey, cellOfKey, type GridCell, isWall, stepsFrom } from './grid';
import type { FloorLayout } from './layout';
import { dailyLabel, withSeededRandom } from './random';

function asText(level: FloorLayout): string[] {
  const marks = {
    '@': [level.start],
    '>': [level.exit],
    S: level.spawners,
    $: level.treasure,
    f: level.food,
    k: level.keys,
    c: level.cells,
    '+': [...level.doors].map(cellOfKey),
  };
  const markAt = (cx: number, cy: number) =>
    Object.entries(marks).find(([, cells]) => cells.some((cell) => cell.cx === cx && cell.cy === cy))?.[0];
  return level.walls.map((row, cy) => row.map((wall, cx) => (wall ? '#' : (markAt(cx, cy) ?? '.'))).join(''));
}

test('the first floor of a day is the same for everyone, from local midnight to midnight', () => {
  for (const date of [new Date(2025, 11, 19, 0, 1), new Date(2025, 11, 19, 23, 59)]) {
    expect(dailyLabel(date)).toBe('2025-12-19');
    expect(asText(startRun('gob', { random: Math.random, daily: true, today: () => date }).level)).toEqual([
      '########################',
      '########################',
      '#.....#########.S...####',
      '#..@..#########...k.####',
      '#.....#########.....####',
      '###.############.#######',
      '###.##########....######',
      '###.##......$#S...######',
      '###...................##',
      '######.f.....#....#....#',
      '##########.########....#',
      '#######.$.....#####..>.#',
      '#######.......#####....#',
      '#######.......#####.f..#',
      '#######.......##########',
      '########################',
    ]);
  }
});

test('every generated floor can be left past its vending unit, a sealed one only with a keycard', () => {
  let sealedFloors = 0;
  let vendingUnits = 0;
  for (let seed = 0; seed < 400; seed++) {
    const level = withSeededRandom(seed, () => buildNormalFloor(1 + (seed % 14)));
    const reach = (closed: ReadonlySet<number>) => {
      const steps = stepsFrom(
        level.start,
        (cx, cy) => !isWall(level.walls, cx, cy) && !closed.has(cellKey(cx, cy)),
      );
      return ({ cx, cy }: GridCell) => (steps[cellKey(cx, cy)] ?? -1) > 0;
    };
    const units = level.pedestals.map(({ cx, cy }) => cellKey(cx, cy));
    const withoutKeycard = reach(new Set([...level.doors, ...units]));
    expect(reach(new Set(units))(level.exit)).toBe(true);
    expect(withoutKeycard(level.exit)).toBe(!level.exitLocked);
    expect(level.keys.length).toBeGreaterThan(0);
    expect([...level.keys, ...level.spawners].every(withoutKeycard)).toBe(true);
    if (level.exitLocked) sealedFloors++;
    vendingUnits += units.length;
  }
  expect(Math.min(sealedFloors, vendingUnits)).toBeGreaterThan(30);
});

test('a shop follows every boss', () => {
  expect([1, 4, 5, 6, 7, 10, 11].map(floorKind).join(' ')).toBe('normal normal boss shop normal boss shop');
});

test.each([
  [goodPrice, 6, [250, 300, 500, 800, 900]],
  [goodPrice, 11, [400, 475, 775, 1250, 1400]],
  [goodPrice, 21, [675, 800, 1325, 2125, 2375]],
  [vendingPrice, 3, [325, 375, 625, 1000, 1125]],
  [vendingPrice, 12, [525, 625, 1025, 1650, 1875]],
])('prices rise with the depth (%#)', (price, floor, expected) => {
  expect(SHOP_GOODS.map((good) => price(good, floor))).toEqual(expected);
});

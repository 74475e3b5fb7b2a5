/*
 * Checks the compiled boards: the two real mazes against known measurements, and tiny hand-made
 * mazes for the refusals and the wrapping at the sides.
 */
import { expect, test } from 'vitest';
import { compileMaze, pickFarTile } from './board';
import { mazeFor } from './mazes';

// Levels 5 and 3 also pin the rotation of the mazes, since the first maze has to be back by level
// 5.
test.each([
  { level: 5, name: 'The Bog', open: 145, farthest: 24, slow: ['7: 0 1 2 3 17 18 19 20'] },
  {
    level: 3,
    name: 'The Deeper Mire',
    open: 148,
    farthest: 36,
    slow: ['5: 0 1 2 18 19 20', '9: 0 1 2 18 19 20'],
  },
])('level $level is played in $name', ({ level, ...expected }) => {
  const board = mazeFor(level);
  const slowColumns = (y: number) =>
    [...Array(board.cols).keys()].filter((x) => board.slowLane(x, y)).join(' ');
  expect(board).toMatchObject({ door: { x: 10, y: 6 }, den: { x: 10, y: 7 }, denSlots: [10, 9, 11] });
  // A tile cut off from the den would hold 32767 and show up as `farthest`, so this also proves
  // that each open tile has a way home.
  expect({
    name: board.name,
    open: board.openTiles.length,
    farthest: Math.max(...board.openTiles.map(({ x, y }) => board.reelField[board.idx(x, y)] ?? 0)),
    slow: board.maze.flatMap((_, y) => (slowColumns(y) ? [`${y}: ${slowColumns(y)}`] : [])),
  }).toEqual(expected);
});

// Each maze passes the checks that come before the one it is meant to fail.
test.each([
  [[], 'empty maze'],
  [['#-#', '# '], 'ragged maze'],
  [['###', '# #'], 'maze has no den door'],
  [['#-#', '###'], 'den door opens onto a wall'],
])('%j is refused', (maze, reason) => {
  expect(() => compileMaze({ name: '', maze, spawn: { x: 0, y: 0 } })).toThrow(`MudginGobble: ${reason}`);
});

// Tile 0 is three steps from the den: up through the door, up again, then left. Tile 12 in the
// bottom row would be reachable if top and bottom wrapped.
test('the sides wrap, top and bottom do not', () => {
  const board = compileMaze({ name: '', maze: ['. #', '#-#', '# #', '###', '.##'], spawn: { x: 0, y: 0 } });
  expect([board.reelField[0], board.reelField[12]]).toEqual([3, 32767]);
  expect([board.walkable(3, 0), board.walkable(0, -1)]).toEqual([true, false]);
  expect(mazeFor(1).dist2(0, 7, 20, 7)).toBe(1);
});

// A random value of 0 picks the first candidate. Tile 26 is (5, 1), exactly four tiles from the
// point.
test('a far tile is four tiles away or more, and free if any is', () => {
  const pickBy = (occupied: (index: number) => boolean) =>
    pickFarTile(mazeFor(1), { x: 1, y: 1 }, occupied, () => 0);
  expect(pickBy((index) => index === 26)).toEqual({ x: 6, y: 1 });
  expect(pickBy(() => true)).toEqual({ x: 5, y: 1 });
});

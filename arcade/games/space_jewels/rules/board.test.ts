/*
 * Checks the rules of the board without a scene or a renderer. Boards are sketched as text, where
 * "o" and the special signs are gems of type 0 and a dot is filler that makes no run or move by
 * itself. Most tests plan a clear and compare its parts as short strings; some then apply the plan
 * and look at the board. Rows and columns count from 0 at the top left.
 */
import { describe, expect, test } from 'vitest';
import { seededRandom } from '../../../frame/random';
import { JewelBoard } from './board';
import { layGems, layPlates } from './board.fixture';
import { mapCells } from './cells';
import type { JewelPlan, PlacedSpecial, Pos } from './types';
import { buildTerrain, plateCount, vaultName } from './vaults';

const pos = (r: number, c: number): Pos => ({ r, c });
const named = (specials: readonly PlacedSpecial[]) =>
  specials.map(({ kind, pos }) => `${kind} ${pos.r},${pos.c}`);
const hits = ({ plates }: JewelPlan) =>
  plates.map(({ kind, pos, to }) => `${kind} ${pos.r},${pos.c} to ${to}`);

/**
 * The seed fixes the gems that are dealt later. Without a plate sketch the terrain is bare.
 */
function boardOf(gems: string, plates = ''): JewelBoard {
  const board = new JewelBoard(seededRandom(1));
  layGems(board, gems);
  layPlates(board, plates);
  return board;
}

/**
 * Plans without changing the plates or gems by itself; a test that needs the result calls
 * `applyClear`.
 */
function planRuns(board: JewelBoard, swapCell: Pos | null = null, mult = 1): JewelPlan {
  return board.planClear(board.findRuns(), mult, swapCell);
}

test('a fresh board has a move and no run', () => {
  for (let seed = 0; seed < 30; seed++) {
    const board = new JewelBoard(seededRandom(seed));
    expect([board.findRuns(), board.hasMove()]).toEqual([[], true]);
  }
});

describe('runs', () => {
  // The scores fit 10 for each gem, plus 30 for a new line gem, 50 for a bomb and 90 for a nova:
  // the T has 7 gems and a bomb, 70 + 50 = 120. Without a swap cell in the run, the special of a
  // straight run lands half its length from the start, rounded down: six gems from column 2 put it
  // in column 5.
  test.each<[string, string, Pos | null, string[], number]>([
    ['three', 'ooo', null, [], 30],
    ['four, on the swap cell', 'oooo', pos(0, 1), ['line_h 0,1'], 70],
    ['four, away from the swap cell', 'oooo', pos(1, 1), ['line_h 0,2'], 70],
    ['four in a column', 'o o o o', null, ['line_v 2,0'], 70],
    ['five', 'ooooo', null, ['nova 0,2'], 140],
    ['six, at the edge', '..oooooo', null, ['nova 0,5'], 150],
    ['an L', 'ooo o o', pos(0, 1), ['bomb 0,0'], 100],
    ['a T with an arm of five', 'ooooo ..o ..o', null, ['bomb 0,2'], 120],
    ['a column across two rows', 'ooo o ooo', null, ['bomb 0,0', 'bomb 2,0'], 170],
  ])('%s', (_name, gems, swapCell, created, score) => {
    const plan = planRuns(boardOf(gems), swapCell);
    expect([named(plan.created), plan.score]).toEqual([created, score]);
  });

  // The bomb's cell becomes the new line gem, so the bomb is replaced instead of fired. The score
  // is three times 95: 40 for the gems, 30 for the line gem and 25 for the plate hit.
  test('the site of a new special keeps its plate, and a special there does not go off', () => {
    const board = boardOf('ooBo', '..22');
    const plan = planRuns(board, null, 3);
    expect([plan.detonated, hits(plan), plan.score]).toEqual([[], ['crust 0,3 to 1'], 285]);
    board.applyClear(plan);
    expect([board.at(0, 2), board.at(0, 3)]).toEqual([{ type: 0, kind: 'line_h' }, null]);
    expect([board.plateAt(0, 2)?.hp, board.plateAt(0, 3)?.hp]).toEqual([2, 1]);
  });

  test('blasts chain, and each special goes off once', () => {
    const plan = planRuns(boardOf('oo-...|. . . ......B .......N'));
    expect(named(plan.detonated)).toEqual(['line_h 0,2', 'line_v 0,6', 'bomb 3,6', 'nova 4,7']);
    // The row clears 8 cells, the column 7 more and the bomb 6 more, with the nova among them.
    // That makes 21, so the nova itself adds none.
    expect(plan.cleared).toHaveLength(21);
  });

  // In the second case the crust lies under both the run and the blast, yet loses only one hp.
  test.each([
    ['a run cracks crust only', 'ooo', ['crust 0,0 to 1']],
    ['a blast cracks slag too', 'oo-', ['slag 0,1 to 0', 'crust 0,0 to 1']],
  ])('%s', (_name, gems, expected) => {
    expect(hits(planRuns(boardOf(gems, '2s')))).toEqual(expected);
  });
});

describe('combos', () => {
  // The numbers are cells cleared and specials set off. A band is three rows and three columns, 24
  // + 24 - 9 = 39, and a megabomb is 7 by 7. In `nova_special` the count fits a bomb on each gem
  // of type 0: 9 cells around the middle one and 4 in each of two corners.
  test.each<[string, string, number, number]>([
    ['nova_nova', '. . . ...NN . B', 64, 3],
    ['nova_plain', 'o . . ...No . ......o', 4, 1],
    ['nova_special', 'o . . ...BN . . . .......o', 17, 3],
    ['cross', '. . . ...--', 15, 0],
    ['band', '. . . ...|B', 39, 0],
    ['band', '. . . ...B-', 39, 0],
    ['megabomb', '. . . ...BB', 49, 0],
  ])('%s of "%s"', (combo, gems, cleared, detonated) => {
    const board = boardOf(gems);
    expect(board.isComboSwap(pos(3, 3), pos(3, 4))).toBe(true);
    const plan = board.planComboSwap(pos(3, 3), pos(3, 4), 1);
    expect([plan.combo, plan.cleared.length, plan.detonated.length]).toEqual([combo, cleared, detonated]);
  });

  test('a cross is centred on the second cell, earns the bonus and leaves slag whole', () => {
    // Centred on (0, 1), the cross takes row 0 and column 1, 15 cells. The slag at (0, 3) is in
    // its path but is not hit. Of the 425 points, 150 are for gems and 25 for the crust, which
    // leaves 250 for the combo.
    const plan = boardOf('-|', '...s 22').planComboSwap(pos(0, 0), pos(0, 1), 1);
    expect([hits(plan), plan.score]).toEqual([['crust 1,1 to 1'], 425]);
  });
});

test('gems fall in their order and new ones stack above them', () => {
  const board = boardOf('. o o o');
  const top = board.at(0, 0);
  board.applyClear(planRuns(board));
  const { moves, spawns } = board.collapse();
  expect(moves).toEqual([{ from: pos(0, 0), to: pos(3, 0) }]);
  // Compares identity: the gem itself must move, not a copy of it.
  expect(board.at(3, 0)).toBe(top);
  // The lowest gap is filled by the gem that starts lowest, so a new column falls in without
  // overlapping.
  expect(spawns.map(({ pos, height }) => [pos.r, height]).join(' ')).toBe('2,1 1,2 0,3');
});

describe('moves', () => {
  // In the last case the gem at (1, 2) moves up and completes the run in row 0.
  test.each([
    ['none', '', null],
    ['a bomb needs a run', '. .B', null],
    ['a nova needs none, and the right partner comes first', 'N', { a: pos(0, 0), b: pos(0, 1) }],
    ['a run', 'oo ..o', { a: pos(0, 2), b: pos(1, 2) }],
  ])('%s', (_name, gems, move) => {
    expect(boardOf(gems).findMove()).toEqual(move);
  });

  test('a shuffle finds a move with the same gems', () => {
    const board = boardOf('B . ...|');
    const gems = new Set(board.grid.flat());
    board.shuffle();
    expect([board.findRuns(), board.hasMove()]).toEqual([[], true]);
    // `delete` is true only once for each gem object, so 64 hits mean that no gem was lost,
    // doubled or replaced.
    expect(board.grid.flat().filter((gem) => gems.delete(gem))).toHaveLength(64);
  });

  test('gems that cannot be shuffled are dealt anew, and the specials stay', () => {
    const board = boardOf('');
    // With a single type each order of the gems holds runs, so shuffling alone cannot succeed.
    board.grid = mapCells(({ r }) => ({ type: 0, kind: r === 0 ? 'bomb' : 'plain' }));
    board.shuffle();
    expect(board.findRuns()).toEqual([]);
    expect(board.grid.flat().filter((gem) => gem?.kind === 'bomb')).toHaveLength(8);
  });
});

// The eight settings repeat, and the crust gains 1 hp a round: the four plates of the first hold 2
// hp each in vault 0, 3 in vault 8 and 12 in vault 80. In vault 79, 316 is 64 + 9 * 28, so 28 of
// the 36 plates grow. Names count in Roman numerals up to X, then as "x11".
test.each([
  [0, 'Shallow Setting', 4, 8],
  [7, 'Deep Table', 36, 64],
  [8, 'Shallow Setting II', 4, 12],
  [79, 'Deep Table X', 36, 316],
  [80, 'Shallow Setting x11', 4, 48],
])('vault %i is %s', (vault, name, plates, totalHp) => {
  const hp = buildTerrain(vault)
    .flat()
    .reduce((sum, { hp }) => sum + hp, 0);
  expect([vaultName(vault), plateCount(vault), hp]).toEqual([name, plates, totalHp]);
});

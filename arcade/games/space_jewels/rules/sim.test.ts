/*
 * Plays whole turns on sketched boards with scripted refills, and checks the order of events, the
 * score and the moves. `start` lays out a board, and `playTurn` makes the one fixed swap and runs
 * the phases until the sim is no longer busy. The refills are used up in spawn order, column by
 * column, so each list must follow the clears of its turn.
 */
import { describe, expect, test } from 'vitest';
import { seededRandom } from '../../../frame/random';
import { describeRules } from '../../../frame/testing';
import { bestMove, playJewels } from '../bot';
import { layGems, layPlates } from './board.fixture';
import { JewelsSim } from './sim';

/** Completes the run of the sketch "oo ..o". */
const SWAP = [
  { r: 1, c: 2 },
  { r: 0, c: 2 },
] as const;
/** Types of new gems: three that make no run at the top left, and three that do. */
const QUIET = [1, 2, 3];
const RUN = [0, 0, 0];

/** New gems have the given types, and after those random ones. */
function start(gems: string, { refills = QUIET, plates = '. . . . . . . .......9', moves = 30 } = {}) {
  // The list stays empty while the constructor deals, or the first deal would use up the refills.
  // With six gem types, type 2 becomes 2.5 / 6, which `roll` turns back into 2. The default plates
  // keep one in the bottom right corner, so that clears at the top do not open the next vault.
  const random = seededRandom(1);
  const types: number[] = [];
  const sim = new JewelsSim(() => {
    const type = types.shift();
    return type === undefined ? random() : (type + 0.5) / 6;
  });
  types.push(...refills);
  layGems(sim.board, gems);
  layPlates(sim.board, plates);
  sim.moves = moves;
  return sim;
}

/** Plays the swap to its end and lists the kinds of its events. */
function playTurn(sim: JewelsSim): string {
  sim.trySwap(...SWAP);
  while (sim.state === 'busy') sim.continueTurn();
  return sim.events
    .drain()
    .map(({ kind }) => kind)
    .join(' ');
}

describeRules('Space Jewels', {
  start: (random) => new JewelsSim(random),
  step(sim) {
    playJewels(sim);
    sim.continueTurn();
    return sim.events.drain();
  },
  isGameOver: ({ kind }) => kind === 'over',
});

test('the scripted player clears three vaults, and the run ends by itself', () => {
  const sim = new JewelsSim(seededRandom(1));
  // The bound stops a run that would not end by itself; `continueTurn` does nothing when no turn
  // is under way.
  for (let phase = 0; phase < 5000 && sim.state !== 'over'; phase++) {
    playJewels(sim);
    sim.continueTurn();
  }
  expect(sim.vault).toBeGreaterThanOrEqual(3);
  expect(sim.state).toBe('over');
});

// `fireNova` writes the partner's kind into the grid it is given, so weighing must happen on a
// copy.
test('weighing a nova and a bomb converts no gem', () => {
  const { board } = start('NB . ....o');
  bestMove(board);
  expect(board.at(2, 4)?.kind).toBe('plain');
});

describe('a turn', () => {
  test('a swap without a run is undone and costs nothing', () => {
    const sim = start('');
    // Swaps change the grid in place, so only a copy can show that it was restored.
    const before = structuredClone(sim.board.grid);
    expect(playTurn(sim)).toBe('swap invalid');
    expect([sim.moves, sim.state, sim.board.grid]).toEqual([30, 'idle', before]);
  });

  test('a board without a move is shuffled, for free', () => {
    const sim = start('oo ..o', { refills: [0, 2, 0] });
    expect(playTurn(sim)).toBe('swap clear fall shuffle');
    expect([sim.moves, sim.score, sim.board.hasMove()]).toEqual([29, 30, true]);
  });

  test('steps multiply, and the third refunds even the last move', () => {
    // Three steps score 30 + 60 + 90 = 180. The swap takes the moves to 0 and the third step adds
    // 1 before the sim checks for the end. The nova keeps a valid move on the board, so no shuffle
    // follows.
    const sim = start('oo ..o . . . .....N', { refills: [...RUN, ...RUN, ...QUIET], moves: 1 });
    expect(playTurn(sim)).toBe('swap clear fall clear fall refund clear fall lowMoves');
    expect([sim.score, sim.moves, sim.state]).toEqual([180, 1, 'idle']);
  });

  test('the last plate descends at once, and the chain goes on', () => {
    // The runs score 30 + 60, and the other 1525 come from the plate and the vault. The moves go
    // 30 - 1 + 10 = 39. The next vault is loaded before the second run is cleared.
    const sim = start('oo ..o . . . .....N', { refills: [...RUN, ...QUIET], plates: '1' });
    expect(playTurn(sim)).toBe('swap clear fall vault clear fall');
    expect([sim.score, sim.moves, sim.vault, sim.board.platesLeft()]).toEqual([1615, 39, 1, 6]);
  });

  test('without a special the last move ends the run', () => {
    const sim = start('oo ..o', { moves: 1 });
    expect([playTurn(sim), sim.state]).toEqual(['swap clear fall over', 'over']);
  });

  test('the finale refunds nothing, and the moves of its vault are never played', () => {
    const row = [...RUN, 4, 5, 1, 2, 3];
    const refills = [...QUIET, ...row, ...RUN, ...QUIET];
    const sim = start('oo.....- ..o', { refills, plates: '.......s', moves: 1 });
    expect(playTurn(sim)).toBe('swap clear fall finale clear fall vault clear fall clear fall over');
    expect([sim.score, sim.moves, sim.state]).toEqual([1785, 10, 'over']);
  });

  test('an error reaches the caller', () => {
    const sim = start('oo ..o');
    // The instance's own property hides the class method, and the error leaves the generator
    // through `continueTurn`.
    sim.board.collapse = () => {
      throw new Error('broken');
    };
    expect(() => playTurn(sim)).toThrow('broken');
  });
});

describe('input', () => {
  // Distance 0 clears the selection, 1 starts a swap and anything more selects anew; a diagonal
  // neighbour is at distance 2.
  test.each([
    ['the same gem', { r: 3, c: 3 }, null, 'idle'],
    ['a diagonal one', { r: 4, c: 4 }, { r: 4, c: 4 }, 'idle'],
    ['a neighbour', { r: 3, c: 4 }, null, 'busy'],
  ])('a second tap on %s', (_name, second, selected, state) => {
    const sim = start('');
    sim.onCellTap({ r: 3, c: 3 });
    sim.onCellTap(second);
    expect([sim.selected, sim.state]).toEqual([selected, state]);
  });

  test('keys move the cursor within the board and swap; during a turn they are dropped', () => {
    const sim = start('');
    // Each key comes in a set of its own, since one set moves the cursor first and taps at most
    // once. The "a" stops at the left edge, and the "d" arrives while the swap is still busy.
    for (const key of ['a', 'space', 'arrowup', 'enter', 'd']) sim.handleKeys(new Set([key]));
    expect(sim.events.drain()).toEqual([
      { kind: 'select', hasMove: false },
      { kind: 'swap', move: { a: { r: 7, c: 0 }, b: { r: 6, c: 0 } } },
    ]);
    expect(sim.cursor).toEqual({ r: 6, c: 0 });
  });

  test('the hint comes after five idle seconds and goes with a key', () => {
    const sim = start('oo ..o');
    sim.updateHint(4.9);
    expect(sim.hint).toBeNull();
    // The idle time is now 5.1 seconds. The hint names the upper cell first, as `ALL_SWAPS` does.
    sim.updateHint(0.2);
    expect(sim.hint).toEqual({ a: { r: 0, c: 2 }, b: { r: 1, c: 2 } });
    sim.handleKeys(new Set(['w']));
    sim.updateHint(1);
    expect(sim.hint).toBeNull();
  });
});

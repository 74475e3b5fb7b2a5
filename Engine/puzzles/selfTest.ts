/*
 * Checks the terminal puzzles in two ways: large seeded batches for each difficulty, and hand-made
 * locks for the answer rules. The batches draw from the shared Rng, so each one seeds it again
 * before generating. The locks need no randomness.
 */
import { Rng } from '../rng';
import { type SelfTestResult, selfTest } from '../selfTest';
import { checkAnswer, generatePuzzle, type Puzzle, puzzleTimeLimitSec, type Radix } from './sequences';

const DIFFICULTIES = [1, 2, 3, 4, 5];

export function runPuzzleTests(): SelfTestResult {
  // Seeds and draws in one go, since any draw in between would shift the puzzles that follow.
  const stream = (difficulty: number) => {
    Rng.setSeed('terminals');
    return Array.from({ length: 200 }, () => generatePuzzle(difficulty));
  };
  const lock = (radix: Radix, answer: string): Puzzle => ({
    family: '',
    radix,
    prompt: [],
    answer,
    difficulty: 1,
  });
  return selfTest((check) => {
    Rng.restore();
    for (const difficulty of DIFFICULTIES) {
      const puzzles = stream(difficulty);
      check(
        `every puzzle of difficulty ${difficulty} has terms to read and opens to its own answer`,
        puzzles.every(
          (puzzle) =>
            puzzle.difficulty === difficulty &&
            puzzle.prompt.length >= 3 &&
            puzzle.prompt.every((term) => term !== '') &&
            checkAnswer(puzzle, puzzle.answer),
        ),
      );
      // The second call seeds again, so equal output means that the draws depend on the seed
      // alone.
      check(
        `a seed repeats its puzzles of difficulty ${difficulty}`,
        JSON.stringify(puzzles) === JSON.stringify(stream(difficulty)),
      );
    }
    // Difficulty 5 mixes decimal and hexadecimal families, hence the filter.
    const hex = stream(4)
      .concat(stream(5))
      .filter(({ radix }) => radix === 16);
    check(
      'hexadecimal terms have two digits',
      hex.every((puzzle) => /^[0-9a-f]{2}$/.test(puzzle.answer)),
    );

    const opens = (radix: Radix, answer: string, ...given: readonly unknown[]) =>
      given.every((one) => checkAnswer(lock(radix, answer), one));
    // Stricter than the opposite of `opens`: each given answer has to fail, not just one.
    const refuses = (radix: Radix, answer: string, ...given: readonly unknown[]) =>
      given.every((one) => !checkAnswer(lock(radix, answer), one));
    check(
      'case, blanks and leading zeros do not matter',
      opens(16, '0a', '0A', ' 0a ', 'a') && opens(10, '7', '007'),
    );
    // '7a' matters because parseInt alone would read it as 7.
    check('a wrong number stays wrong', refuses(16, '0a', '0b') && refuses(10, '7', '8', 'seven', '7a'));
    check('a letter is a letter', opens(0, 'k', 'K') && refuses(0, 'k', 'l'));
    check('silence opens nothing', refuses(10, '7', null, undefined, '', '  ') && !checkAnswer(null, '7'));
    check('harder terminals leave less time', puzzleTimeLimitSec(1) === 30 && puzzleTimeLimitSec(5) === 14);
  });
}

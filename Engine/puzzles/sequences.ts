/*
 * Makes number and letter sequences whose last term is the answer, and judges what a player types.
 * A difficulty selects a row of families, one family draws its terms from the random source, and
 * the terms are written out and split into prompt and answer. Checking works on the written answer
 * and the radix, so it needs no random source. Reordering draws changes what a seed yields.
 */
import { pickOne, wholeBetween } from '../draws';
import { clampDifficulty } from '../events';
import { type NumberSource, Rng } from '../rng';

/** How an answer is parsed: as decimal, as hexadecimal or as literal text. */
export type Radix = 10 | 16 | 0;

/** A terminal's lock: the next term of a sequence opens it. */
export interface Puzzle {
  readonly family: string;
  readonly radix: Radix;
  /**
   * The written terms without the last one, which is the answer.
   */
  readonly prompt: readonly string[];
  /** Stays in the engine until the answer is checked. */
  readonly answer: string;
  readonly difficulty: number;
}

interface Sequence {
  readonly radix: Radix;
  /** The shown terms and, last, the answer. */
  readonly terms: readonly number[];
}

type Family = (random: NumberSource) => Sequence;

/** Terms that grow from `start` by the given steps. */
function walk(start: number, ...steps: readonly number[]): number[] {
  const terms = [start];
  // Each step builds on the term just added: walk(3, 2, 5) gives 3, 5, 10.
  for (const step of steps) terms.push((terms.at(-1) ?? start) + step);
  return terms;
}

/** The order of the draws is part of each family: a seed repeats its puzzles. */
const FAMILIES = {
  arithmetic(random) {
    const step = wholeBetween(2, 9, random);
    const falling = random() < 0.35;
    // A falling start is at least four steps high and only three are taken, so the answer never
    // drops below one step.
    const start = falling ? wholeBetween(4 * step, 4 * step + 30, random) : wholeBetween(0, 12, random);
    const change = falling ? -step : step;
    return { radix: 10, terms: walk(start, change, change, change) };
  },
  alternating(random) {
    const a = wholeBetween(1, 9, random);
    let b = wholeBetween(1, 9, random);
    // Equal steps would make a plain arithmetic sequence. Moving b on by one, with 9 wrapping to
    // 1, avoids that without another draw.
    if (b === a) b = (b % 9) + 1;
    return { radix: 10, terms: walk(wholeBetween(0, 15, random), a, b, a, b) };
  },
  geometric(random) {
    const ratio = wholeBetween(2, 3, random);
    // The smaller range for ratio 3 limits growth: the largest answers are 9 * 8 = 72 and 5 * 27 =
    // 135.
    const first = wholeBetween(1, ratio === 2 ? 9 : 5, random);
    return { radix: 10, terms: [0, 1, 2, 3].map((power) => first * ratio ** power) };
  },
  // Terms may run past 25 and wrap when written: start 24 with step 3 reads y, b, e and then h.
  letters(random) {
    const step = wholeBetween(1, 5, random);
    return { radix: 0, terms: walk(wholeBetween(0, 25, random), step, step, step) };
  },
  squares(random) {
    const base = wholeBetween(1, 9, random);
    return { radix: 10, terms: [0, 1, 2, 3].map((more) => (base + more) ** 2) };
  },
  hex_count(random) {
    const step = wholeBetween(5, 30, random);
    const falling = random() < 0.5;
    // Both ranges leave room for three steps, which keeps the terms within 0 to 255 and so within
    // two hexadecimal digits.
    const start = falling ? wholeBetween(3 * step, 255, random) : wholeBetween(0, 255 - 3 * step, random);
    const change = falling ? -step : step;
    return { radix: 16, terms: walk(start, change, change, change) };
  },
  interleaved(random) {
    const a = wholeBetween(2, 9, random);
    let b = wholeBetween(2, 9, random);
    if (b === a) b = (b % 8) + 2;
    const s = wholeBetween(0, 12, random);
    const t = wholeBetween(0, 20, random);
    // Two sequences take turns: s = 1, t = 10, a = 2, b = 3 shows 1, 10, 3, 13, 5 and asks for 16.
    return { radix: 10, terms: [s, t, s + a, t + b, s + 2 * a, t + 2 * b] };
  },
  hex_alternating(random) {
    const a = wholeBetween(3, 15, random);
    let b = wholeBetween(3, 15, random);
    if (b === a) b = (b % 15) + 3;
    // The start is drawn last because its upper bound depends on the final a and b; the answer
    // stays at or below 255.
    return { radix: 16, terms: walk(wholeBetween(0, 255 - 2 * (a + b), random), a, b, a, b) };
  },
} satisfies Readonly<Record<string, Family>>;

const BY_DIFFICULTY: readonly (readonly (keyof typeof FAMILIES)[])[] = [
  ['arithmetic'],
  ['alternating', 'geometric'],
  ['letters', 'squares'],
  ['hex_count'],
  ['interleaved', 'hex_alternating'],
];

function write(term: number, radix: Radix): string {
  if (radix === 0) return String.fromCharCode('a'.charCodeAt(0) + (term % 26));
  return radix === 16 ? term.toString(16).padStart(2, '0') : String(term);
}

export function generatePuzzle(asked?: number, random: NumberSource = Rng.random): Puzzle {
  // Truncated before clamping, so the row index and the stored difficulty agree.
  const difficulty = clampDifficulty(Math.trunc(asked ?? 1));
  const family = pickOne(BY_DIFFICULTY[difficulty - 1] ?? [], random) ?? 'arithmetic';
  const { radix, terms } = FAMILIES[family](random);
  const written = terms.map((term) => write(term, radix));
  return { family, radix, prompt: written.slice(0, -1), answer: written.at(-1) ?? '', difficulty };
}

export const puzzleTimeLimitSec = (difficulty?: number): number => 30 - 4 * (clampDifficulty(difficulty) - 1);

/** Ignores case, extra whitespace and leading zeros; a number with trailing characters is rejected. */
export function checkAnswer(puzzle: Puzzle | null | undefined, answer: unknown): boolean {
  if (!puzzle || typeof answer !== 'string') return false;
  const given = normalise(answer);
  const right = normalise(puzzle.answer);
  if (!given) return false;
  if (given === right) return true;
  if (puzzle.radix === 0) return false;
  // parseInt stops at the first foreign character, so the whole text must be digits before the
  // numbers are compared.
  const digits = puzzle.radix === 16 ? /^[0-9a-f]+$/ : /^[0-9]+$/;
  return digits.test(given) && Number.parseInt(given, puzzle.radix) === Number.parseInt(right, puzzle.radix);
}

const normalise = (text: string): string => text.trim().toLowerCase().replace(/\s+/g, ' ');

import { round } from './paths';

/** Half-drawn faces: outlines are written for the right side and mirrored across the middle, x 50. */

interface Step {
  readonly command: 'L' | 'C' | 'Q';
  /** Control points first, the end last. */
  readonly points: readonly (readonly [number, number])[];
}

interface Line {
  readonly start: readonly [number, number];
  readonly steps: readonly Step[];
  readonly closed: boolean;
}

const LENGTHS = { M: 1, L: 1, C: 3, Q: 2 } as const;

/** Reads absolute M, L, C, Q and z, each with its command letter; a new M begins a new line. */
function parse(d: string): Line[] {
  return (d.match(/M[^M]+/g) ?? []).map((text) => {
    let start: readonly [number, number] = [0, 0];
    const steps: Step[] = [];
    for (const [, letter = '', values = ''] of text.matchAll(/([MLCQ])([^MLCQz]*)/g)) {
      const numbers = values.match(/-?[\d.]+/g)?.map(Number) ?? [];
      const points = Array.from(
        { length: numbers.length / 2 },
        (_, i) => [numbers[2 * i] ?? 0, numbers[2 * i + 1] ?? 0] as const,
      );
      const command = letter as keyof typeof LENGTHS;
      for (let i = 0; i < points.length; i += LENGTHS[command]) {
        const part = points.slice(i, i + LENGTHS[command]);
        if (command === 'M' && i === 0) start = part[0] ?? start;
        else steps.push({ command: command === 'M' ? 'L' : command, points: part });
      }
    }
    return { start, steps, closed: text.includes('z') };
  });
}

const mirrored = ([x, y]: readonly [number, number]): string => `${round(100 - x)} ${round(y)}`;

/** The outline and its mirror image: a pair of ears, horns or tusks in one shape. */
export function pair(d: string): string {
  const twins = parse(d).map(({ start, steps, closed }) => {
    const path = steps.map(({ command, points }) => command + points.map(mirrored).join(' ')).join('');
    return `M${mirrored(start)}${path}${closed ? 'z' : ''}`;
  });
  return d + twins.join('');
}

/** Closes the right half of an outline, written from its top on the middle line to its bottom there. */
export function whole(half: string): string {
  const [line] = parse(half);
  if (!line) return '';
  const ends = [line.start, ...line.steps.map(({ points }) => points.at(-1) ?? line.start)];
  const back = line.steps.map(({ command, points }, i) => {
    const controls = points.slice(0, -1).reverse();
    return command + [...controls, ends[i] ?? line.start].map(mirrored).join(' ');
  });
  return `${half}${back.reverse().join('')}z`;
}

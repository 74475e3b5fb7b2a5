import { type RandomSource, seededRandom } from '../../../../frame/random';

/** Only the floor generators draw from this source, so a seed fixes the layouts and nothing else. */
let source: RandomSource = Math.random;

/** Keeps the floors of one day apart from those of the days around it. */
const SEED_STEP_PER_FLOOR = 7919;

export function exoRandom(): number {
  return source();
}

/** Both bounds included; one draw. */
export function exoRandInt(lo: number, hi: number): number {
  return lo + Math.floor(exoRandom() * (hi - lo + 1));
}

export function withRandomSource<T>(random: RandomSource, generate: () => T): T {
  const previous = source;
  source = random;
  try {
    return generate();
  } finally {
    source = previous;
  }
}

export function withSeededRandom<T>(seed: number, generate: () => T): T {
  return withRandomSource(seededRandom(seed), generate);
}

/** The daily descent follows the device's own calendar. */
export function dailySeed(date = new Date()): number {
  return (date.getFullYear() * 10000 + (date.getMonth() + 1) * 100 + date.getDate()) >>> 0;
}

export function dailyFloorSeed(date: Date, floor: number): number {
  return dailySeed(date) + floor * SEED_STEP_PER_FLOOR;
}

export function dailyLabel(date = new Date()): string {
  const pad = (value: number, digits: number) => String(value).padStart(digits, '0');
  return `${pad(date.getFullYear(), 4)}-${pad(date.getMonth() + 1, 2)}-${pad(date.getDate(), 2)}`;
}

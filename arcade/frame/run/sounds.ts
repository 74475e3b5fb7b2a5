import { type BurstOptions, burst, type ToneOptions, tone } from '../../../audio';

/** One voice of a sound: a note of `hz`, or a rush of noise. */
export type SoundRow =
  | ({ readonly hz: number; readonly seconds: number } & ToneOptions)
  | ({ readonly noise: number } & BurstOptions);

/** Notes of one voice, each `gap` seconds after the one before. */
export function noteRun(
  pitches: readonly number[],
  gap: number,
  voice: { readonly seconds: number } & ToneOptions,
): readonly SoundRow[] {
  return pitches.map((hz, i) => ({ hz, at: gap * i, ...voice }));
}

/** Plays the rows of a sound together; `at` of a row delays it. */
export function playRows(rows: readonly SoundRow[]): void {
  for (const row of rows) {
    if ('noise' in row) burst(row.noise, row);
    else tone(row.hz, row.seconds, row);
  }
}

/** Keeps repeated sounds apart. The caller's clock counts, so that slow motion stretches the gaps. */
export class SoundGate {
  private readonly lastAt = new Map<string, number>();

  /** True when `key` has been quiet for `gap` seconds; the clock is then noted, else nothing is. */
  allow(key: string, gap: number, clock: number): boolean {
    const last = this.lastAt.get(key);
    if (last !== undefined && clock - last < gap) return false;
    this.lastAt.set(key, clock);
    return true;
  }
}

import { BURST_VOLUME, type BurstOptions, burst, TONE_VOLUME, type ToneOptions, tone } from '../../../audio';

/** One voice of a sound: a note of `hz`, or a rush of noise. */
export type SoundRow =
  | ({ readonly hz: number; readonly seconds: number } & ToneOptions)
  | ({ readonly noise: number } & BurstOptions);

/** Rows that are played together. */
export type Sound = readonly SoundRow[];

/** Notes of one voice, each `gap` seconds after the one before. */
export function noteRun(
  pitches: readonly number[],
  gap: number,
  voice: { readonly seconds: number } & ToneOptions,
): Sound {
  return pitches.map((hz, i) => ({ hz, at: gap * i, ...voice }));
}

export interface CueOptions {
  /** -1 left to 1 right, for the rows without a pan of their own. */
  readonly pan?: number;
  /** Multiplies the volume of every row. */
  readonly volume?: number;
}

/** Plays the rows of a sound together; `at` of a row delays it. */
export function playRows(rows: Sound, { pan, volume = 1 }: CueOptions = {}): void {
  for (const row of rows) {
    if ('noise' in row) burst(row.noise, { pan, ...row, vol: (row.vol ?? BURST_VOLUME) * volume });
    else tone(row.hz, row.seconds, { pan, ...row, vol: (row.vol ?? TONE_VOLUME) * volume });
  }
}

/** A union of events as a map from each value of its field `Key` ("kind" or "type") to the event. */
export type EventsBy<Event, Key extends keyof Event> = {
  [One in Event as One[Key] & string]: One;
};

/**
 * The sound of every kind of event, so that a forgotten one does not compile: rows, a function that plays
 * it, or null for silence.
 */
export type SoundTable<Events, Context = void> = {
  readonly [Kind in keyof Events]: Sound | ((event: Events[Kind], context: Context) => void) | null;
};

/** Makes the function that plays an event from a table: `play(event.kind, event)`. */
export function soundsFrom<Events, Context = void>(table: SoundTable<Events, Context>) {
  return <Kind extends keyof Events>(kind: Kind, event: Events[Kind], context: Context): void => {
    const sound: Sound | ((event: Events[Kind], context: Context) => void) | null = table[kind];
    if (typeof sound === 'function') sound(event, context);
    else if (sound) playRows(sound);
  };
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

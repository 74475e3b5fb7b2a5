import type { VoiceLevels } from './format';

/** Start step in the bar, semitones above the chord's root, length in steps. */
type BassEntry = readonly [step: number, semitones: number, length: number];
/** Start step in the bar, chord tone (3 is the octave), length in steps. */
type HarmonyEntry = readonly [step: number, tone: 0 | 1 | 2 | 3, length: number];

export type DrumName = 'kick' | 'snare' | 'hat';

/** One note every `every` steps from the start of the bar. */
function even<T extends number>(every: number, length: number, ...values: T[]) {
  return values.map((value, n): readonly [number, T, number] => [n * every, value, length]);
}

export const BASS_PATTERNS = {
  oompah: even(2, 1.9, 0, 12, 7, 12, 0, 12, 7, 12),
  anchor: [
    [0, 0, 11.5],
    [12, 7, 3.5],
  ],
  sustain: [[0, 0, 15.6]],
  drive: even(2, 1.7, 0, 0, 0, 0, 0, 0, 0, 12),
  gallop: [
    [0, 0, 1.5],
    [2, 0, 0.9],
    [3, 0, 0.9],
    [4, 0, 1.5],
    [6, 0, 0.9],
    [7, 0, 0.9],
    [8, 0, 1.5],
    [10, 0, 0.9],
    [11, 0, 0.9],
    [12, 0, 1.5],
    [14, 7, 0.9],
    [15, 12, 0.9],
  ],
  swell: [
    [0, 0, 5.6],
    [6, 7, 1.6],
    [8, 0, 5.6],
    [14, 12, 1.6],
  ],
  coil: even(1, 0.9, 0, 0, 0, 7, 0, 0, 0, 10, 0, 0, 0, 7, 0, 0, 10, 12),
} satisfies Record<string, readonly BassEntry[]>;

export const HARMONY_PATTERNS = {
  cycle: even(1, 0.92, 0, 1, 2, 3, 2, 1, 0, 1, 2, 3, 2, 1, 0, 1, 2, 3),
  pad: [
    [0, 1, 7.6],
    [8, 2, 7.6],
  ],
  run: even(1, 0.9, 0, 1, 2, 3, 0, 1, 2, 3, 0, 1, 2, 3, 0, 1, 2, 3),
  stab: [
    [2, 1, 1.5],
    [6, 2, 1.5],
    [10, 1, 1.5],
    [14, 2, 1.5],
  ],
  climb: even(4, 3.8, 0, 1, 2, 3),
} satisfies Record<string, readonly HarmonyEntry[]>;

/** Drums are noise: a length in seconds and the filter that gives them their colour. */
export const DRUM_SOUNDS: Readonly<
  Record<DrumName, { readonly seconds: number; readonly filter: BiquadFilterType; readonly hz: number }>
> = {
  kick: { seconds: 0.09, filter: 'lowpass', hz: 220 },
  snare: { seconds: 0.11, filter: 'bandpass', hz: 1900 },
  hat: { seconds: 0.03, filter: 'highpass', hz: 7000 },
};

const EVERY_STEP = [0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15];
const ODD_STEPS = EVERY_STEP.filter((step) => step % 2 === 1);
const BETWEEN_BEATS = [2, 4, 6, 10, 12, 14];

/** The steps of a bar on which each drum is hit. */
export const DRUM_PATTERNS = {
  full: { kick: [0], snare: [8], hat: BETWEEN_BEATS },
  sparse: { kick: [0], snare: [8], hat: [] },
  kick: { kick: [0], snare: [], hat: [] },
  drive: { kick: [0, 6, 8, 14], snare: [4, 12], hat: EVERY_STEP },
  pump: { kick: [0, 4, 8, 12], snare: [4, 12], hat: ODD_STEPS },
  fill: { kick: [6, 14], snare: [], hat: [0, 2, 4, 6, 8, 10, 12, 14] },
  offbeat: { kick: [], snare: [], hat: BETWEEN_BEATS },
  tighten: { kick: [4, 12], snare: [], hat: ODD_STEPS },
} satisfies Record<string, Readonly<Record<DrumName, readonly number[]>>>;

export type BassPatternName = keyof typeof BASS_PATTERNS;
export type HarmonyPatternName = keyof typeof HARMONY_PATTERNS;
export type DrumPatternName = keyof typeof DRUM_PATTERNS;

export const DEFAULT_LEVELS: VoiceLevels = {
  lead: 0.28,
  bass: 0.34,
  harmony: 0.07,
  kick: 0.22,
  snare: 0.16,
  hat: 0.04,
};

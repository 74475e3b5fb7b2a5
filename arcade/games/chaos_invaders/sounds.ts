/*
 * Turns the game's cues into sound. A cue arrives at `playCue` as a name with its arguments, which
 * select a handler in `CUES`; nearly every handler ends in `playRows` with one or more rows of
 * tone or noise. Cues whose sound never varies are built once by `fixed` when the module loads,
 * while the others work out pitch, length or pan on each call. Nothing here keeps state: the step,
 * depth or progress comes from the caller, and muting lives in `SoundKit`.
 */
import { SoundKit } from '../../../audio';
import { at } from '../../frame/lists';
import { clamp } from '../../frame/maths';
import { noteRun, playRows, type SoundRow } from '../../frame/run/sounds';
import type { CueArgs, CueName, InvaderCue } from './rules/events';
import { WAVES_PER_FRONT } from './tables/fronts';

/** In Hz. The more a kill pays, the higher it rings. */
export const INVADER_KILL_NOTES: readonly number[] = [196, 220, 262, 294, 330, 392, 440, 523, 587, 659];

/**
 * The wave from which the value stays at 1. Wave 1 gives 0, wave 4 gives 3/7 or about 0.43.
 */
const FULL_INTENSITY_WAVE = 8;

/** How much of the music's arrangement plays, from 0 to 1. */
export function invaderIntensity(wave: number): number {
  // Only the top is capped, so waves must count from 1 to stay within the range.
  return Math.min(1, (wave - 1) / (FULL_INTENSITY_WAVE - 1));
}

/**
 * Works on a logarithm, so each doubling of the points climbs 2.4 notes: 10 points give index 0
 * (196 Hz), 30 give 3 (294 Hz) and 120 give 8 (587 Hz). Awards below 10 count as 10, which keeps
 * the index from going negative, and large ones stay on the last note.
 */
function killNote(points: number): number {
  const index = Math.floor(Math.log2(Math.max(10, points) / 10) * 2.4);
  return at(INVADER_KILL_NOTES, Math.min(INVADER_KILL_NOTES.length - 1, index));
}

/** A cue that always sounds the same, apart from where it comes from. */
function fixed(...rows: readonly SoundRow[]): (pan?: number) => void {
  // The rows are shared by every call, so the position is passed beside them and not written into
  // them.
  return (pan) => playRows(rows, { pan });
}

const boltDrop = fixed({ hz: 300, to: 200, seconds: 0.06, vol: 0.09 });
const shellDrop = fixed({ hz: 120, to: 80, seconds: 0.12, type: 'sawtooth', vol: 0.16 });
const bossHurt = fixed({ hz: 300, to: 160, seconds: 0.09, vol: 0.2 }, { noise: 0.08, lp: 1100, vol: 0.22 });
const bossGlance = fixed({ hz: 2200, to: 1400, seconds: 0.05, vol: 0.13 });

/**
 * The mapped type demands a handler for every `CueName` and checks its parameters against
 * `CueArgs`, so a new cue does not compile until it has a sound here.
 */
const CUES: { readonly [Name in CueName]: (...args: CueArgs[Name]) => void } = {
  // The march sinks in pitch as the fleet comes down.
  march(step, notes, interval, dread) {
    // The step may grow without limit, since it wraps around the notes. Full dread takes off 24%:
    // 110 Hz becomes 83.6 Hz.
    const hz = at(notes, step % notes.length) * (1 - 0.24 * clamp(dread, 0, 1));
    // A note fills at most 90% of the interval, so a fast march stays a row of separate beats: at
    // 0.06 seconds between steps it lasts 0.054.
    playRows([{ hz, seconds: Math.min(0.16, 0.9 * interval), vol: 0.22 }]);
  },
  lastOne(step, notes, interval) {
    // Alternates between the first two notes of the march, half as high again: 110 and 98 Hz
    // become 165 and 147 Hz.
    const hz = 1.5 * at(notes, step % 2);
    playRows([{ hz, seconds: Math.min(0.1, 0.8 * interval), type: 'triangle', vol: 0.18 }]);
  },
  fire: fixed({ hz: 220, to: 660, seconds: 0.08, vol: 0.18 }),
  fireTwin: fixed({ hz: 330, to: 880, seconds: 0.07, vol: 0.14 }),
  // The pitch tells the value of the kill, and the burst of noise under it is the same for all.
  kill(points, pan) {
    const hz = killNote(points);
    playRows(
      [
        { hz, to: 0.4 * hz, seconds: 0.09, vol: 0.16 },
        { noise: 0.12, lp: 900, vol: 0.3 },
      ],
      { pan },
    );
  },
  armour: fixed({ noise: 0.04, lp: 1800, vol: 0.14 }, { hz: 880, seconds: 0.05, vol: 0.08 }),
  ricochet: fixed(
    { hz: 1760, to: 2400, seconds: 0.06, vol: 0.16 },
    { hz: 2400, to: 1200, seconds: 0.05, vol: 0.1, at: 0.04 },
  ),

  // Picks the sound first and then calls it, so both weights share the same pan.
  bombDrop: (pan, heavy) => (heavy ? shellDrop : boltDrop)(pan),
  // Pitch sinks with depth, from 520 Hz at 0 to 286 Hz at 1. A heavy bomb sounds an octave lower
  // and louder.
  bombFall(depth, pan, heavy) {
    const hz = (heavy ? 260 : 520) * (1 - 0.45 * depth);
    playRows([{ hz, to: 0.8 * hz, seconds: 0.09, type: 'sine', vol: heavy ? 0.06 : 0.038, pan }]);
  },
  bombShot: fixed({ hz: 1320, seconds: 0.05, vol: 0.16 }, { noise: 0.05, lp: 2600, vol: 0.12 }),
  // The more damaged the bunker, the duller the noise: `lp` is 1600 at integrity 1 and 700 at 0.
  bunkerChunk: (integrity, pan) => playRows([{ noise: 0.04, lp: 700 + 900 * integrity, vol: 0.12, pan }]),
  bunkerGone: fixed(
    { noise: 0.3, lp: 420, vol: 0.3 },
    { hz: 140, to: 50, seconds: 0.28, type: 'sawtooth', vol: 0.18 },
  ),
  shellBlast: fixed(
    { noise: 0.26, lp: 640, vol: 0.34 },
    { hz: 90, to: 40, seconds: 0.24, type: 'sawtooth', vol: 0.22 },
  ),

  // The pitch falls as the rift passes by.
  riftWarble(progress) {
    // Centred on the middle of the flight: the starting pitch is about 866 Hz at progress 0, 760
    // at 0.5 and 654 at 1.
    const shift = 1 + (0.5 - progress) * 0.28;
    // Maps progress 0 to 1 onto -0.85 to 0.85, so the sound crosses over but never sits wholly on
    // one side.
    const pan = (2 * progress - 1) * 0.85;
    playRows([{ hz: 760 * shift, to: 560 * shift, seconds: 0.1, type: 'sine', vol: 0.09, pan }]);
  },
  riftKill: fixed(...noteRun([660, 880, 1320], 0.05, { seconds: 0.1, vol: 0.2 })),
  drop: fixed(
    { hz: 880, seconds: 0.06, type: 'sine', vol: 0.1 },
    { hz: 1170, seconds: 0.08, type: 'sine', vol: 0.08, at: 0.06 },
  ),
  grab: fixed(...noteRun([523, 784, 1047, 1568], 0.045, { seconds: 0.1, vol: 0.2 })),
  expire: fixed({ hz: 660, to: 300, seconds: 0.16, type: 'sine', vol: 0.11 }),
  nova: fixed(
    { noise: 0.6, lp: 4000, vol: 0.45 },
    { hz: 1800, to: 120, seconds: 0.5, type: 'sawtooth', vol: 0.28 },
  ),
  patch: fixed(...noteRun([392, 523, 659, 784], 0.06, { seconds: 0.12, vol: 0.18 })),
  wardBreak: fixed(
    { hz: 520, to: 180, seconds: 0.2, type: 'triangle', vol: 0.24 },
    { noise: 0.16, lp: 1600, vol: 0.2 },
  ),
  revive: fixed(
    { hz: 140, to: 420, seconds: 0.3, type: 'sawtooth', vol: 0.16 },
    { hz: 210, to: 630, seconds: 0.26, vol: 0.08, at: 0.05 },
  ),

  bossEnter: fixed(
    { noise: 0.9, lp: 300, vol: 0.5 },
    ...noteRun([73, 65, 58, 49], 0.22, { seconds: 0.5, type: 'sawtooth', vol: 0.3 }),
  ),
  // Tells the player by ear whether the shot counted: a dull thud with noise for an open eye, a
  // short high ping for a shut one.
  bossHit: (open, pan) => (open ? bossHurt : bossGlance)(pan),
  bossOpen: fixed(
    { hz: 392, to: 784, seconds: 0.16, type: 'sine', vol: 0.24 },
    { hz: 588, to: 1176, seconds: 0.2, type: 'sine', vol: 0.14, at: 0.08 },
  ),
  bossShut: fixed({ hz: 500, to: 220, seconds: 0.14, vol: 0.16 }),
  bossDeath: fixed(
    { noise: 1.2, lp: 500, vol: 0.6 },
    ...[400, 300, 220, 150, 90].map(
      (hz, i): SoundRow => ({ hz, to: 0.4 * hz, seconds: 0.5, type: 'sawtooth', vol: 0.3, at: 0.16 * i }),
    ),
  ),

  playerDeath: fixed(
    { noise: 0.75, lp: 520, vol: 0.55 },
    { hz: 300, to: 28, seconds: 0.6, type: 'sawtooth', vol: 0.35 },
    { hz: 180, to: 40, seconds: 0.5, vol: 0.16, at: 0.05 },
  ),
  // A semitone higher with each wave of the front.
  waveClear(wave) {
    // Waves 1 to 5 start at 523, 554, 587, 622 and 659 Hz, and wave 6 is back at 523.
    const root = 523 * 2 ** (((wave - 1) % WAVES_PER_FRONT) / 12);
    playRows(noteRun([root, 1.26 * root, 1.5 * root, 2 * root], 0.08, { seconds: 0.15, vol: 0.22 }));
  },
  frontEnter: fixed(
    ...noteRun([262, 392, 523, 659, 784], 0.13, { seconds: 0.26, type: 'triangle', vol: 0.2 }),
  ),
  extraLife: fixed(...noteRun([523, 784, 1047], 0.07, { seconds: 0.12, vol: 0.22 })),
  // One note per item counted, each 110 Hz above the last: a count of 3 plays 880, 990 and 1100
  // Hz.
  tally(count) {
    const pitches = Array.from({ length: count }, (_, i) => 880 + 110 * i);
    playRows(noteRun(pitches, 0.055, { seconds: 0.05, vol: 0.14 }));
  },
  mutator: fixed(
    { hz: 220, to: 180, seconds: 0.3, type: 'sawtooth', vol: 0.18 },
    { hz: 330, to: 270, seconds: 0.26, vol: 0.1, at: 0.06 },
    { noise: 0.3, lp: 2000, vol: 0.14 },
  ),
  gameOver: () => SoundKit.finish(false),
};

/**
 * `muted` is a getter so that each read asks `SoundKit`; a plain field would keep the value from
 * load time.
 */
export const INVADER_SOUNDS = {
  ...CUES,
  toggleMuted: (): boolean => SoundKit.toggleMuted(),
  get muted(): boolean {
    return SoundKit.muted;
  },
};

/**
 * The shared type parameter ties the arguments to the name. With a plain union of cues the
 * compiler could not tell that they belong together.
 */
export function playCue<Name extends CueName>({ name, args }: InvaderCue<Name>): void {
  CUES[name](...args);
}

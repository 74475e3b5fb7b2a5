/*
 * Turns the events of a run into sounds and lets music and wind follow the difficulty. Each event
 * passes a gate that holds back repeats of its kind, then goes to a table entry: fixed rows where
 * the sound doesn't vary, a function where it depends on the event or on chance. The per-frame
 * call is separate from the events and needs to know only the time step, the difficulty and
 * whether the whale flies. The gate and the wind's countdown belong to one run and are replaced by
 * a reset.
 */
import { burst, MusicDirector, SoundKit } from '../../../audio';
import { at } from '../../frame/lists';
import { randRange } from '../../frame/maths';
import {
  type EventsBy,
  noteRun,
  playRows,
  SoundGate,
  type SoundRow,
  soundsFrom,
} from '../../frame/run/sounds';
import type { CetaEvent } from './rules/types';

/** The least time between two sounds of a kind, on the world's clock. */
export const CETA_CUE_GAPS: { readonly [Kind in CetaEvent['kind']]?: number } = {
  flap: 0.05,
  mote: 0.04,
  drifter_near: 0.28,
  shatter: 0.05,
};

/** In hertz, by the length of the chain. */
export const CETA_SKIM_NOTES = [659, 784, 880, 1047, 1175, 1319] as const;

/** The gusts overlap. */
export const CETA_WIND_EVERY = 0.3;
/**
 * Longer than the 0.3 s between two gusts, so the wind has no holes.
 */
export const CETA_WIND_SECONDS = 0.55;

/**
 * Intensity moves in steps of 0.05.
 */
const INTENSITY_STEPS = 20;

/** Two sines that beat against each other, and their octave. */
function whaleCall(from: number, to: number, seconds: number, vol: number): SoundRow[] {
  // At 300 Hz the second sine is at 302.4, which gives about 2.4 beats a second. The octave is
  // quieter and ends first.
  return [
    { hz: from, to, seconds, type: 'sine', vol },
    { hz: 1.008 * from, to: 1.008 * to, seconds, type: 'sine', vol: 0.8 * vol },
    { hz: 2 * from, to: 2 * to, seconds: 0.7 * seconds, type: 'sine', vol: 0.22 * vol },
  ];
}

function skimRows(chain: number): SoundRow[] {
  // A first skim has a chain of 1 and sounds 784; the lowest note is left for plain passes. A
  // chain beyond the list would stay on its last note.
  const hz = at(CETA_SKIM_NOTES, Math.min(CETA_SKIM_NOTES.length - 1, chain));
  return [
    { noise: 0.14, lp: 2600, vol: 0.13 },
    { hz: 1400, to: 700, seconds: 0.12, type: 'sine', vol: 0.07 },
    { hz, seconds: 0.1, at: 0.04, vol: 0.16 },
    { hz: 1.5 * hz, seconds: 0.12, at: 0.09, vol: 0.12 },
  ];
}

const playSound = soundsFrom<EventsBy<CetaEvent, 'kind'>>({
  flap() {
    // Up to 3 percent off 190 Hz either way, so that quick flaps don't sound identical.
    const hz = 190 * randRange(0.97, 1.03);
    playRows([
      { noise: 0.075, lp: 900, vol: 0.15 },
      { hz, to: 0.72 * hz, seconds: 0.11, type: 'triangle', vol: 0.1 },
    ]);
  },
  glide({ on }) {
    // The end of a glide is silent.
    if (on) playRows([{ noise: 0.5, lp: 1500, vol: 0.06 }]);
  },
  pillar({ skim, chain }) {
    playRows(skim ? skimRows(chain) : [{ hz: CETA_SKIM_NOTES[0], seconds: 0.06, vol: 0.1 }]);
  },
  mote({ overflow }) {
    playRows([
      { hz: 1180, seconds: 0.09, type: 'sine', vol: 0.16 },
      { hz: 1560, seconds: 0.11, type: 'sine', at: 0.05, vol: 0.13 },
    ]);
    // A third, higher note tells that the mote paid a point and didn't fill the meter.
    if (overflow) playRows([{ hz: 1980, seconds: 0.1, type: 'sine', at: 0.1, vol: 0.1 }]);
  },
  song_full: [
    ...whaleCall(300, 430, 0.5, 0.14),
    { hz: 1320, seconds: 0.16, type: 'sine', at: 0.12, vol: 0.1 },
  ],
  pulse: [
    ...whaleCall(340, 150, 0.6, 0.2),
    { hz: 140, to: 58, seconds: 0.5, type: 'sine', vol: 0.26 },
    { noise: 0.4, lp: 480, vol: 0.18 },
  ],
  shatter: [
    { noise: 0.16, lp: 1300, vol: 0.28 },
    { hz: 400, to: 180, seconds: 0.1, vol: 0.12 },
  ],
  drifter_near: [{ noise: 0.24, lp: 240, vol: 0.14 }],
  sector: [
    ...noteRun([196, 262, 330], 0.1, { seconds: 0.16, type: 'triangle', vol: 0.16 }),
    ...whaleCall(250, 340, 0.7, 0.13),
  ],
  death: [
    { noise: 0.26, lp: 300, vol: 0.5 },
    { noise: 0.5, lp: 900, at: 0.04, vol: 0.18 },
    ...whaleCall(240, 110, 0.9, 0.18),
    { hz: 520, to: 90, seconds: 0.7, type: 'sine', at: 0.12, vol: 0.1 },
  ],
  game_over: () => SoundKit.finish(false),
});

export class CetaSound {
  private gate = new SoundGate();
  private windIn = 0;

  reset(): void {
    // A new world's clock starts at 0 again, so the gate starts afresh with it.
    this.gate = new SoundGate();
    this.windIn = 0;
  }

  play(events: readonly CetaEvent[], now: number): void {
    for (const event of events) {
      // Kinds without an entry have a gap of 0.
      if (this.gate.allow(event.kind, CETA_CUE_GAPS[event.kind] ?? 0, now)) playSound(event.kind, event);
    }
  }

  /** The music and the wind rise with the difficulty. */
  frame(dt: number, difficulty: number, flying: boolean): void {
    // The root makes the music rise early: a difficulty of 0.25 already gives 0.5. Rounding keeps
    // the value the same over many frames.
    MusicDirector.setArcadeIntensity(Math.round(Math.sqrt(difficulty) * INTENSITY_STEPS) / INTENSITY_STEPS);
    // Outside flight the countdown stays at 0, so the first frame of flight brings a gust at once.
    this.windIn = flying ? this.windIn - dt : 0;
    if (!flying || this.windIn > 0) return;
    this.windIn = CETA_WIND_EVERY;
    // From the easiest to the hardest, the low-pass value goes from 240 to 1140 and the volume
    // from 0.045 to 0.075.
    burst(CETA_WIND_SECONDS, { lp: 240 + 900 * difficulty, vol: 0.045 + 0.03 * difficulty });
  }
}

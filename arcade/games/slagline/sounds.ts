/*
 * Turns the events of a run into sounds and keeps up a background that follows its state. An event
 * goes through play to a table that holds a fixed sound, a function for those that depend on the
 * event, or null for silence. The background is called with the time passed and counts down to its
 * next hiss and heartbeat on its own, apart from the events.
 */
import { SoundKit } from '../../../audio';
import {
  type EventsBy,
  noteRun,
  playRows,
  type Sound,
  SoundGate,
  type SoundRow,
  soundsFrom,
} from '../../frame/run/sounds';
import type { PourEvent, SlaglineEvent } from './rules/events';
import type { SlaglineSim } from './rules/sim';
import type { MetalId } from './tables';

/** The ring of a metal as it locks: a knock of muffled noise, and a tone for what is not slag. */
interface LockTone {
  /**
   * In hertz. Without it the metal gives only the knock of noise, as slag does.
   */
  readonly f?: number;
  readonly type?: OscillatorType;
  readonly dur: number;
  readonly vol?: number;
  readonly lp: number;
  readonly nvol: number;
  /** An overtone, as a multiple of the tone. */
  readonly ring?: number;
}

const IRON: LockTone = { f: 196, type: 'triangle', dur: 0.1, vol: 0.17, lp: 420, nvol: 0.28 };

/**
 * Dross has no entry, and no billet shape is cast in it. A metal that is missing here would ring
 * like iron.
 */
export const LOCK_TONES: { readonly [Metal in MetalId]?: LockTone } = {
  lead: { f: 84, type: 'sine', dur: 0.13, vol: 0.2, lp: 240, nvol: 0.34 },
  iron: IRON,
  copper: { f: 318, type: 'triangle', dur: 0.12, vol: 0.17, lp: 900, nvol: 0.14 },
  bronze: { f: 392, type: 'sine', dur: 0.15, vol: 0.17, lp: 900, nvol: 0.12, ring: 1.5 },
  brass: { f: 523, type: 'triangle', dur: 0.14, vol: 0.16, lp: 1200, nvol: 0.12, ring: 2 },
  zinc: { f: 700, type: 'square', dur: 0.05, vol: 0.11, lp: 1600, nvol: 0.1 },
  cobalt: { f: 880, type: 'square', dur: 0.06, vol: 0.12, lp: 1800, nvol: 0.1 },
  tin: { f: 1380, type: 'sine', dur: 0.07, vol: 0.11, lp: 2600, nvol: 0.08 },
  silver: { f: 1170, type: 'sine', dur: 0.3, vol: 0.14, lp: 2400, nvol: 0.07, ring: 3 },
  flux: { f: 620, type: 'sine', dur: 0.08, vol: 0.09, lp: 1400, nvol: 0.1 },
  slag: { dur: 0.14, lp: 1500, nvol: 0.38 },
};

/**
 * Builds one to three rows: noise, tone and overtone. Silver gets all three, the last at 1170 * 3
 * = 3510 Hz for 0.42 seconds at a volume of 0.063.
 */
function lockRows({ f, type = 'sine', dur, vol = 0, lp, nvol, ring }: LockTone): SoundRow[] {
  const rows: SoundRow[] = [{ noise: dur, lp, vol: nvol }];
  if (f !== undefined) rows.push({ hz: f, seconds: dur, type, vol });
  if (f !== undefined && ring !== undefined) {
    rows.push({ hz: f * ring, seconds: dur * 1.4, type: 'sine', vol: vol * 0.45 });
  }
  return rows;
}

/**
 * The factor for a number of semitones: 12 gives 2, an octave.
 */
const semitones = (steps: number) => 2 ** (steps / 12);

const ROTATE: Sound = [{ hz: 340, seconds: 0.05, type: 'square', vol: 0.12 }];
const SNUG: Sound = [{ hz: 2100, seconds: 0.028, type: 'sine', vol: 0.055 }];
const HARD_DROP: Sound = [{ noise: 0.08, lp: 620, vol: 0.3 }];
const POUR: Sound = [
  { noise: 0.4, lp: 1500, vol: 0.42 },
  { hz: 320, to: 110, seconds: 0.35, type: 'sawtooth', vol: 0.24 },
];
const SCRUB: Sound = [
  { hz: 760, to: 1240, seconds: 0.16, type: 'sine', vol: 0.2 },
  { hz: 1140, to: 1560, seconds: 0.2, type: 'sine', vol: 0.15, at: 0.1 },
];
const VENT: Sound = [
  { noise: 0.75, lp: 6200, vol: 0.34 },
  { hz: 880, to: 210, seconds: 0.55, type: 'sine', vol: 0.16 },
];
/**
 * A major chord upwards from 392 Hz, ending an octave higher at 784 Hz.
 */
const RECIPE = noteRun(
  [0, 4, 7, 12].map((steps) => 392 * semitones(steps)),
  0.07,
  { seconds: 0.16, type: 'triangle', vol: 0.19 },
);
const FOULED: Sound = [
  { hz: 90, to: 55, seconds: 0.3, type: 'sawtooth', vol: 0.28 },
  { noise: 0.28, lp: 900, vol: 0.24 },
];
const TOPOUT = noteRun([330, 262, 196, 131], 0.13, { seconds: 0.22, type: 'triangle', vol: 0.2 });

/**
 * Seconds between two grinds, so that a billet sliding along does not blur into one noise.
 */
const SHIFT_GAP_S = 0.09;

const playSound = soundsFrom<EventsBy<SlaglineEvent, 'type'>>({
  shift: () => SoundKit.grind(),
  rotate: ROTATE,
  rack: () => SoundKit.pad(),
  vent: VENT,
  hardDrop: HARD_DROP,
  lock: ({ metal }) => playRows(lockRows(LOCK_TONES[metal] ?? IRON)),
  snug: SNUG,
  // Sounds as the rows begin to glow. The reward for their metals waits for the pour event, when
  // their worth is known.
  pourStart: ({ scrub }) => playRows(scrub.length > 0 ? [...POUR, ...SCRUB] : POUR),
  pour: playPour,
  heat: () => SoundKit.boost(),
  topout() {
    SoundKit.explode();
    playRows(TOPOUT);
  },
  dead: null,
});

/** The sounds of one run: what happens in the shaft, and the furnace behind it. */
export class SlaglineSound {
  private readonly gate = new SoundGate();
  /**
   * Seconds until the next hiss, and below it until the next beat. Zero means idle, so the first
   * frame that needs the sound goes below zero and plays it at once.
   */
  private hissIn = 0;
  private beatIn = 0;

  play(event: SlaglineEvent, clock: number): void {
    // Only shifts ask the gate; other events are played however close together they come.
    if (event.type !== 'shift' || this.gate.allow('shift', SHIFT_GAP_S, clock)) playSound(event.type, event);
  }

  /** The hum of the heat, the hiss of slag that falls, and a heart that beats faster near the top. */
  ambience(sim: SlaglineSim, heat: number, danger: number, dt: number): void {
    // True from the overflow on, so the hiss and the heart stop there and do not wait for the dead
    // event.
    if (sim.dead) {
      SoundKit.engine(null);
      return;
    }
    SoundKit.engine(0.12 + 0.95 * heat);
    // Back to zero as soon as no slag is falling, so the next slag billet hisses without delay.
    this.hissIn = sim.state === 'falling' && sim.cur?.metal === 'slag' ? this.hissIn - dt : 0;
    if (this.hissIn < 0) {
      // The random gap of 0.1 to 0.17 seconds keeps the hiss from sounding like a steady pulse.
      this.hissIn = 0.1 + 0.07 * Math.random();
      SoundKit.burst(0.05 + 0.04 * Math.random(), { lp: 2600 + 1800 * Math.random(), vol: 0.055 });
    }
    this.beatIn = danger > 0.05 ? this.beatIn - dt : 0;
    if (this.beatIn < 0) {
      // At a danger of 0.5 the next beat comes after 0.75 seconds, at 1 after 0.35.
      this.beatIn = 1.15 - 0.8 * danger;
      SoundKit.burst(0.1, { lp: 150, vol: 0.16 + 0.22 * danger });
      SoundKit.tone(58, 0.16, { type: 'sine', vol: 0.1 + 0.14 * danger });
    }
  }
}

/**
 * The parts add up, so a single pour can set off several. Only the chain and the fouled sound
 * exclude each other, as a fouled row sets the chain to 0.
 */
function playPour({ clean, recipes, alloy, combo, fouled }: PourEvent): void {
  if (clean >= 4) SoundKit.finish(true);
  // One run of notes for each recipe row.
  for (const _ of recipes) playRows(RECIPE);
  if (alloy === 'pure') SoundKit.finish(true);
  if (combo >= 2) {
    // The second clean pour in a row sounds one semitone above 523.25 Hz, and each further one
    // adds another. From a chain of 15 on the pitch stays at 14 semitones.
    const hz = 523.25 * semitones(Math.min(combo - 1, 14));
    playRows([{ hz, seconds: 0.13, type: 'triangle', vol: 0.2 }]);
  }
  if (fouled > 0) playRows(FOULED);
}

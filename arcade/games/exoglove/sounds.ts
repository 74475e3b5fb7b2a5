/*
 * Turns what happens in a run into synthesised sound. Game events enter through playSound, which
 * looks up their cue in EXO_SOUNDS; cues that carry a position are first weighed against the
 * crawler's own position. Apart from these one-off sounds, two continuous drones are steered by
 * updateDrones from the current state of the run. The flag `whining` carries over between calls,
 * so the drones should be ended through stopExoDrones, which resets it.
 */
import { drone, MusicDirector, SoundKit, throttleCue } from '../../../audio';
import { clamp } from '../../frame/maths';
import {
  type EventsBy,
  noteRun,
  playRows,
  type Sound,
  type SoundRow,
  soundsFrom,
} from '../../frame/run/sounds';
import type { ExoEvent, PitchedCue, PlacedCue, PlainCue } from './rules/events';
import { daemonCloseness } from './rules/foes/daemon';
import type { ExoRun } from './rules/state';
import { bossTier } from './tables/depth';

/** How loud a sound of the level is for the crawler, 0 to 1, and on which side. */
export interface Placement {
  readonly vol: number;
  readonly pan: number;
}

/**
 * The arguments of throttleCue. The three hit cues pass the same key with different gaps.
 */
type RateLimit = readonly [key: string, seconds: number];

/**
 * At this distance from the crawler, and beyond it, a placed sound has volume 0.
 */
const HEARING_RANGE = 16;
const FULL_PAN_AT = 7;
/**
 * Indexed by the treasure step, from 0 to 4; a step past the end gets TREASURE_TOP.
 */
const TREASURE_LADDER = [1320, 1480, 1660, 1760, 1980] as const;
const TREASURE_TOP = 2200;

/**
 * Volume falls with the square of the nearness: 8 tiles away the nearness is 0.5 and the volume
 * 0.25. Pan looks at the horizontal offset alone, so 3.5 tiles to the right gives 0.5, and from 7
 * tiles on it stays at the full side.
 */
export function positionalSound(x: number, y: number, px: number, py: number): Placement {
  const nearness = Math.max(0, 1 - Math.hypot(x - px, y - py) / HEARING_RANGE);
  return { vol: nearness ** 2, pan: clamp((x - px) / FULL_PAN_AT, -1, 1) };
}

export function placedVolume(base: number, { vol }: Placement): number {
  return base * vol;
}

/** A note that holds its pitch, or glides from the first to the second. */
const wave =
  (type: OscillatorType) =>
  (pitch: number | readonly [number, number], seconds: number, vol: number, at = 0): SoundRow =>
    typeof pitch === 'number'
      ? { type, hz: pitch, seconds, vol, at }
      : { type, hz: pitch[0], to: pitch[1], seconds, vol, at };
const square = wave('square');
const saw = wave('sawtooth');
const sine = wave('sine');
const triangle = wave('triangle');
const noise = (seconds: number, lp: number, vol: number): SoundRow => ({ noise: seconds, lp, vol });

/**
 * Builds the player of a sound once, when the table is made; the rate limit is asked anew at each
 * call. Without a place the rows play with no volume or pan override, which is why one function
 * type serves both plain and placed cues.
 */
function cue(rows: Sound, limit?: RateLimit): (place?: Placement) => void {
  return (place) => {
    if (limit && !throttleCue(...limit)) return;
    playRows(rows, place && { volume: placedVolume(1, place), pan: place.pan });
  };
}

/**
 * The type ties the table to the event unions: a cue name without an entry does not compile, and
 * placed cues cannot be called without a Placement.
 */
export const EXO_SOUNDS: Readonly<
  Record<PlainCue, () => void> &
    Record<PlacedCue, (place: Placement) => void> &
    Record<PitchedCue, (value: number) => void>
> = {
  fire: cue([square([920, 640], 0.05, 0.09)]),
  fireSpread: cue([square([1150, 820], 0.04, 0.07)]),
  fireHeavy: cue([saw([220, 90], 0.12, 0.22), noise(0.05, 900, 0.15)]),
  hitLight: cue([noise(0.035, 1900, 0.1)], ['xg.hit', 0.035]),
  hitNormal: cue([noise(0.045, 700, 0.14)], ['xg.hit', 0.04]),
  hitHeavy: cue([noise(0.06, 320, 0.2), square([150, 80], 0.05, 0.12)], ['xg.hit', 0.05]),
  die: cue([noise(0.09, 500, 0.2), square([300, 120], 0.08, 0.11)], ['xg.die', 0.05]),
  dieVeteran: cue([noise(0.16, 620, 0.28), saw([420, 90], 0.14, 0.2), square(880, 0.1, 0.12, 0.08)]),
  spawnerDown: cue([noise(0.3, 600, 0.4), saw([500, 120], 0.25, 0.2)]),
  spawnerHurt: cue([saw([240, 380], 0.09, 0.16)], ['xg.spawnerHurt', 0.12]),

  chomp: cue([square([300, 180], 0.06, 0.2), square([240, 140], 0.07, 0.2, 0.07)]),
  shotFood: cue([
    noise(0.07, 500, 0.3),
    triangle([330, 85], 0.5, 0.26, 0.05),
    sine([196, 130], 0.4, 0.14, 0.24),
  ]),
  // Two notes about a fourth apart, the second starting just before the first ends. Step 0 plays
  // 1320 and then about 1756 Hz.
  treasure(step) {
    const hz = TREASURE_LADDER[step] ?? TREASURE_TOP;
    playRows([sine(hz, 0.06, 0.15), sine(1.33 * hz, 0.09, 0.13, 0.05)]);
  },
  key: cue([square(880, 0.05, 0.14), square(1180, 0.06, 0.12, 0.04)]),
  unlock: cue([square(520, 0.08, 0.18), square(700, 0.08, 0.18, 0.07), square(940, 0.1, 0.18, 0.14)]),
  cellUp: cue([square([400, 800], 0.09, 0.2), square([800, 1200], 0.12, 0.15, 0.08)]),
  modUp: cue([
    ...noteRun([660, 880, 1320], 0.07, { type: 'sine', seconds: 0.12, vol: 0.2 }),
    saw([220, 440], 0.3, 0.12),
  ]),

  punch: cue([noise(0.07, 1600, 0.24)]),
  parry: cue([square(1760, 0.05, 0.22), sine([2640, 1980], 0.08, 0.16, 0.02), noise(0.04, 4000, 0.12)]),
  // The pitch scales the `lp` value of the noise: 1.5 gives 390, 0.62 about 161. The limit of 0.24
  // seconds lets this be called more often than steps should sound.
  step(pitch) {
    if (throttleCue('xg.step', 0.24)) playRows([noise(0.028, 260 * pitch, 0.05)]);
  },
  descend: cue(noteRun([520, 410, 320], 0.09, { seconds: 0.12, vol: 0.2 })),
  hurt: cue([noise(0.06, 350, 0.18)]),
  shieldUp: cue([sine([520, 780], 0.1, 0.14), sine(1040, 0.14, 0.1, 0.07)]),
  shieldBreak: cue([noise(0.1, 2600, 0.16), square([880, 300], 0.14, 0.12)]),
  heart: cue([sine(58, 0.07, 0.5), sine(52, 0.06, 0.4, 0.13)]),
  breath: cue([noise(0.22, 620, 0.09)]),
  hullAlarm: cue(noteRun([1180, 880], 0.17, { seconds: 0.16, vol: 0.13 }), ['xg.hullAlarm', 1.4]),

  klaxon: cue(noteRun([600, 440, 600], 0.2, { type: 'sawtooth', seconds: 0.18, vol: 0.18 })),
  daemonGone: cue([saw([200, 60], 0.4, 0.2)]),
  bossRoar: cue([saw([90, 150], 0.5, 0.32), noise(0.4, 300, 0.28)]),
  // The four notes start at 0.3, 0.39, 0.48 and 0.57 seconds, so that the explosion is heard
  // first.
  bossDie() {
    SoundKit.explode();
    playRows([523, 659, 784, 1047].map((hz, i) => square(hz, 0.14, 0.2, 0.3 + 0.09 * i)));
  },
  windup: cue([saw([120, 320], 0.6, 0.18)]),
  slam: cue([noise(0.18, 260, 0.4), sine([70, 40], 0.24, 0.3)]),
  shieldRaise: cue([sine([330, 660], 0.35, 0.2), noise(0.3, 3200, 0.1)]),
  volleyCharge: cue([saw([440, 880], 0.3, 0.16)]),
  burrow: cue([noise(0.35, 220, 0.28), saw([60, 100], 0.4, 0.2)]),
  surface: cue([noise(0.4, 900, 0.42), saw([150, 55], 0.3, 0.3)]),

  sentryFire: cue([square([760, 520], 0.07, 0.13)], ['xg.sentryFire', 0.06]),
  tickArm: cue([square(1400, 0.05, 0.14)]),
  boom: cue([noise(0.3, 700, 0.4), saw([140, 40], 0.3, 0.24)]),
  snatch: cue([triangle([880, 1600], 0.08, 0.2), triangle([1600, 700], 0.1, 0.14, 0.07)]),
  borerRise: cue([noise(0.22, 380, 0.22)]),
  borerDive: cue([noise(0.18, 240, 0.16)]),
  minePlace: cue([square(300, 0.08, 0.16), square(200, 0.1, 0.12, 0.06)]),
  mineArmed: cue([sine(1100, 0.05, 0.1)]),
  mineTick: cue([sine(1500, 0.03, 0.09)], ['xg.mineTick', 0.18]),

  buy: cue([square(700, 0.07, 0.18), square(1050, 0.1, 0.18, 0.06)]),
  denied: cue([square(180, 0.15, 0.16)]),
  uiTick: cue([square(500, 0.04, 0.12)]),
  // A multiplier of 2 plays 780 and then 1170 Hz; each further one raises the first note by 130
  // Hz.
  streakUp(multiplier) {
    const hz = 520 + 130 * multiplier;
    playRows([square(hz, 0.05, 0.13), square(1.5 * hz, 0.07, 0.1, 0.04)]);
  },
  clear: cue(noteRun([660, 880, 1100, 1320], 0.08, { seconds: 0.13, vol: 0.2 })),
  gameOver: cue(noteRun([392, 330, 262, 196], 0.12, { seconds: 0.18, vol: 0.2 })),
};

/**
 * Placed cues are measured from px and py at the moment the event is played, not when it was
 * raised.
 */
export const playSound = soundsFrom<EventsBy<ExoEvent, 'kind'>, ExoRun>({
  cue: (event) => EXO_SOUNDS[event.cue](),
  placedCue: (event, run) => EXO_SOUNDS[event.cue](positionalSound(event.x, event.y, run.px, run.py)),
  pitchedCue: (event) => EXO_SOUNDS[event.cue](event.value),
  overcharge: () => SoundKit.explode(),
  // Intensity is 0 on floors 1 to 5, 0.5 on floors 6 to 10 and 1 from floor 11 on.
  floor: ({ floor }) => MusicDirector.setArcadeIntensity(Math.min(1, (bossTier(floor) - 1) / 2)),
  particles: null,
  popup: null,
  shake: null,
  gameOver: null,
});

/**
 * The hum grows evenly from floor 1 up to this floor: floor 10 gives 9 / 18 = 0.5.
 */
const FULL_HUM_FLOOR = 19;
/** Both drones are atmosphere, so they follow the music volume and not the effects mute. */
const DRONE = { type: 'sawtooth', bus: 'music' } as const;
/**
 * About the upper limit of hearing, so a cut-off here takes nothing audible from the whine.
 */
const UNFILTERED_HZ = 20_000;
/**
 * Whether the last level given to setDaemonWhine was audible.
 */
let whining = false;

/**
 * The level is clamped, so floors past FULL_HUM_FLOOR sound the same. From 0 to 1 the frequency
 * goes from 34 to 56 Hz and the gain from 0.05 to 0.11.
 */
export function setHullHum(level: number): void {
  const x = clamp(level, 0, 1);
  drone('xg.hum', {
    ...DRONE,
    freq: 34 + 22 * x,
    lp: 150 + 260 * x,
    gain: 0.05 + 0.06 * x,
    glide: 0.5,
    gainGlide: 0.6,
  });
}

/**
 * Pitch and gain follow the square of the level, so most of the rise comes when the daemon is
 * close: 0.5 gives 195 Hz at gain 0.06, 1 gives 510 Hz at 0.18.
 */
export function setDaemonWhine(level: number): void {
  const audible = level > 0.001;
  // The first silent call after an audible one still goes through, to glide the gain down to 0;
  // the silent calls after it end here.
  if (!audible && !whining) return;
  whining = audible;
  drone('xg.whine', {
    ...DRONE,
    freq: 90 + 420 * level ** 2,
    lp: UNFILTERED_HZ,
    gain: audible ? 0.02 + 0.16 * level ** 2 : 0,
    glide: 0.08,
    gainGlide: audible ? 0.1 : 0.15,
  });
}

/** Call it every frame of play. */
export function updateDrones(run: ExoRun): void {
  setHullHum((run.floor - 1) / (FULL_HUM_FLOOR - 1));
  setDaemonWhine(daemonCloseness(run));
}

/**
 * Both drone keys begin with this prefix. Clearing the flag keeps a later silent level from
 * addressing the whine again after it was stopped.
 */
export function stopExoDrones(): void {
  whining = false;
  SoundKit.stopDrones('xg.');
}

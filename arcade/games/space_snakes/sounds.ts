/*
 * Turns the events of a run into sounds. `playSounds` goes through a batch in order and hands each
 * event to `playSound`, a table keyed by `kind`, which picks a cue from `SNAKE_CUES` and passes on
 * the few numbers that the cue needs. The hum of a wormhole goes on between events, so a closed
 * wormhole, a death and a win each have to stop it. The music is set separately, from the heat
 * alone.
 */
import { MusicDirector, SoundKit } from '../../../audio';
import { at } from '../../frame/lists';
import { clamp } from '../../frame/maths';
import { type EventsBy, noteRun, playRows, type SoundRow, soundsFrom } from '../../frame/run/sounds';
import type { CargoEvent, SnakeEvent } from './rules/types';
import { WORMHOLE } from './tables/tuning';

/** A pentatonic scale in Hz, one note for each chain level. */
const CHAIN_NOTES = [523, 587, 659, 784, 880, 1047, 1175, 1319, 1568, 1760, 2093];
/**
 * From this chain level on, a quieter note an octave higher follows the first.
 */
const OVERTONE_FROM_CHAIN = 4;
/** Above this heat only every second step ticks, or the ticks would blur into a buzz. */
const HALF_TICK_HEAT = 0.55;
const INTENSITY_STEPS = 20;

/**
 * Binds fixed rows to a function without parameters, so a cue can stand in the event table as it
 * is and ignore the event.
 */
function cue(...rows: readonly SoundRow[]): () => void {
  return () => playRows(rows);
}

export const SNAKE_CUES = {
  step(heat: number, stepIndex: number) {
    // At heat 0.6 steps 0, 2 and 4 tick while 1, 3 and 5 stay silent; at exactly 0.55 every step
    // still ticks.
    if (heat > HALF_TICK_HEAT && stepIndex % 2 === 1) return;
    playRows([{ hz: 70 + 55 * heat, seconds: 0.014, vol: 0.035 }]);
  },
  pellet(chain: number) {
    // Level 1 plays 523 Hz and level 11 the last note, 2093 Hz. The clamp keeps a chain of 12 on
    // that last note instead of reading past the list.
    const hz = at(CHAIN_NOTES, clamp(chain - 1, 0, CHAIN_NOTES.length - 1));
    playRows([{ hz, to: 1.5 * hz, seconds: 0.06, vol: 0.16 }]);
    if (chain >= OVERTONE_FROM_CHAIN) playRows([{ hz: 2 * hz, seconds: 0.05, at: 0.03, vol: 0.07 }]);
  },
  comboBreak: cue({ type: 'triangle', hz: 300, to: 150, seconds: 0.1, vol: 0.09 }),
  nearMiss: cue({ type: 'sine', hz: 1760, seconds: 0.03, vol: 0.055 }),
  podDrop: () => SoundKit.pad(),
  plasma: () => SoundKit.boost(),
  coolant: cue(
    { type: 'sine', hz: 700, to: 300, seconds: 0.14, vol: 0.16 },
    { noise: 0.22, lp: 3200, vol: 0.12 },
  ),
  surge: cue(
    { type: 'sawtooth', hz: 180, to: 900, seconds: 0.1, vol: 0.26 },
    { type: 'sawtooth', hz: 900, to: 1500, seconds: 0.16, at: 0.08, vol: 0.18 },
  ),
  warpUp: cue(
    { type: 'sine', hz: 220, to: 660, seconds: 0.18, vol: 0.16 },
    { type: 'sine', hz: 660, to: 990, seconds: 0.14, at: 0.06, vol: 0.12 },
  ),
  warpDown: cue({ type: 'sine', hz: 660, to: 180, seconds: 0.16, vol: 0.12 }),
  // Climbs 45 Hz a step: with a total of 10 it goes from 420 Hz at 10 steps left to 825 Hz at 1.
  warpTick: (stepsLeft: number, total: number) =>
    playRows([{ hz: 420 + 45 * (total - stepsLeft), seconds: 0.035, vol: 0.09 }]),
  /** The hum of an open wormhole; null fades it out. */
  warpBed: (level: number | null) => SoundKit.engine(level),
  vent: cue(
    { noise: 0.26, lp: 5200, vol: 0.3 },
    { type: 'sine', hz: 520, to: 180, seconds: 0.18, vol: 0.12 },
  ),
  ventDenied: cue({ hz: 160, to: 110, seconds: 0.09, vol: 0.12 }),
  phaseEnd: cue({ type: 'sine', hz: 300, to: 520, seconds: 0.1, vol: 0.1 }),
  cargoSpawn: cue({ hz: 392, seconds: 0.09, vol: 0.16 }, { hz: 523, seconds: 0.12, at: 0.07, vol: 0.16 }),
  cargoPickup: cue({ hz: 660, seconds: 0.08, vol: 0.2 }, { noise: 0.1, lp: 900, vol: 0.2 }),
  cargoDeliver: cue(...noteRun([523, 784, 1047, 1319], 0.07, { seconds: 0.13, vol: 0.22 })),
  cargoLost: cue(...noteRun([440, 349, 262], 0.1, { seconds: 0.16, vol: 0.16 })),
  debrisLand: cue(
    { type: 'sawtooth', hz: 90, to: 55, seconds: 0.16, vol: 0.14 },
    { noise: 0.14, lp: 500, vol: 0.2 },
  ),
  brace: cue(
    { hz: 880, seconds: 0.07, vol: 0.24 },
    { hz: 660, seconds: 0.09, at: 0.08, vol: 0.24 },
    { noise: 0.18, lp: 700, vol: 0.22 },
  ),
  death: cue(
    { type: 'sawtooth', hz: 1200, to: 90, seconds: 0.5, vol: 0.3 },
    { hz: 900, to: 60, seconds: 0.42, at: 0.04, vol: 0.16 },
    { noise: 0.75, lp: 520, vol: 0.5 },
  ),
  /** A semitone higher for each of the first sectors. */
  sectorClear(sector: number) {
    // Sector 1 starts on 523 Hz and sector 4 three semitones higher, on about 622 Hz, where all
    // later sectors stay.
    const base = 523 * 2 ** (Math.min(3, sector - 1) / 12);
    playRows(noteRun([base, 1.26 * base, 1.5 * base, 2 * base], 0.09, { seconds: 0.16, vol: 0.22 }));
  },
  win: () => SoundKit.finish(true),
};

function playCargo(event: CargoEvent): void {
  if (event.state === 'offer') SNAKE_CUES.cargoSpawn();
  if (event.state === 'pickup') SNAKE_CUES.cargoPickup();
  if (event.state === 'deliver') SNAKE_CUES.cargoDeliver();
  // A crate that is lost without being held makes no sound.
  if (event.state === 'lost' && event.held) SNAKE_CUES.cargoLost();
}

function playWormhole(stepsLeft: number): void {
  const { warningSteps } = WORMHOLE;
  // The return keeps zero from reaching the lines below, which would set the hum again, at 0.25,
  // and add a tick.
  if (stepsLeft === 0) {
    SNAKE_CUES.warpBed(null);
    SNAKE_CUES.warpDown();
    return;
  }
  // The hum holds at 0.7 until the last 10 steps, then sinks: 0.475 with 5 left and 0.295 with 1.
  SNAKE_CUES.warpBed(0.25 + 0.45 * Math.min(1, stepsLeft / warningSteps));
  if (stepsLeft <= warningSteps) SNAKE_CUES.warpTick(stepsLeft, warningSteps);
}

const playSound = soundsFrom<EventsBy<SnakeEvent, 'kind'>>({
  step: ({ heat, stepIndex }) => SNAKE_CUES.step(heat, stepIndex),
  pellet: ({ combo }) => SNAKE_CUES.pellet(combo),
  comboBreak: SNAKE_CUES.comboBreak,
  nearmiss: SNAKE_CUES.nearMiss,
  ping: SNAKE_CUES.nearMiss,
  podDrop: SNAKE_CUES.podDrop,
  // A pod type is also the name of its cue, except for the wormhole. A new type needs a cue of the
  // same name or a case here.
  pod: ({ type }) => SNAKE_CUES[type === 'wormhole' ? 'warpUp' : type](),
  wormhole: ({ stepsLeft }) => playWormhole(stepsLeft),
  vent: SNAKE_CUES.vent,
  ventDenied: SNAKE_CUES.ventDenied,
  phaseEnd: SNAKE_CUES.phaseEnd,
  cargo: playCargo,
  debris: SNAKE_CUES.debrisLand,
  brake: SNAKE_CUES.brace,
  sector: ({ sector }) => SNAKE_CUES.sectorClear(sector),
  death() {
    // Without this, the hum of a wormhole that is still open would outlast the run.
    SNAKE_CUES.warpBed(null);
    SNAKE_CUES.death();
  },
  win() {
    SNAKE_CUES.warpBed(null);
    SNAKE_CUES.win();
  },
});

export function playSounds(events: readonly SnakeEvent[]): void {
  for (const event of events) playSound(event.kind, event);
}

/** The music follows the speed in coarse steps, since every change starts a new ramp. */
export function setMusicHeat(heat: number): void {
  // With 20 steps, a heat of 0.52 becomes 0.5 and 0.53 becomes 0.55.
  MusicDirector.setArcadeIntensity(Math.round(heat * INTENSITY_STEPS) / INTENSITY_STEPS);
}

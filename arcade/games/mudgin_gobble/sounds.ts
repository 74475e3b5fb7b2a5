/*
 * Turns the events of a run into one-off cues, and its state into a continuous hum. An event is
 * looked up by its kind in one table, where an entry is a fixed list of rows, a function that
 * shapes the sound from the event's own values, or null for silence. The hum is worked out from
 * the state at the moment of the call, so it has to be set again as play goes on.
 */
import { SoundKit, throttleCue } from '../../../audio';
import {
  type EventsBy,
  noteRun,
  playRows,
  type Sound,
  type SoundRow,
  soundsFrom,
} from '../../frame/run/sounds';
import type { GobbleState } from './rules/state';
import type { GobbleEvent } from './rules/types';

const SQUASH: Sound = [
  ...[380, 300, 230, 160, 90].map(
    (hz, i): SoundRow => ({ type: 'triangle', hz, to: 0.7 * hz, seconds: 0.14, at: 0.11 * i, vol: 0.2 }),
  ),
  { noise: 0.4, lp: 400, at: 0.5, vol: 0.35 },
];

const playSound = soundsFrom<EventsBy<GobbleEvent, 'kind'>>({
  ready: [
    { hz: 392, seconds: 0.1, vol: 0.18 },
    { hz: 523, seconds: 0.14, at: 0.1, vol: 0.18 },
  ],
  footstep: null,
  grub: ({ eaten }) =>
    playRows([{ type: 'triangle', hz: eaten % 2 === 0 ? 300 : 345, to: 185, seconds: 0.045, vol: 0.09 }]),
  sporecap: [
    { type: 'sawtooth', hz: 180, to: 560, seconds: 0.35, vol: 0.24 },
    { noise: 0.12, lp: 700, vol: 0.18 },
  ],
  pieDropped: () => SoundKit.pad(),
  pieEaten: [{ hz: 700, to: 1050, seconds: 0.12, vol: 0.2 }],
  released() {
    if (!throttleCue('mg_den', 0.12)) return;
    playRows([
      { noise: 0.09, lp: 240, vol: 0.22 },
      { type: 'sawtooth', hz: 115, to: 190, seconds: 0.15, vol: 0.14 },
    ]);
  },
  alert: [
    { hz: 920, seconds: 0.06, vol: 0.15 },
    { hz: 1240, seconds: 0.08, at: 0.05, vol: 0.12 },
  ],
  // The sweep ends higher with each doubling: at 760 for the first Glut, then 980, 1200 and 1420.
  gobble: ({ doublings }) =>
    playRows([
      { hz: 160, to: 760 + 220 * doublings, seconds: 0.22, vol: 0.28 },
      { noise: 0.1, lp: 500, vol: 0.28 },
    ]),
  sweep: noteRun([784, 988, 1175, 1568], 0.07, { seconds: 0.14, vol: 0.24 }),
  squashed: SQUASH,
  extraLife: noteRun([660, 880, 1320], 0.08, { seconds: 0.12, vol: 0.22 }),
  newBest: noteRun([880, 1175, 1568], 0.07, { seconds: 0.13, vol: 0.22 }),
  clear: () => SoundKit.finish(true),
  over: null,
});

export function playSounds(events: readonly GobbleEvent[]): void {
  for (const event of events) playSound(event.kind, event);
}

/** A hum that rises as the maze empties and warbles in a fright, and the ticks that warn of its end. */
export function playAmbience(state: GobbleState, clock: number): void {
  if (state.phase !== 'play') {
    SoundKit.engine(null);
    return;
  }
  // Without a fright the value runs from 0.08 in a full maze to 0.5 in an empty one, 0.29 at half.
  // `totalPellets` must be set before play, or this divides by zero.
  SoundKit.engine(
    state.frightT > 0
      ? 0.35 + (0.7 * state.frightT) / state.frightMax + 0.12 * Math.sin(7 * clock)
      : 0.08 + 0.42 * (1 - state.pelletsLeft / state.totalPellets),
  );
  // The throttle is asked last, so it is consulted only when a tick is really due.
  if (state.frightEnding && state.freezeT <= 0 && throttleCue('mg_fright_tick', 0.24)) {
    playRows([{ hz: 1180, seconds: 0.045, vol: 0.14 }]);
  }
}

/*
 * Turns duel events into sounds and the state of the duel into a music level. `playDuelEventSound`
 * picks the entry for the event's `kind`; some entries are fixed rows, while others build theirs
 * from the event's data.
 */
import { clamp } from '../../frame/maths';
import { type EventsBy, noteRun, playRows, type Sound, soundsFrom } from '../../frame/run/sounds';
import type { DuelEvent } from './rules/state';
import { SHARKS_START_LP } from './tables';

const SUMMON: Sound = [{ hz: 320, to: 480, seconds: 0.12, type: 'triangle', vol: 0.22 }];
/** An Evo-Shark gets one note more than it costs. */
const EVO_SUMMON = noteRun([392, 523, 659, 880], 0.07, { seconds: 0.16, type: 'triangle', vol: 0.24 });
const WON = noteRun([523, 659, 784, 1047], 0.09, { seconds: 0.15, vol: 0.24 });
const LOST = noteRun([392, 330, 262], 0.11, { seconds: 0.18, vol: 0.22 });

const playSound = soundsFrom<EventsBy<DuelEvent, 'kind'>>({
  // Cost 1 plays 392 and 523 Hz; from cost 3 on the slice holds all four notes.
  summon: ({ evoCost }) => playRows(evoCost > 0 ? EVO_SUMMON.slice(0, evoCost + 1) : SUMMON),
  attack: [
    { hz: 660, to: 520, seconds: 0.07, vol: 0.16 },
    { noise: 0.05, lp: 2200, vol: 0.12 },
  ],
  destroy: [
    { noise: 0.16, lp: 600, vol: 0.32 },
    { hz: 200, to: 70, seconds: 0.2, type: 'sawtooth', vol: 0.2 },
  ],
  direct: [
    { hz: 150, to: 60, seconds: 0.28, type: 'sawtooth', vol: 0.3 },
    { noise: 0.22, lp: 900, vol: 0.34 },
  ],
  // A bigger loss sounds lower: 100 LP gives 380 Hz, and from 600 LP on the pitch stays at 180 Hz.
  lp: ({ amount }) =>
    playRows([{ hz: Math.max(180, 420 - 0.4 * amount), seconds: 0.1, type: 'triangle', vol: 0.14 }]),
  heal: [
    { hz: 520, seconds: 0.1, type: 'sine', vol: 0.16 },
    { hz: 780, seconds: 0.14, type: 'sine', vol: 0.13, at: 0.07 },
  ],
  switch: [{ hz: 300, seconds: 0.07, vol: 0.1 }],
  fatigue: [
    { hz: 330, to: 180, seconds: 0.18, type: 'triangle', vol: 0.2 },
    { hz: 220, to: 110, seconds: 0.22, type: 'triangle', vol: 0.18, at: 0.12 },
  ],
  over: ({ won }) => playRows(won ? WON : LOST),
});

export function playDuelEventSound(event: DuelEvent): void {
  playSound(event.kind, event);
}

/** Rises with the wave, and as either side comes down to a quarter of its LP. */
export function sharksMusicIntensity(wave: number, playerLp: number, rivalLp: number): number {
  // The lower LP counts: 1000 or more gives 0, 625 gives 0.5, and 250 or less gives 1.
  const danger = clamp((1 - Math.min(playerLp, rivalLp) / SHARKS_START_LP) / 0.75, 0, 1);
  // The wave part stays at 0.4 from wave 5 on, so the sum lies between 0 and 0.8. Wave 3 at 625 LP
  // gives 0.2 + 0.2 = 0.4.
  return clamp((wave - 1) * 0.1, 0, 0.4) + 0.4 * danger;
}

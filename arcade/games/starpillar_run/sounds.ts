import { throttleCue } from '../../../audio';
import { type EventsBy, noteRun, playRows, type SoundTable, soundsFrom } from '../../frame/run/sounds';
import type { StarpillarEvent } from './rules/types';
import { RULES } from './tables';

/** The context of a sound is the run's flow, with which the leap's pitch climbs. */
export const STARPILLAR_SOUNDS: SoundTable<EventsBy<StarpillarEvent, 'kind'>, number> = {
  leap(_event, flow) {
    const hz = 320 * 1.038 ** Math.min(flow, RULES.flowCap);
    playRows([{ hz, to: 1.75 * hz, seconds: 0.17, type: 'triangle', vol: 0.2 }]);
  },
  land({ strength: s }) {
    playRows([{ noise: 0.05 + 0.06 * s, lp: 210 + 300 * s, vol: 0.12 + 0.2 * s }]);
    if (s > 0.45) playRows([{ hz: 132 - 44 * s, to: 52, seconds: 0.12, type: 'sine', vol: 0.06 + 0.12 * s }]);
  },
  flip({ up }) {
    playRows([
      { noise: 0.24, lp: up ? 2600 : 820, vol: 0.19 },
      { hz: up ? 470 : 780, to: up ? 1180 : 240, seconds: 0.22, type: 'triangle', vol: 0.19 },
      { hz: up ? 700 : 1120, to: up ? 1560 : 340, seconds: 0.18, type: 'sine', vol: 0.11, at: 0.05 },
    ]);
  },
  launch: [
    { hz: 180, to: 900, seconds: 0.34, type: 'sawtooth', vol: 0.24 },
    { hz: 360, to: 1400, seconds: 0.3, type: 'triangle', vol: 0.13, at: 0.02 },
  ],
  graze() {
    if (throttleCue('sp_graze', 0.1))
      playRows([{ hz: 1720, to: 2320, seconds: 0.05, type: 'sine', vol: 0.09 }]);
  },
  emerge() {
    if (throttleCue('sp_emerge', 0.24)) playRows([{ noise: 0.09, lp: 3200, vol: 0.05, pan: 0.55 }]);
  },
  milestone: [
    { hz: 880, seconds: 0.09, vol: 0.15 },
    { hz: 1320, seconds: 0.13, vol: 0.13, at: 0.07 },
  ],
  best: noteRun([784, 988, 1175, 1568], 0.075, { seconds: 0.15, vol: 0.19 }),
  crack: [
    { noise: 0.05, lp: 5200, vol: 0.36 },
    { hz: 1900, to: 700, seconds: 0.05, vol: 0.16 },
  ],
  shatter: [
    { noise: 0.7, lp: 620, vol: 0.48 },
    { hz: 140, to: 26, seconds: 0.6, type: 'sawtooth', vol: 0.3 },
    { hz: 300, to: 70, seconds: 0.35, type: 'triangle', vol: 0.15, at: 0.02 },
  ],
  game_over: null,
};

export const playSound = soundsFrom(STARPILLAR_SOUNDS);

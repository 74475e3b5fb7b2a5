import { MusicDirector, SoundKit } from '../../../audio';
import { type EventsBy, noteRun, playRows, type Sound, soundsFrom } from '../../frame/run/sounds';
import type { FightEvent, RoundResult } from './rules/events';
import type { FightState } from './rules/state';
import type { FightAttackKind } from './tables/tuning';

const SWINGS: Readonly<Record<FightAttackKind, Sound>> = {
  light: [{ hz: 760, to: 980, seconds: 0.04, type: 'sine', vol: 0.05 }],
  medium: [{ hz: 560, to: 760, seconds: 0.06, type: 'sine', vol: 0.07 }],
  heavy: [{ hz: 300, to: 480, seconds: 0.13, type: 'sawtooth', vol: 0.09 }],
};
const HITS: Readonly<Record<FightAttackKind, Sound>> = {
  light: [
    { noise: 0.05, lp: 2600, vol: 0.2 },
    { hz: 420, to: 300, seconds: 0.05, vol: 0.12 },
  ],
  medium: [
    { noise: 0.09, lp: 1400, vol: 0.32 },
    { hz: 260, to: 170, seconds: 0.09, vol: 0.18 },
  ],
  heavy: [
    { noise: 0.18, lp: 700, vol: 0.5 },
    { hz: 150, to: 60, seconds: 0.2, type: 'sawtooth', vol: 0.3 },
  ],
};
const PARRY: Sound = [
  { noise: 0.04, lp: 6000, vol: 0.28 },
  { hz: 2100, to: 2900, seconds: 0.07, vol: 0.16 },
  { hz: 1400, to: 1900, seconds: 0.12, type: 'triangle', vol: 0.1, at: 0.02 },
];
const GUARD_BREAK: Sound = [
  { noise: 0.3, lp: 1800, vol: 0.5 },
  { hz: 900, to: 120, seconds: 0.26, vol: 0.26 },
];
const CRATE: Sound = [
  { noise: 0.08, lp: 2400, vol: 0.24 },
  { hz: 700, to: 400, seconds: 0.09, vol: 0.16 },
];
const BRACED_CRATE: Sound = [
  { noise: 0.14, lp: 900, vol: 0.36 },
  { hz: 300, to: 120, seconds: 0.16, vol: 0.16 },
];
/** A combo plays as many notes of this run as it had hits. */
const COMBO_RUN = noteRun([520, 650, 780, 910, 1040, 1170], 0.045, { seconds: 0.07, vol: 0.11 });
const ROUND_LOST = noteRun([330, 262, 196], 0.11, { seconds: 0.16, type: 'triangle', vol: 0.2 });
const ROUND_DRAWN: Sound = [{ hz: 300, seconds: 0.3, type: 'triangle', vol: 0.14 }];
const RACK_MISSED: Sound = [{ hz: 300, to: 200, seconds: 0.24, type: 'triangle', vol: 0.14 }];
/** It waits for the fanfare of the won match to get going. */
const UNLOCK = [660, 880, 1100, 1320].map((hz, i) => ({ hz, seconds: 0.12, vol: 0.14, at: 0.25 + 0.08 * i }));

const CROWD = {
  cheer: { body: 900, edge: 1600, hz: 210, to: 330 },
  groan: { body: 700, edge: 500, hz: 190, to: 120 },
} as const;

function crowdSwell(vol: number, seconds: number, mood: keyof typeof CROWD): void {
  const { body, edge, hz, to } = CROWD[mood];
  playRows([
    { noise: seconds, lp: body, vol },
    { noise: 0.8 * seconds, lp: edge, vol: 0.6 * vol, at: 0.03 },
    { hz, to, seconds: 0.9 * seconds, type: 'triangle', vol: 0.22 * vol },
  ]);
}

function playRoundEnd(result: RoundResult, perfect: boolean): void {
  if (result === 'player') {
    SoundKit.lap();
    if (perfect) crowdSwell(0.2, 0.6, 'cheer');
    else crowdSwell(0.15, 0.42, 'cheer');
  } else if (result === 'enemy') {
    playRows(ROUND_LOST);
    crowdSwell(0.12, 0.45, 'groan');
  } else {
    playRows(ROUND_DRAWN);
  }
}

function celebrate(vol: number, seconds: number): void {
  SoundKit.podium();
  crowdSwell(vol, seconds, 'cheer');
}

const playSound = soundsFrom<EventsBy<FightEvent, 'kind'>>({
  round_start: null,
  fight_on: () => SoundKit.go(),
  timer_tick: ({ secondsLeft }) =>
    playRows([{ hz: secondsLeft <= 3 ? 1400 : 1100, seconds: 0.05, vol: 0.13 }]),
  swing: ({ attack }) => playRows(SWINGS[attack]),
  hit({ attack, onPlayer }) {
    playRows(HITS[attack]);
    if (attack === 'heavy') crowdSwell(0.1, 0.3, onPlayer ? 'groan' : 'cheer');
  },
  block: [
    { noise: 0.05, lp: 3400, vol: 0.18 },
    { hz: 1180, to: 1400, seconds: 0.05, vol: 0.1 },
  ],
  parry({ onPlayer }) {
    playRows(PARRY);
    if (onPlayer) crowdSwell(0.12, 0.34, 'cheer');
  },
  guard_break({ onPlayer }) {
    playRows(GUARD_BREAK);
    crowdSwell(0.14, 0.4, onPlayer ? 'groan' : 'cheer');
  },
  wall_slam: [
    { noise: 0.16, lp: 420, vol: 0.42 },
    { hz: 110, to: 55, seconds: 0.22, type: 'sine', vol: 0.26 },
  ],
  combo_end({ hits, bonus }) {
    if (hits >= 3 && bonus > 0) playRows(COMBO_RUN.slice(0, hits));
  },
  dash: [{ noise: 0.07, lp: 2200, vol: 0.12 }],
  jump: [{ hz: 300, to: 500, seconds: 0.1, type: 'triangle', vol: 0.08 }],
  land: [{ noise: 0.05, lp: 300, vol: 0.16 }],
  step: ({ player }) => playRows([{ noise: 0.028, lp: 620, vol: player ? 0.07 : 0.045 }]),
  round_end: ({ result, perfect }) => playRoundEnd(result, perfect),
  match_won: () => celebrate(0.2, 0.7),
  unlock: UNLOCK,
  bonus_start: noteRun([523, 659, 784], 0.08, { seconds: 0.1, vol: 0.15 }),
  bonus_hit: ({ armored }) => playRows(armored ? BRACED_CRATE : CRATE),
  bonus_end: ({ bonus }) => (bonus > 0 ? celebrate(0.16, 0.5) : playRows(RACK_MISSED)),
  game_over: () => SoundKit.finish(false),
});

export function playFightSounds(events: readonly FightEvent[]): void {
  for (const event of events) playSound(event.kind, event);
}

/** `danger` runs from 0 to 1. */
export function heartbeatThump(danger: number): void {
  const vol = 0.1 + 0.14 * danger;
  playRows([
    { hz: 64, to: 44, seconds: 0.1, type: 'sine', vol },
    { hz: 58, to: 40, seconds: 0.09, type: 'sine', vol: 0.75 * vol, at: 0.15 },
  ]);
}

/** The music builds over the first five rivals, and with every round of a match. */
function musicIntensity({ phase, opponent, round }: FightState): number {
  if (phase === 'select') return 0;
  const rounds = phase === 'bonus' ? 0 : 0.2 * (round - 1);
  return Math.min(1, Math.min(0.4, 0.08 * opponent) + rounds);
}

/** What is heard all along: the music's intensity, and a heart that beats faster as health runs out. */
export class FightAmbience {
  private beatT = 0;
  private intensity: number | null = null;

  update(dt: number, sim: FightState): void {
    const intensity = musicIntensity(sim);
    if (intensity !== this.intensity) MusicDirector.setArcadeIntensity(intensity);
    this.intensity = intensity;
    this.tickHeartbeat(dt, sim.phase === 'fight' ? sim.danger : 0);
  }

  private tickHeartbeat(dt: number, danger: number): void {
    if (danger === 0) {
      this.beatT = 0;
      return;
    }
    this.beatT -= dt;
    if (this.beatT > 0) return;
    this.beatT = 0.95 - 0.35 * danger;
    heartbeatThump(danger);
  }
}

/*
 * Turns a run into sound in two ways. `playSound` maps each event kind to its effect, with deaths
 * going on through a table by cause. `Ambience` instead reads the run's state on each update, for
 * what lasts longer than an event.
 */
import { MusicDirector, SoundKit } from '../../../audio';
import { clamp } from '../../frame/maths';
import { type EventsBy, playRows, type Sound, soundsFrom } from '../../frame/run/sounds';
import type { DeathKind, SlideEvent } from './rules/events';
import type { SlideRun } from './rules/state';
import { SEAS } from './tables/seas';
import { LANDING } from './tables/tuning';

/** The stress ratio above which the Sephin sizzles. */
const SIZZLE_FROM = 0.45;

const SINK: Sound = [
  { noise: 0.42, lp: 300, vol: 0.32 },
  { hz: 220, to: 48, type: 'sine', seconds: 0.5, vol: 0.18 },
];

const DEATHS: Readonly<Record<DeathKind, () => void>> = {
  sting: () => SoundKit.sting(),
  splash: () => SoundKit.splash(),
  scorch: () => SoundKit.scorch(),
  sink: () => playRows(SINK),
};

export const playSound = soundsFrom<EventsBy<SlideEvent, 'kind'>>({
  slideKick: () => SoundKit.grind(),
  hop: () => SoundKit.jump(),
  barBump: () => SoundKit.bump(),
  flush: () => SoundKit.boost(),
  bounce: () => SoundKit.spring(),
  // Silent strength at `thudImpact`, full strength 0.95 above it.
  land: ({ impact }) => SoundKit.thud(clamp((impact - LANDING.thudImpact) / 0.95, 0, 1)),
  floeBreak: () => SoundKit.bump(),
  nearMiss: () => SoundKit.whoosh(),
  thrown: () => SoundKit.boost(),
  gem({ streak, big }) {
    // Each step of the streak is a semitone higher.
    const pitch = 2 ** ((streak - 1) / 12);
    // The two notes are a fifth apart. The event carries the streak after the gem, so a first gem
    // arrives as 2 and starts at about 932 Hz, not 880.
    playRows([
      { hz: 880 * pitch, seconds: 0.07, vol: 0.16 },
      { hz: 1320 * pitch, seconds: 0.09, vol: 0.13, at: 0.05 },
    ]);
    if (big) SoundKit.chime();
  },
  gateOpen: () => SoundKit.chime(),
  hurt({ cause }) {
    DEATHS[cause]();
    SoundKit.thud(1);
  },
  dunk: () => SoundKit.splash(),
  surfaced: () => SoundKit.surfaceBreak(),
  seaCleared({ perfect }) {
    SoundKit.finish(true);
    if (perfect) SoundKit.extraLife();
  },
  gameOver: null,
});

/** What sounds without an event: the slide, the sizzle and the music's intensity. */
export class Ambience {
  private sizzleNext = 0;
  private intensity: number | null = null;

  update(run: SlideRun): void {
    // The cap of 1.3 is reached at a work level of about 1.18, in overspeed.
    const slideLevel = run.carving ? Math.min(1.3, 1.1 * run.workLevel) : 0;
    SoundKit.surface(run.playing ? slideLevel : null, run.lvl.sea.voice);

    const { stressRatio } = run;
    if (stressRatio > SIZZLE_FROM && run.t >= this.sizzleNext) {
      SoundKit.sizzle(stressRatio);
      // Sizzles crowd together as stress grows: about 0.24 s apart at a ratio of 0.45, 0.12 s at
      // 1.
      this.sizzleNext = run.t + 0.34 - 0.22 * stressRatio;
    }

    const seasCleared = SEAS.length * (run.lap - 1) + run.stageIdx;
    // Two cleared seas reach the 0.4 cap; an open gate lifts it to 0.8.
    const intensity = Math.min(0.4, 0.2 * seasCleared) + (run.gateOpen ? 0.4 : 0);
    // The `null` start makes the first update always set the intensity.
    if (intensity !== this.intensity) MusicDirector.setArcadeIntensity(intensity);
    this.intensity = intensity;
  }
}

import { burst, type ToneOptions, tone } from './voices';

/** One sound of a cue: a note with its pitch in Hz, or noise under a lowpass. `len` is in seconds. */
type CueSound =
  | ({ readonly hz: number; readonly len: number; readonly vol: number } & ToneOptions)
  | { readonly lp: number; readonly len: number; readonly vol: number; readonly at?: number };

function play(sounds: readonly CueSound[]): void {
  for (const sound of sounds) {
    if ('hz' in sound) tone(sound.hz, sound.len, sound);
    else burst(sound.len, sound);
  }
}

function cue(...sounds: CueSound[]): () => void {
  return () => play(sounds);
}

/** A cue with a parameter such as force, quality or direction. */
function shaped<T>(sounds: (how: T) => readonly CueSound[]): (how: T) => void {
  return (how) => play(sounds(how));
}

/** Equal notes, one every `step` seconds. */
function notes(pitches: readonly number[], len: number, step: number, vol: number, type?: OscillatorType) {
  return pitches.map((hz, n) => ({ hz, len, vol, at: n * step, type }));
}

function unit(t: number): number {
  return Math.min(1, Math.max(0, t));
}

/** The sounds that every game shares, so that a lap or an explosion is the same wherever it is heard. */
export const CUES = {
  countdownTick: cue({ hz: 440, len: 0.09, vol: 0.25 }),
  go: cue({ hz: 880, len: 0.2, vol: 0.28 }, { hz: 1320, len: 0.28, at: 0.06, vol: 0.22 }),
  boost: cue({ hz: 200, to: 640, len: 0.38, vol: 0.3, type: 'sawtooth' }),
  pad: cue({ hz: 980, len: 0.07, vol: 0.18 }, { hz: 1300, len: 0.09, at: 0.05, vol: 0.15 }),
  bump: cue({ lp: 420, len: 0.09, vol: 0.35 }),
  mine: cue({ lp: 950, len: 0.2, vol: 0.5 }, { hz: 150, to: 55, len: 0.26, vol: 0.3, type: 'sawtooth' }),
  grind: cue({ lp: 2400, len: 0.05, vol: 0.11 }),
  strip: cue({ hz: 1560, len: 0.035, vol: 0.08, type: 'sine' }),
  lap: cue({ hz: 660, len: 0.09, vol: 0.2 }, { hz: 990, len: 0.12, at: 0.09, vol: 0.2 }),
  spin: cue(
    { hz: 520, to: 260, len: 0.1, vol: 0.25, type: 'triangle' },
    { hz: 420, to: 180, len: 0.14, at: 0.08, vol: 0.2, type: 'triangle' },
  ),
  jump: cue({ hz: 320, to: 560, len: 0.18, vol: 0.2, type: 'triangle' }),
  land: cue({ lp: 320, len: 0.07, vol: 0.28 }),
  explode: cue({ lp: 520, len: 0.75, vol: 0.55 }, { hz: 120, to: 28, len: 0.6, vol: 0.35, type: 'sawtooth' }),
  finish: shaped((won: boolean) =>
    won ? notes([523, 659, 784, 1047], 0.14, 0.09, 0.22) : notes([392, 330, 262], 0.16, 0.11, 0.2),
  ),
  podium: cue(...notes([523, 659, 784, 659, 784, 1047, 1319], 0.16, 0.1, 0.22)),
  menuMove: cue({ hz: 720, len: 0.04, vol: 0.12 }),
  menuPick: cue({ hz: 560, len: 0.07, vol: 0.2 }, { hz: 840, len: 0.1, at: 0.05, vol: 0.18 }),
  slickHiss: cue({ lp: 5200, len: 0.13, vol: 0.09 }),
  driftScrape: shaped((t: number) => [
    { lp: 1500 + 2200 * t, len: 0.1, vol: 0.075 },
    { hz: 190 + 120 * t, to: 150 + 90 * t, len: 0.09, vol: 0.045, type: 'sawtooth' },
  ]),
  driftPay: shaped((t: number) => [
    { hz: 520, to: 900, len: 0.1, vol: 0.12 + 0.1 * t },
    { hz: 780, to: 1250, len: 0.13, at: 0.05, vol: 0.1 + 0.08 * t },
  ]),
  gustBlow: cue({ lp: 3000, len: 0.5, vol: 0.16 }),
  lowPower: shaped((t: number) => [{ hz: 300 + 240 * t, len: 0.07, vol: 0.09 + 0.07 * (1 - t) }]),
  denied: cue({ hz: 180, to: 110, len: 0.09, vol: 0.13 }),
  launchGood: cue(...notes([660, 990, 1320], 0.13, 0.05, 0.26)),
  launchBad: cue(
    { hz: 160, to: 70, len: 0.34, vol: 0.26, type: 'sawtooth' },
    { lp: 380, len: 0.22, vol: 0.2 },
  ),
  overtake: shaped((up: boolean) => notes(up ? [700, 1050] : [1050, 700], 0.07, 0.05, 0.15)),
  lapBest: cue(...notes([880, 1175, 1568], 0.11, 0.045, 0.17, 'sine')),
  thud: shaped((strength: number) => {
    const t = unit(strength);
    return [{ lp: 220 + 260 * t, len: 0.05 + 0.09 * t, vol: 0.14 + 0.24 * t }];
  }),
  spring: cue(
    { hz: 240, to: 720, len: 0.16, vol: 0.2, type: 'triangle' },
    { hz: 360, to: 960, len: 0.2, at: 0.04, vol: 0.14, type: 'sine' },
  ),
  sizzle: shaped((strength: number) => {
    const t = unit(strength);
    return [{ lp: 1400 + 4200 * t, len: 0.1 + 0.1 * t, vol: 0.05 + 0.14 * t }];
  }),
  splash: cue({ lp: 1500, len: 0.34, vol: 0.4 }, { hz: 600, to: 130, len: 0.26, vol: 0.16, type: 'sine' }),
  surfaceBreak: cue(
    { lp: 2600, len: 0.2, vol: 0.26 },
    { hz: 180, to: 520, len: 0.2, vol: 0.14, type: 'sine' },
  ),
  sting: cue({ hz: 1180, to: 300, len: 0.05, vol: 0.28 }, { lp: 3200, len: 0.16, vol: 0.22 }),
  scorch: cue({ lp: 5200, len: 0.5, vol: 0.34 }, { hz: 300, to: 60, len: 0.44, vol: 0.16, type: 'sawtooth' }),
  chime: cue(...notes([784, 1175, 1568], 0.2, 0.05, 0.16, 'sine')),
  whoosh: cue({ lp: 3600, len: 0.12, vol: 0.13 }),
  extraLife: cue(...notes([523, 784, 1047, 1319], 0.22, 0.07, 0.2, 'triangle')),
};

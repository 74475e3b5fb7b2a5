import { effectsOutput, noiseSource } from './context';
import { withPanner } from './pan';

export const TONE_VOLUME = 0.2;
export const BURST_VOLUME = 0.3;

export interface ToneOptions {
  /** Wave shape, "square" when absent. */
  readonly type?: OscillatorType;
  /** The pitch glides to this many Hz over the length of the tone. */
  readonly to?: number;
  /** Peak gain, 0.2 when absent. */
  readonly vol?: number;
  /** Seconds from now until the tone starts. */
  readonly at?: number;
  /** -1 left to 1 right. */
  readonly pan?: number;
}

export interface BurstOptions {
  /** Peak gain, 0.3 when absent. */
  readonly vol?: number;
  /** Lowpass cutoff in Hz, 800 when absent. */
  readonly lp?: number;
  readonly at?: number;
  readonly pan?: number;
}

/** The target of an exponential ramp to silence, since it cannot reach 0. */
export const SILENCE = 0.0001;
/** A one-shot voice no louder than this is not worth its nodes. */
const INAUDIBLE = 0.0005;
/** Nodes live this long after their sound, so that the release is never cut. */
const TAIL_S = 0.05;

function envelope(context: AudioContext, start: number, attack: number, vol: number, end: number): GainNode {
  const gain = context.createGain();
  gain.gain.setValueAtTime(SILENCE, start);
  gain.gain.linearRampToValueAtTime(vol, start + attack);
  gain.gain.exponentialRampToValueAtTime(SILENCE, end);
  return gain;
}

/** One note on the effects bus. */
export function tone(freqHz: number, seconds: number, options: ToneOptions = {}): void {
  const { type = 'square', to, vol = TONE_VOLUME, at = 0, pan } = options;
  const out = effectsOutput();
  if (!out || vol <= INAUDIBLE) return;
  const start = out.now + at;
  const end = start + seconds;
  const osc = out.context.createOscillator();
  osc.type = type;
  osc.frequency.setValueAtTime(freqHz, start);
  if (to !== undefined) osc.frequency.linearRampToValueAtTime(Math.max(1, to), end);
  const gain = envelope(out.context, start, 0.006, vol, end);
  osc.connect(gain);
  withPanner(gain, pan, out.context).connect(out.bus);
  osc.start(start);
  osc.stop(end + TAIL_S);
}

/** One burst of muffled noise on the effects bus. */
export function burst(seconds: number, options: BurstOptions = {}): void {
  const { vol = BURST_VOLUME, lp = 800, at = 0, pan } = options;
  const out = effectsOutput();
  if (!out || vol <= INAUDIBLE) return;
  const start = out.now + at;
  const end = start + seconds;
  const source = noiseSource(out.context);
  const filter = out.context.createBiquadFilter();
  filter.type = 'lowpass';
  filter.frequency.value = lp;
  const gain = envelope(out.context, start, 0.008, vol, end);
  source.connect(filter);
  filter.connect(gain);
  withPanner(gain, pan, out.context).connect(out.bus);
  source.start(start);
  source.stop(end + TAIL_S);
}

/*
 * Turns score events into scheduled Web Audio nodes. `playEvent` adds an event's offset to the
 * start of its phrase, then builds either an oscillator or filtered noise; both run through the
 * same gain envelope into the caller's destination. Each source gets its stop time at once, so no
 * later call has to end a note. Waves and drum noise are made on first use and shared by later
 * notes of the same context.
 */
import { makeNoise } from '../context';
import { SILENCE } from '../voices';
import { DRUM_SOUNDS, type DrumName } from './patterns';
import type { NoteWave, ScoreEvent } from './score';

const ATTACK_S = 0.008;
const TAIL_S = 0.03;
const HARMONICS = 28;

/** What is computed once for each audio context. */
interface Instruments {
  readonly waves: Map<number, PeriodicWave>;
  drumNoise?: AudioBuffer;
}
const instruments = new WeakMap<BaseAudioContext, Instruments>();

function instrumentsOf(context: BaseAudioContext): Instruments {
  let own = instruments.get(context);
  if (!own) {
    own = { waves: new Map() };
    instruments.set(context, own);
  }
  return own;
}

/** A pulse wave, cut after so many harmonics that it stays soft on small speakers. */
export function pulseWave(context: BaseAudioContext, duty: number): PeriodicWave {
  const { waves } = instrumentsOf(context);
  let wave = waves.get(duty);
  if (!wave) {
    const cosines = new Float32Array(HARMONICS + 1);
    const sines = new Float32Array(HARMONICS + 1);
    for (let k = 1; k <= HARMONICS; k++) {
      const turn = 2 * Math.PI * k * duty;
      // Fourier terms of a wave that is high for `duty` of each cycle. At 0.5 the cosines vanish
      // and the sines are 4 / (kπ) for odd k, 0 for even k: a square wave.
      cosines[k] = (2 / (k * Math.PI)) * Math.sin(turn);
      sines[k] = (2 / (k * Math.PI)) * (1 - Math.cos(turn));
    }
    wave = context.createPeriodicWave(cosines, sines);
    waves.set(duty, wave);
  }
  return wave;
}

/** Rises fast, holds, and lets go just before its end. */
export function noteEnvelope(context: BaseAudioContext, start: number, len: number, level: number): GainNode {
  const node = context.createGain();
  // Short notes release over 45% of their length: a 0.03 s hat starts fading at 0.0165 s, after
  // the attack has ended.
  const release = Math.min(0.07, 0.45 * len);
  node.gain.setValueAtTime(SILENCE, start);
  node.gain.linearRampToValueAtTime(level, start + ATTACK_S);
  // Without this point the fade would begin right after the attack. The maximum keeps it from
  // landing inside the attack of a very short note.
  node.gain.setValueAtTime(level, Math.max(start + ATTACK_S, start + len - release));
  node.gain.exponentialRampToValueAtTime(SILENCE, start + len);
  return node;
}

export function playNote(
  context: BaseAudioContext,
  destination: AudioNode,
  hz: number,
  start: number,
  len: number,
  level: number,
  wave: NoteWave,
): void {
  const osc = context.createOscillator();
  if (wave === 'triangle') osc.type = wave;
  else osc.setPeriodicWave(pulseWave(context, wave));
  osc.frequency.value = hz;
  osc.connect(noteEnvelope(context, start, len, level)).connect(destination);
  osc.start(start);
  osc.stop(start + len + TAIL_S);
}

export function scheduleDrum(
  context: BaseAudioContext,
  destination: AudioNode,
  start: number,
  sound: DrumName,
  level: number,
): void {
  const own = instrumentsOf(context);
  own.drumNoise ??= makeNoise(context);
  const { seconds, filter, hz } = DRUM_SOUNDS[sound];
  const source = context.createBufferSource();
  source.buffer = own.drumNoise;
  // A looping source never ends by itself: the stop below ends it, whatever the buffer's length.
  source.loop = true;
  const colour = context.createBiquadFilter();
  colour.type = filter;
  colour.frequency.value = hz;
  source
    .connect(colour)
    .connect(noteEnvelope(context, start, seconds, level))
    .connect(destination);
  source.start(start);
  source.stop(start + seconds + TAIL_S);
}

/** Schedules one note or drum hit of a phrase. */
export function playEvent(
  context: BaseAudioContext,
  destination: AudioNode,
  phraseStart: number,
  event: ScoreEvent,
): void {
  const start = phraseStart + event.at;
  if ('drum' in event) scheduleDrum(context, destination, start, event.drum, event.level);
  else playNote(context, destination, event.hz, start, event.seconds, event.level, event.wave);
}

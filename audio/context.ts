import { effectsBus, makeBuses, musicBus } from './volumes';

let context: AudioContext | null = null;

function resume(): void {
  // A platform may refuse until the next gesture; the listeners below then retry.
  if (context?.state === 'suspended') context.resume().catch(() => {});
}

/**
 * Listens in the capture phase without consuming the event, so the first touch anywhere starts the music. For a
 * finger, most browsers permit sound only when it lifts.
 */
function resumeOnGesture(): void {
  for (const gesture of ['pointerdown', 'pointerup', 'keydown', 'touchstart', 'touchend']) {
    window.addEventListener(gesture, resume, { capture: true, passive: true });
  }
}

/** The one audio context of the game, made on first use; null where the platform has no sound. */
export function getAudioContext(): AudioContext | null {
  if (typeof AudioContext === 'undefined') return null;
  try {
    if (!context) {
      context = new AudioContext();
      makeBuses(context);
      resumeOnGesture();
    }
    resume();
    return context;
  } catch {
    return null;
  }
}

/** The bus for music and the few game voices that count as music. */
export function getMusicBus(): GainNode | null {
  return getAudioContext() && musicBus();
}

/** Where and when an effect sounds. */
export interface EffectsOutput {
  readonly context: AudioContext;
  readonly bus: GainNode;
  readonly now: number;
}

/** One object reused by every call, since voices request it each frame. */
let output: { context: AudioContext; bus: GainNode; now: number } | null = null;

export function effectsOutput(): EffectsOutput | null {
  const current = getAudioContext();
  const bus = effectsBus();
  if (!current || !bus) return null;
  output ??= { context: current, bus, now: 0 };
  output.now = current.currentTime;
  return output;
}

/**
 * One second of white noise. Playback always starts at the first sample, so a sound is identical each time.
 */
export function makeNoise(on: BaseAudioContext): AudioBuffer {
  const noise = on.createBuffer(1, on.sampleRate, on.sampleRate);
  const samples = noise.getChannelData(0);
  for (let i = 0; i < samples.length; i++) samples[i] = Math.random() * 2 - 1;
  return noise;
}

let effectsNoise: AudioBuffer | null = null;

/** A looping source over the noise that all effects share. */
export function noiseSource(on: AudioContext): AudioBufferSourceNode {
  effectsNoise ??= makeNoise(on);
  const source = on.createBufferSource();
  source.buffer = effectsNoise;
  source.loop = true;
  return source;
}

const cueFreeAt = new Map<string, number>();

/** For sounds that would repeat every frame: true at most once per key in the given seconds. */
export function throttleCue(key: string, seconds: number): boolean {
  const current = getAudioContext();
  if (!current || current.currentTime < (cueFreeAt.get(key) ?? 0)) return false;
  cueFreeAt.set(key, current.currentTime + seconds);
  return true;
}

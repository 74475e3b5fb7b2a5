import { effectsOutput, getAudioContext, noiseSource } from './context';
import { FADE_S } from './hums';
import { SILENCE } from './voices';

/** The texture underfoot: a tone and a band of noise, each moving with the level. */
export interface SurfaceOptions {
  readonly osc?: OscillatorType;
  /** Tone in Hz at level 0, and what each unit of level adds. */
  readonly base?: number;
  readonly span?: number;
  /** Lowpass of the tone in Hz. */
  readonly lp?: number;
  readonly lpSpan?: number;
  /** 0 is all tone; 1 a quarter of the tone under the noise. */
  readonly noise?: number;
  /** Centre of the noise band in Hz, and its quality. */
  readonly bp?: number;
  readonly bpSpan?: number;
  readonly q?: number;
  readonly vol?: number;
  /** Tremolo rate in Hz, 0 for none, and its depth as a fraction of the loudness. */
  readonly wobble?: number;
  readonly wobbleDepth?: number;
}

/** Time constant of every change. */
const GLIDE_S = 0.06;
const PLAIN: SurfaceOptions = {};

function makeVoice(context: AudioContext, bus: GainNode) {
  const master = context.createGain();
  master.gain.value = SILENCE;
  master.connect(bus);

  const toneOsc = context.createOscillator();
  const lowpass = context.createBiquadFilter();
  lowpass.type = 'lowpass';
  const toneGain = context.createGain();
  toneOsc.connect(lowpass).connect(toneGain).connect(master);

  const noise = noiseSource(context);
  const bandpass = context.createBiquadFilter();
  bandpass.type = 'bandpass';
  const noiseGain = context.createGain();
  noise.connect(bandpass).connect(noiseGain).connect(master);

  const tremolo = context.createOscillator();
  const depth = context.createGain();
  depth.gain.value = 0;
  tremolo.connect(depth).connect(master.gain);

  toneOsc.start();
  noise.start();
  tremolo.start();
  return { master, toneOsc, lowpass, toneGain, noise, bandpass, noiseGain, tremolo, depth };
}

let voice: ReturnType<typeof makeVoice> | null = null;

export function stopSurface(): void {
  const context = voice && getAudioContext();
  if (!context || !voice) return;
  const now = context.currentTime;
  voice.master.gain.setTargetAtTime(SILENCE, now, FADE_S);
  // The tremolo adds to the master gain: unless faded too, it would keep sounding and end in a click.
  voice.depth.gain.setTargetAtTime(0, now, FADE_S);
  for (const source of [voice.toneOsc, voice.noise, voice.tremolo]) source.stop(now + 0.16);
  voice = null;
}

/** The one surface sound: 0 is silent, 1 full, null ends it. Call it every frame with all its options. */
export function surface(level: number | null, options: SurfaceOptions = PLAIN): void {
  if (level === null) {
    stopSurface();
    return;
  }
  const out = effectsOutput();
  if (!out) return;
  voice ??= makeVoice(out.context, out.bus);

  const { osc = 'sawtooth', base = 50, span = 115, lp = 420, lpSpan = 0, noise = 0 } = options;
  const { bp = 2000, bpSpan = 0, q = 1, vol = 1, wobble = 0, wobbleDepth = 0 } = options;
  const x = Math.max(0, level);
  const loudness = x <= 0.0001 ? 0 : (0.035 + 0.05 * Math.min(1.4, x)) * vol;
  const { now } = out;

  if (voice.toneOsc.type !== osc) voice.toneOsc.type = osc;
  voice.toneOsc.frequency.setTargetAtTime(base + x * span, now, GLIDE_S);
  voice.lowpass.frequency.setTargetAtTime(Math.max(60, lp + x * lpSpan), now, GLIDE_S);
  voice.bandpass.frequency.setTargetAtTime(Math.max(60, bp + x * bpSpan), now, GLIDE_S);
  voice.bandpass.Q.value = q;
  voice.toneGain.gain.setTargetAtTime(1 - 0.75 * noise, now, GLIDE_S);
  voice.noiseGain.gain.setTargetAtTime(0.9 * noise, now, GLIDE_S);
  voice.master.gain.setTargetAtTime(loudness, now, GLIDE_S);
  voice.tremolo.frequency.setTargetAtTime(Math.max(0.01, wobble), now, GLIDE_S);
  voice.depth.gain.setTargetAtTime(wobble > 0 ? loudness * wobbleDepth : 0, now, GLIDE_S);
}

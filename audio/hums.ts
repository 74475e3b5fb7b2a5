import { effectsOutput, getAudioContext, getMusicBus } from './context';
import { clampPan, makePanner } from './pan';
import { SILENCE } from './voices';

export interface DroneOptions {
  readonly gain: number;
  readonly freq: number;
  /** Wave shape, "sine" when absent; fixed when the drone is made. */
  readonly type?: OscillatorType;
  /** Lowpass cutoff in Hz, 900 when absent. */
  readonly lp?: number;
  /** Only a drone that was made with a pan can move. */
  readonly pan?: number;
  /** Time constant in seconds with which this call's changes set in, 0.05 when absent. */
  readonly glide?: number;
  /** A time constant of the gain's own, `glide` when absent. */
  readonly gainGlide?: number;
  /** On "music" it follows the music volume and ignores the effects mute; fixed when the drone is made. */
  readonly bus?: 'effects' | 'music';
}

interface DroneVoice {
  readonly osc: OscillatorNode;
  readonly gain: GainNode;
  readonly filt: BiquadFilterNode;
  readonly panner: StereoPannerNode | null;
}

/** Time constant of the fade-out of every sustained voice. */
export const FADE_S = 0.03;

function fadeOut(voice: { osc: OscillatorNode; gain: GainNode }, now: number): void {
  voice.gain.gain.setTargetAtTime(SILENCE, now, FADE_S);
  voice.osc.stop(now + 0.15);
}

function lowpassed(context: AudioContext, type: OscillatorType, lp: number) {
  const osc = context.createOscillator();
  osc.type = type;
  const filt = context.createBiquadFilter();
  filt.type = 'lowpass';
  filt.frequency.value = lp;
  const gain = context.createGain();
  gain.gain.value = SILENCE;
  osc.connect(filt);
  filt.connect(gain);
  return { osc, filt, gain };
}

let engineVoice: { osc: OscillatorNode; gain: GainNode } | null = null;

/** The one engine hum: 0 idles, 1 is full power, null switches it off. Call it every frame. */
export function engine(level: number | null): void {
  if (level === null) {
    const context = getAudioContext();
    if (!engineVoice || !context) return;
    fadeOut(engineVoice, context.currentTime);
    engineVoice = null;
    return;
  }
  const out = effectsOutput();
  if (!out) return;
  if (!engineVoice) {
    engineVoice = lowpassed(out.context, 'sawtooth', 420);
    engineVoice.gain.connect(out.bus);
    engineVoice.osc.start();
  }
  engineVoice.osc.frequency.setTargetAtTime(50 + 115 * level, out.now, 0.05);
  engineVoice.gain.gain.setTargetAtTime(0.04 + 0.045 * Math.min(1.4, level), out.now, 0.06);
}

const drones = new Map<string, DroneVoice>();

function makeDrone(context: AudioContext, bus: GainNode, options: DroneOptions): DroneVoice {
  const voice = lowpassed(context, options.type ?? 'sine', options.lp ?? 900);
  const panner = options.pan === undefined ? null : makePanner(context, options.pan);
  if (panner) voice.gain.connect(panner);
  (panner ?? voice.gain).connect(bus);
  voice.osc.start();
  return { ...voice, panner };
}

/**
 * A sustained hum under a caller-chosen key; null ends it, and later calls update it. Games prefix their keys
 * ("gravball.ball") so that `stopDrones` can end them all.
 */
export function drone(key: string, options: DroneOptions | null): void {
  if (options === null) {
    const voice = drones.get(key);
    const context = voice && getAudioContext();
    if (!context) return;
    fadeOut(voice, context.currentTime);
    drones.delete(key);
    return;
  }
  const out = effectsOutput();
  if (!out) return;
  let voice = drones.get(key);
  if (!voice) {
    const musicBus = options.bus === 'music' ? getMusicBus() : null;
    voice = makeDrone(out.context, musicBus ?? out.bus, options);
    drones.set(key, voice);
  }
  const glide = options.glide ?? 0.05;
  voice.osc.frequency.setTargetAtTime(Math.max(1, options.freq), out.now, glide);
  voice.gain.gain.setTargetAtTime(Math.max(SILENCE, options.gain), out.now, options.gainGlide ?? glide);
  voice.filt.frequency.setTargetAtTime(Math.max(20, options.lp ?? 900), out.now, glide);
  if (options.pan !== undefined) voice.panner?.pan.setTargetAtTime(clampPan(options.pan), out.now, glide);
}

/** Ends every drone whose key begins with the prefix; without one, every drone. */
export function stopDrones(prefix = ''): void {
  for (const key of [...drones.keys()]) if (key.startsWith(prefix)) drone(key, null);
}

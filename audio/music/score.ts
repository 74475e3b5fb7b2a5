import {
  heatLayers,
  type MusicLayer,
  type MusicPhrase,
  type MusicTrack,
  phraseSeconds,
  STEPS_PER_BAR,
  STEPS_PER_PHRASE,
  type VoiceLevels,
} from './format';
import { BASS_PATTERNS, DEFAULT_LEVELS, DRUM_PATTERNS, type DrumName, HARMONY_PATTERNS } from './patterns';
import { midiToHz, parsePitch } from './pitch';

/** A pulse wave by its duty cycle, or the bass's triangle. */
export type NoteWave = number | 'triangle';

/** A note ready to be played: seconds from the start of its phrase, and its pitch in Hz. */
export interface ScoreNote {
  readonly at: number;
  readonly seconds: number;
  readonly hz: number;
  readonly level: number;
  readonly wave: NoteWave;
}

export interface ScoreHit {
  readonly at: number;
  readonly drum: DrumName;
  readonly level: number;
}

export type ScoreEvent = ScoreNote | ScoreHit;

/** All that a track's layers play in one phrase, in playing order. Layer 0 is the bed, then comes the heat. */
export type ScorePhrase = readonly (ScoreEvent & { readonly layer: number })[];

const DRUMS: readonly DrumName[] = ['kick', 'snare', 'hat'];
const MELODY_DUTY = 0.25;
/** Melody notes end a little early, so that repeated ones stay apart. */
const MELODY_LENGTH = 0.95;
const DEFAULT_HARMONY_DUTY = 0.5;
const OCTAVE = 12;

export function layerLevels(track: MusicTrack, layer: MusicLayer): VoiceLevels {
  return { ...DEFAULT_LEVELS, ...track.levels, ...layer.levels };
}

/** Everything that a layer plays in a phrase. */
export function layerPhrase(track: MusicTrack, layer: MusicLayer, phrase: MusicPhrase): ScoreEvent[] {
  const levels = layerLevels(track, layer);
  const step = phraseSeconds(track) / STEPS_PER_PHRASE;
  const events: ScoreEvent[] = [];
  const add = (at: number, midi: number, length: number, level: number, wave: NoteWave) =>
    events.push({ at: at * step, seconds: length * step, hz: midiToHz(midi), level, wave });

  for (const [bar, name] of phrase.bars.entries()) {
    const chord = track.chords[name];
    if (!chord) throw new Error(`${track.id} has no chord ${name}`);
    const start = bar * STEPS_PER_BAR;
    for (const [at, semitones, length] of layer.bass ? BASS_PATTERNS[layer.bass] : []) {
      add(start + at, chord.root + semitones, length, levels.bass, 'triangle');
    }
    const duty = layer.harmonyDuty ?? DEFAULT_HARMONY_DUTY;
    for (const [at, tone, length] of layer.harmony ? HARMONY_PATTERNS[layer.harmony] : []) {
      const above = 2 * OCTAVE + (tone === 3 ? OCTAVE : chord.triad[tone]);
      add(start + at, chord.root + above, length, levels.harmony, duty);
    }
    for (const drum of layer.perc ? DRUMS : []) {
      for (const at of layer.perc ? DRUM_PATTERNS[layer.perc][drum] : []) {
        events.push({ at: (start + at) * step, drum, level: levels[drum] });
      }
    }
  }

  const melody = layer.melody && phrase[layer.melody];
  for (const { s, n, d } of melody ?? []) {
    add(s, parsePitch(n), d * MELODY_LENGTH, levels.lead * (phrase.leadVol ?? 1), MELODY_DUTY);
  }
  return events;
}

/** A whole track, computed once, so playback only has to create nodes. */
export function trackScore(track: MusicTrack): Readonly<Record<'intro' | 'loop', readonly ScorePhrase[]>> {
  const layers = [track.bed, ...heatLayers(track)];
  const together = (phrase: MusicPhrase): ScorePhrase =>
    layers
      .flatMap((layer, n) => layerPhrase(track, layer, phrase).map((event) => ({ ...event, layer: n })))
      .sort((a, b) => a.at - b.at);
  return { intro: track.intro.map(together), loop: track.loop.map(together) };
}

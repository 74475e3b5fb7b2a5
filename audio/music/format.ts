import type { BassPatternName, DrumPatternName, HarmonyPatternName } from './patterns';

/** Music counts in steps: a step is a sixteenth note, a phrase has two bars. */
export const STEPS_PER_BAR = 16;
export const STEPS_PER_PHRASE = 32;

/** A chord over its root, a MIDI note number; the triad is in semitones above the root. */
export interface MusicChord {
  readonly root: number;
  readonly triad: readonly [number, number, number];
}

/** `s` start step within the phrase, `n` pitch ("G#5"), `d` length in steps. */
export interface MusicNote {
  readonly s: number;
  readonly n: string;
  readonly d: number;
}

export interface MusicPhrase {
  /** The chord of each bar, as the track names it. */
  readonly bars: readonly [string, string];
  readonly lead: readonly MusicNote[];
  /** The second melody, for layers that play it in place of the lead. */
  readonly counter?: readonly MusicNote[];
  /** Makes the melody of this phrase softer; 1 when absent. */
  readonly leadVol?: number;
}

/** Peak gains of the six voices; `lead` is the melody line, whichever a layer plays. */
export interface VoiceLevels {
  readonly lead: number;
  readonly bass: number;
  readonly harmony: number;
  readonly kick: number;
  readonly snare: number;
  readonly hat: number;
}

export interface MusicLayer {
  readonly bass?: BassPatternName;
  readonly harmony?: HarmonyPatternName;
  /** Duty cycle of the harmony's pulse wave: 0.5 is hollow, 0.125 thin and bright. */
  readonly harmonyDuty?: number;
  readonly perc?: DrumPatternName;
  readonly melody?: 'lead' | 'counter';
  readonly levels?: Partial<VoiceLevels>;
  /** Heat layers: the intensity from which the layer is heard; 1 when absent. */
  readonly at?: number;
}

export interface MusicTrack {
  readonly id: string;
  readonly name: string;
  readonly blurb: string;
  /** Quarter notes a minute. */
  readonly bpm: number;
  readonly chords: Readonly<Record<string, MusicChord>>;
  /** Played once when a track starts from its intro. */
  readonly intro: readonly MusicPhrase[];
  /** Repeated endlessly; never empty. */
  readonly loop: readonly MusicPhrase[];
  /** Whether the player may choose the track for the title; yes when absent. */
  readonly pickable?: boolean;
  /** The layer that always sounds. */
  readonly bed: MusicLayer;
  /** The layers that join as the music heats up. */
  readonly heat?: MusicLayer | readonly MusicLayer[];
  readonly levels?: Partial<VoiceLevels>;
}

/** A track as a list shows it; `layers` are the intensities at which its heat layers join. */
export interface TrackSummary {
  readonly id: string;
  readonly name: string;
  readonly blurb: string;
  readonly pickable: boolean;
  readonly layers: readonly number[];
}

function isList(heat: MusicLayer | readonly MusicLayer[]): heat is readonly MusicLayer[] {
  return Array.isArray(heat);
}

export function heatLayers(track: MusicTrack): readonly MusicLayer[] {
  if (!track.heat) return [];
  return isList(track.heat) ? track.heat : [track.heat];
}

export function layerThreshold(layer: MusicLayer): number {
  return layer.at ?? 1;
}

export function summarizeTrack(track: MusicTrack): TrackSummary {
  return {
    id: track.id,
    name: track.name,
    blurb: track.blurb,
    pickable: track.pickable ?? true,
    layers: heatLayers(track)
      .map(layerThreshold)
      .sort((a, b) => a - b),
  };
}

/** The length of a phrase in seconds. */
export function phraseSeconds(track: MusicTrack): number {
  return (STEPS_PER_PHRASE / 4) * (60 / track.bpm);
}

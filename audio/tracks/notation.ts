import type { MusicChord, MusicNote, MusicPhrase } from '../music/format';
import { parsePitch } from '../music/pitch';

export function major(root: string): MusicChord {
  return { root: parsePitch(root), triad: [0, 4, 7] };
}

export function minor(root: string): MusicChord {
  return { root: parsePitch(root), triad: [0, 3, 7] };
}

export function diminished(root: string): MusicChord {
  return { root: parsePitch(root), triad: [0, 3, 6] };
}

function words(text: string): string[] {
  return text.split(/[\s|]+/).filter(Boolean);
}

/**
 * A melody line of one phrase. The rhythm names each note's start and length in steps ("0:6 6:2 8:8"),
 * the tune its pitches; a bar line in the tune is for the reader.
 */
export function line(rhythm: string, tune: string): readonly MusicNote[] {
  const pitches = words(tune);
  const notes = words(rhythm).map((place, i) => {
    const [s = Number.NaN, d = Number.NaN] = place.split(':').map(Number);
    return { s, n: pitches[i] ?? '', d };
  });
  if (notes.length !== pitches.length) throw new Error(`${notes.length} notes for the tune ${tune}`);
  return notes;
}

/** The lines of several phrases that share a rhythm. */
export function lines(rhythm: string, ...tunes: readonly string[]): readonly (readonly MusicNote[])[] {
  return tunes.map((tune) => line(rhythm, tune));
}

/** Phrases from their chords ("Am F") and their lines, each list in playing order. */
export function phrases(
  bars: readonly `${string} ${string}`[],
  leads: readonly (readonly MusicNote[])[],
  counters: readonly (readonly MusicNote[])[] = [],
): readonly MusicPhrase[] {
  return bars.map((pair, i) => {
    const [first = '', second = ''] = words(pair);
    const counter = counters[i];
    return { bars: [first, second], lead: leads[i] ?? [], ...(counter && { counter }) };
  });
}

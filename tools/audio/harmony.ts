import type { MusicChord, MusicNote, MusicPhrase, MusicTrack } from '../../audio/music/format';
import { STEPS_PER_BAR } from '../../audio/music/format';
import { parsePitch } from '../../audio/music/pitch';

const NAMES = ['C', 'C#', 'D', 'D#', 'E', 'F', 'F#', 'G', 'G#', 'A', 'A#', 'B'];

export function pitchName(midi: number): string {
  return `${NAMES[midi % 12]}${Math.floor(midi / 12) - 1}`;
}

export function isChordTone(chord: MusicChord, midi: number): boolean {
  return chord.triad.some((offset) => (midi - chord.root - offset) % 12 === 0);
}

/** The chords of a phrase's two bars. */
export function phraseChords(track: MusicTrack, phrase: MusicPhrase): readonly [MusicChord, MusicChord] {
  const [first, second] = phrase.bars.map((name) => track.chords[name]);
  if (!first || !second) throw new Error(`${track.id} lacks a chord of ${phrase.bars.join(' ')}`);
  return [first, second];
}

/** The notes that are no tones of the chord of the bar in which they start. */
export function passingNotes(
  track: MusicTrack,
  phrase: MusicPhrase,
  line: readonly MusicNote[],
): readonly MusicNote[] {
  const chords = phraseChords(track, phrase);
  return line.filter(({ s, n }) => !isChordTone(chords[s < STEPS_PER_BAR ? 0 : 1], parsePitch(n)));
}

/** The lowest and the highest note of a line over several phrases, as "A4 to D6". */
export function lineRange(phrases: readonly MusicPhrase[], line: 'lead' | 'counter'): string {
  const heard = phrases.flatMap((phrase) => (phrase[line] ?? []).map(({ n }) => parsePitch(n)));
  return heard.length ? `${pitchName(Math.min(...heard))} to ${pitchName(Math.max(...heard))}` : '';
}

/*
 * Describes three defence tracks, from slow to fast, as data for arcadeTrack. In each one the
 * chords, the lead and the counter-melody line up by index, and the stage settings say which parts
 * play and how loudly. Two of the tracks bring in a different bass during the warm stage at about
 * half the track's bass level, while the third keeps one bass throughout. Melodies are spelled in
 * sharps even where the key has flats, so G♭ appears as F# and E♭ as D#.
 */
import { diminished, line, lines, major, minor } from '../notation';
import { B_FLAT_MINOR } from './chords';
import { ANSWERING, HELD, SKIPPING, TUMBLING } from './rhythms';
import { arcadeTrack } from './track';

/**
 * Db stands where a plain E♭ major key would have a chord on D. This lowered seventh gives the
 * Mixolydian colour, and melodies over it use C# and not D, as in 'F5 G#5 C#6'.
 */
const GOD_RAMPARTS_CHORDS = {
  Eb: major('D#2'),
  Fm: minor('F2'),
  Ab: major('G#2'),
  Bbm: minor('A#2'),
  Cm: minor('C3'),
  Db: major('C#3'),
};
/**
 * The chord on D is diminished because its notes are D, F and G#, which agree with the A♭ of this
 * key. A minor chord on D would need A natural. The counter shows it in 'D6 G#5 D5 F5 G#5', which
 * uses just those three notes.
 */
const GOD_HORDE_CHORDS = {
  Gm: minor('G2'),
  Ab: major('G#2'),
  Bb: major('A#2'),
  Cm: minor('C3'),
  Ddim: diminished('D3'),
  Eb: major('D#2'),
  Fm: minor('F2'),
};

/**
 * HELD gives the lead one note for each chord, so every note has to suit its chord by itself. In
 * the second string A#5 is the third of Gb and G#5 is the fifth of Db. When a chord changes, the
 * note at that place must be checked too. The warm bass has a level of 0.14, half of 0.28.
 */
export const GOD_VIGIL = arcadeTrack({
  id: 'god-vigil',
  name: 'GOD — Vigil',
  blurb:
    'B♭ minor at 72, the hours before anyone comes over the hill. A held bass, a pad and a tune that moves a step at a time. A running wave brings a walking bass and a drum; once enough of them are cleared, a climbing harmony and a second watchman’s voice join — softly.',
  bpm: 72,
  chords: B_FLAT_MINOR,
  bars: ['Bbm Bbm', 'Gb Db', 'Ebm Bbm', 'Ab Db', 'Bbm Fm', 'Gb Ab', 'Ebm Db', 'Fm Bbm'],
  lead: lines(
    HELD,
    'F5 | A#5',
    'A#5 | G#5',
    'F#5 | F5',
    'G#5 | C#6',
    'C#6 | C6',
    'A#5 | C6',
    'D#6 | C#6',
    'C6 | A#5',
  ),
  counter: lines(
    ANSWERING,
    'C#5 A#4 | F5 C#5',
    'F#5 C#5 | F5 C#5',
    'D#5 A#5 | C#6 A#5',
    'C6 D#6 | G#5 F5',
    'F5 A#5 | G#5 F5',
    'C#5 F#5 | G#5 D#5',
    'A#5 F#5 | G#5 F5',
    'G#5 F5 | C#5 A#4',
  ),
  bed: { bass: 'sustain', harmony: 'pad', harmonyDuty: 0.5 },
  warm: { bass: 'anchor', perc: 'sparse', levels: { bass: 0.14 } },
  hot: { harmony: 'climb', harmonyDuty: 0.5, perc: 'offbeat', levels: { lead: 0.17, harmony: 0.05 } },
  levels: { lead: 0.22, bass: 0.28, harmony: 0.05, kick: 0.17, snare: 0.13, hat: 0.03 },
});

/**
 * Only the opening phrase splits its third note, as 8:6 and 14:2 instead of 8:8, so a quick C6
 * leads into the second half. It therefore takes four notes and then two, and the other seven
 * strings take three and three. The bed already climbs and has a kick, which leaves warm to change
 * just the percussion.
 */
export const GOD_RAMPARTS = arcadeTrack({
  id: 'god-ramparts',
  name: 'GOD — Ramparts',
  blurb:
    'E♭ Mixolydian at 96: a fanfare for walls that have held so far. The bed is a walking bass, a harmony that climbs by quarters and one drum a bar. Each wave brings the hats out, and a long defence earns a running harmony and a counter-melody — it’s sung from the next tower.',
  bpm: 96,
  chords: GOD_RAMPARTS_CHORDS,
  bars: ['Eb Eb', 'Db Eb', 'Ab Bbm', 'Cm Db', 'Eb Ab', 'Db Cm', 'Fm Ab', 'Db Eb'],
  lead: [
    line('0:4 4:4 8:6 14:2 16:8 24:8', 'D#5 G5 A#5 C6 | A#5 G5'),
    ...lines(
      '0:4 4:4 8:8 16:4 20:4 24:8',
      'F5 G#5 C#6 | A#5 G5 A#5',
      'C6 G#5 D#5 | F5 A#5 C#6',
      'D#6 C6 G5 | G#5 F5 G#5',
      'D#5 G5 A#5 | C6 D#6 C6',
      'C#6 G#5 F5 | D#5 G5 C6',
      'C6 G#5 F5 | D#5 G#5 C6',
      'C#6 G#5 F5 | G5 A#5 D#6',
    ),
  ],
  counter: lines(
    SKIPPING,
    'G5 A#5 D#6 A#5 G5 | D#5 G5 D#6 A#5 D#5',
    'C#5 G#5 C#6 G#5 F5 | D#6 A#5 G5 D#5 A#4',
    'D#5 G#5 D#5 G#5 C6 | A#5 F5 C#5 F5 A#5',
    'G5 C6 D#6 C6 D#5 | C#5 F5 G#5 C#6 F6',
    'G5 A#5 D#6 A#5 G5 | D#5 G#5 C6 G#5 D#5',
    'G#5 F5 C#5 G#5 C#6 | G5 C6 D#6 C6 G5',
    'C6 G#5 F5 C5 G#4 | C5 G#4 D#5 G#5 D#6',
    'G#5 C#6 F6 C#6 G#5 | D#6 A#5 G5 D#5 A#4',
  ),
  bed: { bass: 'anchor', harmony: 'climb', harmonyDuty: 0.5, perc: 'kick' },
  warm: { perc: 'offbeat' },
  hot: {
    harmony: 'run',
    harmonyDuty: 0.25,
    perc: 'tighten',
    levels: { lead: 0.18, harmony: 0.05, kick: 0.18, hat: 0.03 },
  },
  levels: { lead: 0.25, bass: 0.3, harmony: 0.05, kick: 0.2, snare: 0.15, hat: 0.03 },
});

/**
 * The chant is built on G5 and its neighbours: G#5 is a half step above, and A#5 follows in the
 * second half of the first string. The harmony's duty halves from 0.25 in the bed to 0.125 in hot,
 * with its level going from 0.05 to 0.045. In warm the gallop bass is set to 0.15, well under the
 * 0.28 of the track, while the anchor bass belongs to the bed.
 */
export const GOD_HORDE = arcadeTrack({
  id: 'god-horde',
  name: 'GOD — The Horde',
  blurb:
    'G Phrygian at 126. A chant on three neighbouring notes, with thin chopped chords and a walking bass that doesn’t look back. While a wave runs, a second bass gallops under it. Clear enough of them and the horde answers — a counter-melody over a harmony in sixteenths.',
  bpm: 126,
  chords: GOD_HORDE_CHORDS,
  bars: ['Gm Gm', 'Ab Gm', 'Ddim Gm', 'Eb Fm', 'Gm Ab', 'Cm Ddim', 'Bb Ab', 'Ddim Gm'],
  lead: lines(
    TUMBLING,
    'G5 G#5 G5 D5 G5 | A#5 G#5 G5 D5',
    'G#5 A#5 C6 D#6 C6 | A#5 G#5 G5 D5',
    'D5 D#5 F5 G#5 F5 | G5 G#5 A#5 D6',
    'D#6 D6 A#5 G5 A#5 | C6 A#5 G#5 F5',
    'G5 G#5 G5 D5 G5 | G#5 A#5 C6 D#6',
    'D#6 D6 C6 G5 C6 | D6 C6 G#5 F5',
    'F6 D#6 D6 A#5 D6 | D#6 D6 C6 G#5',
    'F5 D#5 D5 F5 G#5 | A#5 G#5 G5 D5',
  ),
  counter: lines(
    SKIPPING,
    'G5 D6 A#5 D6 A#5 | G5 D6 A#5 D6 G5',
    'G#5 C6 D#6 C6 G#5 | D6 D6 A#5 G5 A#5',
    'D6 G#5 D5 F5 G#5 | D6 A#5 G5 A#5 D6',
    'G5 A#5 D#6 A#5 G5 | F5 G#5 C6 G#5 C6',
    'G5 D6 A#5 D6 A#5 | G#5 C6 D#6 C6 G#5',
    'G5 D#5 G5 C6 D#6 | G#5 D6 F6 D6 G#5',
    'A#5 F5 A#5 F5 D5 | D#5 G#5 G#5 C6 D#6',
    'G#5 D6 F6 D6 F5 | A#5 D6 A#5 G5 D5',
  ),
  bed: { bass: 'anchor', harmony: 'stab', harmonyDuty: 0.25, perc: 'sparse' },
  warm: { bass: 'gallop', perc: 'offbeat', levels: { bass: 0.15 } },
  hot: {
    harmony: 'run',
    harmonyDuty: 0.125,
    perc: 'tighten',
    levels: { lead: 0.18, harmony: 0.045, kick: 0.18, hat: 0.03 },
  },
  levels: { lead: 0.25, bass: 0.28, harmony: 0.05, kick: 0.2, snare: 0.15, hat: 0.03 },
});

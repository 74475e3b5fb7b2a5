/*
 * Defines three pieces of game music as plain data, each built by one arcadeTrack call from a
 * chord table, a progression, two melodies and settings for three stages. An entry of bars names
 * two chords, and the lead and counter strings at the same index carry the notes for them, split
 * at the | sign. Notes are matched to a rhythm by position, so a string needs as many notes as its
 * rhythm has start:length pairs. Chord names may use flats, but notes are spelled with sharps, so
 * A♭ is G#.
 */
import { line, lines, major, minor } from '../notation';
import { ANSWERING, HELD, OFFBEATS, SKIPPING } from './rhythms';
import { arcadeTrack } from './track';

/**
 * Bbm and Bb share the root A#2 and differ in the third. The D5 in the third lead line belongs to
 * Bb, while Bbm has C# there, so swapping the two names would clash with the melody.
 */
const CETA_WEIGHTLESS_CHORDS = {
  Ab: major('G#2'),
  Bbm: minor('A#2'),
  Cm: minor('C3'),
  Db: major('C#3'),
  Eb: major('D#3'),
  Fm: minor('F2'),
  Bb: major('A#2'),
};
/**
 * E has its root at E3 here and at E2 in the belt table, so merging the two tables would move a
 * chord by an octave. The third of C# is written as F, which is why the fourth lead line has F5
 * over that chord.
 */
const CETA_LILT_CHORDS = {
  'F#m': minor('F#2'),
  D: major('D3'),
  A: major('A2'),
  E: major('E3'),
  Bm: minor('B2'),
  'C#': major('C#3'),
};
const CETA_BELT_CHORDS = {
  'C#m': minor('C#2'),
  A: major('A2'),
  E: major('E2'),
  B: major('B2'),
  'F#m': minor('F#2'),
  'G#': major('G#2'),
};

/**
 * Three notes to a half, each cut short: 0:3 ends at step 3, one step before the note at 4, and
 * 8:6 ends at 14, two steps before the next half begins at 16.
 */
const HOPPING = '0:3 4:3 8:6 16:3 20:3 24:6';

/**
 * Leaves out the note at 16, so the second half starts at 20 and takes two notes instead of three.
 */
const HOPPING_LATE = '0:3 4:3 8:6 20:3 24:6';

/**
 * The hot stage names a bass of its own at 0.14, half the 0.28 set for the track, and a lead level
 * of 0.17 against 0.23. The bed has no percussion; that starts in the warm stage.
 */
export const CETA_WEIGHTLESS = arcadeTrack({
  id: 'ceta-weightless',
  name: 'Floppy Ceta — Weightless',
  blurb:
    'A♭ major at 80. A whale’s pace: one note a bar over a held bass and a harmony that climbs by quarters. Pillars passed bring the layers in — first a soft drum, then a second bass, a pad and a low voice that swims below the tune.',
  bpm: 80,
  chords: CETA_WEIGHTLESS_CHORDS,
  bars: ['Ab Ab', 'Db Ab', 'Bb Eb', 'Fm Db', 'Ab Cm', 'Db Bbm', 'Bb Eb', 'Db Ab'],
  lead: lines(
    HELD,
    'D#5 | C6',
    'G#5 | D#5',
    'D5 | A#5',
    'G#5 | F5',
    'D#5 | C6',
    'C#6 | A#5',
    'A#5 | G5',
    'F5 | G#5',
  ),
  counter: lines(
    ANSWERING,
    'G#4 C5 | D#5 C5',
    'G#4 C#5 | C5 G#4',
    'F5 A#5 | G5 D#5',
    'C5 G#4 | C#5 G#4',
    'C5 G#5 | D#5 G5',
    'F5 C#5 | A#4 F5',
    'D5 F5 | D#5 A#4',
    'C#5 G#5 | D#5 C5',
  ),
  bed: { bass: 'sustain', harmony: 'climb', harmonyDuty: 0.5 },
  warm: { perc: 'sparse' },
  hot: {
    bass: 'anchor',
    harmony: 'pad',
    harmonyDuty: 0.5,
    perc: 'offbeat',
    levels: { lead: 0.17, bass: 0.14, harmony: 0.045 },
  },
  levels: { lead: 0.23, bass: 0.28, harmony: 0.05, kick: 0.17, snare: 0.13, hat: 0.03 },
});

/**
 * The lead rhythm gives its lilt through pairs like 0:6 and 6:2, a long note and a short one that
 * fill eight steps. All eight lead strings share it, so each needs three notes on either side of
 * the | sign.
 */
export const CETA_LILT = arcadeTrack({
  id: 'ceta-lilt',
  name: 'Floppy Ceta — Lilt',
  blurb:
    'F♯ minor at 92 with a dotted lilt, the way a big animal turns over. The bed has a swelling bass, a pad and one drum a bar. Every pillar you pass brings it nearer to a dance — chopped chords come first, then a running harmony and a voice underneath.',
  bpm: 92,
  chords: CETA_LILT_CHORDS,
  bars: ['F#m F#m', 'D A', 'Bm E', 'F#m C#', 'F#m D', 'A E', 'Bm D', 'C# F#m'],
  lead: lines(
    '0:6 6:2 8:6 16:6 22:2 24:8',
    'F#5 G#5 A5 | C#6 B5 A5',
    'A5 B5 F#5 | E5 F#5 C#5',
    'D5 E5 F#5 | G#5 A5 B5',
    'A5 G#5 F#5 | F5 G#5 C#5',
    'F#5 G#5 A5 | D6 C#6 A5',
    'C#6 B5 A5 | A5 B5 G#5',
    'F#5 E5 D5 | A4 B4 D5',
    'C#5 F5 G#5 | A5 G#5 F#5',
  ),
  counter: lines(
    OFFBEATS,
    'A4 C#5 F#5 C#5 | A4 C#5 F#5 C#5',
    'D5 F#5 A5 F#5 | A5 C#5 A4 C#5',
    'F#5 B4 D5 F#5 | E5 B4 E5 G#5',
    'C#5 F#5 C#5 A4 | G#4 C#5 F5 G#5',
    'A4 C#5 F#5 C#5 | A4 D5 F#5 D5',
    'E5 C#5 A4 C#5 | B4 E5 B4 G#4',
    'B4 D5 B4 F#4 | A4 D5 F#5 A5',
    'F5 G#5 F5 C#5 | F#5 C#5 A4 F#4',
  ),
  bed: { bass: 'swell', harmony: 'pad', harmonyDuty: 0.5, perc: 'kick' },
  warm: { harmony: 'stab', harmonyDuty: 0.5, perc: 'offbeat', levels: { harmony: 0.05 } },
  hot: {
    harmony: 'run',
    harmonyDuty: 0.25,
    perc: 'tighten',
    levels: { lead: 0.18, harmony: 0.05, kick: 0.18, hat: 0.03 },
  },
  levels: { lead: 0.24, bass: 0.29, harmony: 0.05, kick: 0.19, snare: 0.14, hat: 0.03 },
});

/**
 * The lead mixes two rhythms, so single line calls and spread lines calls are joined into one
 * array. Their order is the order of bars: the first and fourth strings use HOPPING_LATE and have
 * three notes, then two. Moving a string to another group changes the number of notes it needs.
 */
export const CETA_BELT = arcadeTrack({
  id: 'ceta-belt',
  name: 'Floppy Ceta — Belt',
  blurb:
    'C♯ minor at 104, for the crowded part of the asteroid belt. The tune hops between the beats over a walking bass and a light drum. More pillars mean chopped chords and hats, then a bass in sixteenths and a skipping counter-melody — there’s still no pad to land on.',
  bpm: 104,
  chords: CETA_BELT_CHORDS,
  bars: ['C#m C#m', 'A E', 'F#m G#', 'C#m B', 'C#m A', 'E B', 'F#m A', 'G# C#m'],
  lead: [
    line(HOPPING_LATE, 'C#5 E5 G#5 | E5 G#5'),
    ...lines(HOPPING, 'A5 E5 C#5 | B4 E5 G#5', 'F#5 A5 C#6 | C6 G#5 D#5'),
    line(HOPPING_LATE, 'E5 G#5 C#6 | B5 F#5'),
    ...lines(
      HOPPING,
      'C#5 E5 G#5 | A5 C#6 E5',
      'B5 G#5 B5 | D#6 B5 F#5',
      'C#6 A5 F#5 | E5 A5 C#6',
      'C6 G#5 D#5 | E5 G#5 C#6',
    ),
  ],
  counter: lines(
    SKIPPING,
    'E5 G#5 C#6 G#5 E5 | C#5 G#5 C#6 G#5 C#5',
    'E5 A5 C#6 A5 E5 | B5 G#5 E5 B4 E5',
    'A5 F#5 C#5 F#5 A5 | G#5 D#5 C5 D#5 G#5',
    'C#5 G#5 C#6 G#5 C#5 | B4 D#5 F#5 B5 F#5',
    'E5 G#5 C#6 G#5 C#5 | E5 A5 C#6 A5 E5',
    'G#5 E5 B4 E5 G#5 | F#5 B5 D#6 B5 F#5',
    'A5 F#5 C#5 A4 F#4 | A4 C#5 E5 A5 C#6',
    'G#5 C6 D#6 C6 G#5 | C#6 G#5 E5 C#5 G#4',
  ),
  bed: { bass: 'anchor', perc: 'sparse' },
  warm: { harmony: 'stab', harmonyDuty: 0.5, perc: 'offbeat', levels: { harmony: 0.055 } },
  hot: { bass: 'coil', perc: 'tighten', levels: { lead: 0.18, bass: 0.15, kick: 0.18, hat: 0.03 } },
  levels: { lead: 0.25, bass: 0.3, harmony: 0.055, kick: 0.2, snare: 0.15, hat: 0.03 },
});

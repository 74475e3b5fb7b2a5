/*
 * Builds three arcade tracks from chord labels, rhythm strings and tunes, all when the module
 * loads. Each lead has a rhythm written in place, while the counters borrow shared ones, so an
 * edit to a shared rhythm reaches other tracks too. The lead sounds from the start and the counter
 * comes in with the hot layer, both over the same eight chord pairs.
 */
import { lines, major, minor } from '../notation';
import { B_FLAT_MINOR } from './chords';
import { DRIFTING, OFFBEATS, PUSHED } from './rhythms';
import { arcadeTrack } from './track';

/**
 * These six triads use just the notes of E♭ major. The key chord has the highest root, D#3, and
 * the others lie below it, from F2 up to C3.
 */
const SEPHIN_BELLYFLOP_CHORDS = {
  Eb: major('D#3'),
  Fm: minor('F2'),
  Gm: minor('G2'),
  Ab: major('G#2'),
  Bb: major('A#2'),
  Cm: minor('C3'),
};
/**
 * The major F# makes this Dorian: its third is A#, where plain C♯ minor would have A. Names with a
 * sharp need quotes, as # cannot stand in a bare property name.
 */
const SEPHIN_FIVE_SEAS_CHORDS = {
  'C#m': minor('C#3'),
  'D#m': minor('D#3'),
  E: major('E2'),
  'F#': major('F#2'),
  'G#m': minor('G#2'),
  B: major('B2'),
};

/**
 * The rhythm has eight notes, five in the first bar and three in the second. The bar line in a
 * tune is dropped when it is read, so it is the start at step 16 that puts the sixth note, A#5 in
 * the first phrase, on the new bar. Lead and counter strike together at steps 6 and 14, and
 * elsewhere the counter fills the gaps. The bed names no perc; drums first appear in the warm
 * layer.
 */
export const SEPHIN_BELLYFLOP = arcadeTrack({
  id: 'sephin-bellyflop',
  name: 'Sephin Slide — Bellyflop',
  blurb:
    'E♭ major at 116, a tune with short legs and great confidence. A swelling bass and a pad carry it, and there’s no drum until you’ve earned one. Each new sea brings a climbing harmony and a full kit; an open gate adds a running harmony and a line that gets there first.',
  bpm: 116,
  chords: SEPHIN_BELLYFLOP_CHORDS,
  bars: ['Eb Eb', 'Ab Bb', 'Cm Ab', 'Eb Bb', 'Eb Cm', 'Ab Eb', 'Fm Bb', 'Ab Eb'],
  lead: lines(
    '0:4 4:2 6:2 8:6 14:2 16:4 20:4 24:8',
    'G5 F5 G5 A#5 C6 | A#5 G5 D#5',
    'C6 A#5 C6 D#6 D6 | D6 A#5 F5',
    'G5 F5 G5 C6 A#5 | G#5 C6 D#5',
    'G5 F5 D#5 G5 F5 | D#5 D5 A#5',
    'G5 F5 G5 A#5 C6 | D#6 C6 G5',
    'C6 A#5 C6 D#6 F6 | G6 D#6 A#5',
    'G#5 G5 G#5 C6 D6 | D6 F6 A#5',
    'C6 A#5 G#5 C6 A#5 | G5 A#5 D#5',
  ),
  counter: lines(
    OFFBEATS,
    'A#5 D#6 G6 D#6 | G5 A#5 D#6 A#5',
    'G#5 D#6 C6 G#5 | F6 D6 A#5 D6',
    'D#6 C6 G5 D#6 | C6 G#5 C6 D#6',
    'A#5 D#6 G6 A#5 | F5 A#5 D6 F6',
    'D#6 G6 D#6 G5 | C6 D#6 G6 C6',
    'D#6 C6 G#5 C6 | G5 A#5 D#6 A#5',
    'F6 C6 G#5 F5 | D5 A#5 D6 F6',
    'G#5 C6 D#6 C6 | G6 D#6 A#5 G5',
  ),
  bed: { bass: 'swell', harmony: 'pad', harmonyDuty: 0.5 },
  warm: { harmony: 'climb', harmonyDuty: 0.5, perc: 'full', levels: { harmony: 0.06 } },
  hot: {
    harmony: 'run',
    harmonyDuty: 0.25,
    perc: 'tighten',
    levels: { lead: 0.18, harmony: 0.05, kick: 0.18, hat: 0.03 },
  },
  levels: { lead: 0.27, bass: 0.3, harmony: 0.06, kick: 0.2, snare: 0.15, hat: 0.03 },
});

/**
 * The dotted feel comes from pairs of 3 steps and 1, as in 0:3 3:1, each filling one beat before a
 * plain note of 4. The counter starts one step after every beat, about 0.11 seconds at 138, and so
 * never strikes together with the lead. Every tune needs ten notes for the lead and eight for the
 * counter. The chords come from a shared table, and the bars must use its labels.
 */
export const SEPHIN_DOWNHILL = arcadeTrack({
  id: 'sephin-downhill',
  name: 'Sephin Slide — Downhill',
  blurb:
    'B♭ minor at 138, dotted all the way down. A walking bass, full drums and a tune that trips over every other step — it doesn’t fall. Later seas bring chopped chords and more drums. Once the gate’s open, a running harmony and a low, pushed line chase you out of it.',
  bpm: 138,
  chords: B_FLAT_MINOR,
  bars: ['Bbm Bbm', 'Ab Gb', 'Bbm Fm', 'Gb Ab', 'Bbm Db', 'Gb Ab', 'Ebm Db', 'Ab Bbm'],
  lead: lines(
    '0:3 3:1 4:4 8:3 11:1 12:4 16:3 19:1 20:4 24:8',
    'A#5 C6 C#6 A#5 G#5 F5 | A#5 C6 C#6 F5',
    'C6 C#6 D#6 C6 A#5 G#5 | A#5 C6 C#6 F#5',
    'F6 D#6 C#6 A#5 C6 C#6 | C6 A#5 G#5 F5',
    'F#5 G#5 A#5 C#6 C6 A#5 | G#5 A#5 C6 D#6',
    'A#5 C6 C#6 A#5 G#5 F5 | G#5 A#5 C#6 F6',
    'C#6 C6 A#5 F#5 G#5 A#5 | C6 A#5 G#5 D#6',
    'D#6 C#6 A#5 F#5 G#5 A#5 | G#5 A#5 C#6 F5',
    'C6 C#6 D#6 C6 A#5 G#5 | A#5 G#5 F5 A#5',
  ),
  counter: lines(
    PUSHED,
    'F5 A#5 F5 C#5 | F5 A#5 C#6 A#5',
    'G#5 C6 D#6 C6 | C#6 F#5 C#5 A#4',
    'F5 C#5 F5 A#5 | G#5 F5 G#5 C6',
    'A#5 C#6 A#5 C#5 | G#4 D#5 G#5 C6',
    'F5 A#5 F5 C#5 | F5 G#5 C#6 G#5',
    'A#5 F#5 C#5 F#5 | G#5 C6 G#5 D#5',
    'A#5 F#5 D#5 F#4 | G#4 C#5 G#5 C#6',
    'G#5 C6 G#5 D#5 | C#6 A#5 F5 A#4',
  ),
  bed: { bass: 'anchor', perc: 'pump' },
  warm: { harmony: 'stab', harmonyDuty: 0.4, perc: 'fill', levels: { harmony: 0.06 } },
  hot: { harmony: 'run', harmonyDuty: 0.25, levels: { lead: 0.18, harmony: 0.05 } },
  levels: { lead: 0.26, bass: 0.3, harmony: 0.06, kick: 0.2, snare: 0.15, hat: 0.03 },
});

/**
 * The first two lead notes join without a gap, 10 steps and then 6, and the third stops at step 30
 * to leave a breath. The counter starts every 5 steps within a bar, at 2, 7 and 12, so it slides
 * against beats of 4 and meets them only at 12; the next bar repeats this from step 18. The last
 * phrase settles on C#5, the note the loop opens with.
 */
export const SEPHIN_FIVE_SEAS = arcadeTrack({
  id: 'sephin-five-seas',
  name: 'Sephin Slide — Five Seas',
  blurb:
    'C♯ Dorian at 88, a shanty for somebody who’s crossed all five. Three notes a phrase over a held bass and a pad. New seas bring a swelling bass, a climbing harmony and a soft drum; the open gate adds a run in the distance — and a second voice that drifts across the beat.',
  bpm: 88,
  chords: SEPHIN_FIVE_SEAS_CHORDS,
  bars: ['C#m C#m', 'F# B', 'G#m E', 'C#m F#', 'C#m B', 'E F#', 'D#m G#m', 'B C#m'],
  lead: lines(
    '0:10 10:6 16:14',
    'C#5 E5 | G#5',
    'A#5 F#5 | D#5',
    'B5 G#5 | E5',
    'G#5 E5 | F#5',
    'C#5 E5 | F#5',
    'B5 G#5 | C#6',
    'A#5 F#5 | G#5',
    'F#5 D#5 | C#5',
  ),
  counter: lines(
    DRIFTING,
    'G#5 C#6 G#5 | E5 G#5 E5',
    'F#5 C#6 A#5 | D#6 B5 F#5',
    'G#5 D#5 B5 | E6 B5 G#5',
    'E5 C#6 G#5 | C#5 A#5 C#6',
    'G#5 C#6 G#5 | D#5 B5 D#5',
    'G#5 E5 B5 | F#5 A#5 F#5',
    'A#5 F#5 D#5 | B4 D#5 B5',
    'F#5 B5 F#5 | C#6 G#5 E5',
  ),
  bed: { bass: 'sustain', harmony: 'pad', harmonyDuty: 0.5 },
  warm: {
    bass: 'swell',
    harmony: 'climb',
    harmonyDuty: 0.5,
    perc: 'sparse',
    levels: { bass: 0.15, harmony: 0.05 },
  },
  hot: { harmony: 'run', harmonyDuty: 0.3, perc: 'offbeat', levels: { lead: 0.17, harmony: 0.04 } },
  levels: { lead: 0.23, bass: 0.27, harmony: 0.05, kick: 0.18, snare: 0.14, hat: 0.03 },
});

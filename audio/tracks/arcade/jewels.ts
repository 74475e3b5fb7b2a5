/*
 * Builds three arcade tracks as the module loads. The tunes go through line and lines, which throw
 * when a tune and its rhythm differ in note count, so a slip stops the import. arcadeTrack then
 * matches chord pairs, lead and counter by position and gives the counter to the hottest layer. A
 * phrase spans 32 steps, two bars of sixteenths.
 */
import { line, lines, major, minor } from '../notation';
import { ANSWERING, EVEN, HELD, OFFBEATS, SKIPPING, TURNING } from './rhythms';
import { arcadeTrack } from './track';

/**
 * The keys are labels for the bars below, and phrases copies them without a look at this table. F#
 * is major though the tune is in B minor: 0, 4 and 7 semitones up give F#, A# and C#, and the
 * counter plays that A#.
 */
const JEWELS_SLOW_CHORDS = {
  Bm: minor('B2'),
  G: major('G2'),
  D: major('D3'),
  A: major('A2'),
  Em: minor('E3'),
  'F#': major('F#2'),
};
/**
 * Flat chords take their root in sharps, so Eb stands on D#2. D is major for the F# that the lead
 * plays over it in phrases three and four.
 */
const JEWELS_CASCADE_CHORDS = {
  Gm: minor('G2'),
  Eb: major('D#2'),
  Bb: major('A#2'),
  F: major('F2'),
  Cm: minor('C3'),
  D: major('D3'),
};
/**
 * C is major for its E natural: the lead ends on E6, a semitone below the F on which the loop
 * starts again.
 */
const JEWELS_GRIDLOCK_CHORDS = {
  Fm: minor('F2'),
  Db: major('C#2'),
  Ab: major('G#2'),
  Eb: major('D#2'),
  Bbm: minor('A#2'),
  C: major('C3'),
};

/**
 * Two lead notes and four counter notes fill a phrase. 'B4 | F#5' becomes B4 at step 0 for 12
 * steps and F#5 at step 16 for 14; the counter's first note waits until step 4, one beat later.
 */
export const JEWELS_SLOW = arcadeTrack({
  id: 'jewels-slow',
  name: 'Space Jewels — Slow Burn',
  blurb:
    'B minor at 76, with one long note to the bar. The bed is a held bass and a pad, and there’s nothing to count. Spent moves and opened vaults bring a soft drum, then a climbing harmony and a second voice — it answers each note after a beat’s thought.',
  bpm: 76,
  chords: JEWELS_SLOW_CHORDS,
  bars: ['Bm Bm', 'G D', 'Em A', 'Bm F#', 'Bm G', 'D A', 'Em G', 'A F#'],
  lead: lines(
    HELD,
    'B4 | F#5',
    'G5 | F#5',
    'E5 | A5',
    'D5 | C#5',
    'F#5 | B5',
    'A5 | C#6',
    'B5 | G5',
    'E5 | F#5',
  ),
  counter: lines(
    ANSWERING,
    'D5 F#5 | B5 D5',
    'B5 D5 | A5 D5',
    'G5 B5 | C#6 E5',
    'B5 F#5 | A#5 F#5',
    'D5 B4 | D5 G5',
    'F#5 D5 | E5 A5',
    'G5 E5 | D5 B4',
    'C#5 A5 | A#5 C#5',
  ),
  bed: { bass: 'sustain', harmony: 'pad', harmonyDuty: 0.5 },
  warm: { perc: 'sparse' },
  hot: {
    bass: 'anchor',
    harmony: 'climb',
    harmonyDuty: 0.5,
    perc: 'offbeat',
    levels: { lead: 0.17, bass: 0.14, harmony: 0.05 },
  },
  levels: { lead: 0.22, bass: 0.28, harmony: 0.05, kick: 0.17, snare: 0.13, hat: 0.03 },
});

/**
 * Phrases one, three and five have rhythms of their own, so the lead is put together by hand.
 * lines returns a list of phrases and has to be spread, or the last three would end up nested in
 * one entry. In phrase five the notes at 0, 3 and 6 cut across the beat before step 8 restores it.
 */
export const JEWELS_CASCADE = arcadeTrack({
  id: 'jewels-cascade',
  name: 'Space Jewels — Cascade',
  blurb:
    'G minor at 108. The tune falls down its chords and lands on its feet, over a walking bass, chopped chords and a light drum. As the moves run out or the vaults go by, hats join — and then a running harmony with a counter-melody that won’t stand still.',
  bpm: 108,
  chords: JEWELS_CASCADE_CHORDS,
  bars: ['Gm Gm', 'Bb F', 'Eb D', 'Gm D', 'Gm Bb', 'Cm F', 'Eb Bb', 'Cm D'],
  lead: [
    line(EVEN, 'D6 A#5 G5 D5 | A#4 D5 G5'),
    line(TURNING, 'D6 A#5 F5 G5 | A5 C6 A5'),
    line('0:4 4:4 8:8 16:4 20:4 24:8', 'D#6 A#5 G5 | F#5 A5 D5'),
    line(TURNING, 'G5 A#5 D6 C6 | A#5 A5 F#5'),
    line('0:3 3:3 6:2 8:4 12:4 16:4 20:4 24:8', 'D6 A#5 G5 D5 G5 | F5 A#5 D6'),
    ...lines(TURNING, 'D#6 C6 G5 D#5 | F5 A5 C6', 'D#6 A#5 G5 F5 | D5 F5 A#5', 'C6 G5 D#5 C5 | D5 F#5 A5'),
  ],
  counter: lines(
    SKIPPING,
    'D5 A#5 D6 A#5 G5 | D5 A#5 D6 A#5 D5',
    'F5 A#5 D6 A#5 G5 | F5 A5 F5 C5 A4',
    'G5 D#5 A#4 D#5 A#5 | A5 F#5 D5 F#5 A5',
    'D5 A#5 D6 A#5 D5 | A4 D5 F#5 A5 F#5',
    'D5 G5 A#5 G5 D5 | F5 A#5 D6 A#5 F5',
    'G5 D#5 C5 D#5 G5 | C5 A5 C6 A5 F5',
    'A#5 G5 D#5 A#4 G4 | A#4 D5 F5 A#5 D6',
    'G5 C6 D#6 C6 G5 | D6 A5 F#5 D5 A4',
  ),
  bed: { bass: 'anchor', harmony: 'stab', harmonyDuty: 0.5, perc: 'sparse' },
  warm: { perc: 'offbeat' },
  hot: {
    harmony: 'run',
    harmonyDuty: 0.25,
    perc: 'tighten',
    levels: { lead: 0.18, harmony: 0.055, kick: 0.18, hat: 0.03 },
  },
  levels: { lead: 0.25, bass: 0.3, harmony: 0.055, kick: 0.2, snare: 0.15, hat: 0.03 },
});

/**
 * Each lead note lasts 3 steps out of 8, about 0.47 seconds at 96, and the silence after it makes
 * the clipped sound. The counter starts on steps 2, 6, 10 and so on, never together with the lead.
 * The blurb speaks of twelve moves and a third vault, but the layer itself joins at the 0.4 set in
 * arcadeTrack, so the two have to be kept in step.
 */
export const JEWELS_GRIDLOCK = arcadeTrack({
  id: 'jewels-gridlock',
  name: 'Space Jewels — Gridlock',
  blurb:
    'F minor at 96: four clipped notes a phrase, a held bass and one drum a bar, all set square on the beat. A pad and a snare join when twelve moves are gone or the third vault opens. Near the end the bass breaks into sixteenths — it’s the only one that’s free.',
  bpm: 96,
  chords: JEWELS_GRIDLOCK_CHORDS,
  bars: ['Fm Fm', 'Db Ab', 'Eb Fm', 'Bbm C', 'Fm Fm', 'Ab Eb', 'Db Bbm', 'Ab C'],
  lead: lines(
    '0:3 8:3 16:3 24:3',
    'F5 C6 | G#5 F5',
    'F5 C#6 | C6 G#5',
    'G5 A#5 | G#5 F5',
    'C#5 F5 | E5 C5',
    'F5 C6 | G#5 C6',
    'D#6 C6 | A#5 G5',
    'C#6 G#5 | F5 C#5',
    'C6 G#5 | G5 E6',
  ),
  counter: lines(
    OFFBEATS,
    'G#5 C6 G#5 F5 | C5 F5 G#5 F5',
    'C#5 G#5 F5 C#5 | D#5 G#5 D#5 C5',
    'D#5 A#4 D#5 G5 | C6 F5 G#5 C6',
    'A#5 C#6 A#5 F5 | C5 E5 G5 C6',
    'G#5 C6 G#5 F5 | C5 F5 G#5 F5',
    'C6 G#5 D#5 G#5 | D#5 G5 A#5 D#5',
    'G#5 F5 C#5 G#4 | A#4 F5 A#5 C#6',
    'G#5 C6 D#6 G#5 | C6 G5 E5 C5',
  ),
  bed: { bass: 'sustain', perc: 'kick' },
  warm: { harmony: 'pad', harmonyDuty: 0.5, perc: 'sparse' },
  hot: { bass: 'coil', perc: 'offbeat', levels: { lead: 0.17, bass: 0.15, hat: 0.03 } },
  levels: { lead: 0.24, bass: 0.28, harmony: 0.05, kick: 0.19, snare: 0.14, hat: 0.03 },
});

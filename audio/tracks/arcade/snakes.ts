/*
 * Builds one arcade track as the module loads, with a slow lead over a quick counter. The lead
 * mixes two rhythms, so its eight phrases are put together in playing order from single and spread
 * lines.
 */
import { line, lines, major, minor } from '../notation';
import { RATTLING } from './rhythms';
import { arcadeTrack } from './track';

/**
 * G is major for its B natural, which the lead reaches at the end of phrase four.
 */
const SNAKES_CHORDS = {
  Cm: minor('C2'),
  Ab: major('G#2'),
  Eb: major('D#2'),
  Bb: major('A#2'),
  Fm: minor('F2'),
  G: major('G2'),
};

/**
 * Four notes, the last held for 14 steps. Two phrases split it into 8 and 6, which makes room for
 * a fifth note and still ends at step 30.
 */
const SLIDING = '0:6 6:2 8:8 16:14';

/**
 * Phrase five repeats the first and then rises to C6 at step 24. The counter shares steps 0, 6 and
 * 16 with the lead.
 */
export const SNAKES = arcadeTrack({
  id: 'snakes',
  name: 'Space Snakes',
  blurb:
    'C minor at 112. A bass coils in sixteenths under a pad and a tune that slides by steps — it’s long, and it’s getting longer. Heat on the board brings hats first. When it’s truly hot, a quick second line and a running harmony close the gaps.',
  bpm: 112,
  chords: SNAKES_CHORDS,
  bars: ['Cm Cm', 'Cm Ab', 'Eb Bb', 'Cm G', 'Cm Cm', 'Fm Ab', 'Eb Bb', 'Ab G'],
  lead: [
    line(SLIDING, 'C5 D5 D#5 | G5'),
    line('0:6 6:2 8:8 16:8 24:6', 'D#5 F5 G5 | G#5 D#5'),
    ...lines(SLIDING, 'A#5 G#5 G5 | F5', 'D#5 D5 C5 | B4'),
    line('0:6 6:2 8:8 16:8 24:6', 'C5 D5 D#5 | G5 C6'),
    ...lines(SLIDING, 'C6 A#5 G#5 | C6', 'G5 G#5 A#5 | D6', 'C6 A#5 G#5 | G5'),
  ],
  counter: lines(
    RATTLING,
    'C5 D5 D#5 G5 C6 G5 | D#6 C6 G5 D#5 G5 C5',
    'C5 G5 C6 D#6 C6 G5 | D#6 C6 G#5 D#5 C5 D#5',
    'G5 D#5 A#4 D#5 A#5 D#6 | A#5 F5 D5 A#4 D5 F5',
    'C5 G5 C6 D#6 G5 D#5 | D5 B4 D5 G5 B5 G5',
    'C5 D5 D#5 G5 C6 G5 | D#6 C6 G5 D#5 G5 C5',
    'G#5 F5 C5 F5 C5 F5 | D#5 G#5 C6 D#6 G#5 C6',
    'D#6 A#5 G5 D#5 A#4 G4 | A#4 D5 F5 A#5 F5 A#5',
    'D#5 G#5 C6 D#6 C6 G#5 | D6 B5 G5 D5 B4 G4',
  ),
  bed: { bass: 'coil', harmony: 'pad', harmonyDuty: 0.5, perc: 'sparse' },
  warm: { perc: 'offbeat' },
  hot: {
    harmony: 'run',
    harmonyDuty: 0.25,
    perc: 'tighten',
    levels: { lead: 0.17, harmony: 0.05, kick: 0.18, hat: 0.03 },
  },
  levels: { lead: 0.24, bass: 0.26, harmony: 0.05, kick: 0.2, snare: 0.15, hat: 0.032 },
});

/*
 * Builds the title theme in two versions, one in full and one with fewer notes, and offers them as
 * five arrangements. Those share chords and phrases and differ in tempo, bed and levels, so a
 * changed note is heard in several of them. The intro and loop have no counter-melody.
 */
import type { MusicPhrase, MusicTrack } from '../music/format';
import { line, lines, major, minor, phrases } from './notation';

/**
 * E is major: its G# lies a semitone below A and pulls back to the Am that opens the loop.
 */
const TITLE_CHORDS = {
  Am: minor('A2'),
  F: major('F2'),
  C: major('C3'),
  G: major('G2'),
  Dm: minor('D3'),
  E: major('E2'),
};

/** The first phrase leaves the tune out, the second lets it in softly. */
function intro(
  leadVol: number,
  second: MusicPhrase['lead'],
  third: MusicPhrase['lead'],
): readonly MusicPhrase[] {
  // The chords are fixed here, so both pairs of tunes must fit F G and C E.
  return [
    { bars: ['Am', 'Am'], lead: [] },
    { bars: ['F', 'G'], lead: second, leadVol },
    { bars: ['C', 'E'], lead: third },
  ];
}

const TITLE_INTRO = intro(
  0.7,
  line('0:4 4:4 8:8 16:4 20:4 24:8', 'A4 C5 F5 | B4 D5 G5'),
  line('0:4 4:4 8:4 12:4 16:4 20:4 24:8', 'G4 C5 E5 C5 | B4 E5 G#5'),
);

/**
 * The same chords with four notes of 8 steps in each phrase.
 */
const TITLE_INTRO_HALF = intro(
  0.75,
  line('0:8 8:8 16:8 24:8', 'C5 F5 | D5 G5'),
  line('0:8 8:8 16:8 24:8', 'E5 C5 | B4 G#5'),
);

/**
 * Without "as const" the entries would widen to string, and phrases accepts only two words with a
 * space between.
 */
const TITLE_BARS = ['Am F', 'C G', 'Am F', 'Dm E'] as const;

/**
 * In the third phrase 3, 3 and 2 steps fill half a bar and push against the beat.
 */
const TITLE_LOOP = phrases(TITLE_BARS, [
  line('0:4 4:6 10:2 12:4 16:4 20:4 24:8', 'E5 A5 G5 E5 | D5 F5 E5'),
  line('0:4 4:6 10:2 12:4 16:4 20:4 24:8', 'G5 E5 D5 C5 | B4 C5 D5'),
  line('0:4 4:8 12:4 16:3 19:3 22:2 24:8', 'E5 A5 B5 | A5 G5 F5 A5'),
  line('0:6 6:2 8:4 12:4 16:4 20:4 24:8', 'F5 E5 D5 F5 | E5 B5 G#5'),
]);

/**
 * Each bar divides into 6 and 10 steps, so the second note comes half a beat before the middle.
 */
const TITLE_LOOP_HALF = phrases(
  TITLE_BARS,
  lines('0:6 6:10 16:6 22:10', 'E5 A5 | F5 E5', 'G5 E5 | B4 D5', 'A5 B5 | A5 F5', 'F5 D5 | E5 G#5'),
);

/**
 * At 96 the three intro phrases take 15 seconds and the four of the loop 20.
 */
export const WALKING: MusicTrack = {
  id: 'walking',
  name: 'Walking',
  blurb:
    'The title theme at a walker’s pace. The bass takes one long step and one short, and the drums only mark the bar.',
  bpm: 96,
  chords: TITLE_CHORDS,
  intro: TITLE_INTRO,
  loop: TITLE_LOOP,
  bed: { bass: 'anchor', harmony: 'pad', harmonyDuty: 0.5, perc: 'sparse', melody: 'lead' },
};

/** The player's choice of title music; the first one plays until another is chosen. */
export const TITLE_ARRANGEMENTS: readonly MusicTrack[] = [
  WALKING,
  {
    id: 'spacious',
    name: 'Spacious',
    blurb: 'The theme in half notes over a held bass. One soft drum a bar is all that keeps count.',
    bpm: 84,
    chords: TITLE_CHORDS,
    intro: TITLE_INTRO_HALF,
    loop: TITLE_LOOP_HALF,
    bed: { bass: 'sustain', harmony: 'pad', harmonyDuty: 0.5, perc: 'kick', melody: 'lead' },
    levels: { bass: 0.3, harmony: 0.06, kick: 0.16 },
  },
  {
    id: 'duet',
    name: 'Bass and melody',
    blurb: 'Two voices and nothing else. Harmony and drums stay home.',
    bpm: 84,
    chords: TITLE_CHORDS,
    intro: TITLE_INTRO_HALF,
    loop: TITLE_LOOP_HALF,
    bed: { bass: 'sustain', melody: 'lead' },
    levels: { lead: 0.32, bass: 0.3 },
  },
  {
    id: 'original-slow',
    name: 'Original, slower',
    blurb: 'The first arrangement with the rush taken out. Bass, harmony and drums all keep their old parts.',
    bpm: 92,
    chords: TITLE_CHORDS,
    intro: TITLE_INTRO,
    loop: TITLE_LOOP,
    bed: { bass: 'oompah', harmony: 'cycle', harmonyDuty: 0.125, perc: 'full', melody: 'lead' },
  },
  {
    id: 'original',
    name: 'Original',
    blurb:
      'The theme as it was first written: a hopping bass, a thin bright harmony and every drum, at 116 beats a minute.',
    bpm: 116,
    chords: TITLE_CHORDS,
    intro: TITLE_INTRO,
    loop: TITLE_LOOP,
    bed: { bass: 'oompah', harmony: 'cycle', harmonyDuty: 0.125, perc: 'full', melody: 'lead' },
  },
];

/*
 * Builds the in-game track: a quiet bed with the lead, and one heat layer with the counter. Both
 * melodies hang on the same eight chord pairs, so the fight music can come and go without a change
 * of harmony.
 */
import type { MusicTrack } from '../music/format';
import { line, major, minor, phrases } from './notation';

/**
 * A is major for the C# the counter plays over it.
 */
const FIELD_CHORDS = {
  Dm: minor('D2'),
  Bb: major('A#1'),
  F: major('F2'),
  C: major('C2'),
  Gm: minor('G2'),
  A: major('A2'),
};

/**
 * Eleven notes; those at 3 and 19 lead into the next beat.
 */
const MARCH = '0:2 3:1 4:2 8:3 12:2 14:2 16:2 19:1 20:2 24:3 28:4';
/**
 * Also eleven notes, so line accepts a tune under either rhythm.
 */
const CHASE = '0:2 2:2 4:2 7:1 8:3 12:3 16:2 18:2 20:2 23:1 24:4';

/**
 * Every lead phrase ends at step 30. Over Dm Bb the second note comes two steps after the bar
 * line.
 */
const FIELD_LOOP = phrases(
  ['Dm Bb', 'F C', 'Dm Bb', 'Gm A', 'Dm Bb', 'F C', 'Dm Bb', 'Gm A'],
  [
    line('0:12 18:12', 'D5 | F5'),
    line('0:12 16:14', 'A5 | G5'),
    line('0:12 18:12', 'F5 | D5'),
    line('0:12 16:14', 'G5 | E5'),
    line('0:12 18:12', 'A5 | F5'),
    line('0:10 16:14', 'C5 | E5'),
    line('0:12 18:12', 'F5 | D5'),
    line('0:10 16:14', 'A#4 | A4'),
  ],
  [
    line(MARCH, 'D5 D5 F5 A5 G5 F5 | A#5 A#5 A5 F5 D5'),
    line(MARCH, 'C6 C6 A5 F5 G5 A5 | G5 G5 A5 C6 G5'),
    line(MARCH, 'D5 D5 F5 A5 G5 F5 | A#5 A#5 C6 D6 A#5'),
    line(MARCH, 'D6 D6 A#5 G5 A#5 G5 | A5 A5 C#6 E6 A5'),
    line(CHASE, 'F5 E5 D5 D5 A5 F5 | D5 F5 A#5 A#5 A5'),
    line(CHASE, 'A5 G5 F5 F5 C6 A5 | G5 E5 C5 C5 G5'),
    line(MARCH, 'D5 D5 F5 A5 G5 F5 | A#5 A#5 A5 F5 D5'),
    line(MARCH, 'A#4 A#4 D5 G5 F5 E5 | C#5 E5 A5 G5 E5'),
  ],
);

/**
 * Eight phrases make 64 beats, 37 seconds at 104; a new bpm needs a new blurb.
 */
export const FIELD_TRACK: MusicTrack = {
  id: 'field',
  name: 'In game',
  blurb:
    'Long notes in D minor over a held bass, with no drums, made to sit behind an hour of walking. A fight puts a second ' +
    'band on top of the same bars: a pushing bass, a running harmony, full drums and a tune of its own, louder than the ' +
    'first. When the fight is over it leaves again, and the walk goes on where it was. The loop takes 37 seconds.',
  bpm: 104,
  chords: FIELD_CHORDS,
  intro: [],
  loop: FIELD_LOOP,
  pickable: false,
  bed: {
    bass: 'sustain',
    harmony: 'pad',
    harmonyDuty: 0.5,
    melody: 'lead',
    levels: { lead: 0.2, bass: 0.28, harmony: 0.055 },
  },
  heat: {
    bass: 'drive',
    harmony: 'run',
    harmonyDuty: 0.25,
    perc: 'drive',
    melody: 'counter',
    levels: { lead: 0.36, bass: 0.24, harmony: 0.075, kick: 0.34, snare: 0.24, hat: 0.042 },
  },
};

/*
 * Sets up three battle tracks in three keys, each with its own progression, lead and
 * counter-melody. All run to eight entries of two chords, with one lead string and one counter
 * string for each entry, so adding an entry means adding to three lists. The stages go from bed
 * through warm to hot, and the busier percussion patterns, fill and tighten, come with a kick
 * level of 0.18 against the track's 0.2 or 0.19.
 */
import { line, lines, major, minor } from '../notation';
import { F_SHARP_MINOR } from './chords';
import { EVEN, LEANING, OFFBEATS, SKIPPING, TUMBLING, TURNING } from './rhythms';
import { arcadeTrack } from './track';

/**
 * The roots all lie between D#2 and D3, less than an octave. That is why Eb is written low, at
 * D#2, while Dm sits at D3: with Eb at D#3 the set would span more than that.
 */
const FIGHT_CROWD_CHORDS = {
  Bb: major('A#2'),
  Cm: minor('C3'),
  Dm: minor('D3'),
  Eb: major('D#2'),
  F: major('F2'),
  Gm: minor('G2'),
};
/**
 * G#m is minor here, so its third is B. The fourth lead string relies on this with 'B4 D#5 G#5' in
 * its second half; a major chord would have C there instead.
 */
const FIGHT_GRUDGE_CHORDS = {
  'C#m': minor('C#2'),
  A: major('A2'),
  E: major('E2'),
  B: major('B2'),
  'F#m': minor('F#2'),
  'G#m': minor('G#2'),
};

/**
 * The chords come from the shared set, so a change for this track alone needs a table of its own.
 * Only the opening phrase has its own rhythm: its fourth note, 6:4, starts at step 6 and holds
 * through step 8 to 10, which pushes it across the beat. It takes six notes and then four, whereas
 * the seven TUMBLING strings take five and four.
 */
export const FIGHT_DOJO = arcadeTrack({
  id: 'fight-dojo',
  name: 'Galactic Fight — Dojo',
  blurb:
    'F♯ minor at 132, mostly on the five notes a wooden flute would give it. A galloping bass, chopped chords and full drums, from the first bow. Tougher rivals and later rounds bring more drums, then a running harmony and a counter-melody that’s always a half-step late — on purpose.',
  bpm: 132,
  chords: F_SHARP_MINOR,
  bars: ['F#m F#m', 'D E', 'F#m F#m', 'Bm C#m', 'F#m A', 'D E', 'Bm D', 'C#m F#m'],
  lead: [
    line('0:2 2:2 4:2 6:4 10:2 12:4 16:2 18:2 20:4 24:8', 'F#5 F#5 A5 B5 A5 C#6 | C#6 B5 A5 F#5'),
    ...lines(
      TUMBLING,
      'A5 B5 D6 A5 F#5 | G#5 A5 B5 E5',
      'F#5 A5 C#6 E6 C#6 | A5 B5 A5 F#5',
      'B5 C#6 D6 B5 F#5 | E5 F#5 G#5 C#5',
      'C#6 E6 F#6 E6 C#6 | A5 B5 C#6 E5',
      'D6 C#6 A5 F#5 A5 | B5 A5 G#5 E5',
      'F#5 E5 D5 B4 D5 | A4 B4 D5 F#5',
      'E5 G#5 C#6 G#5 E5 | A5 B5 A5 F#5',
    ),
  ],
  counter: lines(
    SKIPPING,
    'A5 C#6 F#6 C#6 A5 | F#5 C#6 F#6 C#6 A5',
    'F#5 D6 F#6 D6 A5 | E6 B5 G#5 E5 G#5',
    'C#6 F#5 C#5 F#5 A5 | C#6 F#5 C#5 F#5 A5',
    'D5 F#5 B5 F#5 D5 | C#5 E5 G#5 C#6 E6',
    'A5 C#6 F#6 C#6 F#5 | E5 C#6 E6 C#6 A5',
    'D6 A5 F#5 A5 D6 | E5 B5 E6 B5 G#5',
    'D6 B5 F#5 D5 B4 | D5 F#5 A5 D6 A5',
    'E5 C#6 E6 C#6 G#5 | C#6 A5 F#5 C#5 A4',
  ),
  bed: { bass: 'gallop', harmony: 'stab', harmonyDuty: 0.5, perc: 'pump' },
  warm: { perc: 'fill', levels: { kick: 0.18, hat: 0.03 } },
  hot: { harmony: 'run', harmonyDuty: 0.25, levels: { lead: 0.18, harmony: 0.055 } },
  levels: { lead: 0.25, bass: 0.28, harmony: 0.05, kick: 0.2, snare: 0.15, hat: 0.03 },
});

/**
 * The opening phrase uses EVEN for its repeated pairs, F5 F5 A#5 A#5, and the other seven use
 * TURNING. Both rhythms take four notes and then three, so a string fits either one, but moving it
 * changes when its notes sound. Percussion is stepped up in every stage, from sparse to offbeat to
 * tighten, while the harmony changes only in hot.
 */
export const FIGHT_CROWD = arcadeTrack({
  id: 'fight-crowd',
  name: 'Galactic Fight — Crowd',
  blurb:
    'B♭ major at 120: the stands have a song, and they’ve sung it before. Two notes twice, then up, over a walking bass and chopped chords. Each rival and each round wakes another row — hats first, then a running harmony and a counter-melody from the far side.',
  bpm: 120,
  chords: FIGHT_CROWD_CHORDS,
  bars: ['Bb Bb', 'F Gm', 'Eb Bb', 'Cm F', 'Bb Dm', 'Eb F', 'Gm Eb', 'F Bb'],
  lead: [
    line(EVEN, 'F5 F5 A#5 A#5 | D6 C6 A#5'),
    ...lines(
      TURNING,
      'C6 A5 F5 G5 | A5 A#5 D6',
      'G5 A#5 D#6 D6 | D6 A#5 F5',
      'D#5 G5 C6 A#5 | A5 C6 F5',
      'F5 A#5 D6 C6 | A5 D6 F5',
      'G5 A#5 D#6 D6 | F6 C6 A5',
      'A#5 D6 G5 A5 | A#5 G5 D#5',
      'A5 C6 F6 D#6 | D6 C6 A#5',
    ),
  ],
  counter: lines(
    SKIPPING,
    'D5 A#5 D6 A#5 F5 | D5 A#5 F6 D6 F5',
    'A5 C6 F6 C6 A5 | D6 G5 A#5 G5 D5',
    'A#5 G5 D#5 G5 A#5 | D6 A#5 F5 A#5 D6',
    'G5 C6 D#6 G5 D#5 | C5 F5 A5 C6 F6',
    'D6 A#5 D6 A#5 F5 | D5 D6 F6 D6 A5',
    'D#6 A#5 D#5 G5 A#5 | F5 C6 F6 C6 F5',
    'D6 A#5 G5 D5 A#4 | D#5 G5 A#5 D#6 A#5',
    'F5 C6 F6 C6 A5 | D6 A#5 F5 D5 A#4',
  ),
  bed: { bass: 'anchor', harmony: 'stab', harmonyDuty: 0.5, perc: 'sparse' },
  warm: { perc: 'offbeat' },
  hot: {
    harmony: 'run',
    harmonyDuty: 0.25,
    perc: 'tighten',
    levels: { lead: 0.18, harmony: 0.055, kick: 0.18, hat: 0.03 },
  },
  levels: { lead: 0.26, bass: 0.3, harmony: 0.055, kick: 0.2, snare: 0.15, hat: 0.03 },
});

/**
 * The bed leaves out harmony, so the repeating bass and the tune stand alone until warm adds the
 * stab. The harmony's duty then halves from 0.25 to 0.125 in hot, and its level drops from 0.05 to
 * 0.045. The first and fifth lead strings both open with C#5 D#5 E5, the figure that the tune
 * returns to; a change to one should be weighed against the other.
 */
export const FIGHT_GRUDGE = arcadeTrack({
  id: 'fight-grudge',
  name: 'Galactic Fight — Grudge',
  blurb:
    'C♯ minor at 108. A bass that repeats itself, a light drum and a tune that keeps returning to the same three notes. Nobody here has forgotten anything. Later rivals and rounds add thin chopped chords — then a glittering run and a low voice that won’t let it go.',
  bpm: 108,
  chords: FIGHT_GRUDGE_CHORDS,
  bars: ['C#m C#m', 'A E', 'F#m C#m', 'B G#m', 'C#m A', 'E B', 'F#m G#m', 'A C#m'],
  lead: lines(
    LEANING,
    'C#5 D#5 E5 | G#5 F#5 E5',
    'C#5 E5 A5 | G#5 F#5 E5',
    'A5 G#5 F#5 | E5 D#5 C#5',
    'D#5 C#5 B4 | B4 D#5 G#5',
    'C#5 D#5 E5 | A5 B5 C#6',
    'B5 C#6 E6 | E6 D#6 B5',
    'C#6 B5 A5 | B5 A5 G#5',
    'A5 G#5 E5 | G#5 E5 C#5',
  ),
  counter: lines(
    OFFBEATS,
    'G#5 C#6 G#5 C#5 | E5 C#6 G#5 C#5',
    'E5 A5 E5 C#5 | B5 E5 B4 G#4',
    'C#5 A4 C#5 A5 | C#6 G#5 E5 G#5',
    'F#5 B5 F#5 D#5 | G#4 B4 D#5 B5',
    'G#5 C#6 G#5 C#5 | A4 E5 A5 E5',
    'G#5 E5 B4 E5 | B4 D#5 F#5 D#5',
    'A5 F#5 C#5 F#4 | G#4 B4 D#5 G#5',
    'C#5 E5 A5 C#5 | E5 G#5 E5 G#4',
  ),
  bed: { bass: 'drive', perc: 'sparse' },
  warm: { harmony: 'stab', harmonyDuty: 0.25, perc: 'offbeat', levels: { harmony: 0.05 } },
  hot: {
    harmony: 'run',
    harmonyDuty: 0.125,
    perc: 'tighten',
    levels: { lead: 0.18, harmony: 0.045, kick: 0.18, hat: 0.03 },
  },
  levels: { lead: 0.24, bass: 0.26, harmony: 0.05, kick: 0.19, snare: 0.14, hat: 0.03 },
});

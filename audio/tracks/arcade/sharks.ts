/*
 * Builds three arcade tracks at load time, two of them on one shared chord table. The tunes are
 * checked against their rhythms for note count only, not for how they fit the chords, so a changed
 * bar needs its lead and counter looked at by ear. In each track the harmony gets busier from
 * layer to layer or holds still until the hot one, where the counter enters.
 */
import { line, lines, major, minor } from '../notation';
import { F_SHARP_MINOR } from './chords';
import { EVEN, LINGERING, OFFBEATS, SKIPPING, TURNING } from './rhythms';
import { arcadeTrack } from './track';

/**
 * The roots climb within one octave, from D#2 to C#3. B stands for the C♭ of E♭ minor, which is
 * the same pitch.
 */
const SHARKS_CHUM_CHORDS = {
  Ebm: minor('D#2'),
  Gb: major('F#2'),
  Abm: minor('G#2'),
  Bbm: minor('A#2'),
  B: major('B2'),
  Db: major('C#3'),
};

/**
 * B Dorian has the same seven notes as F♯ minor, which is why the F♯ minor table serves here; its
 * E major holds the G# that gives the mode its colour. An edit to that table also changes the Ante
 * track below. The second lead note stops at step 14, two steps before the bar line, while the
 * others run on into the next. The counter stays off all four lead starts.
 */
export const SHARKS_TABLE = arcadeTrack({
  id: 'sharks-table',
  name: 'Space Sharks — The Table',
  blurb:
    'B Dorian at 84, low lights and good manners. A walking bass, a pad and a tune that puts down four cards a phrase. The layers follow the wave and whoever’s lower on life points — chopped chords and hats, then a running harmony and a voice that raises every bet.',
  bpm: 84,
  chords: F_SHARP_MINOR,
  bars: ['Bm Bm', 'E Bm', 'A D', 'F#m E', 'Bm C#m', 'D A', 'E F#m', 'A Bm'],
  lead: lines(
    '0:8 8:6 16:8 24:8',
    'F#5 D5 | B4 D5',
    'E5 G#5 | F#5 D5',
    'E5 A5 | F#5 D5',
    'C#5 F#5 | E5 B4',
    'F#5 B5 | G#5 E5',
    'F#5 A5 | C#6 A5',
    'B5 G#5 | A5 F#5',
    'E5 D5 | C#5 B4',
  ),
  counter: lines(
    OFFBEATS,
    'B5 D6 B5 F#5 | D5 F#5 B5 F#5',
    'G#5 B5 E6 B5 | D6 B5 F#5 B4',
    'A4 C#5 E5 A5 | D6 A5 F#5 A5',
    'F#5 C#6 A5 C#5 | B4 E5 G#5 B5',
    'F#5 B5 F#5 D5 | E5 G#5 C#6 G#5',
    'D6 A5 F#5 A5 | E5 A5 C#6 E5',
    'B5 G#5 E5 B4 | C#5 F#5 A5 C#6',
    'A5 C#6 E6 A5 | D6 B5 F#5 D5',
  ),
  bed: { bass: 'anchor', harmony: 'pad', harmonyDuty: 0.5, perc: 'kick' },
  warm: { harmony: 'stab', harmonyDuty: 0.5, perc: 'offbeat', levels: { harmony: 0.05 } },
  hot: {
    harmony: 'run',
    harmonyDuty: 0.25,
    perc: 'tighten',
    levels: { lead: 0.18, harmony: 0.05, kick: 0.18, hat: 0.03 },
  },
  levels: { lead: 0.24, bass: 0.3, harmony: 0.05, kick: 0.19, snare: 0.14, hat: 0.03 },
});

/**
 * Both lead notes last 14 of 16 steps, so there is a gap of two before each change. The counter
 * enters at step 4, a beat after the lead, which is 0.88 seconds at 68. With 64 beats the loop
 * takes about 56 seconds. The blurb calls this the slowest track in the arcade, so a slower one
 * would make that text wrong.
 */
export const SHARKS_CHUM = arcadeTrack({
  id: 'sharks-chum',
  name: 'Space Sharks — Chum',
  blurb:
    'E♭ minor at 68, the slowest thing in the arcade. One long note a bar over a held bass and a pad, moving by the smallest steps there are. As life points drain or waves pass, the bass swells — and then something with a running harmony circles the tune.',
  bpm: 68,
  chords: SHARKS_CHUM_CHORDS,
  bars: ['Ebm Ebm', 'B Gb', 'Abm Ebm', 'Db B', 'Ebm Bbm', 'Gb Db', 'Abm B', 'Bbm Ebm'],
  lead: lines(
    '0:14 16:14',
    'D#5 | F#5',
    'B5 | A#5',
    'G#5 | F#5',
    'F5 | D#5',
    'F#5 | F5',
    'A#5 | G#5',
    'B5 | D#6',
    'C#6 | A#5',
  ),
  counter: lines(
    LINGERING,
    'F#5 A#5 | D#5 A#5',
    'F#5 D#5 | F#5 C#6',
    'B5 D#6 | A#5 D#5',
    'G#5 C#6 | B5 F#5',
    'A#5 D#5 | C#6 A#5',
    'C#6 F#5 | F5 C#6',
    'G#5 D#5 | F#5 B5',
    'F5 A#5 | F#5 D#5',
  ),
  bed: { bass: 'sustain', harmony: 'pad', harmonyDuty: 0.5 },
  warm: { bass: 'swell', perc: 'sparse', levels: { bass: 0.15 } },
  hot: { harmony: 'run', harmonyDuty: 0.25, perc: 'offbeat', levels: { lead: 0.18, harmony: 0.05 } },
  levels: { lead: 0.22, bass: 0.28, harmony: 0.05, kick: 0.17, snare: 0.13, hat: 0.03 },
});

/**
 * Only the first phrase walks in even notes; the other seven hold the third note for 6 steps and
 * hurry the fourth into 2. Both rhythms have seven notes, so a tune moved from one to the other
 * passes the count check and changes only in feel. The counter has ten notes and meets the lead at
 * step 14 in those seven phrases, but not in the first.
 */
export const SHARKS_ANTE = arcadeTrack({
  id: 'sharks-ante',
  name: 'Space Sharks — Ante',
  blurb:
    'F♯ minor at 116, played by someone who’s already counted your cards. The tune climbs its chords and looks back once, over a walking bass and chopped chords. Waves and low life points bring hats, then a running harmony and a skipping second line — it never folds.',
  bpm: 116,
  chords: F_SHARP_MINOR,
  bars: ['F#m F#m', 'D A', 'Bm C#m', 'D E', 'F#m A', 'Bm E', 'D C#m', 'Bm F#m'],
  lead: [
    line(EVEN, 'F#5 A5 C#6 B5 | A5 F#5 C#5'),
    ...lines(
      TURNING,
      'D5 F#5 A5 B5 | C#6 A5 E5',
      'D6 B5 F#5 F#5 | E5 G#5 C#5',
      'F#5 D5 A4 B4 | B4 E5 G#5',
      'F#5 A5 C#6 B5 | A5 C#6 E5',
      'D6 B5 F#5 A5 | G#5 B5 E5',
      'F#5 A5 D6 C#6 | C#6 G#5 E5',
      'D5 F#5 B5 A5 | G#5 A5 F#5',
    ),
  ],
  counter: lines(
    SKIPPING,
    'C#5 A5 C#6 A5 C#5 | F#5 C#6 F#6 C#6 F#5',
    'A5 D6 F#6 D6 F#6 | E6 A5 E5 C#5 A4',
    'D5 F#5 D5 F#5 B5 | C#6 G#5 E5 G#5 C#6',
    'A5 D6 F#6 D6 A5 | G#5 E5 G#5 B5 E6',
    'A5 C#6 F#6 C#6 F#5 | E5 C#6 E6 C#6 A5',
    'B5 F#5 D5 F#5 D5 | E5 B5 E6 B5 G#5',
    'D6 A5 F#5 D5 A4 | C#5 E5 G#5 C#6 E6',
    'B5 D6 F#6 D6 F#5 | C#6 A5 F#5 C#5 A4',
  ),
  bed: { bass: 'anchor', harmony: 'stab', harmonyDuty: 0.5, perc: 'sparse' },
  warm: { perc: 'offbeat' },
  hot: {
    harmony: 'run',
    harmonyDuty: 0.25,
    perc: 'tighten',
    levels: { lead: 0.18, harmony: 0.05, kick: 0.18, hat: 0.03 },
  },
  levels: { lead: 0.25, bass: 0.3, harmony: 0.05, kick: 0.2, snare: 0.15, hat: 0.03 },
});

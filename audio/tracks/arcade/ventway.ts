/*
 * Builds three arcade tracks when the module loads, each from eight chord pairs with a lead and a
 * counter for each pair. All their rhythms are shared ones, so a change of timing belongs there
 * and touches other tracks as well. The tunes here set pitch alone, and their note counts must
 * follow the rhythms or the import throws.
 */
import { lines, major, minor } from '../notation';
import { A_MINOR } from './chords';
import { ANSWERING, HELD, OFFBEATS, SKIPPING, TUMBLING, TURNING } from './rhythms';
import { arcadeTrack } from './track';

/**
 * Serves two tracks, since D Mixolydian and A Dorian have the same seven notes. C and Am both hold
 * C natural, where D major would have C#.
 */
const VENTWAY_CHORDS = {
  D: major('D3'),
  Em: minor('E2'),
  G: major('G2'),
  Am: minor('A2'),
  Bm: minor('B2'),
  C: major('C3'),
};

/**
 * C major has the notes of A minor, so that table fits, and its labels have to cover all the
 * chords in the bars. In the first phrase A5 comes at step 14 for just 2 steps and pushes into the
 * C6 on the bar line. The counter strikes with it there, and otherwise falls between the lead's
 * notes.
 */
export const VENTWAY_UPDRAFT = arcadeTrack({
  id: 'ventway-updraft',
  name: 'Ventway Jump — Updraft',
  blurb:
    'C major at 104, the friendliest air in the shaft. The tune goes up a chord and leans over the edge, on a walking bass and a harmony that climbs by quarters. Height brings the rest — hats on the way up, then a running harmony and a second line that’s already above you.',
  bpm: 104,
  chords: A_MINOR,
  bars: ['C C', 'F G', 'Am F', 'C G', 'C Em', 'F C', 'Dm G', 'F C'],
  lead: lines(
    TURNING,
    'C5 E5 G5 A5 | C6 G5 E5',
    'F5 A5 C6 D6 | C6 B5 G5',
    'E5 A5 C6 B5 | A5 F5 C5',
    'E5 G5 C6 D6 | B5 G5 D5',
    'C5 E5 G5 A5 | B5 G5 E5',
    'A5 C6 F6 E6 | E6 C6 G5',
    'D5 F5 A5 B5 | B5 D6 G5',
    'C6 A5 F5 D5 | E5 G5 C6',
  ),
  counter: lines(
    OFFBEATS,
    'G5 C6 E6 C6 | G5 C6 E6 C6',
    'A5 C6 A5 F5 | B5 D6 G5 D5',
    'A5 E5 A5 E6 | C6 A5 F5 A5',
    'G5 C6 G5 E5 | D5 G5 B5 D6',
    'C6 E6 C6 E5 | G5 B5 E6 B5',
    'C6 A5 F5 A5 | G5 C6 E6 C6',
    'D6 A5 F5 E5 | D5 G5 B5 D6',
    'A5 C6 F6 C6 | E6 C6 G5 C5',
  ),
  bed: { bass: 'anchor', harmony: 'climb', harmonyDuty: 0.5, perc: 'sparse' },
  warm: { perc: 'offbeat' },
  hot: {
    harmony: 'run',
    harmonyDuty: 0.25,
    perc: 'tighten',
    levels: { lead: 0.18, harmony: 0.05, kick: 0.18, hat: 0.03 },
  },
  levels: { lead: 0.24, bass: 0.29, harmony: 0.05, kick: 0.19, snare: 0.14, hat: 0.03 },
});

/**
 * Each tune has nine notes, five and then four; the pairs of 2 steps at 0 and 16 give the bounce
 * at the head of each bar. The counter has ten and meets the lead at steps 2 and 18. The bed has
 * bass and drums but no harmony, so the chords are first heard as such in the warm layer.
 */
export const VENTWAY_VENTWAY = arcadeTrack({
  id: 'ventway-ventway',
  name: 'Ventway Jump — Ventway',
  blurb:
    'D Mixolydian at 118. A bass in sixteenths blows straight up the shaft and the tune bounces on it, with nothing but a light drum for company. Every band you climb counts — chopped chords and hats first, then a running harmony and a skipping line that doesn’t look down.',
  bpm: 118,
  chords: VENTWAY_CHORDS,
  bars: ['D D', 'C G', 'D Am', 'C D', 'D Bm', 'G C', 'Em G', 'C D'],
  lead: lines(
    TUMBLING,
    'D5 F#5 A5 F#5 A5 | D6 B5 A5 F#5',
    'G5 E5 C5 E5 G5 | B5 A5 G5 D5',
    'D5 F#5 A5 F#5 A5 | C6 B5 A5 E5',
    'E5 G5 C6 G5 E5 | F#5 E5 D5 A4',
    'D5 F#5 A5 D6 F#6 | D6 B5 F#5 B5',
    'D6 B5 G5 B5 D6 | E6 D6 C6 G5',
    'B5 G5 E5 G5 B5 | D6 B5 G5 D5',
    'C5 E5 G5 E5 G5 | A5 G5 F#5 D5',
  ),
  counter: lines(
    SKIPPING,
    'D5 A5 D6 A5 D5 | F#5 D6 F#6 D6 A5',
    'G5 C6 E6 C6 G5 | D6 B5 G5 D5 G5',
    'D6 A5 F#5 A5 D6 | A5 E5 C5 E5 A5',
    'E5 C6 E6 C6 C5 | A4 D5 F#5 A5 D6',
    'A5 D6 F#6 A5 D5 | F#5 D6 F#6 D6 F#5',
    'D6 B5 G5 B5 A5 | G5 C6 E6 C6 G5',
    'E6 B5 G5 E5 B4 | G4 D5 G5 B5 D6',
    'G5 C6 E6 C6 E6 | F#6 D6 A5 D5 A4',
  ),
  bed: { bass: 'coil', perc: 'sparse' },
  warm: { harmony: 'stab', harmonyDuty: 0.5, perc: 'offbeat', levels: { harmony: 0.05 } },
  hot: {
    harmony: 'run',
    harmonyDuty: 0.25,
    perc: 'tighten',
    levels: { lead: 0.18, harmony: 0.05, kick: 0.18, hat: 0.03 },
  },
  levels: { lead: 0.25, bass: 0.24, harmony: 0.05, kick: 0.2, snare: 0.15, hat: 0.03 },
});

/**
 * The lead has two notes a phrase and climbs from E5 to its peak, E6, at the end of phrase seven,
 * then falls to C6. Phrases moved around would lose that arch. The counter answers one beat after
 * each lead note, 0.68 seconds at 88, and again two beats later.
 */
export const VENTWAY_THERMALS = arcadeTrack({
  id: 'ventway-thermals',
  name: 'Ventway Jump — Thermals',
  blurb:
    'A Dorian at 88, for the part where the air does the work. One long note a bar over a held bass and a pad, rising through the loop and coming down at its end. Higher bands bring a walking bass with a drum — then a climbing harmony and a slow answer from below.',
  bpm: 88,
  chords: VENTWAY_CHORDS,
  bars: ['Am Am', 'D G', 'Em Am', 'C D', 'Am C', 'G D', 'Bm Em', 'D Am'],
  lead: lines(HELD, 'E5 | A5', 'F#5 | B5', 'G5 | E5', 'G5 | F#5', 'A5 | C6', 'B5 | D6', 'D6 | E6', 'D6 | C6'),
  counter: lines(
    ANSWERING,
    'C5 A4 | E5 C5',
    'D5 A5 | G5 D5',
    'B5 E5 | C6 A5',
    'E5 C5 | D5 A4',
    'E5 C5 | E5 G5',
    'D6 G5 | F#5 A5',
    'B5 F#5 | G5 B5',
    'F#5 A5 | E5 C5',
  ),
  bed: { bass: 'sustain', harmony: 'pad', harmonyDuty: 0.5 },
  warm: { bass: 'anchor', perc: 'sparse', levels: { bass: 0.14 } },
  hot: { harmony: 'climb', harmonyDuty: 0.5, perc: 'offbeat', levels: { lead: 0.17, harmony: 0.05 } },
  levels: { lead: 0.22, bass: 0.28, harmony: 0.05, kick: 0.17, snare: 0.13, hat: 0.03 },
});

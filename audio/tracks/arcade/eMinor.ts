/*
 * Builds three tracks at different speeds on one chord table and one progression, so they differ
 * in melody, rhythm and arrangement and not in harmony. Each lead is a list of line calls that
 * pair a rhythm with its notes, because the rhythm changes from phrase to phrase. Starts from 16
 * on belong to the second chord of an entry, and the | in the note string marks the same place. An
 * edit to the shared progression must be checked against the lead and counter of all three tracks.
 */
import { line, lines, major, minor } from '../notation';
import { LINGERING, SKIPPING } from './rhythms';
import { arcadeTrack } from './track';

/**
 * F lies outside the E minor scale, which has F#. It comes just before B in the progression, so
 * melodies there move from F natural to F# within one string, as in the 'F5 C6 | B5 F#5' counter.
 */
const E_MINOR_CHORDS = {
  Em: minor('E2'),
  C: major('C3'),
  G: major('G2'),
  D: major('D3'),
  Am: minor('A2'),
  B: major('B2'),
  F: major('F2'),
};
/**
 * The array is declared apart from the calls that use it, and as const keeps each entry as its
 * literal text. Without it the type would widen to string[] and the chord names would be lost to
 * type checks. Entries four and eight are both 'F B', so each half of the progression ends on B.
 */
const E_MINOR_BARS = ['Em Em', 'C D', 'Em C', 'F B', 'Em Em', 'G D', 'Am C', 'F B'] as const;

/**
 * The extra note of a three-note phrase can fall in either half, and the | follows it: 0:12 12:4
 * 16:14 takes 'E5 F#5 | G5', while 0:12 16:12 28:4 takes 'E5 | G5 A5'. In the second form the note
 * at 28 leads into the next phrase.
 */
export const PLANET_BREAKER = arcadeTrack({
  id: 'planet-breaker',
  name: 'Planet Breaker',
  blurb:
    'E minor at 92 beats a minute — no hurry, since the planet isn’t going anywhere. The bed holds a long bass, a slow pad and a tune of two or three notes a phrase. Later stages bring a plain drum, and the last ones a second melody with a climbing harmony.',
  bpm: 92,
  chords: E_MINOR_CHORDS,
  bars: E_MINOR_BARS,
  lead: [
    line('0:12 16:14', 'E5 | B5'),
    line('0:12 16:14', 'G5 | F#5'),
    line('0:12 16:12 28:4', 'E5 | G5 A5'),
    line('0:12 16:12 28:4', 'A5 | F#5 D#5'),
    line('0:12 12:4 16:14', 'E5 F#5 | G5'),
    line('0:14 16:14', 'B5 | A5'),
    line('0:12 12:4 16:14', 'C6 B5 | G5'),
    line('0:12 16:12 28:4', 'A5 | F#5 B4'),
  ],
  counter: lines(
    LINGERING,
    'B4 G5 | E5 G5',
    'C5 E5 | A5 D5',
    'B5 G5 | E5 C6',
    'F5 C6 | B5 F#5',
    'G5 B5 | E6 B5',
    'D6 G5 | F#5 D5',
    'E5 A5 | C6 E5',
    'C6 F5 | D#5 F#5',
  ),
  bed: { bass: 'sustain', harmony: 'pad', harmonyDuty: 0.5 },
  warm: { perc: 'sparse' },
  hot: { harmony: 'climb', harmonyDuty: 0.5, perc: 'offbeat', levels: { lead: 0.17, harmony: 0.05 } },
  levels: { lead: 0.22, bass: 0.28, harmony: 0.05, kick: 0.16, snare: 0.12, hat: 0.03 },
});

/**
 * The lead has no rests: in every rhythm each note ends where the next starts, and the last one
 * ends at step 32. For example, 0:3 3:3 6:2 fills steps 0 to 8 and 8:8 carries on to 16. A changed
 * length therefore needs a matching change to the next start. The bed already has bass, harmony
 * and percussion, so the later stages only change the percussion and then the harmony.
 */
export const GALACTIC_RACER = arcadeTrack({
  id: 'galactic-racer',
  name: 'Galactic Racer',
  blurb:
    'E minor at 144, the fastest thing in the arcade. A galloping bass, chopped chords and a full drum kit run from the first corner on. The second lap adds more drums, and the third adds a harmony in sixteenths and a rival’s melody — it never quite overtakes.',
  bpm: 144,
  chords: E_MINOR_CHORDS,
  bars: E_MINOR_BARS,
  lead: [
    line('0:2 2:2 4:4 8:2 10:2 12:4 16:2 18:2 20:4 24:8', 'E5 G5 B5 A5 G5 E5 | G5 A5 B5 G5'),
    line('0:2 2:2 4:4 8:2 10:2 12:4 16:2 18:2 20:4 24:4 28:4', 'C6 B5 G5 E5 G5 C6 | D6 C6 A5 F#5 A5'),
    line('0:3 3:3 6:2 8:8 16:3 19:3 22:2 24:4 28:4', 'B5 E6 D6 B5 | C6 B5 G5 E5 G5'),
    line('0:2 2:2 4:4 8:2 10:2 12:4 16:2 18:2 20:4 24:8', 'A5 B5 C6 A5 G5 F5 | F#5 A5 B5 D#5'),
    line('0:2 2:2 4:4 8:2 10:2 12:4 16:2 18:2 20:4 24:8', 'E5 G5 B5 A5 G5 E5 | G5 B5 E6 B5'),
    line('0:3 3:3 6:2 8:8 16:3 19:3 22:2 24:4 28:4', 'D6 B5 A5 G5 | A5 F#5 E5 D5 F#5'),
    line('0:3 3:3 6:2 8:8 16:3 19:3 22:2 24:4 28:4', 'C6 A5 G5 E5 | G5 E5 D5 C5 E5'),
    line('0:2 2:2 4:4 8:2 10:2 12:4 16:2 18:2 20:4 24:8', 'F5 A5 C6 B5 A5 F5 | F#5 D#5 B4 D#5'),
  ],
  counter: lines(
    SKIPPING,
    'E5 B5 E6 B5 G5 | E5 B5 E6 B5 E5',
    'G5 C6 E6 C6 G5 | F#5 A5 F#5 D5 F#5',
    'G5 E5 B4 E5 G5 | C6 G5 E5 G5 E5',
    'C5 F5 A5 C6 C5 | B4 D#5 F#5 B5 F#5',
    'E5 B5 E6 B5 G5 | E5 G5 B5 G5 E5',
    'B5 G5 D5 G5 B5 | F#5 A5 D6 A5 D5',
    'A5 C6 E5 C5 A4 | C5 E5 G5 C6 G5',
    'F5 C6 A5 C6 A5 | D#6 B5 F#5 D#5 B4',
  ),
  bed: { bass: 'gallop', harmony: 'stab', harmonyDuty: 0.5, perc: 'pump' },
  warm: { perc: 'fill', levels: { kick: 0.18, hat: 0.03 } },
  hot: { harmony: 'run', harmonyDuty: 0.25, levels: { lead: 0.19, harmony: 0.06 } },
  levels: { lead: 0.26, bass: 0.3, harmony: 0.055, kick: 0.2, snare: 0.14, hat: 0.03 },
});

/**
 * In the first half of every phrase the two melodies take turns: the lead is finished by step 8,
 * and the counter starts there. In the first phrase the lead's 4:3 ends at 7 and the counter's 8:2
 * follows. Lengthening a lead note in that half would make them overlap. The harmony level is set
 * for the whole track, though the bed and warm stages name no harmony and the stab comes with hot.
 */
export const EXOGLOVE = arcadeTrack({
  id: 'exoglove',
  name: 'Exoglove',
  blurb:
    'E minor at 126, and no chords to lean on: the bed is a galloping bass, drums and a tune in short bursts with a held breath between them. Deeper floors add a second drum, then a counter-melody that speaks only while the first one’s listening.',
  bpm: 126,
  chords: E_MINOR_CHORDS,
  bars: E_MINOR_BARS,
  lead: [
    line('0:2 2:2 4:3 16:2 18:2 20:3', 'E5 G5 A5 | B5 A5 G5'),
    line('0:2 2:2 4:3 16:2 18:2 20:3', 'G5 E5 C5 | A5 F#5 D5'),
    line('0:2 2:4 16:2 18:2 20:4', 'B5 E6 | C6 B5 G5'),
    line('0:2 2:2 4:4 18:2 20:2 22:4', 'A5 G5 F5 | F#5 D#5 B4'),
    line('0:2 2:2 4:2 6:2 16:2 18:2 20:3', 'E5 G5 A5 B5 | B5 D6 B5'),
    line('0:2 2:2 4:3 16:2 18:2 20:3', 'D6 B5 G5 | A5 F#5 D5'),
    line('0:2 2:2 4:3 16:2 18:2 20:3', 'C6 A5 E5 | G5 E5 C5'),
    line('0:2 2:2 4:3 16:2 18:2 20:2 22:4', 'A5 F5 C5 | B4 D#5 F#5 B5'),
  ],
  counter: [
    line('8:2 10:2 12:3 26:2 28:3', 'E5 G5 E5 | B4 E5'),
    line('8:2 10:2 12:3 26:2 28:3', 'G5 C6 G5 | A5 F#5'),
    line('8:2 10:2 12:3 24:2 26:2 28:3', 'B5 G5 B5 | G5 E5 G5'),
    line('8:2 10:2 12:3 24:2 28:3', 'F5 A5 F5 | D#5 F#5'),
    line('8:2 10:2 12:3 26:2 28:3', 'E5 G5 E5 | B4 E5'),
    line('8:2 10:2 12:3 24:2 26:2 28:3', 'G5 D5 G5 | D5 F#5 D5'),
    line('8:2 10:2 12:3 26:2 28:3', 'A5 E5 C5 | E5 G5'),
    line('8:2 10:2 12:3 24:2 26:2 28:4', 'F5 A5 F5 | F#5 D#5 B4'),
  ],
  bed: { bass: 'gallop', perc: 'pump' },
  warm: { perc: 'fill', levels: { kick: 0.18, hat: 0.03 } },
  hot: { harmony: 'stab', harmonyDuty: 0.25, levels: { lead: 0.2, harmony: 0.06 } },
  levels: { lead: 0.27, bass: 0.3, harmony: 0.055, kick: 0.2, snare: 0.15, hat: 0.03 },
});

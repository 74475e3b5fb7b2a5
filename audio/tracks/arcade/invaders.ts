/*
 * Holds three tracks that share one idea: the bed and warm stages name no bass, and it arrives
 * with hot. Each hot stage therefore sets a bass level of its own, lower than the one in the
 * track's levels. The leads use one rhythm for the whole track, so a single lines call is enough
 * and all eight strings must have the same count of notes. All three centre on A, but their chord
 * tables give them different scales.
 */
import { lines, major, minor } from '../notation';
import { A_MINOR } from './chords';
import { ANSWERING, HELD, LEANING, SKIPPING, TUMBLING } from './rhythms';
import { arcadeTrack } from './track';

/**
 * Bb and G pull against each other here: Bb needs A# in the melody, and G and Em need B. The fifth
 * and seventh entries of bars have Bb, and there the lead plays A#5; over G it plays B5. Renaming
 * a chord means checking that note.
 */
const INVADERS_DESCENT_CHORDS = {
  Am: minor('A2'),
  Bb: major('A#2'),
  C: major('C3'),
  Dm: minor('D3'),
  Em: minor('E2'),
  F: major('F2'),
  G: major('G2'),
};
/**
 * A is major, so its third is C#, while Bb lies a half step above it. Those two chords give the
 * scale its pinched sound, and the opening A5 A#5 A5 E5 C#5 touches both the A# and the C#.
 */
const INVADERS_IMPS_CHORDS = { A: major('A2'), Bb: major('A#2'), Dm: minor('D3'), Gm: minor('G2') };

/**
 * The bed is just pad and lead, with neither bass nor percussion. HELD places one lead note on
 * each chord, so in 'C6 | B5' the C is the fifth of F and the B is the third of G. ANSWERING gives
 * the counter two notes for each chord. The percussion goes from none to sparse to offbeat.
 */
export const INVADERS_LINE = arcadeTrack({
  id: 'invaders-line',
  name: 'Chaos Invaders — The Line',
  blurb:
    'A minor at 84, and nothing holds it up: a pad, a tune of one note a bar, and no bass at all. The ground arrives with the waves. Middle waves bring a plain drum, late ones a walking bass and a second voice — by then the fleet’s close enough to count.',
  bpm: 84,
  chords: A_MINOR,
  bars: ['Am Am', 'F G', 'Am Em', 'Dm Em', 'Am C', 'F G', 'Dm Am', 'Em Am'],
  lead: lines(HELD, 'E5 | A5', 'C6 | B5', 'A5 | G5', 'F5 | E5', 'A5 | C6', 'A5 | B5', 'D6 | E6', 'B5 | A5'),
  counter: lines(
    ANSWERING,
    'A5 C5 | E5 C5',
    'A5 F5 | G5 D5',
    'C5 E5 | B4 E5',
    'A5 D5 | B5 G5',
    'E5 C5 | G5 E5',
    'C6 F5 | G5 D5',
    'F5 A5 | C6 A5',
    'G5 E5 | C5 E5',
  ),
  bed: { harmony: 'pad', harmonyDuty: 0.5 },
  warm: { perc: 'sparse' },
  hot: {
    bass: 'anchor',
    harmony: 'climb',
    harmonyDuty: 0.5,
    perc: 'offbeat',
    levels: { lead: 0.17, bass: 0.14, harmony: 0.05 },
  },
  levels: { lead: 0.23, bass: 0.24, harmony: 0.055, kick: 0.18, snare: 0.13, hat: 0.03 },
});

/**
 * In every half but the last, the three lead notes step downwards, as in A5 E5 C5. The final half
 * rises instead, E5 G5 B5, and leads back towards the A5 of the first string when the progression
 * starts again. New phrases should keep the fall for the tune to match its descent.
 */
export const INVADERS_DESCENT = arcadeTrack({
  id: 'invaders-descent',
  name: 'Chaos Invaders — Descent',
  blurb:
    'A Phrygian at 100. The tune steps down as the fleet does, three notes a bar, over chopped chords and a light drum. Each wave pulls it tighter — hats first, then a bass, a running harmony and a counter-melody that climbs while the rest sinks. It’s outvoted.',
  bpm: 100,
  chords: INVADERS_DESCENT_CHORDS,
  bars: ['Am G', 'F Em', 'Am G', 'F Em', 'Am Bb', 'C Dm', 'Bb Am', 'F Em'],
  lead: lines(
    LEANING,
    'A5 E5 C5 | B5 G5 D5',
    'A5 F5 C5 | G5 E5 B4',
    'C6 A5 E5 | D6 B5 G5',
    'C6 A5 F5 | B5 G5 E5',
    'E6 C6 A5 | F6 D6 A#5',
    'E6 C6 G5 | D6 A5 F5',
    'D6 A#5 F5 | C6 A5 E5',
    'A5 F5 C5 | E5 G5 B5',
  ),
  counter: lines(
    SKIPPING,
    'E5 A5 C6 A5 E5 | D5 G5 B5 G5 D5',
    'F5 C6 F6 C6 A5 | E6 B5 G5 E5 G5',
    'C6 A5 E5 A5 C6 | B5 G5 D5 G5 B5',
    'F5 A5 C6 A5 F5 | B4 E5 G5 B5 E6',
    'A5 C6 E6 C6 E5 | F5 A#5 F6 D6 F5',
    'C6 G5 E5 G5 C6 | A5 D6 F6 D6 A5',
    'D6 A#5 F5 D5 D5 | C5 E5 A5 C6 A5',
    'F5 C6 F6 C6 A5 | E6 B5 G5 E5 B4',
  ),
  bed: { harmony: 'stab', harmonyDuty: 0.5, perc: 'sparse' },
  warm: { perc: 'offbeat' },
  hot: {
    bass: 'anchor',
    harmony: 'run',
    harmonyDuty: 0.25,
    perc: 'tighten',
    levels: { lead: 0.18, bass: 0.13, harmony: 0.05, kick: 0.18, hat: 0.03 },
  },
  levels: { lead: 0.24, bass: 0.22, harmony: 0.055, kick: 0.19, snare: 0.14, hat: 0.03 },
});

/**
 * TUMBLING takes five notes and then four, so 'A5 A#5 A5 E5 C#5 | E5 F5 E5 A5' fits and an even
 * split would not. The progression ends on Bb and A and begins on A, so a repeat resolves by a
 * half step. The fill percussion comes in with warm, and hot adds the swelling bass at 0.13 and
 * narrows the harmony's duty from 0.25 to 0.125.
 */
export const INVADERS_IMPS = arcadeTrack({
  id: 'invaders-imps',
  name: 'Chaos Invaders — Imps',
  blurb:
    'A Phrygian dominant at 132, for a fleet that’s enjoying itself. The tune pinches the note next door and runs, over thin chopped chords and full drums — the bass stays away. Later waves bring more drums, then a swelling bass, a glittering run and a second imp.',
  bpm: 132,
  chords: INVADERS_IMPS_CHORDS,
  bars: ['A A', 'Bb A', 'Dm Gm', 'A Bb', 'A A', 'Gm Dm', 'Bb Gm', 'Bb A'],
  lead: lines(
    TUMBLING,
    'A5 A#5 A5 E5 C#5 | E5 F5 E5 A5',
    'A#5 C6 D6 A#5 F5 | E5 F5 E5 C#5',
    'D5 E5 F5 A5 D6 | A#5 A5 G5 D5',
    'C#5 D5 E5 A5 E5 | F5 E5 F5 A#5',
    'A5 A#5 A5 E5 C#5 | E5 F5 E5 C#6',
    'D6 C6 A#5 G5 D5 | F5 E5 D5 A5',
    'A#5 C6 D6 F6 D6 | A#5 A5 G5 D6',
    'F5 E5 F5 A#5 D6 | C#6 A#5 A5 E5',
  ),
  counter: lines(
    SKIPPING,
    'E5 C#6 E6 C#6 E5 | A5 C#6 E6 C#6 E5',
    'F5 A#5 F6 D6 A#5 | E6 C#6 A5 E5 A5',
    'D6 A5 D5 F5 A5 | D6 G5 D5 G5 D6',
    'A5 C#6 E6 C#6 A5 | A#5 F5 A#5 D6 F6',
    'E6 C#6 E6 C#6 E5 | A5 E5 C#5 E5 A5',
    'G5 D5 G5 A#5 D6 | A5 D6 F6 D6 A5',
    'F6 D6 A#5 F5 D5 | G5 D5 G5 A#5 D6',
    'A#5 D6 F6 D6 A#5 | E6 C#6 A5 E5 F5',
  ),
  bed: { harmony: 'stab', harmonyDuty: 0.25, perc: 'pump' },
  warm: { perc: 'fill', levels: { kick: 0.18, hat: 0.03 } },
  hot: {
    bass: 'swell',
    harmony: 'run',
    harmonyDuty: 0.125,
    levels: { lead: 0.18, bass: 0.13, harmony: 0.045 },
  },
  levels: { lead: 0.25, bass: 0.22, harmony: 0.05, kick: 0.2, snare: 0.15, hat: 0.03 },
});

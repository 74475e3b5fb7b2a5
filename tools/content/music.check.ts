import type { MusicNote, MusicPhrase, MusicTrack } from '../../audio/music/format';
import { heatLayers, STEPS_PER_PHRASE } from '../../audio/music/format';
import { trackScore } from '../../audio/music/score';
import { ALL_TRACKS } from '../../audio/tracks';
import { ARCADE_TRACKS } from '../../audio/tracks/arcade';
import { lineRange } from '../audio/harmony';
import type { ContentCheck } from './check';

/** Lowest and highest note of each loop's lead and counter line: a line reaches both ends of its range. */
const RANGES: Readonly<Record<string, readonly [lead: string, counter: string]>> = {
  walking: ['B4 to B5', ''],
  spacious: ['B4 to B5', ''],
  duet: ['B4 to B5', ''],
  'original-slow': ['B4 to B5', ''],
  original: ['B4 to B5', ''],
  field: ['A4 to A5', 'A#4 to E6'],
  'planet-breaker': ['B4 to C6', 'B4 to E6'],
  'galactic-racer': ['B4 to E6', 'A4 to E6'],
  exoglove: ['B4 to E6', 'B4 to C6'],
  snakes: ['B4 to D6', 'G4 to D#6'],
  'jewels-slow': ['B4 to C#6', 'B4 to C#6'],
  'jewels-cascade': ['A#4 to D#6', 'G4 to D#6'],
  'jewels-gridlock': ['C5 to E6', 'G#4 to D#6'],
  'ceta-weightless': ['D5 to C#6', 'G#4 to A#5'],
  'ceta-lilt': ['A4 to D6', 'F#4 to A5'],
  'ceta-belt': ['B4 to D#6', 'F#4 to D#6'],
  'invaders-line': ['E5 to E6', 'B4 to C6'],
  'invaders-descent': ['B4 to F6', 'B4 to F6'],
  'invaders-imps': ['C#5 to F6', 'C#5 to F6'],
  'god-vigil': ['F5 to D#6', 'A#4 to D#6'],
  'god-ramparts': ['D#5 to D#6', 'G#4 to F6'],
  'god-horde': ['D5 to F6', 'D5 to F6'],
  'sharks-table': ['B4 to C#6', 'A4 to E6'],
  'sharks-chum': ['D#5 to D#6', 'D#5 to D#6'],
  'sharks-ante': ['A4 to D6', 'A4 to F#6'],
  'fight-dojo': ['A4 to F#6', 'A4 to F#6'],
  'fight-crowd': ['D#5 to F6', 'A#4 to F6'],
  'fight-grudge': ['B4 to E6', 'F#4 to C#6'],
  'ventway-updraft': ['C5 to F6', 'C5 to F6'],
  'ventway-ventway': ['A4 to F#6', 'G4 to F#6'],
  'ventway-thermals': ['E5 to E6', 'A4 to D6'],
  'sephin-bellyflop': ['D5 to G6', 'D5 to G6'],
  'sephin-downhill': ['F5 to F6', 'F#4 to D#6'],
  'sephin-five-seas': ['C#5 to C#6', 'B4 to E6'],
};

const LINES = ['lead', 'counter'] as const;

function phrasesOf(track: MusicTrack): readonly MusicPhrase[] {
  return [...track.intro, ...track.loop];
}

/** Notes out of their phrase, or begun before the last one ended. */
function misplaced(line: readonly MusicNote[]): readonly MusicNote[] {
  return line.filter(({ s, d }, i) => {
    const before = line[i - 1];
    return !(
      Number.isInteger(s) &&
      d >= 1 &&
      s >= (before ? before.s + before.d : 0) &&
      s + d <= STEPS_PER_PHRASE
    );
  });
}

export const checks: readonly ContentCheck[] = [
  {
    name: 'every track can be played to its end',
    faults: () =>
      ALL_TRACKS.flatMap((track) => {
        try {
          trackScore(track);
          return track.loop.length ? [] : [`${track.id} has no loop`];
        } catch (error) {
          return [`${track.id}: ${error}`];
        }
      }),
  },
  {
    name: 'track ids are unique',
    faults: () =>
      ALL_TRACKS.filter(({ id }, i) => ALL_TRACKS.findIndex((one) => one.id === id) !== i).map(
        ({ id }) => id,
      ),
  },
  {
    name: 'the notes of a melody follow each other inside their phrase',
    faults: () =>
      ALL_TRACKS.flatMap((track) =>
        phrasesOf(track).flatMap((phrase, i) =>
          LINES.flatMap((line) => misplaced(phrase[line] ?? [])).map(
            ({ s, n }) => `${track.id} phrase ${i + 1} step ${s}: ${n}`,
          ),
        ),
      ),
  },
  {
    name: 'every melody reaches both ends of its range and keeps inside it',
    faults: () =>
      ALL_TRACKS.flatMap(({ id, loop }) =>
        LINES.flatMap((line, i) => {
          const heard = lineRange(loop, line);
          const wanted = RANGES[id]?.[i];
          return heard === wanted ? [] : [`${id} ${line}: ${heard} instead of ${wanted}`];
        }),
      ),
  },
  {
    name: 'arcade tracks have eight phrases with both melodies, and two heat layers',
    faults: () =>
      ARCADE_TRACKS.filter(
        (track) =>
          track.loop.length !== 8 ||
          heatLayers(track).length !== 2 ||
          track.loop.some(({ lead, counter }) => !lead.length || !counter?.length),
      ).map(({ id }) => id),
  },
  {
    name: 'arcade blurbs have 206 to 306 characters',
    faults: () =>
      ARCADE_TRACKS.filter(({ blurb }) => blurb.length < 206 || blurb.length > 306).map(
        ({ id, blurb }) => `${id}: ${blurb.length}`,
      ),
  },
];

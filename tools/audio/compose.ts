/**
 * Proposes counter-melodies for a track, to be auditioned and then copied into its file. It keeps the rhythm
 * of the existing lines, and their range unless another is given.
 *
 *     node tools/run.mjs tools/audio/compose.ts ceta-lilt [lowest highest]
 */
import type { MusicChord, MusicNote, MusicTrack } from '../../audio/music/format';
import { STEPS_PER_BAR } from '../../audio/music/format';
import { parsePitch } from '../../audio/music/pitch';
import { ALL_TRACKS } from '../../audio/tracks';
import { isChordTone, phraseChords, pitchName } from './harmony';

/** The input for one phrase: its chords, its lead melody and the rhythm of the counter-melody. */
export interface CounterBrief {
  readonly chords: readonly [MusicChord, MusicChord];
  readonly lead: readonly MusicNote[];
  readonly rhythm: readonly { readonly s: number; readonly d: number }[];
}

/** How high in the range a bar's notes lie, from its first to its last: arches, with a turn now and then. */
const ARCH = (x: number) => 0.25 + 0.7 * Math.sin(Math.PI * x);
const VALLEY = (x: number) => 0.85 - 0.6 * Math.sin(Math.PI * x);
const RISE = (x: number) => 0.1 + 0.8 * x;
const FALL = (x: number) => 0.9 - 0.8 * x;
const SHAPES = [
  ARCH,
  ARCH,
  ARCH,
  FALL,
  VALLEY,
  VALLEY,
  ARCH,
  RISE,
  ARCH,
  ARCH,
  VALLEY,
  ARCH,
  FALL,
  RISE,
  ARCH,
  FALL,
];

interface Slot {
  readonly chord: MusicChord;
  readonly wanted: number;
  /** The lead note that sounds at the same time. */
  readonly against: number | undefined;
}

function slotsOf(briefs: readonly CounterBrief[], low: number, high: number): Slot[] {
  return briefs.flatMap(({ chords, lead, rhythm }, phrase) =>
    rhythm.map(({ s }) => {
      const bar = s < STEPS_PER_BAR ? 0 : 1;
      const inBar = rhythm.filter((note) => note.s < STEPS_PER_BAR === (bar === 0));
      const place = inBar.findIndex((note) => note.s === s) / Math.max(1, inBar.length - 1);
      const shape = SHAPES[(phrase * 2 + bar) % SHAPES.length] ?? ARCH;
      const sounding = lead.find((note) => note.s <= s && s < note.s + note.d);
      return {
        chord: chords[bar],
        wanted: low + shape(place) * (high - low),
        against: sounding && parsePitch(sounding.n),
      };
    }),
  );
}

/** What a note costs: far from the shape, on top of the tune, repeated, or reached by a long leap. */
function cost(slot: Slot, midi: number, before: number | undefined): number {
  const leap = before === undefined ? 0 : Math.abs(midi - before);
  const apart = slot.against === undefined ? 99 : Math.abs(midi - slot.against);
  return (
    Math.abs(midi - slot.wanted) +
    (before !== undefined && leap === 0 ? 7 : Math.max(0, leap - 5) * 1.5) +
    (apart === 0 ? 5 : apart <= 2 ? 6 : 0)
  );
}

interface Way {
  readonly total: number;
  readonly line: readonly number[];
}

/** The cheapest line of chord tones that reaches both ends of the range. */
export function proposeCounter(briefs: readonly CounterBrief[], low: number, high: number): string[] {
  let ways = new Map<string, Way>([['', { total: 0, line: [] }]]);
  for (const slot of slotsOf(briefs, low, high)) {
    const next = new Map<string, Way>();
    for (const { total, line } of ways.values()) {
      for (let midi = low; midi <= high; midi++) {
        if (!isChordTone(slot.chord, midi)) continue;
        const way = { total: total + cost(slot, midi, line.at(-1)), line: [...line, midi] };
        const key = `${midi} ${way.line.includes(low)} ${way.line.includes(high)}`;
        if (way.total < (next.get(key)?.total ?? Number.POSITIVE_INFINITY)) next.set(key, way);
      }
    }
    ways = next;
  }
  const full = [...ways.values()].filter(({ line }) => line.includes(low) && line.includes(high));
  const best = full.sort((a, b) => a.total - b.total)[0];
  if (!best) throw new Error(`no line of chord tones reaches ${pitchName(low)} and ${pitchName(high)}`);
  const left = [...best.line];
  return briefs.map(({ rhythm }) => {
    const names = left.splice(0, rhythm.length).map(pitchName);
    const first = rhythm.filter((note) => note.s < STEPS_PER_BAR).length;
    return `${names.slice(0, first).join(' ')} | ${names.slice(first).join(' ')}`;
  });
}

function briefsOf(track: MusicTrack): CounterBrief[] {
  return track.loop.map((phrase) => ({
    chords: phraseChords(track, phrase),
    lead: phrase.lead,
    rhythm: phrase.counter ?? [],
  }));
}

const [, path = '', id, ...range] = process.argv;
if (path.endsWith('compose.ts')) {
  const track = ALL_TRACKS.find((one) => one.id === id);
  if (track) {
    const heard = track.loop.flatMap(({ counter = [] }) => counter.map(({ n }) => parsePitch(n)));
    const [low = Math.min(...heard), high = Math.max(...heard)] = range.map(parsePitch);
    for (const tune of proposeCounter(briefsOf(track), low, high)) console.log(`'${tune}',`);
  } else {
    console.error(`No track ${id}. There are: ${ALL_TRACKS.map((one) => one.id).join(', ')}`);
    process.exitCode = 1;
  }
}

/*
 * Checks pitch names, the events of a layer and track summaries against one small track. `play`
 * runs `layerPhrase` and splits its result into notes and drums. The expected levels come from the
 * defaults, the track or the layer, so they also pin down which of these wins.
 */
import { expect, test } from 'vitest';
import { diminished, line, minor } from '../tracks/notation';
import { type MusicLayer, type MusicTrack, summarizeTrack } from './format';
import { midiToHz, parsePitch } from './pitch';
import { layerPhrase } from './score';

// A#1 is (1 + 1) * 12 + 10 = 34.
test.each([
  ['A4', 69],
  ['C-1', 0],
  ['A#1', 34],
  ['C4', 60],
])('%s is note %d', (name, midi) => {
  expect(parsePitch(name)).toBe(midi);
});

test.each(['Bb1', 'H2', 'A10', 'a4', ''])('"%s" is not a pitch', (name) => {
  expect(() => parsePitch(name)).toThrow(`bad pitch ${name}`);
});

// At 150 beats a minute a step lasts a tenth of a second.
const track: MusicTrack = {
  id: 'test',
  name: 'Test',
  blurb: '',
  bpm: 150,
  chords: { Am: minor('A2'), Bdim: diminished('B2') },
  intro: [],
  loop: [{ bars: ['Am', 'Bdim'], lead: line('0:4 24:8', 'A4 | B4'), leadVol: 0.5 }],
  bed: {},
  levels: { bass: 0.3 },
};

function play(layer: MusicLayer) {
  const [phrase] = track.loop;
  if (!phrase) throw new Error('The track has a phrase');
  // Rounding hides floating-point error, such as 3 * 0.1, from the exact comparisons below.
  const events = layerPhrase(track, layer, phrase).map((event) => ({
    ...event,
    at: Number(event.at.toFixed(3)),
  }));
  return {
    notes: events.flatMap((event) => ('hz' in event ? [{ ...event, hz: Math.round(event.hz) }] : [])),
    drums: events.flatMap((event) => ('drum' in event ? [event] : [])),
  };
}

test('a layer plays bass, harmony and drums over the chord of each bar', () => {
  const { notes, drums } = play({
    bass: 'sustain',
    harmony: 'climb',
    perc: 'sparse',
    levels: { snare: 0.9 },
  });
  const bass = notes.filter(({ wave }) => wave === 'triangle');
  // A2 is note 45, 110 Hz; the second bar starts at step 16, so at 1.6 s. The track's 0.3 replaces
  // the default bass level.
  expect(bass.map(({ at, hz, level }) => [at, hz, level])).toEqual([
    [0, 110, 0.3],
    [1.6, 123, 0.3],
  ]);
  // Two octaves up: the triad and then the octave, also over a diminished chord.
  const harmony = notes.filter(({ wave }) => wave === 0.5).map(({ hz }) => hz);
  // The list lies one octave above the roots 45 and 47; `midi + 12` adds the second.
  expect(harmony).toEqual([57, 60, 64, 69, 59, 62, 65, 71].map((midi) => Math.round(midiToHz(midi + 12))));
  expect(drums.map(({ at, drum, level }) => [at, drum, level])).toEqual([
    [0, 'kick', 0.22],
    [0.8, 'snare', 0.9],
    [1.6, 'kick', 0.22],
    [2.4, 'snare', 0.9],
  ]);
});

test("a layer plays the melody it names, at the phrase's volume", () => {
  const { notes } = play({ melody: 'lead', levels: { lead: 0.4 } });
  // The layer's 0.4 times the phrase's 0.5.
  expect(notes.map(({ at, hz, level }) => [at, hz, level])).toEqual([
    [0, 440, 0.2],
    [2.4, 494, 0.2],
  ]);
  // Four steps of 0.1 s, shortened to 95%.
  expect(notes[0]?.seconds).toBeCloseTo(0.38);
  // A phrase without a counter melody stays silent; the lead does not step in.
  expect(play({ melody: 'counter' }).notes).toEqual([]);
});

test('a summary names the intensities at which layers join', () => {
  const layersOf = (heat: MusicTrack['heat']) => summarizeTrack({ ...track, heat }).layers;
  expect([undefined, {}, [{ at: 0.8 }, { at: 0.4 }]].map(layersOf)).toEqual([[], [1], [0.4, 0.8]]);
});

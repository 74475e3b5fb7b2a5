/*
 * Checks portraits at three levels: the look data, the static markup rendered from it, and the
 * helpers that choose a species and an accent for a person or creature. Rendering goes to a
 * string, so the tests see attributes and numbers of shapes but no layout. Several expected
 * numbers are totals over the tables and change when a species is added.
 */
import { renderToStaticMarkup } from 'react-dom/server';
import { describe, expect, test } from 'vitest';
import {
  mobAccents,
  mobPortrait,
  racePortrait,
  raceSpecies,
  SpeakerSilhouette,
  speciesPalettes,
  spiritAccents,
} from './index';
import { drawnSpecies, lookOf } from './looks';
import type { Layer, Spot } from './marks';

const render = (props: Parameters<typeof SpeakerSilhouette>[0]) =>
  renderToStaticMarkup(<SpeakerSilhouette {...props} />);
/** The shapes without what differs between any two portraits: ids and the accessible name. */
const artwork = (species: string) =>
  render({ species })
    .replaceAll(/(skin|glow)-\w+/g, '$1')
    .replace(/aria-label=".*?"/, '');

/**
 * Descends into groups, so eyes inside a glow or a turned part count as well; a plain mark adds
 * none. Spots are returned as written, without the transform of a group around them.
 */
const eyesOf = (layers: readonly Layer[]): Spot[] =>
  layers.flatMap((layer) => ('eyes' in layer ? layer.eyes : 'layers' in layer ? eyesOf(layer.layers) : []));

describe('the looks', () => {
  test('cover every species with a skin, and the spirits', () => {
    const common = ['sephir', 'sephir_greyskin'];
    const expected = [...Object.keys(speciesPalettes), ...Object.keys(spiritAccents)];
    // Compares both ways: a skin without a look fails, and so does a look without a skin or spirit
    // accent. The two common names are added by hand because lookOf can serve them through its
    // fallback.
    expect(new Set([...drawnSpecies, ...common])).toEqual(new Set(expected));
    expect(Object.keys(speciesPalettes)).toHaveLength(118);
  });

  test('give each creature its eyes, inside the head crop', () => {
    const creatures = [...Object.keys(mobAccents), 'cani'];
    const counts: Record<number, number> = {};
    for (const species of creatures) {
      const eyes = eyesOf(lookOf(species).layers);
      counts[eyes.length] = (counts[eyes.length] ?? 0) + 1;
      for (const [x, y] of eyes) expect(x >= 24 && x <= 76 && y >= 24 && y <= 84, species).toBe(true);
    }
    // The counts add up to 97, one for each creature. A creature without eyes passes the loop
    // above unchecked, but it would add a key 0 and fail here.
    expect(counts).toEqual({ 1: 12, 2: 68, 3: 10, 4: 3, 5: 3, 7: 1 });
  });
});

describe('a portrait', () => {
  test('without props is the player character', () => {
    const portrait = render({});
    // The height is 96 × 130 / 100 = 124.8. Leaving out the closing quote lets a longer
    // floating-point fraction pass.
    expect(portrait).toContain('width="96" height="124.8');
    expect(portrait).toContain('viewBox="0 0 100 130"');
    expect(portrait).toContain('aria-label="sephir_greyskin speaker portrait"');
    expect(portrait).toContain('stop-color="#3a4152"');
    expect(portrait.match(/<ellipse[^>]*fill="#6aa9e0"/g)).toHaveLength(6);
  });

  test('crops to the head', () => {
    const portrait = render({ species: 'trob', size: 24, head: true });
    expect(portrait).toContain('width="24" height="24" viewBox="8 0 84 92"');
  });

  test.each(['zzz', 'Trob', 'GOD_TRAEL', 'constructor', '__proto__'])(
    'of %s is the common bust',
    (species) => {
      expect(artwork(species)).toBe(artwork('sephir_greyskin'));
      // The label keeps the name that was asked for, even though the drawing falls back.
      expect(render({ species })).toContain(`aria-label="${species} speaker portrait"`);
    },
  );

  test('of a god without a sign is a disc and two rings', () => {
    expect(render({ species: 'god_nobody' }).match(/<path/g)).toHaveLength(3);
    expect(render({ species: 'god_trael' }).match(/<path/g)).toHaveLength(6);
  });

  test('shares no definition with its neighbour', () => {
    const twins = renderToStaticMarkup(
      ['a', 'b'].map((key) => <SpeakerSilhouette key={key} species="terrorshell" />),
    );
    const ids = [...twins.matchAll(/ id="(.*?)"/g)].map(([, id]) => id);
    // Two copies with three ids each. If they shared ids, both would refer to the definitions of
    // the first.
    expect(new Set(ids).size).toBe(6);
    for (const [, target] of twins.matchAll(/url\(#(.*?)\)/g)) expect(ids).toContain(target);
  });
});

// An unknown form falls back to the default of its race and an empty accent to the race's colour,
// while an unknown race gives undefined.
test.each([
  { who: ['dizozuv', 'craftsman'], spec: { species: 'dizozuv_craftsman', accent: '#e0a15a' } },
  { who: ['dizozuv', 'emperor'], spec: { species: 'dizozuv_warrior', accent: '#e0a15a' } },
  { who: ['dizozuv'], spec: { species: 'dizozuv_warrior', accent: '#e0a15a' } },
  { who: ['trob', 'matron', ''], spec: { species: 'trob', accent: '#7bd88f' } },
  { who: ['trob', null, '#123456'], spec: { species: 'trob', accent: '#123456' } },
  { who: [''], spec: undefined },
  { who: ['toString'], spec: undefined },
] as const)('a person of $who', ({ who: [race, form, accent], spec }) => {
  expect(racePortrait(race, form, accent)).toEqual(spec);
});

test('every race has a face', () => {
  expect(Object.keys(raceSpecies)).toHaveLength(18);
  for (const species of Object.values(raceSpecies))
    expect(Object.hasOwn(speciesPalettes, species)).toBe(true);
});

// `cani` and `korribak` have a skin but no accent, hence the red default; `god_trael` has neither.
test.each([
  ['sewer_rat', '#d05555'],
  ['the_assembler', '#ffce4a'],
  ['cetan', '#8fd0ff'],
  ['cani', '#d05555'],
  ['korribak', '#d05555'],
  ['god_trael', undefined],
  ['constructor', undefined],
  [undefined, undefined],
])('a creature that looks like %s has eyes of %s', (silhouette, accent) => {
  expect(mobPortrait(silhouette)).toEqual(accent && { species: silhouette, accent });
});

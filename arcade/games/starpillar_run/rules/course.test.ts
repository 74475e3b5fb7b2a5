/*
 * Checks the generated course from outside: how speed and spacing grow with distance, which
 * features turn up at which difficulty, and how gaps interrupt a rail. Long courses are laid from
 * one fixed seed and spelled as strings, so that a regular expression can judge their order.
 */
import { expect, test } from 'vitest';
import { seededRandom } from '../../../frame/random';
import { Course } from './course';
import { railSolid, solidSpans } from './features';
import { Metrics } from './metrics';
import type { Feature } from './types';

const metrics = new Metrics({ w: 1000, h: 600 });

/** A long course, all of it laid at the difficulty of `widths` field widths of distance. */
function layAt(widths: number): readonly Feature[] {
  const course = new Course(metrics, seededRandom(3));
  // Starting a million pixels back makes the single call below lay hundreds of patterns, enough
  // for the rare kinds to appear. The distance stays fixed meanwhile, and so does the difficulty.
  course.spawnX = -1e6;
  course.ensureFeatures(1000 * widths);
  return course.feats;
}

/** One letter for each feature; capitals for the ceiling, and a bar for a portal. */
function spell(feats: readonly Feature[]): string {
  const letters = { spike: 'v', slab: 's', gap: 'g', pad: 'p' };
  return feats
    .map((feature) => {
      if (feature.type === 'portal') return '|';
      return feature.ceil ? letters[feature.type].toUpperCase() : letters[feature.type];
    })
    .join('');
}

// At 80 widths the overdrive is log2(80 / 20) / 4 = 0.5, so the speed is 1000 × (0.5 + 0.34 +
// 0.065) = 905.
test.each([
  [0, 500, 467.8],
  [20, 840, 785.8],
  [80, 905, 846.6],
  [1000, 970, 907.5],
])('after %i widths the speed is %i and a beat %f long', (widths, speed, beat) => {
  expect(metrics.speed(1000 * widths)).toBeCloseTo(speed);
  expect(metrics.beatLen(1000 * widths)).toBeCloseTo(beat, 0);
});

test.each([
  [5.5, 'v'],
  [6.3, 'sv'],
  [6.7, 'Vsv|'],
  [8.3, 'Vgsv|'],
  [9.9, 'SVgsv|'],
  [12.3, 'SVgpsv|'],
  [12.5, 'GSVgpsv|'],
])('after %f widths the course holds %s', (widths, kinds) => {
  expect([...new Set(spell(layAt(widths)))].sort().join('')).toBe(kinds);
});

test('a flipped section holds one or two ceiling hazards, and nothing else is on the ceiling', () => {
  expect(spell(layAt(20))).toMatch(/^([a-z]{3,}\|(VV?|S|G){1,2}\|)+[a-z]*$/);
});

test.each([
  [10.1, 5],
  [20, 6],
])('after %f widths a pad has a bed of %i spikes', (widths, count) => {
  const feats = layAt(widths);
  const pad = feats.find(({ type }) => type === 'pad')?.x ?? Number.NaN;
  // The window of 700 px ends before the flight does, so the next pattern is not counted.
  expect(feats.filter(({ x }) => x > pad && x < pad + 700)).toHaveLength(count);
});

test('gaps leave holes in their own rail, and their ends still carry', () => {
  const gap = (x: number, ceil = false): Feature => ({ type: 'gap', x, w: 100, ceil, done: false });
  // Out of order on purpose: the gaps at 300 and 350 overlap and merge into one hole from 300 to
  // 450.
  const feats = [gap(350), gap(-50), gap(300), gap(600, true), gap(1200)];
  expect(solidSpans(feats, false, 0, 1000)).toEqual([
    [50, 300],
    [450, 1000],
  ]);
  expect([604, 605, 695, 696].map((x) => railSolid(feats, x, true))).toEqual([true, false, false, true]);
  expect(railSolid(feats, 650, false)).toBe(true);
});

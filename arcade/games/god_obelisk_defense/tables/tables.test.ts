/*
 * Checks the hand-written tables against each other and pins down how waves, briefings and boon
 * offers are made. Random sources are replaced by constants, a counter or a fixed seed, so that
 * the expected rosters can be worked out by hand. Changing a number in the tables often means
 * working out these expectations again.
 */
import { expect, test } from 'vitest';
import { seededRandom } from '../../../frame/random';
import { pickBoonOffer } from './boons';
import { GOD_DEFENSE_MAPS, obeliskTile } from './maps';
import { buildWaveRoster, foeWeights, type WaveEntry, waveBriefing } from './waves';

test.each(GOD_DEFENSE_MAPS)(
  '$name: the lanes are unbroken, end on the Obelisk and match the blurb',
  (map) => {
    for (const lane of map.lanes) {
      // After slice(1), index i belongs to the tile that follows lane[i], so each distance is
      // taken to the tile before.
      const steps = lane
        .slice(1)
        .map(([x, y], i) => Math.hypot(x - (lane[i]?.[0] ?? 0), y - (lane[i]?.[1] ?? 0)));
      // A repeated corner would add a 0 to the set and a diagonal step about 1.41, so either one
      // fails.
      expect(new Set(steps)).toEqual(new Set([1]));
      expect(lane.at(-1)).toEqual(obeliskTile(map));
    }
    const laneTiles = map.lanes.flat();
    expect(map.blurb).toContain(`${laneTiles.length} tiles · ${map.plots.length} plots`);
    for (const plot of map.plots) expect(laneTiles).not.toContainEqual(plot);
    for (const ley of map.ley) expect(map.plots).toContainEqual(ley);
  },
);

// A draw of 0 always gives a grekin, so whatever else is in the roster was added by rule.
test.each([
  [1, 8, []],
  [2, 10, [{ type: 'orc', plates: 0 }]],
  [
    5,
    16,
    [
      { type: 'hollow', plates: 0 },
      { type: 'miniboss', plates: 1 },
    ],
  ],
  [12, 41, []],
  [20, 46, [{ type: 'boss', plates: 2 }]],
])('wave %i draws %i foes and ends with the newcomer and the champion', (n, drawn, added) => {
  // Wave 12 is a swarm: (6 + 24) * 1.35 = 40.5, rounded to 41. Wave 20 is a boss wave, so it keeps
  // its plain 6 + 40 = 46.
  const roster = buildWaveRoster(n, () => 0);
  expect(roster.findLastIndex(({ type }) => type === 'grekin')).toBe(drawn - 1);
  expect(roster.slice(drawn)).toEqual(added);
});

test('a rolled plate adds to the plates that a foe is born with', () => {
  let draws = 0;
  // Even calls choose the type and odd calls roll the plate. 0.999 lands on siege, the last type
  // in the draw; 0.27 is just under the chance of 0.28, so 1 + 1 plates.
  const [first] = buildWaveRoster(13, () => (draws++ % 2 === 0 ? 0.999 : 0.27));
  expect(first).toEqual({ type: 'siege', plates: 2 });
});

test('grekin never die out', () => {
  // The plain sum would be 1 - 0.02 * 59 = -0.18, which the floor raises to 0.02.
  expect(foeWeights(60)[0]).toEqual({ type: 'grekin', weight: 0.02 });
});

/**
 * Deliberately out of briefing order, with one plated orc that slice(1) drops. The hint about the
 * hollowed depends on the wave number, so it appears although none is listed.
 */
const ROSTER: WaveEntry[] = [
  { type: 'orc', plates: 1 },
  { type: 'grekin', plates: 0 },
  { type: 'orc', plates: 0 },
];

test.each([
  [1, ROSTER.slice(1), 'Next: 1 grekin, 1 orc'],
  [5, ROSTER, 'Next: 1 grekin, 2 orc, 1 plated  ·  hollowed shrug off the grip'],
  [8, ROSTER, 'Next: 1 grekin, 2 orc, 1 plated  ·  RUSH  ·  Craftsman prises plating off'],
])('the briefing of wave %i', (n, roster, line) => {
  expect(waveBriefing(n, roster)).toBe(line);
});

test.each([
  [1, [], ['pact_dark', 'pact_fed', 'pact_hurried']],
  [2, ['pact_dark', 'pact_fed'], ['pact_fed', 'pact_hurried', 'pact_thin']],
])('act %i offers two different boons and one pact that is still open', (act, taken, pacts) => {
  const rng = seededRandom(1);
  const offers = Array.from({ length: 100 }, () => pickBoonOffer(act, taken, rng));
  for (const offer of offers) {
    expect(offer.map(({ pact = false }) => pact)).toEqual([false, false, true]);
    expect(offer[0]).not.toBe(offer[1]);
  }
  // A hundred offers are enough for this seed to show each open pact. In act 2, pact_dark is gone
  // once taken, while pact_fed can still come up.
  expect([...new Set(offers.map((offer) => offer[2]?.id))].sort()).toEqual(pacts);
});

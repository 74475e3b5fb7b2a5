import { expect, test } from 'vitest';
import { GodDefenseControls } from './controls';
import { GodDefenseSim } from './rules/sim';
import { BOONS } from './tables/boons';

function setUp() {
  const sim = new GodDefenseSim();
  const cues: string[] = [];
  const controls = new GodDefenseControls(sim, {
    cue: (name) => cues.push(name),
    lightHaptic() {},
    requestPause() {},
  });
  return { sim, cues, controls };
}

test('keys build, aim and sell on the selected plot only, and a refusal is heard', () => {
  const { sim, cues, controls } = setUp();
  controls.keys(['1']);
  controls.select([3, 2]);
  controls.keys(['1', 'u', 't']);
  expect(sim.towers).toMatchObject([{ type: 'warrior', level: 1, target: 'last' }]);
  controls.keys(['s', '3']);
  controls.select([0, 0]);
  controls.keys(['1']);
  expect([sim.towers, sim.shards, cues]).toEqual([[], 85, ['tap', 'deny', 'aim', 'deny']]);
});

test('one key starts the wave and then pulses; the map is fixed from then on', () => {
  const { sim, cues, controls } = setUp();
  controls.keys([']', 'q', '[', 'space', 'q']);
  expect([sim.mapIdx, sim.phase, sim.pulseCd, cues]).toEqual([1, 'wave', 26, ['tap', 'deny']]);
});

test('during an offer only the digits and the speed respond', () => {
  const { sim, cues, controls } = setUp();
  sim.phase = 'boon';
  sim.offers = BOONS.slice(0, 3);
  controls.select([3, 2]);
  controls.keys(['q', 'u', 'f', '2']);
  expect([sim.taken, controls.speed, controls.selected, cues]).toEqual([['whetstone'], 2, null, []]);
});

/*
 * Drives the controls against a real sim and checks its state along with the cues they ask for.
 * Time passes only where a test calls `update`.
 */
import { expect, test } from 'vitest';
import { GodDefenseControls } from './controls';
import { GodDefenseSim } from './rules/sim';
import { BOONS } from './tables/boons';

/**
 * A new sim and controls for each test; cues are recorded in order, while haptics and pausing do
 * nothing.
 */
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
  // Nothing is selected yet, so this key must build nothing.
  controls.keys(['1']);
  controls.select([3, 2]);
  controls.keys(['1', 'u', 't']);
  // The level is still 1, so `u` did not upgrade the tower, while `t` left it aiming at the last
  // foe.
  expect(sim.towers).toMatchObject([{ type: 'warrior', level: 1, target: 'last' }]);
  controls.keys(['s', '3']);
  controls.select([0, 0]);
  controls.keys(['1']);
  // The tower is sold, and neither `3` nor the press at [0, 0] built another.
  expect([sim.towers, sim.shards, cues]).toEqual([[], 85, ['tap', 'deny', 'aim', 'deny']]);
});

test('one key starts the wave and then pulses; the map is fixed from then on', () => {
  const { sim, cues, controls } = setUp();
  controls.keys([']', 'q', '[', 'space', 'q']);
  // The index stays at 1 although `[` was pressed after the wave had begun, and the running
  // cooldown shows that a pulse went off.
  expect([sim.mapIdx, sim.phase, sim.pulseCd, cues]).toEqual([1, 'wave', 26, ['tap', 'deny']]);
});

test('during an offer only the digits and the speed respond', () => {
  const { sim, cues, controls } = setUp();
  sim.phase = 'boon';
  sim.offers = BOONS.slice(0, 3);
  controls.select([3, 2]);
  controls.keys(['q', 'u', 'f', '2']);
  // The digit 2 took the second offer and `f` set the speed to 2; the selection made during the
  // offer was ignored.
  expect([sim.taken, controls.speed, controls.selected, cues]).toEqual([['whetstone'], 2, null, []]);
});

test('a press right after a wave takes no bargain and starts no wave', () => {
  const { sim, controls } = setUp();
  /** The wave is over at once, and the player goes on pressing. */
  function winWave(): void {
    controls.startWave();
    sim.spawnQueue = [];
    // This time passes before the wave ends, so only the 0.1 s after its end counts toward the
    // wait.
    controls.update(0.6);
    sim.update(0.1);
    controls.update(0.1);
    // Both presses come too early: one would take an offer, the other would start the next wave.
    controls.keys(['1', 'space']);
  }
  // The first four waves lead back to building; the fifth brings an offer.
  for (let wave = 1; wave < 5; wave++) {
    winWave();
    expect([sim.wave, sim.phase]).toEqual([wave, 'build']);
    // After this much longer the controls respond again, so the next round can start its wave.
    controls.update(0.6);
  }
  winWave();
  expect([sim.phase, sim.taken]).toEqual(['boon', []]);
  controls.update(0.6);
  // Set directly, because `select` does nothing during an offer.
  controls.selected = [3, 2];
  controls.keys(['1']);
  // The same key now takes an offer, and taking it clears the selection.
  expect([sim.taken.length, controls.selected]).toEqual([1, null]);
});

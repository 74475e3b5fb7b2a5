/*
 * Plays whole races and single situations through RacerSim and checks the phases, numbers and
 * events that come out. The helpers build a simulation with a fixed seed, put it in the wanted
 * state, feed it fixed steps and drain its events. Some tests let the scripted driver race, while
 * others set fields directly to reach a rare case at once. Since hold() drains the queue, each
 * call returns what has happened since the last drain, including events from direct calls in
 * between.
 */
import { describe, expect, test } from 'vitest';
import { at } from '../../../frame/lists';
import { seededRandom } from '../../../frame/random';
import { describeRules } from '../../../frame/testing';
import { botInput, NO_INPUT } from '../bot';
import type { RacerEvent } from './events';
import { RacerSim } from './sim';
import type { RacerInput, RacerOptions } from './state';

const DT = 1 / 120;

/**
 * The seed makes runs repeatable. The options are spread last, so a test may replace the random
 * source.
 */
function newSim(options: RacerOptions = {}): RacerSim {
  return new RacerSim({ random: seededRandom(1), ...options });
}

/** One step when no time is given. */
function hold(sim: RacerSim, input: Partial<RacerInput>, seconds = DT): readonly RacerEvent[] {
  // Rounding absorbs the floating-point error of the division: 0.5 seconds gives 60 steps.
  // Controls that are not named stay at rest.
  for (let step = Math.round(seconds / DT); step > 0; step--) sim.update(DT, { ...NO_INPUT, ...input });
  return sim.drainEvents();
}

function botDrives(sim: RacerSim, until = () => false): void {
  // The limit of 300 seconds ends the loop for a driver that never finishes, so the test fails on
  // its expectation instead of hanging.
  while (['countdown', 'race'].includes(sim.phase) && !until() && sim.raceT < 300)
    sim.update(DT, botInput(sim));
}

/** The player alone on a circuit, at a place and a speed. */
function alone(race: number, lapFraction: number, lat: number, speed: number): RacerSim {
  // A time trial marks every rival as out, which leaves the track to the player. Setting the phase
  // by hand skips the countdown and the launch.
  const sim = newSim({ race, timeTrial: true });
  sim.phase = 'race';
  sim.placeOnGrid(sim.circuit, lapFraction * sim.trackLen, lat);
  sim.progress = sim.at.s;
  sim.car.speed = speed;
  return sim;
}

/** Any key, once the card has been on the screen for a moment. */
function dismissCard(sim: RacerSim): void {
  // The wait outlasts the settling time, during which the simulation ignores keys.
  hold(sim, {}, 0.6);
  hold(sim, { anyKey: true });
}

/** Ends the race with the first rivals of the grid ahead of the player. */
function finishIn(sim: RacerSim, place: number): void {
  // With place 2, slot 0 gets 0.5 and slot 1 gets -0.5. The player stands at 0 on the grid, so
  // exactly one rival is ahead.
  for (const rival of sim.rivals) rival.progress = place - 1.5 - rival.gridSlot;
  sim.finish();
}

const kinds = (events: readonly RacerEvent[]) => events.map(({ kind }) => kind);

describeRules('Galactic Racer', {
  // Race 11 opens the second cup, where the rivals have a gain and do launch.
  start: (random) => new RacerSim({ random, race: 11 }),
  step: (sim) => hold(sim, { throttle: true, anyKey: true }, 1 / 60),
  isGameOver: (event) => event.kind === 'game_over',
});

describe('the scripted driver', () => {
  test.each([1, 2, 3, 4, 5, 6, 7, 8, 9, 10])('finishes three laps of circuit %i', (race) => {
    const sim = newSim({ race });
    botDrives(sim);
    expect([sim.phase, sim.lapTimes.length]).toEqual(['results', 3]);
  });

  test('picks THIN WHISTLE and qualifies for the second race', () => {
    const sim = newSim({ select: true });
    // Steering is handled before boost within a step, so one input both moves to the next machine
    // and confirms it.
    hold(sim, { steer: 1, boost: true });
    botDrives(sim);
    expect(sim.machine.def.name).toBe('THIN WHISTLE');
    expect(sim.finishPos).toBeLessThanOrEqual(3);
    dismissCard(sim);
    expect([sim.phase, sim.venue.name]).toEqual(['countdown', 'CHAINWORKS SPEEDWAY']);
  });

  test('leaves its first lap as the ghost, which a slower lap does not replace', () => {
    const sim = newSim({ timeTrial: true });
    botDrives(sim, () => sim.lap === 2);
    const { ghost, bestLap } = sim;
    // The ghost holds about 20 samples for each second of the lap; the check allows half a second
    // of difference.
    expect(ghost.length / 20).toBeCloseTo(bestLap, 0);
    // Six seconds of braking make sure that the second lap is the slower one.
    hold(sim, { brake: true }, 6);
    expect(sim.ghostDelta).toBeGreaterThan(0);
    botDrives(sim, () => sim.lap === 3);
    // Compares identity: the very same array must still be there, not an equal copy.
    expect(sim.ghost).toBe(ghost);
    expect(sim.bestLap).toBe(bestLap);
  });
});

describe('driving', () => {
  test.each([
    ['perfect', 3, 66],
    ['jumped', 2.9, 11],
  ])('a %s launch: only the first press counts', (launchState, wait, speed) => {
    const sim = newSim({ timeTrial: true });
    expect(kinds(hold(sim, {}, wait))).toEqual(Array(3).fill('countdown_tick'));
    // Boost is repeated until GO. After a jumped start, later presses fall inside the window too,
    // but must not turn the verdict into a perfect one.
    while (sim.phase === 'countdown') hold(sim, { boost: true });
    hold(sim, { throttle: true }, 0.5);
    expect(sim.launchState).toBe(launchState);
    expect(sim.speed).toBeCloseTo(speed);
  });

  test.each([
    [1, 100, 'boost_denied', 100],
    [2, 17, 'boost_denied', 17],
    [2, 18, 'boost', 4],
  ])('boost on lap %i with power %i: %s', (lap, power, kind, left) => {
    // Full power is refused on lap 1, which tests the lap rule alone. On lap 2, 17 and 18 lie on
    // either side of the minimum, and the accepted boost takes 14 at once.
    const sim = Object.assign(alone(1, 0, 0, 50), { lap, power });
    expect(kinds(hold(sim, { boost: true }))).toEqual([kind]);
    expect(sim.power).toBe(left);
  });

  test.each([
    [0.25, 0],
    [0.5, 15],
  ])('a drift of %f s pays %i', (seconds, paid) => {
    const sim = alone(1, 0.9, 0, 120);
    hold(sim, { brake: true, steer: 0.2 }, seconds);
    // One step without the brake ends the drift, which settles the payment and clears the charge.
    hold(sim, {});
    expect(sim.drift.payAmt).toBeCloseTo(paid);
    expect(sim.drift.charge).toBe(0);
  });

  // Neighbouring rows differ in one respect, such as the lateral place or the speed. The mine
  // costs 12 power at both speeds, but only the faster car also spins.
  test.each([
    ['a pad', 1, 0.299, -0.35, 100, ['pad'], 100],
    ['a pad too far aside', 1, 0.299, 0, 100, [], 100],
    ['a ramp', 1, 0.026, 0, 100, ['jump'], 100],
    ['a ramp at a crawl', 1, 0.026, 0, 40, [], 100],
    ['a mine', 2, 0.529, -0.4, 140, ['mine'], 88],
    ['a mine at boost speed', 2, 0.529, -0.4, 170, ['mine', 'spin'], 88],
  ])('%s', (_, race, lapFraction, lat, speed, expected, power) => {
    const sim = alone(race, lapFraction, lat, speed);
    expect(kinds(hold(sim, {}, 0.1))).toEqual(expected);
    expect(sim.power).toBe(power);
  });

  // A gain of 1.6 in a tenth of a second is 16 power a second. The opposite side and a place
  // nearer the middle gain nothing.
  test.each([
    [0.7, 51.6],
    [-0.7, 50],
    [0.4, 50],
  ])('beside a right-hand strip at lat %f, power goes to %f', (lat, power) => {
    const sim = Object.assign(alone(1, 0.4, lat, 50), { power: 50 });
    hold(sim, {}, 0.1);
    expect(sim.power).toBeCloseTo(power);
  });

  test.each([
    ['a right-hand magnet', 2, 0.35, -1],
    ['wind from the left', 3, 0.8, 1],
  ])('%s pushes a car away', (_, race, lapFraction, direction) => {
    // The car stands still, so the push alone can move it. The race time of 0.3 matters to the
    // wind, whose clock it is.
    const sim = Object.assign(alone(race, lapFraction, 0, 0), { raceT: 0.3 });
    hold(sim, {}, 0.5);
    // The sign folds both cases into one check: a push to -9 with direction -1 counts as 9.
    expect(sim.at.offset * direction).toBeGreaterThan(8);
  });

  test('a hard contact costs both cars power, spins the player and can knock a rival out', () => {
    const sim = alone(1, 0, 0, 140);
    const rival = at(sim.rivals, 0);
    rival.placeOnGrid(sim.circuit, 9.5, 0);
    // alone() has taken all rivals out, so this one is put back in, with too little power to
    // survive the contact.
    Object.assign(rival, { out: false, power: 20 });
    expect(kinds(hold(sim, { throttle: true }))).toEqual(['spin', 'rival_out', 'bump']);
    expect(sim.power).toBeCloseTo(70, 0);
  });

  test('a jump off the line ends at the rail, not beyond it', () => {
    const sim = newSim({ race: 6 });
    let longestStep = 0;
    botDrives(sim, () => sim.phase === 'race');
    while (sim.phase === 'race') {
      const { x, y } = sim.car;
      const input = botInput(sim);
      // Full steering to one side during each flight forces the car off its line and toward the
      // rail.
      sim.update(DT, sim.airborne ? { ...input, steer: -1 } : input);
      longestStep = Math.max(longestStep, Math.hypot(sim.car.x - x, sim.car.y - y));
    }
    expect(sim.stats.airTime).toBeGreaterThan(5);
    // At 120 steps a second, 2 units a step equals a speed of 240. A car put back from beyond the
    // rail would show up as a longer leap.
    expect(longestStep).toBeLessThan(2);
  });

  test.each([
    [5, false],
    [15, true],
  ])('in race %i the rivals launch, boost and drift: %s', (race, expected) => {
    const sim = newSim({ race });
    botDrives(sim, () => sim.phase === 'race');
    // Read at the moment of GO, when only the launch can have given the rivals any speed.
    const seen = { launch: sim.rivals.every((rival) => rival.speed > 0), boost: false, drift: false };
    // The stop condition serves as a probe: it runs before each step, records what it sees and
    // never stops the race.
    botDrives(sim, () => {
      seen.boost ||= sim.rivals.some((rival) => rival.boosting);
      seen.drift ||= sim.rivals.some((rival) => rival.drifting);
      return false;
    });
    expect(Object.values(seen)).toEqual([expected, expected, expected]);
  });
});

describe('the cup', () => {
  test('points go by place, a knocked-out rival gets none, and the next one up is the nemesis', () => {
    const sim = Object.assign(newSim(), { power: 61.5 });
    at(sim.rivals, 2).out = true;
    finishIn(sim, 2);
    expect(sim.rivals.map(({ points }) => points)).toEqual([15, 10, 0, 8, 6, 4, 2]);
    // Finishing does not choose a nemesis. It stays null until the next race is set up with the
    // new points.
    expect([sim.playerPoints, sim.score, sim.nemesis]).toEqual([12, 962, null]);
    hold(sim, { anyKey: true });
    expect(sim.nemesis?.def.name).toBe('CRIMSON');
  });

  test('fourth place ends the run on the next key', () => {
    const sim = newSim();
    finishIn(sim, 4);
    // The slice drops the finish event. The key is held for 12 steps, yet the run ends once,
    // because a cup run that is over ignores further keys.
    expect(hold(sim, { anyKey: true }, 0.1).slice(1)).toEqual([{ kind: 'game_over', score: 700 }]);
  });

  test('a tie ranks the player below the rival on the podium, and the next cup starts from no points', () => {
    const sim = newSim({ race: 10 });
    at(sim.rivals, 0).points = 3;
    // The player gets 15 for the win and the rival 12 for second place. Added to the 3 it had,
    // that makes 15 each.
    finishIn(sim, 1);
    hold(sim, { anyKey: true });
    expect([sim.phase, sim.cupRank, sim.score]).toEqual(['podium', 2, 1400]);
    dismissCard(sim);
    expect([sim.race, sim.cycle, sim.nemesis]).toEqual([11, 1, null]);
    expect(sim.standings().every(({ points }) => points === 0)).toBe(true);
  });
});

test('a time trial is chosen one press at a time, and a wreck leads back to the menu without a score', () => {
  const sim = newSim({ select: true });
  for (const input of [{ throttle: true }, { steer: 1 }, { brake: true }, { steer: -1 }]) {
    // Each control is held for 60 steps and must move the menu once. Changing between the pairs
    // frees the other latch.
    expect(kinds(hold(sim, input, 0.5))).toEqual(['menu_move']);
  }
  hold(sim, { boost: true }, 3.5);
  expect([sim.timeTrial, sim.venue.name]).toEqual([true, 'RATH GRAND FINAL']);
  sim.power = 0;
  expect(kinds(hold(sim, {}))).toEqual(['explode']);
  dismissCard(sim);
  expect([sim.phase, sim.timeTrial, sim.explodeFx]).toEqual(['select', true, false]);
});

test('a second tap neither spoils the start nor skips the podium', () => {
  const sim = newSim({ select: true });
  // The first step confirms the machine. The remaining presses fall in the settling time of the
  // countdown and must not count as a jumped start.
  hold(sim, { boost: true, anyKey: true }, 0.5);
  expect([sim.phase, sim.launchState]).toEqual(['countdown', 'none']);

  sim.race = 10;
  finishIn(sim, 1);
  hold(sim, {}, 1);
  // The first step opens the podium, and the presses that follow must not close it again.
  hold(sim, { boost: true, anyKey: true }, 0.5);
  expect(sim.phase).toBe('podium');
});

test('a wreck stays on the screen, and the controls still held then change no circuit', () => {
  const sim = alone(4, 0, 0, 100);
  const held = { throttle: true, steer: 1 };
  sim.power = 0;
  hold(sim, { ...held, anyKey: true }, 0.5);
  expect(sim.phase).toBe('over');
  hold(sim, held, 0.2);
  // The first step leaves the wreck for the menu. Throttle and steering are still held there, so
  // only latches that are already set keep the row and the values in place.
  hold(sim, { ...held, boost: true, anyKey: true }, 0.5);
  expect([sim.phase, sim.selectRow, sim.selectVenue, sim.selectIdx]).toEqual(['select', 2, 0, 0]);
});

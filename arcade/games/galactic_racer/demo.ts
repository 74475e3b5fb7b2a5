/*
 * Plays the game by itself and sets up scenes to show. `play` turns the bot's decisions into held
 * keys, taps and an axis value, so they pass through the same controls as a player's. The moments
 * write to the simulation directly, then run it briefly to let the scene develop. `lineUp` comes
 * before `chasePack`, which overrides the phase, lap and positions for a race already under way.
 */
import { type DemoRun, defineDemo } from '../../frame/demo';
import { botInput } from './bot';
import { STEER_AXIS } from './controls';
import { GalacticRacerGame } from './game';
import type { Racer } from './rules/racer';
import type { RacerSim } from './rules/sim';
import { RACER_TUNING } from './tables/tuning';

/**
 * An index into the machines, used both for `pickMachine` and for the selection screen.
 */
const THIN_WHISTLE = 1;

function play({ sim, input }: GalacticRacerGame): void {
  const { steer, throttle, brake, boost } = botInput(sim);
  input.setAxis(STEER_AXIS, steer);
  input.hold('arrowup', throttle);
  input.hold('arrowdown', brake);
  // The bot gives no input on menus and cards, so a tap of space moves those on. Boost is a tap
  // too, because the controls read it from fresh presses and not from held keys.
  if (boost || (sim.phase !== 'countdown' && sim.phase !== 'race')) input.tap('space');
}

function lineUp(sim: RacerSim, race: number, machine = 0): void {
  sim.race = race;
  sim.pickMachine(machine);
}

function put(sim: RacerSim, racer: Racer, progress: number, lat: number): void {
  racer.placeOnGrid(sim.circuit, progress, lat);
  // Set after `placeOnGrid`, so that the progress is exactly the one asked for.
  racer.progress = progress;
  racer.car.speed = 0.9 * sim.topSpeed;
}

/** Puts the player at a fraction of the second lap, at speed and behind all seven rivals. */
function chasePack(sim: RacerSim, lapFraction: number, lat: number): void {
  // Progress counts from the start of the race, not of the lap: a quarter into lap two of a 2000
  // long track is 2500.
  const progress = (1 + lapFraction) * sim.trackLen;
  Object.assign(sim, { phase: 'race', lap: 2, lastPos: 8 });
  put(sim, sim, progress, lat);
  for (const rival of sim.rivals) {
    // Spreads the rivals ahead of the player, 45 for grid slot 3, and the cosine scatters them
    // within half a unit of the centreline.
    put(sim, rival, progress + 12 + 11 * rival.gridSlot, 0.5 * Math.cos(2.4 * rival.gridSlot));
  }
}

function midRace(race: number, lapFraction: number, machine = 0) {
  // This `play` is the one of the demo run, which takes a duration, and hides the function of the
  // same name above.
  return ({ sim }: GalacticRacerGame, { play }: DemoRun) => {
    lineUp(sim, race, machine);
    chasePack(sim, lapFraction, 0);
    play(0.5);
  };
}

function driveRace(sim: RacerSim, { play }: DemoRun, race: number, machine: number): void {
  lineUp(sim, race, machine);
  play(120, () => sim.phase === 'results');
}

function boostAlongRail(sim: RacerSim): void {
  chasePack(sim, 0.47, -0.95);
  sim.car.heading -= 0.15;
  sim.boostT = RACER_TUNING.boost.time;
}

export const demos = {
  galactic_racer: defineDemo(GalacticRacerGame, {
    play,
    moments: {
      select: (_game, { wait }) => wait(0.5),
      selectTrial({ sim }, { wait }) {
        Object.assign(sim, { timeTrial: true, selectRow: 1, selectVenue: 4, selectIdx: THIN_WHISTLE });
        wait(0.5);
      },
      countdown({ sim }, { wait }) {
        lineUp(sim, 15);
        wait(1);
      },
      early: midRace(1, 0.27),
      station: midRace(2, 0.315, 3),
      jump: midRace(3, 0.425, 4),
      mines: midRace(4, 0.07, 2),
      aurora: midRace(5, 0.08, 5),
      late: midRace(30, 0.66, THIN_WHISTLE),
      ghost({ sim }, { play, wait }) {
        sim.timeTrial = true;
        lineUp(sim, 6);
        play(60, () => sim.lap === 2);
        sim.car.speed = 0;
        wait(0.7);
      },
      results: ({ sim }, run) => driveRace(sim, run, 4, 0),
      podium({ sim }, run) {
        driveRace(sim, run, 10, THIN_WHISTLE);
        // The results card is left by the tap of space that `play` makes outside the race.
        run.play(1, () => sim.phase === 'podium');
      },
      wreck(game, run) {
        // The race is lined up with its pack first, and only then turned into a time trial with no
        // power left.
        midRace(9, 0.6)(game, run);
        game.sim.timeTrial = true;
        game.sim.power = 0;
        run.wait(0.2);
      },
      heaviest({ sim }, { wait }) {
        lineUp(sim, 18);
        boostAlongRail(sim);
        wait(0.15);
      },
      thumbnail({ sim }, { play }) {
        lineUp(sim, 10, THIN_WHISTLE);
        chasePack(sim, 0.055, 0);
        sim.boostT = RACER_TUNING.boost.time;
        play(0.25);
      },
    },
    sustain({ sim }, frame) {
      // Puts the whole pack back every 15 frames and renews the boost, so the same heavy stretch
      // repeats for as long as the demo runs.
      if (frame % 15 === 0) boostAlongRail(sim);
    },
    crop: [0.065, 0.14, 0.81],
  }),
};

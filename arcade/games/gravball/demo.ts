/*
 * Sets up the moments of the game that its demo shows. The bot steers by setting the paddle's
 * target, while the moments either play on until a condition holds or write a situation straight
 * into the simulation. `skipTo` picks the level and `shoot` places the shard, in that order where
 * both are used.
 */
import { type DemoRun, defineDemo } from '../../frame/demo';
import { botTarget } from './bot';
import { GravballGame } from './game';
import type { GravballSim } from './rules/sim';
import { buildWells } from './rules/wells';

function skipTo(sim: GravballSim, setsWon: number): void {
  // Three sets is the first level at which `foresight` rises above 0, so from there on it counts
  // as already announced.
  Object.assign(sim, { setsWon, points: 520 * setsWon, saidForesight: setsWon >= 3 });
  buildWells(sim);
}

/** Puts a shot of the player's in flight. Places and speeds are in widths and heights. */
function shoot(sim: GravballSim, x: number, y: number, vx: number, vy: number): void {
  Object.assign(sim, { state: 'play', lastHitMine: true, sinceHit: 0, returns: 5 });
  Object.assign(sim.shard, { x: x * sim.w, y: y * sim.h, vx: vx * sim.w, vy: vy * sim.h, spin: 0 });
}

/** Plays a set until a return of the player's is on its way through the wells. */
function rallyIn(sim: GravballSim, { play }: DemoRun, setsWon: number): void {
  skipTo(sim, setsWon);
  // Past 0.62 of the width and last hit by the player, the shard has left the middle of the court
  // behind.
  play(60, () => sim.returns >= 3 && sim.lastHitMine && sim.shard.x > 0.62 * sim.w);
}

export const demos = {
  gravball: defineDemo(GravballGame, {
    play: ({ sim }) => sim.pointAt(botTarget(sim)),
    moments: {
      start: ({ sim }, { wait }) => wait(1, () => sim.serveTimer < 0.15),
      early: ({ sim }, { play }) =>
        play(30, () => sim.returns >= 2 && sim.shard.vx < 0 && sim.sinceHit > 0.3),
      caught({ sim, input }, { play }) {
        skipTo(sim, 4);
        // The keys stay down while the demo plays, so the game reads both a catch and a press up
        // the court.
        input.keyDown('space');
        input.keyDown('arrowright');
        play(30, () => sim.state === 'held' && sim.holdLeft < 1);
      },
      repulsor: ({ sim }, run) => rallyIn(sim, run, 6),
      heaviest: ({ sim }, run) => rallyIn(sim, run, 7),
      set({ sim }, { play }) {
        skipTo(sim, 2);
        // The house's contact line lies short of 0.95 of the width, so a shard at 0.98 is already
        // past its paddle and still moving outward.
        shoot(sim, 0.98, 0.7, 0.5, 0);
        Object.assign(sim, { myScore: 1, slingDepth: 0.7, shotPress: 0.8 });
        play(0.5);
      },
      danger({ sim }, { play }) {
        // The mirror case: 0.02 is behind the player's resting line at 0.05, and the shard moves
        // left.
        shoot(sim, 0.02, 0.8, -0.5, 0);
        play(0.55);
      },
      end({ sim }, { play }) {
        skipTo(sim, 5);
        shoot(sim, 0.02, 0.8, -0.5, 0);
        sim.houseScore = 1;
        play(1, () => sim.state === 'over');
      },
      thumbnail({ sim }, { wait }) {
        skipTo(sim, 6);
        // The paddle's centre gets the same height as the shard, 0.62, so the shot appears to come
        // off it.
        Object.assign(sim, { t: 0, started: true, whipCool: 1, press: 1, ppY: 0.62 * sim.h });
        shoot(sim, 0.24, 0.62, 0.9, 0.3);
        wait(0.38);
      },
    },
    sustain({ sim }) {
      // Starts the same shot again once the shard turns back, nears the house's end or is out of
      // play.
      if (sim.state !== 'play' || sim.shard.vx <= 0 || sim.shard.x > 0.9 * sim.w)
        shoot(sim, 0.1, 0.4, 0.6, -0.3);
    },
    crop: [0.17, 0.12, 0.83],
  }),
};

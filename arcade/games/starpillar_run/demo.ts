/*
 * Defines the game's demo: the scripted player supplies the input, and named moments bring the run
 * to a chosen situation. Most of them jump ahead with `skipTo`, which empties the course, and then
 * either play on until `approach` finds a wanted feature at a set distance or place features
 * themselves. The helpers write directly into the simulation, its shard and its course, so
 * `skipTo` has to come before anything is placed.
 */
import { type DemoRun, defineDemo } from '../../frame/demo';
import { botInput } from './bot';
import { StarpillarRunGame } from './game';
import type { StarpillarRun } from './rules/sim';
import type { Feature } from './rules/types';
import { COURSE, RULES } from './tables';

const FULL_OVERDRIVE = 534;

/** Moves the shard on to a score, on an empty floor. */
function skipTo(sim: StarpillarRun, score: number): void {
  const { shard, course, metrics } = sim;
  sim.started = true;
  // The first multiple strictly above the score: if milestones came every 10, a score of 20 would
  // give 30.
  sim.nextMark = (Math.floor(score / RULES.milestoneEvery) + 1) * RULES.milestoneEvery;
  shard.px = score * metrics.scoreUnit;
  // Emptied in place, so that other holders of the same array see it empty too.
  course.feats.length = 0;
  course.spawnX = shard.px + metrics.w;
}

/** Plays on until a feature that `wanted` accepts is `ahead` field widths away. */
function approach(
  sim: StarpillarRun,
  { play }: DemoRun,
  ahead: number,
  wanted: (feature: Feature) => boolean,
) {
  // The distance is signed: an `ahead` of -0.12 means that the feature's `x` is already 0.12 field
  // widths behind the shard. The window is 0.02 widths wide in all, so a frame must not move the
  // shard further than that, or the feature could slip through.
  const isNear = ({ x }: Feature) => Math.abs((x - sim.shard.px) / sim.metrics.w - ahead) < 0.01;
  play(300, () => sim.course.feats.some((feature) => wanted(feature) && isNear(feature)));
}

function spikeRow({ metrics }: StarpillarRun, first: number, count: number, ceil: boolean): Feature[] {
  return Array.from({ length: count }, (_, i) => {
    // The pitch counts in spike widths, so the row scales with the field.
    const x = first + i * COURSE.spikePitch * metrics.spikeW;
    return { type: 'spike', x, ceil, seen: true, grazed: false, done: false };
  });
}

/** Keeps the flow full and the generator out, and puts a portal in the shard's way. */
function addPortal(sim: StarpillarRun): void {
  const { shard, course, metrics } = sim;
  sim.flow = RULES.flowCap;
  sim.flowT = 0;
  // Ten field widths ahead is far enough that just the features placed here lie in the shard's
  // way.
  course.spawnX = shard.px + 10 * metrics.w;
  course.feats.push(
    { type: 'portal', x: shard.px + 0.3 * metrics.w, used: false },
    ...spikeRow(sim, shard.px + 0.72 * metrics.w, 3, shard.flipped),
  );
}

export const demos = {
  starpillar_run: defineDemo(StarpillarRunGame, {
    play({ sim, input }) {
      const { pressed, held } = botInput(sim);
      // `pressed` triggers a single tap, while `held` is passed on in both states, so that false
      // lets the key go.
      if (pressed) input.tap('space');
      input.hold('space', held);
    },
    moments: {
      start: (_game, { wait }) => wait(0.5),
      early: ({ sim }, run) => approach(sim, run, 0.03, ({ type }) => type === 'spike'),
      slab({ sim }, run) {
        skipTo(sim, 15);
        approach(sim, run, 0.05, ({ type }) => type === 'slab');
      },
      gap({ sim }, run) {
        skipTo(sim, 20);
        approach(sim, run, -0.12, ({ type }) => type === 'gap');
      },
      launch({ sim }, run) {
        skipTo(sim, 40);
        approach(sim, run, -0.2, ({ type }) => type === 'pad');
      },
      flipped({ sim }, run) {
        skipTo(sim, 100);
        approach(sim, run, -0.02, (feature) => feature.type === 'spike' && feature.ceil);
      },
      best({ sim }, { wait }) {
        skipTo(sim, 24.9);
        // The score of 24.9 is just past this best; in `mark` the best of 12 still lies ahead of
        // the score of 11.
        Object.assign(sim, { best: 24 });
        wait(0.2);
      },
      mark({ sim }, { wait }) {
        skipTo(sim, 11);
        Object.assign(sim, { best: 12 });
        wait(0.5);
      },
      heaviest({ sim }, { wait }) {
        skipTo(sim, FULL_OVERDRIVE);
        addPortal(sim);
        wait(0.5);
      },
      death({ sim }, { wait }) {
        skipTo(sim, 2);
        // Ends once `deathT` has passed 0.27, so the picture shows the death under way.
        wait(20, () => sim.deathT > 0.27);
      },
      thumbnail({ sim, input }, { wait }) {
        skipTo(sim, 80);
        const { shard, course, metrics } = sim;
        sim.flow = RULES.flowCap;
        // Replaces the nearer `spawnX` that `skipTo` has set, which leaves the shard with the
        // features placed below.
        course.spawnX = shard.px + 10 * metrics.w;
        course.feats.push(
          ...spikeRow(sim, shard.px + 0.42 * metrics.w, 3, false),
          { type: 'portal', x: shard.px + 0.7 * metrics.w, used: false },
          ...spikeRow(sim, shard.px + 0.8 * metrics.w, 1, true),
        );
        wait(0.1);
        // The key is not released, so it is still down when the picture is taken.
        input.keyDown('space');
        wait(0.3);
      },
    },
    sustain({ sim }, frame) {
      // Frames 30, 90, 150 and so on renew the portal and refill the flow.
      if (frame % 60 === 30) addPortal(sim);
    },
    crop: [0.1, 0.1, 0.8],
  }),
};

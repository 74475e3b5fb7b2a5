import { type DemoRun, defineDemo } from '../../frame/demo';
import { at } from '../../frame/lists';
import { playBreaker } from './bot';
import { PlanetBreakerScene } from './game';
import { activate } from './rules/powerups';
import { slotAt } from './rules/rings';
import type { PlanetBreakerSim } from './rules/sim';
import { BREAKER_POWERUPS, type PowerupId } from './tables/powerups';

function goToPlanet(sim: PlanetBreakerSim, stage: number, { play }: DemoRun): void {
  sim.stage = stage - 1;
  sim.pendingClear = true;
  play(2);
}

function give(sim: PlanetBreakerSim, wanted: PowerupId): void {
  const def = BREAKER_POWERUPS.find(({ id }) => id === wanted);
  if (def) activate(sim, def);
}

/** Breaks the bricks under the core, so that it can be hit from the paddle. */
function openBreach(sim: PlanetBreakerSim): void {
  for (const ring of sim.rings) {
    for (const offset of [-0.2, 0, 0.2])
      sim.damageBrick(ring, slotAt(ring, Math.PI / 2 + offset), 'ball', 99);
  }
}

export const demos = {
  planet_breaker: defineDemo(PlanetBreakerScene, {
    play: ({ sim }) => playBreaker(sim),
    moments: {
      early: (_game, { play }) => play(1),
      shatter({ sim }, run) {
        goToPlanet(sim, 13, run);
        sim.damageCore(sim.coreHp);
        run.wait(0.55);
      },
      heaviest({ sim }, run) {
        goToPlanet(sim, 11, run);
        sim.score = 24_000;
        for (const id of ['long_paddle', 'extra_balls', 'missiles'] as const) give(sim, id);
        run.play(2);
      },
      // The beam burns through a breach into the cracked core of the eighth planet.
      thumbnail({ sim }, run) {
        goToPlanet(sim, 8, run);
        const { cx, cy, maxR } = sim.layout;
        sim.setPaddleX(cx);
        sim.coreHp = 6;
        Object.assign(at(sim.balls, 0), { x: cx + 1.6 * maxR, y: cy + maxR, vx: -200, vy: -400 });
        give(sim, 'beam');
        openBreach(sim);
        run.wait(0.22);
      },
    },
    crop: [0.19, 0.04, 0.62],
  }),
};

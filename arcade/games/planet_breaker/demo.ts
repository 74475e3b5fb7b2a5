import { type DemoRun, defineDemo } from '../../frame/demo';
import { playBreaker } from './bot';
import { PlanetBreakerScene } from './game';
import { activate } from './powerups';
import type { PlanetBreakerSim } from './rules';
import { BREAKER_POWERUPS, type PowerupId } from './tables';

function goToPlanet(sim: PlanetBreakerSim, stage: number, { play }: DemoRun): void {
  sim.stage = stage - 1;
  sim.pendingClear = true;
  play(2);
}

function give(sim: PlanetBreakerSim, wanted: PowerupId): void {
  const def = BREAKER_POWERUPS.find(({ id }) => id === wanted);
  if (def) activate(sim, def);
}

export const demos = {
  planet_breaker: defineDemo(PlanetBreakerScene, {
    play: ({ sim }) => playBreaker(sim),
    moments: {
      early: (_game, { play }) => play(1),
      heaviest({ sim }, run) {
        goToPlanet(sim, 10, run);
        give(sim, 'missiles');
        run.play(2);
      },
      // A missile bursts among the shells of the sixth planet.
      thumbnail({ sim }, run) {
        goToPlanet(sim, 6, run);
        run.play(6);
        give(sim, 'missiles');
        run.play(10, () => sim.explosions.length > 0);
        run.play(0.08);
      },
    },
    crop: [0.2, 0.055, 0.6],
  }),
};

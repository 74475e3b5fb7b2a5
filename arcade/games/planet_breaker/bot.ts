import type { PlanetBreakerSim } from './rules/sim';

/** One frame of a player who keeps the pointer under the lowest falling ball, a little to one side. */
export function playBreaker(sim: PlanetBreakerSim): void {
  sim.launch();
  const [lowest] = sim.balls.filter(({ vy }) => vy > 0).sort((a, b) => b.y - a.y);
  if (lowest) sim.setPaddleX(lowest.x + 0.35 * sim.paddleW * Math.sin(2.3 * sim.t));
}

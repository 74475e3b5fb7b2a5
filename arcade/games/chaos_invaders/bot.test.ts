import { expect, test } from 'vitest';
import { seededRandom } from '../../frame/random';
import { describeRules } from '../../frame/testing';
import { botControls } from './bot';
import { InvadersSim } from './rules/sim';

function playFrame(sim: InvadersSim): void {
  const { move, fire } = botControls(sim);
  if (fire) sim.fire();
  sim.setMove(move);
  sim.update(1 / 60);
}

test.each([
  [390, 500],
  [1280, 690],
])('a player can beat THE GATE-MAW on a field of %i x %i', (w, h) => {
  const sim = new InvadersSim(seededRandom(1));
  sim.layout(w, h);
  while (sim.wave <= 5 && !sim.finished) playFrame(sim);
  expect(sim.finished).toBe(false);
  expect(sim.fx.drain()).toContainEqual(expect.objectContaining({ text: 'THE GATE-MAW DOWN  +500' }));
});

describeRules('a run of Chaos Invaders', {
  start: (random) => new InvadersSim(random),
  step(sim, frame) {
    // The player lets go after two minutes, and the fleet does the rest.
    if (frame < 7200) playFrame(sim);
    else sim.update(1 / 60);
    return sim.fx.drain();
  },
  isGameOver: (event) => event.t === 'cue' && event.name === 'gameOver',
});

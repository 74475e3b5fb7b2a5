/*
 * Drives the game without a person: a bot holds the keys, and named moments put the simulation
 * into chosen situations. Most moments go through startWave, then let time run for some seconds or
 * until a condition holds. They write to the simulation's fields directly, so their set-up has to
 * come before the time that they let pass.
 */
import { type DemoRun, defineDemo } from '../../frame/demo';
import { botControls } from './bot';
import { ChaosInvadersGame } from './game';
import { spawnFleet } from './rules/fleet';
import { takePowerup } from './rules/powerups';
import { nextWave, spawnWave } from './rules/waves';
import { FRONTS, WAVES_PER_FRONT } from './tables/fronts';
import { POWERUP_IDS } from './tables/kinds';
import { MUTATORS } from './tables/mutators';

const NOVA_EVERY_FRAMES = 120;

/**
 * Sets up a wave by its number. Without a mutator id, or with one that the table lacks, the wave
 * stays as spawnWave made it.
 */
function startWave({ sim }: ChaosInvadersGame, wave: number, mutatorId?: string): void {
  sim.wave = wave;
  sim.lives = 6;
  spawnWave(sim);
  const mutator = MUTATORS.find(({ id }) => id === mutatorId);
  if (!mutator) return;
  // The banner of the mutator that was drawn would name the wrong one.
  sim.fx.drain();
  sim.mutator = mutator;
  // A stash holds the bunkers from before a bunker mutator, so these go back on the field.
  sim.bunkers = sim.bunkerStash ?? sim.bunkers;
  // The number of rows depends on the mutator's cull, which is read while the fleet is built, so
  // the swap has to come first.
  spawnFleet(sim);
}

function fleetMoment(wave: number, mutatorId: string, seconds: number) {
  return (game: ChaosInvadersGame, { play }: DemoRun) => {
    startWave(game, wave, mutatorId);
    play(seconds);
  };
}

function bossMoment(wave: number) {
  return (game: ChaosInvadersGame, { play }: DemoRun) => {
    startWave(game, wave);
    play(20, () => game.sim.bossOpen);
    play(1.3);
    // A hit sets flashT to 0.12 s, so this looks for a frame in which the boss is not flashing.
    play(1, () => game.sim.boss?.flashT === 0);
  };
}

const demo = defineDemo(ChaosInvadersGame, {
  play({ sim, input }) {
    const { move, fire } = botControls(sim);
    // Both keys are written each time, so a move of 0 releases them both.
    input.hold('arrowleft', move < 0);
    input.hold('arrowright', move > 0);
    if (fire) input.tap('space');
  },
  moments: {
    early: (_, { play }) => play(10.5),
    emberfall: fleetMoment(7, 'slow_ordnance', 4),
    coldmouth: fleetMoment(16, 'carapace', 4),
    sundering: fleetMoment(21, 'carapace', 5),
    dark: fleetMoment(12, 'the_dark', 4),
    ...Object.fromEntries(FRONTS.map((_, i) => [`boss${i + 1}`, bossMoment((i + 1) * WAVES_PER_FRONT)])),
    bossDown(game, { play }) {
      startWave(game, 5);
      play(120, () => game.sim.wave > 5);
      play(0.5);
    },
    powerups(game, { wait }) {
      const { sim } = game;
      startWave(game, 42, 'slow_ordnance');
      for (const id of ['twin', 'pierce', 'shield'] as const) {
        takePowerup(sim, id);
        sim.fx.drain();
      }
      // The spacing is a sixth of the field: the first drop lies at w/6, the second at 2w/6.
      sim.drops = POWERUP_IDS.map((kind, i) => ({ kind, x: (sim.w * (i + 1)) / 6, y: 0.5 * sim.h }));
      sim.fire();
      wait(0.3);
    },
    newLap({ sim }, { wait }) {
      sim.wave = 30;
      nextWave(sim);
      wait(0.5);
    },
    end({ sim }, { wait }) {
      sim.lives = 30;
      wait(600, () => sim.finished);
    },
    heaviest(game, { wait }) {
      startWave(game, 4, 'hail');
      wait(3);
    },
    longDark: fleetMoment(26, 'hail', 3),
    // The fleet is low and in the middle, and the cannon's first shot has just struck.
    thumbnail(game, { wait }) {
      const { sim } = game;
      startWave(game, 16, 'hail');
      // The fleet's position is in cells. On a field 20 cells wide the middle is 10, so the grid
      // begins at 5.
      sim.fleetU = sim.w / sim.cell / 2 - 5;
      sim.fleetV = 6.4;
      sim.playerX = sim.w / 2 - 1.5 * sim.cell;
      sim.fire();
      wait(1, () => sim.shots.length === 0);
      sim.fire();
      wait(0.12);
    },
  },
  crop: [0.2, 0.385, 0.6],
  sustain(game, frame) {
    const { sim } = game;
    sim.lives = 3;
    // The wave restarts at frames 0, 120 and 240, and the nova goes off at 90 and 210, so each
    // fleet has 90 frames on the field before it.
    if (frame % NOVA_EVERY_FRAMES === 0) startWave(game, 4, 'hail');
    if (frame % NOVA_EVERY_FRAMES === 90) takePowerup(sim, 'nova');
  },
});

export const demos = { chaos_invaders: demo };

/*
 * Drives the game through set scenes. `play` lets a bot steer by holding and releasing keys on the
 * game's input, while the moments start stages and run until a condition on the run holds or a
 * wait is over. Bots are kept per run, and a run marked `off` is left to the moment's own steps.
 */
import { type DemoRun, defineDemo } from '../../frame/demo';
import { SlideBot } from './bot';
import { SephinSlideGame } from './game';
import { startStage } from './rules/stages';
import type { SlideRun } from './rules/state';
import { ventPhase } from './rules/terrain';
import { MOVE } from './tables/tuning';

const LONGEST_SEA = 40;
const [FLOES, DEEPS, MOLTENSEA, SINKS] = [1, 2, 3, 4];

/**
 * Keyed weakly by run, so a bot and its plan can go when the run does.
 */
const bots = new WeakMap<SlideRun, SlideBot | 'off'>();

function play({ run, input }: SephinSlideGame): void {
  const bot = bots.get(run) ?? new SlideBot(run);
  bots.set(run, bot);
  if (bot === 'off') return;
  const { steer, slide, hopHeld } = bot.next();
  input.hold('arrowleft', steer < 0);
  input.hold('arrowright', steer > 0);
  input.hold('arrowdown', slide);
  input.hold('arrowup', hopHeld);
}

/** The bot plays a sea until `reached` holds. */
function playUntil(sea: number, depth: number, reached: (run: SlideRun) => boolean) {
  return ({ run }: SephinSlideGame, demo: DemoRun) => {
    startStage(run, sea, depth);
    demo.play(LONGEST_SEA, () => reached(run));
  };
}

/** Keeps the Sephin at full slide on the first stretch of ice. */
function sustain({ run, input }: SephinSlideGame): void {
  input.keyDown('arrowdown');
  run.vx = MOVE.slideMax;
  // Going back from 1.85 to 0.1 lets the slide outlast the ice.
  if (run.x > 1.85) Object.assign(run, { x: 0.1, y: 0.64, camX: 0 });
}

const demo = defineDemo(SephinSlideGame, {
  play,
  sustain,
  moments: {
    start: (_, { wait }) => wait(0.3),
    floes: playUntil(FLOES, 3, (run) => run.x > 4.25),
    deeps: playUntil(DEEPS, 6, (run) => run.x > 2.3),
    jets(game, demo) {
      const { run } = game;
      playUntil(MOLTENSEA, 4, ({ x }) => x > 3.3)(game, demo);
      // Only the clock moves here: the Sephin stays in place until the first jet is more than 0.8
      // up.
      while (!run.lvl.vents.slice(0, 1).some((vent) => ventPhase(vent, run.t).up > 0.8)) run.t += 0.02;
      demo.wait(0.01);
    },
    plunge: playUntil(SINKS, 6, (run) => run.x > run.lvl.goalX - 0.3),
    cleared: playUntil(SINKS, 1, (run) => run.lap === 2),
    lost({ run }, { wait }) {
      startStage(run, MOLTENSEA, 2);
      run.lives = 1;
      wait(1.1);
    },
    heaviest(game, { wait }) {
      // Set before the first wait, or the bot would steer against `sustain`.
      bots.set(game.run, 'off');
      startStage(game.run, FLOES, 3);
      for (let frame = 0; frame < 160; frame++) {
        sustain(game);
        wait(0.01);
      }
    },
    thumbnail: playUntil(FLOES, 1, (run) => run.x > 2.02),
  },
  crop: [0.16, 0.14, 0.64],
});

export const demos = { sephin_slide: demo };

import { DEMO_FRAME, type DemoRun, defineDemo } from '../../frame/demo';
import { DOWN, LEFT, RIGHT, type UnitStep } from '../../frame/grid';
import { at } from '../../frame/lists';
import { playGobble } from './bot';
import { MudginGobbleGame } from './game';
import { tileOf } from './rules/mover';
import { dropPie, eatSporecap } from './rules/pickups';
import type { GobbleSim } from './rules/sim';
import type { Glut } from './rules/types';

/** The benchmark's cycle, in frames: a fright in which a Glut is gobbled every so often. */
const CYCLE = { length: 180, gobbleEvery: 30 } as const;

/** Plays the start of a level with every Glut let out early and the sporecaps left alone. */
function playInto(sim: GobbleSim, level: number, seconds: number, { play }: DemoRun): void {
  sim.startLevel(level, 0);
  sim.score = 2600 * (level - 1);
  sim.extraLifeGiven = true;
  for (const [n, glut] of sim.gluts.entries()) glut.denT = 0.6 * n;
  const caps = [...sim.caps];
  sim.caps.clear();
  play(seconds);
  play(5, () => sim.phase === 'play');
  for (const cap of caps) sim.caps.add(cap);
  play(DEMO_FRAME);
}

function place(glut: Glut, tx: number, ty: number, dir: UnitStep): void {
  Object.assign(glut, { state: 'active', tx, ty, dir, prog: 0, moving: true });
}

function dropOnMudgin({ pl }: GobbleSim, glut: Glut): void {
  Object.assign(glut, pl, { state: 'active', moving: true });
}

export const demos = {
  mudgin_gobble: defineDemo(MudginGobbleGame, {
    play: ({ sim }) => playGobble(sim),
    moments: {
      early: (_game, { wait }) => wait(0.3),
      middle({ sim }, run) {
        playInto(sim, 3, 9, run);
        dropPie(sim);
        run.play(0.2);
      },
      fright({ sim }, run) {
        playInto(sim, 2, 5, run);
        eatSporecap(sim, tileOf(sim.pl));
        run.play(0.25);
      },
      blinking({ sim }, run) {
        playInto(sim, 4, 5, run);
        eatSporecap(sim, tileOf(sim.pl));
        sim.frightT = 1.9;
        run.wait(0.58);
      },
      late: ({ sim }, run) => playInto(sim, 10, 4.5, run),
      heaviest({ sim }, run) {
        playInto(sim, 5, 3, run);
        eatSporecap(sim, tileOf(sim.pl));
        for (const glut of sim.gluts) {
          run.wait(2, () => sim.freezeT <= 0);
          run.wait(0.25);
          if (glut.fright) dropOnMudgin(sim, glut);
          run.wait(0.1);
        }
      },
      clear({ sim }, run) {
        playInto(sim, 1, 3, run);
        sim.grubs.clear();
        sim.caps.clear();
        run.wait(0.35);
      },
      squashed({ sim }, run) {
        playInto(sim, 2, 4, run);
        run.wait(60, () => sim.phase === 'dying');
        run.wait(0.5);
      },
      // Along the foot of The Bog towards a sporecap, with three Gluts closing in.
      thumbnail({ sim }, { wait }) {
        sim.setPhase('play');
        sim.steer(LEFT);
        wait(1.25);
        place(at(sim.gluts, 0), 7, 13, LEFT);
        place(at(sim.gluts, 1), 4, 11, RIGHT);
        place(at(sim.gluts, 2), 1, 9, DOWN);
        sim.pieAt = { x: 7, y: 9 };
        sim.pieT = 9;
        wait(0.07);
      },
    },
    sustain({ sim }, frame) {
      const inCycle = frame % CYCLE.length;
      if (inCycle === 0) {
        sim.startLevel(5);
        sim.setPhase('play');
        eatSporecap(sim, tileOf(sim.pl));
      }
      const glut = sim.gluts[inCycle / CYCLE.gobbleEvery - 1];
      if (glut?.fright) dropOnMudgin(sim, glut);
    },
    crop: [0.075, 0.57, 0.42],
  }),
};

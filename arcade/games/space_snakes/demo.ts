import { type DemoRun, defineDemo } from '../../frame/demo';
import { type Cell, DIRECTION_KEYS, LEFT } from '../../frame/grid';
import { playSnakes } from './bot';
import { SpaceSnakesGame } from './game';
import { stepFrom } from './rules/cells';
import { clearSector, loadSector } from './rules/ladder';
import { offerCargo, spawnBonus } from './rules/placement';
import type { SnakesSim } from './rules/sim';
import { BRAKE, PACE, POD, WORMHOLE } from './tables/tuning';

/** The benchmark's cycle, in frames: full speed, then a wreck that is undone before the run is over. */
const CYCLE = { length: 180, wreckAt: 125 } as const;

/** Plays a sector until nine of its energy cells are gone, with a pod and cargo on the board. */
function playInto(sim: SnakesSim, sector: number, { play }: DemoRun): void {
  loadSector(sim, sector);
  sim.score = 1400 * sector;
  sim.grow(5);
  play(60, () => sim.sectorPellets === 9 || sim.ending);
  spawnBonus(sim);
  offerCargo(sim);
}

/** The body behind a head, laid out by the keys W, A, S and D. */
function windingBody(head: Cell, keys: string): Cell[] {
  const body = [head];
  for (const key of keys) body.push(stepFrom(body.at(-1) ?? head, DIRECTION_KEYS.get(key) ?? LEFT));
  return body;
}

function runHot(sim: SnakesSim): void {
  sim.stepMs = PACE.fastest;
  sim.floorMs = PACE.fastest;
  sim.surges = 2;
  sim.graces = BRAKE.graces;
  sim.startWormhole(WORMHOLE.steps);
}

export const demos = {
  space_snakes: defineDemo(SpaceSnakesGame, {
    play: ({ sim }) => playSnakes(sim),
    moments: {
      early: (_game, { wait }) => wait(0.3),
      sector({ sim }, { wait }) {
        loadSector(sim, 4);
        clearSector(sim);
        wait(0.3);
      },
      vent({ sim }, run) {
        playInto(sim, 3, run);
        if (sim.cargo) sim.cargo.held = true;
        sim.vent();
        run.play(0.15);
      },
      brake({ sim }, run) {
        playInto(sim, 6, run);
        run.wait(5, () => sim.braking === 3);
      },
      heaviest({ sim }, run) {
        playInto(sim, 16, run);
        runHot(sim);
        run.play(0.3);
      },
      wreck({ sim }, run) {
        playInto(sim, 7, run);
        run.wait(10, () => sim.dead);
        run.wait(0.35);
      },
      // A winding serpent between the pillars of The Gates, two cells short of an energy cell.
      thumbnail({ sim }, { wait }) {
        loadSector(sim, 3);
        sim.snake = windingBody({ x: 12, y: 7 }, 'awwaasssaaaasaa');
        sim.food = { x: 14, y: 7 };
        sim.bonus = { x: 13, y: 10, type: 'plasma', ttl: POD.ttl };
        sim.drones = [{ x: 14, y: 4, dx: -1, dy: 0 }];
        sim.debris = [{ x: 5, y: 5 }];
        wait(0.1);
      },
    },
    sustain({ sim }, frame) {
      runHot(sim);
      sim.sectorPellets = 0;
      if (frame % CYCLE.length === CYCLE.wreckAt) sim.die(sim.head);
      if (frame % CYCLE.length === 0) Object.assign(sim, { ending: false, dead: false, deathCell: null });
    },
    crop: [0.15, 0.24, 0.54],
  }),
};

import { type DemoRun, defineDemo } from '../../frame/demo';
import { at } from '../../frame/lists';
import { pick, seededRandom } from '../../frame/random';
import { botMove } from './bot';
import { ExogloveGame } from './game';
import type { BossState, EnemyKindId } from './rules/bodies';
import { generateFloor } from './rules/descent';
import { cellCenter, distanceToCell } from './rules/floors/grid';
import { spawnEnemy } from './rules/foes/spawners';
import { crawlerPoint } from './rules/geometry';
import { takeMod } from './rules/pickups';
import type { ExoRun } from './rules/state';
import type { CrawlerId } from './tables/crawlers';

const KINDS: readonly EnemyKindId[] = ['rat', 'crawler', 'hulk', 'sentry', 'tick', 'snatcher', 'borer'];

function play(game: ExogloveGame): void {
  const { input, controls } = game;
  if (!game.play) {
    input.tap('enter');
    return;
  }
  const { move, aim, firing, pressed } = botMove(game.play.sim.run);
  const slack = 0.2 * Math.hypot(move.x, move.y);
  input.hold('a', move.x < -slack);
  input.hold('d', move.x > slack);
  input.hold('w', move.y < -slack);
  input.hold('s', move.y > slack);
  input.hold('space', firing);
  controls.aim = aim;
  for (const key of pressed) input.tap(key);
}

function startOn(game: ExogloveGame, classId: CrawlerId, floor: number, seed = floor): ExoRun {
  game.jackIn(classId, seededRandom(seed));
  if (!game.play) throw new Error('The run did not start.');
  const { run } = game.play.sim;
  Object.assign(run, { floor, score: 340 * (floor - 1) });
  generateFloor(run);
  return run;
}

/** Brings the floor up to `count` enemies of all kinds, a few tiles from the crawler. */
function crowd(run: ExoRun, count: number): void {
  const near = run.level.open.filter((cell) => Math.abs(distanceToCell(run.px, run.py, cell) - 4.5) < 2.5);
  while (run.enemies.length < count) {
    const { cx, cy } = pick(near, run.random);
    spawnEnemy(run, at(KINDS, run.enemies.length % KINDS.length), cellCenter(cx, cy));
  }
}

function bossMoment(classId: CrawlerId, floor: number, state: BossState, seconds: number) {
  return (game: ExogloveGame, { play }: DemoRun) => {
    const run = startOn(game, classId, floor);
    if (run.boss) Object.assign(run.boss, { hp: 999, maxHp: 999 });
    play(40, () => run.boss?.state === state);
    play(seconds);
  };
}

function keepHeavy(run: ExoRun): void {
  Object.assign(run, { hull: run.maxHull, exitActive: false, floorTime: 60 });
  for (const spawner of run.spawners) spawner.hp = 6;
  // Veterans that are replaced as they die would bury the floor in loot.
  run.pickups.splice(16);
  crowd(run, 17);
}

export const demos = {
  exoglove: defineDemo(ExogloveGame, {
    play,
    moments: {
      select: (_game, { wait }) => wait(0.5),
      early(game, { play }) {
        startOn(game, 'sephir', 1);
        play(2.5);
      },
      enemies(game, { wait }) {
        const run = startOn(game, 'trob', 3);
        Object.assign(run, { keysHeld: 1, cellsHeld: 2, shield: 30 });
        crowd(run, 14);
        game.input.tap('q');
        wait(0.3);
      },
      hulkPrime: bossMoment('sephir', 5, 'tele', 0.4),
      shop(game, { wait }) {
        const run = startOn(game, 'gob', 6);
        Object.assign(run, { px: 11.5, py: 6.5 });
        wait(0.3);
      },
      overseer: bossMoment('trob', 10, 'volley', 0.8),
      drillhead: bossMoment('gob', 15, 'up', 0.7),
      heaviest(game, { play }) {
        const run = startOn(game, 'gob', 14);
        for (let i = 0; i < 4; i++) takeMod(run, 'hairtrigger', crawlerPoint(run));
        keepHeavy(run);
        play(2.5);
        keepHeavy(run);
        Object.assign(run.daemon ?? {}, { x: run.px + 3, y: run.py - 2 });
        play(0.1);
      },
      end(game, { wait }) {
        const run = startOn(game, 'sephir', 8);
        crowd(run, 10);
        wait(60, () => run.dead);
      },
      thumbnail(game, { play }) {
        const run = startOn(game, 'gob', 5);
        Object.assign(run, { px: 8.5, py: 8.5 });
        Object.assign(run.boss ?? {}, { x: 13.5, y: 7.5, stateT: 0, addT: 9 });
        crowd(run, 9);
        play(0.3);
      },
    },
    sustain(game, frame) {
      if (!game.play) return;
      keepHeavy(game.play.sim.run);
      // The scripted player discharges a cell as soon as it holds one in such a crowd.
      if (frame % 120 === 60) game.play.sim.run.cellsHeld = 1;
    },
    crop: [0.28, 0.32, 0.36],
  }),
};

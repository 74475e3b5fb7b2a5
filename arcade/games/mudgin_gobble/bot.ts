import { type Cell, type UnitStep, UP } from '../../frame/grid';
import { at } from '../../frame/lists';
import { canGo, isReverse, opposite, tileOf } from './rules/mover';
import type { GobbleSim } from './rules/sim';
import { MAZE_DIRS } from './tables/board';
import { glutBaseSpeed, mudginSpeed } from './tables/tuning';

/** Steps by which the Mudgin wants to be ahead of every Glut. */
const LEAD = 0.7;
/** A route that is safe for this many steps is no trap. */
const ESCAPE_DEPTH = 7;
/** Seconds before the end of a fright from which the Gluts count as dangerous again. */
const FRIGHT_MARGIN = 1.2;
const NO_PELLET = 999;

/** Whether the Mudgin is on a tile before any Glut, if it needs `steps` to get there. */
type SafetyCheck = (tile: Cell, steps: number) => boolean;

interface Route {
  readonly dir: UnitStep;
  /** Steps to the nearest pellet. */
  readonly pellet: number;
  /** Steps for which it stays ahead of the Gluts, up to `ESCAPE_DEPTH`. A sporecap is as good as an escape. */
  readonly depth: number;
}

/** Swipes towards the nearest pellet over tiles that the Mudgin reaches before any Glut. */
export function playGobble(sim: GobbleSim): void {
  if (sim.phase !== 'play') return;
  const [best] = routes(sim, safetyCheck(sim)).sort((a, b) => b.depth - a.depth || a.pellet - b.pellet);
  if (best) sim.steer(best.dir);
}

function safetyCheck({ board, gluts, frightT, level }: GobbleSim): SafetyCheck {
  const glutSteps = new Float64Array(board.cols * board.rows).fill(Number.POSITIVE_INFINITY);
  const spread = (tile: Cell, dir: UnitStep, steps: number) => {
    const index = board.idx(tile.x, tile.y);
    glutSteps[index] = Math.min(steps, at(glutSteps, index));
    if (steps > ESCAPE_DEPTH + LEAD) return;
    for (const turn of MAZE_DIRS) {
      if (isReverse(turn, dir) || !board.walkable(tile.x + turn.x, tile.y + turn.y)) continue;
      spread(board.ahead(tile, turn, 1), turn, steps + 1);
    }
  };
  for (const glut of gluts) {
    if (glut.state === 'den' || glut.state === 'reel' || (glut.fright && frightT > FRIGHT_MARGIN)) continue;
    if (glut.state === 'exit') spread(board.ahead(board.door, UP, 1), UP, 0);
    else spread(board.ahead(tileOf(glut), glut.dir, 1), glut.dir, 1 - glut.prog);
    glutSteps[board.idx(glut.tx, glut.ty)] = 0;
  }
  const pace = glutBaseSpeed(level) / mudginSpeed(level);
  return ({ x, y }, steps) => steps * pace + LEAD < at(glutSteps, board.idx(x, y));
}

/** Between two tiles the choice is a way on from the next tile, or turning back at once. */
function routes(sim: GobbleSim, isSafe: SafetyCheck): Route[] {
  const { board, pl } = sim;
  const here = tileOf(pl);
  const follow = (dir: UnitStep, from: Cell, steps: number) => explore(sim, isSafe, dir, from, steps);
  if (!pl.moving) return MAZE_DIRS.filter((dir) => canGo(board, pl, dir)).map((dir) => follow(dir, here, 1));

  const next = board.ahead(here, pl.dir, 1);
  const back = follow(opposite(pl.dir), next, pl.prog);
  if (!isSafe(next, 1 - pl.prog)) return [back];
  const eatsNext = sim.hasPellet(board.idx(next.x, next.y));
  const onward = MAZE_DIRS.filter((dir) => dir !== back.dir && board.walkable(next.x + dir.x, next.y + dir.y))
    .map((dir) => follow(dir, next, 2 - pl.prog))
    .map((route) => (eatsNext ? { ...route, pellet: route.pellet - NO_PELLET } : route));
  return [...onward, back];
}

/** Breadth first from the neighbour of `from` along `dir`, which is `firstSteps` away. */
function explore(sim: GobbleSim, isSafe: SafetyCheck, dir: UnitStep, from: Cell, firstSteps: number): Route {
  const { board } = sim;
  const seen = new Set([board.idx(from.x, from.y)]);
  const queue = [{ tile: board.ahead(from, dir, 1), steps: firstSteps }];
  let [pellet, depth] = [NO_PELLET, 0];
  for (const { tile, steps } of queue) {
    const index = board.idx(tile.x, tile.y);
    if (seen.has(index) || !board.walkable(tile.x, tile.y) || !isSafe(tile, steps)) continue;
    seen.add(index);
    depth = Math.max(depth, Math.min(steps, ESCAPE_DEPTH));
    if (sim.caps.has(index)) depth = ESCAPE_DEPTH;
    if (sim.hasPellet(index)) pellet = Math.min(pellet, steps);
    if (depth === ESCAPE_DEPTH && pellet < NO_PELLET) break;
    for (const step of MAZE_DIRS) queue.push({ tile: board.ahead(tile, step, 1), steps: steps + 1 });
  }
  return { dir, pellet, depth };
}

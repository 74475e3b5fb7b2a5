import { type Cell, LEFT, RIGHT, type UnitStep, UP } from '../../../frame/grid';
import { at } from '../../../frame/lists';
import { countDown } from '../../../frame/maths';
import { pick } from '../../../frame/random';
import { MAZE_DIRS, type MazeBoard } from '../tables/board';
import { type ChaseContext, rosterFor } from '../tables/roster';
import { GLUT_SPEEDS, glutBaseSpeed, MUDGIN_TUNING, releaseScale, scatterTime } from '../tables/tuning';
import { canGo, isReverse, opposite, restingAt, reverse, tileOf, walk } from './mover';
import type { GobbleState } from './state';
import type { Glut } from './types';

export function glutsInDen({ den, denSlots, spawn }: MazeBoard, level: number): Glut[] {
  return rosterFor(level).map((spec, n) => ({
    ...restingAt({ x: at(denSlots, n % denSlots.length), y: den.y }, UP),
    spec,
    state: 'den',
    fright: false,
    denT: spec.release * releaseScale(level),
    wander: spawn,
    wanderT: 0,
    alertT: 0,
    wasAlert: false,
  }));
}

/** Counts down the fright, or else the scatter or chase spell. */
export function tickModes(state: GobbleState, dt: number): void {
  if (state.frightT > 0) {
    state.frightT -= dt;
    if (state.frightT <= 0) endFright(state);
    return;
  }
  state.modeT += dt;
  if (state.modeT < (state.scatter ? scatterTime(state.level) : MUDGIN_TUNING.chaseT)) return;
  state.modeT = 0;
  state.scatter = !state.scatter;
  for (const glut of state.gluts) if (glut.state === 'active') reverse(state.board, glut);
}

export function endFright(state: GobbleState): void {
  state.frightT = 0;
  state.frightMax = 0;
  state.capTargets = 0;
  for (const glut of state.gluts) glut.fright = false;
}

export function moveGluts(state: GobbleState, dt: number): void {
  for (const glut of state.gluts) {
    glut.alertT = countDown(glut.alertT, dt);
    if (glut.state === 'den') {
      waitInDen(state, glut, dt);
      continue;
    }
    if (glut.state === 'active') roam(state, glut, dt);
    walk(state.board, glut, glutSpeed(state, glut) * dt, () => atGlutCenter(state, glut));
  }
}

function waitInDen(state: GobbleState, glut: Glut, dt: number): void {
  glut.denT -= dt;
  if (glut.denT > 0) return;
  glut.state = 'exit';
  glut.moving = true;
  atGlutCenter(state, glut);
  state.events.push({ kind: 'released' });
}

function roam({ board, random }: GobbleState, glut: Glut, dt: number): void {
  glut.wanderT -= dt;
  if (glut.wanderT > 0) return;
  glut.wander = pick(board.openTiles, random);
  glut.wanderT = MUDGIN_TUNING.roamT;
}

export function glutSpeed({ board, level }: GobbleState, glut: Glut): number {
  if (glut.state === 'reel' || glut.state === 'exit') return GLUT_SPEEDS[glut.state];
  if (glut.fright) return GLUT_SPEEDS.fright;
  return glutBaseSpeed(level) * (board.slowLane(glut.tx, glut.ty) ? GLUT_SPEEDS.tunnelMult : 1);
}

function atGlutCenter(state: GobbleState, glut: Glut): void {
  const { door, den } = state.board;
  if (glut.state === 'reel') {
    reelHome(state.board, glut);
  } else if (glut.state === 'exit' && (glut.ty === den.y || glut.ty === door.y)) {
    const sideways = glut.tx < door.x ? RIGHT : LEFT;
    glut.dir = glut.tx === door.x ? UP : sideways;
  } else {
    glut.state = 'active';
    glut.dir = chooseDir(state, glut);
  }
}

function reelHome(board: MazeBoard, glut: Glut): void {
  if (glut.tx === board.den.x && glut.ty === board.den.y) {
    glut.state = 'den';
    glut.moving = false;
    glut.denT = MUDGIN_TUNING.recoverT;
    return;
  }
  const options = MAZE_DIRS.filter((dir) => canGo(board, glut, dir, true));
  glut.dir = cheapestDir(board, glut, options, ({ x, y }) => at(board.reelField, board.idx(x, y)));
}

/** A Glut turns back only in a dead end. */
export function chooseDir(state: GobbleState, glut: Glut): UnitStep {
  const { board } = state;
  const options = MAZE_DIRS.filter((dir) => !isReverse(dir, glut.dir) && canGo(board, glut, dir));
  if (options.length === 0) return opposite(glut.dir);
  if (glut.fright) return pick(options, state.random);
  const target = targetFor(state, glut);
  return cheapestDir(board, glut, options, ({ x, y }) => board.dist2(x, y, target.x, target.y));
}

function cheapestDir(
  board: MazeBoard,
  glut: Glut,
  options: readonly UnitStep[],
  costOf: (neighbour: Cell) => number,
): UnitStep {
  const costs = options.map((dir) => costOf(board.ahead(tileOf(glut), dir, 1)));
  return options[costs.indexOf(Math.min(...costs))] ?? glut.dir;
}

export function targetFor(state: GobbleState, glut: Glut): Cell {
  if (state.scatter) {
    glut.wasAlert = false;
    return glut.spec.corner;
  }
  const context = aiCtx(state);
  setAlert(state, glut, glut.spec.alert?.(context, glut) ?? false);
  return glut.spec.target(context, glut);
}

function aiCtx({ board, pl, face, gluts }: GobbleState): ChaseContext {
  const leader = gluts.find((glut) => glut.state === 'active') ?? pl;
  return { board, player: tileOf(pl), facing: face, leader: tileOf(leader) };
}

function setAlert(state: GobbleState, glut: Glut, alerted: boolean): void {
  if (alerted && !glut.wasAlert) {
    glut.alertT = MUDGIN_TUNING.alertT;
    state.events.push({ kind: 'alert', at: tileOf(glut), sash: glut.spec.sash });
  }
  glut.wasAlert = alerted;
}

/*
 * Plays the game by itself, deciding anew on each call without keeping anything between calls. A
 * move is put together from two independent parts: a goal cell with the first step of the way
 * there, and the nearest visible foe to aim at. Walking rests on searches over the grid that count
 * steps outward from one cell, once from the crawler to compare goals and once from the chosen
 * goal to pick the next step.
 */
import { UNREACHED } from '../../frame/grid';
import { distance, type Point } from '../../frame/maths';
import {
  cellCenter,
  cellKey,
  distanceToCell,
  type GridCell,
  isWall,
  least,
  NEIGHBOURS,
  stepsFrom,
} from './rules/floors/grid';
import { exposedBoss } from './rules/foes/boss';
import { isTarget } from './rules/foes/enemyKinds';
import { angleFromCrawler, blocked, distanceToCrawler, hasLineOfSight } from './rules/geometry';
import type { ExoControls } from './rules/sim';
import type { ExoRun } from './rules/state';
import type { PickupKind } from './tables/shop';
import { EXO_TUNING } from './tables/tuning';

/** A scripted player. It looks at the run and gives only what a thumb could. */

export interface BotMove extends ExoControls {
  readonly pressed: ReadonlySet<string>;
}

const NO_MOVE: Point = { x: 0, y: 0 };
const BOSS_DISTANCE = 4.5;
const PUNCH_DISTANCE = 1.3;
const CROWD = 8;

function crawlerCell(run: ExoRun): GridCell {
  return { cx: Math.floor(run.px), cy: Math.floor(run.py) };
}

/** Doors count as open for a crawler that needs to pass one and holds a keycard. */
function stepsTo(run: ExoRun, goal: GridCell): Int32Array {
  // Without this a locked exit would seem out of reach even with the keycard in hand, and the bot
  // would never walk up to the door.
  const opensDoors = run.level.exitLocked && run.keysHeld > 0;
  return stepsFrom(goal, (cx, cy) => !(opensDoors ? isWall(run.level.walls, cx, cy) : blocked(run, cx, cy)));
}

function walkingDistances(run: ExoRun, from: GridCell): (cell: GridCell) => number {
  const steps = stepsTo(run, from);
  return ({ cx, cy }) => {
    const count = steps[cellKey(cx, cy)] ?? UNREACHED;
    // Cells that can't be reached count as infinitely far, so that the marker value is never
    // compared as if it were a distance.
    return count === UNREACHED ? Number.POSITIVE_INFINITY : count;
  };
}

function chooseGoal(run: ExoRun): GridCell {
  const walkTo = walkingDistances(run, crawlerCell(run));
  const nearest = (kind: PickupKind) =>
    least(
      run.pickups.filter((pickup) => pickup.kind === kind),
      walkTo,
    );
  // Food is worth a detour when its whole healing fits: if it healed 25 of a hull of 100, from 75
  // downwards.
  const food = run.hull <= run.maxHull - EXO_TUNING.foodHeal ? nearest('food') : undefined;
  const { boss, level } = run;
  if (food) return food;
  if (boss) {
    const offRange = (cell: GridCell) => Math.abs(distanceToCell(boss.x, boss.y, cell) - BOSS_DISTANCE);
    // Being one cell off the preferred range weighs as much as three steps. A cell 6.5 from the
    // boss is 2 off and costs 6, so one at exactly 4.5 wins if it is fewer than 6 steps farther
    // away.
    return least(level.open, (cell) => 3 * offRange(cell) + walkTo(cell)) ?? level.start;
  }
  // An infinite distance means that a door is in the way, so a key comes first. Once one is held,
  // stepsTo looks through the doors and this turns to mods and then the exit.
  const key = Number.isFinite(walkTo(level.exit)) ? undefined : nearest('key');
  return key ?? nearest('mod') ?? level.exit;
}

function walkTowards(run: ExoRun, goal: GridCell): Point {
  const here = crawlerCell(run);
  // The crawler's own cell is among the choices: at the goal it has zero steps and wins, and the
  // bot settles at its centre.
  const choices = [here, ...NEIGHBOURS.map(({ x, y }) => ({ cx: here.cx + x, cy: here.cy + y }))];
  const next = least(choices, walkingDistances(run, goal)) ?? here;
  if (distanceToCell(run.px, run.py, next) < 0.1) return NO_MOVE;
  // Heads for the centre of the next cell, not straight for the goal. The vector is not of unit
  // length.
  return { x: next.cx + 0.5 - run.px, y: next.cy + 0.5 - run.py };
}

function wouldShootFood(run: ExoRun, foe: Point): boolean {
  const range = distanceToCrawler(run, foe);
  return run.pickups.some(({ kind, cx, cy }) => {
    const food = cellCenter(cx, cy);
    // Food counts as in the way when the detour through it is less than 0.4 longer than the direct
    // line. For a foe 6 away and food halfway, 1 to the side gives 6.32 and holds fire, while 1.2
    // gives 6.46 and does not.
    return kind === 'food' && distanceToCrawler(run, food) + distance(food, foe) < range + 0.4;
  });
}

function nearestFoe(run: ExoRun): Point | undefined {
  const boss = exposedBoss(run);
  const foes = [
    ...run.enemies.filter(isTarget),
    ...run.spawners.map(({ cx, cy }) => cellCenter(cx, cy)),
    ...(boss ? [boss] : []),
  ];
  // Filtering comes before the choice, or a nearer foe behind a wall would hide one that can be
  // shot.
  const inSight = foes.filter(({ x, y }) => hasLineOfSight(run, run.px, run.py, x, y));
  return least(inSight, (foe) => distanceToCrawler(run, foe));
}

export function botMove(run: ExoRun): BotMove {
  const move = walkTowards(run, chooseGoal(run));
  const foe = nearestFoe(run);
  const pressed = new Set<string>();
  if (run.cellsHeld > 0 && run.enemies.length >= CROWD) pressed.add('e');
  // With no foe in sight it faces the way it walks; standing still gives an angle of 0.
  if (!foe) return { move, aim: Math.atan2(move.y, move.x), firing: false, pressed };
  // Comparing identity rules out spawners, whose points are newly made in nearestFoe, so they are
  // shot at but not punched.
  if (run.enemies.some((enemy) => enemy === foe) && distanceToCrawler(run, foe) < PUNCH_DISTANCE)
    pressed.add('shift');
  return { move, aim: angleFromCrawler(run, foe), firing: !wouldShootFood(run, foe), pressed };
}

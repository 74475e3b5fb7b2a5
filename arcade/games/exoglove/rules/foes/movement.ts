import { DOWN, LEFT, RIGHT, UP } from '../../../../frame/grid';
import { at } from '../../../../frame/lists';
import { distance } from '../../../../frame/maths';
import { enemySpeedFactor } from '../../tables/depth';
import { EXO_TUNING as T } from '../../tables/tuning';
import type { Body, ExoEnemy } from '../bodies';
import { cellKey, cellOfKey } from '../floors/grid';
import { blocked, blockedAt, distanceToCrawler, nearOpen, pushBody } from '../geometry';
import type { ExoRun } from '../state';
import { ENEMY_KINDS, isShootable } from './enemyKinds';

/** Nearer than this an enemy goes straight for the crawler. */
const DIRECT_CHASE_RANGE = 1.6;
/** Bodies may overlap by a tenth before they push each other apart. */
const SEPARATION = 0.9;
const SURFACING_RANGE = 3;
const STEPS_OUT_AND_BACK = [
  [RIGHT, LEFT],
  [LEFT, RIGHT],
  [DOWN, UP],
  [UP, DOWN],
] as const;

/** Gives every cell its first step on a shortest path to the crawler. */
export function computeFlow(run: ExoRun): void {
  const origin = cellKey(Math.floor(run.px), Math.floor(run.py));
  if (run.flowKey === origin) return;
  run.flowKey = origin;
  run.flow.clear();
  if (blockedAt(run, run.px, run.py)) return;
  const queue = [origin];
  for (const key of queue) {
    const { cx, cy } = cellOfKey(key);
    for (const [out, back] of STEPS_OUT_AND_BACK) {
      const next = cellKey(cx + out.x, cy + out.y);
      if (next === origin || run.flow.has(next) || blocked(run, cx + out.x, cy + out.y)) continue;
      run.flow.set(next, back);
      queue.push(next);
    }
  }
}

/** Walks the enemy towards a point for `seconds` at its present speed. */
export function enemySeek(run: ExoRun, enemy: ExoEnemy, x: number, y: number, seconds: number): void {
  const kind = ENEMY_KINDS[enemy.kind];
  const slowed = enemy.slowT > 0 ? 1 - enemy.slowAmt : 1;
  const speed = kind.speed * enemySpeedFactor(run.floor) * slowed * (enemy.veteran ? T.vetSpeedMult : 1);
  pushBody(run, enemy, Math.atan2(y - enemy.y, x - enemy.x), speed * seconds, kind.r);
}

export function enemySeekPlayer(run: ExoRun, enemy: ExoEnemy, seconds: number): void {
  const cx = Math.floor(enemy.x);
  const cy = Math.floor(enemy.y);
  const step = distanceToCrawler(run, enemy) < DIRECT_CHASE_RANGE ? undefined : run.flow.get(cellKey(cx, cy));
  if (step) enemySeek(run, enemy, cx + step.x + 0.5, cy + step.y + 0.5, seconds);
  else enemySeek(run, enemy, run.px, run.py, seconds);
}

/** For burrowers, which can come up anywhere. */
export function leaveWall(run: ExoRun, body: Body): void {
  if (blockedAt(run, body.x, body.y)) Object.assign(body, nearOpen(run, body.x, body.y, SURFACING_RANGE));
}

function pushApart(run: ExoRun, a: ExoEnemy, b: ExoEnemy): void {
  const radiusA = ENEMY_KINDS[a.kind].r;
  const radiusB = ENEMY_KINDS[b.kind].r;
  const gap = distance(a, b);
  const overlap = SEPARATION * (radiusA + radiusB) - gap;
  if (gap <= 0.001 || overlap <= 0) return;
  const angle = Math.atan2(b.y - a.y, b.x - a.x);
  pushBody(run, a, angle + Math.PI, overlap / 2, radiusA);
  pushBody(run, b, angle, overlap / 2, radiusB);
}

export function separate(run: ExoRun): void {
  const bodies = run.enemies.filter(isShootable);
  for (let i = 0; i < bodies.length; i++) {
    for (let j = i + 1; j < bodies.length; j++) pushApart(run, at(bodies, i), at(bodies, j));
  }
}

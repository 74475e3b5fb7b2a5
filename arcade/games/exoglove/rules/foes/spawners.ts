import type { Point } from '../../../../frame/maths';
import { pick } from '../../../../frame/random';
import { EXO_COLORS } from '../../tables/colors';
import { spawnInterval, veteranChance } from '../../tables/depth';
import { EXO_TUNING as T } from '../../tables/tuning';
import type { EnemyKindId, ExoEnemy } from '../bodies';
import { msg, poof } from '../feedback';
import { cellCenter, distanceToCell } from '../floors/grid';
import type { ExoRun } from '../state';
import { makeEnemy } from './enemyKinds';

const SNATCHER_MIN_DISTANCE = 8;

export function hasRoomForEnemy(run: ExoRun): boolean {
  return run.enemies.length < T.aliveCap;
}

export function spawnEnemy(run: ExoRun, kind: EnemyKindId, { x, y }: Point): ExoEnemy {
  const enemy = makeEnemy(kind, x, y, run.random() < veteranChance(run.floor), run.random);
  run.enemies.push(enemy);
  return enemy;
}

export function updateSpawners(run: ExoRun, dt: number): void {
  for (const spawner of run.spawners) {
    spawner.timer -= dt;
    spawner.hitT -= dt;
    spawner.provokeCd -= dt;
    if (spawner.timer > 0 || !hasRoomForEnemy(run)) continue;
    spawner.timer = spawnInterval(run.floor);
    const enemy = spawnEnemy(run, spawner.kind, cellCenter(spawner.cx, spawner.cy));
    if (!enemy.veteran) continue;
    poof(run, enemy, EXO_COLORS.veteran, 10);
    msg(run, 'A VETERAN CAME THROUGH');
  }
}

/** A snatcher comes however many enemies are alive, but only while the floor has a pickup. */
export function maybeSpawnSnatcher(run: ExoRun): void {
  const [due] = run.snatchQueue;
  if (due === undefined || run.floorTime < due || run.pickups.length === 0) return;
  run.snatchQueue.shift();
  const { open } = run.level;
  const far = open.filter((cell) => distanceToCell(run.px, run.py, cell) > SNATCHER_MIN_DISTANCE);
  const { cx, cy } = pick(far.length > 0 ? far : open.slice(0, 1), run.random);
  spawnEnemy(run, 'snatcher', cellCenter(cx, cy));
  msg(run, 'SNATCHER ON THE FLOOR');
}

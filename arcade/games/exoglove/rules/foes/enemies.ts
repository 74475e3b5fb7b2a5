import { retain } from '../../../../frame/lists';
import type { Point } from '../../../../frame/maths';
import { EXO_COLORS } from '../../tables/colors';
import { EXO_TUNING as T, TRAIL_SECONDS } from '../../tables/tuning';
import { blastEnemies } from '../combat/kills';
import { contactPlayer, damagePlayer, knockPlayerFrom } from '../crawler';
import { addDecal, cueAt, msg, poof, shake } from '../feedback';
import { distanceToCrawler } from '../geometry';
import type { ExoRun } from '../state';
import { spawnEBolt } from './enemyBolts';
import { ENEMY_KINDS, type EnemyContext, isAlive } from './enemyKinds';
import { computeFlow, enemySeek, enemySeekPlayer, leaveWall } from './movement';
import { maybeSpawnSnatcher } from './spawners';

export function buildEnemyCtx(run: ExoRun): EnemyContext {
  const ctx: EnemyContext = {
    dt: 0,
    px: run.px,
    py: run.py,
    dist: 0,
    pickups: run.pickups,
    rand: run.random,
    seek: (enemy, x, y, factor = 1) => enemySeek(run, enemy, x, y, factor * ctx.dt),
    seekPlayer: (enemy, factor = 1) => enemySeekPlayer(run, enemy, factor * ctx.dt),
    flee: (enemy, factor) => ctx.seek(enemy, 2 * enemy.x - run.px, 2 * enemy.y - run.py, factor),
    contact: (enemy, dps) => contactPlayer(run, enemy, dps),
    spawnEBolt: (from, angle) => spawnEBolt(run, from, angle),
    takePickup: (taken) => retain(run.pickups, (pickup) => pickup !== taken),
    leaveWall: (enemy) => leaveWall(run, enemy),
    msg: (text) => msg(run, text),
    poof: (enemy) => poof(run, enemy, ENEMY_KINDS[enemy.kind].color),
    boom(enemy) {
      enemy.hp = 0;
      run.boomQueue.push(enemy);
    },
    sfxAt: (enemy, cue) => cueAt(run, cue, enemy),
  };
  return ctx;
}

/** A tick goes off. The enemies that it kills score for the crawler; other ticks do not chain. */
export function explode(run: ExoRun, center: Point): void {
  cueAt(run, 'boom', center);
  shake(run, 6);
  poof(run, center, EXO_COLORS.cell, 18, 4);
  addDecal(run, center, EXO_COLORS.cell, 0.8);
  if (distanceToCrawler(run, center) < T.tickBlastRange) {
    damagePlayer(run, T.tickBlastPlayer, center);
    knockPlayerFrom(run, center);
  }
  blastEnemies(run, center, T.tickBlastRange, T.tickBlastEnemy);
}

export function updateEnemies(run: ExoRun, ctx: EnemyContext, dt: number): void {
  computeFlow(run);
  maybeSpawnSnatcher(run);
  ctx.dt = dt;
  ctx.px = run.px;
  ctx.py = run.py;
  ctx.pickups = run.pickups;
  for (const enemy of run.enemies) {
    enemy.hitT -= dt;
    enemy.popT -= dt;
    enemy.slowT -= dt;
    enemy.born += dt;
    ctx.dist = distanceToCrawler(run, enemy);
    const { x, y } = enemy;
    ENEMY_KINDS[enemy.kind].behave(enemy, ctx);
    enemy.vx = ((enemy.x - x) * TRAIL_SECONDS) / dt;
    enemy.vy = ((enemy.y - y) * TRAIL_SECONDS) / dt;
  }
  for (const center of run.boomQueue) explode(run, center);
  run.boomQueue.length = 0;
  retain(run.enemies, isAlive);
}

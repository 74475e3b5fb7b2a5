import { retain } from '../../../../frame/lists';
import { distance, type Point, TAU } from '../../../../frame/maths';
import { EXO_COLORS } from '../../tables/colors';
import { EXO_TUNING as T } from '../../tables/tuning';
import type { ExoMine } from '../bodies';
import { damagePlayer, knockPlayerFrom } from '../crawler';
import { addDecal, cue, cueAt, msg, poof, shake } from '../feedback';
import { distanceToCell } from '../floors/grid';
import { exposedBoss, hurtBoss } from '../foes/boss';
import { dismissDaemon } from '../foes/daemon';
import { isAlive, isTarget } from '../foes/enemyKinds';
import { crawlerPoint, distanceToCrawler } from '../geometry';
import type { ExoRun } from '../state';
import { blastEnemies, hurtSpawner, killEnemy } from './kills';

/** The two uses of an overcharge cell: discharged at once, or placed as a mine. */

const OVERCHARGE_RING = 9;
const BLAST_FLASH = 0.2;
const MINE = { bossTrigger: 2.2, tickRange: 3.2, selfRange: 0.7, selfDmg: 9 } as const;

function spendCell(run: ExoRun): boolean {
  if (run.cellsHeld > 0) {
    run.cellsHeld--;
    return true;
  }
  cue(run, 'denied');
  msg(run, 'NO OVERCHARGE CELLS');
  return false;
}

function startShock(run: ExoRun, { x, y }: Point, radius: number): void {
  run.shockT = T.overchargeShock;
  run.shockX = x;
  run.shockY = y;
  run.shockR = radius;
}

/** It reaches the whole floor, whatever the size of its ring. */
export function fireOvercharge(run: ExoRun): void {
  if (!spendCell(run)) return;
  startShock(run, crawlerPoint(run), OVERCHARGE_RING + 2 * run.glove.blastBonus);
  shake(run, 12);
  run.events.push({ kind: 'overcharge' });
  msg(run, 'OVERCHARGE DISCHARGED');
  for (const enemy of run.enemies.filter(isAlive)) killEnemy(run, enemy, run.random() * TAU, false);
  run.enemies.length = 0;
  for (const spawner of [...run.spawners]) hurtSpawner(run, spawner, T.overchargeSpawnerDmg);
  dismissDaemon(run, 'DAEMON PURGED');
  const boss = exposedBoss(run);
  if (boss) hurtBoss(boss, T.bossOverchargeDmg, BLAST_FLASH);
}

export function placeMine(run: ExoRun): void {
  if (!spendCell(run)) return;
  run.mines.push({
    ...crawlerPoint(run),
    arm: T.mineArm,
    life: T.mineLife,
    radius: T.mineRange + run.glove.blastBonus,
  });
  cue(run, 'minePlace');
  msg(run, 'CELL PLACED — LURE THEM IN');
}

export function detonateMine(run: ExoRun, mine: ExoMine): void {
  cueAt(run, 'boom', mine);
  shake(run, 10);
  poof(run, mine, EXO_COLORS.cell, 30, 5);
  addDecal(run, mine, EXO_COLORS.cell, 1.1);
  startShock(run, mine, mine.radius);
  blastEnemies(run, mine, mine.radius, T.mineDmg);
  retain(run.enemies, isAlive);
  const spawners = run.spawners.filter((spawner) => distanceToCell(mine.x, mine.y, spawner) < mine.radius);
  for (const spawner of spawners) hurtSpawner(run, spawner, T.overchargeSpawnerDmg);
  const boss = exposedBoss(run);
  if (boss && distance(mine, boss) < mine.radius) hurtBoss(boss, T.mineDmg, BLAST_FLASH);
  if (distanceToCrawler(run, mine) >= MINE.selfRange * mine.radius) return;
  damagePlayer(run, MINE.selfDmg, mine);
  knockPlayerFrom(run, mine);
}

function isTripped(run: ExoRun, mine: ExoMine): boolean {
  const boss = exposedBoss(run);
  if (boss && distance(mine, boss) < MINE.bossTrigger) return true;
  return run.enemies.some((enemy) => isTarget(enemy) && distance(mine, enemy) < T.mineTrigger);
}

/** Returns whether the mine is still there. */
function advanceMine(run: ExoRun, mine: ExoMine, dt: number): boolean {
  if (mine.arm > 0 && mine.arm <= dt) cue(run, 'mineArmed');
  mine.arm -= dt;
  mine.life -= dt;
  if (mine.life <= 0) {
    poof(run, mine, EXO_COLORS.cell, 4);
    return false;
  }
  if (mine.arm > 0) return true;
  if (isTripped(run, mine)) {
    detonateMine(run, mine);
    return false;
  }
  if (run.enemies.some((enemy) => distance(mine, enemy) < MINE.tickRange)) cueAt(run, 'mineTick', mine);
  return true;
}

export function updateMines(run: ExoRun, dt: number): void {
  retain(run.mines, (mine) => advanceMine(run, mine, dt));
}

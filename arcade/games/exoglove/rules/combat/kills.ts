import { retain } from '../../../../frame/lists';
import { distance, type Point } from '../../../../frame/maths';
import { ARCADE_PALETTE } from '../../../../frame/palette';
import { EXO_COLORS } from '../../tables/colors';
import type { PickupKind } from '../../tables/shop';
import { EXO_TUNING as T } from '../../tables/tuning';
import type { ExoEnemy, ExoSpawner } from '../bodies';
import { heal } from '../crawler';
import { addDecal, cue, cueAt, msg, pitchedCue, poof, pop, popAboveCrawler, shake, spray } from '../feedback';
import { cellCenter, least } from '../floors/grid';
import { ENEMY_KINDS, isAlive, isTarget, killPoints } from '../foes/enemyKinds';
import { nearOpen } from '../geometry';
import type { ExoRun } from '../state';

export const HIT_FLASH = 0.1;
const VETERAN_FOOD_CHANCE = 0.45;
const VETERAN_LOOT_RANGE = 1.5;
const ARC = { range: 4.5, minDmg: 2, ofBoltDmg: 0.8 } as const;

export function streakMultiplier(streak: number): number {
  return Math.min(T.streakMaxMult, 1 + Math.floor(streak / T.streakPerStep));
}

export function updateStreak(run: ExoRun, dt: number): void {
  if (run.streak === 0) return;
  run.streakT -= dt;
  if (run.streakT > 0) return;
  run.streak = 0;
  run.streakShown = 1;
}

/** Counts one more kill and returns its multiplier. */
function extendStreak(run: ExoRun): number {
  run.streak++;
  run.streakT = T.streakWindow;
  const multiplier = streakMultiplier(run.streak);
  if (multiplier > run.streakShown) {
    run.streakShown = multiplier;
    pitchedCue(run, 'streakUp', multiplier);
    popAboveCrawler(run, `×${multiplier}`, EXO_COLORS.veteran, 18);
  }
  return multiplier;
}

function dropAt(run: ExoRun, kind: PickupKind, { x, y }: Point): void {
  run.pickups.push({ kind, cx: Math.floor(x), cy: Math.floor(y) });
}

function dropLoot(run: ExoRun, enemy: ExoEnemy): void {
  const place = enemy.veteran ? nearOpen(run, enemy.x, enemy.y, VETERAN_LOOT_RANGE) : null;
  if (place) dropAt(run, run.random() < VETERAN_FOOD_CHANCE ? 'food' : 'treasure', place);
  if (!enemy.carrying) return;
  dropAt(run, enemy.carrying, enemy);
  msg(run, 'SNATCHER DROPPED THE LOOT');
}

/** `angle` is the direction of the blow. */
export function killEnemy(run: ExoRun, enemy: ExoEnemy, angle: number, allowArc = true): void {
  const { color, r } = ENEMY_KINDS[enemy.kind];
  const { veteran } = enemy;
  const points = killPoints(enemy) * extendStreak(run);
  enemy.hp = 0;
  run.score += points;
  pop(run, enemy, `+${points}`, veteran ? EXO_COLORS.veteran : color, veteran ? 15 : 12);
  cueAt(run, veteran ? 'dieVeteran' : 'die', enemy);
  spray(run, enemy, color, angle, veteran ? 14 : 8);
  addDecal(run, enemy, color, r * (veteran ? 2 : 1.4));
  heal(run, run.glove.reclaim);
  dropLoot(run, enemy);
  if (allowArc) arcFrom(run, enemy, run.glove.chain);
}

/** The arc jumps on only from an enemy that it kills. */
export function arcFrom(run: ExoRun, source: ExoEnemy, jumps: number): void {
  if (jumps <= 0) return;
  const others = run.enemies.filter((enemy) => enemy !== source && isTarget(enemy));
  const target = least(others, (enemy) => distance(source, enemy));
  if (!target || distance(source, target) > ARC.range) return;
  target.hp -= Math.max(ARC.minDmg, Math.round(run.glove.boltDmg * ARC.ofBoltDmg));
  target.hitT = HIT_FLASH;
  poof(run, target, EXO_COLORS.mod);
  if (isAlive(target)) return;
  killEnemy(run, target, Math.atan2(target.y - source.y, target.x - source.x), false);
  arcFrom(run, target, jumps - 1);
}

/** A blast reaches under the ground too. */
export function blastEnemies(run: ExoRun, center: Point, radius: number, damage: number): void {
  for (const enemy of run.enemies) {
    if (!isAlive(enemy) || distance(center, enemy) >= radius) continue;
    enemy.hp -= damage;
    enemy.hitT = HIT_FLASH;
    if (!isAlive(enemy)) killEnemy(run, enemy, Math.atan2(enemy.y - center.y, enemy.x - center.x), false);
  }
}

export function destroySpawner(run: ExoRun, spawner: ExoSpawner): void {
  const center = cellCenter(spawner.cx, spawner.cy);
  const { portal } = ENEMY_KINDS[spawner.kind];
  retain(run.spawners, (other) => other !== spawner);
  run.score += T.spawnerPts;
  pop(run, center, `+${T.spawnerPts}`, portal);
  poof(run, center, portal, 18, 3.5);
  addDecal(run, center, portal, 0.6);
  shake(run, 5);
  cueAt(run, 'spawnerDown', center);
}

export function hurtSpawner(run: ExoRun, spawner: ExoSpawner, damage: number): void {
  spawner.hp -= damage;
  spawner.hitT = HIT_FLASH;
  if (spawner.hp <= 0) destroySpawner(run, spawner);
}

/** The bonus for destroying every spawner of a floor. */
export function checkFloorCleared(run: ExoRun): void {
  if (run.floorCleared || run.level.spawners.length === 0 || run.spawners.length > 0) return;
  const points = T.clearPtsPerFloor * run.floor;
  run.floorCleared = true;
  run.score += points;
  heal(run, T.clearHull);
  msg(run, `SECTOR PURGED  +${points}`);
  popAboveCrawler(run, `SECTOR PURGED +${points}`, ARCADE_PALETTE.gold, 15);
  cue(run, 'clear');
}

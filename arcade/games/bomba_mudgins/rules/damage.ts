/*
 * Takes hp from blocks and enemies and books what follows: points, events, combo and the end of
 * the camp's last enemy. Direct hits, falls and blasts all lead here. A broken keg puts a blast in
 * sim.blasts instead of exploding at once, so a row of kegs does not recurse through explodeAt.
 */
import { CAMP_MATERIALS } from '../tables/chunks';
import { ENEMY_KINDS, LONG_SHOT_X } from '../tables/world';
import { distanceToBlock, distanceToEnemy } from './geometry';
import type { Siege } from './state';
import type { Block, Enemy } from './types';

const BLAST_PAUSE = 0.07;
const BLAST_ENEMY_DAMAGE = 2;
const MAX_MULTIPLIER = 3;
const LAST_KILL_SLOW_SECONDS = 0.7;

export function damageBlock(sim: Siege, block: Block, amount: number): void {
  block.hp -= amount;
  if (block.hp <= 0) destroyBlock(sim, block);
  else sim.events.push({ kind: 'blockHit', x: block.x + block.w / 2, mat: block.mat });
}

export function destroyBlock(sim: Siege, block: Block): void {
  // A block can be reported broken twice in one step; without this test it would pay and queue its
  // blast twice.
  if (block.dead) return;
  const { x, y, w, h, mat } = block;
  block.dead = true;
  sim.launchBlocks++;
  sim.score += CAMP_MATERIALS[mat].points;
  sim.events.push({ kind: 'blockBreak', x, y, w, h, mat });
  if (mat === 'keg') sim.blasts.push({ x: x + w / 2, y: y + h / 2 });
}

export function explodeAt(sim: Siege, x: number, y: number, radius: number, damage: number): void {
  const centre = { x, y };
  sim.events.push({ kind: 'explosion', x, y, radius });
  sim.hitPause(BLAST_PAUSE);
  for (const block of sim.blocks) {
    if (!block.dead && distanceToBlock(centre, block) < radius) damageBlock(sim, block, damage);
  }
  for (const enemy of sim.enemies) {
    // Enemies take a fixed 2, whatever damage the blast deals to blocks.
    if (distanceToEnemy(centre, enemy) < radius) hitEnemy(sim, enemy, BLAST_ENEMY_DAMAGE);
  }
}

export function hitEnemy(sim: Siege, enemy: Enemy, damage: number, fromFlight = false): void {
  if (enemy.dead) return;
  enemy.hp -= damage;
  if (enemy.hp > 0) {
    sim.events.push({ kind: 'hurt', x: enemy.x });
    return;
  }

  const { kind, x } = enemy;
  const headY = enemy.y - enemy.h;
  enemy.dead = true;
  enemy.squash = ENEMY_KINDS[kind].squash;
  sim.combo++;
  sim.launchKills++;
  // The combo starts again with each launch. A kind worth 250 pays 250, 500 and 750, then stays at
  // 750.
  const multiplier = Math.min(sim.combo, MAX_MULTIPLIER);
  const points = ENEMY_KINDS[kind].points * multiplier;
  sim.score += points;
  sim.events.push({ kind: 'kill', enemy: kind, x, y: headY, combo: sim.combo, multiplier, points });
  if (fromFlight && x >= LONG_SHOT_X) sim.style('longShot', x, headY - 24);
  // Works because this enemy has already been marked dead above.
  if (sim.allDead) {
    sim.slowT = LAST_KILL_SLOW_SECONDS;
    sim.events.push({ kind: 'lastKill' });
  }
}

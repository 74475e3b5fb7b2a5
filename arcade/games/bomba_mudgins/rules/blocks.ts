/*
 * Drops blocks that have lost their support and works out the harm they do on the way down. Each
 * step finds the surface under a block, decides whether the block is loose, then moves it, crushes
 * enemies and lands it. Blocks that die meanwhile keep their place in the list until the loop is
 * over.
 */
import { retain } from '../../../frame/lists';
import { GRAVITY, MAX_FALL_SPEED } from '../tables/world';
import { damageBlock, destroyBlock, hitEnemy } from './damage';
import { beamAbove, CONTACT_SLACK, canCarry, supportUnder } from './geometry';
import type { Siege } from './state';
import type { Block } from './types';

/** A landing up to this speed harms nothing. */
const SOFT_LANDING = 260;

export function stepBlocks(sim: Siege, dt: number): void {
  for (const block of sim.blocks) {
    if (block.dead) continue;
    // Taken before the move: afterwards a fast block could already be past the surface under it.
    const support = supportUnder(sim.blocks, block.x, block.w, block.y + block.h);
    if (!block.falling && isLoose(sim, block, support)) startFall(sim, block);
    if (block.falling) fall(sim, block, support, dt);
  }
  retain(sim.blocks, ({ dead }) => !dead);
}

function isLoose(sim: Siege, block: Block, support: number): boolean {
  // A hanging block depends on the beam above it alone, so a free space below does not make it
  // fall.
  if (block.hang) return beamAbove(sim.blocks, block) === null;
  return block.y + block.h < support - CONTACT_SLACK;
}

function startFall(sim: Siege, block: Block): void {
  block.falling = true;
  block.vy = 0;
  // The set lasts for one fall, so a block that falls again can hurt the same enemy again.
  block.crushed.clear();
  sim.events.push({ kind: 'creak', x: block.x + block.w / 2 });
}

function fall(sim: Siege, block: Block, support: number, dt: number): void {
  const restY = support - block.h;
  block.vy = Math.min(block.vy + GRAVITY * dt, MAX_FALL_SPEED);
  // The limit stops a fast block from passing its support, and makes the equality test for landing
  // exact.
  block.y = Math.min(block.y + block.vy * dt, restY);
  crush(sim, block);
  if (block.y === restY) land(sim, block, support);
}

function crush(sim: Siege, block: Block): void {
  for (const enemy of sim.enemies) {
    const overlaps =
      block.x < enemy.x + enemy.w / 2 &&
      block.x + block.w > enemy.x - enemy.w / 2 &&
      block.y < enemy.y &&
      block.y + block.h > enemy.y - enemy.h;
    if (!overlaps || block.crushed.has(enemy)) continue;
    block.crushed.add(enemy);
    hitEnemy(sim, enemy, block.mat === 'iron' ? 2 : 1);
  }
}

function land(sim: Siege, block: Block, support: number): void {
  const speed = block.vy;
  block.falling = false;
  // After its fall a panel rests on things like any other block.
  block.hang = false;
  block.vy = 0;
  if (speed <= SOFT_LANDING) return;
  sim.events.push({ kind: 'blockImpact', x: block.x + block.w / 2, y: support, speed });
  // At speed 500 the block loses 20 hp and the one below takes 50. Its own death waits until the
  // lower block has been hit.
  block.hp -= speed / 25;
  const below = sim.blocks.find((other) => other.y === support && canCarry(other, block.x, block.w));
  if (below) damageBlock(sim, below, speed / 10);
  if (block.hp <= 0) destroyBlock(sim, block);
}

import { clamp, type Point } from '../../../frame/maths';
import { GROUND_Y, HANG_REACH, SUPPORT_OVERLAP } from '../tables/world';
import type { Block, Enemy } from './types';

/** Bodies this far inside each other still count as one upon the other. */
export const CONTACT_SLACK = 2;

/** From a point to the nearest point of the block. */
export function distanceToBlock({ x, y }: Point, block: Block): number {
  return Math.hypot(x - clamp(x, block.x, block.x + block.w), y - clamp(y, block.y, block.y + block.h));
}

/** From a point to the enemy's centre, less half its width. */
export function distanceToEnemy({ x, y }: Point, enemy: Enemy): number {
  return Math.hypot(x - enemy.x, y - (enemy.y - enemy.h / 2)) - enemy.w / 2;
}

/** Whether the block is at rest and shares enough of the span to carry what fills it. */
export function canCarry(block: Block, x: number, w: number): boolean {
  const overlap = Math.min(x + w, block.x + block.w) - Math.max(x, block.x);
  return !block.dead && !block.falling && overlap >= SUPPORT_OVERLAP;
}

/** The y of the first surface under a span whose underside is at `bottom`. */
export function supportUnder(blocks: readonly Block[], x: number, w: number, bottom: number): number {
  let support = GROUND_Y;
  for (const block of blocks) {
    if (block.y >= bottom - CONTACT_SLACK && canCarry(block, x, w)) support = Math.min(support, block.y);
  }
  return support;
}

/** The underside of the lowest beam that holds a hanging block, or null when none does. */
export function beamAbove(blocks: readonly Block[], { x, y, w }: Block): number | null {
  let lowest: number | null = null;
  for (const beam of blocks) {
    const underside = beam.y + beam.h;
    const gap = y - underside;
    if (beam.hang || gap < -CONTACT_SLACK || gap > HANG_REACH || !canCarry(beam, x, w)) continue;
    lowest = Math.max(lowest ?? underside, underside);
  }
  return lowest;
}

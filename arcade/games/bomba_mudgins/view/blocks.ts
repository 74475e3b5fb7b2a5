/*
 * Draws the blocks that still stand, along with the ropes of hanging ones and the marks of damage.
 * Ropes come in a first pass over all blocks, so that no rope lies over a block's sprite. In the
 * second pass a keg glows more as it loses hit points, while other blocks crack. Nothing is stored
 * between frames: the marks follow from a block's hit points and seed.
 */
import { clamp, hashNoise } from '../../../frame/maths';
import { beamAbove } from '../rules/geometry';
import type { Block } from '../rules/types';
import { EMBER, FLAME } from './colors';
import type { Scene } from './scene';
import { blockSprite, FUSE_END } from './sprites/blocks';

const ROPE = 0x6a5a3a;
const CRACK = 0x100c08;
/** Parts of a block's hit points below which it shows one crack, and three. */
const CRACKED = 0.72;
const HEAVILY_CRACKED = 0.4;

export function drawBlocks(scene: Scene): void {
  const { sim, pen } = scene;
  for (const block of sim.blocks) {
    if (block.hang && !block.falling && !block.dead) drawRopes(scene, block);
  }
  for (const block of sim.blocks) {
    const { x, y, w, h, mat, dead } = block;
    if (dead) continue;
    pen.sprite(blockSprite(mat, w, h), x + w / 2, y + h / 2);
    if (mat === 'keg') drawSmoulder(scene, block);
    else drawCracks(scene, block);
  }
}

function drawRopes({ sim, pen, px }: Scene, block: Block): void {
  // The beam is looked up anew in each frame, and without one no rope is drawn.
  const top = beamAbove(sim.blocks, block);
  if (top === null) return;
  for (const part of [0.24, 0.76]) {
    const x = block.x + part * block.w;
    pen.line(x, top, x, block.y, Math.max(2, px), ROPE, 0.85);
    pen.disc(x, top + 1, 2, ROPE);
  }
}

function drawSmoulder({ pen }: Scene, { x, y, w, h, hp, maxHp }: Block): void {
  // Runs from 0 for an unhurt keg towards 1: with 60 of 80 hit points left it is 0.25, which gives
  // a spark of radius 2.5.
  const damage = 1 - hp / maxHp;
  if (damage <= 0.05) return;
  pen.disc(x + w / 2, y + h / 2, w / 2, EMBER, 0.22 * damage);
  pen.disc(x + w / 2 + FUSE_END.x, y + FUSE_END.y, 2 + 2 * damage, FLAME, 0.35 + 0.55 * damage);
}

function drawCracks(scene: Scene, block: Block): void {
  const { x, y, w, hp, maxHp, seed } = block;
  if (hp / maxHp >= CRACKED) return;
  // Of 100 hit points, 72 still show nothing, 71 show one crack, and 39 show three and a chipped
  // corner.
  const heavy = hp / maxHp < HEAVILY_CRACKED;
  // The seeds derive from the block's own, so its cracks do not flicker from frame to frame.
  for (let k = 0; k < (heavy ? 3 : 1); k++) drawCrack(scene, block, seed + 97 * k, heavy);
  if (!heavy) return;
  const chip = 3 + 4 * hashNoise(seed, 41);
  scene.pen.stamp('wedge', x + w - chip / 2, y + chip / 2, chip, chip, 0x0a0810, 0.5);
}

function drawCrack({ pen, px }: Scene, { x, y, w, h }: Block, seed: number, heavy: boolean): void {
  const segments = heavy ? 4 : 3;
  const width = Math.max(heavy ? 1.5 : 1.1, 0.8 * px);
  let fromX = x + w * (0.18 + 0.64 * hashNoise(seed, 0));
  let fromY = y + h * (0.05 + 0.18 * hashNoise(seed, 1));
  for (let u = 0; u < segments; u++) {
    // Each segment starts where the last one ended, and the clamps keep the crack inside the
    // block's box.
    const toX = clamp(fromX + 0.5 * w * (hashNoise(seed, 13 * u + 3) - 0.5), x, x + w);
    const toY = clamp(fromY + (h / segments) * (0.55 + 0.7 * hashNoise(seed, 13 * u + 7)), y, y + h);
    pen.line(fromX, fromY, toX, toY, width, CRACK, heavy ? 0.8 : 0.55);
    fromX = toX;
    fromY = toY;
  }
}

/*
 * Draws the falling drops, the cannon, its shots and the enemy bombs from the simulation's current
 * state, with shapes in `solid` and glows in `light`. Shots and bombs share drawMissile and differ
 * in size, colour and the side of their trail. No state is kept here, so blinking and recoil are
 * derived from the simulation's timers.
 */
import { ARCADE_PALETTE } from '../../../frame/palette';
import { INVADER_BOMBS, INVADER_POWERUPS } from '../tables/kinds';
import { RECOIL_SECS } from '../tables/tuning';
import type { Scene } from './scene';

const BLINKS_PER_SEC = 8;
/** In cells. */
const RECOIL = 0.16;
const WARD_RADIUS = 0.78;
/** In pixels. */
const SHOT = { w: 3, h: 12 } as const;
const PIERCING_SHOT = { w: 4, h: 18 } as const;
const BOMB = { w: 4, h: 10 } as const;
const SHELL = { w: 6.4, h: 16 } as const;
const UNLIT_BOMB_COLOR = 0x883355;
const SHELL_CORE_COLOR = 0xffd0a0;

export function drawDrops({ sim, solid, light, t }: Scene): void {
  for (const { x, y, kind } of sim.drops) {
    solid.sprite(`drop ${kind}`, x, y, { scaleY: 0.85 + 0.15 * Math.sin(6 * t) });
    light.glow(x, y, 0.9 * sim.cell, INVADER_POWERUPS[kind].color, 0.3);
  }
}

export function drawCannon({ sim, palette, solid, light, t }: Scene): void {
  const { cell, playerX } = sim;
  // Odd eighths of a second are hidden: a grace of 0.2 gives 1 and hides the cannon, while 0.3
  // gives 2 and shows it. With no grace left the result is 0, so it stays visible.
  if (sim.lives <= 0 || Math.floor(BLINKS_PER_SEC * sim.respawnGrace) % 2 === 1) return;
  // The kick is 0.16 cells downward when recoilT equals RECOIL_SECS and shrinks to nothing with
  // it. It moves only the drawing, not the simulation's playerY.
  const y = sim.playerY + (sim.recoilT / RECOIL_SECS) * RECOIL * cell;
  solid.sprite('cannon', playerX, y);
  light.glow(playerX, y, 1.1 * cell, palette.cannon, 0.2);
  if (sim.ward) {
    solid.ring(playerX, y, WARD_RADIUS * cell, 2, INVADER_POWERUPS.shield.color, 0.5 + 0.3 * Math.sin(5 * t));
  }
}

export function drawShots(scene: Scene): void {
  for (const { x, y, pierce } of scene.sim.shots) {
    const color = pierce ? ARCADE_PALETTE.gold : scene.palette.shot;
    drawMissile(scene, x, y, pierce ? PIERCING_SHOT : SHOT, color, 1);
  }
}

export function drawBombs(scene: Scene): void {
  const { sim, solid } = scene;
  for (const { x, y, kind } of sim.bombs) {
    // In the dark the kinds share one dull colour, but a shell can still be told by its size and
    // bright core.
    const color = sim.mutator.dark ? UNLIT_BOMB_COLOR : INVADER_BOMBS[kind].color;
    drawMissile(scene, x, y, kind === 'shell' ? SHELL : BOMB, color, -1);
    if (kind === 'shell') solid.disc(x, y, 3.4, SHELL_CORE_COLOR, 0.8);
  }
}

/** A vertical bar with a trail of light, below it for a `trail` of 1 and above it for -1. */
function drawMissile(
  scene: Scene,
  x: number,
  y: number,
  { w, h }: { w: number; h: number },
  color: number,
  trail: number,
): void {
  scene.solid.rect(x - w / 2, y - h / 2, w, h, color);
  // For a plain shot, 3 by 12, the glow is 15 by 48 and shifted 4.8 pixels down.
  scene.light.stamp('glow', x, y + 0.4 * trail * h, 5 * w, 4 * h, color, 0.55);
}

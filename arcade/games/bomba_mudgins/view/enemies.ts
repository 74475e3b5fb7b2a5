/*
 * Draws living and dead enemies from the current state of the simulation. A body is turned,
 * flattened and faded according to its topple and squash values, while a living enemy may shiver,
 * hop or carry a torch. These movements exist only in the drawing and leave the enemy's position
 * as it is.
 */
import { clamp } from '../../../frame/maths';
import { ARCADE_PALETTE } from '../../../frame/palette';
import type { Enemy } from '../rules/types';
import { EMBER, FLAME, INK } from './colors';
import type { EnemySprite, Scene } from './scene';

const BRAND_LENGTH = 16;

function spriteOf({ kind, dead, hp, maxHp, taunt }: Enemy): EnemySprite {
  // Death is tested first, so a dead enemy gets its body sprite whatever its hit points or taunt
  // say.
  if (dead) return `${kind}Dead`;
  if (kind === 'orc') return hp < maxHp ? 'orcHurt' : 'orc';
  return taunt > 0 ? 'grekinTaunt' : 'grekin';
}

export function drawEnemies(scene: Scene): void {
  for (const enemy of scene.sim.enemies) {
    if (enemy.dead) drawBody(scene, enemy);
    else drawLiving(scene, enemy);
  }
}

function drawBody({ pen }: Scene, enemy: Enemy): void {
  const { kind, x, y, w, squash, topple } = enemy;
  // Turned about its feet, a toppled orc would lie half under the ground.
  const lift = 0.35 * w * Math.abs(Math.sin(topple));
  // At a squash of 0.2, a grekin has a scale of 0.2 and any body an alpha of 0.5. The lower limits
  // keep a body faintly visible down to 0.
  pen.sprite(spriteOf(enemy), x, y - lift, {
    rotation: topple,
    scaleY: kind === 'grekin' ? 0.5 * clamp(squash / 0.5, 0.15, 1) : 1,
    alpha: clamp(squash / 0.4, 0.2, 1),
  });
}

function drawLiving(scene: Scene, enemy: Enemy): void {
  const { t } = scene.sim;
  const x = enemy.x + (enemy.shiver > 0 ? 2 * Math.sin(30 * t) : 0);
  const y = enemy.y - (enemy.taunt > 0 ? 7 * Math.abs(Math.sin(14 * t)) : 0);
  scene.pen.sprite(spriteOf(enemy), x, y);
  // Takes the shifted x and y, so the torch moves with the hand that holds it.
  if (enemy.torch > 0) drawBrand(scene, x + enemy.w / 2 + 2, y - 0.45 * enemy.h, enemy.torch);
}

/** The torch, and above it a dot for each launch that is left before it burns. */
function drawBrand({ sim, pen, px }: Scene, x: number, handY: number, launchesLeft: number): void {
  const tipY = handY - BRAND_LENGTH;
  const size = Math.max(1, 0.6 * px);
  const height = size * (12 + 4 * Math.abs(Math.sin(9 * sim.t)));
  pen.glow(x, tipY - height / 3, 22 * size, EMBER, 0.8);
  pen.line(x, handY, x, tipY, 2.6, 0x6a4a2a);
  pen.stamp('flame', x, tipY + 2 - height / 2, 9 * size, height, FLAME);

  const r = Math.max(2.2, 1.6 * px);
  for (let i = 0; i < launchesLeft; i++) {
    // Centres the row on the torch: three dots sit at -1, 0 and 1 times 2.8 radii.
    const [dotX, dotY] = [x + 2.8 * r * (i - (launchesLeft - 1) / 2), tipY - 16 * size - r];
    pen.disc(dotX, dotY, 1.4 * r, INK, 0.8);
    pen.disc(dotX, dotY, r, i === 0 ? ARCADE_PALETTE.red : ARCADE_PALETTE.gold);
  }
}

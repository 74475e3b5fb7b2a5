/*
 * Draws the demons, their tethers, the boss, the escorts and the rift from the current state of
 * the simulation. Bodies go to the `solid` layer and halos to `light`. Nothing is remembered
 * between calls: poses follow the simulation's animFrame, and pulses are sines of the scene's time
 * `t`.
 */
import { BLACK } from '../../../frame/palette';
import { type InvaderBossState, type InvaderDemon, isAlive } from '../rules/pieces';
import { ESCORT_COLOR, EYE_COLOR, INVADER_DEMONS } from '../tables/kinds';
import { RIFT_LINE } from '../tables/tuning';
import type { Scene } from './scene';
import { BOSS_EYE_LINE } from './sprites/bossFeatures';

const PIP_COLOR = 0x0a1a22;
/** `width` is a fraction of the field's; the rest is in pixels. */
const BOSS_BAR = { width: 0.6, top: 6, height: 6 } as const;

export function drawEnemies(scene: Scene): void {
  const { sim, palette, solid, light, t } = scene;
  const { cell, boss, rift } = sim;
  for (const demon of sim.demons) if (isAlive(demon)) drawDemon(scene, demon);
  // A second pass, so that a demon later in the list cannot cover a thread.
  for (const demon of sim.demons) drawTether(scene, demon);
  if (boss) drawBoss(scene, boss);
  for (const { x, y } of sim.escorts) {
    solid.sprite('escort', x, y);
    light.glow(x, y, 0.7 * cell, ESCORT_COLOR, 0.2);
  }
  // Compared with null because 0 is a valid position.
  if (rift !== null) {
    solid.sprite('rift', rift, RIFT_LINE * cell, { scaleY: 1 + 0.2 * Math.sin(23 * t) });
    light.glow(rift, RIFT_LINE * cell, cell, palette.haze, 0.5);
  }
}

function drawDemon({ sim, solid, light, t }: Scene, demon: InvaderDemon): void {
  const { demonW: size, animFrame } = sim;
  const { guards, color } = INVADER_DEMONS[demon.kind];
  const { x, y } = sim.demonCentre(demon);
  // Neighbouring columns march in opposite step, but all wardens guard at once.
  const raised = animFrame === (guards ? 1 : demon.col % 2);
  // On frame 1 the odd columns are raised and the even ones lowered. The name built here has to
  // match the one the sprite was registered under.
  solid.sprite(`${demon.kind} ${raised ? 'raised' : 'lowered'}`, x, y);
  if (demon.kind === 'shelled' && demon.hp > 1) solid.sprite('shell', x, y);
  if (guards) {
    // One pip per hit point, from left to right: three of them start at -0.3, -0.08 and 0.14 of
    // the demon's width and end at 0.28.
    for (let pip = 0; pip < demon.hp; pip++) {
      solid.rect(x + (0.22 * pip - 0.3) * size, y + 0.26 * size, 0.14 * size, 0.07 * size, PIP_COLOR);
    }
  }
  if (!sim.mutator.dark) light.glow(x, y, size, color, 0.16);
  // Marks the last living demon. The pulse runs from 0.1 to 0.6, which takes the radius from 0.87
  // to 0.97 of its width.
  if (sim.aliveCount === 1) {
    const pulse = 0.35 + 0.25 * Math.sin(9 * t);
    solid.ring(x, y, size * (0.85 + 0.2 * pulse), 1.5, EYE_COLOR, pulse);
  }
}

/** The thread by which a possessor raises a corpse; it brightens as the time runs out. */
function drawTether({ sim, solid }: Scene, demon: InvaderDemon): void {
  const { reviveSec, color } = INVADER_DEMONS[demon.kind];
  // `dragging` is an index into the demons. A kind without a reviveSec, or an index that matches
  // no demon, leaves nothing to draw.
  const corpse = reviveSec && sim.demons[demon.dragging];
  if (!corpse) return;
  // dragT counts down from reviveSec, so this rises from 0 to 1 and the thread thickens from 1 to
  // 2.5 pixels.
  const progress = 1 - demon.dragT / reviveSec;
  const from = sim.demonCentre(demon);
  const to = sim.demonCentre(corpse);
  solid.line(from.x, from.y, to.x, to.y, 1 + 1.5 * progress, color, 0.3 + 0.5 * progress);
  solid.ring(to.x, to.y, 0.2 * sim.demonW * progress, 1, color, 0.6);
}

function drawBoss({ sim, solid, light, t }: Scene, boss: InvaderBossState): void {
  const { cell, bossOpen, w } = sim;
  const look = bossOpen ? 'open' : 'shut';
  const body = sim.bossRect(boss);
  // A recent hit takes precedence over the open or shut look. boss.x is already the centre,
  // whereas body.y is the top edge and needs half the height.
  solid.sprite(`boss ${boss.flashT > 0 ? 'struck' : look}`, boss.x, body.y + body.h / 2);
  if (bossOpen) {
    const eyeY = body.y + BOSS_EYE_LINE * body.h;
    light.glow(boss.x, eyeY, cell * (0.7 + 0.3 * Math.sin(7 * t)), EYE_COLOR, 0.5);
  }
  const { top, height } = BOSS_BAR;
  const width = BOSS_BAR.width * w;
  const left = (w - width) / 2;
  solid.rect(left - 1, top - 1, width + 2, height + 2, BLACK, 0.5);
  // Shrinks toward the left: 30 of 120 hit points fill a quarter. The bar takes the eye's colour
  // while the boss is open.
  solid.rect(left, top, (width * boss.hp) / boss.maxHp, height, bossOpen ? EYE_COLOR : boss.def.color);
}

/*
 * Draws the foes on their lanes from the state of the simulation, with nothing remembered between
 * frames. For a foe it places the body sprite first, then lays the marks for flash, slowing and
 * plates over it, and the health bar last.
 */
import { ARCADE_PALETTE, WHITE } from '../../../frame/palette';
import { HIT_FLASH_SEC } from '../rules/horde';
import type { GodFoe } from '../rules/types';
import { isChampion } from '../tables/foes';
import { FOE_LOOKS } from './colors';
import { toPx } from './layout';
import type { WorldFrame } from './world';

const { blue, green, border, textBright } = ARCADE_PALETTE;

export function drawFoes(frame: WorldFrame): void {
  for (const foe of frame.sim.foes) drawFoe(frame, foe);
}

function drawFoe({ pen, layout, sim, t }: WorldFrame, foe: GodFoe): void {
  const look = FOE_LOOKS[foe.type];
  const r = look.r * layout.tile;
  const heading = sim.headingAt(foe.lane, foe.progress);
  // Foes on one lane are spread sideways by their own jitter. The offset runs at right angles to
  // the heading, so it turns with the lane.
  const aside = foe.jitter * 0.22 * layout.tile;
  const onLane = toPx(layout, foe.pos);
  const x = onLane.x - Math.sin(heading) * aside;
  const groundY = onLane.y + Math.cos(heading) * aside;
  // The bob follows progress and not time, so a foe that stands still does not bob. The health bar
  // uses `groundY` and stays level.
  const y = groundY + Math.sin(9 * foe.progress) * 0.12 * r;

  pen.sprite(foe.type, x, y, { rotation: heading });
  if (look.shape === 'caller') {
    // The id shifts the phase, so several callers do not pulse in step.
    const side = 2.7 * r * (1 + 0.12 * Math.sin(4 * t + foe.id));
    pen.stamp('ring', x, y, side, side, look.color, 0.55);
  }
  if (foe.hitFlash > 0) pen.disc(x, y, 1.05 * r, WHITE, (0.55 * foe.hitFlash) / HIT_FLASH_SEC);
  if (sim.isSlowed(foe)) pen.stamp('ring', x, y, 2 * r + 6, 2 * r + 6, blue, 0.8);
  for (let plate = 0; plate < foe.plates; plate++) {
    // Each further plate lies 2.5 pixels outside the last one and is fainter.
    const side = 2 * (r + 4 + 2.5 * plate);
    pen.stamp('plate', x, y, side, side, textBright, 0.85 - 0.15 * plate, heading);
  }
  if (foe.hp < foe.maxHp || isChampion(foe.type)) {
    // Keeps the bar in view when a foe is at the upper edge. Champions show theirs even at full
    // health.
    const barY = Math.max(0, groundY - r - 7);
    pen.rect(x - r, barY, 2 * r, 3, border, 0.9);
    pen.rect(x - r, barY, 2 * r * Math.max(0, foe.hp / foe.maxHp), 3, green);
  }
}

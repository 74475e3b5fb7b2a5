import { lerp } from '../../../frame/maths';
import { ARCADE_PALETTE } from '../../../frame/palette';
import type { Bomb, Shot } from '../rules/entities';
import { BOMB } from '../tables/tuning';
import { HAZARD_DARK } from './colors';
import { drawCircle, type HulkPen } from './sprites';

const LIGHT_SHOT = { trail: 0.24, halo: 0.22, core: 0.12 } as const;
const HEAVY_SHOT = { trail: 0.38, halo: 0.34, core: 0.19 } as const;

/** In steps; the move of a single one would vanish under the halo. */
const TRAIL_LENGTH = 4;

/** A blink that speeds up from `slow` to `fast` flips a second while `burnt` runs from 0 to 1. */
export function fuseBlink(burnt: number, fuse: number, slow: number, fast: number): boolean {
  return Math.floor(burnt * fuse * lerp(slow, fast, burnt / 2)) % 2 === 0;
}

export function drawShot(pen: HulkPen, { x, y, px, py, heavy, col }: Shot): void {
  const { trail, halo, core } = heavy ? HEAVY_SHOT : LIGHT_SHOT;
  const [dx, dy] = [TRAIL_LENGTH * (px - x), TRAIL_LENGTH * (py - y)];
  pen.glow(x, y, 3 * halo, col, 0.5);
  pen.stamp('shard', x + dx / 2, y + dy / 2, Math.hypot(dx, dy), trail, col, 0.4, Math.atan2(dy, dx));
  pen.disc(x, y, halo, col, 0.3);
  pen.disc(x, y, core, col);
  if (heavy) pen.disc(x, y, core / 2, ARCADE_PALETTE.textBright);
}

export function drawBomb(pen: HulkPen, { x, y, t }: Bomb): void {
  const burnt = 1 - t / BOMB.fuse;
  const radius = 0.2 + 0.06 * burnt;
  drawCircle(pen, x, y, lerp(radius, BOMB.radius, burnt), BOMB.color, 0.18 * (1 - burnt) + 0.06);
  pen.disc(x, y, radius + 0.03, BOMB.color);
  if (!fuseBlink(burnt, BOMB.fuse, 5, 31)) pen.disc(x, y, radius - 0.04, HAZARD_DARK);
}

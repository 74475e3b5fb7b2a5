import { clamp } from '../../frame/maths';
import { bombX, CANNON_HITBOX } from './rules/bombs';
import { BOSS_PACE } from './rules/boss';
import type { InvadersField } from './rules/field';
import { atEdge, frontRank } from './rules/fleet';
import { chunkHp, type InvaderBomb, type InvaderBossState, phaseOf } from './rules/pieces';
import { INVADER_TUNING as T } from './tables/tuning';

/** What the player's thumbs do in one frame. */
export interface InvaderControls {
  readonly move: number;
  readonly fire: boolean;
}

/** Where something will be when a shot fired now gets there, and how far off that shot may be. */
interface Target {
  readonly x: number;
  readonly reach: number;
}

/** All in cells: the room that it leaves to a bomb, the spots that it tries, and when it has arrived. */
const BOMB_MARGIN = 0.25;
const SPOT_PITCH = 0.25;
const CLOSE_ENOUGH = 0.12;
/** A target behind a bunker counts as this many cells further away. */
const BUNKER_DETOUR = 6;

/** A scripted player: it leads its target, steps aside from bombs and spares its bunkers when it can. */
export function botControls(field: InvadersField): InvaderControls {
  const { cell, playerX } = field;
  const targets = field.boss ? bossTargets(field, field.boss) : fleetTargets(field);
  const cost = ({ x }: Target) => Math.abs(x - playerX) + (isCovered(field, x) ? BUNKER_DETOUR * cell : 0);
  const [chosen] = targets.toSorted((a, b) => cost(a) - cost(b));
  const offset = safeSpotNear(field, chosen?.x ?? playerX) - playerX;
  const candidates = chosen && isCovered(field, playerX) ? [chosen] : targets;
  return {
    move: Math.abs(offset) < CLOSE_ENOUGH * cell ? 0 : Math.sign(offset),
    fire: candidates.some(({ x, reach }) => Math.abs(x - playerX) < reach),
  };
}

function flightSecs({ playerY, cell, h }: InvadersField, y: number): number {
  return (playerY - cell / 2 - y) / (T.shotSpeed * h);
}

function fleetTargets(field: InvadersField): Target[] {
  const { cell, demonW, demonH } = field;
  return frontRank(field).map(({ col, row }) => {
    const u = fleetUAfter(field, flightSecs(field, field.rowY(row) + demonH));
    return { x: (u + col) * cell + demonW / 2, reach: 0.4 * demonW };
  });
}

function fleetUAfter(field: InvadersField, secs: number): number {
  let u = field.fleetU;
  let dir = field.fleetDir;
  for (let steps = Math.floor((field.stepAcc + secs) / field.stepEvery); steps > 0; steps--) {
    if (atEdge(field, u, dir)) dir = -dir;
    else u += dir * T.stepX;
  }
  return u;
}

/** The boss is wide enough to offer a choice of spots, one of which is usually clear of the bunkers. */
function bossTargets(field: InvadersField, boss: InvaderBossState): Target[] {
  const { y, w, h } = field.bossRect(boss);
  const speed = boss.dir * boss.def.speed * BOSS_PACE[phaseOf(boss).move] * field.w;
  const x = clamp(boss.x + speed * flightSecs(field, y + h), w / 2, field.w - w / 2);
  return [-0.3, 0, 0.3].map((side) => ({ x: x + side * w, reach: 0.15 * w }));
}

function isCovered(field: InvadersField, x: number): boolean {
  return field.bunkers.some((bunker, index) => {
    const col = Math.floor((x - field.bunkerX(index)) / field.chunkW);
    return bunker.cells.some((_, row) => chunkHp(bunker, col, row) > 0);
  });
}

/** The spot nearest to `wanted` that the cannon can drive to and stay at without meeting a bomb. */
function safeSpotNear(field: InvadersField, wanted: number): number {
  const { cell, w } = field;
  for (let away = 0; away < w; away += SPOT_PITCH * cell) {
    for (const side of [-1, 1]) {
      const spot = clamp(wanted + side * away, cell, w - cell);
      if (!field.bombs.some((bomb) => meets(field, bomb, spot))) return spot;
    }
  }
  return wanted;
}

function meets({ cell, playerX, playerY, w }: InvadersField, bomb: InvaderBomb, spot: number): boolean {
  if (bomb.y > playerY + CANNON_HITBOX.y * cell) return false;
  return [-1, 0, 1].some((edge) => {
    const y = Math.max(bomb.y, playerY + edge * CANNON_HITBOX.y * cell);
    const range = (T.playerSpeed * w * (y - bomb.y)) / bomb.vy;
    const x = clamp(spot, playerX - range, playerX + range);
    return Math.abs(bombX(bomb, y, cell) - x) < (CANNON_HITBOX.x + BOMB_MARGIN) * cell;
  });
}

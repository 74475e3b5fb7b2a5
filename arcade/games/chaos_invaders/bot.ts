import { clamp } from '../../frame/maths';
import { bombX, CANNON_HITBOX } from './rules/bombs';
import { BOSS_PACE } from './rules/boss';
import { atEdge, frontRank } from './rules/fleet';
import { chunkHp, type InvaderBomb, type InvaderBossState, phaseOf } from './rules/pieces';
import type { InvadersState } from './rules/state';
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
export function botControls(state: InvadersState): InvaderControls {
  const { cell, playerX } = state;
  const targets = state.boss ? bossTargets(state, state.boss) : fleetTargets(state);
  const cost = ({ x }: Target) => Math.abs(x - playerX) + (isCovered(state, x) ? BUNKER_DETOUR * cell : 0);
  const [chosen] = targets.toSorted((a, b) => cost(a) - cost(b));
  const offset = safeSpotNear(state, chosen?.x ?? playerX) - playerX;
  const candidates = chosen && isCovered(state, playerX) ? [chosen] : targets;
  return {
    move: Math.abs(offset) < CLOSE_ENOUGH * cell ? 0 : Math.sign(offset),
    fire: candidates.some(({ x, reach }) => Math.abs(x - playerX) < reach),
  };
}

function flightSecs({ playerY, cell, h }: InvadersState, y: number): number {
  return (playerY - cell / 2 - y) / (T.shotSpeed * h);
}

function fleetTargets(state: InvadersState): Target[] {
  const { cell, demonW, demonH } = state;
  return frontRank(state).map(({ col, row }) => {
    const u = fleetUAfter(state, flightSecs(state, state.rowY(row) + demonH));
    return { x: (u + col) * cell + demonW / 2, reach: 0.4 * demonW };
  });
}

function fleetUAfter(state: InvadersState, secs: number): number {
  let u = state.fleetU;
  let dir = state.fleetDir;
  for (let steps = Math.floor((state.stepAcc + secs) / state.stepEvery); steps > 0; steps--) {
    if (atEdge(state, u, dir)) dir = -dir;
    else u += dir * T.stepX;
  }
  return u;
}

/** The boss is wide enough to offer a choice of spots, one of which is usually clear of the bunkers. */
function bossTargets(state: InvadersState, boss: InvaderBossState): Target[] {
  const { y, w, h } = state.bossRect(boss);
  const speed = boss.dir * boss.def.speed * BOSS_PACE[phaseOf(boss).move] * state.w;
  const x = clamp(boss.x + speed * flightSecs(state, y + h), w / 2, state.w - w / 2);
  return [-0.3, 0, 0.3].map((side) => ({ x: x + side * w, reach: 0.15 * w }));
}

function isCovered(state: InvadersState, x: number): boolean {
  return state.bunkers.some((bunker, index) => {
    const col = Math.floor((x - state.bunkerX(index)) / state.chunkW);
    return bunker.cells.some((_, row) => chunkHp(bunker, col, row) > 0);
  });
}

/** The spot nearest to `wanted` that the cannon can drive to and stay at without meeting a bomb. */
function safeSpotNear(state: InvadersState, wanted: number): number {
  const { cell, w } = state;
  for (let away = 0; away < w; away += SPOT_PITCH * cell) {
    for (const side of [-1, 1]) {
      const spot = clamp(wanted + side * away, cell, w - cell);
      if (!state.bombs.some((bomb) => meets(state, bomb, spot))) return spot;
    }
  }
  return wanted;
}

function meets({ cell, playerX, playerY, w }: InvadersState, bomb: InvaderBomb, spot: number): boolean {
  if (bomb.y > playerY + CANNON_HITBOX.y * cell) return false;
  return [-1, 0, 1].some((edge) => {
    const y = Math.max(bomb.y, playerY + edge * CANNON_HITBOX.y * cell);
    const range = (T.playerSpeed * w * (y - bomb.y)) / bomb.vy;
    const x = clamp(spot, playerX - range, playerX + range);
    return Math.abs(bombX(bomb, y, cell) - x) < (CANNON_HITBOX.x + BOMB_MARGIN) * cell;
  });
}

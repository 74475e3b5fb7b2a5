import { type FightAttackKind, FIGHT_TUNING as T } from '../tables/tuning';
import { startAttack } from './combat';
import { canAct, type Direction } from './fighter';
import { jump, move, tryDash } from './movement';
import type { FightState } from './state';

/** What the player asks for in one frame. */
export interface FightIntent {
  /** The direction held. */
  readonly move: Direction | 0;
  /** The direction newly pressed. */
  readonly movePress: Direction | 0;
  /** The guard is held. */
  readonly block: boolean;
  /** Newly pressed, like `attack`. */
  readonly jump: boolean;
  readonly attack: FightAttackKind | null;
}

export const NO_INTENT: FightIntent = { move: 0, movePress: 0, block: false, jump: false, attack: null };

/** Attacks, jumps, dashes and walks for the player. The guard is up to the caller. */
export function controlPlayer(sim: FightState, intent: FightIntent, dt: number): void {
  const { player } = sim;
  player.moving = false;
  player.dashCd -= dt;
  sim.tapT -= dt;
  if (intent.attack) pressAttack(sim, intent.attack);
  if (intent.jump) pressJump(sim);
  flushBuffer(sim, dt);
  if (intent.movePress !== 0) tapDirection(sim, intent.movePress);
  move(sim, player, intent.move, dt);
}

export function forgetInput(sim: FightState): void {
  clearBuffer(sim);
  clearTap(sim);
}

function pressAttack(sim: FightState, attack: FightAttackKind): void {
  if (canAct(sim.player)) {
    startAttack(sim, sim.player, attack);
  } else {
    sim.bufAttack = attack;
    sim.bufAttackT = T.bufferWindow;
  }
}

function pressJump(sim: FightState): void {
  if (canAct(sim.player) && sim.player.y === 0) jump(sim, sim.player);
  else sim.bufJump = T.bufferWindow;
}

/** Starts what was pressed a moment too early, as soon as the player is free. */
function flushBuffer(sim: FightState, dt: number): void {
  const { player } = sim;
  sim.bufAttackT -= dt;
  sim.bufJump -= dt;
  if (!canAct(player)) return;
  if (sim.bufAttack && sim.bufAttackT > 0) {
    startAttack(sim, player, sim.bufAttack);
    clearBuffer(sim);
  } else if (sim.bufJump > 0 && player.y === 0) {
    jump(sim, player);
    clearBuffer(sim);
  }
}

function clearBuffer(sim: FightState): void {
  sim.bufAttack = null;
  sim.bufAttackT = 0;
  sim.bufJump = 0;
}

function tapDirection(sim: FightState, dir: Direction): void {
  if (dir === sim.tapDir && sim.tapT > 0) {
    tryDash(sim, sim.player, dir);
    clearTap(sim);
  } else {
    sim.tapDir = dir;
    sim.tapT = T.dashTapWindow;
  }
}

function clearTap(sim: FightState): void {
  sim.tapDir = 0;
  sim.tapT = 0;
}

/*
 * Makes towers shoot and mends the Obelisk. In each step of a wave fireTowers finds the towers
 * that are ready, gathers the foes in range and passes both to the fire operation of the caste.
 * Mending has two routes, a trickle during the wave and a repair after it, and both end in mend,
 * which keeps integrity within its maximum. Locked towers neither shoot nor mend.
 */
import { clamp, type Point } from '../../../frame/maths';
import { type Branch, branchOf, CASTES, type Caste, type CasteId, type TargetMode } from '../tables/castes';
import type { GodBoard } from './board';
import { damage } from './horde';
import { tileCenter } from './lanes';
import type { GodFoe, GodTower } from './types';

export const MUZZLE_FLASH_SEC = 0.12;
const MIN_RATE = 0.05;
const SPLASH_SHARE = 0.5;
const SLOW_SEC = 1.2;
const SLOW_SEC_PER_LEVEL = 0.3;

/** The tower that shoots, with its numbers at that moment. */
export interface FireContext {
  readonly spec: Caste;
  readonly branch: Branch | null;
  readonly tower: GodTower;
  readonly center: Point;
  readonly range: number;
  readonly dmgMul: number;
}

type FireOperation = (board: GodBoard, shot: FireContext, inRange: readonly GodFoe[]) => void;

/**
 * Hits just the first foe in the list, so the sorting in fireTowers decides who that is.
 */
const strike: FireOperation = (board, { spec, branch, tower, center, dmgMul }, [victim]) => {
  if (!victim) return;
  const amount = spec.dmg * dmgMul;
  const splash = branch?.splash ?? 0;
  const { x: tx, y: ty } = victim.pos;
  damage(board, victim, amount);
  if (splash > 0) {
    for (const foe of board.foesNear(tx, ty, splash)) {
      // The victim has already taken the full amount and is left out here. A hit of 20 deals 20 to
      // it and 10 to each neighbour within the splash radius.
      if (foe !== victim) damage(board, foe, amount * SPLASH_SHARE);
    }
  }
  board.events.push({ k: 'fire', tower: tower.type, ...center, tx, ty, level: tower.level, splash });
};

const grip: FireOperation = (board, { branch, tower, center, range, dmgMul }, inRange) => {
  const { type, level } = tower;
  // An end time on the board clock, not a duration. At level 3 without a branch bonus the slow
  // lasts 1.2 + 0.9 = 2.1 seconds.
  const slowUntil = board.clock + SLOW_SEC + SLOW_SEC_PER_LEVEL * level + (branch?.slowBonus ?? 0);
  for (const foe of inRange) {
    foe.slowUntil = slowUntil;
    if (foe.plates > 0) {
      // One plate comes off unless the branch strips more, and the count stops at 0.
      foe.plates = Math.max(0, foe.plates - (branch?.stripPlates ?? 1));
      board.events.push({ k: 'plate', ...foe.pos, off: true });
    }
    if (branch?.chipDmg) damage(board, foe, branch.chipDmg * dmgMul, { ignorePlating: true });
  }
  // The grip has no single victim, so the event aims at the tower itself and gives its range as
  // the splash.
  board.events.push({ k: 'fire', tower: type, ...center, tx: center.x, ty: center.y, level, splash: range });
};

/**
 * A caste without an entry never fires, and fireTowers leaves its cooldown alone.
 */
const FIRE_OPERATIONS: { readonly [Id in CasteId]?: FireOperation } = { warrior: strike, craftsman: grip };

const TARGET_ORDER: Readonly<Record<TargetMode, (a: GodFoe, b: GodFoe) => number>> = {
  first: (a, b) => b.progress - a.progress,
  last: (a, b) => a.progress - b.progress,
  strong: (a, b) => b.hp - a.hp,
};

function reloadTime(board: GodBoard, tower: GodTower): number {
  // The floor keeps a very low rate from dividing by zero; the longest reload is 1 / 0.05 = 20
  // seconds.
  return 1 / Math.max(MIN_RATE, board.towerRate(tower));
}

/** From 0 just after a shot to 1 when the tower can fire again. */
export function readiness(board: GodBoard, tower: GodTower): number {
  // With 0.5 seconds left of a 2 second reload this gives 0.75. The clamp matters when the rate
  // rises during a cooldown, which can leave more time than a full reload.
  return tower.cooldown > 0 ? 1 - clamp(tower.cooldown / reloadTime(board, tower), 0, 1) : 1;
}

/** A tower fires at most once in a step. Its cooldown stops while it is locked. */
export function fireTowers(board: GodBoard, dt: number): void {
  for (const tower of board.towers) {
    const fire = FIRE_OPERATIONS[tower.type];
    if (!fire || board.isLocked(tower)) continue;
    tower.cooldown -= dt;
    if (tower.cooldown > 0) continue;
    const center = tileCenter(tower.cx, tower.cy);
    const range = board.towerRange(tower);
    const inRange = board.foesNear(center.x, center.y, range);
    // With nobody in range the cooldown stays at or below 0, so the tower shoots in the first step
    // that brings a foe.
    if (inRange.length === 0) continue;
    const spec = CASTES[tower.type];
    if (spec.targets) inRange.sort(TARGET_ORDER[tower.target]);
    // Set afresh rather than added to, so time spent waiting does not turn into extra shots.
    tower.cooldown = reloadTime(board, tower);
    tower.flash = MUZZLE_FLASH_SEC;
    fire(
      board,
      { spec, branch: branchOf(tower), tower, center, range, dmgMul: board.towerDmgMul(tower) },
      inRange,
    );
  }
}

/** Returns the integrity gained, which the maximum may cut short. */
function mend(board: GodBoard, points: number): number {
  const amount = Math.min(points, board.maxIntegrity - board.integrity);
  if (amount <= 0) return 0;
  board.integrity += amount;
  board.events.push({ k: 'mend', amount });
  return amount;
}

export function matronMending(board: GodBoard, dt: number): void {
  if (board.integrity >= board.maxIntegrity) return;
  for (const tower of board.towers) {
    if (board.isLocked(tower)) continue;
    board.mendAccum += (branchOf(tower)?.mendPerSec ?? 0) * tower.level * board.mods.repairMul * dt;
  }
  // Only whole points are paid and the fraction is carried over: 0.9 + 0.3 gives 1 point now and
  // leaves 0.2.
  const whole = Math.floor(board.mendAccum);
  board.mendAccum -= whole;
  mend(board, whole);
}

/** The matrons' repair between two waves, each share rounded up. Returns the integrity gained. */
export function repairObelisk(board: GodBoard): number {
  let points = 0;
  for (const tower of board.towers) {
    const { repair } = CASTES[tower.type];
    if (!repair || board.isLocked(tower)) continue;
    const perLevel = repair.integrityPerLevel + (branchOf(tower)?.repairBonus ?? 0);
    // Rounding is per tower: two shares of 1.2 give 2 + 2 = 4, not 3.
    points += Math.ceil(tower.level * perLevel * board.mods.repairMul);
  }
  return mend(board, points);
}

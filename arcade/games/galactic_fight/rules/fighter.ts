import { aiProfileOf, type FightAiProfile } from '../tables/difficulty';
import type { FighterSpec } from '../tables/fighters';
import { attackDuration, FIGHT_ATTACKS, FIGHT_TUNING, type FightAttackKind } from '../tables/tuning';

/** -1 is left, 1 is right. */
export type Direction = -1 | 1;
export type AttackPhase = 'windup' | 'active' | 'recover';

export interface Fighter {
  readonly spec: FighterSpec;
  readonly profile: FightAiProfile;
  readonly isPlayer: boolean;
  readonly maxHp: number;
  /** Damage is not rounded, so health can be fractional. */
  hp: number;
  x: number;
  y: number;
  vy: number;
  face: Direction;
  /** Walking, jumping and guarding all count as idle. */
  state: 'idle' | 'attack' | 'hitstun' | 'blockstun' | 'ko';
  /** Time left in the state. */
  stateT: number;
  attack: FightAttackKind | null;
  /** The running attack has hit already. */
  landed: boolean;
  blocking: boolean;
  wasBlocking: boolean;
  /** The current hitstun comes from a guard break. */
  guardBroken: boolean;
  /** Time since the guard was raised. */
  blockT: number;
  /** The length of the current stun when it began. */
  stunFrom: number;
  dashT: number;
  dashDir: Direction | 0;
  dashCd: number;
  /** The armor quirk has absorbed a hit during this attack. */
  armorUsed: boolean;
  /** Distance walked since the last footstep. */
  strideAcc: number;
  /** Distance moved in all; it drives the legs. */
  gait: number;
  moving: boolean;
}

/** A `blockT` far outside the parry window. */
export const LONG_AGO = 999;
/** Fighters meet, in a push or with a blow, while their heights differ by less than this share of a body. */
export const CONTACT_HEIGHT = 0.7;

export function newFighter(spec: FighterSpec, isPlayer: boolean, hpScale = 1): Fighter {
  const hp = Math.round(spec.hp * hpScale);
  return {
    spec,
    profile: aiProfileOf(spec),
    isPlayer,
    maxHp: hp,
    hp,
    x: isPlayer ? 0.3 : 0.7,
    y: 0,
    vy: 0,
    face: isPlayer ? 1 : -1,
    state: 'idle',
    stateT: 0,
    attack: null,
    landed: false,
    blocking: false,
    wasBlocking: false,
    guardBroken: false,
    blockT: LONG_AGO,
    stunFrom: 0,
    dashT: 0,
    dashDir: 0,
    dashCd: 0,
    armorUsed: false,
    strideAcc: 0,
    gait: 0,
    moving: false,
  };
}

export function attackElapsed({ state, attack, stateT }: Fighter): number {
  return state === 'attack' && attack ? attackDuration(attack) - stateT : 0;
}

export function attackPhase(fighter: Fighter): AttackPhase | null {
  if (fighter.state !== 'attack' || !fighter.attack) return null;
  const { windup, active } = FIGHT_ATTACKS[fighter.attack];
  const elapsed = attackElapsed(fighter);
  if (elapsed < windup) return 'windup';
  return elapsed <= windup + active ? 'active' : 'recover';
}

/** The attack that can hit right now, if there is one. */
export function liveAttack(fighter: Fighter): FightAttackKind | null {
  return !fighter.landed && attackPhase(fighter) === 'active' ? fighter.attack : null;
}

export function stunElapsed({ state, stunFrom, stateT }: Fighter): number {
  return state === 'hitstun' || state === 'blockstun' ? Math.max(0, stunFrom - stateT) : 0;
}

export function canGuard({ state, y }: Fighter): boolean {
  return (state === 'idle' || state === 'blockstun') && y === 0;
}

/** Idle with the guard down: able to walk, jump, dash or attack. */
export function canAct({ state, blocking }: Fighter): boolean {
  return state === 'idle' && !blocking;
}

export function inParryWindow({ blocking, blockT }: Fighter): boolean {
  return blocking && blockT <= FIGHT_TUNING.parryWindow;
}

export function bodyHeight({ spec }: Fighter): number {
  return FIGHT_TUNING.bodyH * spec.scale;
}

export function reachOf({ spec }: Fighter, kind: FightAttackKind): number {
  return FIGHT_ATTACKS[kind].reach * spec.reachMul;
}

export function healthShare({ hp, maxHp }: Fighter): number {
  return maxHp > 0 ? hp / maxHp : 1;
}

export function directionTo(from: Fighter, to: Fighter): Direction {
  return from.x <= to.x ? 1 : -1;
}

export function opposite(direction: Direction): Direction {
  return direction === 1 ? -1 : 1;
}

/** Only a freshly raised guard parries; a held one keeps blocking. */
export function setGuard(fighter: Fighter, on: boolean, dt: number): void {
  if (on) fighter.blockT = fighter.wasBlocking ? fighter.blockT + dt : 0;
  fighter.blocking = on;
  fighter.wasBlocking = on;
}

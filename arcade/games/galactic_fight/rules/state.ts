import type { Point } from '../../../frame/maths';
import type { RandomSource } from '../../../frame/random';
import { EventQueue } from '../../../frame/run/events';
import { hasQuirk } from '../tables/difficulty';
import {
  FIGHT_PLAYER,
  FIGHT_RIVALS,
  FIGHT_ROSTER,
  type FighterSpec,
  type FightQuirk,
} from '../tables/fighters';
import { FIGHT_TUNING, type FightAttackKind, RAGE_TUNING } from '../tables/tuning';
import type { FightEvent, RoundResult } from './events';
import { type Direction, type Fighter, healthShare, newFighter } from './fighter';

export type FightPhase = 'select' | 'intro' | 'fight' | 'roundEnd' | 'bonus' | 'over';

export interface FightRosterEntry {
  readonly spec: FighterSpec;
  locked: boolean;
}

/** A crate of the bonus round. Only a heavy breaks an armored one. */
export interface BonusTarget extends Point {
  readonly armored: boolean;
  broken: boolean;
}

export interface Combo {
  hits: number;
  readonly byPlayer: boolean;
  readonly victim: Fighter | null;
}

export function noCombo(): Combo {
  return { hits: 0, byPlayer: false, victim: null };
}

/** Everything that a run knows. The other files of this folder each change one part of it. */
export class FightState {
  readonly events = new EventQueue<FightEvent>();
  /** Names of the rivals that have been beaten, in this run or an earlier one. */
  readonly unlocked: Set<string>;
  readonly roster: readonly FightRosterEntry[];
  cursor = 0;
  playerSpec = FIGHT_PLAYER;

  player = newFighter(FIGHT_PLAYER, true);
  enemy = newFighter(FIGHT_RIVALS[0], false);
  combo = noCombo();
  score = 0;

  phase: FightPhase = 'select';
  /** Time left in the intro or in the pause after a round. */
  phaseT = 0;
  /** Hitstop left. */
  freeze = 0;
  /** Slow motion left. */
  slowT = 0;

  /** Matches won in this run, which is the position on the ladder. */
  opponent = 0;
  round = 1;
  pWins = 0;
  eWins = 0;
  timer: number = FIGHT_TUNING.roundTime;
  /** The last whole second that the clock announced. */
  lastTick = -1;
  /** The player lost health in this round. */
  playerHurt = false;
  roundResult: RoundResult | null = null;
  roundTimeout = false;
  roundKo = false;
  roundPerfect = false;

  bonusTargets: BonusTarget[] = [];
  bonusTimer = 0;

  aiDecideT = 0;
  /** The rival guards while this is above 0; it runs on below 0 to time the next reaction. */
  aiBlockT = 0;
  aiRetreatT = 0;
  aiMove: Direction | 0 = 0;
  /** The rival has just left blockstun and may strike back. */
  aiCounter = false;

  bufAttack: FightAttackKind | null = null;
  bufAttackT = 0;
  bufJump = 0;
  /** The first tap of a double tap, and the time left for the second. */
  tapDir: Direction | 0 = 0;
  tapT = 0;

  constructor(
    readonly rand: RandomSource,
    unlocked: readonly string[],
  ) {
    this.unlocked = new Set(unlocked);
    this.roster = FIGHT_ROSTER.map((spec) => ({
      spec,
      locked: spec !== FIGHT_PLAYER && !this.unlocked.has(spec.name),
    }));
  }

  get lap(): number {
    return Math.floor(this.opponent / FIGHT_RIVALS.length);
  }

  get aiLevel(): number {
    return this.opponent;
  }

  get opponentName(): string {
    const { name } = this.enemy.spec;
    return this.lap > 0 ? `${name} +${this.lap}` : name;
  }

  get venue(): string {
    return this.enemy.spec.venue;
  }

  get enemyRaging(): boolean {
    return this.enemyHas('rage') && this.enemy.hp > 0 && healthShare(this.enemy) < RAGE_TUNING.hpFrac;
  }

  /** 0 until the player's health is low and again once it is gone; in between it rises towards 1. */
  get danger(): number {
    const share = healthShare(this.player);
    return share > 0 ? Math.max(0, 1 - share / FIGHT_TUNING.lowHpFrac) : 0;
  }

  enemyHas(quirk: FightQuirk): boolean {
    return hasQuirk(this.enemy.spec, this.lap, quirk);
  }

  mayParry(fighter: Fighter): boolean {
    return fighter.isPlayer || this.enemyHas('parry');
  }
}

import { countDown } from '../../../frame/maths';
import type { RandomSource } from '../../../frame/random';
import { FIGHT_TUNING as T } from '../tables/tuning';
import { tickBonus } from './bonus';
import type { FightEvent } from './events';
import { advanceAfterRound, tickSelect } from './ladder';
import { physics } from './movement';
import type { FightIntent } from './player';
import { startMatch, tickFight } from './round';
import { FightState } from './state';

export interface FightOptions {
  readonly random?: RandomSource;
  /** Names of the rivals beaten in earlier runs. */
  readonly unlocked?: readonly string[];
  /** Begins on the select screen instead of in the first match. */
  readonly select?: boolean;
}

/** One run up the ladder, from the choice of a fighter to the first lost match. */
export class FightSim extends FightState {
  constructor({ random = Math.random, unlocked = [], select = false }: FightOptions = {}) {
    super(random, unlocked);
    if (!select) startMatch(this);
  }

  update(dt: number, intent: FightIntent): void {
    if (this.phase === 'over') return;
    if (this.phase === 'select') {
      tickSelect(this, intent);
      return;
    }
    // Nothing moves during a hitstop, and what is pressed in it is dropped.
    if (this.freeze > 0) {
      this.freeze -= dt;
      return;
    }
    const step = this.slowT > 0 ? dt * T.koSlowScale : dt;
    this.slowT = countDown(this.slowT, dt);
    if (this.phase === 'fight') tickFight(this, step, intent);
    else if (this.phase === 'bonus') tickBonus(this, step, intent);
    else this.tickPause(step);
  }

  drainEvents(): readonly FightEvent[] {
    return this.events.drain();
  }

  unlockedNames(): string[] {
    return [...this.unlocked];
  }

  /** Before and after a round, only gravity moves the fighters. */
  private tickPause(dt: number): void {
    this.phaseT -= dt;
    if (this.phaseT <= 0 && this.phase === 'intro') {
      this.phase = 'fight';
      this.events.push({ kind: 'fight_on' });
    } else if (this.phaseT <= 0) {
      advanceAfterRound(this);
    }
    physics(this, this.player, dt);
    physics(this, this.enemy, dt);
  }
}

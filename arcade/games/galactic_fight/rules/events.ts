/*
 * Defines the messages with which the rules report what happened in a fight. The kind decides
 * which other fields an event has, so a switch on it narrows the type. Events are read-only
 * because the same batch is handed to effects and sounds in turn.
 */
import type { Point } from '../../../frame/maths';
import type { FightAttackKind } from '../tables/tuning';
import type { Direction } from './fighter';

export type RoundResult = 'player' | 'enemy' | 'draw';

/**
 * `player` tells whether the player acted, while `onPlayer` tells whether the player took the hit,
 * the slam or the combo. Point adds the place where the event happened.
 */
export type FightEvent = Readonly<
  | { kind: 'round_start'; round: number; opponent: string }
  | { kind: 'fight_on' }
  | { kind: 'timer_tick'; secondsLeft: number }
  | { kind: 'swing'; attack: FightAttackKind; player: boolean }
  | ({ kind: 'hit'; attack: FightAttackKind; dmg: number; onPlayer: boolean; combo: number } & Point)
  | ({ kind: 'block' } & Point)
  // `onPlayer` names the defender: the player parried, or the player's guard broke.
  | ({ kind: 'parry'; onPlayer: boolean } & Point)
  | ({ kind: 'guard_break'; onPlayer: boolean } & Point)
  | ({ kind: 'wall_slam'; side: Direction; onPlayer: boolean } & Point)
  | { kind: 'combo_end'; hits: number; bonus: number; onPlayer: boolean }
  | { kind: 'dash'; dir: Direction; player: boolean; x: number }
  | { kind: 'jump' }
  | { kind: 'land' }
  | { kind: 'step'; player: boolean; x: number }
  | { kind: 'round_end'; result: RoundResult; timeout: boolean; ko: boolean; perfect: boolean }
  | { kind: 'match_won'; opponent: string; bonus: number }
  | { kind: 'unlock'; name: string }
  | { kind: 'bonus_start' }
  | ({ kind: 'bonus_hit'; armored: boolean; points: number } & Point)
  | { kind: 'bonus_end'; broken: number; total: number; bonus: number }
  | { kind: 'game_over'; score: number }
>;

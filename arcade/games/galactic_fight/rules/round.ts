import { rivalHpScale } from '../tables/difficulty';
import { rivalAt } from '../tables/fighters';
import { FIGHT_TUNING as T } from '../tables/tuning';
import { flushCombo, tickState } from './combat';
import type { RoundResult } from './events';
import { canGuard, directionTo, healthShare, newFighter, setGuard } from './fighter';
import { physics, separate } from './movement';
import { controlPlayer, type FightIntent, forgetInput } from './player';
import { controlRival, resetRival } from './rival';
import { type FightState, noCombo } from './state';

/** Starts the first round against the rival at the current place on the ladder. */
export function startMatch(sim: FightState): void {
  sim.round = 1;
  sim.pWins = 0;
  sim.eWins = 0;
  startRound(sim);
}

export function startRound(sim: FightState): void {
  resetPlayer(sim);
  sim.enemy = newFighter(rivalAt(sim.opponent), false, rivalHpScale(sim.lap));
  resetRival(sim);
  sim.phase = 'intro';
  sim.phaseT = T.introTime;
  sim.timer = T.roundTime;
  sim.lastTick = -1;
  sim.playerHurt = false;
  sim.roundResult = null;
  sim.roundTimeout = false;
  sim.roundKo = false;
  sim.roundPerfect = false;
  sim.events.push({ kind: 'round_start', round: sim.round, opponent: sim.opponentName });
}

/** A fresh fighter, with no hitstop, combo or input left over from what came before. */
export function resetPlayer(sim: FightState): void {
  sim.player = newFighter(sim.playerSpec, true);
  sim.freeze = 0;
  sim.slowT = 0;
  sim.combo = noCombo();
  forgetInput(sim);
}

export function tickFight(sim: FightState, dt: number, intent: FightIntent): void {
  const { player, enemy } = sim;
  setGuard(player, canGuard(player) && intent.block, dt);
  controlPlayer(sim, intent, dt);
  controlRival(sim, dt);
  physics(sim, player, dt);
  physics(sim, enemy, dt);
  // When both attacks would land in one step, the player's does.
  tickState(sim, player, enemy, dt);
  tickState(sim, enemy, player, dt);
  separate(sim);
  if (player.state !== 'attack') player.face = directionTo(player, enemy);
  if (enemy.state !== 'attack') enemy.face = directionTo(enemy, player);
  tickClock(sim, dt);
  if (player.hp <= 0 || enemy.hp <= 0 || sim.timer <= 0) endRound(sim);
}

function tickClock(sim: FightState, dt: number): void {
  sim.timer -= dt;
  const secondsLeft = Math.ceil(sim.timer);
  if (secondsLeft > T.tickFrom || secondsLeft <= 0 || secondsLeft === sim.lastTick) return;
  sim.lastTick = secondsLeft;
  sim.events.push({ kind: 'timer_tick', secondsLeft });
}

/**
 * By the shares of health that the bars show. A knocked-out fighter has none, so the same comparison settles a
 * knock-out and a time-out.
 */
function resultOf({ player, enemy }: FightState): RoundResult {
  const [mine, theirs] = [healthShare(player), healthShare(enemy)];
  if (mine === theirs) return 'draw';
  return mine > theirs ? 'player' : 'enemy';
}

function endRound(sim: FightState): void {
  flushCombo(sim);
  const fallen = [sim.player, sim.enemy].filter(({ hp }) => hp <= 0);
  for (const fighter of fallen) fighter.state = 'ko';
  const ko = fallen.length > 0;
  const result = resultOf(sim);
  const perfect = result === 'player' && !sim.playerHurt;

  if (result === 'player') {
    sim.pWins++;
    sim.score += ko ? T.roundWin + Math.round(sim.player.hp) : T.roundWin * T.timeoutScale;
    if (perfect) sim.score += T.perfectBonus;
  } else if (result === 'enemy') {
    sim.eWins++;
  }
  sim.roundResult = result;
  sim.roundTimeout = !ko;
  sim.roundKo = ko;
  sim.roundPerfect = perfect;
  sim.phase = 'roundEnd';
  sim.phaseT = T.roundEndTime;
  sim.events.push({ kind: 'round_end', result, timeout: !ko, ko, perfect });
}

import { FIGHT_RIVALS, type FighterSpec } from '../tables/fighters';
import { FIGHT_TUNING as T } from '../tables/tuning';
import { startBonus } from './bonus';
import type { Direction } from './fighter';
import type { FightIntent } from './player';
import { startMatch, startRound } from './round';
import type { FightState } from './state';

export function tickSelect(sim: FightState, intent: FightIntent): void {
  if (intent.movePress !== 0) moveCursor(sim, intent.movePress);
  const entry = sim.roster[sim.cursor];
  if (!(intent.attack || intent.jump) || !entry || entry.locked) return;
  sim.playerSpec = entry.spec;
  startMatch(sim);
}

/** Steps to the next fighter that can be picked, around the ends of the roster. */
function moveCursor(sim: FightState, dir: Direction): void {
  const { length } = sim.roster;
  for (let steps = 1; steps < length; steps++) {
    const index = (sim.cursor + dir * steps + length) % length;
    if (sim.roster[index]?.locked) continue;
    sim.cursor = index;
    return;
  }
}

export function advanceAfterRound(sim: FightState): void {
  const decided = Math.max(sim.pWins, sim.eWins) >= T.roundsToWin || sim.round >= T.maxRounds;
  if (!decided) {
    sim.round++;
    startRound(sim);
  } else if (sim.pWins > sim.eWins) {
    nextOpponent(sim);
  } else {
    finish(sim);
  }
}

function finish(sim: FightState): void {
  sim.phase = 'over';
  sim.events.push({ kind: 'game_over', score: sim.score });
}

function nextOpponent(sim: FightState): void {
  const { spec } = sim.enemy;
  sim.score += T.matchWin;
  sim.events.push({ kind: 'match_won', opponent: spec.name, bonus: T.matchWin });
  unlock(sim, spec);
  sim.opponent++;
  if (sim.opponent % FIGHT_RIVALS.length === 0) startBonus(sim);
  else startMatch(sim);
}

function unlock(sim: FightState, spec: FighterSpec): void {
  const entry = sim.roster.find((candidate) => candidate.spec === spec);
  if (!entry?.locked) return;
  entry.locked = false;
  sim.unlocked.add(spec.name);
  sim.events.push({ kind: 'unlock', name: spec.name });
}

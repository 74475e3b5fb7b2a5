/*
 * Settles a finished launch: it ages the slicks, pays the styles that the launch's counters have
 * earned, and then takes one of three ways out. A camp without living enemies is cleared, an empty
 * supply ends the run, and otherwise the grekins scurry before the next aim. Each way enters a new
 * state, which keeps the launch from being resolved twice.
 */
import { pick } from '../../../frame/random';
import { reinforcements } from '../tables/camps';
import { TORCH_LAUNCHES } from '../tables/world';
import { liveGrekins, scurryGrekins } from './enemies';
import type { Siege } from './state';

const DEMOLITION_BLOCKS = 5;
const TAUNT_SECONDS = 0.9;
const TORCH_NOTICE_SECONDS = 2.2;

/** Ends a turn once everything has come to rest. */
export function resolveLaunch(sim: Siege): void {
  sim.noticeT = 0;
  for (const slick of sim.slicks) slick.launchesLeft--;
  sim.slicks = sim.slicks.filter(({ launchesLeft }) => launchesLeft > 0);
  // A bounce alone pays nothing; something must have been broken or killed too.
  if (sim.launchTouchedGround && sim.launchBlocks + sim.launchKills > 0) sim.style('skipShot', 308, 380);
  if (sim.launchBlocks >= DEMOLITION_BLOCKS) sim.style('demolition', 670, 340);

  // Comes before the supply check, so that the last Mudgin can still win the camp.
  if (sim.allDead) {
    clearCamp(sim);
    return;
  }
  // Comes before the supply check, so that a burnt last Mudgin ends the run in this turn.
  burnTorches(sim);
  if (sim.supply === 0) {
    sim.notice('OUT OF MUDGINS', 'the contract is void — the camp stands', 0);
    sim.enter('over');
    sim.events.push({ kind: 'gameOver' });
    return;
  }
  if (sim.launchKills === 0) taunt(sim);
  scurryGrekins(sim);
  sim.enter('scurry');
}

function clearCamp(sim: Siege): void {
  if (sim.campLaunches === 1) sim.style('oneFlight', 480, 270);
  // Read before the recruits join, since they must not raise the bonus.
  const bonus = sim.clearBonus;
  const recruits = reinforcements(sim.camp);
  sim.score += bonus;
  sim.supply += recruits;
  sim.notice('CAMP CLEARED', `+${bonus}  ·  +${recruits} mudgins report for duty`, 0);
  sim.enter('clear');
  sim.events.push({ kind: 'cleared' });
}

function burnTorches(sim: Siege): void {
  for (const enemy of sim.enemies) {
    // A negative count means no torch, and a dead bearer's count stands still.
    if (enemy.dead || enemy.torch < 0) continue;
    enemy.torch--;
    if (enemy.torch > 0) continue;
    enemy.torch = TORCH_LAUNCHES;
    sim.supply = Math.max(0, sim.supply - 1);
    sim.notice('SUPPLY TORCHED', 'the brand went through the queue — one mudgin lost', TORCH_NOTICE_SECONDS);
    sim.events.push({ kind: 'torch', x: enemy.x, y: enemy.y - enemy.h });
  }
}

function taunt(sim: Siege): void {
  const grekins = liveGrekins(sim);
  // Only orcs may be left alive, and then there is nobody to pick.
  if (grekins.length === 0) return;
  const grekin = pick(grekins, sim.random);
  grekin.taunt = TAUNT_SECONDS;
  sim.events.push({ kind: 'taunt', x: grekin.x });
}

/*
 * Runs the crate round that leads into the next match. Starting it resets the player, builds the
 * rack and switches the phase; each tick then moves the player, tests a running swing against the
 * crates and counts the timer down. It ends when time is up or no crate is left, pays extra for a
 * full clear and starts the match.
 */
import type { RandomSource } from '../../../frame/random';
import { type FightAttackKind, FIGHT_TUNING as T } from '../tables/tuning';
import { returnToIdle } from './combat';
import { bodyHeight, type Fighter, liveAttack, reachOf } from './fighter';
import { physics } from './movement';
import { controlPlayer, type FightIntent } from './player';
import { resetPlayer, startMatch } from './round';
import type { BonusTarget, FightState } from './state';

/**
 * Columns stand at x 0.16, 0.5 and 0.84, rows at y 0, -0.13 and -0.26. A jitter of 0.05 shifts a
 * crate by at most 0.025 to either side.
 */
const RACK = { side: 3, left: 0.16, columnGap: 0.34, rowGap: 0.13, jitter: 0.05 } as const;
/** A blow reaches crates within this share of a body above and below the feet. */
const VERTICAL_REACH = 0.8;

export function startBonus(sim: FightState): void {
  resetPlayer(sim);
  sim.player.x = 0.5;
  sim.phase = 'bonus';
  sim.bonusTimer = T.bonusTime;
  sim.bonusTargets = buildRack(sim.rand);
  sim.events.push({ kind: 'bonus_start' });
}

/** From the floor upward, with one braced crate in every row and every column. */
function buildRack(rand: RandomSource): BonusTarget[] {
  // The index runs from 0 to 8, row by row. Index plus row divides by 3 at 0, 5 and 7, which lie
  // in columns 0, 2 and 1.
  return Array.from({ length: RACK.side ** 2 }, (_, index) => {
    const row = Math.floor(index / RACK.side);
    return {
      x: RACK.left + RACK.columnGap * (index % RACK.side) + (rand() - 0.5) * RACK.jitter,
      y: -RACK.rowGap * row,
      armored: (index + row) % RACK.side === 0,
      broken: false,
    };
  });
}

export function brokenCrates({ bonusTargets }: FightState): number {
  return bonusTargets.reduce((count, { broken }) => count + (broken ? 1 : 0), 0);
}

export function tickBonus(sim: FightState, dt: number, intent: FightIntent): void {
  const { player } = sim;
  controlPlayer(sim, intent, dt);
  physics(sim, player, dt);
  if (player.state === 'attack') {
    strikeCrates(sim);
    player.stateT -= dt;
    if (player.stateT <= 0) returnToIdle(sim, player);
  } else if (intent.move !== 0) {
    player.face = intent.move;
  }
  sim.bonusTimer -= dt;
  if (sim.bonusTimer <= 0 || brokenCrates(sim) === sim.bonusTargets.length) endBonus(sim);
}

function breaks(player: Fighter, attack: FightAttackKind, crate: BonusTarget): boolean {
  if (crate.broken || (crate.armored && attack !== 'heavy')) return false;
  // Positive in front of the player and negative behind. The margin `bonusReach` applies at both
  // ends, so a crate slightly behind still counts.
  const ahead = (crate.x - player.x) * player.face;
  const level = Math.abs(player.y - crate.y) <= VERTICAL_REACH * bodyHeight(player);
  return level && ahead >= -T.bonusReach && ahead <= reachOf(player, attack) + T.bonusReach;
}

/** One swing breaks one crate at most. */
function strikeCrates(sim: FightState): void {
  const { player } = sim;
  const attack = liveAttack(player);
  // The search follows rack order: of several crates in range the lower row wins, then the column
  // further left. A light passes over a braced crate and may break the one above it.
  const crate = attack && sim.bonusTargets.find((target) => breaks(player, attack, target));
  if (!crate) return;
  const { x, y, armored } = crate;
  const points = armored ? T.bonusArmoredHit : T.bonusHit;
  crate.broken = true;
  player.landed = true;
  sim.score += points;
  sim.freeze = T.hitstop[attack];
  sim.events.push({ kind: 'bonus_hit', x, y, armored, points });
}

function endBonus(sim: FightState): void {
  const broken = brokenCrates(sim);
  const total = sim.bonusTargets.length;
  const bonus = broken === total ? T.bonusClear : 0;
  sim.score += bonus;
  sim.events.push({ kind: 'bonus_end', broken, total, bonus });
  startMatch(sim);
}

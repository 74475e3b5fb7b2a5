import { drawWeighted } from '../../../frame/random';
import { aiBlockChance, aiDecideBase, aiSkill } from '../tables/difficulty';
import { FIGHT_ATTACK_KINDS, type FightAttackKind, RAGE_TUNING } from '../tables/tuning';
import { startAttack } from './combat';
import { attackPhase, canAct, canGuard, directionTo, opposite, reachOf, setGuard } from './fighter';
import { jump, move, tryDash } from './movement';
import type { FightState } from './state';

/** Reaction chances are per twelfth of a second, whatever the frame rate. */
const REACTIONS_PER_SECOND = 12;
const FIRST_DECISION = 0.4;
const SHORTEST_DECISION = 0.16;
const GUARD_TIME = 0.35;
/** After its guard drops, the rival cannot react for this long. */
const GUARD_REST = 0.2;
const RETREAT_TIME = { backdash: 0.2, fromHeavy: 0.3 } as const;
/** The skill at which the rival learns each trick. */
const SKILL_FOR = { dodgeHeavy: 0.25, heavyPunish: 0.5, punish: 0.6 } as const;
/** Distances in striking ranges. */
const RANGE_FOR = { counter: 1.1, punish: 1, antiAir: 1.3, airRaid: 1.2, dashIn: 1.6 } as const;
/** Heights above the floor from which a fighter counts as airborne. */
const HEIGHT_FOR = { antiAir: 0.04, airRaid: 0.03 } as const;
const AIR_RAID_LIGHT_CHANCE = 0.75;
const DASH_IN_CHANCE = 0.5;
/** The share of its preferred gap below which the rival backs off. */
const TOO_CLOSE = 0.72;

export function resetRival(sim: FightState): void {
  sim.aiDecideT = FIRST_DECISION;
  sim.aiBlockT = 0;
  sim.aiRetreatT = 0;
  sim.aiMove = 0;
  sim.aiCounter = false;
}

export function controlRival(sim: FightState, dt: number): void {
  const { player, enemy } = sim;
  enemy.moving = false;
  enemy.dashCd -= dt;
  aiThink(sim, dt);
  // On foot it stops where it can strike. Walking on, it would be too close by its next decision, and back off.
  const walksIn = enemy.y === 0 && sim.aiMove === directionTo(enemy, player);
  if (walksIn && isWithin(sim, 1)) sim.aiMove = 0;
  move(sim, enemy, sim.aiMove, dt);
}

/** Reflexes come first; only when none fires does the rival get to its next planned decision. */
function aiThink(sim: FightState, dt: number): void {
  const { enemy } = sim;
  sim.aiBlockT -= dt;
  sim.aiRetreatT -= dt;
  reactToAttack(sim, dt);
  setGuard(enemy, canGuard(enemy) && sim.aiBlockT > 0, dt);

  const mayCounter = sim.aiCounter;
  sim.aiCounter = false;
  const reflex = canAct(enemy) ? reflexAttack(sim, mayCounter, dt) : null;
  if (reflex) {
    sim.aiMove = 0;
    startAttack(sim, enemy, reflex);
    sim.aiDecideT = decideDelay(sim);
  } else if (canRaid(sim)) {
    startAttack(sim, enemy, sim.rand() < AIR_RAID_LIGHT_CHANCE ? 'light' : 'medium');
  } else {
    sim.aiDecideT -= dt;
    if (sim.aiDecideT > 0 || !canAct(enemy)) return;
    sim.aiDecideT = decideDelay(sim);
    aiDecide(sim);
  }
}

function distance({ player, enemy }: FightState): number {
  return Math.abs(player.x - enemy.x);
}

/** The rival takes the reach of its medium attack as its striking range. */
function isWithin(sim: FightState, ranges: number): boolean {
  return distance(sim) <= ranges * reachOf(sim.enemy, 'medium');
}

function reacts(sim: FightState, chance: number, dt: number): boolean {
  return sim.rand() < chance * dt * REACTIONS_PER_SECOND;
}

function decideDelay(sim: FightState): number {
  return Math.max(SHORTEST_DECISION, aiDecideBase(sim.aiLevel)) * (sim.enemyRaging ? RAGE_TUNING.decide : 1);
}

function pickAttack({ enemy, rand }: FightState): FightAttackKind {
  return drawWeighted(FIGHT_ATTACK_KINDS, (kind) => enemy.profile.mix[kind], rand) ?? 'light';
}

function reactToAttack(sim: FightState, dt: number): void {
  const { player, enemy, aiLevel } = sim;
  if (player.state !== 'attack' || enemy.state !== 'idle' || sim.aiBlockT > -GUARD_REST) return;
  if (!reacts(sim, aiBlockChance(aiLevel, enemy.profile.blockBias), dt)) return;
  if (sim.enemyHas('backdash') && tryDash(sim, enemy, opposite(directionTo(enemy, player)))) {
    sim.aiRetreatT = RETREAT_TIME.backdash;
  } else if (player.attack === 'heavy' && aiSkill(aiLevel) >= SKILL_FOR.dodgeHeavy) {
    sim.aiRetreatT = RETREAT_TIME.fromHeavy;
  } else {
    sim.aiBlockT = GUARD_TIME;
  }
}

/** A counter out of blockstun, a punish of the player's recovery, or a swat at a falling player. */
function reflexAttack(sim: FightState, mayCounter: boolean, dt: number): FightAttackKind | null {
  const { player, enemy } = sim;
  const skill = aiSkill(sim.aiLevel);
  if (mayCounter && isWithin(sim, RANGE_FOR.counter)) return pickAttack(sim);

  const punishes = sim.enemyHas('whiffPunish') || skill >= SKILL_FOR.punish;
  if (punishes && attackPhase(player) === 'recover' && isWithin(sim, RANGE_FOR.punish)) {
    return skill > SKILL_FOR.heavyPunish ? 'heavy' : 'medium';
  }

  const playerFalls = player.y < -HEIGHT_FOR.antiAir && player.vy > 0;
  if (!playerFalls || enemy.y !== 0 || !isWithin(sim, RANGE_FOR.antiAir)) return null;
  return reacts(sim, 0.25 + 0.6 * skill, dt) ? 'medium' : null;
}

function canRaid(sim: FightState): boolean {
  const { y, state } = sim.enemy;
  const airborne = y < -HEIGHT_FOR.airRaid;
  return sim.enemyHas('airRaider') && airborne && state === 'idle' && isWithin(sim, RANGE_FOR.airRaid);
}

/** The rival keeps moving in the direction chosen here until its next decision, or until it is in range. */
function aiDecide(sim: FightState): void {
  const { player, enemy } = sim;
  const away = opposite(directionTo(enemy, player));
  if (sim.aiRetreatT > 0) {
    sim.aiMove = away;
  } else if (!isWithin(sim, 1)) {
    approach(sim);
  } else if (distance(sim) < TOO_CLOSE * enemy.profile.preferredGap) {
    sim.aiMove = away;
  } else {
    sim.aiMove = 0;
    const breaksGuard = player.blocking && sim.rand() < 0.3 + 0.45 * aiSkill(sim.aiLevel);
    startAttack(sim, enemy, breaksGuard ? 'heavy' : pickAttack(sim));
  }
}

function approach(sim: FightState): void {
  const { player, enemy, rand } = sim;
  const toward = directionTo(enemy, player);
  sim.aiMove = rand() < enemy.profile.aggression ? toward : 0;
  if (sim.aiMove === 0) return;
  if (sim.enemyHas('dash') && !isWithin(sim, RANGE_FOR.dashIn) && rand() < DASH_IN_CHANCE) {
    tryDash(sim, enemy, toward);
  } else if (enemy.y === 0 && rand() < enemy.profile.jumpChance) {
    jump(sim, enemy);
  }
}

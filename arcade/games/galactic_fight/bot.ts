import type { ArcadeInput } from '../../frame/input';
import { FIGHT_ATTACK_KEYS, FIGHT_KEYS } from './controls';
import {
  attackElapsed,
  attackPhase,
  type Direction,
  directionTo,
  type Fighter,
  reachOf,
} from './rules/fighter';
import { type FightIntent, NO_INTENT } from './rules/player';
import type { BonusTarget, FightState } from './rules/state';
import { FIGHT_ATTACKS } from './tables/tuning';

/** The guard goes up this long before a blow lands, well inside the parry window. */
const PARRY_LEAD = 0.07;
/** The rival may still close in during its windup. */
const THREAT_MARGIN = 0.02;
const CRATE_DISTANCE = 0.045;
/** Crates above this height need a jump. */
const STANDING_REACH = 0.17;
/** A swing at a high crate starts once the jump is this high. */
const SWING_HEIGHT = 0.02;

/** One frame of a player who parries, answers with light blows and clears the rack of the bonus round. */
export function playFight(sim: FightState, input: ArcadeInput): void {
  const { move, block, jump, attack } = botIntent(sim);
  input.hold(FIGHT_KEYS.left, move === -1);
  input.hold(FIGHT_KEYS.right, move === 1);
  input.hold(FIGHT_KEYS.block, block);
  if (jump) input.tap(FIGHT_KEYS.jump);
  if (attack) input.tap(FIGHT_ATTACK_KEYS[attack]);
}

function botIntent(sim: FightState): FightIntent {
  if (sim.phase === 'select') return { ...NO_INTENT, attack: 'light' };
  return sim.phase === 'bonus' ? smashCrates(sim) : fight(sim);
}

function fight({ player, enemy }: FightState): FightIntent {
  const distance = Math.abs(player.x - enemy.x);
  const threat = secondsToImpact(enemy, distance);
  if (threat !== null) return { ...NO_INTENT, block: threat <= PARRY_LEAD };
  if (distance >= reachOf(player, 'light')) return { ...NO_INTENT, move: directionTo(player, enemy) };
  const open = enemy.state === 'hitstun' || attackPhase(enemy) === 'recover';
  return open && player.state === 'idle' ? { ...NO_INTENT, attack: 'light' } : NO_INTENT;
}

/** Null while the rival has no blow on its way that could reach the player. */
function secondsToImpact(enemy: Fighter, distance: number): number | null {
  const { attack, landed } = enemy;
  if (!attack || landed || attackPhase(enemy) === 'recover') return null;
  if (distance > reachOf(enemy, attack) + THREAT_MARGIN) return null;
  return FIGHT_ATTACKS[attack].windup - attackElapsed(enemy);
}

/** Column by column from the left, and each column from the floor upward. */
function nextCrate(crates: readonly BonusTarget[]): BonusTarget | undefined {
  const intact = crates.filter(({ broken }) => !broken);
  const left = Math.min(...intact.map(({ x }) => x));
  return intact.find(({ x }) => x - left < 2 * CRATE_DISTANCE);
}

function smashCrates({ player, bonusTargets }: FightState): FightIntent {
  const crate = nextCrate(bonusTargets);
  if (!crate || player.state !== 'idle') return NO_INTENT;
  const toward: Direction = crate.x < player.x ? -1 : 1;
  if (Math.abs(crate.x - player.x) > CRATE_DISTANCE) return { ...NO_INTENT, move: toward };
  if (crate.y < -STANDING_REACH && player.y > -SWING_HEIGHT) return { ...NO_INTENT, jump: player.y === 0 };
  return { ...NO_INTENT, attack: crate.armored ? 'heavy' : 'light' };
}

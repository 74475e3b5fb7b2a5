/*
 * Carries an attack from its first frame to its consequences. Ticking a fighter finds the moment
 * when a live attack reaches the opponent, and the blow then ends as a parry, a block or a landed
 * hit. A landed hit takes health first, then credits score and combo, and staggers the target
 * last. The outcomes meet in the shared fight state: score, running combo, freeze time and the
 * event queue.
 */
import type { Point } from '../../../frame/maths';
import {
  attackDuration,
  FIGHT_ATTACKS,
  type FightAttackKind,
  RAGE_TUNING,
  FIGHT_TUNING as T,
} from '../tables/tuning';
import {
  attackPhase,
  bodyHeight,
  CONTACT_HEIGHT,
  type Fighter,
  inParryWindow,
  LONG_AGO,
  liveAttack,
  reachOf,
  setGuard,
} from './fighter';
import { withinWalls } from './movement';
import { type FightState, noCombo } from './state';

/** Where a blow and a wall slam land, as shares of the body's height. */
const IMPACT_HEIGHT = 0.45;
const SLAM_HEIGHT = 0.5;
/**
 * A factor on the attack's own knockback, used when the blow breaks a guard.
 */
const GUARD_BREAK_KNOCKBACK = 1.4;
/** The upward speed that a heavy gives a victim on the floor. */
const POP_UP_SPEED = 0.5;

/** An attack that has reached its target. */
interface Blow {
  readonly attacker: Fighter;
  readonly target: Fighter;
  readonly attack: FightAttackKind;
  readonly impact: Point;
}

/**
 * Nothing here checks whether the fighter is free to act; the caller must, because the current
 * state is simply overwritten.
 */
export function startAttack(sim: FightState, fighter: Fighter, attack: FightAttackKind): void {
  fighter.state = 'attack';
  fighter.attack = attack;
  fighter.stateT = attackDuration(attack);
  // The flag stays set after a hit, even back in idle. Unless it is cleared here, the new swing
  // could never connect.
  fighter.landed = false;
  fighter.dashT = 0;
  fighter.armorUsed = false;
  setGuard(fighter, false, 0);
  sim.events.push({ kind: 'swing', attack, player: fighter.isPlayer });
}

/** Runs a fighter's attack or stun on by `dt`, and lets the attack hit `other`. */
export function tickState(sim: FightState, fighter: Fighter, other: Fighter, dt: number): void {
  // Neither state runs on a clock. Without this check a knocked-out fighter would time out and
  // return to idle.
  if (fighter.state === 'idle' || fighter.state === 'ko') return;
  fighter.stateT -= dt;
  const attack = liveAttack(fighter);
  if (attack && reaches(fighter, other, attack)) {
    // The active phase can span several ticks, and this flag keeps the attack from hitting again
    // in the next one.
    fighter.landed = true;
    resolveHit(sim, fighter, other, attack);
  }
  // The time is read again after the blow: a parry may just have put this fighter into a fresh
  // stun, which must not end here.
  if (fighter.stateT <= 0) returnToIdle(sim, fighter);
}

export function returnToIdle(sim: FightState, fighter: Fighter): void {
  // Both checks read the state that is about to be overwritten. A victim that recovers from
  // hitstun closes the combo against it.
  if (fighter.state === 'hitstun' && sim.combo.victim === fighter) flushCombo(sim);
  if (fighter.state === 'blockstun' && !fighter.isPlayer && sim.enemyHas('counterAttack')) {
    sim.aiCounter = true;
  }
  fighter.state = 'idle';
  fighter.attack = null;
  fighter.guardBroken = false;
  fighter.armorUsed = false;
}

function reaches(attacker: Fighter, target: Fighter, attack: FightAttackKind): boolean {
  // Signed by the facing: from 0.5 towards a target at 0.562 it is 0.062 facing right and -0.062
  // facing left, which misses. Fighters at exactly the same x miss too.
  const ahead = (target.x - attacker.x) * attacker.face;
  const level = Math.abs(attacker.y - target.y) < CONTACT_HEIGHT * bodyHeight(target);
  return ahead > 0 && ahead < reachOf(attacker, attack) && level && target.state !== 'ko';
}

export function resolveHit(
  sim: FightState,
  attacker: Fighter,
  target: Fighter,
  attack: FightAttackKind,
): void {
  // The impact lies at the tip of the attack's reach, not at the target. Up is negative, so the
  // height is subtracted.
  const impact = {
    x: attacker.x + attacker.face * reachOf(attacker, attack),
    y: attacker.y - IMPACT_HEIGHT * bodyHeight(attacker),
  };
  const blow = { attacker, target, attack, impact };
  // The parry comes first because a parrying target is blocking as well, and the block would take
  // the blow. A heavy can be parried although it cannot be blocked.
  if (inParryWindow(target) && sim.mayParry(target)) parry(sim, blow);
  else if (target.blocking && attack !== 'heavy') block(sim, blow);
  else land(sim, blow);
}

function stun(fighter: Fighter, state: 'hitstun' | 'blockstun', seconds: number): void {
  fighter.state = state;
  fighter.stateT = seconds;
  // The full length is kept beside the running clock, so that the time spent in the stun can be
  // worked out later.
  fighter.stunFrom = seconds;
  fighter.attack = null;
}

function parry(sim: FightState, { attacker, target, attack, impact }: Blow): void {
  const scale = attack === 'heavy' ? T.parryHeavyScale : 1;
  stun(attacker, 'hitstun', T.parryStagger * scale);
  attacker.guardBroken = false;
  sim.freeze = T.parryHitstop;
  if (sim.combo.victim === target) flushCombo(sim);
  if (target.isPlayer) sim.score += T.parryScore * scale;
  sim.events.push({ kind: 'parry', ...impact, onPlayer: target.isPlayer });
}

/**
 * A blocked blow takes no health and pays no score; it only pushes the target back and stuns it.
 */
function block(sim: FightState, { attacker, target, impact }: Blow): void {
  target.x = withinWalls(target.x + attacker.face * T.blockPush);
  stun(target, 'blockstun', T.blockstun);
  sim.freeze = T.blockHitstop;
  sim.events.push({ kind: 'block', ...impact });
}

function land(sim: FightState, blow: Blow): void {
  const { attacker, target, attack, impact } = blow;
  const onPlayer = target.isPlayer;
  // Only a heavy gets past a raised guard.
  const guardBreak = target.blocking;
  // Read before the hit is credited, since that changes the count. A first hit gives 0, and so
  // full damage and full stun.
  const earlierHits = extendsCombo(sim, blow) ? sim.combo.hits : 0;
  const rage = !attacker.isPlayer && sim.enemyRaging ? RAGE_TUNING.dmg : 1;
  const decay = Math.max(T.comboDmgFloor, T.comboDmgDecay ** earlierHits);
  const dmg = FIGHT_ATTACKS[attack].dmg * attacker.spec.dmgMul * rage * decay;

  hurt(sim, target, dmg);
  creditHit(sim, blow, dmg);
  // Armor saves the rival only from the stagger: health and score have already changed. As it is
  // not in hitstun, the next hit starts a new combo.
  if (hasArmor(sim, target)) target.armorUsed = true;
  else stagger(sim, blow, guardBreak, earlierHits);
  // The blow's own hitstop replaces that of a wall slam.
  sim.freeze = guardBreak ? T.guardBreakHitstop : T.hitstop[attack];
  if (guardBreak) sim.events.push({ kind: 'guard_break', ...impact, onPlayer });
  sim.events.push({ kind: 'hit', attack, dmg, ...impact, onPlayer, combo: sim.combo.hits });
}

/** An armored rival takes one hit during the windup of a heavy without flinching. */
function hasArmor(sim: FightState, fighter: Fighter): boolean {
  if (fighter.isPlayer || fighter.armorUsed || !sim.enemyHas('armor')) return false;
  return fighter.attack === 'heavy' && attackPhase(fighter) === 'windup';
}

function hurt(sim: FightState, fighter: Fighter, damage: number): void {
  // The clamp makes the test for exactly 0 below reliable, even with fractional damage.
  fighter.hp = Math.max(0, fighter.hp - damage);
  if (fighter.isPlayer) sim.playerHurt = true;
  if (fighter.hp === 0) beginKoSlow(sim);
}

function beginKoSlow(sim: FightState): void {
  sim.slowT = T.koSlowTime;
}

function stagger(sim: FightState, blow: Blow, guardBreak: boolean, earlierHits: number): void {
  const { attacker, target, attack } = blow;
  const decay = Math.max(T.comboStunFloor, T.comboStunDecay ** earlierHits);
  setGuard(target, false, 0);
  target.blockT = LONG_AGO;
  target.dashT = 0;
  target.guardBroken = guardBreak;
  stun(target, 'hitstun', guardBreak ? T.guardBreakStun : T.hitstun * decay);
  // Must follow the stun, because a wall slam may lengthen it. In the other order the stun would
  // overwrite the longer time.
  knockBack(sim, target, attacker.face * FIGHT_ATTACKS[attack].kb * (guardBreak ? GUARD_BREAK_KNOCKBACK : 1));
  if (attack === 'heavy' && target.y === 0) target.vy = -POP_UP_SPEED;
}

/** The damage of a wall slam belongs to no combo. */
function knockBack(sim: FightState, fighter: Fighter, dx: number): void {
  const thrownTo = fighter.x + dx;
  fighter.x = withinWalls(thrownTo);
  // The difference is the part of the throw that the wall cut off: a throw to 0.97 against a wall
  // at 0.94 leaves 0.03.
  if (Math.abs(thrownTo - fighter.x) < T.wallSlamMin) return;
  hurt(sim, fighter, T.wallSlamDmg);
  fighter.stateT = Math.max(fighter.stateT, T.wallSlamStun);
  // Raised along with the clock, so that the time spent in the stun starts from 0 and not below
  // it.
  fighter.stunFrom = Math.max(fighter.stunFrom, fighter.stateT);
  sim.freeze = Math.max(sim.freeze, T.wallSlamHitstop);
  if (!fighter.isPlayer) sim.score += T.wallSlamDmg * T.hitScore;
  sim.events.push({
    kind: 'wall_slam',
    x: fighter.x,
    y: -SLAM_HEIGHT * bodyHeight(fighter),
    side: dx < 0 ? -1 : 1,
    onPlayer: fighter.isPlayer,
  });
}

function extendsCombo({ combo }: FightState, { target }: Blow): boolean {
  return combo.victim === target && target.state === 'hitstun';
}

/** Must run before the blow stuns its target: the stun of the previous hit is what links a combo. */
function creditHit(sim: FightState, blow: Blow, damage: number): void {
  const { attacker, target } = blow;
  // Rounded for each hit, so the score stays whole: 4.4 damage at 2 points each pays 9.
  if (attacker.isPlayer) sim.score += Math.round(damage * T.hitScore);
  if (extendsCombo(sim, blow)) {
    sim.combo.hits++;
    return;
  }
  flushCombo(sim);
  sim.combo = { hits: 1, byPlayer: attacker.isPlayer, victim: target };
}

/** Ends the running combo and pays for it. */
export function flushCombo(sim: FightState): void {
  const { hits, byPlayer, victim } = sim.combo;
  // Cleared before the early return, so a single hit ends without an event or a bonus.
  sim.combo = noCombo();
  if (!victim || hits < 2) return;
  // A rival's combo pays nothing but is still reported.
  const bonus = byPlayer ? (hits - 1) * T.comboBonus : 0;
  sim.score += bonus;
  sim.events.push({ kind: 'combo_end', hits, bonus, onPlayer: victim.isPlayer });
}

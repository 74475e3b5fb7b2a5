/*
 * Resolves one hit by passing an Exchange, the current records of attacker and target, through a
 * fixed chain of steps. Damage is computed, changed by combo points and low target health, then
 * tested against dodge and shield before it reaches the target's health. What lands then feeds
 * rage, threat, procs, retaliation and seals, and death is settled near the end. Unit records are
 * replaced, not changed in place, so each step must read the newest one from the Exchange. Log
 * lines are appended to the caller's array.
 */
import { Rng } from '../rng';
import type { Ability, CombatUnit, EffectEntry } from '../types';
import { computeDamage, type Damage } from './damage';
import { applyEffect, removeEffects, withControl } from './effects';
import { pushCombatEvent } from './events';
import { fireProcs } from './passives';
import { modifierSum, plainPowers, scalingValue, wholePoints } from './scaling';
import { isBanished } from './ticks';
import { unitWith, withEarnedRage, withPool } from './unit';

/** The highest dodge chance. */
const DODGE_CAP = 0.75;

/** Combo points are spent once and built once in each use of an ability, whatever the number of hits. */
export interface ComboMarks {
  /**
   * Once set, a later finishing hit leaves the pool alone.
   */
  spent: boolean;
  built: boolean;
}

/** Attacker and target of a hit. For a self-hit both are the same record. */
export class Exchange {
  /**
   * For a self-hit both fields must hold the same record, which the setters take care of.
   */
  #caster: CombatUnit;
  #target: CombatUnit;
  readonly #alone: boolean;

  constructor(caster: CombatUnit, target: CombatUnit) {
    // Compared by id, not by reference: if two differing records of one fighter come in, the
    // caster's is kept.
    this.#alone = caster.id === target.id;
    this.#caster = caster;
    this.#target = this.#alone ? caster : target;
  }

  get caster(): CombatUnit {
    return this.#caster;
  }

  /**
   * In a self-hit the other side follows. Otherwise a later step that starts from the target would
   * bring back the old record and lose this change.
   */
  set caster(unit: CombatUnit) {
    this.#caster = unit;
    if (this.#alone) this.#target = unit;
  }

  get target(): CombatUnit {
    return this.#target;
  }

  set target(unit: CombatUnit) {
    this.#target = unit;
    if (this.#alone) this.#caster = unit;
  }
}

/** One hit on a living target and everything that follows from it, in this order. */
export function applyHit(
  effect: EffectEntry,
  ability: Ability,
  caster: CombatUnit,
  target: CombatUnit,
  lines: string[],
  combo: ComboMarks = { spent: false, built: false },
): Exchange {
  const blow = new Exchange(caster, target);
  // Checked before anything is rolled or spent, so a hit on such a target costs no combo points.
  const outOfReach = isBanished(target)
    ? 'banished (out of reach)'
    : target.buffs.some(({ invulnerable }) => invulnerable) && 'invulnerable';
  if (outOfReach) {
    lines.push(`    ↳ ${target.name} is ${outOfReach}!`);
    return blow;
  }

  const hit = computeDamage(effect, caster, target);
  const withCombo = comboDamage(effect, hit.damage, blow, combo, lines);
  // Looks at the target's health before this hit takes any, so a blow cannot qualify through its
  // own damage.
  const aimed = executed(effect, withCombo, blow.target);
  // The Exchange is returned, not the original records, because the caster may already have spent
  // or built combo points.
  if (dodges(hit, blow.target, lines)) return blow;
  const amount = shielded(aimed, blow, lines);
  // A hit that the shield absorbs whole ends here: it breaks no stun, builds no rage or threat,
  // and sets off no procs or retaliation.
  if (amount === 0) return blow;

  wound(blow, amount, hit, lines);
  breakStun(blow, lines);
  angerAttacker(blow, amount, ability);
  blow.caster = fireProcs(blow.caster, 'on_hit', lines);
  retaliate(blow, lines);
  // Only physical hits set off the target's on-hit debuff and the attacker's seals. Both come
  // before the death check below, so a target at 0 health still takes part.
  if (hit.dmgType === 'physical') {
    afflictAttacker(blow, lines);
    procSeals(blow, lines);
  }
  // A seal may have marked the death already; fallen then returns the record as it is and logs
  // nothing more.
  if (blow.target.hp <= 0) blow.target = fallen(blow.target, lines);
  // Tested after the seals and the death check, so a kill by a seal counts as well.
  if (effect.drainSoul && !blow.target.alive) {
    blow.caster = unitWith(blow.caster, { soulShardsGained: (blow.caster.soulShardsGained ?? 0) + 1 });
    lines.push(`    ↳ ${blow.caster.name} captures a Soul Shard!`);
  }
  return blow;
}

/**
 * Finishers spend combo points for more damage. This happens before the dodge roll, so a miss spends them
 * too.
 */
function comboDamage(
  { comboFinisher, comboFlex, bonusPerComboPoint = 0 }: EffectEntry,
  damage: number,
  blow: Exchange,
  combo: ComboMarks,
  lines: string[],
): number {
  const pool = blow.caster.resources.combo_points;
  const points = pool?.current ?? 0;
  // A finisher comes here even with no points and then adds nothing. A flexible ability needs at
  // least one.
  if (comboFinisher || (comboFlex && points > 0)) {
    if (!combo.spent) blow.caster = withPool(blow.caster, 'combo_points', 0);
    combo.spent = true;
    // The points were read before the pool was emptied. With 20 damage, 4 per point and 3 points,
    // 32 goes into the rounding.
    return wholePoints(damage + bonusPerComboPoint * points);
  }
  // A flexible ability gets this far only with no points to spend, so it builds its first one.
  // Without a combo pool nothing happens.
  if (comboFlex && pool && !combo.built) {
    const built = Math.min(pool.max, points + 1);
    combo.built = true;
    blow.caster = withPool(blow.caster, 'combo_points', built);
    lines.push(`    ↳ ${blow.caster.name} builds a combo point (${built}/${pool.max})`);
  }
  return damage;
}

/**
 * The threshold itself counts: 20 of 100 health qualifies at 0.2. The check on maxHp avoids a
 * division by zero.
 */
function executed({ bonusIfHpBelow }: EffectEntry, damage: number, { hp, maxHp }: CombatUnit): number {
  const weak = bonusIfHpBelow && maxHp > 0 && hp / maxHp <= bonusIfHpBelow.threshold;
  return weak ? wholePoints(damage * bonusIfHpBelow.extraMultiplier) : damage;
}

function dodges({ dmgType }: Damage, target: CombatUnit, lines: string[]): boolean {
  if (dmgType !== 'physical') return false;
  // Base chance and buffs are added before the cap: 0.7 + 0.2 gives 0.75, not 0.9.
  const chance = Math.min(DODGE_CAP, target.stats.derived.dodge + modifierSum(target.buffs, 'dodgeChance'));
  // With no chance to dodge, no random number is drawn.
  if (chance <= 0 || Rng.random() >= chance) return false;
  lines.push(`    ↳ ${target.name} dodges!`);
  pushCombatEvent({ unitId: target.id, kind: 'dodge' });
  return true;
}

/** The damage left after the target's first shield. */
function shielded(damage: number, blow: Exchange, lines: string[]): number {
  // One shield works per hit. What it cannot hold goes on to health, even if another buff has a
  // shield too.
  const shield = blow.target.buffs.find(({ absorbShield }) => absorbShield > 0);
  if (!shield) return damage;
  const absorbed = Math.min(shield.absorbShield, damage);
  const left = shield.absorbShield - absorbed;
  // Against 30 damage, a shield of 50 stays with 20 left, while a shield of 20 is removed and lets
  // 10 through.
  blow.target =
    left > 0
      ? withBuff(blow.target, shield.id, { absorbShield: left })
      : removeEffects(blow.target, (buff) => buff === shield, ['buffs']);
  lines.push(`    ↳ ${blow.target.name}: shield absorbs ${absorbed}${left > 0 ? '' : ' [broken]'}`);
  return damage - absorbed;
}

function withBuff(
  unit: CombatUnit,
  id: string,
  changes: { absorbShield?: number; charges?: number },
): CombatUnit {
  // Matches by id, so the changes reach each buff that carries it.
  return unitWith(unit, {
    buffs: unit.buffs.map((buff) => (buff.id === id ? { ...buff, ...changes } : buff)),
  });
}

/**
 * Takes the health but leaves `alive` untouched, even at 0; applyHit settles death later. The log,
 * the event and the damage counter get the full amount, including what exceeds the remaining
 * health.
 */
function wound(blow: Exchange, amount: number, { isCrit, dmgType }: Damage, lines: string[]): void {
  const { target } = blow;
  lines.push(`    ↳ ${target.name}: ${amount}${isCrit ? ' [CRIT]' : ''}${dmgType ? ` ${dmgType}` : ''}`);
  pushCombatEvent({ unitId: target.id, kind: 'damage', amount, crit: isCrit, school: dmgType });
  const hurt = unitWith(target, {
    hp: Math.max(0, target.hp - amount),
    damageReceivedThisTurn: target.damageReceivedThisTurn + amount,
  });
  // A target with a rage pool gains one point per five full points of physical damage, up to its
  // maximum: 23 damage gives 4.
  const { rage } = target.resources;
  const angered = rage && dmgType === 'physical';
  blow.target = angered
    ? withPool(hurt, 'rage', Math.min(rage.max, rage.current + Math.floor(amount / 5)))
    : hurt;
}

function breakStun(blow: Exchange, lines: string[]): void {
  if (!blow.target.debuffs.some(({ removedOnDamage }) => removedOnDamage)) return;
  const freed = removeEffects(blow.target, ({ removedOnDamage }) => removedOnDamage, ['debuffs']);
  // Called after the removal so that it works from the debuffs that are left.
  blow.target = withControl(freed);
  lines.push(`    ↳ ${blow.target.name}'s stun broken by damage`);
}

/** Every hit that lands builds the attacker's rage and its threat on the target. */
function angerAttacker(blow: Exchange, amount: number, { threatModifier = 1 }: Ability): void {
  blow.caster = withEarnedRage(blow.caster, Math.floor(amount / 5));
  // Read after the rage was added, because the record with the new threat is built from this
  // caster.
  const { caster, target } = blow;
  // Enemies and faded fighters keep the rage step above but build no threat.
  if (caster.isEnemy || caster.buffs.some(({ isFaded }) => isFaded)) return;
  // A first hit starts from 0. For example, 23 damage with a modifier of 1.5 adds 34.
  const threat = (caster.threatTable[target.id] ?? 0) + Math.floor(amount * threatModifier);
  blow.caster = unitWith(caster, { threatTable: { ...caster.threatTable, [target.id]: threat } });
}

/** The first retaliating buff strikes back, unmitigated. It can kill; no death line is logged. */
function retaliate(blow: Exchange, lines: string[]): void {
  const buff = blow.target.buffs.find(({ onHitRetaliation }) => onHitRetaliation);
  if (!buff?.onHitRetaliation) return;
  const spec = buff.onHitRetaliation;
  // Scales with the powers of the fighter that was hit, not those of the attacker.
  const scaled = scalingValue(spec, blow.target, plainPowers(blow.target), 0);
  const amount = wholePoints((spec.flat ?? 0) + scaled);
  const hp = Math.max(0, blow.caster.hp - amount);
  blow.caster = unitWith(blow.caster, { hp, alive: blow.caster.alive && hp > 0 });
  const label = buff.retaliationLabel ?? 'retaliation zaps';
  const type = spec.damageType ?? 'physical';
  lines.push(`    ↳ ${blow.target.name}: ${label} ${blow.caster.name} for ${amount} ${type}`);

  // A buff without charges retaliates without limit. Otherwise each strike uses one, and the last
  // one removes the buff.
  if (buff.charges === undefined) return;
  const charges = buff.charges - 1;
  blow.target =
    charges > 0
      ? withBuff(blow.target, buff.id, { charges })
      : removeEffects(blow.target, ({ id }) => id === buff.id, ['buffs']);
}

function afflictAttacker(blow: Exchange, lines: string[]): void {
  // Only the first buff with such a debuff counts.
  const debuff = blow.target.buffs.find(({ debuffOnHit }) => debuffOnHit)?.debuffOnHit;
  if (!debuff) return;
  blow.caster = applyEffect(blow.caster, debuff.buffId, blow.target.id, undefined, blow.target);
  lines.push(`    ↳ ${blow.caster.name} afflicted by ${debuff.buffId}`);
}

/** Seals strike after a physical hit. All of them do, even when the first has killed. */
function procSeals(blow: Exchange, lines: string[]): void {
  // `alive` is still true for a target that this hit brought to 0 health, so the seals strike it
  // too.
  if (!blow.target.alive) return;
  for (const { procOnHit } of blow.caster.buffs) {
    if (!procOnHit) continue;
    const scaled = scalingValue(procOnHit, blow.caster, plainPowers(blow.caster), 0);
    const amount = wholePoints((procOnHit.flat ?? 0) + scaled);
    const hp = Math.max(0, blow.target.hp - amount);
    // The first seal that leaves no health marks the death, and its line comes before that seal's
    // own. Further seals find the target dead and log only their damage.
    blow.target = hp > 0 ? unitWith(blow.target, { hp }) : fallen(unitWith(blow.target, { hp }), lines);
    lines.push(`    ↳ ${blow.caster.name}'s seal procs: ${amount} holy`);
  }
}

/**
 * Can be called repeatedly: the death line appears just once, when `alive` changes.
 */
function fallen(unit: CombatUnit, lines: string[]): CombatUnit {
  if (!unit.alive) return unit;
  lines.push(`    ✗ ${unit.name} dies`);
  return unitWith(unit, { alive: false, hp: 0 });
}

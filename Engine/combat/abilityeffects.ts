/*
 * Defines what each effect type does, in two tables that the ability resolver looks up by type. An
 * entry reads the current records from the casting, derives changed ones and hands them back with
 * put, so that the next target or effect starts from them. Since records are replaced, an entry
 * that has already put one must read casting.caster again before changing the caster.
 */
import { Rng } from '../rng';
import type { CasterEffectType, CombatUnit, EffectEntry, TargetEffectType } from '../types';
import type { Casting } from './casting';
import { buffById } from './catalogue';
import { applyEffect, endShapeshift, removeEffects, withControl } from './effects';
import { pushCombatEvent } from './events';
import { heal } from './healing';
import { applyHit } from './hit';
import { fireProcs } from './passives';
import { healPowers, scalingValue, wholePoints } from './scaling';
import { unitWith, withEarnedRage, withPool } from './unit';

type CasterEffect = (casting: Casting, effect: EffectEntry) => void;
type TargetEffect = (casting: Casting, effect: EffectEntry, target: CombatUnit) => void;

const CRIT_HEAL = 1.5;
const TAUNT_THREAT = 10000;

/** Effects that apply once, to the caster, whatever the targets. */
export const CASTER_EFFECTS: Readonly<Record<CasterEffectType, CasterEffect>> = {
  self_buff(casting, { buffId = '' }) {
    buffCaster(casting, buffId);
    casting.say(`${casting.caster.name} gains ${buffId}`);
  },

  shapeshift(casting, { buffId = '' }) {
    buffCaster(casting, buffId);
    casting.say(`${casting.caster.name} shifts form (${buffId})`);
  },

  end_shapeshift(casting) {
    casting.put(endShapeshift(casting.caster));
    casting.say(`${casting.caster.name} returns to humanoid form`);
  },
};

/** Effects that apply once per living target. Unlisted types do nothing in combat. */
export const TARGET_EFFECTS: Readonly<Record<TargetEffectType, TargetEffect>> = {
  damage(casting, effect, target) {
    const { ability, caster, lines, combo } = casting;
    const blow = applyHit(effect, ability, caster, target, lines, combo);
    casting.put(blow.caster);
    // The target goes in last, so its record is the one that stays when the caster strikes itself.
    casting.put(blow.target);
  },

  heal(casting, effect, target) {
    const { caster } = casting;
    const scaled = scalingValue(effect, caster, healPowers(caster), 0);
    const amount = wholePoints((effect.flatBonus ?? 0) + scaled);
    const crit = Rng.random() < caster.stats.derived.critChanceSpell;
    // A critical heal is rounded down after the multiplication: 25 points become 37.
    const { unit, healed } = heal(target, crit ? Math.floor(amount * CRIT_HEAL) : amount, 'ability');

    casting.put(unit);
    casting.say(`heals ${target.name}: +${healed}${crit ? ' [CRIT]' : ''}`);
    if (healed > 0) pushCombatEvent({ unitId: target.id, kind: 'heal', amount: healed, crit });
    // The caster is read again here: after a self-heal the record taken at the top is out of date,
    // and passing it on would undo the heal.
    if (crit) casting.put(fireProcs(casting.caster, 'on_crit_heal', casting.lines));
  },

  buff(casting, { buffId = '', comboFinisher, durationPerComboPoint }, target) {
    const { caster, combo } = casting;
    // A finisher lasts points times turns per point, so 5 points at 2 turns give 10. Other buffs
    // leave the duration undefined for applyEffect to settle.
    const turns =
      comboFinisher && durationPerComboPoint
        ? (caster.resources.combo_points?.current ?? 0) * durationPerComboPoint
        : undefined;
    casting.put(applyEffect(target, buffId, caster.id, turns, caster));
    // The mark belongs to the whole casting, so the points are taken at most once here, and from
    // the fresh caster record in case the buff went onto the caster.
    if (turns !== undefined && !combo.spent) {
      combo.spent = true;
      casting.put(withPool(casting.caster, 'combo_points', 0));
    }
    casting.say(`${target.name} gains ${buffId}${turns === undefined ? '' : ` (${turns}t)`}`);
  },

  debuff(casting, { buffId = '', chance }, target) {
    // Immunity comes before the roll, so a fear ward is used up even when the roll would have
    // failed.
    if (refuses(casting, buffId, target) || Rng.random() >= (chance || 1)) return;
    casting.put(applyEffect(target, buffId, casting.caster.id, undefined, casting.caster));
    casting.say(`${target.name} afflicted by ${buffId}`);
  },

  dispel(casting, _effect, target) {
    const { isEnemy } = casting.caster;
    // The side decides what goes: an opponent loses its first buff, an ally or the caster its
    // first debuff.
    if (target.isEnemy !== isEnemy) {
      if (loseFirstBuff(casting, target)) casting.say(`${target.name} buff dispelled`);
      return;
    }
    const [first] = target.debuffs;
    if (!first) return;
    // Matching the object instead of its id removes this one instance.
    casting.put(withControl(removeEffects(target, (debuff) => debuff === first)));
    casting.say(`${target.name} debuff dispelled (${first.id})`);
  },

  dispel_buff(casting, _effect, target) {
    if (loseFirstBuff(casting, target)) casting.say(`${target.name} buff removed`);
  },

  cleanse(casting, { debuffType }, target) {
    casting.put(withoutDebuffs(target, (id) => isCleansed(id, debuffType)));
    casting.say(`${target.name} cleansed`);
  },

  purify(casting, { removes = [] }, target) {
    const clean = withoutDebuffs(target, (id) => isPurified(id, removes));
    const count = target.debuffs.length - clean.debuffs.length;
    casting.put(clean);
    casting.say(
      count > 0 ? `purified ${count} effect(s) from ${target.name}` : `nothing to purify on ${target.name}`,
    );
  },

  interrupt(casting, _effect, target) {
    // The whole queue goes, not just the next cast.
    casting.put(unitWith(target, { castQueue: [] }));
    casting.say(`${target.name} interrupted`);
  },

  threat(casting, { flat }) {
    const { caster, targets } = casting;
    if (caster.isEnemy) return;
    // Threat is stored on the caster under each target's id. With a single target and a party high
    // of 300, already written in by use, the default brings it to 10300.
    const raised = targets.map(({ id }) => [id, (caster.threatTable[id] ?? 0) + (flat || TAUNT_THREAT)]);
    casting.put(unitWith(caster, { threatTable: { ...caster.threatTable, ...Object.fromEntries(raised) } }));
  },

  health_cost(casting, { flat, percent = 0 }) {
    const { caster } = casting;
    // The percentage applies to current health: 0.1 of 85 costs 8 and leaves 77. A price above the
    // health leaves 1.
    const price = flat || Math.floor(caster.hp * percent);
    // A caster that died earlier in the ability is skipped, since the floor of 1 would give it
    // health again.
    if (caster.alive) casting.put(unitWith(caster, { hp: Math.max(1, caster.hp - price) }));
  },

  rage_gain(casting, { flat, amount }) {
    // A flat of 0 is taken as given here, unlike in threat, where it selects the default.
    casting.put(withEarnedRage(casting.caster, flat ?? amount ?? 0));
  },

  consume_seal(casting) {
    const { caster } = casting;
    const seal = caster.buffs.find(({ isSeal }) => isSeal);
    if (!seal) return;
    casting.put(removeEffects(caster, (buff) => buff === seal));
    casting.say(`${caster.name}'s ${seal.id} consumed`);
  },

  gain_combo_point(casting, { count }) {
    const { caster } = casting;
    const pool = caster.resources.combo_points;
    if (!pool) return;
    const gained = count || 1;
    const points = Math.min(pool.max, pool.current + gained);
    casting.put(withPool(caster, 'combo_points', points));
    const noun = gained > 1 ? 'combo points' : 'combo point';
    casting.say(`${caster.name} gains ${gained} ${noun} (${points}/${pool.max})`);
  },

  pick_pocket(casting, { flat = 0 }, target) {
    casting.put(unitWith(target, { pickpocketGold: (target.pickpocketGold ?? 0) + flat }));
    casting.say(`${casting.caster.name} pickpockets ${flat} copper from ${target.name}`);
  },
};

function buffCaster(casting: Casting, buffId: string): void {
  const { caster } = casting;
  casting.put(applyEffect(caster, buffId, caster.id, undefined, caster));
}

/** Whether the target is immune to this kind of debuff. An immunity costs no draw. */
function refuses(casting: Casting, buffId: string, target: CombatUnit): boolean {
  const { isPolymorph, banished, ccFlags } = buffById(buffId) ?? {};
  if (isPolymorph && target.buffs.some(({ immuneToPolymorph }) => immuneToPolymorph)) {
    casting.say(`${target.name} is immune (shapeshift)`);
    return true;
  }
  if (banished && isBanishProof(target)) {
    casting.say(`${target.name} resists banishment`);
    return true;
  }
  // Only a fearing debuff looks for a ward, and only this refusal changes the target: the ward is
  // spent.
  const ward = ccFlags?.feared && target.buffs.find(({ negatesNextFear }) => negatesNextFear);
  if (!ward) return false;
  casting.put(removeEffects(target, (buff) => buff === ward));
  casting.say(`${target.name} resists fear (Fear Ward consumed)`);
  return true;
}

function isBanishProof({ tags, buffs }: CombatUnit): boolean {
  return (
    tags.includes('boss') ||
    tags.includes('banishimmune') ||
    buffs.some(({ immuneToBanish }) => immuneToBanish)
  );
}

function loseFirstBuff(casting: Casting, target: CombatUnit): boolean {
  const [first] = target.buffs;
  if (first) casting.put(removeEffects(target, (buff) => buff === first));
  return first !== undefined;
}

function withoutDebuffs(unit: CombatUnit, leaves: (buffId: string) => boolean): CombatUnit {
  // Without the limit to debuffs, a cleanse without a type would match every buff too.
  return withControl(removeEffects(unit, ({ id }) => leaves(id), ['debuffs']));
}

/** A cleanse without a type removes every debuff. */
export function isCleansed(buffId: string, debuffType: string | undefined): boolean {
  // Tags come from the catalogue because an active effect does not carry them. A missing record or
  // tag list gives undefined, and the comparison then keeps the debuff.
  return !debuffType || buffById(buffId)?.tags?.includes(debuffType) === true;
}

/**
 * Goes by the exact debuff type, not by tags, and an empty list removes nothing, unlike a cleanse
 * without a type.
 */
export function isPurified(buffId: string, removes: readonly string[]): boolean {
  const type = buffById(buffId)?.debuffType;
  return type !== undefined && removes.includes(type);
}

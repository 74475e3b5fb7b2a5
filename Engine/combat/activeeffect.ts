/*
 * Builds the effect that a fighter carries from a buff record, or copies a running one with
 * another duration. Both go through effectOf, which joins the features of the source with six
 * values that belong to the single instance. Nearly all missing features get their default there.
 * A feature left out of that list is lost on creation and on copying alike.
 */
import type { ActiveEffect, Buff, CombatUnit, ResourceKind } from '../types';
import { plainPowers } from './scaling';

/** The per-instance fields of an effect; the rest are copied from its buff record. */
type OwnFields = Pick<
  ActiveEffect,
  'sourceId' | 'duration' | 'casterScaling' | 'initialDuration' | '_hpMultDelta' | '_grantedResources'
>;

/** Who applies an effect, and for how long. */
export interface EffectOrigin {
  /**
   * Stored on the effect as an id; of the caster itself only a snapshot for ticking effects is
   * kept.
   */
  readonly sourceId: string;
  readonly duration: ActiveEffect['duration'];
  readonly caster: CombatUnit;
}

/** Creates the active effect for a buff record, noting the health and pools it granted. */
export function createActiveEffect(
  template: Buff,
  { sourceId, duration, caster }: EffectOrigin,
  hpDelta: number | undefined,
  lent: readonly ResourceKind[] | undefined,
): ActiveEffect {
  // Only effects that tick damage or healing keep the caster's powers. The starting duration is
  // kept just for ramping damage of finite length: 6 turns store 6, an infinite one stores
  // nothing.
  return effectOf(template, {
    sourceId,
    duration,
    casterScaling: template.tickDamage || template.tickHeal ? snapshot(caster) : null,
    initialDuration: template.rampingTickDamage && duration !== 'infinite' ? duration : undefined,
    _hpMultDelta: hpDelta,
    _grantedResources: lent,
  });
}

/** A copy with a new duration. Like fighters, effects are copied field by field for speed. */
export function withDuration(effect: ActiveEffect, duration: ActiveEffect['duration']): ActiveEffect {
  // The starting duration stays as it was: a ramping effect made for 6 turns and now at 5 still
  // holds 6.
  return effectOf(effect, {
    sourceId: effect.sourceId,
    duration,
    casterScaling: effect.casterScaling,
    initialDuration: effect.initialDuration,
    _hpMultDelta: effect._hpMultDelta,
    _grantedResources: effect._grantedResources,
  });
}

/**
 * On a copy the features come from the running effect, not from the catalogue, so a changed shield
 * or charge count carries over. Tags, debuffType and persistsOutOfCombat are not among them and
 * have to be looked up by id.
 */
function effectOf(features: Buff | ActiveEffect, own: OwnFields): ActiveEffect {
  return {
    id: features.id,
    sourceId: own.sourceId,
    duration: own.duration,
    casterScaling: own.casterScaling,
    modifiers: features.modifiers ?? {},
    ccFlags: features.ccFlags ?? {},
    tickDamage: features.tickDamage ?? null,
    tickHeal: features.tickHeal ?? null,
    tickDrain: features.tickDrain ?? false,
    tickRage: features.tickRage ?? 0,
    absorbShield: features.absorbShield ?? 0,
    isFaded: features.isFaded ?? false,
    negatesNextFear: features.negatesNextFear ?? false,
    invulnerable: features.invulnerable ?? false,
    preventsActions: features.preventsActions ?? false,
    isStealth: features.isStealth ?? false,
    doubleAction: features.doubleAction ?? false,
    removedOnDamage: features.removedOnDamage ?? false,
    banished: features.banished ?? false,
    immuneToBanish: features.immuneToBanish ?? false,
    immuneToPolymorph: features.immuneToPolymorph ?? false,
    removedOnShapeshift: features.removedOnShapeshift ?? false,
    blocksStealth: features.blocksStealth ?? false,
    isDebuff: features.isDebuff ?? false,
    onHitRetaliation: features.onHitRetaliation ?? null,
    retaliationLabel: features.retaliationLabel ?? null,
    procOnHit: features.procOnHit ?? null,
    debuffOnHit: features.debuffOnHit ?? null,
    charges: features.charges,
    totemGroup: features.totemGroup ?? null,
    fleeBonus: features.fleeBonus ?? 0,
    isWeaponBuff: features.isWeaponBuff ?? false,
    isElementalShield: features.isElementalShield ?? false,
    isAspect: features.isAspect ?? false,
    isBlessing: features.isBlessing ?? false,
    isArmorSpell: features.isArmorSpell ?? false,
    isCurse: features.isCurse ?? false,
    isSeal: features.isSeal ?? false,
    isAura: features.isAura ?? false,
    healingTakenBonus: features.healingTakenBonus ?? 0,
    rampingTickDamage: features.rampingTickDamage ?? false,
    initialDuration: own.initialDuration,
    isShapeshift: features.isShapeshift ?? false,
    formId: features.formId ?? null,
    isBearForm: features.isBearForm ?? false,
    _hpMultDelta: own._hpMultDelta,
    _grantedResources: own._grantedResources,
  };
}

/**
 * The stat and skill objects are shared with the caster, not cloned, so editing them in place
 * would also reach effects already running.
 */
function snapshot(caster: CombatUnit): NonNullable<ActiveEffect['casterScaling']> {
  const { totals, raw } = caster.stats;
  return { src: { totals, raw, skills: caster.skills }, ov: plainPowers(caster) };
}

import {
  type ActiveEffect,
  type Buff,
  CC_FLAGS,
  type CcState,
  type CombatUnit,
  type ResourceKind,
  type ResourcePool,
} from '../types';
import { buffById } from './catalogue';
import { plainPowers } from './scaling';
import { unitWith } from './unit';

type EffectList = 'buffs' | 'debuffs';

/** Who lays an effect, and for how long. */
interface Laying {
  readonly sourceId: string;
  readonly duration: ActiveEffect['duration'];
  readonly caster: CombatUnit;
}

export const UNCONTROLLED: CcState = {
  stunned: false,
  silenced: false,
  disarmed: false,
  rooted: false,
  feared: false,
};

/** Of each family a fighter bears one buff at a time. */
const FAMILIES = ['isWeaponBuff', 'isElementalShield', 'isAspect', 'isBlessing', 'isArmorSpell'] as const;

/** The pools a buff can lend. Mana is never lent. */
const LENT_POOLS: Readonly<Partial<Record<ResourceKind, ResourcePool>>> = {
  stamina: { current: 100, max: 100 },
  rage: { current: 0, max: 100 },
  combo_points: { current: 0, max: 5 },
};

/**
 * The fighter with the buff or debuff on it. An effect it already bears only starts its time and its
 * charges anew; an id without a record changes nothing.
 */
export function applyEffect(
  unit: CombatUnit,
  buffId: string,
  sourceId: string,
  duration: number | undefined,
  caster: CombatUnit,
): CombatUnit {
  const template = buffById(buffId);
  if (!template) return unit;
  const list = isHarmful(template) ? 'debuffs' : 'buffs';
  const laid: Laying = { sourceId, duration: duration ?? template.duration, caster };

  const freed = withoutRivals(unit, template, sourceId);
  const renewed = (old: ActiveEffect) =>
    old.id === buffId ? { ...old, duration: laid.duration, charges: template.charges } : old;
  const bearing = freed[list].some(({ id }) => id === buffId)
    ? unitWith(freed, { [list]: freed[list].map(renewed) })
    : withNewEffect(freed, list, template, laid);
  const changed = unitWith(bearing, { ccState: withFlags(freed.ccState, [template]) });
  return template.blocksStealth ? removeEffects(changed, ({ isStealth }) => isStealth, ['buffs']) : changed;
}

/** Whether a buff record counts as a debuff for the one who bears it. */
function isHarmful({ ccFlags = {}, tickDamage, isDebuff }: Buff): boolean {
  return isDebuff === true || tickDamage !== undefined || Object.values(ccFlags).includes(true);
}

function withoutRivals(unit: CombatUnit, template: Buff, sourceId: string): CombatUnit {
  let freed = unit;
  for (const family of FAMILIES) {
    if (template[family]) freed = removeEffects(freed, (old) => old[family], ['buffs']);
  }
  if (template.isCurse) freed = removeEffects(freed, (old) => old.isCurse && old.sourceId === sourceId);
  return template.isShapeshift ? endShapeshift(freed) : freed;
}

/** A new effect also adds health and pools to the fighter; `giveBack` takes the same off again. */
function withNewEffect(unit: CombatUnit, list: EffectList, template: Buff, laid: Laying): CombatUnit {
  const { maxHpBonus = 0, maxHpMultiplier, grantsResources = [] } = template;
  const raised = withMoreHealth(unit, maxHpBonus);
  const hpDelta = maxHpMultiplier
    ? Math.max(1, Math.round(raised.maxHp * maxHpMultiplier)) - raised.maxHp
    : undefined;
  const changed = withMoreHealth(raised, hpDelta ?? 0);

  const lent = grantsResources.filter((kind) => LENT_POOLS[kind] && !unit.resources[kind]);
  const pools = Object.fromEntries(lent.map((kind) => [kind, LENT_POOLS[kind]]));
  const { sourceId, duration, caster } = laid;
  const effect = effectOf(template, {
    sourceId,
    duration,
    casterScaling: template.tickDamage || template.tickHeal ? snapshot(caster) : null,
    initialDuration: template.rampingTickDamage && duration !== 'infinite' ? duration : undefined,
    _hpMultDelta: hpDelta,
    _grantedResources: grantsResources.length > 0 ? lent : undefined,
  });
  return unitWith(changed, {
    [list]: [...changed[list], effect],
    resources: lent.length > 0 ? { ...changed.resources, ...pools } : changed.resources,
  });
}

/** A higher maximum brings its health along; a lower one only cuts what stands above it. */
function withMoreHealth(unit: CombatUnit, change: number): CombatUnit {
  if (change === 0) return unit;
  const maxHp = unit.maxHp + change;
  if (!unit.alive) return unitWith(unit, { maxHp });
  const hp = change >= 0 ? unit.hp + change : Math.min(unit.hp, maxHp);
  return unitWith(unit, { maxHp, hp: Math.max(1, hp) });
}

/** Ends the chosen effects. Whichever way an effect leaves, it gives back what it added. */
export function removeEffects(
  unit: CombatUnit,
  leaves: (effect: ActiveEffect) => boolean,
  lists: readonly EffectList[] = ['buffs', 'debuffs'],
): CombatUnit {
  let changed = unit;
  for (const list of lists) {
    const leaving = changed[list].filter(leaves);
    if (leaving.length === 0) continue;
    const left = changed[list].filter((effect) => !leaving.includes(effect));
    changed = leaving.reduce(giveBack, unitWith(changed, { [list]: left }));
  }
  return changed;
}

function giveBack(unit: CombatUnit, effect: ActiveEffect): CombatUnit {
  const added = healthAddedBy(effect);
  const lent = effect._grantedResources ?? [];
  if (!added && lent.length === 0) return unit;
  const maxHp = Math.max(1, unit.maxHp - added);
  const pools = Object.entries(unit.resources).filter(([kind]) => !lent.some((gone) => gone === kind));
  return unitWith(unit, { maxHp, hp: Math.min(unit.hp, maxHp), resources: Object.fromEntries(pools) });
}

export function healthAddedBy({ id, _hpMultDelta = 0 }: ActiveEffect): number {
  return (buffById(id)?.maxHpBonus ?? 0) + _hpMultDelta;
}

export function endShapeshift(unit: CombatUnit): CombatUnit {
  const human = removeEffects(unit, ({ isShapeshift }) => isShapeshift, ['buffs']);
  return withControl(removeEffects(human, ({ removedOnShapeshift }) => removedOnShapeshift, ['debuffs']));
}

/** Rebuilds what holds the fighter back from the debuffs it still bears. */
export function withControl(unit: CombatUnit): CombatUnit {
  return unitWith(unit, { ccState: withFlags(UNCONTROLLED, unit.debuffs) });
}

/** The state with every flag set that one of the effects sets. */
function withFlags(before: CcState, effects: readonly Pick<Buff, 'ccFlags'>[]): CcState {
  const set = CC_FLAGS.filter((flag) => effects.some(({ ccFlags }) => ccFlags?.[flag]));
  return set.length === 0 ? before : { ...before, ...Object.fromEntries(set.map((flag) => [flag, true])) };
}

/** What an effect has of its own; everything else stands in its buff record too. */
type OwnFields = Pick<
  ActiveEffect,
  'sourceId' | 'duration' | 'casterScaling' | 'initialDuration' | '_hpMultDelta' | '_grantedResources'
>;
type Features = Buff | ActiveEffect;

/** The same effect with its time changed. Like fighters, effects are copied field by field for speed. */
export function withDuration(effect: ActiveEffect, duration: ActiveEffect['duration']): ActiveEffect {
  return effectOf(effect, {
    sourceId: effect.sourceId,
    duration,
    casterScaling: effect.casterScaling,
    initialDuration: effect.initialDuration,
    _hpMultDelta: effect._hpMultDelta,
    _grantedResources: effect._grantedResources,
  });
}

function effectOf(features: Features, own: OwnFields): ActiveEffect {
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

function snapshot(caster: CombatUnit): NonNullable<ActiveEffect['casterScaling']> {
  const { totals, raw } = caster.stats;
  return { src: { totals, raw, skills: caster.skills }, ov: plainPowers(caster) };
}

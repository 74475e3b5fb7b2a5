import { FRESH_POOLS } from '../leveltables';
import {
  type ActiveEffect,
  type Buff,
  CC_FLAGS,
  type CcState,
  type CombatUnit,
  type ResourceKind,
  type ResourcePool,
} from '../types';
import { createActiveEffect, type EffectOrigin } from './activeeffect';
import { buffById } from './catalogue';
import { unitWith } from './unit';

type EffectList = 'buffs' | 'debuffs';

export const UNCONTROLLED: CcState = {
  stunned: false,
  silenced: false,
  disarmed: false,
  rooted: false,
  feared: false,
};

/** A fighter has at most one buff of each family. */
const FAMILIES = ['isWeaponBuff', 'isElementalShield', 'isAspect', 'isBlessing', 'isArmorSpell'] as const;

/** The resource pools that a buff can grant. Never mana. */
const GRANTED_POOLS: Readonly<Partial<Record<ResourceKind, ResourcePool>>> = FRESH_POOLS;

/**
 * Applies a buff or debuff. Reapplying only refreshes its duration and charges; an unknown id changes
 * nothing.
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
  const origin: EffectOrigin = { sourceId, duration: duration ?? template.duration, caster };

  const freed = withoutRivals(unit, template, sourceId);
  const renewed = (old: ActiveEffect) =>
    old.id === buffId ? { ...old, duration: origin.duration, charges: template.charges } : old;
  const bearing = freed[list].some(({ id }) => id === buffId)
    ? unitWith(freed, { [list]: freed[list].map(renewed) })
    : withNewEffect(freed, list, template, origin);
  const changed = unitWith(bearing, { ccState: withFlags(freed.ccState, [template]) });
  return template.blocksStealth ? removeEffects(changed, ({ isStealth }) => isStealth, ['buffs']) : changed;
}

/** Whether a buff record counts as a debuff. */
function isHarmful({ ccFlags = {}, tickDamage, isDebuff }: Buff): boolean {
  return isDebuff === true || tickDamage !== undefined || Object.values(ccFlags).includes(true);
}

function withoutRivals(unit: CombatUnit, template: Buff, sourceId: string): CombatUnit {
  let freed = unit;
  for (const family of FAMILIES) {
    if (template[family]) freed = removeEffects(freed, (old) => old[family], ['buffs']);
  }
  if (template.isCurse) freed = removeEffects(freed, (old) => old.isCurse && old.sourceId === sourceId);
  // Whoever takes the same form again keeps it.
  const isWorn = unit.buffs.some(({ id }) => id === template.id);
  return template.isShapeshift && !isWorn ? endShapeshift(freed) : freed;
}

/** Adds the effect with the health and pools it grants; `giveBack` reverses those. */
function withNewEffect(unit: CombatUnit, list: EffectList, template: Buff, origin: EffectOrigin): CombatUnit {
  const { maxHpBonus = 0, maxHpMultiplier, grantsResources = [], isShapeshift } = template;
  const raised = withMoreHealth(unit, maxHpBonus);
  const hpDelta = maxHpMultiplier
    ? Math.max(1, Math.round(raised.maxHp * maxHpMultiplier)) - raised.maxHp
    : undefined;
  // Forms cost nothing, so changing to and fro must not heal: they lend only what nobody has used up yet.
  const changed =
    isShapeshift && hpDelta
      ? unitWith(withMoreHealth(raised, hpDelta, unit.formHealthLeft), { formHealthLeft: 0 })
      : withMoreHealth(raised, hpDelta ?? 0);

  const granted = grantsResources.filter((kind) => GRANTED_POOLS[kind] && !unit.resources[kind]);
  const pools = Object.fromEntries(granted.map((kind) => [kind, GRANTED_POOLS[kind]]));
  const effect = createActiveEffect(
    template,
    origin,
    hpDelta,
    grantsResources.length > 0 ? granted : undefined,
  );
  return unitWith(changed, {
    [list]: [...changed[list], effect],
    resources: granted.length > 0 ? { ...changed.resources, ...pools } : changed.resources,
  });
}

/** Raising the maximum raises current health too, up to `most`; lowering it only clamps. */
function withMoreHealth(unit: CombatUnit, change: number, most = change): CombatUnit {
  if (change === 0) return unit;
  const maxHp = unit.maxHp + change;
  if (!unit.alive) return unitWith(unit, { maxHp });
  const hp = change >= 0 ? unit.hp + Math.min(change, most) : Math.min(unit.hp, maxHp);
  return unitWith(unit, { maxHp, hp: Math.max(1, hp) });
}

/** Removes the matching effects and reverses what they granted. */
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
  const granted = effect._grantedResources ?? [];
  if (!added && granted.length === 0) return unit;
  const maxHp = Math.max(1, unit.maxHp - added);
  const pools = Object.entries(unit.resources).filter(([kind]) => !granted.some((gone) => gone === kind));
  const hp = Math.min(unit.hp, maxHp);
  const formHealthLeft = effect.isShapeshift && added ? unit.hp - hp : unit.formHealthLeft;
  return unitWith(unit, { maxHp, hp, formHealthLeft, resources: Object.fromEntries(pools) });
}

export function healthAddedBy({ id, _hpMultDelta = 0 }: ActiveEffect): number {
  return (buffById(id)?.maxHpBonus ?? 0) + _hpMultDelta;
}

export function endShapeshift(unit: CombatUnit): CombatUnit {
  const human = removeEffects(unit, ({ isShapeshift }) => isShapeshift, ['buffs']);
  return withControl(removeEffects(human, ({ removedOnShapeshift }) => removedOnShapeshift, ['debuffs']));
}

/** Recomputes the crowd-control state from the remaining debuffs. */
export function withControl(unit: CombatUnit): CombatUnit {
  return unitWith(unit, { ccState: withFlags(UNCONTROLLED, unit.debuffs) });
}

/** The state with every flag set that one of the effects sets. */
function withFlags(before: CcState, effects: readonly Pick<Buff, 'ccFlags'>[]): CcState {
  const set = CC_FLAGS.filter((flag) => effects.some(({ ccFlags }) => ccFlags?.[flag]));
  return set.length === 0 ? before : { ...before, ...Object.fromEntries(set.map((flag) => [flag, true])) };
}

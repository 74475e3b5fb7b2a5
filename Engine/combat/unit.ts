import type { CombatUnit, ResourceKind } from '../types';

type EveryField = { readonly [Field in keyof Required<CombatUnit>]: CombatUnit[Field] };

/**
 * A copy of the fighter with some fields changed. A turn copies fighters a hundred times, and a copy
 * written out field by field takes a twentieth of the time of a spread.
 */
export function unitWith(unit: CombatUnit, changes: Partial<CombatUnit>): CombatUnit {
  const copy: EveryField = {
    id: unit.id,
    templateId: unit.templateId,
    name: unit.name,
    classId: unit.classId,
    raceId: unit.raceId,
    level: unit.level,
    hp: unit.hp,
    maxHp: unit.maxHp,
    type: unit.type,
    silhouette: unit.silhouette,
    xpValue: unit.xpValue,
    loot: unit.loot,
    butcheryLoot: unit.butcheryLoot,
    butcheryXp: unit.butcheryXp,
    killReputation: unit.killReputation,
    codexUnlock: unit.codexUnlock,
    currencyDrop: unit.currencyDrop,
    stats: unit.stats,
    skills: unit.skills,
    gear: unit.gear,
    resources: unit.resources,
    cooldowns: unit.cooldowns,
    castQueue: unit.castQueue,
    buffs: unit.buffs,
    debuffs: unit.debuffs,
    ccState: unit.ccState,
    spd: unit.spd,
    abilities: unit.abilities,
    tags: unit.tags,
    isElite: unit.isElite,
    shieldEquipped: unit.shieldEquipped,
    rangedReady: unit.rangedReady,
    damageReceivedThisTurn: unit.damageReceivedThisTurn,
    damageReceivedLastTurn: unit.damageReceivedLastTurn,
    isEnemy: unit.isEnemy,
    alive: unit.alive,
    threatTable: unit.threatTable,
    aiProfile: unit.aiProfile,
    isPet: unit.isPet,
    ownerId: unit.ownerId,
    petSkillId: unit.petSkillId,
    aiControlled: unit.aiControlled,
    formHealthLeft: unit.formHealthLeft,
    soulShardsGained: unit.soulShardsGained,
    pickpocketGold: unit.pickpocketGold,
  };
  return Object.assign(copy, changes);
}

/** The cap on rage earned by fighting, whatever the pool's maximum. */
const RAGE_CAP = 100;

export function withEarnedRage(unit: CombatUnit, gained: number): CombatUnit {
  const { rage } = unit.resources;
  return rage ? withPool(unit, 'rage', Math.min(RAGE_CAP, rage.current + gained)) : unit;
}

/** Sets the amount in one pool; a fighter without that pool is unchanged. */
export function withPool(unit: CombatUnit, kind: ResourceKind, current: number): CombatUnit {
  const pool = unit.resources[kind];
  if (!pool || pool.current === current) return unit;
  return unitWith(unit, { resources: { ...unit.resources, [kind]: { current, max: pool.max } } });
}

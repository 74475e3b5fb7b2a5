import { deriveCore } from '../charsheet';
import { ItemsData } from '../itemsdata';
import { buildResources, getStatsAtLevel, MANA_PER_INT } from '../leveltables';
import { Rng } from '../rng';
import { abilitiesFromSkills } from '../skills';
import { gearItemId } from '../sockets';
import type { CombatUnit, CompanionInstance, DeathState, EnemyRecord, Gear, StatKey } from '../types';
import { allBuffs } from './catalogue';
import { applyEffect, UNCONTROLLED } from './effects';
import { itemIn, readyToShoot } from './gear';
import { applyPassiveStatMods } from './passives';
import { normalizeAiProfile } from './profiles';

type Stats = Readonly<Partial<Record<StatKey, number>>>;

/** What a fighter is built from: a member's record or an encounter's creature. Any field may be missing. */
export interface UnitSource
  extends Partial<
      Pick<
        CompanionInstance,
        | 'instanceId'
        | 'templateId'
        | 'raceId'
        | 'skills'
        | 'learnedAbilities'
        | 'gear'
        | 'enchants'
        | 'activeBuffs'
        | 'maxHp'
        | 'maxMp'
        | 'currentHp'
        | 'currentMp'
        | 'permadead'
      >
    >,
    Partial<
      Pick<
        EnemyRecord,
        | 'id'
        | 'abilities'
        | 'type'
        | 'silhouette'
        | 'xpValue'
        | 'loot'
        | 'butcheryLoot'
        | 'butcheryXp'
        | 'killReputation'
        | 'codexUnlock'
        | 'currencyDrop'
        | 'tags'
        | 'isElite'
      >
    > {
  readonly name: string;
  readonly classId?: string;
  readonly level?: number;
  readonly stats?: { readonly raw?: Stats };
  readonly baseStats?: Stats;
  readonly deathState?: DeathState;
  readonly aiProfile?: string;
  readonly shieldEquipped?: boolean;
}

const BASIC_ATTACK = 'basic_attack';

export function buildUnit(source: UnitSource, isEnemy = false): CombatUnit {
  const { classId = 'armsman', level = 1, gear = {}, enchants, activeBuffs = [] } = source;
  const raceId = source.raceId ?? 'sephir';
  const raw = source.stats?.raw ?? source.baseStats ?? getStatsAtLevel(raceId, classId, level);
  const abilities = abilitiesOf(source, isEnemy);

  // Resolving a suffix variant adds it to the item table, which the derivation reads directly.
  for (const worn of Object.values(gear)) ItemsData.resolve(gearItemId(worn) ?? '');
  const core = deriveCore({ raw, level, gear, enchants, activeBuffs }, ItemsData.items, allBuffs());
  const derived = applyPassiveStatMods(core.derived, abilities);

  const { maxHpBonus = 0, int = 0 } = core.gearBonuses;
  const maxHp = source.maxHp ? source.maxHp + maxHpBonus : derived.maxHp;
  const maxMana = source.maxMp ? source.maxMp + MANA_PER_INT * int : derived.maxMana;
  const alive = source.deathState !== 'downed' && source.deathState !== 'dead' && !source.permadead;
  const id = source.instanceId ?? source.id ?? `u_${Rng.random().toString(36).slice(2, 7)}`;

  const unit: CombatUnit = {
    id,
    templateId: source.templateId ?? source.id ?? null,
    name: source.name,
    classId,
    raceId,
    level,
    hp: alive ? source.currentHp || maxHp : 0,
    maxHp,
    type: source.type ?? null,
    silhouette: source.silhouette ?? null,
    xpValue: source.xpValue ?? 0,
    loot: source.loot ?? [],
    butcheryLoot: source.butcheryLoot ?? [],
    butcheryXp: source.butcheryXp ?? 0,
    killReputation: source.killReputation ?? [],
    codexUnlock: source.codexUnlock ?? null,
    currencyDrop: source.currencyDrop ?? null,
    stats: { raw, derived, totals: core.totals },
    skills: source.skills ?? {},
    gear,
    resources: poolsOf(classId, maxMana, source.currentMp),
    cooldowns: {},
    castQueue: [],
    buffs: [],
    debuffs: [],
    ccState: UNCONTROLLED,
    spd: raw.spd ?? 0,
    abilities,
    tags: source.tags ?? [],
    isElite: source.isElite ?? false,
    shieldEquipped: source.shieldEquipped === true || hasShield(gear),
    // Creatures have no gear and need no ammunition.
    rangedReady: isEnemy || readyToShoot(gear),
    damageReceivedThisTurn: 0,
    damageReceivedLastTurn: 0,
    isEnemy,
    alive,
    threatTable: {},
    aiProfile: normalizeAiProfile(source.aiProfile),
  };
  return activeBuffs.reduce(withSavedBuff, unit);
}

function abilitiesOf(source: UnitSource, isEnemy: boolean): readonly string[] {
  const known = [abilitiesFromSkills(source), source.learnedAbilities ?? [], source.abilities ?? []];
  const abilities = known.find((list) => list.length > 0) ?? [BASIC_ATTACK];
  return isEnemy || abilities.includes(BASIC_ATTACK) ? abilities : [...abilities, BASIC_ATTACK];
}

function poolsOf(classId: string, maxMana: number, currentMp: number | undefined): CombatUnit['resources'] {
  const pools = buildResources(classId, maxMana);
  if (!pools.mana || currentMp === undefined) return pools;
  const current = Math.max(0, Math.min(pools.mana.max, currentMp));
  return { ...pools, mana: { ...pools.mana, current } };
}

function hasShield(gear: Gear): boolean {
  return itemIn(gear, 'offhand')?.tags?.includes('shield') === true;
}

/** A buff that a member brings into the fight lasts as many turns as it had ticks left. */
function withSavedBuff(unit: CombatUnit, saved: NonNullable<UnitSource['activeBuffs']>[number]): CombatUnit {
  const { id, remainingDuration } = typeof saved === 'string' ? { id: saved, remainingDuration: 1 } : saved;
  return remainingDuration > 0 ? applyEffect(unit, id, unit.id, remainingDuration, unit) : unit;
}

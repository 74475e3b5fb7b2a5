import content from '../../Data/abilities.json';
import { armorMitigation, deriveCore } from '../charsheet';
import { DataStore } from '../datalayer';
import { ItemsData } from '../itemsdata';
import { loadMember } from '../services/members';
import { gearItemId } from '../sockets';
import type { BattlefieldDef, BattlefieldState, CompanionInstance, DerivedStats, Save } from '../types';
import { unitsOnTile, withNotices } from './field';

const MOST_DODGE = 0.5;
const LEAST_HEALTH = 0.1;

const unitKey = (instanceId: string) => `instances/companions/${instanceId}` as const;

/** Garrisons are read on every tap, so parsed records are cached until they are written. */
const loaded = new WeakMap<object, { readonly unit: CompanionInstance | null }>();
const powers = new WeakMap<CompanionInstance, number>();

/** The unit as currently stored. Use `changeUnit` to modify it. */
export function loadCompanion(instanceId: string): CompanionInstance | null {
  const stored = DataStore.stored(unitKey(instanceId));
  if (!stored) return null;
  const known = loaded.get(stored);
  if (known) return known.unit;
  const unit = loadMember(instanceId);
  loaded.set(stored, { unit });
  return unit;
}

export function changeUnit(instanceId: string, change: (unit: CompanionInstance) => CompanionInstance): void {
  const unit = loadCompanion(instanceId);
  const changed = unit && change(unit);
  if (!changed || changed === unit) return;
  DataStore.write(unitKey(instanceId), changed);
  // Update the cache too: hundreds of units may heal and gain XP in one tick.
  const stored = DataStore.stored(unitKey(instanceId));
  if (stored) loaded.set(stored, { unit: changed });
}

/** Removed recruits leave an empty record, which never loads. */
export function eraseUnit(instanceId: string): void {
  DataStore.write(unitKey(instanceId), null);
}

export function unitName(instanceId: string): string {
  return loadCompanion(instanceId)?.name ?? instanceId;
}

export const isAble = (instanceId: string): boolean => loadCompanion(instanceId)?.deathState === 'alive';

/** A fighter's power as one number: offence times durability. */
export function derivedPower(derived: Partial<DerivedStats>, healthShare = 1): number {
  const { attackPower = 0, spellPower = 0, critMultiplier = 2, maxHp, armor = 0, dodge = 0 } = derived;
  const crit = (attackPower >= spellPower ? derived.critChanceMelee : derived.critChanceSpell) ?? 0;
  const offence = Math.max(1, attackPower, spellPower) * (1 + crit * (critMultiplier - 1));
  const toughness = ((maxHp || 1) * (1 + armorMitigation(armor))) / (1 - Math.min(dodge, MOST_DODGE));
  return Math.sqrt(offence * toughness * Math.min(1, Math.max(LEAST_HEALTH, healthShare)));
}

export function instancePower(unit: CompanionInstance | null | undefined): number {
  if (unit?.deathState !== 'alive') return 0;
  const known = powers.get(unit);
  if (known !== undefined) return known;
  // Suffix variants are added to the item table on first lookup.
  for (const worn of Object.values(unit.gear)) ItemsData.resolve(gearItemId(worn));
  const { derived } = deriveCore({ ...unit, raw: unit.stats?.raw }, ItemsData.items, content.buffs);
  const power = derivedPower(derived, unit.maxHp ? (unit.currentHp ?? 0) / unit.maxHp : 1);
  powers.set(unit, power);
  return power;
}

export function garrisonPower(state: BattlefieldState, key: string): number {
  return unitsOnTile(state, key).reduce((sum, id) => sum + instancePower(loadCompanion(id)), 0);
}

type DeathRule = (unit: CompanionInstance, save: Save) => CompanionInstance;

let handleDeath: DeathRule = (unit) => ({
  ...unit,
  deathState: 'downed',
  downedAt: new Date().toISOString(),
});

/** Sets the death handler, so battlefield deaths follow the same rules as any other. */
export function initBattlefields(services: { readonly handleDeath: DeathRule }): void {
  handleDeath = services.handleDeath;
}

export const fallen = (unit: CompanionInstance, save: Save): CompanionInstance => ({
  ...handleDeath(unit, save),
  currentHp: 0,
});

/** Names those of these units who have died for good. Recruits are erased by then, and not named. */
export function withDeathNotice(save: Save, def: BattlefieldDef, unitIds: readonly string[]): Save {
  const units = unitIds.flatMap((id) => loadCompanion(id) ?? []);
  const dead = units.filter(({ permadead }) => permadead).map(({ name }) => name);
  return dead.length > 0 ? withNotices(save, `☠ Dead at ${def.name}: ${dead.join(', ')}.`) : save;
}

import content from '../../Data/abilities.json';
import { deriveCore } from '../charsheet';
import { DataStore } from '../datalayer';
import { ItemsData } from '../itemsdata';
import { loadMember } from '../services/members';
import { gearItemId } from '../sockets';
import type { BattlefieldState, CompanionInstance, DerivedStats, Save } from '../types';
import { unitsOnTile } from './field';

const ARMOR_DIVISOR = 1500;
const MOST_DODGE = 0.5;
const LEAST_HEALTH = 0.1;

const unitKey = (instanceId: string) => `instances/companions/${instanceId}` as const;

/** Garrisons are read with every tap. A record is parsed once, and again when something has written it. */
const loaded = new WeakMap<object, { readonly unit: CompanionInstance | null }>();
const powers = new WeakMap<CompanionInstance, number>();

/** The unit as stored now. Whoever changes it goes through `changeUnit`. */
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
  // What was just written need not be read back: garrisons heal and learn by the hundred.
  const stored = DataStore.stored(unitKey(instanceId));
  if (stored) loaded.set(stored, { unit: changed });
}

/** Recruits that are gone for good leave an empty record, which never loads. */
export function eraseUnit(instanceId: string): void {
  DataStore.write(unitKey(instanceId), null);
}

export function unitName(instanceId: string): string {
  return loadCompanion(instanceId)?.name ?? instanceId;
}

export const isAble = (instanceId: string): boolean => loadCompanion(instanceId)?.deathState === 'alive';

/** What a fighter is worth in one number: how hard it hits times how long it stands. */
export function derivedPower(derived: Partial<DerivedStats>, healthShare = 1): number {
  const { attackPower = 0, spellPower = 0, critMultiplier = 2, maxHp, armor = 0, dodge = 0 } = derived;
  const crit = (attackPower >= spellPower ? derived.critChanceMelee : derived.critChanceSpell) ?? 0;
  const offence = Math.max(1, attackPower, spellPower) * (1 + crit * (critMultiplier - 1));
  const toughness =
    ((maxHp || 1) * (1 + armor / (armor + ARMOR_DIVISOR))) / (1 - Math.min(dodge, MOST_DODGE));
  return Math.sqrt(offence * toughness * Math.min(1, Math.max(LEAST_HEALTH, healthShare)));
}

export function instancePower(unit: CompanionInstance | null | undefined): number {
  if (unit?.deathState !== 'alive') return 0;
  const known = powers.get(unit);
  if (known !== undefined) return known;
  // Generated variants join the item table when they are first asked for.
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

/** Who falls on a field falls by the rules of every other death. */
export function initBattlefields(services: { readonly handleDeath: DeathRule }): void {
  handleDeath = services.handleDeath;
}

export const fallen = (unit: CompanionInstance, save: Save): CompanionInstance => ({
  ...handleDeath(unit, save),
  currentHp: 0,
});

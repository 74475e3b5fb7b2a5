import { ItemsData } from '../itemsdata';
import { Rng } from '../rng';
import { equippedWeaponSkills } from '../skills';
import { gearItemId } from '../sockets';
import type { CombatUnit, DamageType, EffectEntry, Gear, GearSlot, ItemTemplate, WeaponType } from '../types';

type WeaponUse = EffectEntry['usesWeapon'];

/** The ammunition tag that each weapon needs; wands and thrown weapons need none. */
const AMMO_TAG: Readonly<Partial<Record<WeaponType, string>>> = {
  bow: 'arrow',
  crossbow: 'bolt',
  gun: 'bullet',
};

export function itemIn(gear: Gear, slot: GearSlot): ItemTemplate | null {
  const id = gearItemId(gear[slot]);
  return id ? ItemsData.resolve(id) : null;
}

export function shootsWithoutAmmo(item: ItemTemplate | null): boolean {
  return item?.weaponType === 'wand' || item?.weaponType === 'thrown';
}

/** Whether the ranged weapon can fire with what is in the ammo slot. */
export function readyToShoot(gear: Gear): boolean {
  const weapon = itemIn(gear, 'ranged');
  if (weapon?.slot !== 'ranged') return false;
  if (shootsWithoutAmmo(weapon)) return true;
  const needed = weapon.weaponType ? AMMO_TAG[weapon.weaponType] : undefined;
  return needed !== undefined && itemIn(gear, 'ammo')?.tags?.includes(needed) === true;
}

/** The weapon skills whose abilities the fighter can use with what it holds. An empty main hand is a fist. */
export function wieldedSkills({ gear, shieldEquipped }: CombatUnit): ReadonlySet<string> {
  const mainhand = itemIn(gear, 'mainhand');
  const types = [
    mainhand ? mainhand.weaponType : 'unarmed',
    itemIn(gear, 'offhand')?.weaponType,
    itemIn(gear, 'ranged')?.weaponType,
  ];
  return equippedWeaponSkills(types, shieldEquipped);
}

/** One draw for each weapon that strikes, the main hand first; the off hand counts half. */
export function rollWeaponDamage(attacker: CombatUnit, usesWeapon: WeaponUse): number {
  return weaponDamage(
    attacker,
    usesWeapon,
    (least, most) => least + Rng.random() * Math.max(0, most - least),
  );
}

export function averageWeaponDamage(unit: CombatUnit, usesWeapon: WeaponUse): number {
  return weaponDamage(unit, usesWeapon, (least, most) => (least + most) / 2);
}

function weaponDamage(
  { gear }: CombatUnit,
  usesWeapon: WeaponUse,
  between: (least: number, most: number) => number,
): number {
  const strike = (slot: GearSlot): number => {
    const weapon = weaponIn(gear, slot);
    if (!weapon) return 0;
    const speed = weapon.weaponSpeed ?? 1;
    return between(weapon.minDamage ?? 0, weapon.maxDamage ?? 0) / (speed > 0 ? speed : 1);
  };
  if (!usesWeapon || usesWeapon === 'none') return 0;
  return usesWeapon === 'ranged' ? strike('ranged') : strike('mainhand') + 0.5 * strike('offhand');
}

/** The weapon's damage type overrides the ability's. */
export function effectDamageType(effect: EffectEntry, attacker: CombatUnit): DamageType | undefined {
  const { usesWeapon } = effect;
  const weapon =
    usesWeapon && usesWeapon !== 'none'
      ? weaponIn(attacker.gear, usesWeapon === 'ranged' ? 'ranged' : 'mainhand')
      : null;
  return weapon?.damageType ?? effect.damageType;
}

function weaponIn(gear: Gear, slot: GearSlot): ItemTemplate | null {
  const item = itemIn(gear, slot);
  return item?.type === 'weapon' ? item : null;
}

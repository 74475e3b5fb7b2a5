/*
 * Builds the units of both sides for a new fight and works out who acts before whom. `startCombat`
 * builds the members first, because a pet is built from its owner's finished unit, and resets the
 * tallies last, because they read levels and owners from the finished units. `computeInitiative`
 * is separate and needs just ids and speeds.
 */
import type { CombatState, CombatUnit, CompanionInstance } from '../types';
import { buildPetUnit, fieldedPet, petSchoolOf } from './pets';
import { beginTallies } from './tallies';
import { buildUnit, type UnitSource } from './units';

export interface FightSetting {
  readonly zoneId: string;
  readonly enemies: readonly UnitSource[];
}

/** Lines up both sides, pets after members, and resets the tallies. */
export function startCombat(
  { zoneId, enemies: creatures }: FightSetting,
  members: readonly CompanionInstance[],
): CombatState {
  const fighters = members.map((member) => buildUnit(member));
  const party = [...fighters, ...petsOf(members, fighters)];
  const enemies = creatures.map((creature) => buildUnit(creature, true));
  beginTallies(party, enemies);
  const names = (units: readonly CombatUnit[]) => units.map(({ name }) => name).join(',');
  const opening = `⚔ ${zoneId.toUpperCase()} ⚔ ${names(party)} vs ${names(enemies)}`;
  return { party, enemies, turn: 0, allLogs: [opening] };
}

function petsOf(members: readonly CompanionInstance[], fighters: readonly CombatUnit[]): CombatUnit[] {
  // Members without a fielded pet yield an empty list, which `flatMap` drops.
  return members.flatMap((member) => {
    const pet = fieldedPet(member);
    const owner = fighters.find(({ id }) => id === member.instanceId);
    return pet && owner ? [buildPetUnit(pet, owner, petSchoolOf(pet.id))] : [];
  });
}

/** Turn order: fastest first; ties go to the party, then to the order within a side. */
export function computeInitiative(
  party: readonly CombatUnit[],
  enemies: readonly CombatUnit[],
): { readonly id: string; readonly isEnemy: boolean }[] {
  const entries = [
    ...party.map(({ id, spd }) => ({ id, isEnemy: false, spd })),
    ...enemies.map(({ id, spd }) => ({ id, isEnemy: true, spd })),
  ];
  // The sort is stable, so ties keep the order in which the entries were listed. With members at
  // 10 and 12 and an enemy at 12, the second member goes first, then the enemy, then the first
  // member. A missing speed counts as 0.
  return entries.sort((a, b) => (b.spd ?? 0) - (a.spd ?? 0)).map(({ id, isEnemy }) => ({ id, isEnemy }));
}

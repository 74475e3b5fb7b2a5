import mobs from '../../Data/mobs.json';
import { CombatBridge } from '../../Engine/combat';
import { chooseAction } from '../../Engine/combat/ai';
import { abilitiesIn, spokenName } from '../../Engine/combat/catalogue';
import { buildPetUnit, PET_TABLES, petSchoolOf } from '../../Engine/combat/pets';
import { buildUnit } from '../../Engine/combat/units';
import type { CombatUnit } from '../../Engine/types';
import { type ContentCheck, eachRecord } from './check';

const opponent = buildUnit({ instanceId: 'opponent', name: 'Opponent', level: 1 });

/** A fighter with no usable action on the first turn is idle for the whole fight. */
function idle(unit: CombatUnit): string | false {
  const facing = { ...opponent, isEnemy: !unit.isEnemy };
  return chooseAction(unit, [unit], [facing], { turn: 1 }) === null && 'can do nothing on its first turn';
}

const LONG_FIGHT = 20;

/** The abilities that the AI never uses, even in a long fight against two passive dummies. */
function neverUsed(unit: CombatUnit): string | false {
  const dummy = { ...opponent, abilities: [], hp: 1e9, maxHp: 1e9 };
  const dummies = ['a', 'b'].map((id) => ({ ...dummy, id, isEnemy: !unit.isEnemy }));
  const owner = { ...dummy, id: 'owner' };
  let fight: Parameters<typeof CombatBridge.stepTurn>[0] = unit.isEnemy
    ? { party: dummies, enemies: [unit], turn: 0 }
    : { party: [owner, unit], enemies: dummies, turn: 0 };
  const lines = new Set<string>();
  while (fight.turn < LONG_FIGHT) {
    const step = CombatBridge.stepTurn(fight, [], { mode: 'full_manual' });
    for (const line of step.stepLogs) lines.add(line);
    fight = step;
  }
  const left = abilitiesIn(unit.abilities)
    .filter(({ id }) => id !== 'basic_attack' && !lines.has(`  ${unit.name} → ${spokenName(id)}`))
    // Aggressive profiles never stop to heal.
    .filter(({ effects }) => unit.aiProfile !== 'aggressor' || !effects.some(({ type }) => type === 'heal'));
  return left.length > 0 && `never uses ${left.map(({ id }) => id).join(', ')}`;
}

const pets = Object.fromEntries(
  Object.values(PET_TABLES)
    .flat()
    .map((pet) => [pet.id, pet]),
);

const petUnit = (pet: (typeof pets)[string]): CombatUnit =>
  buildPetUnit(pet, { ...opponent, level: pet.unlockLevel }, petSchoolOf(pet.id));

export const checks: readonly ContentCheck[] = [
  {
    name: 'every creature can act on its first turn',
    faults: () => eachRecord(mobs.mobs, (mob) => idle(buildUnit(mob, true))),
  },
  {
    name: 'every pet can act on its first turn',
    faults: () => eachRecord(pets, (pet) => idle(petUnit(pet))),
  },
  {
    name: 'creatures and pets use everything they can do',
    faults: () => [
      ...eachRecord(mobs.mobs, (mob) => neverUsed(buildUnit(mob, true))),
      ...eachRecord(pets, (pet) => neverUsed(petUnit(pet))),
    ],
  },
];

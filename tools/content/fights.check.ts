import mobs from '../../Data/mobs.json';
import { chooseAction } from '../../Engine/combat/ai';
import { buildPetUnit, PET_TABLES, petSchoolOf } from '../../Engine/combat/pets';
import { buildUnit } from '../../Engine/combat/units';
import type { CombatUnit } from '../../Engine/types';
import { type ContentCheck, eachRecord } from './check';

const opponent = buildUnit({ instanceId: 'opponent', name: 'Opponent', level: 1 });

/** Whoever finds nothing to do on the first turn stands idle for the whole fight. */
function idle(unit: CombatUnit): string | false {
  const facing = { ...opponent, isEnemy: !unit.isEnemy };
  return chooseAction(unit, [unit], [facing], { turn: 1 }) === null && 'can do nothing on its first turn';
}

const pets = Object.fromEntries(
  Object.values(PET_TABLES)
    .flat()
    .map((pet) => [pet.id, pet]),
);

export const checks: readonly ContentCheck[] = [
  {
    name: 'every creature can act on its first turn',
    faults: () => eachRecord(mobs.mobs, (mob) => idle(buildUnit(mob, true))),
  },
  {
    name: 'every pet can act on its first turn',
    faults: () =>
      eachRecord(pets, (pet) => {
        const owner = { ...opponent, level: pet.unlockLevel };
        return idle(buildPetUnit(pet, owner, petSchoolOf(pet.id)));
      }),
  },
];

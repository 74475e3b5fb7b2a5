import { petsForCompanion } from '../combat';
import { detail } from '../lines';
import { changeMember, loadMember } from '../services/members';
import type { PetTemplate } from '../types';
import type { Session } from './context';
import { printRefusal, type Refusal } from './refusal';

/** The pets that a member may choose from. */
export interface PetsView {
  readonly activePetId: string | null;
  readonly pets: readonly (PetTemplate & { readonly unlocked: boolean })[];
}

export function petOperations(session: Session) {
  /** Without a pet id the member fights alone. */
  const choosePet = (instanceId: string, petId: string | null): Refusal => {
    const member = loadMember(instanceId);
    if (!member) return `No companion with id ${instanceId}.`;
    const { name, level } = member;
    const pets = petsForCompanion(member);
    if (pets.length === 0) return `${name} has no pet skill (Zoology or Summoning).`;
    const pet = pets.find(({ id }) => id === petId);
    if (petId && !pet) return `Unknown pet: ${petId}.`;
    if (pet && pet.unlockLevel > (level ?? 1)) {
      return `${name} is not high enough level for ${pet.name} (requires level ${pet.unlockLevel}).`;
    }
    changeMember(instanceId, (now) => ({ ...now, activePetId: pet?.id ?? null }));
    session.printLine(detail(`✓ ${name}'s active pet set to: ${pet ? pet.name || pet.id : 'none'}.`));
    session.internals.autoSave();
    return null;
  };

  return {
    /** Null for a member who has no pets available. */
    getAvailablePets(instanceId: string): PetsView | null {
      const member = loadMember(instanceId);
      const pets = member ? petsForCompanion(member) : [];
      if (!member || pets.length === 0) return null;
      const { activePetId = null, level } = member;
      return {
        activePetId,
        pets: pets.map((pet) => ({ ...pet, unlocked: (level ?? 1) >= pet.unlockLevel })),
      };
    },

    setPetForCompanion(instanceId: string, petId?: string | null): void {
      printRefusal(session, choosePet(instanceId, petId || null));
    },
  };
}

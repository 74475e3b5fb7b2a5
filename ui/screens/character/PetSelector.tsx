import { useEffect, useState } from 'react';
import type { PartyMemberView, PetsView } from '../../../Engine/host/api';
import { own } from '../../kit/own';

const ROLES: Readonly<Record<string, string>> = {
  dps: 'DPS',
  tank: 'Tank',
  caster: 'Caster',
  ranged_dps: 'Ranged',
  utility: 'Utility',
};

export interface PetSelectorProps {
  readonly member: Pick<PartyMemberView, 'instanceId'>;
}

/** Chooses who fights beside the member. Every member gets a selector of its own. */
export function PetSelector({ member: { instanceId } }: PetSelectorProps) {
  const [view, setView] = useState<PetsView | null>(null);
  useEffect(() => {
    let gone = false;
    globalThis.gameAPI?.getAvailablePets(instanceId).then(
      (response) => {
        if (!gone) setView(response);
      },
      () => {},
    );
    return () => {
      gone = true;
    };
  }, [instanceId]);
  if (!view) return <p className="loading">Loading pets…</p>;

  const { pets, activePetId } = view;
  const choose = async (petId: string): Promise<void> => {
    const api = globalThis.gameAPI;
    if (!api) return;
    try {
      await api.setPetForCompanion(instanceId, petId === activePetId ? null : petId);
      setView(await api.getAvailablePets(instanceId));
    } catch {
      // On failure the selector keeps showing the previous choice, which still applies.
    }
  };
  const activeName = pets.find(({ id }) => id === activePetId)?.name ?? activePetId;
  return (
    <section className="section pets">
      <h3 className="section-head">Combat Pet</h3>
      <p className="row-note">
        {activePetId
          ? `Active: ${activeName}. Click to deselect or switch.`
          : 'Select a pet to summon it into your next combat.'}
      </p>
      {pets.map(({ id, name, role, type, aiProfile, unlocked, unlockLevel, description }) => (
        <button
          key={id}
          type="button"
          className="card pet"
          aria-pressed={id === activePetId}
          disabled={!unlocked}
          onClick={() => choose(id)}
        >
          <span className="pet-head">
            <span className="row-name">{name}</span>
            <span className="badge">{own(ROLES, role) ?? role}</span>
            {id === activePetId && <span className="badge badge--lit">Active</span>}
          </span>
          <span className="row-note">{[type, aiProfile].filter(Boolean).join(' · ')}</span>
          <span>{unlocked ? description : `Requires Level ${unlockLevel}`}</span>
        </button>
      ))}
    </section>
  );
}

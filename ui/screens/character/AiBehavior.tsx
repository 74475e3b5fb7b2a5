import { useEffect, useState } from 'react';
import type { GameAPI, PartyMemberView } from '../../../Engine/host/api';

export interface AiBehaviorSectionProps {
  readonly member: PartyMemberView;
  readonly onSetAiProfile?: ((instanceId: string, profileId: string) => void) | undefined;
}

type Profiles = Awaited<ReturnType<GameAPI['getAiProfiles']>>;

/** How the member fights without orders. */
export function AiBehaviorSection({ member, onSetAiProfile }: AiBehaviorSectionProps) {
  const [profiles, setProfiles] = useState<Profiles>([]);
  useEffect(() => {
    // If the request fails there are no options.
    globalThis.gameAPI?.getAiProfiles?.().then(
      (response) => setProfiles(response ?? []),
      () => {},
    );
  }, []);
  if (profiles.length === 0 || !onSetAiProfile) return null;

  const { instanceId, aiProfile = 'balanced' } = member;
  const active = profiles.find(({ id }) => id === aiProfile);
  return (
    <section className="section">
      <h3 className="section-head">AI Behavior</h3>
      <div className="buttons">
        {profiles.map((profile) => (
          <button
            key={profile.id}
            type="button"
            className="btn btn--sm"
            aria-pressed={profile === active}
            title={profile.description}
            onClick={() => {
              if (profile !== active) onSetAiProfile(instanceId, profile.id);
            }}
          >
            {profile.name}
          </button>
        ))}
      </div>
      {active && <p className="row-note ai-note">{active.description}</p>}
    </section>
  );
}

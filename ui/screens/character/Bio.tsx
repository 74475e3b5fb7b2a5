import type { PartyMemberView } from '../../../Engine/host/api';
import { RecruitName } from '../../kit/pieces';
import { Bust, racePortrait } from '../../kit/portraits';
import { paragonText } from './skillText';

export interface BioProps {
  readonly member: PartyMemberView;
  readonly onRename?: ((instanceId: string, name: string) => void) | undefined;
}

/** Who the member is. */
export function Bio({ member, onRename }: BioProps) {
  const { instanceId, raceId, raceForm, accent, classId, level = 1, deathState = 'alive', sheet } = member;
  const { paragon } = sheet;
  const portrait = racePortrait(raceId, raceForm, accent);
  return (
    <header className="bio">
      {portrait && <Bust {...portrait} size={56} />}
      <div>
        <h3 className="bio-name">
          <RecruitName member={member} onRename={onRename && ((name) => onRename(instanceId, name))} />
          {deathState !== 'alive' && <span className="badge badge--bad">{deathState.toUpperCase()}</span>}
        </h3>
        <p className="row-note">
          {classId && `${raceId} ${classId} · `}Lv{level}
          {paragon > 0 && (
            <b
              className="paragon"
              title={`${paragonText(sheet, sheet.paragonCycle)}. Cosmetic: grants no stats.`}
            >
              ✦{paragon}
            </b>
          )}
        </p>
      </div>
    </header>
  );
}

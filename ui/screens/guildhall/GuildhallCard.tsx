import type { ReactNode } from 'react';
import type { RosterEntry } from '../../../Engine/host/api';
import { RecruitName } from '../../kit/pieces';

export interface GuildhallCardProps {
  readonly companion: RosterEntry;
  readonly selected: boolean;
  readonly onClick: () => void;
  readonly badge?: string | undefined;
  readonly onRename: (instanceId: string, name: string) => void;
  /** The card's own keys. */
  readonly actions: ReactNode;
}

/** One companion. The whole card chooses it, apart from the keys on it. */
export function GuildhallCard({
  companion,
  selected,
  onClick,
  badge,
  onRename,
  actions,
}: GuildhallCardProps) {
  const { instanceId, name, classId, raceId, level = 1, deathState = 'alive' } = companion;
  const fallen = deathState !== 'alive';
  return (
    <article className="card companion" data-fallen={fallen || undefined}>
      <button
        type="button"
        className="companion-button"
        aria-label={name}
        aria-pressed={selected}
        onClick={onClick}
      />
      <span className="face-letter">{classId?.charAt(0).toUpperCase() || '?'}</span>
      <div className="companion-words">
        <h4 className="row-name">
          <RecruitName member={companion} onRename={(text) => onRename(instanceId, text)} />
          {fallen && <span className="badge badge--bad">{deathState.toUpperCase()}</span>}
          {badge && <span className="badge">{badge}</span>}
        </h4>
        <p className="row-note companion-kind">
          <span>
            {raceId} {classId}
          </span>{' '}
          Lv{level}
        </p>
      </div>
      <div className="buttons">{actions}</div>
    </article>
  );
}

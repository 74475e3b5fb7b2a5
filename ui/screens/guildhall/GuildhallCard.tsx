import type { ReactNode } from 'react';
import type { RosterEntry } from '../../../Engine/host/api';
import { RecruitName } from '../../kit/pieces';

export interface GuildhallCardProps {
  readonly companion: RosterEntry;
  readonly selected: boolean;
  readonly onClick: () => void;
  readonly badge?: string | undefined;
  readonly onRename: (instanceId: string, name: string) => void;
  /** The card's own buttons. */
  readonly actions: ReactNode;
}

/** One companion. A press anywhere on the card selects it, except on its buttons. */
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

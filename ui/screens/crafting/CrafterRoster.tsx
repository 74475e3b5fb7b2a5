import type { CrafterView } from '../../../Engine/host/api';
import { CrafterCard, type CrafterCardProps } from './CrafterCard';
import { findCrafters } from './roster';

export interface CrafterRosterProps extends Pick<CrafterCardProps, 'recipes' | 'maxSkillLevel' | 'onPick'> {
  /** The party first, then the guildhall. */
  readonly crafters: readonly CrafterView[];
  /** The search text. */
  readonly text: string;
  readonly onText: (text: string) => void;
}

/** Everybody who has a profession. */
export function CrafterRoster({ crafters, text, onText, ...card }: CrafterRosterProps) {
  if (crafters.length === 0) return <p className="empty">No one has joined you yet.</p>;

  const asked = text.trim() !== '';
  const { party, bench, idle } = findCrafters(crafters, text);
  const section = (title: string, found: readonly CrafterView[], empty: string) => (
    <section className="section">
      <h3 className="section-head">
        {title}
        <span className="count">{found.length}</span>
      </h3>
      {found.length === 0 && <p className="empty">{empty}</p>}
      <div className="crafters">
        {found.map((crafter) => (
          <CrafterCard key={crafter.instanceId} crafter={crafter} {...card} />
        ))}
      </div>
    </section>
  );
  return (
    <>
      <div className="crafter-filter">
        <input
          className="field"
          aria-label="Filter"
          placeholder="Filter by name, race, class, or profession…"
          value={text}
          onChange={({ target }) => onText(target.value)}
        />
        {text !== '' && (
          <button type="button" className="btn" onClick={() => onText('')}>
            Clear
          </button>
        )}
        <p className="row-note gathering-legend">Gathering professions in green</p>
      </div>
      {section('Party', party, asked ? 'No party member matches that.' : 'No one is in the party.')}
      {!asked && idle.length > 0 && <p className="row-note">No professions: {idle.join(', ')}</p>}
      {section(
        'Guildhall',
        bench,
        asked ? 'No one on the bench matches that.' : 'No one is waiting at the guildhall.',
      )}
    </>
  );
}

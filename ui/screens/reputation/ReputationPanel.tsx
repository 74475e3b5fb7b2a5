import { useEffect, useState } from 'react';
import type { Faction } from '../../../Engine/types';
import { own } from '../../kit/own';
import { Panel } from '../../kit/pieces';
import { idWords } from '../../kit/words';
import { FactionRow } from './FactionRow';
import { readSeenStandings, type Standings, writeSeenStandings } from './seenStandings';
import './reputation.css';

export interface ReputationPanelProps {
  /** Faction to standing, in the order of the save. */
  readonly reputation?: Standings;
  readonly factions: Readonly<Record<string, Faction>>;
  readonly saveId?: string;
}

/** How the world thinks of the party, and what has changed since the player last looked. */
export function ReputationPanel({ reputation = {}, factions, saveId = 'default' }: ReputationPanelProps) {
  return (
    <Panel title="Reputation" domain="story">
      {Object.keys(reputation).length === 0 ? (
        <p className="empty">No faction reputations yet.</p>
      ) : (
        // biome-ignore lint/a11y/noNoninteractiveTabindex: the pane has no control from which a keyboard could scroll it
        <section tabIndex={0} aria-label="Standings">
          <StandingList reputation={reputation} factions={factions} saveId={saveId} />
        </section>
      )}
    </Panel>
  );
}

const GROUPS = [
  { id: 'factions', title: 'Factions', note: 'Ordered by how you stand.' },
  { id: 'six', title: 'The Six Living Gods', note: 'Standing reflects your alignment with each.' },
  {
    id: 'seventh',
    title: 'The Seventh',
    note: 'Not a power to bargain with. The tide rises as you reach for it.',
  },
] as const;

function groupOf(tags: readonly string[] = []): (typeof GROUPS)[number]['id'] {
  if (tags.includes('the_seventh')) return 'seventh';
  return tags.includes('the_six') || tags.includes('god') ? 'six' : 'factions';
}

function StandingList({ reputation, factions, saveId }: Required<ReputationPanelProps>) {
  // Read once: the changes of one visit are all measured from its beginning.
  const [before] = useState(() => readSeenStandings(saveId));
  useEffect(() => writeSeenStandings(saveId, reputation), [saveId, reputation]);

  const rows = Object.entries(reputation)
    .map(([id, standing]) => ({ id, standing, faction: own(factions, id) }))
    .toSorted((a, b) => b.standing - a.standing);
  return GROUPS.map(({ id: group, title, note }) => {
    const members = rows.filter(({ faction }) => groupOf(faction?.tags) === group);
    return (
      members.length > 0 && (
        <section key={group} className="section" data-group={group}>
          <h3 className="section-head">{title}</h3>
          <p className="row-note">{note}</p>
          {members.map(({ id, standing, faction }) => {
            const seen = own(before, id);
            return (
              <FactionRow
                key={id}
                factionId={id}
                standing={standing}
                faction={faction}
                opponents={(faction?.opposes ?? []).map(
                  (other) => own(factions, other)?.name ?? idWords(other),
                )}
                delta={typeof seen === 'number' ? standing - seen : undefined}
              />
            );
          })}
        </section>
      )
    );
  });
}

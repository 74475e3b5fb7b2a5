import type { SaveView, StoryDirective } from '../../../Engine/host/api';
import type { Quest } from '../../../Engine/types';
import { own } from '../../kit/own';
import { QuestRow } from './QuestRow';

export interface QuestJournalProps {
  readonly quests?: SaveView['quests'];
  readonly questCatalog?: Readonly<Record<string, Quest>>;
  /** Where the story continues, while no story quest is active. */
  readonly storyDirective: StoryDirective | null;
}

/** The party's quests, in the order in which they were accepted. */
export function QuestJournal({ quests = {}, questCatalog = {}, storyDirective }: QuestJournalProps) {
  const taken = Object.entries(quests);
  if (taken.length === 0 && !storyDirective) {
    return <p className="empty">No quests yet. Explore the world to find them.</p>;
  }

  const list = (title: string, completed: boolean) => {
    const rows = taken.filter(([, quest]) => Boolean(quest.completed) === completed);
    return (
      rows.length > 0 && (
        <section className="section">
          <h3 className="section-head">
            {title} ({rows.length})
          </h3>
          {rows.map(([id, quest]) => (
            <QuestRow key={id} id={id} quest={quest} template={own(questCatalog, id)} />
          ))}
        </section>
      )
    );
  };
  return (
    <>
      {storyDirective && <NextStoryStep directive={storyDirective} />}
      {list('Active', false)}
      {list('Completed', true)}
    </>
  );
}

function NextStoryStep({ directive }: { readonly directive: StoryDirective }) {
  const { name, where, blocked, blockText } = directive;
  return (
    <section className="section">
      <h3 className="section-head">Next</h3>
      <div className="card story-step" aria-disabled={blocked ? true : undefined}>
        <p>
          <span aria-hidden="true">➤</span> <strong>{name}</strong> <span className="row-note">{where}</span>
        </p>
        <p>{approachTo(directive)}</p>
        {blocked && <p className="story-block">{blockText}</p>}
      </div>
    </section>
  );
}

function approachTo({ approach, sameRegion, zoneName, planetName }: StoryDirective): string {
  if (approach) return approach;
  if (sameRegion) return `Make for ${zoneName}.`;
  return `Book passage to ${planetName || zoneName}, and make for ${zoneName}.`;
}

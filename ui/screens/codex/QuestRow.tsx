import { Fragment, type ReactNode, useState } from 'react';
import type { SaveView } from '../../../Engine/host/api';
import type { Quest, QuestObjective, QuestRewards } from '../../../Engine/types';
import { Coins } from '../../kit/money';
import { own } from '../../kit/own';
import { Bar, barPercent } from '../../kit/pieces';
import { grouped, idWords } from '../../kit/words';
import { tickDay } from '../../kit/worldTime';

type QuestState = SaveView['quests'][string];

export interface QuestRowProps {
  readonly id: string;
  readonly quest: QuestState;
  /** Missing for a quest that the game no longer knows. */
  readonly template: Quest | undefined;
}

export function QuestRow({ id, quest, template }: QuestRowProps) {
  const [open, setOpen] = useState(true);
  const { completed } = quest;
  const accepted = dayLabel(quest);
  return (
    <article className="quest" data-done={completed || undefined}>
      <button type="button" className="quest-head" aria-expanded={open} onClick={() => setOpen(!open)}>
        <span aria-hidden="true">{open ? '▾' : '▸'}</span>
        <strong>{template?.name || idWords(id)}</strong>
        {completed && <span className="badge badge--good">Complete</span>}
        {!completed && template?.zoneId && <span className="row-note">{idWords(template.zoneId)}</span>}
      </button>
      {open && (
        <div className="quest-body">
          {template?.description && <p>{template.description}</p>}
          {template?.objectives.map((objective) => (
            <Objective key={objective.id} objective={objective} quest={quest} />
          ))}
          {template && <Rewards rewards={template.rewards} />}
          {accepted && <p className="row-note">Accepted {accepted}</p>}
        </div>
      )}
    </article>
  );
}

function Objective({ objective, quest }: { readonly objective: QuestObjective; readonly quest: QuestState }) {
  const { id, count = 1, description } = objective;
  const counted = own(quest.objectives, id) ?? 0;
  const reached = quest.completed || counted === true ? count : counted;
  const done = reached >= count;
  return (
    <div className="objective" data-done={done || undefined}>
      <span className="glyph" aria-hidden="true">
        {done ? '☑' : '☐'}
      </span>
      <span>{description || id}</span>
      <b>
        {reached}/{count}
      </b>
      {!done && <Bar percent={Math.round(barPercent(reached, count))} />}
    </div>
  );
}

function Rewards({ rewards: { xp, currency, items = [] } }: { readonly rewards: QuestRewards }) {
  const parts: ReactNode[] = [
    xp && `${grouped(xp)} XP`,
    currency && <Coins copper={currency} />,
    items.length > 0 && `${items.length} item${items.length > 1 ? 's' : ''}`,
  ].filter(Boolean);
  return (
    parts.length > 0 && (
      <p className="quest-rewards">
        Rewards:{' '}
        {parts.map((part, place) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the parts are never reordered
          <Fragment key={place}>
            {place > 0 && ' · '}
            {part}
          </Fragment>
        ))}
      </p>
    )
  );
}

const DATE = new Intl.DateTimeFormat(undefined, { month: 'short', day: 'numeric' });

/** The in-game day on which the quest was accepted; older saves recorded the real date. */
function dayLabel({ assignedTick, assignedAt }: QuestState): string {
  if (assignedTick !== undefined) return `Day ${tickDay(assignedTick)}`;
  const date = new Date(assignedAt || Number.NaN);
  return Number.isNaN(date.getTime()) ? '' : DATE.format(date);
}

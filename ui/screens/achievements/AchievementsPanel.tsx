import { useMemo, useState } from 'react';
import { localeNumber } from '../../kit/locale';
import { own } from '../../kit/own';
import { Bar, barPercent, Panel, Segmented } from '../../kit/pieces';
import { useTooltip } from '../../kit/tips';
import { AchievementGroups } from './AchievementGroups';
import { type Entry, FILTERS, type ListQuery, SORTS, unlockedIn } from './groups';
import { achievementProgress, type ProgressContext } from './progress';
import { ACHIEVEMENT_LIST, ACHIEVEMENT_TOTAL_POINTS, pointsOf, type Unlocks } from './table';
import './achievements.css';

export interface AchievementsPanelProps extends Omit<ProgressContext, 'earnedPoints'> {
  readonly achievements: Unlocks;
}

/** Every achievement by category, with the progress towards those that are locked. */
export function AchievementsPanel({
  achievements,
  collections,
  save,
  partyInstances,
}: AchievementsPanelProps) {
  const [query, setQuery] = useState<ListQuery>({ search: '', filter: 'all', sort: 'authored' });
  const { over, hide, tooltip } = useTooltip();
  const entries = useMemo(
    () => entriesOf({ achievements, collections, save, partyInstances }),
    [achievements, collections, save, partyInstances],
  );
  const change = (changed: Partial<ListQuery>) => {
    // A card that disappears under the mouse gets no pointerleave.
    hide();
    setQuery({ ...query, ...changed });
  };
  return (
    <Panel title="Achievements" domain="story">
      <Summary entries={entries} />
      <Toolbar query={query} onChange={change} />
      <AchievementGroups entries={entries} query={query} over={over} />
      {tooltip}
    </Panel>
  );
}

function entriesOf({ achievements, save, ...rest }: AchievementsPanelProps): Entry[] {
  const earnedPoints = pointsOf(ACHIEVEMENT_LIST.filter(({ id }) => own(achievements, id)));
  const context = { ...rest, save: { ...save, achievements }, earnedPoints };
  return ACHIEVEMENT_LIST.map((achievement) => {
    const unlock = own(achievements, achievement.id);
    const progress = achievementProgress(achievement, context);
    return { achievement, unlocked: unlock !== undefined, unlockedAt: unlock?.unlockedAt, progress };
  });
}

function Summary({ entries }: { readonly entries: readonly Entry[] }) {
  const unlocked = unlockedIn(entries);
  const earned = pointsOf(unlocked);
  return (
    <div className="achievement-summary">
      <p>
        <b>{localeNumber(earned)}</b> / {localeNumber(ACHIEVEMENT_TOTAL_POINTS)} points ·{' '}
        <span>
          {unlocked.length} of {entries.length} unlocked
        </span>
      </p>
      <Bar kind="xp" percent={barPercent(earned, ACHIEVEMENT_TOTAL_POINTS)} />
    </div>
  );
}

interface ToolbarProps {
  readonly query: ListQuery;
  readonly onChange: (changed: Partial<ListQuery>) => void;
}

function Toolbar({ query, onChange }: ToolbarProps) {
  return (
    <div className="achievement-tools">
      <input
        type="search"
        className="field"
        aria-label="Search achievements"
        placeholder="Search achievements…"
        value={query.search}
        onChange={({ target }) => onChange({ search: target.value })}
      />
      <Segmented
        label="Show"
        options={FILTERS}
        value={query.filter}
        onPick={(filter) => onChange({ filter })}
      />
      <select
        className="field"
        aria-label="Sort"
        value={query.sort}
        onChange={({ target }) => onChange({ sort: SORTS[target.selectedIndex]?.id ?? query.sort })}
      >
        {SORTS.map(({ id, label }) => (
          <option key={id} value={id}>
            {label}
          </option>
        ))}
      </select>
    </div>
  );
}

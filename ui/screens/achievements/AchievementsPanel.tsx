import { memo, useMemo, useState } from 'react';
import { localeNumber } from '../../kit/locale';
import { own } from '../../kit/own';
import { Bar, barPercent, Fold, Panel, Segmented } from '../../kit/pieces';
import { type Tooltips, useTooltip } from '../../kit/tips';
import { AchievementCard } from './AchievementCard';
import { categoryLabel } from './categories';
import { type Entry, FILTERS, groupEntries, isNarrowed, type ListQuery, SORTS } from './groups';
import { achievementProgress, type ProgressContext } from './progress';
import { useRarity } from './rarity';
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
      <Groups entries={entries} query={query} over={over} />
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

function unlockedIn(entries: readonly Entry[]) {
  return entries.filter(({ unlocked }) => unlocked).map(({ achievement }) => achievement);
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

interface GroupsProps extends Pick<Tooltips, 'over'> {
  readonly entries: readonly Entry[];
  readonly query: ListQuery;
}

const Groups = memo(function Groups({ entries, query, over }: GroupsProps) {
  const rarity = useRarity() ?? {};
  const [opened, setOpened] = useState<readonly string[]>(() =>
    unlockedIn(entries).map(({ category }) => category),
  );
  const toggle = (category: string) =>
    setOpened(
      opened.includes(category) ? opened.filter((other) => other !== category) : [...opened, category],
    );

  const groups = groupEntries(entries, query);
  if (groups.length === 0) return <p className="empty">Nothing matches that.</p>;
  const narrowed = isNarrowed(query);
  return groups.map(({ category, entries: members }) => (
    <Fold
      key={category}
      title={categoryLabel(category)}
      count={groupTally(members)}
      open={narrowed || opened.includes(category)}
      disabled={narrowed}
      onToggle={() => toggle(category)}
    >
      <ul className="achievements">
        {members.map(({ progress, ...entry }) => {
          const { id } = entry.achievement;
          return <AchievementCard key={id} {...entry} {...progress} rarity={own(rarity, id)} over={over} />;
        })}
      </ul>
    </Fold>
  ));
});

function groupTally(entries: readonly Entry[]): string {
  const unlocked = unlockedIn(entries);
  const points = [unlocked, entries.map(({ achievement }) => achievement)].map(pointsOf).map(localeNumber);
  return `${unlocked.length} / ${entries.length} · ${points.join('/')} pts`;
}

import { memo, useDeferredValue, useState } from 'react';
import { localeNumber } from '../../kit/locale';
import { own } from '../../kit/own';
import { FIRST_ROWS, Fold } from '../../kit/pieces';
import type { Tooltips } from '../../kit/tips';
import { AchievementCard } from './AchievementCard';
import { categoryLabel } from './categories';
import { type Entry, groupEntries, isNarrowed, type ListQuery, unlockedIn } from './groups';
import { type Rarity, useRarity } from './rarity';
import { pointsOf } from './table';

const NO_ENTRIES: readonly Entry[] = [];

interface ListProps extends Pick<Tooltips, 'over'> {
  readonly entries: readonly Entry[];
}

/** The cards that pass the query, under a collapsible header for each category. */
export const AchievementGroups = memo(function AchievementGroups(
  props: ListProps & { readonly query: ListQuery },
) {
  const { entries, query, over } = props;
  const rarity = useRarity();
  const [opened, setOpened] = useState(() => unlockedIn(entries).map(({ category }) => category));
  const toggle = (category: string) =>
    setOpened(
      opened.includes(category) ? opened.filter((other) => other !== category) : [...opened, category],
    );

  const groups = groupEntries(entries, query);
  if (groups.length === 0) return <p className="empty">Nothing matches that.</p>;
  const narrowed = isNarrowed(query);
  let rowsAbove = 0;
  return groups.map(({ category, entries: members }) => {
    const open = narrowed || opened.includes(category);
    const isNearTop = rowsAbove < FIRST_ROWS;
    if (open) rowsAbove += members.length;
    return (
      <Fold
        key={category}
        title={categoryLabel(category)}
        count={tally(members)}
        open={open}
        disabled={narrowed}
        onToggle={() => toggle(category)}
      >
        <CardList entries={members} rarity={rarity} over={over} isNearTop={isNearTop} />
      </Fold>
    );
  });
});

function tally(entries: readonly Entry[]): string {
  const unlocked = unlockedIn(entries);
  const points = [unlocked, entries.map(({ achievement }) => achievement)].map(pointsOf).map(localeNumber);
  return `${unlocked.length} / ${entries.length} · ${points.join('/')} pts`;
}

interface CardsProps extends ListProps {
  readonly rarity: Rarity | null;
}

/** Only the top of the list is in sight from the search field. The groups below it follow in a deferred render. */
function CardList({ entries, isNearTop, ...rest }: CardsProps & { readonly isNearTop: boolean }) {
  const deferred = useDeferredValue(entries, NO_ENTRIES);
  return <Cards entries={isNearTop ? entries : deferred} {...rest} />;
}

const Cards = memo(function Cards({ entries, rarity, over }: CardsProps) {
  return (
    <ul className="achievements">
      {entries.map(({ progress, ...entry }) => {
        const { id } = entry.achievement;
        return (
          <AchievementCard key={id} {...entry} {...progress} rarity={own(rarity ?? {}, id)} over={over} />
        );
      })}
    </ul>
  );
});

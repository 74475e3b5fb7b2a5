import { memo } from 'react';
import { Bar, barPercent } from '../../kit/pieces';
import type { Tooltips } from '../../kit/tips';
import type { Entry } from './groups';
import type { Progress } from './progress';
import { AchievementRewards } from './rewards';
import { achievementTooltipEntry, progressText, rarityText, unlockedText } from './texts';

/** The progress comes as two numbers, so that a new snapshot re-renders only the cards that it changes. */
interface AchievementCardProps extends Omit<Entry, 'progress'>, Partial<Progress>, Pick<Tooltips, 'over'> {
  readonly rarity: number | undefined;
}

export const AchievementCard = memo(function AchievementCard(props: AchievementCardProps) {
  const { achievement, unlocked, unlockedAt, current = 0, total, rarity, over } = props;
  const { name, description, points, rewards } = achievement;
  const progress = total === undefined ? null : { current, total };
  const since = unlocked && unlockedText(unlockedAt);
  return (
    <li
      className="achievement"
      data-unlocked={unlocked || undefined}
      {...over(() => ({
        entry: achievementTooltipEntry(achievement, unlocked, progress, unlockedAt, rarity),
      }))}
    >
      <div className="achievement-head">
        <h4 className="row-name">{name}</h4>
        {unlocked && <span className="achievement-check">✓</span>}
        <span className="badge" title={`${points} achievement points`}>
          {points}
        </span>
      </div>
      <p>{description}</p>
      {!unlocked && progress && (
        <div className="achievement-progress">
          <Bar percent={barPercent(current, progress.total)} />
          {progressText(progress)}
        </div>
      )}
      {since && <p className="row-note">{since}</p>}
      {rarity !== undefined && (
        <p className="row-note" title="Share of players who have submitted a save proving this">
          {rarityText(rarity)}
        </p>
      )}
      <AchievementRewards rewards={rewards} />
    </li>
  );
});

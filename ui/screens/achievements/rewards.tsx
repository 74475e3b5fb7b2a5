import { Fragment, type ReactElement } from 'react';
import { localeNumber } from '../../kit/locale';
import { Coins } from '../../kit/money';
import type { Achievement } from './table';

type Rewards = Achievement['rewards'];

/** Texts, except for the money. */
export function rewardChips({ xp, currency, items = [] }: Rewards): (string | ReactElement)[] {
  return [
    ...(xp ? [`+${localeNumber(xp)} XP`] : []),
    ...(currency ? [<Coins key="coins" copper={currency} sign="+" />] : []),
    ...items.map(({ itemId, qty }) => `+${qty}x ${itemId}`),
  ];
}

export function AchievementRewards({ rewards }: { readonly rewards: Rewards }) {
  const chips = rewardChips(rewards);
  if (chips.length === 0 && !rewards.title) return null;
  return (
    <p className="achievement-rewards">
      <span>
        {chips.map((chip, place) => (
          <Fragment key={typeof chip === 'string' ? chip : chip.key}>
            {place > 0 && '  ·  '}
            {chip}
          </Fragment>
        ))}
      </span>
      {rewards.title && (
        <span className="badge" title="Account title — wear it on the leaderboards">
          ✦ {rewards.title}
        </span>
      )}
    </p>
  );
}

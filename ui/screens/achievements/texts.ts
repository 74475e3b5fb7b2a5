import { localeDate, localeNumber } from '../../kit/locale';
import type { TooltipEntry } from '../../kit/tips';
import { categoryLabel } from './categories';
import type { Progress } from './progress';
import { rewardChips } from './rewards';
import type { Achievement } from './table';

const RAREST_SHOWN = 0.1;

export function progressText({ current, total }: Progress): string {
  return `${localeNumber(current)} / ${localeNumber(total)}`;
}

export function rarityText(percent: number): string {
  return `${percent < RAREST_SHOWN ? `<${RAREST_SHOWN}` : percent}% of players have this`;
}

export function unlockedText(unlockedAt: string | undefined): string | null {
  const date = localeDate(unlockedAt);
  return date && `Unlocked ${date}`;
}

export function achievementTooltipEntry(
  { name, description, category, points, rewards }: Achievement,
  unlocked: boolean,
  progress: Progress | null,
  unlockedAt?: string,
  rarity?: number,
): TooltipEntry {
  const rewardTexts = rewardChips(rewards).filter((chip) => typeof chip === 'string');
  const lines = [
    `${points} points · ${categoryLabel(category)}`,
    (unlocked && unlockedText(unlockedAt)) || (progress && `Progress: ${progressText(progress)}`),
    rewardTexts.length > 0 && `Rewards: ${rewardTexts.join(' · ')}`,
    rewards.title && `Title: ${rewards.title}`,
    rarity !== undefined && rarityText(rarity),
  ];
  return {
    name,
    kindLabel: unlocked ? 'Achievement · Unlocked' : 'Achievement',
    desc: description || null,
    lines: lines.flatMap((line) => line || []),
  };
}

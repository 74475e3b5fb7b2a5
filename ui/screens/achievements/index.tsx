export { tooltipAnchor as tooltipPosition } from '../../kit/tips';
export { AchievementsPanel, type AchievementsPanelProps } from './AchievementsPanel';
export { AchievementToast, AchievementToastStack } from './AchievementToasts';
export { achievementProgress } from './progress';
export { achievementRarity } from './rarity';
export { AchievementRewards, rewardChips } from './rewards';
export { achievementTooltipEntry } from './texts';

import { own } from '../../kit/own';

/** Category to label, in the order in which they are listed. The leaderboards use the same labels. */
export const ACHIEVEMENT_CATEGORIES: Readonly<Record<string, string>> = {
  collections: 'Collection',
  slayer: 'The Hunt',
  progression: 'Ascension',
  mastery: 'Mastery',
  companionship: 'Company',
  wealth: 'Fortune',
  crafting: 'Artisan',
  reputation: 'Standing',
  warfare: 'The Front',
  space: 'The Void',
  exploration: 'Wayfarer',
  campaign: 'Chronicle',
  trials: 'Trials',
  arcade: 'High Score',
  meta: 'Completion',
};

const LAST = 999;

export function categoryLabel(category: string): string {
  return own(ACHIEVEMENT_CATEGORIES, category) ?? 'Other';
}

/** Counted from 1; an unknown category comes last. */
export function categoryOrder(category: string): number {
  return Object.keys(ACHIEVEMENT_CATEGORIES).indexOf(category) + 1 || LAST;
}

export { AddSocketService, type AddSocketServiceProps } from './AddSocketService';
export { CrafterCard, type CrafterCardProps } from './CrafterCard';
export { CrafterRoster, type CrafterRosterProps } from './CrafterRoster';
export { CraftingPanel, type CraftingPanelProps } from './CraftingPanel';
export { ProfessionXpBar, type ProfessionXpBarProps } from './ProfessionXpBar';
export { RecipeBook, type RecipeBookProps } from './RecipeBook';
export { RecipeRewardsText, RecipeRow, type RecipeRowProps } from './RecipeRow';
export { recipeCategoryOf } from './recipes';

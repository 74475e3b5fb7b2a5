export { CombatView, type CombatViewProps } from './CombatView';
export { useCompactCards } from './columns';

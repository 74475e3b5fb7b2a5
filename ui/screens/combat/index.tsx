export { CombatView, type CombatViewProps } from './CombatView';
export { useCompactFight } from './columns';

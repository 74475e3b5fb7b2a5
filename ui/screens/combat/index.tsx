export { CombatView, type CombatViewProps } from './CombatView';

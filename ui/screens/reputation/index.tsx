export { FactionCrest, type FactionCrestProps } from './FactionCrest';
export { FactionRow, type FactionRowProps } from './FactionRow';
export { ReputationPanel, type ReputationPanelProps } from './ReputationPanel';
export { standingEffects, standingProgress } from './standing';

export { SpaceBattleScene } from './game';
export type { SpaceBattleOutcome, SpaceBattleReport } from './rules/types';
export { SpaceBattleOverlay, type SpaceBattleOverlayProps } from './SpaceBattleOverlay';

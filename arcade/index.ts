/** The Arcade tab, and the board view that the leaderboards share with it. Games import `frame/` instead. */
export { ArcadeBoardView, type ArcadeBoardViewProps } from './hub/ArcadeBoardView';
export { ArcadePanel, type ArcadePanelProps } from './hub/ArcadePanel';

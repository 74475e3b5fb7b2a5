export { LeaderboardsPanel } from './LeaderboardsPanel';

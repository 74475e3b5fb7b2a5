export { CodexPanel, type CodexPanelProps } from './CodexPanel';

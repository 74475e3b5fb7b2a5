export { CampPanel, type CampPanelProps } from './CampPanel';

export { BagPanel, type BagPanelProps } from './BagPanel';

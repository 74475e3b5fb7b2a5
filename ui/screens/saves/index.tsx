export { SaveLoadPanel, type SaveLoadPanelProps } from './SaveLoadPanel';

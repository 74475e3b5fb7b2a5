export { CollectionsPanel, type CollectionsPanelProps } from './CollectionsPanel';
export { creatureTooltipEntry, MOB_NAMES, NAMED_MOBS } from './rows';

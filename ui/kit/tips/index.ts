import './tips.css';

export { EntityTooltip, formatResourceCost, type TooltipEntry } from './EntityTooltip';
export { ItemTooltip } from './ItemTooltip';
export { buildItemView, describeOnUse, type ItemCatalog, type ItemView, itemTypeLabel } from './itemView';
export * from './labels';
export * from './longPress';
export * from './place';
export * from './useTooltip';

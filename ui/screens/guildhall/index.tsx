export { GuildhallCard, type GuildhallCardProps } from './GuildhallCard';
export { GuildhallPanel, type GuildhallPanelProps } from './GuildhallPanel';

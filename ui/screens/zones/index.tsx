export { PlanetTravelPanel, type PlanetTravelPanelProps } from './PlanetTravelPanel';
export type { BattlefieldListProps, BattlefieldScreenProps, WarMap } from './warMap';
export { ZonesTab, type ZonesTabProps } from './ZonesTab';

export { PlanetTravelPanel, type PlanetTravelPanelProps } from './PlanetTravelPanel';
export { TurnInButtons, type TurnInButtonsProps } from './TurnInButtons';
export type { BattlefieldListProps, BattlefieldScreenProps, WarMap, WarMapProps } from './warMap';
export {
  CurrentZoneCard,
  type CurrentZoneCardProps,
  NoTravelNotice,
  ZoneCard,
  type ZoneCardProps,
} from './ZoneCard';
export { ZoneList, type ZoneListProps } from './ZoneList';
export { ZonesTab, type ZonesTabProps } from './ZonesTab';
export { regionLabel } from './zoneTypes';

/** Ships: their parts, their derived stats and the player's fleet. */
export { type DerivedShip, deriveShip, partIn, shipPower } from './derive';
export {
  assignNavigator,
  assignPilot,
  buildShipInstance,
  equipShipPart,
  grantShip,
  loadShip,
  type ShipResult,
  shipRoster,
  storeShip,
} from './fleet';
export {
  effectiveAcquisition,
  lineForRace,
  SHIP_CLASSES,
  SHIP_DEFS,
  SHIP_LINES,
  SHIP_SLOTS,
  SHIP_STAT_KEYS,
} from './tables';
export { type FleetRow, getShipView, listShips, type ShipView } from './views';

import type {
  ActiveFieldView,
  BattlefieldTileView,
  FleetData,
  GarrisonUnitView,
  ShipUnitView,
} from '../../../Engine/host/api';
import type { WarMapProps } from '../zones';
import { neighborKeys } from './grid';

export type OnBfAction = WarMapProps['onBfAction'];
export type VisibleTile = Extract<BattlefieldTileView, { hidden: false }>;
export type Holder = VisibleTile['control'];

/** A record that does not load has only its id, so every other field may be absent. */
type Loose<View extends { readonly instanceId: string }> = Pick<View, 'instanceId'> &
  Partial<Omit<Exclude<View, { missing: true }>, 'missing'>>;

export type Unit = Loose<GarrisonUnitView>;
export type StationedShip = Loose<ShipUnitView>;
export type FleetShip = Loose<FleetData['ships'][number]>;

/** The props of every part that shows a running field and sends orders. */
export interface FieldProps {
  readonly view: ActiveFieldView;
  readonly onBfAction: OnBfAction;
}

export const isSpace = ({ def }: Pick<ActiveFieldView, 'def'>): boolean => def.domain === 'space';

export function visibleTile({ tiles }: Pick<ActiveFieldView, 'tiles'>, key: string): VisibleTile | null {
  const tile = tiles[key];
  return tile && !tile.hidden ? tile : null;
}

export function visibleTiles({ tiles }: Pick<ActiveFieldView, 'tiles'>): VisibleTile[] {
  return Object.values(tiles).filter((tile) => !tile.hidden);
}

export function heldTiles(view: ActiveFieldView): VisibleTile[] {
  return visibleTiles(view).filter(({ control }) => control === 'player');
}

export function visibleNeighbors(view: ActiveFieldView, key: string): VisibleTile[] {
  const keys = neighborKeys(key, view.def.gridCols, view.def.gridRows);
  return keys.flatMap((neighbor) => visibleTile(view, neighbor) ?? []);
}

/** The keys of the tiles to which a force on this tile can move. */
export function moveTargets(view: ActiveFieldView, key: string): string[] {
  return visibleNeighbors(view, key).flatMap((tile) => (tile.control === 'enemy' ? [] : tile.key));
}

/** The player's ships on a tile in space, or the garrison on the ground. */
export function forceOn(tile: VisibleTile, space: boolean): { count: number; power: number } {
  return space
    ? { count: tile.ships.length, power: tile.shipPower }
    : { count: tile.garrison.length, power: tile.garrisonPower };
}

export function hasHangar(view: ActiveFieldView): boolean {
  return heldTiles(view).some(({ building }) => building !== null && /hangar/i.test(building.id));
}

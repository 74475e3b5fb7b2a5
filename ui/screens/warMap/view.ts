import type {
  ActiveFieldView,
  BattlefieldTileView,
  BuildOrderView,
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

interface Force {
  readonly count: number;
  /** Without the fallen, who stay on their tile. */
  readonly able: number;
  readonly power: number;
}

/** The player's ships on a tile in space, or the garrison on the ground. */
export function forceOn(tile: VisibleTile, space: boolean): Force {
  const ships: readonly StationedShip[] = tile.ships;
  const garrison: readonly Unit[] = tile.garrison;
  return space
    ? {
        count: ships.length,
        able: ships.filter(({ disabled }) => !disabled).length,
        power: tile.shipPower,
      }
    : {
        count: garrison.length,
        able: garrison.filter(({ deathState }) => deathState === 'alive').length,
        power: tile.garrisonPower,
      };
}

/** The construction orders that wait for a tile; older saves may hold several. */
export function ordersFor(
  { buildQueue }: Pick<ActiveFieldView, 'buildQueue'>,
  key: string,
): BuildOrderView[] {
  return buildQueue.filter(({ tileKey }) => tileKey === key);
}

/** Units are stationed at a work that makes nothing. */
export function isIdle(tile: VisibleTile): boolean {
  const { building, control } = tile;
  return control === 'player' && Boolean(building?.work?.lacks) && forceOn(tile, false).able > 0;
}

export function hasHangar(view: ActiveFieldView): boolean {
  return heldTiles(view).some(({ building }) => building !== null && /hangar/i.test(building.id));
}

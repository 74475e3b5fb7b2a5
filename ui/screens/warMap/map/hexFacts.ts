import type { BuildOrderView } from '../../../../Engine/host/api';
import { counted } from '../../../kit/locale';
import { forceOn, type Holder, isIdle, type VisibleTile } from '../view';
import { percent } from '../words';

export const HOLDER_LABELS: Readonly<Record<Holder, string>> = {
  player: 'Held',
  enemy: 'Enemy',
  neutral: 'Unclaimed',
};

/** The lines of a hex's tooltip, below its heading. */
export function hexFacts(tile: VisibleTile, space: boolean, orders: readonly BuildOrderView[]): string[] {
  const { building, underConstruction, asteroidNodeId, fortBonus } = tile;
  return [
    building && (building.maxTier > 1 ? `${building.name} T${building.tier}` : building.name),
    isIdle(tile) && 'Makes nothing',
    underConstruction && 'Under construction…',
    orders.length > 0 && `Queued: ${orders.map(({ name }) => name).join(', ')}`,
    asteroidNodeId && 'Asteroid — mineable',
    forceFact(tile, space),
    fortBonus > 0 && `Fortified +${percent(fortBonus)}%`,
  ].filter((line) => typeof line === 'string');
}

function forceFact(tile: VisibleTile, space: boolean): string | null {
  if (tile.control === 'enemy') return `${tile.enemyCount} hostile · pwr ${tile.enemyPower}`;
  const { count, power } = forceOn(tile, space);
  if (count > 0) return `${counted(count, space ? 'ship' : 'unit')} · pwr ${power}`;
  return tile.control === 'player' ? 'Undefended' : null;
}

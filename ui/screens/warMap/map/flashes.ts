import { useState } from 'react';
import type { ActiveFieldView } from '../../../../Engine/host/api';
import { visibleTile, visibleTiles } from '../view';

export type Flash = 'gain' | 'loss';

type Tiles = ActiveFieldView['tiles'];

/** The tiles that the player or the enemy has taken. One that comes out of the fog was not seen to change. */
export function flashesBetween(before: Tiles, tiles: Tiles): ReadonlyMap<string, Flash> {
  const flashes = new Map<string, Flash>();
  for (const { key, control } of visibleTiles({ tiles })) {
    const held = visibleTile({ tiles: before }, key)?.control;
    if (held && held !== control && control !== 'neutral')
      flashes.set(key, control === 'player' ? 'gain' : 'loss');
  }
  return flashes;
}

export function useFlashes(tiles: Tiles): ReadonlyMap<string, Flash> {
  const [seen, setSeen] = useState(() => ({ tiles, flashes: flashesBetween({}, tiles) }));
  if (seen.tiles !== tiles) setSeen({ tiles, flashes: flashesBetween(seen.tiles, tiles) });
  return seen.flashes;
}

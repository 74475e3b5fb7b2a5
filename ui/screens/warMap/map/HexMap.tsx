/*
 * Assembles the map from a field's view: fog for the hexes that cannot be seen, a tile for each of
 * the others, and the front line between the two sides. The tooltip wraps the drawing, and the
 * toolbar sits outside the scroller. One drag controller is shared by the gestures, the viewport,
 * the tooltip and the tiles, while a chosen hex goes back through `onSelectTile`. SVG paints in
 * document order, so the order of the elements is also their stacking.
 */
import { memo, useMemo } from 'react';
import type { ActiveFieldView } from '../../../../Engine/host/api';
import type { MoveDrag } from '../drag/moveDrag';
import { offersDrag, useHexGestures } from '../drag/useHexGestures';
import { drawingSize, gridKeys, sharedEdge } from '../grid';
import { heldTiles, isSpace, type VisibleTile, visibleNeighbors, visibleTile } from '../view';
import { useFlashes } from './flashes';
import { MapDefs } from './HexIcon';
import { FogHex, HexTile } from './HexTile';
import { HexTooltip } from './HexTooltip';
import { MapToolbar } from './MapToolbar';
import { landscapeOf } from './terrain';
import { useViewport } from './useViewport';
import './map.css';

export interface HexMapProps {
  readonly view: ActiveFieldView;
  readonly selectedKey: string | null;
  readonly onSelectTile: (key: string) => void;
  /** Each hex reads its own drop mark from it. */
  readonly drag: MoveDrag;
  /**
   * This list and the next become sets, rebuilt whenever a new array arrives, so that each tile's
   * lookup is cheap.
   */
  readonly threatKeys: readonly string[];
  readonly exposedKeys: readonly string[];
}

/**
 * `memo` compares props by identity, so a new callback or key array on each render of the parent
 * would redraw the map. `drag` stays the same object while its state changes, so a pointer move
 * does not come in through the props.
 */
export const HexMap = memo(function HexMap(props: HexMapProps) {
  const { view, selectedKey, onSelectTile, drag, threatKeys, exposedKeys } = props;
  const { name, gridCols, gridRows, startingTiles } = view.def;
  const keys = useMemo(() => gridKeys(gridCols, gridRows), [gridCols, gridRows]);
  const threatened = useMemo(() => new Set(threatKeys), [threatKeys]);
  const exposed = useMemo(() => new Set(exposedKeys), [exposedKeys]);
  const queued = useMemo(() => new Set(view.buildQueue.map(({ tileKey }) => tileKey)), [view.buildQueue]);
  // The front depends on who holds every visible hex, so it is worked out again with each new
  // view, but not when only the zoom or the selection changes.
  const front = useMemo(() => frontLine(view), [view]);
  const flashes = useFlashes(view.tiles);
  const gestures = useHexGestures(view, drag, onSelectTile);
  const { scroller, zoom, zoomTo } = useViewport(startingTiles[0], drag);
  const { width, height } = drawingSize(gridCols, gridRows);
  const space = isSpace(view);
  const landscape = landscapeOf(view.def);
  // All three tests are needed: a command post built elsewhere is not marked, nor is a starting
  // hex that was lost or whose building is gone.
  const isCommandPost = ({ key, control, building }: VisibleTile) =>
    startingTiles.includes(key) && control === 'player' && building?.id === 'command_post';

  // The front is drawn twice: its glow before the hexes, which cover part of it, and the sharp
  // line after them, so that no plate hides it. Zoom changes only the width of the drawing, where
  // 1 fills the container and 2 is twice as wide; the `viewBox` keeps all coordinates as they are.
  return (
    <div className="map" data-landscape={landscape}>
      <div ref={scroller} className="map-scroller">
        <HexTooltip view={view} drag={drag}>
          {/* biome-ignore lint/a11y/useSemanticElements: a drawing cannot be a table */}
          <svg
            {...gestures}
            // biome-ignore lint/a11y/noNoninteractiveElementToInteractiveRole: its hexes are the cells
            role="grid"
            aria-label={`${name} hex map`}
            viewBox={`0 0 ${width} ${height}`}
            style={{ width: `${zoom * 100}%` }}
          >
            <MapDefs />
            <path className="map-front-glow" d={front} />
            <g className="map-fog">
              {keys.map((key) => !visibleTile(view, key) && <FogHex key={key} tileKey={key} />)}
            </g>
            {keys.map((key) => {
              // The fog above uses the same test the other way round, so each key is drawn exactly
              // once, as fog or as a tile.
              const tile = visibleTile(view, key);
              if (!tile) return null;
              return (
                <HexTile
                  key={key}
                  tile={tile}
                  landscape={landscape}
                  drag={drag}
                  selected={key === selectedKey}
                  commandPost={isCommandPost(tile)}
                  draggable={offersDrag(tile, space)}
                  threatened={threatened.has(key)}
                  exposed={exposed.has(key)}
                  queued={queued.has(key)}
                  flash={flashes.get(key)}
                />
              );
            })}
            <path className="map-front" d={front} />
          </svg>
        </HexTooltip>
      </div>
      <MapToolbar space={space} zoom={zoom} onZoom={zoomTo} />
    </div>
  );
});

/** The path along every edge where held ground meets the enemy's. */
function frontLine(view: ActiveFieldView): string {
  // Only the held side adds an edge, so none is written twice. Each piece begins with its own M
  // command, which is why they can be joined without a separator; other neighbours add an empty
  // string.
  return heldTiles(view)
    .flatMap(({ key }) =>
      visibleNeighbors(view, key).map((other) =>
        other.control === 'enemy' ? sharedEdge(key, other.key) : '',
      ),
    )
    .join('');
}

/*
 * Draws one hex, as fog or as a full grid cell. The outlines are computed once around the origin
 * and each hex is moved into place by a transform. The group carries its state in data attributes,
 * and the gestures find a hex again through `data-hex` and `data-draggable`. Each tile subscribes
 * to the drag itself and reduces it to its own drop mark, so a pointer move re-renders only tiles
 * whose mark changes.
 */
import { memo } from 'react';
import { type MoveDrag, useDragValue } from '../drag/moveDrag';
import { HEX_RADIUS, hexCenter, hexCorners } from '../grid';
import type { VisibleTile } from '../view';
import type { Flash } from './flashes';
import { HexTileMarks } from './HexTileMarks';
import { HOLDER_LABELS } from './hexFacts';
import { type Landscape, terrainOf } from './terrain';

const ORIGIN = { x: 0, y: 0 };
/** The whole hex takes the pointer; the plate is smaller, so that outlines never overlap a neighbour. */
const HIT_AREA = hexCorners(ORIGIN);
const PLATE = hexCorners(ORIGIN, HEX_RADIUS - 2);
/**
 * A stroke lies half on each side of its line. The widest wall, 1.2 + 3.5 = 4.7, reaches 2.35
 * outwards, short of the plate's edge about 3 away.
 */
const INNER_RING = hexCorners(ORIGIN, HEX_RADIUS - 5.5);
/** The width of the battlements around a fortified hex. */
const WALL = { thinnest: 1.2, perBonus: 3.5 };

/**
 * Only y is rounded: x is a whole number for every column, while the hex height contains a square
 * root.
 */
function placed(key: string): string {
  const { x, y } = hexCenter(key);
  return `translate(${x} ${y.toFixed(1)})`;
}

export const FogHex = memo(function FogHex({ tileKey }: { readonly tileKey: string }) {
  return <polygon className="hex-fog" points={PLATE} transform={placed(tileKey)} />;
});

interface HexTileProps {
  readonly tile: VisibleTile;
  readonly landscape: Landscape;
  readonly drag: MoveDrag;
  readonly selected: boolean;
  readonly commandPost: boolean;
  readonly draggable: boolean;
  readonly threatened: boolean;
  readonly exposed: boolean;
  /** Construction is ordered, and has not begun. */
  readonly queued: boolean;
  readonly flash: Flash | undefined;
}

export const HexTile = memo(function HexTile(props: HexTileProps) {
  const { tile, landscape, drag, selected, commandPost, draggable, threatened, exposed, queued, flash } =
    props;
  const { key, control, fortBonus } = tile;
  // The hovered hex is a valid target too, so 'hover' must be tested first. The result has to be a
  // plain value: a new object on each call would count as a change every time.
  const drop = useDragValue(drag, (state) => {
    if (state?.hoverKey === key) return 'hover';
    return state?.payload.validTargets.includes(key) ? 'target' : undefined;
  });
  const { shade, light } = terrainOf(key, landscape);
  // `|| undefined` leaves an attribute out. React would write false as the text "false", and a
  // selector such as `[data-draggable]` would still match it. The wall grows with the bonus up to
  // 1: a bonus of 0.2 gives a width of 1.9, and anything above 1 stays at 4.7.
  return (
    // biome-ignore lint/a11y/useSemanticElements: a drawing has no table cells
    <g
      className="hex"
      transform={placed(key)}
      role="gridcell"
      tabIndex={0}
      aria-label={`${HOLDER_LABELS[control]} · ${key}`}
      aria-selected={selected}
      data-hex={key}
      data-holder={control}
      data-post={commandPost || undefined}
      data-draggable={draggable || undefined}
      data-drop={drop}
      data-flash={flash}
    >
      <polygon className="hex-hit" points={HIT_AREA} />
      <polygon className="hex-plate" points={PLATE} />
      <path className="hex-shade" d={shade} />
      <path className="hex-light" d={light} />
      <polygon className="hex-outline" points={PLATE} />
      {fortBonus > 0 && (
        <polygon
          className="hex-wall"
          points={INNER_RING}
          strokeWidth={WALL.thinnest + WALL.perBonus * Math.min(1, fortBonus)}
        />
      )}
      {threatened && !selected && <polygon className="hex-threat" points={INNER_RING} />}
      <HexTileMarks tile={tile} exposed={exposed} queued={queued} />
    </g>
  );
});

/*
 * Wraps the drawing and remembers one hovered hex, set by mouse moves or by a long press. The tile
 * is looked up from the view on each render, and its facts appear in a tip at the pointer. While a
 * drag runs, neither source shows a tip.
 */
import { type PointerEvent, type ReactNode, useState } from 'react';
import type { ActiveFieldView } from '../../../../Engine/host/api';
import { longPressTip, type PointerPoint } from '../../../kit/tips';
import { hexKeyAtPoint, hexKeyOf, type MoveDrag } from '../drag/moveDrag';
import { PointerTip } from '../PointerTip';
import { isSpace, ordersFor, visibleTile } from '../view';
import { HOLDER_LABELS, hexFacts } from './hexFacts';

/**
 * Holds the key and not the tile, so an open tip follows changes in the view.
 */
interface Hover {
  readonly key: string | null;
  readonly point: PointerPoint;
  readonly touch: boolean;
}

interface HexTooltipProps {
  readonly view: ActiveFieldView;
  readonly drag: MoveDrag;
  /** The drawing. As a child it does not re-render when the pointer moves. */
  readonly children: ReactNode;
}

/** Describes the hex under the mouse, or under a long press. */
export function HexTooltip({ view, drag, children }: HexTooltipProps) {
  const [hover, setHover] = useState<Hover | null>(null);
  const hide = () => setHover(null);
  // Moves of a finger are left to the long press; a pen is treated like a mouse.
  const follow = ({ target, pointerType, clientX, clientY }: PointerEvent) => {
    // The ghost takes the tooltip's place during a drag.
    if (drag.get()) hide();
    else if (pointerType !== 'touch')
      setHover({ key: hexKeyOf(target), point: { clientX, clientY }, touch: false });
  };
  // A long press passes on only a point and no event target, so the hex is found by position.
  const showPressed = (point: PointerPoint) => {
    if (!drag.get()) setHover({ key: hexKeyAtPoint(point.clientX, point.clientY), point, touch: true });
  };
  // Fog and the space between hexes give null, and then no tip shows even though a hover is
  // stored.
  const tile = hover?.key ? visibleTile(view, hover.key) : null;
  return (
    <div
      {...longPressTip(showPressed, hide)}
      onPointerMove={follow}
      onPointerLeave={({ pointerType }) => {
        // A lifted finger also counts as leaving, which would close the tip of a long press at
        // once.
        if (pointerType !== 'touch') hide();
      }}
    >
      {children}
      {hover && tile && (
        <PointerTip point={hover.point} touch={hover.touch}>
          <strong data-holder={tile.control}>
            {HOLDER_LABELS[tile.control]} · {tile.key}
          </strong>
          {hexFacts(tile, isSpace(view), ordersFor(view, tile.key)).map((line) => (
            <div key={line}>{line}</div>
          ))}
        </PointerTip>
      )}
    </div>
  );
}

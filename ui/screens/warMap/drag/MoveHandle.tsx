/*
 * Feeds its pointer events to the shared drag, which captures the pointer on this element, so
 * moves and the release still arrive here once the pointer has left it.
 */
import type { DragPayload, MoveDrag } from './moveDrag';

interface MoveHandleProps {
  readonly drag: MoveDrag;
  readonly payload: DragPayload;
}

/** Starts a drag as soon as it is pressed. */
export function MoveHandle({ drag, payload }: MoveHandleProps) {
  return (
    <span
      ref={drag.sourceRef}
      className="btn btn--sm move-handle"
      title="Drag onto the map to move"
      onPointerDown={(event) => {
        // Other mouse buttons are ignored; a touch reports button 0 as well.
        if (event.button === 0) drag.start(event, payload);
      }}
      onPointerMove={drag.move}
      onPointerUp={drag.end}
      onPointerCancel={drag.end}
    >
      ⠿ Move
    </span>
  );
}

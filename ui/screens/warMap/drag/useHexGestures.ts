/*
 * Turns pointer, click and key events on the drawing into hex selections or bulk drags. A press is
 * remembered on pointer down, a long enough move hands it to the shared drag, and the release ends
 * that drag. The handlers sit on the drawing, so the hex is found from the event's target through
 * `data-hex`. The press and the dragged flag are refs, because changing them needs no re-render.
 */
import { type KeyboardEvent, type MouseEvent, type PointerEvent, useCallback, useRef } from 'react';
import type { ActiveFieldView } from '../../../../Engine/host/api';
import { forceOn, isSpace, moveTargets, type VisibleTile, visibleTile } from '../view';
import { type DragPayload, hexKeyOf, type MoveDrag } from './moveDrag';

/** How far a pressed pointer moves before a tap becomes a drag, in window pixels. */
const DRAG_THRESHOLD = 8;

interface Press {
  readonly key: string;
  readonly pointerId: number;
  readonly x: number;
  readonly y: number;
}

/**
 * The map marks its draggable hexes with this same test, so the mark and the gesture agree.
 */
export function offersDrag(tile: VisibleTile, space: boolean): boolean {
  return tile.control === 'player' && forceOn(tile, space).count > 0;
}

/**
 * The targets are worked out once, as the drag starts, and stay fixed until it ends.
 */
function hexPayload(view: ActiveFieldView, key: string): DragPayload | null {
  const tile = visibleTile(view, key);
  const space = isSpace(view);
  if (!tile || !offersDrag(tile, space)) return null;
  return {
    kind: space ? 'bulk-ships' : 'bulk-units',
    bfId: view.def.id,
    fromKey: key,
    count: forceOn(tile, space).count,
    validTargets: moveTargets(view, key),
  };
}

/** Browsers ignore `touch-action` on the shapes inside a drawing, and a pan would cancel the drag. */
function refusePanning(event: TouchEvent): void {
  const { target, cancelable } = event;
  if (cancelable && target instanceof Element && target.closest('[data-draggable]')) event.preventDefault();
}

/** The props of the drawing, which handles the taps and drags of all its hexes. */
export function useHexGestures(view: ActiveFieldView, drag: MoveDrag, onSelectTile: (key: string) => void) {
  const press = useRef<Press | null>(null);
  const dragged = useRef(false);

  const drawingRef = useCallback(
    (drawing: SVGSVGElement) => {
      drawing.addEventListener('touchmove', refusePanning, { passive: false });
      const abandonDrag = drag.sourceRef(drawing);
      return () => {
        drawing.removeEventListener('touchmove', refusePanning);
        abandonDrag();
      };
    },
    [drag],
  );

  const startIfMoved = (event: PointerEvent, { key, pointerId, x, y }: Press) => {
    // No button is down when the press ended outside the drawing.
    if (event.pointerId !== pointerId || event.buttons === 0) return;
    // 5 right and 6 down is a distance of 7.8, still a tap; 6 and 6 is 8.5 and starts a drag.
    if (Math.hypot(event.clientX - x, event.clientY - y) < DRAG_THRESHOLD) return;
    // Cleared even if the hex has nothing to drag, so a press is tried once; `dragged` then stays
    // false and the click still selects.
    press.current = null;
    const payload = hexPayload(view, key);
    if (!payload) return;
    dragged.current = true;
    drag.start(event, payload);
  };
  const release = (event: PointerEvent) => {
    press.current = null;
    drag.end(event);
  };

  return {
    ref: drawingRef,
    onPointerDown({ target, button, pointerId, clientX: x, clientY: y }: PointerEvent) {
      const key = hexKeyOf(target);
      press.current = key && button === 0 ? { key, pointerId, x, y } : null;
      // Reset here and not on release, because the click comes after pointer up and must still see
      // that a drag took place.
      dragged.current = false;
    },
    onPointerMove(event: PointerEvent) {
      // Starting comes first, so that the same event then goes through `move` and finds the hex
      // under the pointer.
      if (press.current) startIfMoved(event, press.current);
      drag.move(event);
    },
    onPointerUp: release,
    onPointerCancel: release,
    onClick({ target }: MouseEvent) {
      const key = hexKeyOf(target);
      if (key && !dragged.current) onSelectTile(key);
    },
    onKeyDown(event: KeyboardEvent) {
      const key = hexKeyOf(event.target);
      if (!key || event.key !== 'Enter') return;
      event.stopPropagation();
      onSelectTile(key);
    },
  };
}

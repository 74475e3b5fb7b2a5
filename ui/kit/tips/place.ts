import { type RefObject, useLayoutEffect, useRef, useState } from 'react';

/** A tooltip's minimum distance from the window's edge. */
export const TOOLTIP_MARGIN = 8;

/** Where a pointer event happened, in the window's pixels. */
export interface PointerPoint {
  readonly clientX: number;
  readonly clientY: number;
}

const GAP = 14;
const ITEM_TOOLTIP_WIDTH = 240;

/** The position of a tooltip of this width: right of the pointer, or left of it near the window's edge. */
export function tooltipAnchor({ clientX, clientY }: PointerPoint, width = ITEM_TOOLTIP_WIDTH) {
  const fits = clientX + GAP + width <= window.innerWidth;
  return { x: fits ? clientX + GAP : clientX - GAP - width, y: clientY - 8 };
}

const clamp = (at: number, size: number, available: number) =>
  Math.max(TOOLTIP_MARGIN, Math.min(at, available - TOOLTIP_MARGIN - size));

export interface ClampedPosition {
  /** For the positioned element. */
  readonly ref: RefObject<HTMLDivElement | null>;
  readonly left: number;
  readonly top: number;
}

/** Keeps a box that is fixed at a point of the window inside it, whatever the size of the box. */
export function useClampedPosition(x: number, y: number): ClampedPosition {
  const ref = useRef<HTMLDivElement>(null);
  const [place, setPlace] = useState({ left: x, top: y });

  // No dependency list: any render may have changed the size.
  useLayoutEffect(() => {
    const box = ref.current;
    if (!box) return;
    // Inside a zoomed column the box's pixels are larger than the window's.
    const zoom = box.currentCSSZoom || 1;
    const left = clamp(x, box.offsetWidth * zoom, window.innerWidth) / zoom;
    const top = clamp(y, box.offsetHeight * zoom, window.innerHeight) / zoom;
    if (left !== place.left || top !== place.top) setPlace({ left, top });
  });

  return { ref, ...place };
}

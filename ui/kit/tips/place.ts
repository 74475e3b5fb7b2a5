import { type RefObject, useLayoutEffect, useRef, useState } from 'react';

/** A tooltip keeps this far inside the window. */
export const TOOLTIP_MARGIN = 8;

/** Where a pointer event happened, in the window's pixels. */
export interface PointerPoint {
  readonly clientX: number;
  readonly clientY: number;
}

const GAP = 14;
const ITEM_TOOLTIP_WIDTH = 240;

/** Where a tooltip of this width stands: right of the pointer, or left of it near the window's edge. */
export function tooltipAnchor({ clientX, clientY }: PointerPoint, width = ITEM_TOOLTIP_WIDTH) {
  const fits = clientX + GAP + width <= window.innerWidth;
  return { x: fits ? clientX + GAP : clientX - GAP - width, y: clientY - 8 };
}

const clamp = (at: number, size: number, available: number) =>
  Math.max(TOOLTIP_MARGIN, Math.min(at, available - TOOLTIP_MARGIN - size));

export interface ClampedPosition {
  /** For the box that is placed. */
  readonly ref: RefObject<HTMLDivElement | null>;
  readonly left: number;
  readonly top: number;
}

/** Keeps a box that is fixed at a point of the window inside it, whatever the size of the box. */
export function useClampedPosition(x: number, y: number): ClampedPosition {
  const ref = useRef<HTMLDivElement>(null);
  const [place, setPlace] = useState({ left: x, top: y });

  // Without a list of dependencies: whatever was laid out anew may have changed the size.
  useLayoutEffect(() => {
    const box = ref.current;
    if (!box) return;
    // In a column with larger text the box counts in larger pixels than the window.
    const zoom = box.currentCSSZoom || 1;
    const left = clamp(x, box.offsetWidth * zoom, window.innerWidth) / zoom;
    const top = clamp(y, box.offsetHeight * zoom, window.innerHeight) / zoom;
    if (left !== place.left || top !== place.top) setPlace({ left, top });
  });

  return { ref, ...place };
}

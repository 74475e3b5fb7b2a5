import { type RefObject, useLayoutEffect, useRef, useState } from 'react';

/** A tooltip's minimum distance from the window's edge. */
const MARGIN = 8;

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

const clamp = (at: number, size: number, from: number, to: number) =>
  Math.max(from + MARGIN, Math.min(at, to - MARGIN - size));

/** The place for a box of this size at this point, clear of the window's edges and the system's bars. */
export function clampBox(x: number, y: number, width: number, height: number) {
  const style = getComputedStyle(document.documentElement);
  const bar = (side: string) => Number.parseFloat(style.getPropertyValue(`--safe-${side}`)) || 0;
  return {
    left: clamp(x, width, bar('left'), window.innerWidth - bar('right')),
    top: clamp(y, height, bar('top'), window.innerHeight - bar('bottom')),
  };
}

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
    const clamped = clampBox(x, y, box.offsetWidth * zoom, box.offsetHeight * zoom);
    const [left, top] = [clamped.left / zoom, clamped.top / zoom];
    if (left !== place.left || top !== place.top) setPlace({ left, top });
  });

  return { ref, ...place };
}

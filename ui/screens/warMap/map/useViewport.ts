import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import type { MoveDrag } from '../drag/moveDrag';

export const ZOOM = { min: 1, max: 3.5, step: 0.5 };

/** The map's zoom and scroll position. It opens at the hex `openAt`. */
export function useViewport(openAt: string | undefined, drag: MoveDrag) {
  const scroller = useRef<HTMLDivElement>(null);
  const [zoom, setZoom] = useState(ZOOM.min);
  /** The middle of the view before a zoom, as fractions of the drawing. */
  const middle = useRef<{ x: number; y: number } | null>(null);

  const zoomTo = (wanted: number) => {
    const area = scroller.current;
    if (!area) return;
    middle.current = {
      x: (area.scrollLeft + area.clientWidth / 2) / area.scrollWidth,
      y: (area.scrollTop + area.clientHeight / 2) / area.scrollHeight,
    };
    setZoom(Math.min(ZOOM.max, Math.max(ZOOM.min, wanted)));
  };

  // biome-ignore lint/correctness/useExhaustiveDependencies: the drawing has a new size after every zoom
  useLayoutEffect(() => {
    const area = scroller.current;
    if (!area || !middle.current) return;
    const { x, y } = middle.current;
    area.scrollTo(x * area.scrollWidth - area.clientWidth / 2, y * area.scrollHeight - area.clientHeight / 2);
  }, [zoom]);

  useLayoutEffect(() => {
    if (scroller.current && openAt) centerOn(scroller.current, [openAt]);
  }, [openAt]);

  // The hand that drags a row cannot also scroll the map to its targets.
  useEffect(() => {
    let shown: unknown;
    return drag.subscribe(() => {
      const payload = drag.get()?.payload;
      if (payload === shown) return;
      shown = payload;
      if (scroller.current && payload && 'instanceId' in payload)
        centerOn(scroller.current, payload.validTargets);
    });
  }, [drag]);

  const onWheel = useEffectEvent((event: WheelEvent) => {
    if (!event.ctrlKey && !event.metaKey) return;
    event.preventDefault();
    zoomTo(zoom - Math.sign(event.deltaY) * ZOOM.step);
  });
  useEffect(() => {
    // React's wheel listeners are passive, and could not keep the page from zooming.
    const area = scroller.current;
    const listener = (event: WheelEvent) => onWheel(event);
    area?.addEventListener('wheel', listener, { passive: false });
    return () => area?.removeEventListener('wheel', listener);
  }, []);

  return { scroller, zoom, zoomTo };
}

/** Scrolls these hexes to the middle, unless they are in view already or spread over much of the field. */
function centerOn(area: HTMLElement, keys: readonly string[]): void {
  const hexes = keys.flatMap(
    (key) => area.querySelector(`[data-hex="${key}"]`)?.getBoundingClientRect() ?? [],
  );
  if (hexes.length === 0) return;
  const view = area.getBoundingClientRect();
  const offset = (start: 'left' | 'top', end: 'right' | 'bottom') => {
    const from = Math.min(...hexes.map((hex) => hex[start]));
    const to = Math.max(...hexes.map((hex) => hex[end]));
    const inView = from >= view[start] && to <= view[end];
    if (inView || to - from > 2 * (view[end] - view[start])) return 0;
    // The text size setting zooms the pane, whose pixels then differ from the window's.
    return (from + to - view[start] - view[end]) / 2 / (area.currentCSSZoom || 1);
  };
  area.scrollBy(offset('left', 'right'), offset('top', 'bottom'));
}

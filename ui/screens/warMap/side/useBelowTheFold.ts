import { useLayoutEffect, useRef, useState } from 'react';
import { useSettled } from '../../../kit/pieces';

/**
 * Lets the end of a long side panel follow the first paint. Until the panel is `complete`, the `spacer`
 * element takes the place of that end. If it turns out to be in sight, the end is rendered before the paint.
 */
export function useBelowTheFold(isLong: boolean) {
  const spacer = useRef<HTMLDivElement>(null);
  const [inSight, setInSight] = useState(!isLong);
  const settled = useSettled();
  useLayoutEffect(() => {
    if (spacer.current && comesIntoSight(spacer.current)) setInSight(true);
  }, []);
  return { complete: inSight || settled, spacer };
}

/** Now, or once the pane has scrolled the map to its top. */
function comesIntoSight(element: HTMLElement): boolean {
  const pane = element.closest('.war')?.getBoundingClientRect();
  const main = element.closest('.war-main')?.getBoundingClientRect();
  if (!pane || !main) return true;
  return element.getBoundingClientRect().top < Math.max(pane.top, main.top) + pane.height;
}

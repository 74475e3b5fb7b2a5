import { type RefObject, useLayoutEffect, useState } from 'react';
import { gameIcons } from './gameIcons';

/** The drawings are this game's own constants; nothing from outside reaches them. */
export const innerHtml = (markup: string) => ({ dangerouslySetInnerHTML: { __html: markup } });

const WHOLE_BOX = '0 0 100 100';
/** Padding for strokes, which the measured extent leaves out. */
const MARGIN = 3;

/** Measured once per name: an extent depends on nothing else, and measuring costs a layout. */
const iconViewBoxCache = new Map<string, string>();

/** Crops an icon to what is drawn, before it is first painted. */
export function useDrawnExtent(name: string, drawing: RefObject<SVGGElement | null>): string {
  const [viewBox, setViewBox] = useState(() => iconViewBoxCache.get(name) ?? WHOLE_BOX);

  useLayoutEffect(() => {
    const extent = iconViewBoxCache.get(name) ?? measure(name, drawing.current);
    if (extent !== undefined) setViewBox(extent);
  }, [name, drawing]);

  return viewBox;
}

/** Undefined while the drawing is not laid out, as in a hidden pane. */
function measure(name: string, drawing: SVGGElement | null): string | undefined {
  try {
    const { x, y, width, height } = drawing?.getBBox() ?? new DOMRect();
    if (width === 0 || height === 0) return undefined;
    const extent = `${x - MARGIN} ${y - MARGIN} ${width + 2 * MARGIN} ${height + 2 * MARGIN}`;
    iconViewBoxCache.set(name, extent);
    return extent;
  } catch {
    return undefined;
  }
}

const AT_ONCE = 12;
const PAUSE_MS = 60;

/** Measures the icons not seen yet, a few at a time, so that none delays the frame in which it first appears. */
export function measureIconsAhead(): void {
  const some = Object.entries(gameIcons)
    .filter(([name]) => !iconViewBoxCache.has(name))
    .slice(0, AT_ONCE);
  if (some.length === 0) return;
  const stage = document.createElementNS('http://www.w3.org/2000/svg', 'svg');
  stage.style.cssText = 'position: absolute; width: 0; height: 0; visibility: hidden';
  stage.innerHTML = some
    .map(([name, { accent, draw }]) => `<g class="gi-name-${name}">${draw(accent)}</g>`)
    .join('');
  document.body.append(stage);
  for (const [place, [name]] of some.entries()) {
    const drawing = stage.children[place];
    if (drawing instanceof SVGGElement) measure(name, drawing);
  }
  stage.remove();
  // Otherwise one that cannot be measured would be retried forever.
  if (some.every(([name]) => iconViewBoxCache.has(name))) setTimeout(measureIconsAhead, PAUSE_MS);
}

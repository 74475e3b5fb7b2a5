import { type RefObject, useLayoutEffect, useState } from 'react';

export interface Size {
  readonly W: number;
  readonly H: number;
}

/** The element's box in whole pixels, measured before it is first painted and whenever it changes. */
export function useElementSize(element: RefObject<HTMLElement | null>): Size {
  const [size, setSize] = useState<Size>({ W: 1, H: 1 });
  useLayoutEffect(() => {
    const { current } = element;
    if (!current) return;
    const measure = () => {
      const { width, height } = current.getBoundingClientRect();
      const W = Math.max(1, Math.round(width));
      const H = Math.max(1, Math.round(height));
      setSize((before) => (before.W === W && before.H === H ? before : { W, H }));
    };
    measure();
    const observer = new ResizeObserver(measure);
    observer.observe(current);
    return () => observer.disconnect();
  }, [element]);
  return size;
}

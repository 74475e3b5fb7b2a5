import { useEffect, useRef } from 'react';
import { CursorArrow } from './CursorArrow';
import { followPointer } from './followPointer';

/** The custom cursor. Without a mouse or a trackpad there is none. */
export function GameCursor() {
  const cursor = useRef<HTMLDivElement>(null);
  const ring = useRef<HTMLSpanElement>(null);
  useEffect(() => {
    if (!cursor.current || !ring.current || !matchMedia('(pointer: fine)').matches) return;
    return followPointer(cursor.current, ring.current);
  }, []);
  return (
    <div ref={cursor} className="cursor" aria-hidden="true">
      <span ref={ring} className="cursor-ring" />
      <CursorArrow />
    </div>
  );
}

import { useId } from 'react';
import { CURSOR_ARROW, CURSOR_BOX } from '../../ui/kit/device';
import './cursor.css';

/** The arrow of the custom cursor, at the size the player has set. */
export function CursorArrow() {
  const metal = useId();
  return (
    <svg className="cursor-arrow" viewBox={`0 0 ${CURSOR_BOX} ${CURSOR_BOX}`} aria-hidden="true">
      <defs>
        <linearGradient id={metal} x2="0" y2="1">
          <stop stopColor="var(--metal-hi)" />
          <stop offset="1" stopColor="var(--ink)" />
        </linearGradient>
      </defs>
      <path className="cursor-body" d={CURSOR_ARROW} fill={`url(#${metal})`} />
      <path className="cursor-edge" d={CURSOR_ARROW} />
      <path className="cursor-light" d="M3.8 3.8 12.4 12.4" />
      <circle className="cursor-mote" cx="12.4" cy="12.9" r="1.7" />
    </svg>
  );
}

import { CURSOR_ARROW, CURSOR_BOX } from '../../ui/kit/device';

/** The metal arrow of the drawn cursor, as large as the player wants it. */
export function CursorArrow() {
  return (
    <svg className="cursor-arrow" viewBox={`0 0 ${CURSOR_BOX} ${CURSOR_BOX}`} aria-hidden="true">
      <defs>
        <linearGradient id="cursor-metal" x2="0" y2="1">
          <stop stopColor="#4a4f5e" />
          <stop offset="1" stopColor="#12131a" />
        </linearGradient>
      </defs>
      <path d={CURSOR_ARROW} fill="url(#cursor-metal)" stroke="#c8a951" strokeLinejoin="round" />
      <path d="M3.8 3.8 12.4 12.4" stroke="#f6f0dc" strokeOpacity=".4" strokeLinecap="round" />
      <circle cx="12.4" cy="12.9" r="1.7" fill="#c8a951" />
    </svg>
  );
}

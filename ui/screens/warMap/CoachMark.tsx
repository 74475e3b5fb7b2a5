import { useState } from 'react';
import { localStore } from '../../../platform/storage';
import { Icon } from './Icon';

const SEEN_KEY = 'bf_coach_seen';

/** Without storage it could never be dismissed for good, so it counts as seen. */
function wasSeen(): boolean {
  try {
    return localStorage.getItem(SEEN_KEY) === '1';
  } catch {
    return true;
  }
}

/** Explains the map, until it is dismissed once on this device. */
export function CoachMark() {
  const [seen, setSeen] = useState(wasSeen);
  if (seen) return null;
  return (
    <div className="card war-coach">
      <p>
        <Icon name="banner" /> Hex colours show who holds each tile. Tap a hex for orders, drag a unit (or
        swipe a whole hex) onto an adjacent hex to move it, and watch <b>⚠</b> for exposed ground. The{' '}
        <b>?</b> on the map opens the full legend.
      </p>
      <button
        type="button"
        className="btn btn--sm"
        onClick={() => {
          localStore.write(SEEN_KEY, '1');
          setSeen(true);
        }}
      >
        Got it
      </button>
    </div>
  );
}

import type { ShellState } from './state';
import type { Store } from './store';

/**
 * Tells the screens when to draw. Most calls answer within the frame of the tap: drawing that one has begun
 * would only delay what it brings, so that waits until the next frame.
 */
export function drawingOf(store: Store<ShellState>): (draw: () => void) => () => void {
  return (draw) => {
    let drawn = store.get();
    let waiting = 0;
    const drawNow = () => {
      cancelAnimationFrame(waiting);
      waiting = 0;
      drawn = store.get();
      draw();
    };
    const end = store.subscribe(() => {
      if (!hasOnlyBegun(drawn, store.get())) drawNow();
      else if (waiting === 0) waiting = requestAnimationFrame(drawNow);
    });
    return () => {
      cancelAnimationFrame(waiting);
      end();
    };
  };
}

function hasOnlyBegun(before: ShellState, now: ShellState): boolean {
  if (before.loading || !now.loading) return false;
  const isSame = (key: string) => Object.is(Reflect.get(before, key), Reflect.get(now, key));
  return Object.keys(now).every((key) => key === 'loading' || isSame(key));
}

import type { ShellState } from './state';
import type { Store } from './store';

/**
 * Tells React when to re-render. Most calls respond within the frame of the tap, and rendering the loading
 * state would only delay the result, so that render is deferred to the next frame.
 */
export function createRenderSubscription(store: Store<ShellState>): (render: () => void) => () => void {
  return (render) => {
    let rendered = store.get();
    let waiting = 0;
    const renderNow = () => {
      cancelAnimationFrame(waiting);
      waiting = 0;
      rendered = store.get();
      render();
    };
    const unsubscribe = store.subscribe(() => {
      if (!onlyStartedLoading(rendered, store.get())) renderNow();
      else if (waiting === 0) waiting = requestAnimationFrame(renderNow);
    });
    return () => {
      cancelAnimationFrame(waiting);
      unsubscribe();
    };
  };
}

function onlyStartedLoading(before: ShellState, now: ShellState): boolean {
  if (before.loading || !now.loading) return false;
  const isSame = (key: string) => Object.is(Reflect.get(before, key), Reflect.get(now, key));
  return Object.keys(now).every((key) => key === 'loading' || isSame(key));
}

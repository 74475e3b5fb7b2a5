import { useSyncExternalStore } from 'react';

/**
 * State that outlives its screen, since a server may respond after the player has left. `whenLeft` says what remains of
 * it once the player has seen it and closed the screen; by default it starts anew.
 */
export function createLastingState<State>(initial: State, whenLeft: (last: State) => State = () => initial) {
  let state = initial;
  const screens = new Set<() => void>();

  const subscribe = (update: () => void) => {
    screens.add(update);
    return () => {
      screens.delete(update);
      if (screens.size === 0) state = whenLeft(state);
    };
  };
  return {
    get: () => state,
    set(next: State): void {
      state = next;
      for (const update of screens) update();
    },
    /** Whether a screen that shows it is open. */
    isShown: () => screens.size > 0,
    useValue: (): State => useSyncExternalStore(subscribe, () => state),
  };
}

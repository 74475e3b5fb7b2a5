/** A minimal observable store for one state object. */
export interface Store<State extends object> {
  get(): State;
  set(change: Partial<State>): void;
  /** Returns an unsubscribe function. */
  subscribe(listener: () => void): () => void;
}

export function createStore<State extends object>(initial: State): Store<State> {
  let state = initial;
  const listeners = new Set<() => void>();
  return {
    get: () => state,
    set(change) {
      state = { ...state, ...change };
      for (const listener of [...listeners]) listener();
    },
    subscribe(listener) {
      listeners.add(listener);
      return () => listeners.delete(listener);
    },
  };
}

/**
 * Runs `effect` now and whenever a watched value changes. The cleanup that it returns runs before the next
 * run and on unsubscribe.
 */
export function watch<State extends object>(
  store: Store<State>,
  values: (state: State) => readonly unknown[],
  effect: (state: State) => (() => void) | undefined,
): () => void {
  let seen: readonly unknown[] | undefined;
  let cleanUp: (() => void) | undefined;
  const look = () => {
    const now = values(store.get());
    if (seen && now.every((value, i) => Object.is(value, seen?.[i]))) return;
    // Recorded first: the effect itself may change the state.
    seen = now;
    cleanUp?.();
    cleanUp = undefined;
    const next = effect(store.get());
    // If the effect changed a watched value, the next run has already happened.
    if (seen === now) cleanUp = next;
    else next?.();
  };
  look();
  const unsubscribe = store.subscribe(look);
  return () => {
    unsubscribe();
    cleanUp?.();
  };
}

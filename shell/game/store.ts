/** One record of state. Whoever shows it or follows it subscribes. */
export interface Store<State extends object> {
  get(): State;
  set(change: Partial<State>): void;
  /** Returns what ends the subscription. */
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
 * Runs `effect` now, and again whenever one of the watched values has changed. What the effect returns
 * runs before the next time, and at the end.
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
    // Noted first: the effect itself may change the state.
    seen = now;
    cleanUp?.();
    cleanUp = undefined;
    const next = effect(store.get());
    // An effect that changed a watched value has already been followed by the next one.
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

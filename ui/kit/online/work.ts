import { onAccountChange, sameAccount } from './account';
import { createLastingState } from './lastingState';

/** What an online action has to say afterwards. */
export interface Outcome {
  readonly text: string;
  readonly warning?: boolean;
  /** The text for a player who has left the screen, where it must be another one. */
  readonly elsewhere?: string;
}

let tellPlayer = (_text: string): void => {};

/** Calls the listener with what the player must be told outside the screen that it is about. Returns a cleanup function. */
export function onToldElsewhere(listener: (text: string) => void): () => void {
  tellPlayer = listener;
  return () => {
    tellPlayer = () => {};
  };
}

/** Tells the player something wherever they are. `about` names its screen. */
export function tellElsewhere(about: string, { text, warning, elsewhere = text }: Outcome): void {
  tellPlayer(`${warning ? '✗' : '✓'} ${about}: ${elsewhere}`);
}

/**
 * The actions of an online screen: one runs at a time, also when the player leaves the screen and comes back. An outcome
 * that comes after the screen was closed is told at once and shown at the next visit. Only the account it was said to
 * gets it, unless the actions are those that change the account.
 */
export function createWork<Result extends Outcome = Outcome>(
  screen: string,
  { changesAccount = false } = {},
) {
  const state = createLastingState<{ readonly busy: boolean; readonly outcome: Result | null }>(
    { busy: false, outcome: null },
    ({ busy }) => ({ busy, outcome: null }),
  );
  const clearOutcome = () => state.set({ ...state.get(), outcome: null });
  onAccountChange(clearOutcome);
  return {
    useWork: state.useValue,
    clearOutcome,
    async run(action: () => Promise<Result | null>): Promise<void> {
      if (state.get().busy) return;
      state.set({ busy: true, outcome: null });
      const isSameAccount = sameAccount();
      let outcome: Result | null = null;
      try {
        const result = await action();
        if (changesAccount || isSameAccount()) outcome = result;
      } finally {
        state.set({ busy: false, outcome });
      }
      if (outcome && !state.isShown()) tellElsewhere(screen, outcome);
    },
  };
}

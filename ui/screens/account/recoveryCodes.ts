import { createLastingState } from '../../kit/online/lastingState';
import { tellElsewhere } from '../../kit/online/work';

interface UnsavedCodes {
  /** The name of their account: somebody else may sign in before they are saved. */
  readonly owner: string;
  readonly codes: readonly string[];
}

/**
 * Recovery codes are the only way back into an account, and they are never written to the device. They stay in memory
 * until the player has saved them, even if the panel was closed before the server responded.
 */
const unsaved = createLastingState<readonly UnsavedCodes[]>([], (last) => last);

export const useRecoveryCodes = unsaved.useValue;

// A reload would lose them, so the browser asks first.
globalThis.window?.addEventListener('beforeunload', (event) => {
  if (unsaved.get().length > 0) event.preventDefault();
});

export function holdRecoveryCodes(codes: readonly string[], owner = ''): void {
  if (codes.length === 0) return;
  unsaved.set([...unsaved.get(), { owner, codes }]);
  if (!unsaved.isShown()) {
    tellElsewhere('Account', {
      text: 'Your account has been created. Save its recovery codes under Settings ▸ Account.',
    });
  }
}

/** Forgets these, or all. */
export const forgetRecoveryCodes = (saved?: UnsavedCodes): void =>
  unsaved.set(saved ? unsaved.get().filter((other) => other !== saved) : []);

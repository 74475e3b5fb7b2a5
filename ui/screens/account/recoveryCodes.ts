import { createLastingState } from '../../kit/online/lastingState';
import { tellElsewhere } from '../../kit/online/work';

/**
 * Recovery codes are the only way back into an account, and they are never written to the device. They stay in memory
 * until the player has saved them, even if the panel was closed before the server responded.
 */
const unsaved = createLastingState({ codes: [] as readonly string[], owner: '' }, (last) => last);

export const useRecoveryCodes = unsaved.useValue;

// A reload would lose them, so the browser asks first.
globalThis.window?.addEventListener('beforeunload', (event) => {
  if (unsaved.get().codes.length > 0) event.preventDefault();
});

/** `owner` is the name of their account: somebody else may sign in before they are saved. */
export function holdRecoveryCodes(codes: readonly string[], owner = ''): void {
  unsaved.set({ codes, owner });
  if (codes.length > 0 && !unsaved.isShown()) {
    tellElsewhere('Account', {
      text: 'Your account has been created. Save its recovery codes under Settings ▸ Account.',
    });
  }
}

export const forgetRecoveryCodes = () => holdRecoveryCodes([]);

import { createLastingState } from '../../kit/online/lastingState';
import { tellElsewhere } from '../../kit/online/work';

/**
 * Recovery codes are the only way back into an account, and they are never written to the device. They stay in memory
 * until the player has saved them, even if the panel was closed before the server responded.
 */
const codes = createLastingState<readonly string[]>([], (unsaved) => unsaved);

export const useRecoveryCodes = codes.useValue;

export function holdRecoveryCodes(received: readonly string[]): void {
  codes.set(received);
  if (received.length > 0 && !codes.isShown()) {
    tellElsewhere('Account', {
      text: 'Your account has been created. Save its recovery codes under Settings ▸ Account.',
    });
  }
}

export const forgetRecoveryCodes = () => holdRecoveryCodes([]);

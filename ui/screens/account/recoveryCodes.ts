import { useSyncExternalStore } from 'react';

let codes: readonly string[] = [];
const listeners = new Set<() => void>();

/**
 * Recovery codes are the only way back into an account, and they are never written to the device. They stay in memory
 * until the player has saved them, even if the panel was closed before the server responded.
 */
export function holdRecoveryCodes(received: readonly string[]): void {
  codes = received;
  for (const listener of listeners) listener();
}

export const forgetRecoveryCodes = () => holdRecoveryCodes([]);

function subscribe(listener: () => void): () => void {
  listeners.add(listener);
  return () => listeners.delete(listener);
}

export function useRecoveryCodes(): readonly string[] {
  return useSyncExternalStore(subscribe, () => codes);
}

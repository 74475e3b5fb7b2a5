import { useSyncExternalStore } from 'react';

let codes: readonly string[] = [];
/** The open panels, which show the codes. */
const panels = new Set<() => void>();
let announce = () => {};

/**
 * Recovery codes are the only way back into an account, and they are never written to the device. They stay in memory
 * until the player has saved them, even if the panel was closed before the server responded.
 */
export function holdRecoveryCodes(received: readonly string[]): void {
  codes = received;
  for (const update of panels) update();
  if (codes.length > 0 && panels.size === 0) announce();
}

export const forgetRecoveryCodes = () => holdRecoveryCodes([]);

/** Calls the listener when codes arrive while no panel is open to show them. Returns a cleanup function. */
export function onUnseenCodes(listener: () => void): () => void {
  announce = listener;
  return () => {
    announce = () => {};
  };
}

function subscribe(update: () => void): () => void {
  panels.add(update);
  return () => panels.delete(update);
}

export function useRecoveryCodes(): readonly string[] {
  return useSyncExternalStore(subscribe, () => codes);
}

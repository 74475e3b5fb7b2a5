import type { NetStatus } from '../../../Engine/host/api';
import { createLastingState } from './lastingState';

type SignIn = Pick<NetStatus, 'signedIn' | 'account' | 'baseUrl'>;

/** How often the signed-in account has changed since the start; signing out counts. */
const changes = createLastingState(0, (count) => count);
const listeners: (() => void)[] = [];
/** The account of the last status; null before the first. */
let lastOwner: string | null = null;

/** Names the account that is signed in, or the server while there is none. */
export const ownerOf = ({ signedIn, account, baseUrl }: SignIn): string =>
  signedIn ? `${account?.name} at ${baseUrl}` : baseUrl;

/** Takes a new status. If the account has changed, nothing that was said to the last one may remain on any screen. */
export function followAccount(status: SignIn): void {
  const owner = ownerOf(status);
  const isChanged = lastOwner !== null && lastOwner !== owner;
  lastOwner = owner;
  if (!isChanged) return;
  changes.set(changes.get() + 1);
  for (const listener of listeners) listener();
}

/** Calls the listener, for good, whenever another account has signed in, or none. */
export const onAccountChange = (listener: () => void): void => void listeners.push(listener);

/** Changes with the account. */
export const useAccountChanges = changes.useValue;

/** Call it before a request. The function that it returns tells whether the response still has the same reader. */
export function sameAccount(): () => boolean {
  const before = changes.get();
  return () => before === changes.get();
}

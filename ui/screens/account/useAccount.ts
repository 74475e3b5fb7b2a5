import { useEffect, useState } from 'react';
import type { GameAPI, NetStatus } from '../../../Engine/host/api';
import type { NetFailure } from '../../../Engine/host/net/responses';
import { isTouchUi } from '../../kit/device';
import { createLastingState, createWork, followAccount, type Outcome } from '../../kit/online';
import { forgetRecoveryCodes, holdRecoveryCodes, useRecoveryCodes } from './recoveryCodes';
import { netErrorText } from './texts';

export const SIGN_IN_MODES = [
  { id: 'signin', label: 'Sign In', submit: 'Sign In' },
  { id: 'create', label: 'Create Account', submit: 'Create Account' },
  { id: 'recover', label: 'Use a Code', submit: 'Reset Password' },
] as const;

type Mode = (typeof SIGN_IN_MODES)[number]['id'];

const NO_SECRETS = { password: '', repeat: '', code: '', current: '', next: '' };
const NO_FIELDS = { name: '', ...NO_SECRETS };

export type FieldName = keyof typeof NO_FIELDS | 'address';

export type AccountModel = ReturnType<typeof useAccount>;

const { useWork, run, clearOutcome } = createWork('Account', { changesAccount: true });
const netStatus = createLastingState<NetStatus | null>(null);

function showStatus(status: NetStatus): void {
  followAccount(status);
  netStatus.set(status);
}

/** The state of the account screen and its actions. It shows only a sign-in that the client has confirmed. */
export function useAccount(api: GameAPI) {
  const status = netStatus.useValue();
  const { busy, outcome } = useWork();
  const [fields, setFields] = useState(NO_FIELDS);
  /** Null until the player edits it. */
  const [typedAddress, setTypedAddress] = useState<string | null>(null);
  const [mode, setMode] = useState<Mode>('signin');
  const unsavedCodes = useRecoveryCodes();
  const [changingPassword, setChangingPassword] = useState(false);

  useEffect(() => {
    const open = async () => {
      const stored = await api.netStatus();
      showStatus(stored);
      if (!stored.signedIn) return;
      await api.netRefresh();
      showStatus(await api.netStatus());
    };
    void open();
  }, [api]);

  const fill = (changed: Partial<typeof fields>) => setFields((typed) => ({ ...typed, ...changed }));
  const failed = (failure: NetFailure): Outcome => ({
    text: netErrorText(failure, status?.baseUrl),
    // Without the hint, which points to the rest of the screen.
    elsewhere: failure.message,
    warning: true,
  });

  const readStatus = async () => {
    showStatus(await api.netStatus());
    setTypedAddress(null);
  };

  /** After a sign-in, a sign-out or a new address. */
  const accountChanged = async () => {
    fill(NO_SECRETS);
    setChangingPassword(false);
    await readStatus();
  };

  const action = (work: () => Promise<Outcome | null>) => () => {
    if (!busy) closeKeyboard();
    return run(work);
  };

  const submitters: Record<Mode, (name: string) => Promise<Outcome | null>> = {
    async signin(name) {
      const result = await api.netLogin(name, fields.password);
      if (!result.ok) return failed(result);
      await accountChanged();
      return { text: `Signed in as ${result.account?.name ?? name}.` };
    },
    async create(name) {
      if (fields.password !== fields.repeat) return refusal('Those passwords do not match.');
      const result = await api.netRegister(name, fields.password);
      if (!result.ok) return failed(result);
      const { recoveryCodes, account } = result;
      holdRecoveryCodes(recoveryCodes, account?.name ?? name);
      await accountChanged();
      // The codes, if any, tell that it has worked.
      return recoveryCodes.length > 0 ? null : { text: `Signed in as ${account?.name ?? name}.` };
    },
    async recover(name) {
      const code = fields.code.trim();
      if (!code) return refusal('Enter one of your recovery codes.');
      const result = await api.netRecover(name, code, fields.password);
      if (!result.ok) return failed(result);
      await accountChanged();
      return { text: 'Password reset. Every other device has been signed out.' };
    },
  };

  const address = typedAddress ?? status?.baseUrl ?? '';

  return {
    status,
    fields: { ...fields, address },
    mode,
    busy,
    outcome,
    unsavedCodes,
    changingPassword,
    isAddressChanged: address.trim() !== status?.baseUrl,
    clearOutcome,

    fillField(name: FieldName, text: string) {
      if (name === 'address') setTypedAddress(text);
      else fill({ [name]: text });
    },

    chooseMode(chosen: Mode) {
      setMode(chosen);
      clearOutcome();
    },

    togglePasswordForm() {
      setChangingPassword(!changingPassword);
      clearOutcome();
    },

    submit: action(async () => {
      const name = fields.name.trim();
      return name ? submitters[mode](name) : refusal('Enter your account name.');
    }),

    signOut: action(async () => {
      await api.netLogout();
      forgetRecoveryCodes();
      await accountChanged();
      return { text: 'Signed out. Your saves and scores stay on this device.' };
    }),

    changePassword: action(async () => {
      const result = await api.netChangePassword(fields.current, fields.next);
      // Also after a failure: a sign-in that the server has ended signs the client out.
      await readStatus();
      if (!result.ok) return failed(result);
      fill(NO_SECRETS);
      setChangingPassword(false);
      return { text: 'Password changed. Other devices have been signed out.' };
    }),

    checkConnection: action(async () => {
      const result = await api.netPing();
      await readStatus();
      if (!result.ok) return failed(result);
      return { text: `Server reachable — ${result.service}${result.version ? ` v${result.version}` : ''}.` };
    }),

    saveAddress: action(async () => {
      const result = await api.netSetServer(address);
      if (!result.ok) return failed(result);
      await accountChanged();
      return { text: 'Server address saved. Sign in again to use it.' };
    }),
  };
}

const refusal = (text: string): Outcome => ({ text, warning: true });

/** A phone's keyboard would hide the outcome. */
function closeKeyboard(): void {
  if (isTouchUi() && document.activeElement instanceof HTMLInputElement) document.activeElement.blur();
}

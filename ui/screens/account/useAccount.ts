import { useEffect, useEffectEvent, useState } from 'react';
import type { GameAPI, NetStatus } from '../../../Engine/host/api';
import type { NetFailure } from '../../../Engine/host/net/responses';
import { isTouchUi } from '../../kit/device';
import { resetMyRanks } from '../../kit/ranks';
import { forgetRecoveryCodes, holdRecoveryCodes, useRecoveryCodes } from './recoveryCodes';
import { netErrorText } from './texts';

export const SIGN_IN_MODES = [
  { id: 'signin', label: 'Sign In', submit: 'Sign In' },
  { id: 'create', label: 'Create Account', submit: 'Create Account' },
  { id: 'recover', label: 'Use a Code', submit: 'Reset Password' },
] as const;

type Mode = (typeof SIGN_IN_MODES)[number]['id'];

const NO_SECRETS = { password: '', repeat: '', code: '', current: '', next: '' };
const NO_FIELDS = { name: '', address: '', ...NO_SECRETS };

export type FieldName = keyof typeof NO_FIELDS;

/** What an action has to say afterwards. */
export interface Outcome {
  readonly text: string;
  readonly warning?: boolean;
}

export type AccountModel = ReturnType<typeof useAccount>;

/** The state of the account screen and its actions. It shows only a sign-in that the client has confirmed. */
export function useAccount(api: GameAPI) {
  const [status, setStatus] = useState<NetStatus | null>(null);
  const [fields, setFields] = useState(NO_FIELDS);
  const [mode, setMode] = useState<Mode>('signin');
  const [busy, setBusy] = useState(false);
  const [outcome, setOutcome] = useState<Outcome | null>(null);
  const codes = useRecoveryCodes();
  const [changingPassword, setChangingPassword] = useState(false);

  useEffect(() => {
    let shown = true;
    const open = async () => {
      const stored = await api.netStatus();
      if (!shown) return;
      setStatus(stored);
      setFields((typed) => ({ ...typed, address: stored.baseUrl }));
      if (!stored.signedIn) return;
      await api.netRefresh();
      const refreshed = await api.netStatus();
      if (shown) setStatus(refreshed);
    };
    void open();
    return () => {
      shown = false;
    };
  }, [api]);

  const fill = (changed: Partial<typeof fields>) => setFields((typed) => ({ ...typed, ...changed }));
  const failed = (failure: NetFailure) => refusal(netErrorText(failure, status?.baseUrl));

  const readStatus = async () => {
    const now = await api.netStatus();
    setStatus(now);
    fill({ address: now.baseUrl });
  };

  // An account that was created from a panel that is closed now: this one still shows nobody signed in.
  const readStatusAgain = useEffectEvent(readStatus);
  useEffect(() => {
    if (codes.length > 0) void readStatusAgain();
  }, [codes]);

  /** After a sign-in, a sign-out or a new address, nothing of the previous account may remain. */
  const accountChanged = async () => {
    resetMyRanks();
    fill(NO_SECRETS);
    setChangingPassword(false);
    await readStatus();
  };

  /** One action runs at a time. */
  const action = (work: () => Promise<Outcome | null>) => async () => {
    if (busy) return;
    closeKeyboard();
    setBusy(true);
    setOutcome(null);
    try {
      setOutcome(await work());
    } finally {
      setBusy(false);
    }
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
      holdRecoveryCodes(result.recoveryCodes);
      await accountChanged();
      return null;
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

  return {
    status,
    fields,
    mode,
    busy,
    outcome,
    codes,
    changingPassword,
    isAddressChanged: fields.address.trim() !== status?.baseUrl,
    fill,
    clearOutcome: () => setOutcome(null),

    chooseMode(chosen: Mode) {
      setMode(chosen);
      setOutcome(null);
    },

    togglePasswordForm() {
      setChangingPassword(!changingPassword);
      setOutcome(null);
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
      const result = await api.netSetServer(fields.address);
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

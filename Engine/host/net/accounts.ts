import { BAD_ANSWER, Connection, type OkResponse } from './connection';
import type { Account, NetFailure, NetResult, NetStatus } from './responses';
import { BODIES } from './shapes';

interface SignedIn {
  readonly token: string;
  readonly account: Account;
  readonly recoveryCodes: readonly string[];
  readonly recoveryCodesLeft: number;
}

/** Signing in and out, and account management. */
export class Accounts extends Connection {
  async register(
    name: string,
    password: string,
  ): Promise<NetResult<{ readonly account?: Account; readonly recoveryCodes: readonly string[] }>> {
    const path = '/v1/auth/register';
    const response = await this.#signIn(path, { name, password }, (data) => {
      this.providers = ['password'];
      this.recoveryCodesLeft = data.recoveryCodes?.length ?? null;
    });
    if (!response.ok) return response;
    // The server sends the recovery codes only this once, and they are not stored.
    const { account, recoveryCodes = [] } = response.data;
    return { ok: true, account, recoveryCodes };
  }

  async login(name: string, password: string): Promise<NetResult<{ readonly account?: Account }>> {
    const response = await this.#signIn('/v1/auth/login', { name, password }, () => void this.refresh());
    return response.ok ? { ok: true, account: response.data.account } : response;
  }

  async recover(
    name: string,
    code: string,
    newPassword: string,
  ): Promise<NetResult<{ readonly account?: Account }>> {
    const body = { name, code, newPassword };
    const response = await this.#signIn('/v1/auth/recover', body, (data) => {
      this.recoveryCodesLeft = data.recoveryCodesLeft ?? null;
    });
    return response.ok ? { ok: true, account: response.data.account } : response;
  }

  /** Signs out locally, even if the server refuses or is unreachable. */
  async logout(): Promise<NetResult> {
    await this.load();
    const { sessionNumber } = this;
    if (this.token()) await this.request('POST', '/v1/auth/logout', { token: 'required' });
    if (sessionNumber === this.sessionNumber) await this.clearSession();
    return { ok: true };
  }

  async changePassword(currentPassword: string, newPassword: string): Promise<NetResult> {
    await this.load();
    const { sessionNumber } = this;
    const body = { currentPassword, newPassword };
    const response = await this.request('POST', '/v1/auth/password', {
      body,
      token: 'required',
      expects: BODIES.signIn,
    });
    if (!response.ok) return response;
    const { token } = response.data;
    if (token && sessionNumber === this.sessionNumber) await this.enter({ ...this.session, token });
    return { ok: true };
  }

  async refresh(): Promise<NetResult<{ readonly status: NetStatus }>> {
    await this.load();
    if (!this.token()) return { ok: true, status: await this.status() };
    const { sessionNumber } = this;
    const response = await this.request('GET', '/v1/me', { token: 'required', expects: BODIES.me });
    if (!response.ok) return response;
    if (sessionNumber === this.sessionNumber) {
      const { account = this.session?.account, providers = [], recoveryCodesLeft = null } = response.data;
      this.providers = providers;
      this.recoveryCodesLeft = recoveryCodesLeft;
      await this.persist({ ...this.session, account });
    }
    return { ok: true, status: await this.status() };
  }

  async #signIn(
    path: string,
    credentials: object,
    onSignedIn: (data: Partial<SignedIn>) => void,
  ): Promise<OkResponse<SignedIn> | NetFailure> {
    await this.load();
    const { sessionNumber } = this;
    const body = { ...credentials, deviceLabel: this.opts.deviceLabel };
    const response = await this.request('POST', path, { body, expects: BODIES.signIn });
    if (response.ok && !response.data.token) return BAD_ANSWER;
    if (response.ok && sessionNumber === this.sessionNumber) {
      const { token, account } = response.data;
      // A browser loses the token at a reload, without a sign-out; the revisions are still the last account's.
      const isSameAccount = account?.name !== undefined && account.name === this.session?.account?.name;
      const cloudRevisions = isSameAccount ? this.session?.cloudRevisions : undefined;
      await this.enter({ ...this.session, token, account, cloudRevisions });
      onSignedIn(response.data);
    }
    return response;
  }
}

import { Connection, type OkResponse } from './connection';
import type { Account, NetFailure, NetResult, NetStatus } from './responses';

interface SignedIn {
  readonly token: string;
  readonly account: Account;
}

/** Signing in and out, and account management. */
export class Accounts extends Connection {
  async register(
    name: string,
    password: string,
  ): Promise<NetResult<{ readonly account?: Account; readonly recoveryCodes: readonly string[] }>> {
    const path = '/v1/auth/register';
    const response = await this.#signIn<{ recoveryCodes: readonly string[] }>(
      path,
      { name, password },
      (data) => {
        this.providers = ['password'];
        this.recoveryCodesLeft = data.recoveryCodes?.length ?? null;
      },
    );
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
    const response = await this.#signIn<{ recoveryCodesLeft: number }>('/v1/auth/recover', body, (data) => {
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
    const response = await this.request<SignedIn>('POST', '/v1/auth/password', { body, token: 'required' });
    if (!response.ok) return response;
    const { token } = response.data;
    if (token && sessionNumber === this.sessionNumber) await this.enter({ ...this.session, token });
    return { ok: true };
  }

  async refresh(): Promise<NetResult<{ readonly status: NetStatus }>> {
    await this.load();
    if (!this.token()) return { ok: true, status: await this.status() };
    const { sessionNumber } = this;
    type Me = { account: Account; providers: readonly string[]; recoveryCodesLeft: number };
    const response = await this.request<Me>('GET', '/v1/me', { token: 'required' });
    if (!response.ok) return response;
    if (sessionNumber === this.sessionNumber) {
      const { account, providers = [], recoveryCodesLeft = null } = response.data;
      this.providers = providers;
      this.recoveryCodesLeft = recoveryCodesLeft;
      await this.persist({ ...this.session, account });
    }
    return { ok: true, status: await this.status() };
  }

  async #signIn<Extra extends object>(
    path: string,
    credentials: object,
    onSignedIn: (data: Partial<SignedIn & Extra>) => void,
  ): Promise<OkResponse<SignedIn & Extra> | NetFailure> {
    await this.load();
    const { sessionNumber } = this;
    const body = { ...credentials, deviceLabel: this.opts.deviceLabel };
    const response = await this.request<SignedIn & Extra>('POST', path, { body });
    if (response.ok && sessionNumber === this.sessionNumber) {
      const { token, account } = response.data;
      await this.enter({ ...this.session, token, account });
      onSignedIn(response.data);
    }
    return response;
  }
}

import type { Credentials } from '../../../platform/credentials';
import { type HttpClient, openHttp } from '../../../platform/http';
import type { DeviceSaveStore } from '../deviceSaveStore';
import { exchange } from './exchange';
import type { ArcadeBoard, NetFailure, NetResult, NetStatus } from './responses';
import { type NetSession, SessionRecord } from './sessionRecord';

/** Empty: who sets no address plays offline and sends nothing. */
export const DEFAULT_BASE_URL = '';

export interface NetOptions {
  /** Names the kind of device to the server. */
  readonly deviceLabel?: string;
  readonly baseUrl?: string;
  readonly fetchImpl?: HttpClient | null;
  readonly credentials?: Credentials;
}

type Method = 'GET' | 'POST' | 'PUT' | 'DELETE';

interface RequestOptions {
  readonly body?: object;
  /** `required` fails when signed out; `held` sends the token if there is one. */
  readonly token?: 'required' | 'held';
}

/** An answer's fields come from outside: every one of them may be missing. */
export type OkResponse<Fields> = {
  readonly ok: true;
  readonly data: Readonly<Partial<Fields>>;
  readonly status: number;
};

/** The session record, and the one way in which requests are made. */
export class Connection {
  protected readonly opts: NetOptions;
  protected session: NetSession | null = null;
  protected reachable: boolean | null = null;
  protected lastError: string | null = null;
  protected providers: readonly string[] = [];
  protected recoveryCodesLeft: number | null = null;
  /** The arcade's boards as last heard of, perhaps in an earlier launch. */
  protected boardsCache: readonly ArcadeBoard[] | null = null;
  /** When this launch heard of them; 0 when it has not. */
  protected boardsAt = 0;
  /**
   * Counts the sign-ins, new passwords, sign-outs and new addresses. An answer that was asked for before
   * the last of them says nothing about the session of now.
   */
  protected sessionNumber = 0;

  readonly #record: SessionRecord;
  readonly #http: HttpClient | null;
  #loading: Promise<void> | null = null;

  constructor(storage: DeviceSaveStore, options: NetOptions = {}) {
    this.opts = options;
    this.#record = new SessionRecord(storage, options.credentials);
    this.#http = options.fetchImpl === undefined ? openHttp() : options.fetchImpl;
  }

  /** Makes sure that the session record is in memory; all who wait share one reading. */
  async load(): Promise<void> {
    if (this.session) return;
    this.#loading ??= this.#record.load().then((session) => {
      this.session = session;
      this.boardsCache = session.boards ?? null;
      this.#loading = null;
    });
    await this.#loading;
  }

  /** Replaces the whole record, in memory at once. */
  async persist(session: NetSession): Promise<void> {
    this.session = { ...session, savedAt: new Date().toISOString() };
    await this.#record.write(this.session);
  }

  /** The same for a record that begins another session. */
  protected async enter(session: NetSession): Promise<void> {
    this.sessionNumber++;
    await this.persist(session);
  }

  baseUrl(): string {
    const address = this.session?.baseUrl || this.opts.baseUrl || DEFAULT_BASE_URL;
    return withoutTrailingSlashes(address);
  }

  token(): string | null {
    return this.session?.token || null;
  }

  /** Signs out on this device. What belongs to the server and not to the account stays. */
  async clearSession(): Promise<void> {
    this.providers = [];
    this.recoveryCodesLeft = null;
    const { baseUrl, boards } = this.session ?? {};
    await this.enter({ baseUrl, boards });
  }

  async status(): Promise<NetStatus> {
    await this.load();
    const { providers, recoveryCodesLeft, reachable, lastError } = this;
    const baseUrl = this.baseUrl();
    return {
      configured: baseUrl !== '',
      baseUrl,
      signedIn: this.token() !== null,
      account: this.session?.account ?? null,
      providers,
      recoveryCodesLeft,
      reachable,
      lastError,
    };
  }

  async ping(): Promise<NetResult<{ readonly service?: string; readonly version?: string }>> {
    const response = await this.request<{ service: string; version: string }>('GET', '/health');
    return response.ok ? { ...response.data, ok: true } : response;
  }

  /** The same address again signs out as well. */
  async setBaseUrl(url = ''): Promise<NetResult<{ readonly baseUrl: string }>> {
    await this.load();
    const baseUrl = withoutTrailingSlashes(url);
    if (baseUrl && !/^https?:\/\/./i.test(baseUrl)) {
      return failure('BAD_URL', 'Enter a full address starting with http:// or https://');
    }
    this.reachable = null;
    this.lastError = null;
    this.providers = [];
    this.recoveryCodesLeft = null;
    this.boardsCache = null;
    this.boardsAt = 0;
    await this.enter(baseUrl ? { baseUrl } : {});
    return { ok: true, baseUrl: this.baseUrl() };
  }

  async request<Fields extends object>(
    method: Method,
    path: string,
    { body, token: tokenUse }: RequestOptions = {},
  ): Promise<OkResponse<Fields> | NetFailure> {
    await this.load();
    const http = this.#http;
    const address = this.baseUrl();
    if (!http) return offline('This build cannot reach the network.');
    if (!address) return offline('No server address is set.');
    const token = tokenUse ? this.token() : null;
    if (tokenUse === 'required' && !token) return failure('NO_TOKEN', 'Sign in first.');

    const { sessionNumber } = this;
    const note = (reachable: boolean, lastError: string | null) => {
      // The player may have gone to another server meanwhile.
      if (this.baseUrl() !== address) return;
      this.reachable = reachable;
      this.lastError = lastError;
    };
    const headers = {
      accept: 'application/json',
      ...(body && { 'content-type': 'application/json' }),
      ...(token && { authorization: `Bearer ${token}` }),
    };
    const response = await exchange(http, `${address}${path}`, {
      method,
      headers,
      ...(body && { body: JSON.stringify(body) }),
    });
    if (typeof response === 'string') {
      note(false, response);
      return offline(response);
    }
    const { status, text } = response;
    const data: Partial<Fields> & Refusal = parseRecord(text);
    if (status >= 200 && status <= 299) {
      note(true, null);
      return { ok: true, data, status };
    }
    const message = data.error?.message || `The server returned an error (${status}).`;
    note(true, message);
    if (status === 401 && token && sessionNumber === this.sessionNumber) await this.clearSession();
    return failure(data.error?.code || `HTTP_${status}`, message);
  }
}

interface Refusal {
  readonly error?: { readonly code?: string; readonly message?: string };
}

export const failure = (code: string, message: string): NetFailure => ({
  ok: false,
  code,
  message,
  offline: false,
});

const offline = (message: string): NetFailure => ({ ...failure('OFFLINE', message), offline: true });

export const withoutTrailingSlashes = (address: string): string => address.trim().replace(/\/+$/, '');

/** The fields are taken on trust, as the game's own server sends them; a body that is no record has none. */
function parseRecord(text: string) {
  try {
    const body = JSON.parse(text);
    return typeof body === 'object' && body !== null ? body : {};
  } catch {
    return {};
  }
}

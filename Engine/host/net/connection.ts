import type { Credentials } from '../../../platform/credentials';
import { type HttpClient, openHttp } from '../../../platform/http';
import type { DeviceSaveStore } from '../deviceSaveStore';
import type { Shape } from '../shape';
import { exchange } from './exchange';
import type { ArcadeBoard, NetFailure, NetResult, NetStatus } from './responses';
import { type NetSession, SessionRecord } from './sessionRecord';
import { BODIES } from './shapes';

/** Empty by default: without an address the game is offline and sends nothing. */
export const DEFAULT_BASE_URL = '';

export interface NetOptions {
  /** The kind of device, as sent to the server. */
  readonly deviceLabel?: string;
  readonly baseUrl?: string;
  readonly fetchImpl?: HttpClient | null;
  readonly credentials?: Credentials;
}

type Method = 'GET' | 'POST' | 'PUT' | 'DELETE';

interface RequestOptions<Fields> {
  /** The body that a success is expected to have. */
  readonly expects?: Shape<Fields>;
  readonly body?: object;
  /** `required` fails when signed out; `held` sends the token if there is one. */
  readonly token?: 'required' | 'held';
}

/** Any field may be missing; one that is present has the right type. */
export type OkResponse<Fields> = {
  readonly ok: true;
  readonly data: Readonly<Partial<Fields>>;
  readonly status: number;
};

/** Holds the session record and makes every request. */
export class Connection {
  protected readonly opts: NetOptions;
  protected session: NetSession | null = null;
  protected reachable: boolean | null = null;
  protected lastError: string | null = null;
  protected providers: readonly string[] = [];
  protected recoveryCodesLeft: number | null = null;
  /** The last arcade board list received, possibly in an earlier launch. */
  protected boardsCache: readonly ArcadeBoard[] | null = null;
  /** When the list was received in this launch; 0 if it was not. */
  protected boardsAt = 0;
  /**
   * Incremented on every sign-in, password change, sign-out and address change. A response to a request made
   * before that must not affect the current session.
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

  /** Loads the session record once; concurrent callers share the read. */
  async load(): Promise<void> {
    if (this.session) return;
    this.#loading ??= this.#record.load().then((session) => {
      this.session = session;
      this.boardsCache = session.boards ?? null;
      this.#loading = null;
    });
    await this.#loading;
  }

  /** Replaces the whole record; the in-memory copy changes immediately. */
  async persist(session: NetSession): Promise<void> {
    this.session = { ...session, savedAt: new Date().toISOString() };
    await this.#record.write(this.session);
  }

  /** Like `persist`, for a record that starts a new session. */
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

  /** Signs out on this device. Data that belongs to the server and not the account is retained. */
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

  async ping(): Promise<NetResult<{ readonly service: string; readonly version?: string }>> {
    const response = await this.request('GET', '/health', { expects: BODIES.health });
    if (!response.ok) return response;
    const { service } = response.data;
    return service ? { ...response.data, service, ok: true } : BAD_ANSWER;
  }

  /** Signs out even if the address is unchanged. */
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
    { body, token: tokenUse, expects }: RequestOptions<Fields> = {},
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
      // The player may have switched servers meanwhile.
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
    if (status >= 200 && status <= 299) {
      note(true, null);
      const data = readBody(text, expects);
      return data ? { ok: true, data, status } : BAD_ANSWER;
    }
    const { error } = readBody(text, BODIES.refusal) ?? {};
    const message = error?.message || `The server returned an error (${status}).`;
    note(true, message);
    if (status === 401 && token && sessionNumber === this.sessionNumber) await this.clearSession();
    return failure(error?.code || `HTTP_${status}`, message);
  }
}

export const failure = (code: string, message: string): NetFailure => ({
  ok: false,
  code,
  message,
  offline: false,
});

/** A success that is none: a web page, such as a hotel's login, responds to everything with status 200. */
export const BAD_ANSWER = failure('BAD_ANSWER', "The server's answer could not be read.");

const offline = (message: string): NetFailure => ({ ...failure('OFFLINE', message), offline: true });

export const withoutTrailingSlashes = (address: string): string => address.trim().replace(/\/+$/, '');

/** Half of a character, as left by cutting a text inside an emoji, cannot be encoded and is dropped. */
export const encode = (text: string): string => encodeURIComponent(text.replace(/\p{Surrogate}/gu, ''));

/** Null for what is not JSON. A body that is empty, or no object, has no fields. */
function readBody<Fields>(text: string, shape: Shape<Fields> | undefined): Partial<Fields> | null {
  try {
    return shape?.salvage(JSON.parse(text || '{}')) ?? {};
  } catch {
    return null;
  }
}

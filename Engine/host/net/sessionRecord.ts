import { type Credentials, openCredentials } from '../../../platform/credentials';
import type { DeviceSaveStore } from '../deviceSaveStore';
import { SerialQueue } from '../serialQueue';
import { numbersByName, record, text } from '../shape';
import type { Account, ArcadeBoard } from './responses';
import { account, arcadeBoards } from './shapes';

const FILE = 'net_session';
const CREDENTIAL = 'game_server_token';

/** What the device knows of the server and of the player's account there. */
export interface NetSession {
  /** The address that the player set. */
  readonly baseUrl?: string;
  /** Set only while signed in. Never written to the file. */
  readonly token?: string;
  readonly account?: Account;
  readonly boards?: readonly ArcadeBoard[];
  /** The last revision that this device has seen of each cloud slot. */
  readonly cloudRevisions?: Readonly<Record<string, number>>;
  readonly savedAt?: string;
}

const sessionShape = record<NetSession>({
  baseUrl: text,
  token: text,
  account,
  boards: arcadeBoards,
  cloudRevisions: numbersByName,
  savedAt: text,
});

/** Saves the session to a file and its token to the system's credential store. Errors are swallowed. */
export class SessionRecord {
  readonly #storage: DeviceSaveStore;
  readonly #credentials: Credentials;
  readonly #queue = new SerialQueue();

  constructor(storage: DeviceSaveStore, credentials: Credentials = openCredentials()) {
    this.#storage = storage;
    this.#credentials = credentials;
  }

  async load(): Promise<NetSession> {
    const session = sessionShape.salvage(await this.#storage.read(FILE)) ?? {};
    // Old-format files contain the token until they are next written.
    const token = session.token || (await this.#credentials.read(CREDENTIAL).catch(() => null));
    return token ? { ...session, token } : session;
  }

  /** The token goes first: a crash between the two must not sign the player out. */
  async write({ token, ...session }: NetSession): Promise<void> {
    await this.#queue.run(async () => {
      const kept = token ? this.#credentials.write(CREDENTIAL, token) : this.#credentials.remove(CREDENTIAL);
      await kept.catch(() => {});
      await this.#storage.write(FILE, session).catch(() => {});
    });
  }
}

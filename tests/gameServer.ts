import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import * as fixed from './gameServerBoards';

interface Account {
  readonly name: string;
  password: string;
  codes: string[];
  readonly saves: Map<string, { revision: number; save: unknown; dead: boolean; deviceLabel: unknown }>;
  /** The last revision of each slot, deleted copies included. */
  readonly revisions: Map<string, number>;
  arcade: Fields;
  worn: string | null;
  readonly reported: Set<unknown>;
}

type Fields = Record<string, unknown>;
type Reply = readonly [status: number, body?: unknown];

interface Call {
  /** The route's path parameters. */
  readonly ids: readonly string[];
  readonly query: Readonly<Record<string, string>>;
  readonly body: Fields;
  /** The signed-in player, where the request named one. */
  readonly who: Account | undefined;
}

const profileOf = ({ name }: Account) => ({ name, createdAt: '2040-01-01T12:00:00Z' });

const refuse = (status: number, code: string, message: string): Reply => [
  status,
  { error: { code, message } },
];

/**
 * An in-memory game server on localhost. It implements accounts, play tokens and cloud saves; board endpoints
 * echo the request and add fixed rows.
 */
export async function startGameServer() {
  const accounts = new Map<unknown, Account>();
  const signedIn = new Map<string, Account>();
  const playTokens = new Set<unknown>();
  const asked: { line: string; token: string | undefined; body: Fields }[] = [];
  let tokens = 0;

  const signIn = (account: Account, more: object = {}): Reply => {
    const token = `token-${++tokens}`;
    signedIn.set(token, account);
    return [200, { token, account: profileOf(account), ...more }];
  };
  const signOutAll = (account: Account) => {
    for (const [token, owner] of signedIn) if (owner === account) signedIn.delete(token);
  };
  const view =
    (board: fixed.FixedBoard) =>
    ({ query, ids, who }: Call): Reply => [
      200,
      { ids, query, filtered: 'filter' in query, ...fixed.boardFor(board, who) },
    ];
  const entryOf = (slot: string, account: Account) => {
    const { save, ...entry } = account.saves.get(slot) ?? { save: null };
    const { saveName, playtime, mode }: Fields = Object(save);
    return { slot, saveName, playtime, mode, ...entry };
  };

  /** Method, path, whether sign-in is required, and the handler. */
  const routes: readonly [string, RegExp, boolean, (call: Call & { me: Account }) => Reply][] = [
    ['GET', /^\/health$/, false, () => [200, { service: 'kestrune', version: '1' }]],
    [
      'GET',
      /^\/v1\/me$/,
      true,
      ({ me }) => [
        200,
        { account: profileOf(me), providers: ['password'], recoveryCodesLeft: me.codes.length },
      ],
    ],
    [
      'POST',
      /^\/v1\/auth\/register$/,
      false,
      ({ body: { name, password } }) => {
        if (accounts.has(name)) return refuse(409, 'NAME_TAKEN', 'That name is taken.');
        const account: Account = {
          name: String(name),
          password: String(password),
          codes: ['AAAA-BBBB-CCCC', 'DDDD-EEEE-FFFF'],
          saves: new Map(),
          revisions: new Map(),
          arcade: { scores: {}, stats: {}, sharks: {} },
          worn: null,
          reported: new Set(),
        };
        accounts.set(name, account);
        return signIn(account, { recoveryCodes: account.codes });
      },
    ],
    [
      'POST',
      /^\/v1\/auth\/login$/,
      false,
      ({ body: { name, password } }) => {
        const account = accounts.get(name);
        const fits = account?.password === password;
        return account && fits ? signIn(account) : refuse(403, 'WRONG_LOGIN', 'Name or password is wrong.');
      },
    ],
    [
      'POST',
      /^\/v1\/auth\/logout$/,
      true,
      ({ me }) => {
        signOutAll(me);
        return [204];
      },
    ],
    [
      'POST',
      /^\/v1\/auth\/password$/,
      true,
      ({ me, body: { currentPassword, newPassword } }) => {
        if (me.password !== currentPassword)
          return refuse(403, 'WRONG_PASSWORD', 'That is not your password.');
        me.password = String(newPassword);
        signOutAll(me);
        return signIn(me);
      },
    ],
    [
      'POST',
      /^\/v1\/auth\/recover$/,
      false,
      ({ body: { name, code, newPassword } }) => {
        const account = accounts.get(name);
        if (!account?.codes.includes(String(code)))
          return refuse(403, 'WRONG_CODE', 'That code does not fit.');
        account.codes = account.codes.filter((other) => other !== code);
        account.password = String(newPassword);
        signOutAll(account);
        return signIn(account, { recoveryCodesLeft: account.codes.length });
      },
    ],
    [
      'GET',
      /^\/v1\/boards$/,
      false,
      () => [200, { boards: [{ id: 'ventway_high', gameId: 'ventway_jump', title: 'Ventway Jump' }] }],
    ],
    [
      'POST',
      /^\/v1\/play-tokens$/,
      true,
      () => {
        const playToken = `play-${++tokens}`;
        playTokens.add(playToken);
        return [200, { playToken, boardId: 'ventway_high' }];
      },
    ],
    [
      'POST',
      /^\/v1\/scores$/,
      true,
      ({ body: { playToken } }) =>
        playTokens.delete(playToken)
          ? [200, { rank: 1, flagged: false }]
          : refuse(403, 'BAD_TOKEN', 'This run is unknown.'),
    ],
    ['GET', /^\/v1\/boards\/([^/]+)$/, false, view(fixed.ARCADE_BOARD)],
    ['POST', /^\/v1\/saves\/progress$/, true, () => [200, fixed.RECEIPT]],
    [
      'GET',
      /^\/v1\/skill-boards$/,
      false,
      ({ query }) => [200, { mode: query.mode, boards: query.mode === 'normal' ? fixed.SKILL_INDEX : [] }],
    ],
    ['GET', /^\/v1\/skill-boards\/([^/]+)$/, false, view(fixed.SKILL_BOARD)],
    ['GET', /^\/v1\/collection-boards\/([^/]+)\/([^/]+)$/, false, view(fixed.COUNT_BOARD)],
    ['GET', /^\/v1\/collection-boards$/, false, () => [200, { boards: fixed.COUNT_INDEX }]],
    ['GET', /^\/v1\/my-ranks$/, true, () => [200, fixed.OWN_RANKS]],
    [
      'GET',
      /^\/v1\/achievement-boards$/,
      false,
      () => [200, { maxPoints: 900, boards: fixed.ACHIEVEMENT_INDEX }],
    ],
    ['GET', /^\/v1\/achievement-boards\/([^/]+)$/, false, view(fixed.ACHIEVEMENT_BOARD)],
    ['GET', /^\/v1\/achievement-rarity$/, false, () => [200, fixed.RARITY]],
    ['GET', /^\/v1\/titles$/, true, ({ me }) => [200, fixed.titlesOf(me)]],
    [
      'POST',
      /^\/v1\/titles$/,
      true,
      ({ me, body: { achievementId } }) => {
        me.worn = achievementId === null ? null : String(achievementId);
        return [200, fixed.titlesOf(me)];
      },
    ],
    [
      'POST',
      /^\/v1\/reports$/,
      true,
      ({ me, body: { targetName } }) => {
        if (me.reported.has(targetName))
          return refuse(409, 'ALREADY_REPORTED', 'You have reported this player.');
        me.reported.add(targetName);
        return [200, { reportId: 'r1' }];
      },
    ],
    [
      'GET',
      /^\/v1\/cloud-saves$/,
      true,
      ({ me }) => [200, { saves: [...me.saves.keys()].map((slot) => entryOf(slot, me)), maxSlots: 5 }],
    ],
    [
      'PUT',
      /^\/v1\/cloud-saves\/([^/]+)$/,
      true,
      ({ me, ids: [slot = ''], body }) => {
        const revision = me.saves.get(slot)?.revision ?? 0;
        if (body.baseRevision !== revision) return refuse(409, 'CONFLICT', 'Another device has saved here.');
        const { save, deviceLabel } = body;
        me.saves.set(slot, { save, deviceLabel, revision: nextRevision(me, slot), dead: false });
        return [200, { meta: entryOf(slot, me) }];
      },
    ],
    [
      'GET',
      /^\/v1\/cloud-saves\/([^/]+)$/,
      true,
      ({ me, ids: [slot = ''] }) => {
        const copy = me.saves.get(slot);
        return copy ? [200, { meta: entryOf(slot, me), save: copy.save }] : [404];
      },
    ],
    [
      'DELETE',
      /^\/v1\/cloud-saves\/([^/]+)$/,
      true,
      ({ me, ids: [slot = ''] }) => [200, { deleted: me.saves.delete(slot) }],
    ],
    [
      'POST',
      /^\/v1\/cloud-saves\/([^/]+)\/death$/,
      true,
      ({ me, ids: [slot = ''], body }) => {
        const { finalSave: save, deviceLabel } = body;
        me.saves.set(slot, { save, deviceLabel, revision: nextRevision(me, slot), dead: true });
        return [204];
      },
    ],
    [
      'PUT',
      /^\/v1\/cloud-arcade$/,
      true,
      ({ me, body }) => {
        me.arcade = { ...me.arcade, ...Object(body.arcade) };
        return [200, { arcade: me.arcade }];
      },
    ],
  ];

  async function handle(request: IncomingMessage, response: ServerResponse): Promise<void> {
    let text = '';
    for await (const chunk of request.setEncoding('utf8')) text += chunk;
    const body: Fields = text ? JSON.parse(text) : {};
    const { method = '', url = '' } = request;
    const token = request.headers.authorization?.replace(/^Bearer /, '');
    asked.push({ line: `${method} ${url}`, token, body });

    const { pathname, searchParams } = new URL(url, 'http://game');
    const [, path, needsPlayer, run] =
      routes.find(([verb, pattern]) => verb === method && pattern.test(pathname)) ?? [];
    const who = signedIn.get(token ?? '');
    const ids = (path?.exec(pathname) ?? []).slice(1).map(decodeURIComponent);
    const call = { ids, query: Object.fromEntries(searchParams), body, who };
    const [status, replyBody] = !run
      ? refuse(404, 'NO_ROUTE', `${method} ${pathname} is unknown.`)
      : who || !(needsPlayer || token)
        ? run({ ...call, me: who ?? NOBODY })
        : refuse(401, 'SIGNED_OUT', 'Your sign-in has ended.');
    response.writeHead(status, { 'content-type': 'application/json' });
    response.end(replyBody === undefined ? undefined : JSON.stringify(replyBody));
  }

  const server = createServer((request, response) => void handle(request, response));
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
  const place = server.address();
  return {
    address: `http://127.0.0.1:${typeof place === 'object' ? place?.port : ''}`,
    /** Every request, the oldest first. */
    asked,
    endpoints: routes.length,
    /** A player's cloud saves by slot. */
    savesOf: (name: string) =>
      new Map([...(accounts.get(name)?.saves ?? [])].map(([slot, { save }]) => [slot, save])),
    /** Ends every sign-in, as when the password was changed elsewhere. */
    forgetSignIns: () => signedIn.clear(),
    close: () => new Promise((resolve) => server.close(resolve)),
  };
}

/** Counts on after a deletion: a device that knows the deleted copy's number must not replace a later one. */
function nextRevision({ revisions }: Account, slot: string): number {
  const revision = (revisions.get(slot) ?? 0) + 1;
  revisions.set(slot, revision);
  return revision;
}

const NOBODY: Account = {
  name: '',
  password: '',
  codes: [],
  saves: new Map(),
  revisions: new Map(),
  arcade: {},
  worn: null,
  reported: new Set(),
};

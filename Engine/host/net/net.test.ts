import { afterAll, afterEach, beforeAll, expect, test, vi } from 'vitest';
import { memoryCredentials } from '../../../platform/credentials';
import { memoryFiles } from '../../../platform/files';
import { type HttpClient, memoryHttp } from '../../../platform/http';
import { startGameServer } from '../../../tests/gameServer';
import { DeviceSaveStore } from '../deviceSaveStore';
import { fileOf } from '../testHost';
import { NetClient } from '.';
import type { UploadOptions } from './responses';

let server: Awaited<ReturnType<typeof startGameServer>>;
beforeAll(async () => {
  server = await startGameServer();
});
afterAll(() => server.close());
afterEach(() => {
  vi.useRealTimers();
});

/** A device with a client; its launches share files and credentials. */
function device(files = memoryFiles(), credentials = memoryCredentials(), fetchImpl?: HttpClient | null) {
  const options = { deviceLabel: 'Android', baseUrl: server.address, credentials, fetchImpl };
  return { net: new NetClient(new DeviceSaveStore(files), options), files, credentials };
}

let players = 0;
const newPlayer = () => `Player ${++players}`;

test('every call hits its endpoint, with the token where required', async () => {
  const { net } = device();
  const name = newPlayer();
  const flags = ['solo', 'ironman'] as const;
  const calls: readonly [expected: string, call: () => Promise<{ ok: boolean }>][] = [
    ['- GET /health', () => net.ping()],
    ['- POST /v1/auth/register', () => net.register(name, 'one')],
    ['+ GET /v1/me', () => net.refresh()],
    ['+ POST /v1/auth/password', () => net.changePassword('one', 'two')],
    ['- GET /v1/boards', () => net.boards()],
    ['+ POST /v1/play-tokens', () => net.startPlay('ventway_jump')],
    [
      '+ POST /v1/scores',
      async () => {
        const ticket = await net.startPlay('ventway_jump');
        return net.submitScore('ventway_jump', 12.8, ticket.ok ? (ticket.playToken ?? '') : '');
      },
    ],
    [
      '+ GET /v1/boards/a%2Fb?window=weekly&limit=25',
      () => net.board('a/b', { window: 'weekly', limit: 25.9 }),
    ],
    ['+ GET /v1/boards/a', () => net.board('a', { limit: 0 })],
    ['+ POST /v1/saves/progress', () => net.submitSkills({ saveId: 'a' })],
    ['- GET /v1/skill-boards?mode=normal', () => net.skillIndex()],
    [
      '+ GET /v1/skill-boards/running?mode=normal&filter=solo%2Cironman',
      () => net.skillBoard('running', { filter: flags }),
    ],
    [
      '+ GET /v1/collection-boards/kill/rat?mode=hardcore&limit=5',
      () => net.countBoard('kill', 'rat', { mode: 'hardcore', limit: 5 }),
    ],
    [
      '- GET /v1/collection-boards?mode=normal&kind=item&q=old%20hat',
      () => net.searchCountBoards({ kind: 'item', query: 'old hat' }),
    ],
    ['+ GET /v1/my-ranks?mode=normal', () => net.myRanks()],
    ['- GET /v1/achievement-boards?mode=normal', () => net.achBoards()],
    ['+ GET /v1/achievement-boards/overall?mode=normal', () => net.achBoard('')],
    ['- GET /v1/achievement-rarity', () => net.achRarity()],
    ['+ GET /v1/titles', () => net.titles()],
    ['+ POST /v1/titles', () => net.setTitle(null)],
    ['+ POST /v1/reports', () => net.report('Somebody', 'other')],
    ['+ GET /v1/cloud-saves', () => net.listCloudSaves()],
    ['+ PUT /v1/cloud-saves/slot_1', () => net.uploadCloudSave('slot_1', { saveId: 'slot_1' })],
    ['+ GET /v1/cloud-saves/slot_1', () => net.downloadCloudSave('slot_1')],
    ['+ POST /v1/cloud-saves/slot_1/death', () => net.markSaveDead('slot_1', null)],
    ['+ DELETE /v1/cloud-saves/slot_1', () => net.deleteCloudSave('slot_1')],
    [
      '+ PUT /v1/cloud-arcade',
      () =>
        net.syncArcade({
          scores: {},
          stats: {},
          sharks: { collection: {}, deck: [], starterGranted: false },
        }),
    ],
    ['+ POST /v1/auth/logout', () => net.logout()],
    ['- POST /v1/auth/login', () => net.login(name, 'two')],
    ['- POST /v1/auth/recover', () => net.recover(name, 'AAAA-BBBB-CCCC', 'three')],
  ];
  const endpoints = new Set<string>();
  for (const [expected, call] of calls) {
    const result = await call();
    const lines = server.asked.map(({ line, token }) => `${token ? '+' : '-'} ${line}`);
    expect({ result, lines: lines.slice(-2) }).toMatchObject({
      result: { ok: true },
      lines: expect.arrayContaining([expected]),
    });
    endpoints.add(expected.replace(/\?.*/, ''));
  }
  // Two of the calls above request an arcade board.
  expect(endpoints.size - 1).toBe(server.endpoints);
  expect(server.asked.find(({ line }) => line === 'POST /v1/scores')?.body).toMatchObject({
    score: 12,
    characterName: null,
    saveLabel: null,
  });
});

test('a player stays signed in across launches, and the token stays out of the file', async () => {
  const { net, files, credentials } = device();
  const name = newPlayer();
  expect(await net.register(name, 'one')).toMatchObject({ account: { name }, recoveryCodes: { length: 2 } });
  expect(await net.status()).toMatchObject({ signedIn: true, providers: ['password'], recoveryCodesLeft: 2 });
  const file = await fileOf(files, 'net_session');
  expect(file).toMatchObject({ account: { name } });
  expect(file).not.toHaveProperty('token');

  const { net: next } = device(files, credentials);
  expect(await next.status()).toMatchObject({
    signedIn: true,
    account: { name },
    providers: [],
    reachable: null,
  });
  expect(await next.refresh()).toMatchObject({ status: { providers: ['password'], recoveryCodesLeft: 2 } });

  // The server has revoked this session: the device signs out and retains the data that is not the account's.
  await next.boards();
  server.forgetSignIns();
  expect(await next.board('ventway_high')).toMatchObject({ ok: false, code: 'SIGNED_OUT', offline: false });
  expect(Object.keys(await fileOf(files, 'net_session'))).toEqual(['boards', 'savedAt']);
  expect((await device(files, credentials).net.status()).signedIn).toBe(false);
  const asked = server.asked.length;
  expect(await next.myRanks()).toMatchObject({ code: 'NO_TOKEN', message: 'Sign in first.', offline: false });
  expect(server.asked).toHaveLength(asked);
});

test('a token in an old-format file signs in and is moved out of the file', async () => {
  const files = memoryFiles({ 'kestrune_saves/net_session.json': '{"token":"old"}' });
  const { net, credentials } = device(files);
  expect((await net.status()).signedIn).toBe(true);
  await net.setCloudRevision('slot_1', 3);
  expect(await fileOf(files, 'net_session')).not.toHaveProperty('token');
  expect((await device(files, credentials).net.status()).signedIn).toBe(true);
});

test.each([
  { client: null, address: 'http://game', code: 'OFFLINE', message: 'This build cannot reach the network.' },
  { client: answering(200), address: '', code: 'OFFLINE', message: 'No server address is set.' },
  { client: answering(), address: 'http://game', code: 'OFFLINE', message: 'Could not reach the server.' },
  {
    client: answering(503),
    address: 'http://game',
    code: 'HTTP_503',
    message: 'The server returned an error (503).',
  },
  {
    client: answering(409, '{"error":{"code":"FULL","message":"Full."}}'),
    address: 'http://game',
    code: 'FULL',
    message: 'Full.',
  },
])('$code: $message', async ({ client, address, code, message }) => {
  const net = new NetClient(new DeviceSaveStore(memoryFiles()), { baseUrl: address, fetchImpl: client });
  expect(await net.ping()).toEqual({ ok: false, code, message, offline: code === 'OFFLINE' });
});

test('a web page that responds to everything is no game server, and changes no session', async () => {
  const files = memoryFiles({ 'kestrune_saves/net_session.json': '{"token":"old","account":{"name":"A"}}' });
  const { net } = device(files, undefined, answering(200, '<html>Welcome</html>'));
  const results = [
    await net.ping(),
    await net.login('B', 'b'),
    await net.register('B', 'b'),
    await net.recover('B', 'code', 'b'),
    await net.changePassword('b', 'c'),
    await net.submitSkills({}),
    await net.submitScore('ventway', 7, 'ticket'),
    await net.report('C', 'name'),
  ];
  for (const result of results) expect(result).toMatchObject({ ok: false, code: 'BAD_ANSWER' });
  await net.refresh();
  expect([net.token(), (await net.status()).account]).toEqual(['old', { name: 'A' }]);
});

/** Without a status, the server is unreachable. */
function answering(status?: number, body?: string): HttpClient {
  return memoryHttp(() => {
    if (status === undefined) throw new TypeError('fetch failed');
    return { status, body };
  });
}

test.each([
  { stalls: 'before it answers', limit: 15_000, http: memoryHttp(() => new Promise(() => {})) },
  {
    stalls: 'in the middle of its answer',
    limit: 60_000,
    http: async () => ({ status: 200, ok: true, text: () => new Promise<string>(() => {}) }),
  },
])('a server that stalls $stalls times out', async ({ limit, http }) => {
  vi.useFakeTimers();
  const net = new NetClient(new DeviceSaveStore(memoryFiles()), { baseUrl: 'http://game', fetchImpl: http });
  const settled = vi.fn();
  const asked = net.ping().then(settled);
  await vi.advanceTimersByTimeAsync(limit - 1);
  expect(settled).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(1);
  await asked;
  expect(settled).toHaveBeenCalledWith({
    ok: false,
    code: 'OFFLINE',
    message: 'The server took too long to answer.',
    offline: true,
  });
  expect((await net.status()).reachable).toBe(false);
});

test('a late rejection does not end a newer session', async () => {
  let refuse = () => {};
  const asked = vi.fn();
  const http = memoryHttp(async (url) => {
    if (url.endsWith('/login')) return { status: 200, body: '{"token":"new","account":{"name":"B"}}' };
    if (url.endsWith('/titles')) {
      asked();
      await new Promise<void>((resolve) => {
        refuse = resolve;
      });
      return { status: 401 };
    }
    return { status: 200 };
  });
  const { net } = device(undefined, undefined, http);
  await net.login('A', 'a');
  const late = net.titles();
  await vi.waitFor(() => expect(asked).toHaveBeenCalled());
  await net.logout();
  await net.login('B', 'b');
  refuse();
  expect(await late).toMatchObject({ ok: false, code: 'HTTP_401' });
  expect(await net.status()).toMatchObject({ signedIn: true });
});

test.each([
  { url: ' HTTPS://play.example/ ', result: { ok: true, baseUrl: 'HTTPS://play.example' } },
  { url: 'http://play.example///', result: { ok: true, baseUrl: 'http://play.example' } },
  { url: '', result: { ok: true } },
  { url: 'http://', result: { ok: false, code: 'BAD_URL' } },
  { url: 'ftp://play.example', result: { ok: false, code: 'BAD_URL' } },
])('the address "$url"', async ({ url, result }) => {
  const { net } = device();
  await net.register(newPlayer(), 'one');
  expect(await net.setBaseUrl(url)).toMatchObject(result);
  expect((await net.status()).signedIn).toBe(!result.ok);
});

test('the board list is cached for five minutes, and survives going offline', async () => {
  let online = true;
  const http = vi.fn(
    memoryHttp(() => {
      if (!online) throw new TypeError('fetch failed');
      return { status: 200, body: '{"boards":[{"id":"b"}]}' };
    }),
  );
  vi.useFakeTimers({ toFake: ['Date'] });
  const { net, files } = device(undefined, undefined, http);
  const boards = { ok: true, boards: [{ id: 'b' }] };
  expect([await net.boards(), await net.boards()]).toEqual([boards, boards]);
  expect(http).toHaveBeenCalledTimes(1);
  vi.setSystemTime(Date.now() + 300_000);
  online = false;
  expect(await net.boards()).toEqual(boards);
  expect(http).toHaveBeenCalledTimes(2);
  expect(await device(files, undefined, http).net.boards()).toEqual(boards);
  expect(await device(undefined, undefined, http).net.boards()).toMatchObject({ code: 'OFFLINE' });
});

/** One player's two devices. */
async function twoDevices() {
  const { net: phone } = device();
  const { net: tablet } = device();
  const name = newPlayer();
  await phone.register(name, 'one');
  await tablet.login(name, 'one');
  return { phone, tablet };
}

test('two devices never overwrite each other silently', async () => {
  const { phone, tablet } = await twoDevices();
  const upload = (net: NetClient, saveId: string, options?: UploadOptions) =>
    net.uploadCloudSave('slot_1', { saveId }, options);
  expect(await upload(phone, 'a')).toMatchObject({ meta: { revision: 1 } });
  const conflict = { code: 'CONFLICT', offline: false, current: { revision: 1, slot: 'slot_1' } };
  expect(await upload(tablet, 'c')).toMatchObject(conflict);
  expect(await upload(phone, 'b')).toMatchObject({ meta: { revision: 2 } });
  // The player has agreed to replace revision 1.
  const seen = { force: true, revision: 1 };
  expect(await upload(tablet, 'c', seen)).toMatchObject({ current: { revision: 2 } });
  expect(await upload(tablet, 'c', { force: true })).toMatchObject({ meta: { revision: 3 } });

  const copy = await phone.downloadCloudSave('slot_1');
  expect(copy).toMatchObject({ save: { saveId: 'c' }, meta: { revision: 3 } });
  expect(await upload(phone, 'd')).toMatchObject({ code: 'CONFLICT' });
  if (copy.ok) await copy.noteStored();
  expect(await upload(phone, 'd')).toMatchObject({ meta: { revision: 4 } });

  // What one device has deleted, the other may upload again. No number is used twice.
  await phone.deleteCloudSave('slot_1');
  expect(await upload(tablet, 'e')).toMatchObject({ meta: { revision: 5 } });

  // One device's own uploads do not conflict, however late the server is.
  const both = await Promise.all([upload(tablet, 'f'), upload(tablet, 'g')]);
  expect(both).toMatchObject([{ meta: { revision: 6 } }, { meta: { revision: 7 } }]);
});

test('an upload does not go to the account that has signed in meanwhile', async () => {
  const http: HttpClient = async (url, init) => {
    const response = await fetch(url, init);
    if (url.endsWith('/v1/cloud-saves')) await net.register(newPlayer(), 'one');
    return response;
  };
  const { net } = device(undefined, undefined, http);
  await net.register(newPlayer(), 'one');
  expect(await net.uploadCloudSave('slot_1', {}, { force: true })).toMatchObject({ code: 'SIGNED_OUT' });
  expect(await net.listCloudSaves()).toMatchObject({ saves: [] });
});

test('a cloud copy that arrives after a sign-out is not used', async () => {
  const http: HttpClient = async (url, init) => {
    const response = await fetch(url, init);
    if (init?.method === 'GET') await net.clearSession();
    return response;
  };
  const { net } = device(undefined, undefined, http);
  await net.register(newPlayer(), 'one');
  await net.uploadCloudSave('slot_1', { saveId: 'slot_1' });
  expect(await net.downloadCloudSave('slot_1')).toMatchObject({ code: 'SIGNED_OUT' });
});

test('a slot that is given another run asks again, even if the upload of the old one is under way', async () => {
  const { net } = device();
  await net.register(newPlayer(), 'one');
  const upload = (saveId: string) => net.uploadCloudSave('slot_1', { saveId });
  const sending = upload('old');
  await net.forgetCloudCopy('slot_1');
  expect(await sending).toMatchObject({ ok: true });
  expect(await upload('new')).toMatchObject({ code: 'CONFLICT' });

  for (const end of [() => net.forgetCloudCopy('slot_1'), () => net.markSaveDead('slot_1', null)]) {
    const loading = net.downloadCloudSave('slot_1');
    await end();
    expect(await loading).toMatchObject({ code: 'SLOT_CHANGED' });
  }
});

test("a death turns only the run's own cloud copy into a memorial", async () => {
  const { phone, tablet } = await twoDevices();
  const copies = async () => {
    const list = await phone.listCloudSaves();
    return list.ok && list.saves;
  };
  await tablet.uploadCloudSave('slot_start', { saveId: 'slot_start' });
  await phone.uploadCloudSave('slot_start', { saveId: 'slot_start' }, { force: true });
  await tablet.markSaveDead('slot_start', null);
  expect(await copies()).toMatchObject([{ revision: 2, dead: false }]);
  await phone.markSaveDead('slot_start', null);
  expect(await copies()).toMatchObject([{ dead: true }]);

  // The hero may fall while a copy is on its way, and the next run may begin before the server responds.
  void phone.uploadCloudSave('slot_1', { saveId: 'slot_1' });
  const marking = phone.markSaveDead('slot_1', null);
  await phone.forgetCloudCopy('slot_1');
  await marking;
  expect(await copies()).toMatchObject([{ dead: true }, { dead: true }]);
});

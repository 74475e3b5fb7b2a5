import { expect, onTestFinished, test } from 'vitest';
import { memoryFiles } from '../../../platform/files';
import { memoryHttp } from '../../../platform/http';
import { startGameServer } from '../../../tests/gameServer';
import { deviceWith } from '../damage.fixture';
import { DeviceSaveStore } from '../deviceSaveStore';
import { NetClient } from '.';

/** A signed-in client whose server gives this response to everything. */
function clientOf(status: number, body: object, urls: string[] = []) {
  const fetchImpl = memoryHttp((url) => {
    urls.push(url);
    return { status, body: JSON.stringify(body) };
  });
  const files = deviceWith({ net_session: { baseUrl: 'http://game', token: 't' } });
  return new NetClient(new DeviceSaveStore(files), { fetchImpl });
}

test.each([
  {
    status: 200,
    body: { saves: true, meta: { revision: 1 } },
    call: (net: NetClient) => net.uploadCloudSave('slot_1', {}, { force: true }),
    result: { ok: true, meta: { revision: 1 } },
  },
  {
    status: 200,
    body: { entries: [null, { player: 'Ilse', value: 3, saveLabel: {} }], total: '2' },
    call: (net: NetClient) => net.board('ventway_high'),
    result: { ok: true, view: { entries: [{ player: 'Ilse', value: 3 }] } },
  },
  {
    status: 500,
    body: { error: { code: 7, message: { text: 'Oops' } } },
    call: (net: NetClient) => net.ping(),
    result: { ok: false, code: 'HTTP_500', message: 'The server returned an error (500).', offline: false },
  },
])('what has the wrong type in $body counts as missing', async ({ status, body, call, result }) => {
  expect(await call(clientOf(status, body))).toEqual(result);
});

test('a search text that was cut inside an emoji is sent without the half', async () => {
  const urls: string[] = [];
  await clientOf(200, {}, urls).searchCountBoards({ query: '🐀🐀'.slice(0, 3) });
  expect(urls).toEqual(['http://game/v1/collection-boards?mode=normal&q=%F0%9F%90%80']);
});

test('a damaged field of the session file does not cost the others', async () => {
  const files = deviceWith({
    net_session: { baseUrl: 'http://game', boards: '', account: { name: 'Ilse' } },
  });
  const status = await new NetClient(new DeviceSaveStore(files)).status();
  expect(status).toMatchObject({ baseUrl: 'http://game', account: { name: 'Ilse' } });
});

test.each([
  { next: 'Ilse', result: { ok: true, meta: { revision: 2 } } },
  { next: 'Oren', result: { code: 'CONFLICT' } },
])("after a reload, Ilse's revisions serve her alone: $next uploads", async ({ next, result }) => {
  const server = await startGameServer();
  onTestFinished(() => void server.close());
  // Every client has its own credentials, like a page after a reload.
  const page = (files = memoryFiles()) =>
    new NetClient(new DeviceSaveStore(files), { baseUrl: server.address });
  const browser = memoryFiles();
  for (const [name, net] of Object.entries({ Oren: page(), Ilse: page(browser) })) {
    await net.register(name, 'one');
    await net.uploadCloudSave('slot_1', {});
  }

  const reloaded = page(browser);
  await reloaded.login(next, 'one');
  expect(await reloaded.uploadCloudSave('slot_1', {})).toMatchObject(result);
});

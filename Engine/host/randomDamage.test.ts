import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { memoryHttp } from '../../platform/http';
import { Rng } from '../rng';
import type { GameAPI, NetResult } from './api';
import { deviceWith, explore, pathsIn, playedSave, withValue } from './damage.fixture';
import { fileOf, launch } from './testHost';

const ROUNDS = 100;
const ROUNDS_PER_CALL = 20;
/** Undefined removes the key. */
const WRONG_VALUES = [undefined, null, 7, -1, 'x', true, [], {}, [null]];

const pick = <T>(list: readonly T[]): T | undefined => list[Math.floor(Rng.random() * list.length)];

function damage(value: unknown) {
  const path = pick(pathsIn(value)) ?? [];
  const wrong = pick(WRONG_VALUES);
  const damaged: unknown = JSON.parse(JSON.stringify(withValue(value, path, wrong)));
  return { damaged, what: `${path.join('.')} = ${JSON.stringify(wrong)}` };
}

let sound: Record<string, unknown>;
beforeAll(async () => {
  sound = await playedSave();
  vi.spyOn(console, 'error').mockImplementation(() => {});
});
afterAll(() => void vi.restoreAllMocks());

/** Loads a slot and uses every part of the save. */
async function play(api: GameAPI, slotId: string): Promise<readonly string[]> {
  const { messages, activeSlotId } = await api.loadFromSlot(slotId);
  if (activeSlotId !== slotId) return messages;
  await Promise.all([api.getRosterData(), api.getFleetData(), api.getBattlefieldData('bf_chainworks')]);
  await explore(api);
  return messages;
}

test('a randomly damaged save plays or is refused, and never harms another', async () => {
  let refusals = 0;
  for (let round = 0; round < ROUNDS; round++) {
    Rng.setSeed(`save ${round}`);
    const { damaged, what } = damage({ ...sound, saveId: 'slot_2' });
    const { api, files } = await launch(deviceWith({ slot_1: sound, slot_2: damaged }));
    const slots = await api.listSaveSlots();
    expect(slots, what).toHaveLength(3);
    expect((await api.loadFromSlot('slot_1')).partyInstances, what).toHaveLength(2);

    const { slotId = '' } = slots.find((slot) => !['slot_1', 'slot_start'].includes(slot.slotId)) ?? {};
    const [line] = await play(api, slotId);
    if (line === `   ✓ Loaded slot "${slotId}"`) continue;
    refusals++;
    expect(line, what).toBe('   ✗ Load failed: This save is damaged. Its file has been left as it is.');
    expect(await fileOf(files, 'slot_2'), what).toEqual(damaged);
  }
  // Both outcomes must have been tried.
  expect(refusals).toBeGreaterThan(ROUNDS / 4);
  expect(refusals).toBeLessThan(ROUNDS);
});

const entry = { slot: 'slot_1', revision: 3, saveName: 'Far' };
const account = { name: 'Ilse' };
const arcade = {
  scores: { ventway: [{ score: 9, player: null, saveLabel: null, timestamp: '2040-01-01T00:00:00.000Z' }] },
  sharks: { collection: { tidenip: 3 }, deck: ['tidenip'], starterGranted: true },
  stats: { ventway: { height: 4 } },
};

/** A call, and the body that the server gives to each of its requests. */
const exchanges = (): [(api: GameAPI) => Promise<NetResult>, object][] => [
  [(api) => api.netRegister('Ilse', 'one'), { token: 't', account, recoveryCodes: ['A'] }],
  [(api) => api.netLogin('Ilse', 'one'), { token: 't', account, providers: ['password'] }],
  [(api) => api.netBoards(), { boards: [{ id: 'b', gameId: 'ventway', title: 'Ventway' }] }],
  [(api) => api.netTitles(), { titles: [{ achievementId: 'a', title: 'The First' }], worn: 'a' }],
  [(api) => api.cloudUpload('slot_1', { force: true }), { saves: [entry], meta: entry }],
  [(api) => api.cloudUpload('slot_1'), { error: { code: 'CONFLICT', message: 'Newer.' }, saves: [entry] }],
  [(api) => api.cloudDownload('slot_1'), { meta: entry, save: sound }],
  [(api) => api.cloudSyncArcade(), { arcade }],
];

test('a randomly damaged response rejects no call and harms no file', async () => {
  for (const [call, body] of exchanges()) {
    for (let round = 0; round < ROUNDS_PER_CALL; round++) {
      Rng.setSeed(`response ${round}`);
      const { damaged, what } = damage(body);
      const fetchImpl = memoryHttp((_url, { method }) => ({
        status: 'error' in body && method === 'PUT' ? 409 : 200,
        body: JSON.stringify(damaged),
      }));
      const files = deviceWith({
        slot_1: sound,
        arcade,
        net_session: { baseUrl: 'http://game', token: 't' },
      });
      const result = await call((await launch(files, { fetchImpl })).api);
      if (!result.ok) {
        expect(result, what).toMatchObject({ code: expect.any(String), message: expect.any(String) });
        expect(await fileOf(files, 'slot_1'), what).toEqual(sound);
        expect(await fileOf(files, 'arcade'), what).toEqual(arcade);
      }

      const { api } = await launch(files);
      const { saveId } = await fileOf(files, 'slot_1');
      expect((await api.loadFromSlot(saveId)).messages, what).toContain(`   ✓ Loaded slot "${saveId}"`);
      expect((await api.netStatus()).baseUrl, what).toBe('http://game');
      expect((await api.listArcadeScores()).ventway, what).toContainEqual(
        expect.objectContaining({ score: 9 }),
      );
      expect(await api.getArcadeStats('ventway'), what).toHaveProperty('height');
      expect((await api.getSharksState()).collection, what).toHaveProperty('tidenip');
    }
  }
});

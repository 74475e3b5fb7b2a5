import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { memoryCredentials } from '../../platform/credentials';
import { memoryFiles } from '../../platform/files';
import { playedSlots } from '../../shell/game/response';
import { startGameServer } from '../../tests/gameServer';
import { DataStore } from '../datalayer';
import { isFields } from '../datalayer/fields';
import { pickByShare, pickOne } from '../draws';
import { Rng } from '../rng';
import { SAVE_FOLDER } from './deviceSaveStore';
import { launch } from './testHost';

const SEEDS = 20;
const STEPS = 100;
const WRITE_FAILS = 0.2;
/** Both devices use the same few, so that their runs get in each other's way. */
const SLOTS = ['slot_start', 'slot_1'];
const FULL = 'The device is full.';
const PASSWORD = 'a long password';

let server: Awaited<ReturnType<typeof startGameServer>>;
beforeAll(async () => {
  server = await startGameServer();
});
afterAll(() => server.close());

/** A device on which any write of a slot may fail. */
function newDevice(label: string) {
  const files = memoryFiles();
  const write = async (path: string, text: string) => {
    if (path.includes('/slot_') && Rng.random() < WRITE_FAILS) throw new Error(FULL);
    await files.write(path, text);
  };
  return { label, files: { ...files, write }, credentials: memoryCredentials() };
}
type Device = ReturnType<typeof newDevice>;

/** Playing leaves marks in a save, so a later state of a run begins with the marks of an earlier one. */
const marksOf = (save: unknown): string =>
  isFields(save) && Array.isArray(save.seenTutorials)
    ? save.seenTutorials.map((mark) => `${mark} `).join('')
    : '';

async function slotsOn({ label, files }: Device): Promise<[place: string, marks: string][]> {
  const names = (await files.list(SAVE_FOLDER)).filter((name) => name.startsWith('slot_'));
  return Promise.all(
    names.map(async (name) => {
      const file = await files.read(`${SAVE_FOLDER}/${name}`);
      return [`${label} ${name.replace('.json', '')}`, marksOf(JSON.parse(file ?? ''))];
    }),
  );
}

/** A full device rejects a call, and the game goes on. */
const attempt = <T>(call: Promise<T>): Promise<T | null> =>
  call.catch((error: Error) => {
    expect(error.message).toBe(FULL);
    return null;
  });

test.each(Array.from({ length: SEEDS }, (_, seed) => seed))('seed %i', async (seed) => {
  Rng.setSeed(`two devices ${seed}`);
  const player = `Player ${seed}`;
  const devices = [newDevice('phone'), newDevice('tablet')] as const;
  let device: Device = devices[0];
  let { api, host } = await launch(device.files);
  let marks = 0;
  /** The copies that the player has agreed to lose in this step. */
  let agreed: string[] = [];

  const play = () => attempt(api.markTutorialSeen(`${++marks}`));
  const begin = async () => {
    agreed.push(`${device.label} slot_start`);
    await attempt(api.init({ mode: pickOne(['normal', 'normal', 'hardcore']) ?? 'normal' }));
    await play();
  };
  const start = async (next: Device) => {
    device = next;
    const { files, credentials } = device;
    ({ api, host } = await launch(files, { baseUrl: server.address, credentials }));
    const [newest] = playedSlots(await api.listSaveSlots());
    if (newest) await attempt(api.loadFromSlot(newest.slotId));
    else await begin();
  };
  const download = async (slotId: string) => {
    agreed.push(`${device.label} ${slotId}`);
    const answer = await attempt(api.cloudDownload(slotId));
    if (!answer?.ok) return;
    if (slotId === host.activeSlotId) await attempt(api.loadFromSlot(slotId));
    expect((await api.listSaveSlots()).map((slot) => slot.slotId)).toContain(slotId);
  };

  /** What a player may do, and how often. */
  const steps: Readonly<Record<string, readonly [share: number, step: () => Promise<unknown>]>> = {
    play: [1, play],
    begin: [1, begin],
    'change device': [2, () => start(device === devices[0] ? devices[1] : devices[0])],
    restart: [0.5, () => start(device)],
    'sign in again': [
      0.3,
      async () => {
        await api.netLogout();
        await api.netLogin(player, PASSWORD);
      },
    ],
    save: [
      2,
      async () => {
        const slotId = pickOne(SLOTS) ?? '';
        if (slotId !== host.activeSlotId) agreed.push(`${device.label} ${slotId}`);
        await attempt(api.saveToSlot(slotId));
      },
    ],
    load: [
      1,
      async () => {
        const slotId = pickOne(playedSlots(await api.listSaveSlots()))?.slotId;
        if (slotId) await attempt(api.loadFromSlot(slotId));
      },
    ],
    delete: [
      0.5,
      async () => {
        const slotId = pickOne(SLOTS) ?? '';
        agreed.push(`${device.label} ${slotId}`);
        await api.deleteSaveSlot(slotId);
      },
    ],
    'delete in the cloud': [
      0.5,
      async () => {
        const slotId = pickOne(SLOTS) ?? '';
        agreed.push(`cloud ${slotId}`);
        await api.cloudDelete(slotId);
      },
    ],
    upload: [
      4,
      async () => {
        const slotId = host.activeSlotId;
        const answer = await api.cloudUpload();
        if (answer.ok || !answer.current) return;
        const { revision, dead } = answer.current;
        if (!dead && Rng.random() < 0.3) await download(slotId);
        else {
          agreed.push(`cloud ${slotId}`);
          await api.cloudUpload(slotId, { force: true, revision });
        }
      },
    ],
    download: [1, () => download(pickOne(SLOTS) ?? '')],
    die: [
      1,
      async () => {
        const slotId = host.activeSlotId;
        const save = DataStore.read(`saves/save_${slotId}`);
        if (save?.mode !== 'hardcore') return;
        agreed.push(`${device.label} ${slotId}`);
        DataStore.write(`saves/save_${slotId}`, { ...save, gameOver: true });
        const markSaveDead = vi.spyOn(host.net, 'markSaveDead');
        (await attempt(api.loadFromSlot(slotId))) ?? (await api.back());
        await markSaveDead.mock.results[0]?.value;
      },
    ],
  };
  const total = Object.values(steps).reduce((sum, [share]) => sum + share, 0);
  const copies = async () =>
    new Map([
      ...(await slotsOn(devices[0])),
      ...(await slotsOn(devices[1])),
      ...[...server.savesOf(player)].map(([slotId, save]) => [`cloud ${slotId}`, marksOf(save)] as const),
    ]);

  await start(device);
  await api.netRegister(player, PASSWORD);
  await start(devices[1]);
  await api.netLogin(player, PASSWORD);
  const log: string[] = [];
  for (let step = 0; step < STEPS; step++) {
    const before = await copies();
    agreed = [];
    const [name, [, run]] = pickByShare(
      Object.entries(steps),
      ([, [share]]) => share,
      Rng.random() * total,
    ) ?? ['', [0, play]];
    log.push(`${name} (${device.label} ${host.activeSlotId})`);
    await run();

    const after = await copies();
    for (const [place, was] of before) {
      if (agreed.includes(place)) continue;
      expect(
        after.get(place)?.startsWith(was),
        `${place} lost "${was}", has ${after.get(place)}: ${log.join(', ')}`,
      ).toBe(true);
    }
    for (const { slotId } of playedSlots(await api.listSaveSlots())) {
      // A new game that could not be written is listed, and can be played.
      if (slotId !== 'slot_start')
        expect(after.has(`${device.label} ${slotId}`), `${slotId} has no file: ${log.join(', ')}`).toBe(true);
    }
  }
});

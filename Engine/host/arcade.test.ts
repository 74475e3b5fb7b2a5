import { expect, test, vi } from 'vitest';
import { memoryFiles } from '../../platform/files';
import { memoryHttp } from '../../platform/http';
import type { ArcadeFile } from './arcadeFile';
import { fileOf, launch, watchedFiles } from './testHost';

const arcadeFile = (content: unknown) =>
  memoryFiles({ 'kestrune_saves/arcade.json': JSON.stringify(content) });
const board = (...scores: number[]) =>
  scores.map((score) => ({ score, player: null, saveLabel: null, timestamp: '' }));

test('a board keeps the ten best, the earlier first on a tie', async () => {
  const scores = [900, 850, 800, 750, 700, 650, 600, 550, 520, 500];
  const { api } = await launch(arcadeFile({ scores: { ventway: board(...scores) } }));
  const boardAfter = async (score: number) =>
    (await api.submitArcadeScore('ventway', score, 'Ilse', 'Deep')).ventway?.map((entry) => entry.score);
  expect(await boardAfter(500)).toEqual(scores);
  expect((await api.listArcadeScores()).ventway?.at(-1)?.player).toBeNull();
  expect(await boardAfter(501.9)).toEqual([...scores.slice(0, 9), 501]);
  for (const score of [-1, Number.NaN, Number.POSITIVE_INFINITY]) await boardAfter(score);
  expect(await boardAfter(0)).toEqual([...scores.slice(0, 9), 501]);
  expect((await api.submitArcadeScore('', 5)).ventway).toHaveLength(10);
});

test('records of older versions are migrated on read', async () => {
  const old = { snake: board(90, 10), space_snakes: board(50, 10) };
  const { api, files } = await launch(arcadeFile(old));
  expect(await api.listArcadeScores()).toEqual({ space_snakes: board(90, 50, 10, 10) });
  expect(await fileOf(files, 'arcade')).toEqual(old);
  await api.submitArcadeStat('ventway', 'height', 7.5);
  expect(await fileOf(files, 'arcade')).toEqual({
    scores: { space_snakes: board(90, 50, 10, 10) },
    sharks: { collection: {}, deck: [], starterGranted: false },
    stats: { ventway: { height: 7 } },
  });
});

test('only a better statistic is written', async () => {
  const files = watchedFiles();
  const { api } = await launch(files);
  expect(await api.submitArcadeStat('ventway', 'depth', -2.5)).toEqual({ depth: -3 });
  for (const value of [-3, -4, Number.NaN]) await api.submitArcadeStat('ventway', 'depth', value);
  expect(await api.getArcadeStats('ventway')).toEqual({ depth: -3 });
  expect(await api.getArcadeStats('constructor')).toEqual({});
  expect(files.changes).toEqual(['write arcade']);
});

test('the starters are given once, and a deck holds only cards that are owned', async () => {
  const { api } = await launch();
  const { deck, collection } = await api.getSharksState();
  expect(deck).toHaveLength(20);
  expect(Object.keys(collection)).toHaveLength(11);
  expect(new Set(Object.values(collection))).toEqual(new Set([3]));
  expect(await api.getSharksState()).toEqual({ deck, collection, starterGranted: true });

  const turned = deck.toReversed();
  const wrong = [deck.slice(1), [...deck, 'tidenip'], Array(20).fill('tidenip'), [...deck.slice(1), 'titan']];
  for (const refused of wrong) expect((await api.saveSharksDeck(refused)).deck).toEqual(deck);
  expect((await api.saveSharksDeck(turned)).deck).toEqual(turned);
});

test('scores and cards do not wait for the server, and are kept in its merge', async () => {
  // What another device has uploaded.
  const sharks = await (await launch()).api.getSharksState();
  const arcade = { scores: {}, sharks: { ...sharks, collection: { ...sharks.collection, titan: 1 } } };
  let respond = () => {};
  const late = new Promise<void>((resolve) => {
    respond = resolve;
  });
  const asked = vi.fn(() => late);
  const http = memoryHttp(async (url) => {
    if (url.endsWith('/cloud-arcade')) await asked();
    return { status: 200, body: JSON.stringify({ token: 't', arcade }) };
  });
  const { api, host, files } = await launch(undefined, { fetchImpl: http, baseUrl: 'http://game' });
  await api.netLogin('Ilse', 'secret');
  await Promise.all([
    api.submitArcadeScore('ventway', 10),
    api.submitArcadeScore('ventway', 20),
    api.submitArcadeStat('ventway', 'height', 5),
  ]);

  const merging = Promise.all([api.cloudSyncArcade(), api.cloudSyncArcade()]);
  await vi.waitFor(() => expect(asked).toHaveBeenCalled());
  await api.submitArcadeScore('ventway', 30);
  await api.getSharksState();
  await host.arcade.addSharkCards([{ itemId: 'titan', qty: 1 }]);
  const scoresOf = (file: ArcadeFile) => file.scores.ventway?.map(({ score }) => score);
  const before = await fileOf(files, 'arcade');
  expect([scoresOf(before), before.sharks.collection.titan]).toEqual([[30, 20, 10], 1]);

  respond();
  expect(await merging).toMatchObject([{ ok: true }, { ok: true }]);
  const merged = await fileOf(files, 'arcade');
  expect(scoresOf(merged)).toEqual([30, 20, 10]);
  expect(merged).toMatchObject({
    stats: { ventway: { height: 5 } },
    sharks: { collection: { tidenip: 3, titan: 2 }, starterGranted: true },
  });
});

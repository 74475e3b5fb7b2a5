import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { fetchMyRanks, globalRankNote, MyRanksCache, resetMyRanks } from './ranks';

const RANKS = { skills: { staves: 12 } };
const server = vi.fn();

beforeEach(() => {
  vi.useFakeTimers();
  vi.stubGlobal('gameAPI', { netMyRanks: server });
  server.mockReset().mockResolvedValue({ ok: true, ranks: RANKS });
  resetMyRanks();
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

/** Requests the ranks and waits for any pending response. */
async function ask(mode: 'normal' | 'hardcore' = 'normal') {
  fetchMyRanks(mode);
  await MyRanksCache.inflight;
}

test('ranks are requested once a minute per ladder', async () => {
  fetchMyRanks('normal');
  fetchMyRanks('hardcore'); // dropped while the first request is pending
  await MyRanksCache.inflight;
  expect(MyRanksCache).toMatchObject({ mode: 'normal', ranks: RANKS });
  vi.advanceTimersByTime(30_000);
  await ask();
  expect(server).toHaveBeenCalledTimes(1);
  vi.advanceTimersByTime(31_000);
  await ask();
  await ask('hardcore');
  expect(server.mock.calls).toEqual([['normal'], ['normal'], ['hardcore']]);
});

test.each([
  ['refuses', () => Promise.resolve({ ok: false })],
  ['fails', () => Promise.reject(new Error('no line'))],
  [
    'breaks at once',
    () => {
      throw new Error('no call');
    },
  ],
])('a server that %s leaves no ranks and is asked again', async (_, response) => {
  await ask();
  vi.advanceTimersByTime(61_000);
  server.mockImplementationOnce(response);
  await ask();
  expect(MyRanksCache.ranks).toBeNull();
  await ask();
  expect(MyRanksCache.ranks).toBe(RANKS);
});

test('after a reset during a request, the ranks are requested again', async () => {
  server.mockResolvedValueOnce({ ok: true, ranks: { skills: { staves: 1 } } });
  fetchMyRanks('normal');
  resetMyRanks();
  await MyRanksCache.inflight;
  expect(MyRanksCache.ranks).toBeNull();
  await MyRanksCache.inflight;
  expect(MyRanksCache.ranks).toBe(RANKS);
});

test('only a place on the board has a note', () => {
  expect([3, 0, Number.NaN, '3', undefined].map(globalRankNote)).toEqual([
    'Ranked #3 globally',
    undefined,
    undefined,
    undefined,
    undefined,
  ]);
});

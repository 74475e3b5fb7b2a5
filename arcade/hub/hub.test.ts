import { afterAll, afterEach, beforeAll, expect, test, vi } from 'vitest';
import { launch } from '../../Engine/host/testHost';
import { memoryCredentials } from '../../platform/credentials';
import { startGameServer } from '../../tests/gameServer';
import { onToldElsewhere } from '../../ui/kit/online/work';
import { arcadeThumbnail } from '../thumbnails';
import { gamingLevelOf } from './gamers';
import { ARCADE_MODULES } from './registry';
import { type PostStatus, sendScore, takeTicket } from './scoreRoad';

let server: Awaited<ReturnType<typeof startGameServer>>;
beforeAll(async () => {
  server = await startGameServer();
});
afterAll(() => server.close());
afterEach(() => {
  vi.restoreAllMocks();
});

/** A fresh game on a new device, whose server lists only Ventway Jump. */
async function game() {
  const options = { baseUrl: server.address, credentials: memoryCredentials() };
  return (await launch(undefined, options)).api;
}

function moduleOf(id: string) {
  const module = ARCADE_MODULES.find((one) => one.id === id);
  if (!module) throw new Error(`No game is called ${id}.`);
  return module;
}

const LISTED = moduleOf('ventway_jump');
const always = () => true;

test('a run gets a token when its game is listed and the player is signed in', async () => {
  const api = await game();
  expect(await takeTicket(api, LISTED, always)).toEqual({ token: null, signInNeeded: true });
  await api.netRegister('Ticket', 'secret');
  expect(await takeTicket(api, moduleOf('slagline'), always)).toEqual({ token: null, signInNeeded: false });
  expect((await takeTicket(api, LISTED, always)).token).toMatch(/^play-/);
  // The player has pressed Play Again before the response arrived.
  expect((await takeTicket(api, LISTED, () => false)).token).toBeNull();
});

test('a score reaches the gamer, the local board and, with a token, the online one', async () => {
  const api = await game();
  await api.netRegister('Scorer', 'secret');
  const { token } = await takeTicket(api, LISTED, always);
  const [earned, posts]: [number[], PostStatus[]] = [[], []];
  const finished = {
    module: LISTED,
    token,
    player: 'Pozzo',
    saveLabel: null,
    onGamingXp: (score: number) => earned.push(score),
    onScoresChanged: () => {},
    onPost: (status: PostStatus) => posts.push(status),
    isShown: always,
  };
  await sendScore(api, { ...finished, score: 120 });
  expect((await api.listArcadeScores()).ventway_jump).toMatchObject([{ score: 120, player: 'Pozzo' }]);
  const posted = [{ state: 'posting' }, { state: 'posted', rank: 1, flagged: false }];
  expect(posts).toEqual(posted);

  // The token is used up, and the player has begun another run.
  const told: string[] = [];
  const stop = onToldElsewhere((text) => told.push(text));
  await sendScore(api, { ...finished, score: 90, isShown: () => false });
  stop();
  expect(told).toEqual([expect.stringMatching(/^✗ Ventway Jump: 90 was not posted\. ./)]);

  // Without a token the score stays local, and full storage does not block the rest.
  const log = vi.spyOn(console, 'error').mockReturnValue();
  const full = { ...api, submitArcadeScore: () => Promise.reject(new Error('no room')) };
  await sendScore(full, { ...finished, token: null, score: 80 });
  expect(earned).toEqual([120, 90, 80]);
  expect(posts).toEqual(posted);
  expect(log).toHaveBeenCalledWith('[ActivityHost] score submit failed:', expect.any(Error));
});

test.each([
  [{ skills: { gaming: 7 } }, 7],
  [{ skills: { gaming: { level: 12, xp: 3 } } }, 12],
  [{ skills: {} }, 1],
  [{}, 1],
])('%j plays at level %i', (entry, level) => {
  expect(gamingLevelOf(entry)).toBe(level);
});

test('nineteen games are registered, each under its own id and with a thumbnail', () => {
  const ids = ARCADE_MODULES.map(({ id }) => id);
  expect(new Set(ids).size).toBe(19);
  expect(ids.filter((id) => !arcadeThumbnail(id))).toEqual([]);
});

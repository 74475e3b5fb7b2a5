import { expect, test } from 'vitest';
import type { ArcadeModule } from '../frame/contract';
import type { ArcadeApi } from './api';
import { gamingLevelOf } from './gamers';
import { ARCADE_MODULES } from './registry';
import { sendScore, takeTicket } from './scoreRoad';

const module: ArcadeModule = {
  id: 'slagline',
  title: '',
  description: '',
  controlsHint: '',
  scoring: 'high',
};
const failure = (code: string) => ({ ok: false as const, code, message: 'Sign in first.', offline: false });

/** A game with an online service that lists one game; it notes what it is asked. */
function service(listed: string, startPlay: Awaited<ReturnType<StartPlay>>) {
  const asked: string[] = [];
  const api: ArcadeApi = {
    listArcadeScores: async () => ({}),
    getRosterData: async () => [],
    submitArcadeScore: async (gameId, score, player) => {
      asked.push(`local ${gameId} ${score} ${player}`);
      throw new Error('no room');
    },
    netBoards: async () => ({ ok: true, boards: [{ id: 'b', gameId: listed, title: '' }] }),
    netStartPlay: async () => startPlay,
    netSubmitScore: async (_gameId, score, token, options) => {
      asked.push(`online ${score} ${token} ${options?.characterName}`);
      return { ok: true, receipt: { rank: 4 } };
    },
    netBoard: async () => failure('NO_BOARD'),
  };
  return { api, asked };
}
type StartPlay = Extract<ArcadeApi, { netStartPlay: unknown }>['netStartPlay'];

const current = () => true;

test.each([
  { listed: 'slagline', answer: { ok: true as const, playToken: 't1' }, token: 't1', signInNeeded: false },
  { listed: 'slagline', answer: failure('NO_TOKEN'), token: null, signInNeeded: true },
  { listed: 'slagline', answer: failure('OFFLINE'), token: null, signInNeeded: false },
  { listed: 'gravball', answer: { ok: true as const, playToken: 't1' }, token: null, signInNeeded: false },
])('a run on a server for $listed gets token $token', async ({ listed, answer, ...ticket }) => {
  const { api } = service(listed, answer);
  expect(await takeTicket(api, module, current)).toEqual(ticket);
  // The player has pressed Play Again meanwhile.
  expect(await takeTicket(api, module, () => false)).toEqual({ token: null, signInNeeded: false });
});

test('a score reaches the gamer, the local board and, with a token, the online one', async () => {
  const { api, asked } = service('slagline', failure('OFFLINE'));
  const errors: unknown[] = [];
  const log = console.error;
  console.error = (line) => errors.push(line);
  const send = (token: string | null) =>
    sendScore(api, {
      module,
      score: 120,
      token,
      player: 'Pozzo',
      saveLabel: null,
      onGamingXp: (score) => asked.push(`experience ${score}`),
      onScoresChanged: () => asked.push('never'),
      onPost: (status) => asked.push(status.state),
    });
  await send('t1');
  // The local board failed; that is logged and stops nothing.
  const road = ['experience 120', 'local slagline 120 Pozzo'];
  expect(asked).toEqual([...road, 'posting', 'online 120 t1 Pozzo', 'posted']);
  expect(errors).toEqual(['[ActivityHost] score submit failed:']);

  asked.length = 0;
  await send(null);
  expect(asked).toEqual(road);
  console.error = log;
});

test.each([
  [{ skills: { gaming: 7 } }, 7],
  [{ skills: { gaming: { level: 12, xp: 3 } } }, 12],
  [{ skills: {} }, 1],
  [{}, 1],
])('%j plays at level %i', (entry, level) => {
  expect(gamingLevelOf(entry)).toBe(level);
});

test('nineteen games stand in the registry, each under its own id', () => {
  expect(new Set(ARCADE_MODULES.map(({ id }) => id)).size).toBe(19);
});

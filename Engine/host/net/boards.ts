import type { RunFlag } from '../../types';
import type { Shape } from '../shape';
import { Accounts } from './accounts';
import { encode, type OkResponse } from './connection';
import type {
  AchievementBoardSummary,
  AchievementRarity,
  ArcadeBoard,
  BoardQuery,
  CountBoardSummary,
  CountKind,
  Ladder,
  NetFailure,
  NetResult,
  OwnRanks,
  ReportReason,
  SkillBoardSummary,
  Titles,
} from './responses';
import { BODIES } from './shapes';

/** The run modifiers that boards show and can be filtered by. */
export const MODIFIER_FLAGS: readonly RunFlag[] = ['solo', 'chosenOne', 'ironman', 'turtle'];
/** An offensive name, an offensive label on a board, an impossible score, or what the note says. */
export const REPORT_REASONS: readonly ReportReason[] = ['name', 'label', 'cheating', 'other'];

/** Cached because the arcade requests the board list whenever a game starts. */
const BOARDS_CACHE_MS = 300_000;

const SIGNED_IN = { token: 'required' } as const;
/** With a token, the server marks the player's own rows. */
const IF_SIGNED_IN = { token: 'held' } as const;

/** Leaderboards, the scores and progress they rank, titles, and reports about other players. */
export class Boards extends Accounts {
  /** Cached for five minutes; falls back to the last list when the request fails. */
  async boards(): Promise<NetResult<{ readonly boards: readonly ArcadeBoard[] }>> {
    await this.load();
    const isFresh = this.boardsAt > 0 && Date.now() - this.boardsAt < BOARDS_CACHE_MS;
    if (isFresh && this.boardsCache) return { ok: true, boards: this.boardsCache };
    const address = this.baseUrl();
    const response = await this.request('GET', '/v1/boards', { expects: BODIES.arcadeBoards });
    if (!response.ok) return this.boardsCache ? { ok: true, boards: this.boardsCache } : response;
    const { boards = [] } = response.data;
    if (address === this.baseUrl()) {
      this.boardsCache = boards;
      this.boardsAt = Date.now();
      await this.persist({ ...this.session, boards });
    }
    return { ok: true, boards };
  }

  /** The token is valid for one run and one score. */
  async startPlay(
    gameId: string,
  ): Promise<NetResult<{ readonly playToken?: string; readonly boardId?: string }>> {
    const response = await this.request('POST', '/v1/play-tokens', {
      body: { gameId },
      expects: BODIES.ticket,
      ...SIGNED_IN,
    });
    if (!response.ok) return response;
    const { playToken, boardId } = response.data;
    return { ok: true, playToken, boardId };
  }

  async submitScore(
    gameId: string,
    score: number,
    playToken: string,
    { characterName = null, saveLabel = null }: ScoreLabels = {},
  ) {
    const body = { gameId, score: Math.floor(score), playToken, characterName, saveLabel };
    return this.#submit('/v1/scores', body, BODIES.scoreReceipt);
  }

  /** The server reads skills, collections and achievements from the whole save. */
  async submitSkills(save: object, saveLabel: string | null = null) {
    return this.#submit('/v1/saves/progress', { save, saveLabel }, BODIES.progressReceipt);
  }

  board(boardId: string, { window, limit }: { readonly window?: string; readonly limit?: number } = {}) {
    const path = `/v1/boards/${encode(boardId)}${query({ window, limit: wholeLimit(limit) })}`;
    return this.#view(path, BODIES.arcadeBoard);
  }

  skillBoard(skillId: string, options?: BoardQuery) {
    return this.#view(`/v1/skill-boards/${encode(skillId)}${boardQuery(options)}`, BODIES.skillBoard);
  }

  countBoard(kind: CountKind, entityId: string, options?: BoardQuery) {
    const id = encode(entityId);
    return this.#view(`/v1/collection-boards/${kind}/${id}${boardQuery(options)}`, BODIES.countBoard);
  }

  achBoard(boardId?: string | null, options?: BoardQuery) {
    const id = encode(boardId || 'overall');
    return this.#view(`/v1/achievement-boards/${id}${boardQuery(options)}`, BODIES.achievementBoard);
  }

  async skillIndex(
    mode: Ladder = 'normal',
  ): Promise<NetResult<{ readonly mode?: Ladder; readonly boards: readonly SkillBoardSummary[] }>> {
    const path = `/v1/skill-boards${query({ mode })}`;
    const response = await this.request('GET', path, { expects: BODIES.skillIndex });
    return response.ok
      ? { ok: true, mode: response.data.mode, boards: response.data.boards ?? [] }
      : response;
  }

  async searchCountBoards({
    mode = 'normal',
    kind,
    query: text,
    limit,
  }: CountSearch = {}): Promise<NetResult<{ readonly boards: readonly CountBoardSummary[] }>> {
    const asked = query({ mode, kind, q: text, limit: wholeLimit(limit) });
    const response = await this.request('GET', `/v1/collection-boards${asked}`, {
      expects: BODIES.countIndex,
    });
    return response.ok ? { ok: true, boards: response.data.boards ?? [] } : response;
  }

  async achBoards(
    mode: Ladder = 'normal',
  ): Promise<NetResult<{ readonly maxPoints: number; readonly boards: readonly AchievementBoardSummary[] }>> {
    const path = `/v1/achievement-boards${query({ mode })}`;
    const response = await this.request('GET', path, { expects: BODIES.achievementIndex });
    if (!response.ok) return response;
    const { maxPoints = 0, boards = [] } = response.data;
    return { ok: true, maxPoints, boards };
  }

  async achRarity(): Promise<
    NetResult<{ readonly players: number; readonly achievements: readonly AchievementRarity[] }>
  > {
    const response = await this.request('GET', '/v1/achievement-rarity', { expects: BODIES.rarity });
    if (!response.ok) return response;
    const { players = 0, achievements = [] } = response.data;
    return { ok: true, players, achievements };
  }

  async myRanks(mode: Ladder = 'normal'): Promise<NetResult<{ readonly ranks: OwnRanks }>> {
    const path = `/v1/my-ranks${query({ mode })}`;
    const response = await this.request('GET', path, { ...SIGNED_IN, expects: BODIES.ownRanks });
    return response.ok ? { ok: true, ranks: response.data } : response;
  }

  async titles(): Promise<NetResult<Titles>> {
    return titlesIn(await this.request('GET', '/v1/titles', { ...SIGNED_IN, expects: BODIES.titles }));
  }

  /** Null clears the title. */
  async setTitle(achievementId: string | null): Promise<NetResult<Titles>> {
    const options = { body: { achievementId }, ...SIGNED_IN, expects: BODIES.titles };
    return titlesIn(await this.request('POST', '/v1/titles', options));
  }

  async report(
    targetName: string,
    reason: ReportReason,
    { context = null, note = null }: ReportDetails = {},
  ): Promise<NetResult<{ readonly reportId?: string }>> {
    const body = { targetName, reason, context, note };
    const response = await this.request('POST', '/v1/reports', {
      body,
      ...SIGNED_IN,
      expects: BODIES.report,
    });
    return response.ok ? { ok: true, reportId: response.data.reportId } : response;
  }

  async #view<View extends object>(
    path: string,
    expects: Shape<View>,
  ): Promise<NetResult<{ readonly view: Partial<View> }>> {
    const response = await this.request('GET', path, { ...IF_SIGNED_IN, expects });
    return response.ok ? { ok: true, view: response.data } : response;
  }

  async #submit<Receipt extends object>(
    path: string,
    body: object,
    expects: Shape<Receipt>,
  ): Promise<NetResult<{ readonly receipt: Partial<Receipt> }>> {
    const response = await this.request('POST', path, { body, ...SIGNED_IN, expects });
    return response.ok ? { ok: true, receipt: response.data } : response;
  }
}

interface ScoreLabels {
  readonly characterName?: string | null;
  readonly saveLabel?: string | null;
}

interface CountSearch {
  readonly mode?: Ladder;
  readonly kind?: CountKind | '';
  readonly query?: string;
  readonly limit?: number;
}

interface ReportDetails {
  readonly context?: string | null;
  readonly note?: string | null;
}

function titlesIn(response: OkResponse<Titles> | NetFailure): NetResult<Titles> {
  if (!response.ok) return response;
  const { titles = [], worn = null } = response.data;
  return { ok: true, titles, worn };
}

const wholeLimit = (limit = 0): number => Math.floor(limit);

const boardQuery = ({ mode = 'normal', limit, filter = [] }: BoardQuery = {}): string =>
  query({ mode, limit: wholeLimit(limit), filter: filter.join(',') });

/** Empty and 0 values are omitted. */
function query(values: Readonly<Record<string, string | number | undefined>>): string {
  const pairs = Object.entries(values).flatMap(([key, value]) =>
    value ? [`${key}=${encode(String(value))}`] : [],
  );
  return pairs.length > 0 ? `?${pairs.join('&')}` : '';
}

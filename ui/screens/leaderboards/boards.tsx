/** The three kinds of board that rank saves, each turned into the same content for `BoardPage`. */
import type { ReactNode } from 'react';
import type {
  AchievementBoardView,
  BoardQuery,
  CountBoardView,
  CountKind,
  Ladder,
  NetResult,
  SkillBoardView,
} from '../../../Engine/host/api';
import { localeNumber } from '../../kit/locale';
import type { BoardRowView } from '../../kit/online';
import type { LeaderboardsApi } from './api';
import { achBoardLabel, COUNT_VERBS, ladderLabel, levelWithParagon, modifierLabel } from './texts';

/**
 * The fields beside `type` are just what the matching API call needs to find the board. The empty
 * category stands for the overall achievement board.
 */
export type SaveBoard =
  | { readonly type: 'achievements'; readonly category: string }
  | { readonly type: 'skill'; readonly skillId: string }
  | { readonly type: 'collection'; readonly kind: CountKind; readonly entityId: string };

/**
 * The arcade is kept out of `SaveBoard` because it has a view of its own, so `fetchBoard` and the
 * title functions need not handle it.
 */
export type OpenBoard = SaveBoard | { readonly type: 'arcade'; readonly id: string; readonly title: string };

/**
 * `fetchBoard` spreads these fields next to `ok: true`, so none of them may be called `ok`, or it
 * would overwrite the mark of success.
 */
export interface BoardContent {
  /** The server's name for what is ranked. */
  readonly name?: string | undefined;
  /** Shown above the rows. */
  readonly lead?: string | undefined;
  readonly rows: readonly BoardRowView[];
  readonly empty: string;
  /** The player's own place. */
  readonly standing: ReactNode;
  readonly footnote: string;
}

/**
 * Used by skill and collection boards when the answer holds no `me`; achievement boards show
 * nothing in that case.
 */
const SIGN_IN = 'Sign in under Settings ▸ Account to appear here.';

/**
 * The name is known only after the board has loaded, so until then, or if it is empty, the id is
 * shown: skill "running" on "normal" reads "running — Standard". Achievement boards take their
 * label from the category and ignore `name`. In strict mode, the lack of a default case makes the
 * compiler object to a kind that is not handled.
 */
export function boardTitle(board: SaveBoard, ladder: Ladder, name: string | undefined): string {
  switch (board.type) {
    case 'achievements':
      return `${achBoardLabel(board.category)} — Achievement Points`;
    case 'skill':
      return `${name || board.skillId} — ${ladderLabel(ladder)}`;
    case 'collection':
      return `${name || board.entityId} — ${board.kind === 'kill' ? 'Kills' : 'Collected'}`;
  }
}

/**
 * Built from raw ids instead of labels, so the text names one board exactly, as in "collection
 * kill:wolf (hardcore)". The empty category is written as "overall", which would otherwise leave a
 * gap.
 */
export function reportContext(board: SaveBoard, ladder: Ladder): string {
  switch (board.type) {
    case 'achievements':
      return `achievements ${board.category || 'overall'} (${ladder})`;
    case 'skill':
      return `skill ${board.skillId} (${ladder})`;
    case 'collection':
      return `collection ${board.kind}:${board.entityId} (${ladder})`;
  }
}

/** Undefined when the game API lacks the call. */
export async function fetchBoard(
  api: LeaderboardsApi,
  board: SaveBoard,
  query: Required<BoardQuery>,
): Promise<NetResult<BoardContent> | undefined> {
  switch (board.type) {
    case 'achievements': {
      // If the host has no such call, `?.` yields undefined, which passes through the check below
      // and reaches the caller as "not supported", distinct from a failure with a message.
      const result = await api.netAchBoard?.(board.category, query);
      // A failure is returned as it is, since it has no view to turn into content.
      return result?.ok ? { ok: true, ...achievementContent(result.view) } : result;
    }
    case 'skill': {
      const result = await api.netSkillBoard(board.skillId, query);
      // The filter is handed on so that the lead can name it; whether it was applied is read from
      // `filtered` in the view.
      return result.ok ? { ok: true, ...skillContent(result.view, query.filter) } : result;
    }
    case 'collection': {
      const result = await api.netCountBoard(board.kind, board.entityId, query);
      return result.ok ? { ok: true, ...collectionContent(result.view, board.kind) } : result;
    }
  }
}

export function achievementContent({ board, entries = [], me }: AchievementBoardView): BoardContent {
  // Rank is tested before points, so an entry with a rank but no points still gets its place.
  // Without a rank, 15 points give "You have 15 points here.", while 0 or missing points lead to
  // the request to submit.
  const standing = () => {
    if (!me) return null;
    const points = localeNumber(me.points);
    if (me.rank) return ranked(me.rank, `with ${points} points.`);
    return me.points ? `You have ${points} points here.` : 'Submit your save to join this board.';
  };
  return {
    rows: entries.map((entry) => ({ ...rowOf(entry, localeNumber(entry.points)), wornTitle: entry.title })),
    empty: 'Nobody has posted here yet.',
    standing: standing(),
    footnote: `Out of ${localeNumber(board?.maxPoints)} points on offer. Scored by re-running the game's own criteria against your uploaded save — the unlock list inside the save file is never read, so editing it changes nothing. Your best score is kept: spending gold you once held can't cost you rank.`,
  };
}

export function skillContent(view: SkillBoardView, filter: readonly string[]): BoardContent {
  const { board, entries = [], me, filtered } = view;
  const maxRanked = localeNumber(view.maxRanked);
  // Goes from the most to the least known: no `me` asks for a sign-in, a rank gives the place, a
  // level without a rank means outside the ranked top, and neither means nothing was posted. Rank
  // 4 at level 99 with paragon 2 and a total of 120 reads "You are #4 of 120 at level 99 ✦2."
  const standing = () => {
    if (!me) return SIGN_IN;
    const level = levelWithParagon(me.level, me.paragon);
    if (me.rank) return ranked(me.rank, `of ${localeNumber(view.total)} at level ${level}.`);
    return me.level
      ? `You are at level ${level}, outside the top ${maxRanked}.`
      : 'You have not posted this skill yet — submit your save.';
  };
  // `details` must come after the spread of `rowOf`, whose own `details` hold only the save label;
  // here the character name goes in front of it. With `filtered` set, both the lead and the empty
  // text change, because the ranks then count only the matching runs.
  return {
    name: board?.skillName,
    lead: filtered
      ? `Showing only runs with ${filter.join(' + ')} — ranks are positions within that filter.`
      : undefined,
    rows: entries.map((entry) => ({
      ...rowOf(entry, levelWithParagon(entry.level, entry.paragon)),
      details: [entry.characterName, entry.saveLabel],
    })),
    empty: filtered ? 'No runs match that filter.' : 'Nobody has posted this skill yet.',
    standing: standing(),
    footnote: `Levels are read out of an uploaded save by the server, which runs the game's own legality checks first. Past level ${localeNumber(view.maxLevel)}, banked Paragon XP breaks ties and shows as ✦. The top ${maxRanked} are ranked.`,
  };
}

export function collectionContent(view: CountBoardView, kind: CountKind): BoardContent {
  const { board, entries = [], me } = view;
  const maxRanked = localeNumber(view.maxRanked);
  // A count of 0 and a missing count are treated alike. For items, a count of 5 without a rank and
  // a limit of 9 reads "You have 5 collected, outside the top 9."
  const standing = () => {
    if (!me) return SIGN_IN;
    const tally = `${localeNumber(me.count)} ${COUNT_VERBS[kind]}`;
    if (me.rank) return ranked(me.rank, `with ${tally}.`);
    return me.count ? `You have ${tally}, outside the top ${maxRanked}.` : 'You have none of these yet.';
  };
  return {
    name: board?.entityName,
    rows: entries.map((entry) => rowOf(entry, localeNumber(entry.count))),
    empty: 'Nobody has posted this yet.',
    standing: standing(),
    footnote: `Only the top ${maxRanked} are kept per board — there are thousands of boards, and that bound is what keeps them affordable. These are counts read from uploaded saves; unlike skills there is nothing to verify them against.`,
  };
}

/**
 * The fields that the rows of all three kinds share, derived from the count entries by taking away
 * their score. `NonNullable` is needed because the view may come without entries.
 */
type Entry = Omit<NonNullable<CountBoardView['entries']>[number], 'count'>;

/**
 * The score comes in already formatted, since each kind of board writes it differently. Missing
 * modifiers become an empty list of badges.
 */
function rowOf({ rank, player, isSelf, saveLabel, modifiers = [] }: Entry, score: string): BoardRowView {
  return { rank, player, isSelf, details: [saveLabel], badges: modifiers.map(modifierLabel), score };
}

/**
 * `rest` brings its own full stop: `ranked(3, 'with 20 points.')` reads "You are #3 with 20
 * points."
 */
function ranked(rank: number, rest: string): ReactNode {
  return (
    <>
      You are <b>#{rank}</b> {rest}
    </>
  );
}

/*
 * Holds the state behind the index page and talks to the server for it. Lists and search results
 * are requested per ladder and carry that ladder with them, so an answer for the other one is
 * never shown. Submissions, title choices and the titles themselves are kept at module level, and
 * so outlast the component that uses them. A submission that succeeds makes the lists and titles
 * load again.
 */
import { useCallback, useEffect, useEffectEvent, useState } from 'react';
import type { CountKind, Ladder, Titles } from '../../../Engine/host/api';
import { createLastingState, createWork, onAccountChange, sameAccount } from '../../kit/online';
import { resetMyRanks } from '../../kit/ranks';
import type { LeaderboardsApi } from './api';
import { receiptNote } from './texts';
import { useRequest } from './useRequest';

const SEARCH_DELAY_MS = 250;
const SEARCH_LIMIT = 30;
const NO_TITLES: Titles = { titles: [], worn: null };

/**
 * Separate from `titleChoice`, so that changing a title neither disables the submit button nor
 * replaces its outcome.
 */
const submission = createWork('Leaderboards');
const titleChoice = createWork('Leaderboards');
const ownTitles = createLastingState(NO_TITLES);
// Titles belong to an account, so those of the previous one must not stay on show.
onAccountChange(() => ownTitles.set(NO_TITLES));

export interface Search {
  readonly text: string;
  /** Empty for both kinds. */
  readonly kind: CountKind | '';
}

export type IndexModel = ReturnType<typeof useIndex>;

/** The state of the index page, which outlives a visit to a board. */
export function useIndex(api: LeaderboardsApi, { isSearchPaused }: { readonly isSearchPaused: boolean }) {
  const [ladder, setLadder] = useState<Ladder>('normal');
  const { busy: submitting, outcome: submitted } = submission.useWork();

  // `useRequest` sends again whenever the function's identity changes. The callback must therefore
  // be memoised, and changing the ladder is what triggers a new load.
  const index = useRequest(useCallback(() => fetchLists(api, ladder), [api, ladder]));
  // The other ladder's lists are not shown while this one's are loading.
  const lists = index.response?.ladder === ladder ? index.response : undefined;

  useEffect(() => void loadTitles(api), [api]);

  // The save may have been submitted at an earlier visit.
  const isNewlyRanked = submitted !== null && !submitted.warning;
  // An effect event sees the current `index` and `api` without making them dependencies, so the
  // effect below runs only when `isNewlyRanked` changes or on mount.
  const reload = useEffectEvent(() => {
    index.reload();
    void loadTitles(api);
  });
  useEffect(() => {
    if (isNewlyRanked) reload();
  }, [isNewlyRanked]);

  return {
    ...useSearch(api, ladder, isSearchPaused),
    ladder,
    lists,
    loading: index.loading,
    error: submitting ? null : lists?.error,
    submitting,
    submitted,
    titles: ownTitles.useValue(),
    titleChoice: titleChoice.useWork(),

    chooseLadder(chosen: Ladder) {
      setLadder(chosen);
      // A refusal is dropped when the player moves to another ladder, but a receipt stays.
      if (submitted?.warning) submission.clearOutcome();
    },

    wearTitle: (achievementId: string | null) =>
      titleChoice.run(async () => {
        // Must be taken before the request: the function it returns is asked afterwards whether
        // the account is still the one that started it.
        const isSameAccount = sameAccount();
        const result = await api.netSetTitle?.(achievementId);
        if (result?.ok && isSameAccount()) ownTitles.set(result);
        // A host without the call gives undefined, which is not a refusal and so raises no
        // warning.
        return result?.ok === false ? { text: result.message, warning: true } : null;
      }),

    submitMySave: () =>
      submission.run(async () => {
        const result = await api.netSubmitSkills();
        if (!result.ok) return { text: result.message, warning: true };
        // Comes after the check for failure, since a refused save changes no ranks.
        resetMyRanks();
        return { text: receiptNote(result.receipt) };
      }),
  };
}

async function loadTitles(api: LeaderboardsApi): Promise<void> {
  const isSameAccount = sameAccount();
  const result = await api.netTitles?.();
  // The answer may be about the previous account, so it is thrown away and the titles are asked
  // for anew.
  if (!isSameAccount()) return loadTitles(api);
  ownTitles.set(result?.ok ? result : NO_TITLES);
}

/** Only the skill index reports its failure; the other lists are just empty. */
async function fetchLists(api: LeaderboardsApi, ladder: Ladder) {
  const [skills, arcade, achievements] = await Promise.all([
    api.netSkillIndex(ladder),
    api.netBoards(),
    api.netAchBoards?.(ladder),
  ]);
  // The ladder goes into the result so that `useIndex` can tell whether the lists match the
  // current choice.
  return {
    ladder,
    skills: skills.ok ? skills.boards : [],
    arcade: arcade.ok ? arcade.boards : [],
    achievements: achievements?.ok ? achievements.boards : [],
    error: skills.ok ? null : skills.message,
  };
}

function useSearch(api: LeaderboardsApi, ladder: Ladder, isPaused: boolean) {
  const [search, setSearch] = useState<Search>({ text: '', kind: '' });
  const { text, kind } = search;
  const request = useCallback(async () => {
    const query = text.trim();
    // Spreading an empty string adds nothing, so unset fields are left out: blank text with kind
    // "item" sends only the mode, the kind and the limit.
    const options = { mode: ladder, ...(kind && { kind }), ...(query && { query }), limit: SEARCH_LIMIT };
    const result = await api.netSearchCountBoards(options);
    return { ladder, boards: result.ok ? result.boards : [] };
  }, [api, ladder, text, kind]);
  // Each keystroke makes a new request and cancels the timer of the one before, so only a pause in
  // typing reaches the server.
  const { response } = useRequest(isPaused ? null : request, SEARCH_DELAY_MS);
  return { search, setSearch, found: response?.ladder === ladder ? response.boards : [] };
}

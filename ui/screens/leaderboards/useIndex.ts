import { useCallback, useEffect, useState } from 'react';
import type { CountKind, Ladder, Titles } from '../../../Engine/host/api';
import { resetMyRanks } from '../../kit/ranks';
import type { LeaderboardsApi } from './api';
import { receiptNote } from './texts';
import { useRequest } from './useRequest';

const SEARCH_DELAY_MS = 250;
const SEARCH_LIMIT = 30;
const NO_TITLES: Titles = { titles: [], worn: null };

export interface Search {
  readonly text: string;
  /** Empty for both kinds. */
  readonly kind: CountKind | '';
}

export type IndexModel = ReturnType<typeof useIndex>;

/** The state of the index page, which outlives a visit to a board. */
export function useIndex(api: LeaderboardsApi, { isSearchPaused }: { readonly isSearchPaused: boolean }) {
  const [ladder, setLadder] = useState<Ladder>('normal');
  const [submitting, setSubmitting] = useState(false);
  const [submitNote, setSubmitNote] = useState<string | null>(null);
  const [actionError, setActionError] = useState<string | null>(null);
  const [titles, setTitles] = useState(NO_TITLES);

  const index = useRequest(useCallback(() => fetchLists(api, ladder), [api, ladder]));
  // The other ladder's lists are not shown while this one's are loading.
  const lists = index.response?.ladder === ladder ? index.response : undefined;

  const loadTitles = useCallback(async () => {
    const result = await api.netTitles?.();
    setTitles(result?.ok ? result : NO_TITLES);
  }, [api]);
  useEffect(() => void loadTitles(), [loadTitles]);

  return {
    ...useSearch(api, ladder, isSearchPaused),
    ladder,
    lists,
    loading: index.loading,
    error: actionError ?? (submitting ? null : lists?.error),
    submitting,
    submitNote,
    titles,

    chooseLadder(chosen: Ladder) {
      setLadder(chosen);
      setActionError(null);
    },

    async wearTitle(achievementId: string | null) {
      const result = await api.netSetTitle?.(achievementId);
      if (!result) return;
      if (result.ok) setTitles(result);
      setActionError(result.ok ? null : result.message);
    },

    async submitMySave() {
      setSubmitting(true);
      setSubmitNote(null);
      setActionError(null);
      const result = await api.netSubmitSkills();
      setSubmitting(false);
      if (!result.ok) {
        setActionError(result.message);
        return;
      }
      setSubmitNote(receiptNote(result.receipt));
      resetMyRanks();
      index.reload();
      await loadTitles();
    },
  };
}

/** Only the skill index reports its failure; the other lists are just empty. */
async function fetchLists(api: LeaderboardsApi, ladder: Ladder) {
  const [skills, arcade, achievements] = await Promise.all([
    api.netSkillIndex(ladder),
    api.netBoards(),
    api.netAchBoards?.(ladder),
  ]);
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
    const options = { mode: ladder, ...(kind && { kind }), ...(query && { query }), limit: SEARCH_LIMIT };
    const result = await api.netSearchCountBoards(options);
    return { ladder, boards: result.ok ? result.boards : [] };
  }, [api, ladder, text, kind]);
  const { response } = useRequest(isPaused ? null : request, SEARCH_DELAY_MS);
  return { search, setSearch, found: response?.ladder === ladder ? response.boards : [] };
}

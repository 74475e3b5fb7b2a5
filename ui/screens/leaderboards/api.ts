import type { GameAPI } from '../../../Engine/host/api';

type RequiredCalls =
  | 'netSkillIndex'
  | 'netSkillBoard'
  | 'netBoards'
  | 'netSearchCountBoards'
  | 'netCountBoard'
  | 'netSubmitSkills';

/** A host shell's own engine may be older than the achievement boards and the titles. */
type OptionalCalls = 'netAchBoards' | 'netAchBoard' | 'netTitles' | 'netSetTitle';

export type LeaderboardsApi = Pick<GameAPI, RequiredCalls> & Partial<Pick<GameAPI, OptionalCalls>>;

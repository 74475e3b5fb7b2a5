import type { ArcadeScores } from '../../Engine/host/api';
import { sameAccount } from '../../ui/kit/online/account';
import { tellElsewhere } from '../../ui/kit/online/work';
import type { ArcadeModule } from '../frame/contract';
import type { ArcadeApi } from './api';

/** What the server said about this run before it ended. */
export interface PlayTicket {
  /** Authorises one score of this run for the online board. */
  readonly token: string | null;
  /** The server lists the game, but nobody is signed in. */
  readonly signInNeeded: boolean;
}

export const NO_TICKET: PlayTicket = { token: null, signInNeeded: false };

const SIGN_IN_CODES = ['NO_TOKEN', 'BAD_TOKEN'];

/** Requests a run's ticket. A response that arrives after the run has ended or been replaced is ignored. */
export async function takeTicket(
  api: ArcadeApi,
  { id, scoring }: ArcadeModule,
  isCurrent: () => boolean,
): Promise<PlayTicket> {
  if (scoring !== 'high' || !api.netBoards) return NO_TICKET;
  const listed = await api.netBoards();
  if (!isCurrent() || !listed.ok || !listed.boards.some(({ gameId }) => gameId === id)) return NO_TICKET;
  const play = await api.netStartPlay(id);
  if (!isCurrent()) return NO_TICKET;
  if (play.ok) return { token: play.playToken ?? null, signInNeeded: false };
  return { token: null, signInNeeded: SIGN_IN_CODES.includes(play.code) };
}

/** The result of posting a score online. */
export type PostStatus =
  | { readonly state: 'posting' }
  | { readonly state: 'posted'; readonly rank: number | null; readonly flagged: boolean }
  | { readonly state: 'failed'; readonly message: string };

export interface FinishedRun {
  readonly module: ArcadeModule;
  readonly score: number;
  readonly token: string | null;
  readonly player: string | null;
  readonly saveLabel: string | null;
  /** Grants Gaming experience to the selected member; null when there is none. */
  readonly onGamingXp: ((score: number) => void) | null;
  onScoresChanged(scores: ArcadeScores): void;
  onPost(status: PostStatus): void;
  /** Whether the player still sees what `onPost` gets. */
  isShown(): boolean;
}

/** Submits a score: experience first, then the local board, then the online one if there is a token. */
export async function sendScore(api: ArcadeApi, run: FinishedRun): Promise<void> {
  const { module, score, token, player, saveLabel } = run;
  run.onGamingXp?.(score);
  if (module.scoring !== 'high') return;
  try {
    run.onScoresChanged(await api.submitArcadeScore(module.id, score, player, saveLabel));
  } catch (error) {
    console.error('[ActivityHost] score submit failed:', error);
  }
  if (token === null || !api.netBoards) return;
  const isSameAccount = sameAccount();
  report(run, { state: 'posting' });
  const sent = await api.netSubmitScore(module.id, score, token, { characterName: player, saveLabel });
  if (!isSameAccount()) return;
  report(
    run,
    sent.ok
      ? { state: 'posted', rank: sent.receipt.rank ?? null, flagged: sent.receipt.flagged ?? false }
      : { state: 'failed', message: sent.message },
  );
}

function report({ module, score, isShown, onPost }: FinishedRun, status: PostStatus): void {
  if (isShown()) onPost(status);
  else if (status.state === 'failed') {
    tellElsewhere(module.title, { text: `${score} was not posted. ${status.message}`, warning: true });
  }
}

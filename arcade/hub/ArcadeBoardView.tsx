import { useEffect, useState } from 'react';
import type { ArcadeBoardView as Board } from '../../Engine/host/api';
import { localeNumber } from '../../ui/kit/locale';
import { BoardRows, useAccountChanges } from '../../ui/kit/online';
import { Panel, Segmented } from '../../ui/kit/pieces';
import { type ArcadeApi, publishedApi } from './api';

const WINDOWS = [
  { id: 'all', label: 'All Time' },
  { id: 'weekly', label: 'This Week' },
] as const;
type Window = (typeof WINDOWS)[number]['id'];

const ROWS = 25;

export interface ArcadeBoardViewProps {
  readonly boardId: string;
  /** The game's title. */
  readonly title: string;
  onBack(): void;
  readonly api?: ArcadeApi;
}

/** One game's online board: the best 25 and the player's own rank. */
export function ArcadeBoardView({ boardId, title, onBack, ...props }: ArcadeBoardViewProps) {
  const [api] = useState(() => props.api ?? publishedApi());
  const [window, setWindow] = useState<Window>('all');
  const [asked, setAsked] = useState(0);
  const [board, setBoard] = useState<Board | null>(null);
  const [error, setError] = useState<string | null>(null);
  const [loading, setLoading] = useState(true);
  const accountChanges = useAccountChanges();

  // biome-ignore lint/correctness/useExhaustiveDependencies: whoever signs in next must not see this player's standing
  useEffect(() => setBoard(null), [accountChanges]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: Refresh asks for the same board again, and so does a new account
  useEffect(() => {
    if (!api.netBoards) return;
    let current = true;
    setLoading(true);
    api.netBoard(boardId, { window, limit: ROWS }).then((response) => {
      if (!current) return;
      setLoading(false);
      // A failed request leaves the last board on screen.
      if (response.ok) setBoard(response.view);
      setError(response.ok ? null : response.message);
    });
    return () => {
      current = false;
    };
  }, [api, boardId, window, asked, accountChanges]);

  return (
    <Panel
      domain="online"
      title={`${title} — Leaderboard`}
      end={
        <button type="button" className="btn btn--quiet" onClick={onBack}>
          ← Arcade
        </button>
      }
    >
      <div className="arcade-board-tools">
        <Segmented label="Time" options={WINDOWS} value={window} onPick={setWindow} />
        <button type="button" className="btn btn--sm" disabled={loading} onClick={() => setAsked(asked + 1)}>
          {loading ? '…' : 'Refresh'}
        </button>
      </div>
      {error && (
        <p className="arcade-held" role="alert">
          {error}
        </p>
      )}
      {board && (
        <>
          <HeldNote me={board.me} />
          <BoardRows
            rows={(board.entries ?? []).map((entry) => ({
              ...entry,
              details: [entry.characterName, entry.saveLabel, dateOf(entry.achievedAt)],
              score: localeNumber(entry.value),
            }))}
            empty={
              window === 'weekly'
                ? 'Nobody has posted a score this week.'
                : 'No scores posted yet — be first.'
            }
            reportContext={`${boardId} (${title}, ${window})`}
          />
          <p className="arcade-board-foot">
            <Standing board={board} />
          </p>
          <p className="arcade-dim">
            Arcade scores are corroborated, not replayed — each is tied to a real session and checked for a
            plausible scoring rate.
          </p>
        </>
      )}
    </Panel>
  );
}

function HeldNote({ me }: Pick<Board, 'me'>) {
  if (me?.flaggedValue === null || me?.flaggedValue === undefined) return null;
  const reason = me.flagReason ? ` — ${me.flagReason}` : '';
  return (
    <p className="arcade-held">
      {`Your score of ${me.flaggedValue.toLocaleString()} is being held for review and is not on the public board${reason}. If that looks wrong, it is worth reporting.`}
    </p>
  );
}

function dateOf(text: string | undefined): string {
  const date = new Date(text ?? Number.NaN);
  return Number.isNaN(date.getTime()) ? '' : date.toLocaleDateString();
}

function Standing({ board: { me, total, maxRanked } }: { readonly board: Board }) {
  if (!me) return 'Sign in under Settings ▸ Account to post your scores.';
  if (me.rank !== null && me.rank !== undefined) {
    return (
      <>
        You are <b>#{me.rank}</b> of {total ?? '—'} with {localeNumber(me.value)}.
      </>
    );
  }
  if (me.value) return `You scored ${localeNumber(me.value)}, outside the top ${maxRanked ?? '—'}.`;
  return 'You have no ranked score here yet.';
}
